using Zeza.Engine;

namespace Zeza_Common.Quilarane.Level_14.Puzzle_2;

/// <summary>A star that its circles carry from place to place.</summary>
public sealed class L103_P1_Star : Component
{
    /// <summary>Its family.</summary>
    public int id;

    /// <summary>Its kind: the bright star of each family has one of its own.</summary>
    public char dir;

    public required L103_P1_Point startPos, targetPos;

    /// <summary>Where it stands, or is on its way to.</summary>
    public L103_P1_Point Point { get; internal set; } = null!;
}
