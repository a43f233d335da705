using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_19_Mini;

/// <summary>Something on the tower's wall that can be stepped on, or walked into.</summary>
public sealed class Legs : Component, IPressable
{
    // How near to a marked place it must come to lie on it, in world units.
    const float Reach = 0.1f;

    public required Manager manager;

    /// <summary>A lantern's light: nobody steps into that.</summary>
    public bool IsTrap;

    /// <summary>The frame around what can be stepped on now. It may be pressed anywhere, for the stones are quick.</summary>
    public bool IsFrame;

    internal bool LiesOn(Vec marker) => new[] { Vec.Zero, Vec.Up, Vec.Down, Vec.Left, Vec.Right }.Any(way => Object.Holds(marker + way * Reach));

    void IPressable.OnPress(PointerEvent e) => manager.LegClicked(this);
}
