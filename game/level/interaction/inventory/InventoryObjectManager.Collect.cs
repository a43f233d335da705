using Zeza.Engine;

namespace Zeza_Common;

// Things are taken up strictly one after the other: each is shown with its name, then flies to the bar.
public partial class InventoryObjectManager
{
    const float FrameSeconds = 1;

    // Pieces that have been used and return to the bar wait in the same queue.
    readonly HashSet<InventoryObjectCollectable> comingBack = [];

    public Queue<InventoryObjectCollectable> CollectableObjectQueue { get; } = [];

    InventoryObjectCollectable? collected;

    /// <summary>A piece is on its way to the bar.</summary>
    public bool IsCollecting => collected is not null;

    /// <summary>Whether that piece belongs into a slot, which must keep its place then.</summary>
    internal bool IsExpectedIn(InventorySlot slot) => collected?.InventoryItem.InventorySlot == slot;

    // What holds until all that wait are on the bar.
    public bool CanShowCollectedItemFrame { get; set; } = true;
    public bool CanMoveItemToSlot { get; set; } = true;

    /// <summary>Takes up a piece as a click does, but counts no progress.</summary>
    public void CollectInventoryObject(int inventoryID, int collectableID) => Collect(FindInventoryObjectCollectable(inventoryID, collectableID));

    /// <summary>Lets a piece fly to the bar without showing its name.</summary>
    public void MoveInventoryObjectToSlot(int inventoryID, int collectableID) =>
        MoveInventoryObjectToSlot(FindInventoryObjectCollectable(inventoryID, collectableID));

    public void MoveInventoryObjectToSlot(InventoryObjectCollectable? inventoryObjectCollectable)
    {
        if (inventoryObjectCollectable is null) return;
        CanShowCollectedItemFrame = false;
        Collect(inventoryObjectCollectable);
    }

    /// <summary>Puts a piece on the bar at once.</summary>
    public void AddInventoryObjectToSlot(int inventoryID, int collectableID) =>
        AddInventoryObjectToSlot(FindInventoryObjectCollectable(inventoryID, collectableID));

    public void AddInventoryObjectToSlot(InventoryObjectCollectable? inventoryObjectCollectable)
    {
        if (inventoryObjectCollectable is null) return;
        CanShowCollectedItemFrame = CanMoveItemToSlot = false;
        Collect(inventoryObjectCollectable);
    }

    void OnInventoryObjectCollectableButtonClicked(InventoryObjectCollectable piece)
    {
        if (InventoryManager.IsDragging || !piece.CanClick || piece.IsCollected || CollectableObjectQueue.Contains(piece)) return;
        BaseLevelManager.ProgressManager.SetProgressPercent();
        BaseLevelManager.NoteDeed();
        Collect(piece);
    }

    void Collect(InventoryObjectCollectable? piece)
    {
        if (piece is null) return;
        AddInventoryObjectToSaveData(piece.InventoryObjectUniqueID, piece.UniqueID);
        CollectableObjectQueue.Enqueue(piece);
        CollectInventoryObject();
    }

    /// <summary>Turns to the next piece that waits, unless one is on its way.</summary>
    void CollectInventoryObject()
    {
        if (IsCollecting) return;
        if (!CollectableObjectQueue.TryDequeue(out var piece))
        {
            CanShowCollectedItemFrame = CanMoveItemToSlot = true;
            return;
        }
        collected = piece;
        Hold(true);
        if (comingBack.Remove(piece))
        {
            CanShowCollectedItemFrame = false;
            InventoryManager.SetInventorySlotInUI(piece.InventoryItem.InventorySlot, CanMoveItemToSlot);
            FlyToSlot(piece);
            return;
        }
        TakeUp(piece, CanMoveItemToSlot);
        if (CanShowCollectedItemFrame) ShowCollectedItemFrame(piece);
        else OnAddInventoryItemToSlot(piece);
    }

    /// <summary>Everything that the level notices when a piece is taken.</summary>
    void TakeUp(InventoryObjectCollectable piece, bool glide)
    {
        var kind = FindInventoryObject(piece.InventoryObjectUniqueID)!;
        piece.OnCollected.Raise();
        Mark(piece);
        InventoryManager.SetInventorySlotInUI(piece.InventoryItem.InventorySlot, glide);
        kind.CurrentCount++;
        if (kind.CurrentCount == kind.TotalCount)
        {
            kind.IsAllCollected = true;
            kind.OnAllCollected.Raise();
        }
        ChangeNumberOfCollectables(piece, true);
        BaseLevelManager.UnderWay.End(UnderWay, kind.UniqueID, piece.UniqueID);
    }

    /// <summary>The piece is no longer where it lay.</summary>
    void Mark(InventoryObjectCollectable piece)
    {
        piece.SetInventoryObjectState(false);
        if (piece.TriggerButton.Alive() is { } button && !StillLies(button)) button.Object.HideForGood();
        piece.IsCollected = true;
        if (piece.IsChangeVisual) piece.InteractionState.SetInteractionState();
    }

    /// <summary>Tells the close-up or inner panel in which it lay.</summary>
    void ChangeNumberOfCollectables(InventoryObjectCollectable piece, bool callOnNext)
    {
        if (piece.ZoomShotIndex != -1) BaseLevelManager.ZoomShotManager.OnZoomShotProcessed(piece.ZoomShotIndex, callOnNext);
        else if (piece.InnerPanelIndex != -1) BaseLevelManager.InnerPanelManager.OnInnerPanelProcessed(piece.InnerPanelIndex, callOnNext);
    }

    protected virtual void ShowCollectedItemFrame(InventoryObjectCollectable piece)
    {
        InventoryManager.PlayClickSound();
        InventoryManager.CollectableItemFrame.ShowCollectedItemFrame(piece.Sprite, piece.LocalizationText);
        After(FrameSeconds, () =>
        {
            InventoryManager.CollectableItemFrame.Release(piece.InventoryItem);
            BaseLevelManager.NoteDeed();
            OnAddInventoryItemToSlot(piece);
        });
    }

    void OnAddInventoryItemToSlot(InventoryObjectCollectable piece)
    {
        if (CanMoveItemToSlot)
        {
            InventoryManager.PlayMoveSound();
            FlyToSlot(piece);
            return;
        }
        InventoryManager.AddInventoryItemToSlot(piece.InventoryItem);
        OnInventoryItemAddedToSlot(piece);
    }

    void FlyToSlot(InventoryObjectCollectable piece) => InventoryManager.MoveInventoryItemToSlot(piece.InventoryItem, () =>
    {
        if (piece.HasEndText) BaseLevelManager.AlphaTextManager.Alive()?.ShowAlphaText(piece.OnendLocalizationText);
        OnInventoryItemAddedToSlot(piece);
    });

    void OnInventoryItemAddedToSlot(InventoryObjectCollectable piece)
    {
        collected = null;
        Hold(false);
        SpendIfRemoved(piece);
        CollectInventoryObject();
    }
}
