using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets a sleeping cat breathe, also while the game stands still.</summary>
public sealed class Breathing : Component
{
    Tween? breath;

    protected override void OnEnabled()
    {
        Object.Scale = Vec.One;
        breath = Object.ScaleTo(new Vec(1.01f, 1.05f), 1.8f).With(Ease.InOutSine).Repeat(pingPong: true).InRealTime();
    }

    protected override void OnDisabled() => breath?.Kill();
}
