namespace Zeza_Common;

/// <summary>A place on a board where a piece can stand; names the places next to it in each direction by their numbers, the preferred one first.</summary>
public sealed class MovablePoints
{
    public List<int> left = [], right = [], up = [], down = [];

    public IReadOnlyList<int> Towards(SwipeDirection direction) => direction switch
    {
        SwipeDirection.Left => left,
        SwipeDirection.Right => right,
        SwipeDirection.Up => up,
        SwipeDirection.Down => down,
        _ => [],
    };
}
