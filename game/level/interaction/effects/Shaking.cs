using Zeza.Engine;

namespace Zeza_Common;

/// <summary>How things in a scene tremble besides moving about.</summary>
static class Shaking
{
    public static Tween ShakeTurn(this SceneObject thing, float degrees, float seconds, int swings = 10) =>
        thing.Shake(() => new Vec(thing.Turn, 0), v => thing.Turn = v.X, new Vec(degrees, 0), seconds, swings);

    /// <summary>Lets a drawn thing show that it was meant, unless it still nods.</summary>
    public static Tween? Nod(this SceneObject thing, Tween? before) =>
        before is { Done: false } || thing.Get<Picture>() is null ? before : thing.Punch(0.04f, 0.35f);

    public static Tween ShakeScale(this SceneObject thing, Vec strength, float seconds) =>
        thing.Shake(() => thing.Scale, v => thing.Scale = v, strength, seconds);
}
