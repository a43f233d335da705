using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a puzzle hear where something is pressed, and leaves clicks and drags as they are.</summary>
public sealed class PressListener : Component, IPressable
{
    public required Action<Vec> Pressed;

    void IPressable.OnPress(PointerEvent e) => Pressed(e.World);
}
