using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>Sits on a carved head: it refuses the hat of its neighbour, which the wall behind both would take.</summary>
public sealed class NotMyHat : Component, IDropTarget
{
    /// <summary>The neighbour's hat, an item.</summary>
    public required int Hat;

    bool IDropTarget.Wants(PointerEvent e) => e.Dragged.Alive()?.Get<InventorySlot>()?.InventoryObject.UniqueID == Hat;

    void IDropTarget.OnDrop(PointerEvent e)
    {
        // What the head thinks of it is said by the level's answers.
    }
}
