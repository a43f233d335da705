using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_19_Mini;

/// <summary>Something on the tower's wall that can be stepped on, or walked into.</summary>
public sealed class Legs : Component, IPressable
{
    // How near to a marked place it must come to lie on it, in world units.
    const float Reach = 0.1f;

    // So much of a light's picture is bright.
    const float Light = 0.7f;

    public required Manager manager;

    /// <summary>A lantern's light: it can't be pressed, and nobody steps into it.</summary>
    public bool IsTrap;

    internal bool LiesOn(Vec marker) => new[] { Vec.Zero, Vec.Up, Vec.Down, Vec.Left, Vec.Right }.Any(way => Holds(marker + way * Reach));

    // A light is round, and fades towards its edge.
    bool Holds(Vec place)
    {
        if (!IsTrap) return Object.Holds(place);
        var away = Object.FromWorld(place) * 2;
        return new Vec(away.X / Object.Size.X, away.Y / Object.Size.Y).LengthSquared <= Light * Light;
    }

    void IPressable.OnPress(PointerEvent e)
    {
        if (IsTrap) manager.LightClicked();
        else manager.LegClicked(this);
    }
}
