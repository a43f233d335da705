using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>Something that slides from place to place of the light relay.</summary>
public abstract class RelayPiece
{
    public required SceneObject Piece;

    /// <summary>The places where it begins, and where it stands in the solution.</summary>
    public int StartPoint, TargetPoint;

    /// <summary>Where it stands, or slides to.</summary>
    public int CurrentPoint { get; internal set; }
}

/// <summary>A lamp, which sends its beam always the same way.</summary>
public sealed class MovingLight : RelayPiece
{
    public SwipeDirection direaction;

    /// <summary>What tells it and its target from others.</summary>
    public string colorcode = "";

    public required Beam lightRay;
}

/// <summary>A mirror, silvered on one side. At 0 degrees that side looks right and down.</summary>
public sealed class MovingMirror : RelayPiece
{
    const int Quarters = 4;

    static readonly Dictionary<SwipeDirection, SwipeDirection>[] Turns =
    [
        new() { [SwipeDirection.Left] = SwipeDirection.Down, [SwipeDirection.Up] = SwipeDirection.Right },
        new() { [SwipeDirection.Down] = SwipeDirection.Right, [SwipeDirection.Left] = SwipeDirection.Up },
        new() { [SwipeDirection.Down] = SwipeDirection.Left, [SwipeDirection.Right] = SwipeDirection.Up },
        new() { [SwipeDirection.Right] = SwipeDirection.Down, [SwipeDirection.Up] = SwipeDirection.Left },
    ];

    /// <summary>How it stands at the start and in the solution, in quarters of a turn.</summary>
    public int startAngleindex, angleskipIndex;

    public int angleIndex { get; internal set => field = value % Quarters; }

    /// <summary>Where a beam goes on that comes this way; nowhere, if it meets the back.</summary>
    public SwipeDirection getDireaction(SwipeDirection from) => Turns[angleIndex].GetValueOrDefault(from);
}
