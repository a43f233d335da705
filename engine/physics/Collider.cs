namespace Zeza.Engine;

/// <summary>A shape that belongs to an object and can be touched, pressed and found; its numbers count the object's own units.</summary>
public abstract class Collider : Component
{
    /// <summary>Others go through it, and scripts are told.</summary>
    public bool Trigger { get; set; }

    /// <summary>Where the shape's middle lies, seen from the object's place.</summary>
    public Vec Offset { get; set; }

    /// <summary>Whether a point of the world lies in the shape now.</summary>
    public bool Contains(Vec world) => false;

    /// <summary>Whether two shapes overlap now, wherever scripts have just put them.</summary>
    public bool Touches(Collider other) => false;
}

/// <summary>A rectangle; without a size it covers its object.</summary>
public sealed class BoxCollider : Collider
{
    public Vec Size { get; set; }
}

/// <summary>A circle; without a radius it fits its object.</summary>
public sealed class CircleCollider : Collider
{
    public float Radius { get; set; }
}

/// <summary>Any outline without holes, given by its corners.</summary>
public sealed class PolygonCollider : Collider
{
    public IReadOnlyList<Vec> Points { get; set; } = [];
}
