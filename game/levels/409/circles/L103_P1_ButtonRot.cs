using Zeza.Engine;

namespace Zeza_Common.Quilarane.Level_14.Puzzle_2;

/// <summary>Turns one of the circles, one way.</summary>
public sealed class L103_P1_ButtonRot : Component
{
    const float Pressed = 0.7f, PressSeconds = 0.1f, SpinSeconds = 0.3f;

    /// <summary>Two for each circle, from 0 to 9: the even one turns it clockwise.</summary>
    public int count;

    Vec startScale;
    Tween? moving, spinning;

    protected override void OnCreated() => startScale = Object.Scale;

    internal void Spin()
    {
        moving?.Finish();
        moving = Object.ScaleTo(startScale * Pressed, PressSeconds).Then(() =>
        {
            spinning = Object.TurnBy(-180, SpinSeconds);
            moving = Object.ScaleTo(startScale, PressSeconds);
        });
    }

    internal void Rest()
    {
        moving?.Finish();
        spinning?.Finish();
        Object.Turn = 0;
    }
}
