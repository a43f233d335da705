using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing that is seen once more, as in a close-up: what is dropped here is dropped on the thing itself.</summary>
public sealed class TakesFor : Component, IDropTarget
{
    public required AnimationController Thing;

    bool IDropTarget.Wants(PointerEvent e) => ((IDropTarget)Thing).Wants(e);
    void IDropTarget.OnDrop(PointerEvent e) => ((IDropTarget)Thing).OnDrop(e);
}
