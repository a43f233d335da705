namespace Zeza.Engine;

/// <summary>The movements that scripts start: <c>box.MoveTo(place, 0.4f).With(Ease.OutBack).Then(Open)</c>.</summary>
public static class Moves
{
    /// <summary>Moves in the world, in world units.</summary>
    public static Tween MoveTo(this SceneObject thing, Vec worldAt, float seconds) =>
        thing.Tween(() => thing.WorldAt, v => thing.WorldAt = v, worldAt, seconds);

    /// <summary>Moves below the parent, in its units.</summary>
    public static Tween MoveLocalTo(this SceneObject thing, Vec at, float seconds) =>
        thing.Tween(() => thing.At, v => thing.At = v, at, seconds);

    /// <summary>Moves at a steady speed, in world units a second.</summary>
    public static Tween MoveAtSpeed(this SceneObject thing, Vec worldAt, float speed) =>
        thing.MoveTo(worldAt, Vec.Distance(thing.WorldAt, worldAt) / speed).With(Ease.Linear);

    public static Tween ScaleTo(this SceneObject thing, Vec scale, float seconds) =>
        thing.Tween(() => thing.Scale, v => thing.Scale = v, scale, seconds);

    public static Tween ScaleTo(this SceneObject thing, float scale, float seconds) => thing.ScaleTo(new Vec(scale, scale), seconds);

    /// <summary>Turns the short way to a direction, in degrees.</summary>
    public static Tween TurnTo(this SceneObject thing, float degrees, float seconds) => thing.Tween(seconds, () =>
    {
        float from = thing.Turn, way = MathF.IEEERemainder(degrees - from, 360);
        return share => thing.Turn = share >= 1 ? degrees : from + way * share;
    });

    /// <summary>Turns by an amount, also more than once around.</summary>
    public static Tween TurnBy(this SceneObject thing, float degrees, float seconds) => thing.Tween(seconds, () =>
    {
        float from = thing.Turn;
        return share => thing.Turn = from + degrees * share;
    });

    /// <summary>Turns a card over, about its upright axis.</summary>
    public static Tween FlipTo(this SceneObject thing, float degrees, float seconds) =>
        thing.Tween(() => thing.FlipY, v => thing.FlipY = v, degrees, seconds);

    /// <summary>Fades the object and all below it.</summary>
    public static Tween FadeTo(this SceneObject thing, float alpha, float seconds) =>
        thing.Tween(() => thing.Alpha, v => thing.Alpha = v, alpha, seconds);

    /// <summary>Trembles about its place, ever less, and comes to rest where it was; the strength is in the parent's units.</summary>
    public static Tween Shake(this SceneObject thing, Vec strength, float seconds, int swings = 10) =>
        thing.Shake(() => thing.At, v => thing.At = v, strength, seconds, swings);

    /// <summary>Lets any value of a target tremble in this way.</summary>
    public static Tween Shake(this Entity target, Func<Vec> get, Action<Vec> set, Vec strength, float seconds, int swings = 10) => target.Tween(seconds, () =>
    {
        var from = get();
        return share => set(share >= 1
            ? from
            : from + strength * new Vec(MathF.Sin(share * swings * MathF.Tau), MathF.Sin(share * swings * 5.3f)) * (1 - share));
    }).With(Ease.Linear);

    /// <summary>Swells by an amount and springs back.</summary>
    public static Tween Punch(this SceneObject thing, float amount, float seconds, int swings = 2) => thing.Punch(thing.Scale * amount, seconds, swings);

    /// <summary>Swells by another amount in each direction and springs back.</summary>
    public static Tween Punch(this SceneObject thing, Vec amount, float seconds, int swings = 2) => thing.Tween(seconds, () =>
    {
        var from = thing.Scale;
        return share => thing.Scale = share >= 1 ? from : from + amount * (MathF.Sin(share * swings * MathF.PI) * (1 - share));
    }).With(Ease.Linear);

    /// <summary>Moves any number of a target.</summary>
    public static Tween Tween(this Entity target, Func<float> get, Action<float> set, float to, float seconds) => target.Tween(seconds, () =>
    {
        float from = get();
        return share => set(share >= 1 ? to : from + (to - from) * share);
    });

    public static Tween Tween(this Entity target, Func<Vec> get, Action<Vec> set, Vec to, float seconds) => target.Tween(seconds, () =>
    {
        var from = get();
        return share => set(share >= 1 ? to : Vec.Lerp(from, to, share));
    });

    public static Tween Tween(this Entity target, Func<Colour> get, Action<Colour> set, Colour to, float seconds) => target.Tween(seconds, () =>
    {
        var from = get();
        return share => set(share >= 1 ? to : Colour.Lerp(from, to, share));
    });

    /// <summary>Moves whatever a function of the share from 0 to 1 moves; it is made when the tween begins.</summary>
    public static Tween Tween(this Entity target, float seconds, Func<Action<float>> begin) =>
        Stage.Current.Tweens.Start(new Tween(target, seconds, begin));

    /// <summary>Begins a sequence, to be filled at once.</summary>
    public static Sequence Sequence(this Entity target) => Stage.Current.Tweens.Start(new Sequence(target));
}
