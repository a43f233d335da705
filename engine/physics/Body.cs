namespace Zeza.Engine;

/// <summary>How a body moves: not at all, as scripts say, or as forces say.</summary>
public enum BodyKind { Dynamic, Kinematic, Static }

/// <summary>Lets an object with colliders fall, fly, spin and bounce.</summary>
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

    /// <summary>The share of speed that is lost in a second.</summary>
    public float Drag { get; set; }

    public bool FreezeTurn { get; set; }
    public bool FreezeX { get; set; }
    public bool FreezeY { get; set; }

    /// <summary>How much a knock gives back: 0 falls dead, 1 springs back as fast as it came.</summary>
    public float Bounce { get; set; }

    public float Friction { get; set; } = 0.4f;

    /// <summary>Changes the speed at once, by the impulse divided by the mass.</summary>
    public void Push(Vec impulse) => Velocity += impulse / Mass;

    /// <summary>Acts during the next step only.</summary>
    public void Pull(Vec force) => Velocity += force * Clock.Frame / Mass;
}
