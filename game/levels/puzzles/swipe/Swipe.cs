using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Where a swipe leads.</summary>
public enum SwipeDirection { None, Left, Right, Up, Down }

/// <summary>When a swipe counts.</summary>
public enum SwipeMoment
{
    AtRelease,

    /// <summary>As soon as it is long enough, once for each press.</summary>
    DuringDrag,

    /// <summary>As soon as it is long enough, and again after each move for as long as it is held.</summary>
    WhileHeld,
}

/// <summary>Something that is swiped in place of the pieces.</summary>
public sealed class SwipeHandle
{
    public required SceneObject Handle;

    /// <summary>The directions that it takes; without any, all.</summary>
    public List<SwipeDirection> Directions = [];
}

/// <summary>How the direction of a swipe is told.</summary>
public enum SwipeReading
{
    /// <summary>By its angle; exactly to the upper right or the lower left it leads nowhere.</summary>
    ByAngle,

    /// <summary>By its angle; exactly to the upper right or the lower left it leads up or down.</summary>
    ByAngleOrUpright,

    /// <summary>By its longer side; exactly diagonal it leads up or down.</summary>
    ByLongerSide,
}

/// <summary>Reads swipes.</summary>
public static class Swipe
{
    public static readonly List<SwipeDirection> All = [SwipeDirection.Left, SwipeDirection.Right, SwipeDirection.Up, SwipeDirection.Down];

    /// <param name="sector">How far it may stray from its axis, in degrees.</param>
    public static SwipeDirection DirectionOf(Vec way, SwipeReading reading = SwipeReading.ByAngle, float sector = 45)
    {
        var (across, upright) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (way == Vec.Zero || sector < 45 && new Vec(MathF.Max(across, upright), MathF.Min(across, upright)).Angle > sector) return SwipeDirection.None;
        if (reading == SwipeReading.ByLongerSide) return Along(way);
        if (way.X == way.Y && reading == SwipeReading.ByAngle) return SwipeDirection.None;
        return way.X == -way.Y ? Along(new Vec(way.X, 0)) : Along(way);
    }

    /// <summary>The direction that a way follows most.</summary>
    public static SwipeDirection Along(Vec way) => MathF.Abs(way.X) > MathF.Abs(way.Y)
        ? way.X < 0 ? SwipeDirection.Left : SwipeDirection.Right
        : way.Y > 0 ? SwipeDirection.Up : SwipeDirection.Down;

    /// <summary>One unit in a direction.</summary>
    public static Vec Ahead(this SwipeDirection direction) => direction switch
    {
        SwipeDirection.Left => Vec.Left,
        SwipeDirection.Right => Vec.Right,
        SwipeDirection.Up => Vec.Up,
        SwipeDirection.Down => Vec.Down,
        _ => Vec.Zero,
    };
}
