using Zeza.Engine;

namespace Zeza_Common;

// A pull on a slot scrolls the bar, until the finger is so far off the bar that it takes the item along.
public partial class InventoryManager
{
    const float BackSeconds = 0.25f;

    InventorySlot? pulled;

    // In world units. Above a lying bar the floor of the room begins at once.
    float OffBar => Lies ? 0.8f : 2;

    /// <summary>Pulls go to the scroll view.</summary>
    public bool IsScrolling { get; private set; }

    /// <summary>A pull on a slot is under way, or its item is on its way back; nothing can be collected meanwhile.</summary>
    public bool IsDragging => CurrentInventoryItem != null;

    /// <summary>The item that the pull is about.</summary>
    public InventoryItem? CurrentInventoryItem { get; private set; }

    internal void BeginDrag(InventorySlot slot, PointerEvent e)
    {
        pulled = slot;
        Objects.BaseLevelManager.HideHintObject();
        Scroll(true, e);
        // An earlier item that is still on its way keeps its turn.
        if (!IsDragging) CurrentInventoryItem = slot.InventoryItemQueue.FirstOrDefault();
    }

    internal void Drag(InventorySlot slot, PointerEvent e)
    {
        if (IsScrolling) ScrollRect.OnDrag(e);
        if (CurrentInventoryItem.Alive() is not { } item || item.InventorySlot != slot) return;
        var way = e.World - slot.Object.WorldAt;
        if (slot.InventoryObject.HasInnerPanel || (Lies ? way.Y : way.X) < OffBar)
        {
            if (IsScrolling) return;
            item.Park();
            slot.Refresh();
            Scroll(true, e);
            return;
        }
        Scroll(false, e);
        ScrollRect.Velocity = Vec.Zero;
        slot.ShowWithout();
        item.Follow(e);
    }

    /// <summary>The pull ends, after what lies under the pointer has had its chance to take the item.</summary>
    internal void EndDrag(InventorySlot slot, PointerEvent e)
    {
        Scroll(false, e);
        if (CurrentInventoryItem.Alive() is not { } item || item.InventorySlot != slot) return;
        if (Stage.Pointer.Under(e.At) is { } target) Get<ItemAnswers>()?.Answer(slot.InventoryObject, target);
        if (!item.Object.Shown)
        {
            LetGo(item);
            return;
        }
        PlayBackSound();
        item.FlyToSlot(BackSeconds, () => LetGo(item));
    }

    void Scroll(bool value, PointerEvent e)
    {
        if (IsScrolling == value) return;
        IsScrolling = value;
        if (value) ScrollRect.OnDragBegin(e);
        else ScrollRect.OnDragEnd(e);
    }

    /// <summary>A slot disappears, perhaps in the middle of a pull, of which it won't hear the end then.</summary>
    internal void OnSlotHidden(InventorySlot slot)
    {
        if (pulled != slot) return;
        Scroll(false, new PointerEvent());
        if (CurrentInventoryItem.Alive() is not { } item || item.InventorySlot != slot) return;
        CurrentInventoryItem = null;
        item.Park();
        slot.Refresh(); // The whole bar may come back.
    }

    /// <summary>The pull is no longer about this item: it is back in its slot, used or removed.</summary>
    void LetGo(InventoryItem item)
    {
        if (CurrentInventoryItem != item) return;
        CurrentInventoryItem = null;
        item.InventorySlot.Refresh();
    }
}
