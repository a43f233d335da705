using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_14.Puzzle_01;

/// <summary>A socket of the switch cabinet.</summary>
public sealed class StaticPoint : Component
{
    /// <summary>Where the wire leads from here.</summary>
    public required StaticPoint toPoint;

    /// <summary>What carries a plug in it: a disc, or the board.</summary>
    public required SceneObject parent;

    /// <summary>The pattern that it wants, if it wants one.</summary>
    public char colorCode;
}
