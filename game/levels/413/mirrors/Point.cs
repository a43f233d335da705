namespace Zeza_Common.Zeza_Level_413;

/// <summary>A place of the light relay, with its neighbours by their numbers; -1 means that there is none.</summary>
public sealed class Point
{
    public int left = -1, right = -1, up = -1, down = -1;

    /// <summary>A lamp shines only on a socket.</summary>
    public bool isShocket;

    /// <summary>The code of the lamp that is to arrive here, or nothing.</summary>
    public string colorcode = "";

    internal int getPoint(SwipeDirection way) => way switch
    {
        SwipeDirection.Left => left,
        SwipeDirection.Right => right,
        SwipeDirection.Up => up,
        SwipeDirection.Down => down,
        _ => -1,
    };
}
