using Zeza.Engine;

namespace Zeza_Common;

/// <summary>How things in a scene tremble besides moving about.</summary>
static class Shaking
{
    public static Tween ShakeTurn(this SceneObject thing, float degrees, float seconds) =>
        thing.Shake(() => new Vec(thing.Turn, 0), v => thing.Turn = v.X, new Vec(degrees, 0), seconds);

    public static Tween ShakeScale(this SceneObject thing, Vec strength, float seconds) =>
        thing.Shake(() => thing.Scale, v => thing.Scale = v, strength, seconds);
}
