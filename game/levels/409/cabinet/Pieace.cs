using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_14.Puzzle_01;

/// <summary>A plug of the switch cabinet.</summary>
public sealed class Pieace : Component
{
    /// <summary>Its pattern.</summary>
    public char colorCode;

    /// <summary>Where it begins, and where it belongs.</summary>
    public required StaticPoint startPoint, targetPoint;

    /// <summary>Where it stands, or is on its way to.</summary>
    public StaticPoint currentPoint { get; internal set; } = null!;
}
