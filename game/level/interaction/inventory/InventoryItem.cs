using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The picture of one piece, while it flies to the bar and while it is dragged.</summary>
public sealed class InventoryItem : Component
{
    public InventorySlot InventorySlot { get; internal set; } = null!;
    public InventoryObjectCollectable InventoryObjectCollectable { get; internal set; } = null!;
}
