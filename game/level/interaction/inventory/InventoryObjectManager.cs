using Zeza.Engine;

namespace Zeza_Common;

/// <summary>All things to collect in a level: takes them up one after the other, gives them back or away, and saves what the player has.</summary>
public partial class InventoryObjectManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public InventoryManager InventoryManager = null!;
    public List<InventoryObjects> InventoryObject = [];
    public CollectableItemFrame CollectableItemFrame = new();

    /// <summary>Sounds of moving (0) and taking (1), for scenes without a <see cref="ZezaAudioManager"/>.</summary>
    public AudioManager? InventoryObjectsAudioManager;

    public void SetUpInventoryObjectManager() => throw new NotImplementedException();
    public void LoadInventoryObjectSaveData() => throw new NotImplementedException();

    /// <summary>Takes up a piece as a click does, but counts no progress.</summary>
    public void CollectInventoryObject(int inventoryID, int collectableID) => throw new NotImplementedException();

    /// <summary>Lets a piece fly to the bar without showing its name.</summary>
    public void MoveInventoryObjectToSlot(int inventoryID, int collectableID) => throw new NotImplementedException();
    public void MoveInventoryObjectToSlot(InventoryObjectCollectable? inventoryObjectCollectable) => throw new NotImplementedException();

    /// <summary>Puts a piece on the bar at once.</summary>
    public void AddInventoryObjectToSlot(int inventoryID, int collectableID) => throw new NotImplementedException();
    public void AddInventoryObjectToSlot(InventoryObjectCollectable? inventoryObjectCollectable) => throw new NotImplementedException();

    /// <summary>Takes a piece off the bar, which costs it a use; the first of its kind if none is named.</summary>
    public void RemoveInventoryObject(int inventoryID) => throw new NotImplementedException();
    public void RemoveInventoryObject(int inventoryID, bool CanMove) => throw new NotImplementedException();
    public void RemoveInventoryObject(int inventoryID, int collectableID, bool CanMove) => throw new NotImplementedException();
    public void RemoveInventoryObject(InventoryObjectCollectable inventoryObjectCollectable, bool CanMove) => throw new NotImplementedException();

    public InventoryObjects? FindInventoryObject(int UniqueID) => InventoryObject.Find(kind => kind.UniqueID == UniqueID);

    public InventoryObjectCollectable? FindInventoryObjectCollectable(int InventoryObjectUniqueID, int CollectableUniqueID) =>
        FindInventoryObject(InventoryObjectUniqueID)?.Collectables.Find(piece => piece.UniqueID == CollectableUniqueID);
}
