namespace Zeza.Engine;

/// <summary>What a component is told when a pointer does something to it.</summary>
public sealed record PointerEvent
{
    /// <summary>Which finger; the mouse is 0.</summary>
    public int Touch { get; init; }

    /// <summary>Where the pointer is on the screen, in canvas units, (0, 0) in the middle.</summary>
    public Vec At { get; init; }

    /// <summary>The same point in the world, as the view shows it through which the hit thing is seen.</summary>
    public Vec World { get; init; }

    /// <summary>How far the pointer moved since the last event, in canvas units.</summary>
    public Vec Moved { get; init; }

    /// <summary>Where the press began.</summary>
    public Vec PressedAt { get; init; }

    /// <summary>The topmost thing under the pointer, or none; while it is held, the thing that it went down on.</summary>
    public SceneObject? Hit { get; init; }

    /// <summary>The object whose drag is under way, or none.</summary>
    public SceneObject? Dragged { get; init; }

    /// <summary>How many fingers are down; a pressed mouse is one.</summary>
    public int Touches { get; init; }

    /// <summary>How far the wheel was turned; up is positive.</summary>
    public float Wheel { get; init; }
}
