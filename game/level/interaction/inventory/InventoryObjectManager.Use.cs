namespace Zeza_Common;

// Pieces leave the bar when they are used in the scene, or when a script takes them. Each time costs them a use.
public partial class InventoryObjectManager
{
    const string Removal = "removal";

    // Their piece hasn't reached them yet.
    readonly HashSet<InventorySlot> removedOnTheirWay = [];

    /// <summary>Takes a piece off the bar; the first of its kind if none is named. The others close up at once, or glide.</summary>
    public void RemoveInventoryObject(int inventoryID) => RemoveInventoryObject(inventoryID, false);

    public void RemoveInventoryObject(int inventoryID, bool CanMove) =>
        RemoveInventoryObject(FindInventoryObject(inventoryID)?.Collectables.FirstOrDefault(), CanMove);

    public void RemoveInventoryObject(int inventoryID, int collectableID, bool CanMove) =>
        RemoveInventoryObject(FindInventoryObjectCollectable(inventoryID, collectableID), CanMove);

    public void RemoveInventoryObject(InventoryObjectCollectable? inventoryObjectCollectable, bool CanMove)
    {
        if (inventoryObjectCollectable?.InventoryItem is not { InventorySlot: var slot } item) return;
        // One piece is as good as another: what goes is one that is there.
        if (slot.CurrentCount > 0) InventoryManager.Spend(slot.InventoryItemQueue.Contains(item) ? item : slot.InventoryItemQueue[0], CanMove);
        else if (slot.IsOnBar || comingBack.Any(piece => piece.InventoryItem.InventorySlot == slot))
        {
            removedOnTheirWay.Add(slot);
            BaseLevelManager.UnderWay.Begin(Removal, inventoryObjectCollectable.InventoryObjectUniqueID);
            BaseLevelManager.Save();
        }
    }

    void SpendIfRemoved(InventoryObjectCollectable arrived)
    {
        if (!removedOnTheirWay.Remove(arrived.InventoryItem.InventorySlot)) return;
        InventoryManager.Spend(arrived.InventoryItem, glide: true);
        BaseLevelManager.UnderWay.End(Removal, arrived.InventoryObjectUniqueID);
    }

    /// <summary>A use is spent.</summary>
    public void OnCollectableDropped(InventoryObjectCollectable inventoryObjectCollectable)
    {
        inventoryObjectCollectable.ObjectLifeTime--;
        ChangeInventoryObjectCollectableLifeTimeInSaveData(inventoryObjectCollectable.InventoryObjectUniqueID, inventoryObjectCollectable.UniqueID);
    }

    /// <summary>A piece that was used up flies back to the bar for one more use.</summary>
    public void ReturnInventoryObjectToSlot(int inventoryID, int collectableID)
    {
        if (FindInventoryObjectCollectable(inventoryID, collectableID) is not { IsCollected: true, ObjectLifeTime: < 1 } piece) return;
        piece.ObjectLifeTime = 1;
        ChangeInventoryObjectCollectableLifeTimeInSaveData(inventoryID, collectableID);
        OnCollectableUsed(piece);
    }

    /// <summary>A used piece has uses left, and flies back to the bar.</summary>
    public void OnCollectableUsed(InventoryObjectCollectable inventoryObjectCollectable)
    {
        comingBack.Add(inventoryObjectCollectable);
        CollectableObjectQueue.Enqueue(inventoryObjectCollectable);
        CollectInventoryObject();
    }
}
