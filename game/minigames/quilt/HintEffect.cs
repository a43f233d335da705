using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>Lets the hints below it come and go, so that nobody takes them for cloth.</summary>
public sealed class HintEffect : Component
{
    protected override void OnStarted()
    {
        Object.Alpha = 0.2f;
        Object.FadeTo(0.65f, 0.6f).With(Ease.InOutSine).Repeat(pingPong: true);
    }
}
