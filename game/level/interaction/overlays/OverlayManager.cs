using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the managers of close-ups and of inner panels share: input stays out while something flies, waits, and the count of what is left to collect.</summary>
public abstract partial class OverlayManager<T> : LevelPart where T : Overlay
{
    // How small something is when it leaves its spot.
    const float Seed = 0.1f;

    Tween? flight;
    bool flightLeaves;

    /// <summary>Whether they fly; otherwise they are there at once.</summary>
    public bool CanPlayOpenCloseAnimation { get; set; } = true;

    /// <summary>How they gather speed on their way back; without it they go as they came.</summary>
    public Ease? ClosingAnimationType { get; set; }

    private protected bool Flying => flight is { Done: false };

    /// <summary>The one that was open flies back to its spot.</summary>
    private protected bool Leaving => Flying && flightLeaves;

    private protected abstract IReadOnlyList<T> All { get; }

    private protected abstract T? Opened { get; }

    /// <summary>Whether one is open, as the hub knows it.</summary>
    private protected abstract bool IsOneOpen { get; }

    private protected abstract OverlayFrame Frame { get; }

    /// <summary>What they are called in the record of changes.</summary>
    private protected abstract string Kind { get; }

    private protected abstract bool CanOpen(T one);
    private protected abstract void Open(T one);
    private protected abstract void CloseOpened();

    /// <summary>Keeps the player's input and hints out while something moves, or lets them in again.</summary>
    private protected void Cover(bool value)
    {
        BaseLevelManager.SetFullScreenCanvasState(value);
        BaseLevelManager.SetCanShowHint(!value);
        Frame.canClick = !value;
    }

    /// <summary>Between a press and its tap there is time to make sharp what the tap will open.</summary>
    private protected void MakeReadyOnPress()
    {
        foreach (var one in All) one.Spot.Alive()?.Pressed += () => Stage.Images.MakeReady(one.View);
    }

    /// <summary>Lets things grow out of a place in the world to the middle of the screen, or go the same way back.</summary>
    private protected void Fly(bool leaves, Vec place, float seconds, Ease ease, Action arrived, params SceneObject[] things)
    {
        flightLeaves = leaves;
        Pose(0);
        flight = Object.Tween(seconds, () => Pose).With(Ease.Linear).Then(arrived);

        void Pose(float time)
        {
            float share = !leaves ? ease.At(time) : ClosingAnimationType is { } back ? 1 - back.At(time) : ease.At(1 - time);
            float scale = Seed + (1 - Seed) * share;
            foreach (var thing in things)
            {
                thing.Scale = new Vec(scale, scale);
                thing.WorldAt = Vec.Lerp(place, Vec.Zero, share);
            }
        }
    }

    /// <summary>The player has tapped beside the open one, which closes it. Where that would undo what he has begun in there, the close key only shows itself.</summary>
    public void TapBeside()
    {
        var close = Frame.closeButton;
        if (Opened is not { } one || !Stage.Find.All<LevelPart>().Any(part => part.IsLostByClosing && part.Object.IsBelow(one.View))) close.Click();
        else if (!Stage.Tweens.IsMoving(close.Object)) close.Object.Punch(0.3f, 0.4f);
    }

    /// <summary>Ends a flight as if its time were over, so that what follows it isn't lost.</summary>
    private protected void FinishFlight() => flight?.Finish();

    private protected void StopFlight() => flight?.Kill();

    /// <summary>Whether the open one is closing already; then it is only hurried if it should be gone at once.</summary>
    private protected bool ClosesAlready()
    {
        bool leaving = Leaving;
        if (!leaving || !CanPlayOpenCloseAnimation) FinishFlight();
        return leaving;
    }

    private protected static void PutInMiddle(SceneObject thing)
    {
        thing.Scale = Vec.One;
        thing.At = Vec.Zero;
    }

    private protected void OpenNow(T? one)
    {
        if (one is not null) Open(one);
    }

    private protected void OpenLater(T? one, float delayTime, bool canPlayAnim)
    {
        if (one is null) return;
        BaseLevelManager.SetFullScreenCanvasState(true);
        BaseLevelManager.SetCanShowHint(false);
        After(delayTime, () =>
        {
            bool opens = CanOpen(one);
            With(canPlayAnim, () => Open(one));
            if (!opens && !Flying) Cover(false);
        });
    }

    private protected void CloseNow(bool canPlayAnim = true)
    {
        Cover(IsOneOpen);
        if (IsOneOpen) With(canPlayAnim, CloseOpened);
    }

    private protected void CloseLater(float delayTime, bool canPlayAnim = true)
    {
        Cover(IsOneOpen);
        if (IsOneOpen) After(delayTime, () => CloseNow(canPlayAnim));
    }

    private protected void With(bool canPlayAnim, Action action)
    {
        if (!canPlayAnim) CanPlayOpenCloseAnimation = false;
        action();
        if (!canPlayAnim) CanPlayOpenCloseAnimation = true;
    }

    /// <summary>Counts one thing less to collect; after the last one it is done.</summary>
    private protected void Process(T? one, bool callOnNext)
    {
        if (one is not null && --one.NumberOfCollectableObjects == 0) Complete(one, callOnNext);
    }

    private protected void Complete(T one, bool callOnNext)
    {
        one.NumberOfCollectableObjects = 0;
        var opened = Opened;
        Shut(one, () =>
        {
            one.SetTriggerButtonState(false);
            one.InteractionState.SetInteractionState();
            BaseLevelManager.Changes.Note(Kind, one.UniqueID);
            // Who has left it by himself meanwhile keeps what he looks at now.
            bool isLeft = one.DoNextOnComplete is DoNextOnComplete.CloseZS or DoNextOnComplete.CloseIP && Opened != opened;
            if (callOnNext && !isLeft) BaseLevelManager.DoNextOnComplete(one.DoNextOnComplete, one.NextID, one.DelayTime);
        });
    }

    public override IEnumerable<string> Check()
    {
        foreach (var one in All)
            if (!this.CanFollow(one.DoNextOnComplete, one.NextID)) yield return $"number {one.UniqueID} is followed by {one.DoNextOnComplete} {one.NextID}, which there is not";
    }
}
