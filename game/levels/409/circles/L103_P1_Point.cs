using Zeza.Engine;

namespace Zeza_Common.Quilarane.Level_14.Puzzle_2;

/// <summary>A place on one or two of the circles.</summary>
public sealed class L103_P1_Point : Component
{
    /// <summary>On a marked place: the kind of star that it wants.</summary>
    public char dir;
}
