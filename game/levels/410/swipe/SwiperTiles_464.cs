using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410.Swipe;

/// <summary>A wooden plug with a piece of the grain.</summary>
public sealed class SwiperTiles_464 : Component
{
    /// <summary>The hollow that it lies in at first, and the one where the grain runs through it.</summary>
    public required ColSG0_464 Initial, Final;

    /// <summary>The hollow that it lies in, or glides to.</summary>
    public ColSG0_464 Current { get; internal set; } = null!;

    public bool ISwin => Current == Final;
}
