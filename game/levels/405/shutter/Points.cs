using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level10;

/// <summary>A corner of a beam: the cell in which a mirror bends it, and how that has to stand.</summary>
public sealed class Points
{
    public required string Cell;

    /// <summary>In whole degrees, from -179 to 180.</summary>
    public int rotationAngle;

    /// <summary>Where the beam ends while no mirror bends it here.</summary>
    public required SceneObject previousPoint;
}
