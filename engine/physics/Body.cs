namespace Zeza.Engine;

/// <summary>How a body moves: as forces say, as scripts and its own speed say, or not at all.</summary>
public enum BodyKind { Dynamic, Kinematic, Static }

/// <summary>Lets an object with colliders, its own and those below it, fall, fly, spin and bounce.</summary>
public sealed class Body : Component
{
    public BodyKind Kind { get; set; }

    /// <summary>World units a second.</summary>
    public Vec Velocity { get; set; }

    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float Spin { get; set; }

    /// <summary>How much of the usual gravity pulls it.</summary>
    public float GravityScale { get; set; } = 1;

    public float Mass { get; set; } = 1;

    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Drag { get; set; }

    public bool FreezeTurn { get; set; }
    public bool FreezeX { get; set; }
    public bool FreezeY { get; set; }

    /// <summary>How much a knock gives back: 0 falls dead, 1 springs back as fast as it came.</summary>
    public float Bounce { get; set; }

    public float Friction { get; set; } = 0.4f;

    /// <summary>Changes the speed at once, the less the heavier it is.</summary>
    public void Push(Vec impulse) => Velocity += impulse / Mass;

    /// <summary>The body that a collider is a part of, or none.</summary>
    internal static Body? Of(Collider collider)
    {
        for (var at = collider.Object; at is not null; at = at.Parent)
            if (at.Get<Body>() is { On: true } body) return body;
        return null;
    }

    protected override void OnEnabled() => Stage.Physics.Forces.Bodies.Add(this);
    protected override void OnDisabled() => Stage.Physics.Forces.Bodies.Remove(this);
}
