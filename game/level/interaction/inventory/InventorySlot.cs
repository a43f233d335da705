using Zeza.Engine;

namespace Zeza_Common;

/// <summary>One kind of thing on the bar: to tap, and to drag its items out into the scene.</summary>
public sealed class InventorySlot : Component
{
    public InventoryObjects InventoryObject { get; internal set; } = null!;

    /// <summary>The place on the bar, -1 when off it.</summary>
    public int CurrentSlotIndex = -1;

    /// <summary>How many items it holds.</summary>
    public int CurrentCount;

    /// <summary>A step of the scene took the first item, which is hidden until the step is over.</summary>
    public void OnInventorySlotDropped() => throw new NotImplementedException();

    /// <summary>The step is over: the item comes back if it can be used again.</summary>
    public void OnAnimationProcessCompleted() => throw new NotImplementedException();
}
