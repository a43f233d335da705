using Zeza.Engine;

namespace Zeza.ExtraPuzzle_2;

/// <summary>The area round the crate: a drag sideways pushes its lower edge that way, one up or down flips it.</summary>
public sealed class DragTouch : Component, IPressable, IReleasable
{
    const float Shortest = 8;

    public required Manager manager;

    Vec pointerDownPosition;

    bool IPointerHandler.ShowsHand => manager.TakesMove;

    void IPressable.OnPress(PointerEvent e) => pointerDownPosition = e.At;

    void IReleasable.OnRelease(PointerEvent e)
    {
        var drag = e.At - pointerDownPosition;
        if (drag.Length < Shortest) return;
        if (Math.Abs(drag.X) <= Math.Abs(drag.Y)) manager.Play(Manager.Flip);
        else manager.Play(drag.X > 0 ? Manager.TurnLeft : Manager.TurnRight);
    }
}
