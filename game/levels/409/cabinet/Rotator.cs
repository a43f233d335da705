using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_14.Puzzle_01;

/// <summary>A disc of the switch cabinet.</summary>
public sealed class Rotator : Component
{
    /// <summary>Degrees counter-clockwise, for each press.</summary>
    public float rotateAngle = 90;

    internal float startRot;
}
