using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_19_Mini;

/// <summary>The tower's wall, where nothing lies on it that can be stepped on.</summary>
public sealed class Wall : Component, IPressable
{
    public required Manager manager;

    void IPressable.OnPress(PointerEvent e) => manager.WallClicked(e.World);
}
