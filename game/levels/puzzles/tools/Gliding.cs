using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Moves of several pieces at a time.</summary>
public static class Gliding
{
    /// <summary>Moves each thing to a place below its parent, all in one tween: so a move that is cut off ends for all of them.</summary>
    public static Tween Together(this Component puzzle, float seconds, params (SceneObject Thing, Vec To)[] ways) => puzzle.Tween(seconds, () =>
    {
        Vec[] from = [.. ways.Select(way => way.Thing.At)];
        return share =>
        {
            foreach (var (place, (thing, to)) in ways.Index()) thing.At = Vec.Lerp(from[place], to, share);
        };
    }).With(Ease.InOutSine);

    /// <summary>Lets a thing that was put somewhere at once be seen on its way there.</summary>
    public static void GlideFrom(this SceneObject thing, Vec start, float seconds)
    {
        var end = thing.At;
        thing.At = start;
        thing.MoveLocalTo(end, seconds);
    }
}
