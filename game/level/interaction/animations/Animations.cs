using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing in the scene that moves step by step.</summary>
public sealed class Animations
{
    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    /// <summary>How many steps have been started.</summary>
    public int CurrentIndex;

    public Animator? Animator;

    /// <summary>Only the step at <see cref="CurrentIndex"/> may come next, otherwise the first one that can.</summary>
    public bool FollowOrder;

    /// <summary>All steps are over.</summary>
    public bool IsDone;

    /// <summary>What a tap says from then on, by its key.</summary>
    public string Later = "";

    public List<AnimationType> AnimationTypes = [];

    /// <summary>The controller on the animated object.</summary>
    public AnimationController? AnimationsControllerScript;

    /// <summary>What the player taps or drops something on for a step, or nothing.</summary>
    public Component? PlaceOf(AnimationType step) => step.AnimationTriggerType switch
    {
        AnimationTriggerType.Clicking => step.TriggerButton,
        AnimationTriggerType.DragDrop => AnimationsControllerScript,
        _ => null,
    };

    /// <summary>The steps that may come next, of those for which something is allowed.</summary>
    internal IEnumerable<AnimationType> Open(Func<AnimationType, bool> allowed)
    {
        IEnumerable<AnimationType> steps = IsDone ? [] : FollowOrder ? AnimationTypes.Skip(CurrentIndex).Take(1) : AnimationTypes;
        return steps.Where(step => !step.IsDone && allowed(step));
    }

    /// <summary>The step that an item would start if it were dropped now, or none.</summary>
    internal AnimationType? Taking(int item) =>
        Open(step => step is { AnimationTriggerType: AnimationTriggerType.DragDrop, CanDragDrop: true } && step.InventoryUniqueID == item).FirstOrDefault();

    /// <summary>Whether a step will need an item, now or later.</summary>
    internal bool WaitsFor(int item) =>
        AnimationTypes.Exists(step => step is { IsDone: false, AnimationTriggerType: AnimationTriggerType.DragDrop } && step.InventoryUniqueID == item);

    /// <summary>Sets a step in motion.</summary>
    internal void Start(AnimationType step)
    {
        if (!step.IsDone) CurrentIndex++; // Or an animation whose steps are played again would be over before its last one.
        if (step.TriggerName != "") Animator.Alive()?.Trigger(step.TriggerName);
        step.IsDone = true;
        step.OnStarted.Raise();
    }

    /// <summary>Allows what a finished step leads to, and gives it if it now plays by itself.</summary>
    internal AnimationType? AllowNext(AnimationType finished)
    {
        if (IsDone || finished.DoNextOnComplete != DoNextOnComplete.CanDoNextAnim) return null;
        if (AnimationTypes.ElementAtOrDefault(AnimationTypes.IndexOf(finished) + 1) is not { } next) return null;
        switch (next.AnimationTriggerType)
        {
            case AnimationTriggerType.Clicking: next.CanClick = true; return null;
            case AnimationTriggerType.DragDrop: next.CanDragDrop = true; return null;
            default: next.CanPlay = true; return next;
        }
    }

    /// <summary>Shows the pose in which a step ends.</summary>
    internal void ShowEnd(AnimationType step)
    {
        if (ClipOf(step) is { } clip) Animator!.Play(clip.Name, 1);
    }

    /// <summary>How long a step takes, in seconds; nothing without a clip.</summary>
    internal float LengthOf(AnimationType step) => ClipOf(step)?.Seconds ?? 0;

    /// <summary>Whether there is a clip for a step that asks for one.</summary>
    internal bool HasClip(AnimationType step) => step is { TriggerName: "", AnimationClip: "" } || ClipOf(step) is not null;

    AnimationClip? ClipOf(AnimationType step) => step.AnimationClip != ""
        ? Animator.Alive()?.Clip(step.AnimationClip)
        : Animator.Alive()?.Clips.Find(clip => (clip.Trigger == "" ? clip.Name : clip.Trigger) == step.TriggerName);
}
