namespace Zeza_Common.Zeza_Level_412.MiniGame;

/// <summary>A place of the galleries from which some sides are shut until a key opens them.</summary>
public sealed class L17QivMiniPosition
{
    public int Place;
    public bool isBlockL, isBlockR, isBlockU, isBlockD;

    public bool Blocks(SwipeDirection direction) => direction switch
    {
        SwipeDirection.Left => isBlockL,
        SwipeDirection.Right => isBlockR,
        SwipeDirection.Up => isBlockU,
        _ => isBlockD,
    };
}
