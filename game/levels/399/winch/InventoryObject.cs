using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>A line on the card of a stage of the winch: a kind of thing, and how many of it.</summary>
public sealed class InventoryObject : Component
{
    public int inventoryObjectid;
    public int count = 1;
}
