using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets its object come down from above each time it is shown, also while the game stands still.</summary>
public sealed class TopDownEffectAnchorPos : Component
{
    const float Above = 1400;

    public float duration = 0.8f;

    Vec place;
    Tween? slide;

    protected override void OnCreated() => place = Object.At;

    protected override void OnEnabled()
    {
        slide?.Kill();
        Object.At = place + new Vec(0, duration > 0 ? Above : 0);
        slide = Object.MoveLocalTo(place, duration).With(Ease.OutCubic).InRealTime();
    }
}
