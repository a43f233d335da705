using Zeza.Engine;

namespace Zeza_Common;

/// <summary>An object with an animation of its own, which no manager knows: it isn't saved, and counts no progress.</summary>
public abstract class SelfAnimatedObject<T> : AnimatedObject<T> where T : Component, IUsable
{
    /// <summary>Whether its steps hold up the level while they play.</summary>
    protected virtual bool HoldsLevel => true;

    /// <summary>Whether what is dropped for a step is used up by it.</summary>
    protected virtual bool TakesThings(AnimationType step) => step.AnimationTriggerType == AnimationTriggerType.DragDrop;

    StepPlayer Player => field ??= new StepPlayer(BaseLevelManager, HoldsLevel, (_, next) => PlayAnimation(next, null));

    protected override void PlayAnimation(AnimationType animationType, T? dropped) =>
        Player.Start(Animations, animationType, TakesThings(animationType) ? dropped : null);

    /// <summary>Plays the step at a place of the list.</summary>
    public void PlayAnimation(int animationTypeIndex)
    {
        if (Animations.AnimationTypes.ElementAtOrDefault(animationTypeIndex) is { } step) PlayAnimation(step, null);
    }

    /// <summary>Shows the pose in which the step at a place of the list ends.</summary>
    public void SetAnimationEndState(int animationTypeIndex)
    {
        if (Animations.AnimationTypes.ElementAtOrDefault(animationTypeIndex) is { } step) SetAnimationEndState(step);
    }
}
