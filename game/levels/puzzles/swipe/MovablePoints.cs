namespace Zeza_Common;

/// <summary>A place on a board where a piece can stand; names the next place in each direction by its number, -1 for none.</summary>
public sealed class MovablePoints
{
    public int left = -1;
    public int right = -1;
    public int up = -1;
    public int down = -1;

    public int Towards(SwipeDirection direction) => direction switch
    {
        SwipeDirection.Left => left,
        SwipeDirection.Right => right,
        SwipeDirection.Up => up,
        SwipeDirection.Down => down,
        _ => -1,
    };
}
