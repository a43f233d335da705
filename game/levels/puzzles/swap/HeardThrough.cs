using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a puzzle hear where a cover is pressed that keeps the player's hands off it.</summary>
public sealed class HeardThrough : Component, IPressable
{
    public required Action<Vec> Pressed;

    void IPressable.OnPress(PointerEvent e) => Pressed(e.World);
}
