using Zeza.Engine;

namespace Zeza_Common;

// A piece is saved when it is clicked, though its turn may come later; if it never came, it comes when the level is opened again.
public partial class InventoryObjectManager
{
    const string UnderWay = "piece";

    bool isRestored;

    /// <summary>Whether a piece with this button hasn't been taken yet.</summary>
    internal bool StillLies(Button button) =>
        InventoryObject.Exists(kind => kind.Collectables.Exists(piece => piece.TriggerButton == button && !IsTaken(kind.UniqueID, piece.UniqueID)));

    /// <summary>Whether a clue's button is a piece that can't be taken yet.</summary>
    internal bool Keeps(HintClueObjects clue) => clue.Button.Alive() is { } button
        && InventoryObject.Exists(kind => kind.Collectables.Exists(piece => piece.TriggerButton == button && !piece.CanClick && !IsTaken(kind.UniqueID, piece.UniqueID)));

    /// <summary>Whether a piece has been taken or given, though it may still wait for its turn.</summary>
    public bool IsTaken(int inventoryID, int collectableID) =>
        SaveManager.LevelData.JSONCollectedInventoryID.Has(inventoryID, collectableID);

    /// <summary>Whether a piece lies in a view, to be seen or not, that the player hasn't taken.</summary>
    internal bool HasPieceIn(SceneObject view) => InventoryObject.Exists(kind => kind.Collectables.Exists(
        piece => Leftovers.IsIn(view, piece.TriggerButton) && !IsTaken(kind.UniqueID, piece.UniqueID)));

    public void AddInventoryObjectToSaveData(int inventoryID, int collectableID)
    {
        // One that was cut off is taken up by whoever gives it again, not by the hub as well.
        if (!SaveManager.LevelData.JSONCollectedInventoryID.Note(inventoryID, collectableID) && !BaseLevelManager.UnderWay.IsCutOff(UnderWay, inventoryID, collectableID)) return;
        BaseLevelManager.UnderWay.Begin(UnderWay, inventoryID, collectableID);
        BaseLevelManager.Changes.Note(SceneChanges.Piece, inventoryID, collectableID);
        BaseLevelManager.Save();
    }

    public void ChangeInventoryObjectCollectableLifeTimeInSaveData(int inventoryID, int collectableID)
    {
        if (FindInventoryObjectCollectable(inventoryID, collectableID) is not { } piece) return;
        var kinds = SaveManager.LevelData.JSONCollectableObjectLifeTime;
        if (!kinds.Exists(kind => kind.key == inventoryID)) kinds.Add(new JSONIntKeyJSONListValue { key = inventoryID, listValues = [] });
        var uses = kinds.Find(kind => kind.key == inventoryID).listValues;
        var left = new JSONIntKeyIntValue { key = collectableID, value = piece.ObjectLifeTime };
        if (uses.FindIndex(entry => entry.key == collectableID) is >= 0 and var index) uses[index] = left;
        else uses.Add(left);
        BaseLevelManager.Save();
    }

    /// <summary>Puts back on the bar what the player has, the newest first, without any event.</summary>
    public void LoadInventoryObjectSaveData()
    {
        if (isRestored) return;
        isRestored = true;
        foreach (var kind in SaveManager.LevelData.JSONCollectableObjectLifeTime)
            foreach (var left in kind.listValues) FindInventoryObjectCollectable(kind.key, left.key)?.ObjectLifeTime = left.value;
        foreach (var saved in SaveManager.LevelData.JSONCollectedInventoryID)
            if (FindInventoryObject(saved.key) is { } kind) Restore(kind, saved.values);
    }

    void Restore(InventoryObjects kind, List<int> collected)
    {
        foreach (int id in collected)
        {
            if (kind.Collectables.Find(piece => piece.UniqueID == id) is not { } piece || BaseLevelManager.UnderWay.IsCutOff(UnderWay, kind.UniqueID, id)) continue;
            Mark(piece);
            ChangeNumberOfCollectables(piece, false);
            kind.CurrentCount++;
            if (piece.ObjectLifeTime >= 1) InventoryManager.AddInventoryItemToSlot(piece.InventoryItem);
        }
        if (kind.InventorySlot.CurrentCount > 0) InventoryManager.SetInventorySlotInUI(kind.InventorySlot, false);
        kind.IsAllCollected = kind.CurrentCount == kind.TotalCount;
    }

    void FinishCutOff(int inventoryID, int collectableID)
    {
        if (FindInventoryObjectCollectable(inventoryID, collectableID) is not { } piece) return;
        TakeUp(piece, glide: false);
        InventoryManager.AddInventoryItemToSlot(piece.InventoryItem);
    }
}
