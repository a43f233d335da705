using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The way of a hint, for a level and for a hidden-object game: <see cref="ShowHint"/> chooses it, <see cref="ShowPopUpHint"/> has it paid for, <see cref="OnHint"/> shows it.</summary>
/// <remarks>What returns a <see cref="NextHint"/> only chooses, also where its name says Show.</remarks>
public abstract class HintGiver : LevelPart, IBaseHintManager
{
    Routine? gliding;
    Action? also; // what belongs to the hint that is shown or being paid for
    bool wasDone; // the same hint's clue, when it was chosen

    /// <summary>All clues, in the order in which hints point at them.</summary>
    public List<HintClueObjects> HintClueObjects = [];

    public Button? HintButton;

    /// <summary>Points at the thing.</summary>
    public SceneObject HintGameObject = null!;

    /// <summary>Glides from a thing to the place where it belongs.</summary>
    public SceneObject HandGameObject = null!;

    public AudioManager? AudioManager;

    /// <summary>How long the hand glides, in seconds.</summary>
    public float HandGlideDuration { get; set; } = 1;

    public bool IsShowingHint { get; set; }

    /// <summary>The id of the clue that is shown or being paid for; none before the first.</summary>
    public int HintIndex { get; set; } = -1;

    private protected virtual bool CanAsk => true;

    protected override void OnStarted() => HintButton.Alive()?.OnClick.Add(() =>
    {
        if (Stage.Pointer.IsDoublePress) return; // It was meant for what has just gone, as the key that skips the opening.
        AudioManager.Alive()?.StartPlayingAudio(0);
        OnClickHintButton();
    });

    public HintClueObjects? GetHintClueObject(int index)
    {
        foreach (var clue in HintClueObjects)
            if (clue.UniqueID == index) return clue;
        return null;
    }

    /// <summary>Looks for the next thing to do and shows it, or has it paid for.</summary>
    public void OnClickHintButton()
    {
        if (!CanAsk) return;
        HideHintGameObject();
        IsShowingHint = false;
        ShowPopUpHint(ShowHint());
    }

    /// <summary>The hint that a request would show now. Choosing it shows nothing yet.</summary>
    public abstract NextHint ShowHint();

    /// <summary>Has a hint paid for if its clue wasn't shown before, and shows it.</summary>
    public virtual void ShowPopUpHint(NextHint hint)
    {
        also = hint.Clue is null ? null : hint.Also;
        if (hint.Place.Alive() is { } place) DisplayHintAt(place.WorldAt);
        if (hint.Clue is { } clue)
        {
            (HintIndex, wasDone) = (clue.UniqueID, clue.IsCompleted);
            if (hint.Costs) AskForPayment();
            else OnHint();
        }
        else hint.Also?.Invoke();
    }

    private protected abstract void AskForPayment();

    /// <summary>What the hint would show has been done while the player was asked, as by the last move of a riddle.</summary>
    internal bool IsNeedless => !wasDone && GetHintClueObject(HintIndex) is { IsCompleted: true };

    /// <summary>Shows the clue that was chosen, once it is paid for.</summary>
    public void OnHint()
    {
        var belongings = also;
        also = null; // Before it is shown: a rule may choose another hint then.
        if (GetHintClueObject(HintIndex) is not { } clue) return;
        IsShowingHint = true;
        clue.IsShown = true;
        AddShownHints(clue.UniqueID);
        BringIntoView(clue);
        Present(clue);
        belongings?.Invoke();
    }

    private protected abstract void BringIntoView(HintClueObjects clue);

    /// <summary>Keeps that a clue was shown: it is free from now on.</summary>
    public abstract void AddShownHints(int hintID);

    private protected abstract void Present(HintClueObjects clue);

    /// <summary>Points at a place in the world.</summary>
    public void DisplayHintAt(Vec position)
    {
        ShowHintGameObject();
        HintGameObject.Alive()?.WorldAt = position;
    }

    private protected void Glide(System.Collections.IEnumerator hand) => gliding = StartRoutine(hand);

    /// <summary>Takes the pointer away, and the hand with it.</summary>
    public virtual void HideHintGameObject()
    {
        gliding?.Stop();
        HideHandGameObject();
        HintGameObject.Alive()?.Hide();
    }

    public void ShowHintGameObject() => HintGameObject.Alive()?.Show();
    public void ShowHandGameObject() => HandGameObject.Alive()?.Show();
    public void HideHandGameObject() => HandGameObject.Alive()?.Hide();
}
