using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Plays steps from their start to what follows them.</summary>
/// <param name="holdsLevel">Whether a step holds up the level: input waits, its clue is answered, and afterwards close-ups open or close.</param>
/// <param name="playNext">Plays a step that follows by itself.</param>
sealed class StepPlayer(BaseLevelManager hub, bool holdsLevel, Action<Animations, AnimationType> playNext)
{
    public void Start(Animations animation, AnimationType step, IUsable? used, Action? over = null)
    {
        if (holdsLevel)
        {
            hub.SetAnimationCanvasState(true);
            hub.SetCanShowHint(false);
            if (step.HintUniqueID != -1) hub.BaseHintManager.Alive()?.OnHintObjectAnimation(step.HintUniqueID);
        }
        animation.Start(step);
        used?.OnUsed();
        // The hub waits: the animated object may be hidden meanwhile, and the level must go on.
        hub.After(animation.LengthOf(step), () =>
        {
            step.SetCompletedState();
            Complete(animation, step, used);
            over?.Invoke();
        });
    }

    /// <summary>Lets happen what follows a step.</summary>
    /// <param name="again">Whether a next step that has been played before is played once more.</param>
    public void Complete(Animations animation, AnimationType step, IUsable? used, bool again = true)
    {
        if (holdsLevel)
        {
            hub.SetAnimationCanvasState(false);
            hub.SetCanShowHint(true);
        }
        used?.OnUseCompleted();
        if (animation.CurrentIndex >= animation.AnimationTypes.Count) animation.IsDone = true;
        if (holdsLevel) hub.DoNextOnComplete(step.DoNextOnComplete, step.NextID, step.DelayTime);
        if (animation.AllowNext(step) is { } next && (again || !next.IsDone)) playNext(animation, next);
        step.OnCompleted.Raise();
    }
}
