using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Sits on an object that the level's animation manager animates: keeps its pose, and hands taps and items on to it.</summary>
public sealed class AnimationController : AnimatedObject<InventorySlot>
{
    /// <summary>The object lies on a background: its next step plays as soon as it is shown.</summary>
    public bool IsBG;

    internal AnimationManager? Manager { get; set; }

    protected override void OnEnabled()
    {
        foreach (var step in Animations.AnimationTypes)
            if (step.IsDone) SetAnimationEndState(step);
        if (IsBG) PlayAnimation();
    }

    /// <summary>Plays the next step that may play by itself.</summary>
    public void PlayAnimation()
    {
        if (Animations.Open(step => step.CanPlay).FirstOrDefault() is { } next) PlayAnimation(next, null);
    }

    protected override void PlayAnimation(AnimationType animationType, InventorySlot? dropped) =>
        Manager.Alive()?.OnAnimationPlayed(Animations, animationType, dropped);

    public void OnZoomShotFullyOpened()
    {
        if (Object.ShownInScene) PlayAnimation();
    }

    protected override void ShowAlphaText(AnimationType type)
    {
        var texts = type.MultipleLocalizationText;
        type.OnShowText.Raise(type.ShowMultipleText && texts.Count > 0 ? texts[Stage.Chance.Next(texts.Count)] : type.LocalizationText);
    }
}
