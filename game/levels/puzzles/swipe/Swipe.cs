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

/// <summary>Reads swipes.</summary>
public static class Swipe
{
    /// <param name="shortest">In canvas units; a shorter one leads nowhere.</param>
    /// <param name="sector">How far it may stray from its axis, in degrees.</param>
    public static SwipeDirection DirectionOf(PointerEvent e, float shortest, float sector = 45)
    {
        var way = e.At - e.PressedAt;
        var (across, upright) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (way.Length < shortest || sector < 45 && new Vec(MathF.Max(across, upright), MathF.Min(across, upright)).Angle > sector) return SwipeDirection.None;
        if (across >= upright) return way.X < 0 ? SwipeDirection.Left : SwipeDirection.Right;
        return way.Y > 0 ? SwipeDirection.Up : SwipeDirection.Down;
    }
}
