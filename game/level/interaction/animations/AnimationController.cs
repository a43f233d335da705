using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Sits on an animated object: keeps its pose, answers taps with a text and takes the items that are dropped on it.</summary>
public sealed class AnimationController : Component
{
    /// <summary>The animation it drives, given by the animation manager.</summary>
    public Animations Animations { get; set; } = new();

    /// <summary>The object lies on a background: its next step plays as soon as it is shown.</summary>
    public bool IsBG;

    public void PlayAnimation() => throw new NotImplementedException();
    public void SetAnimationEndState(AnimationType animationType) => throw new NotImplementedException();
    public void OnZoomShotFullyOpened() => throw new NotImplementedException();
}
