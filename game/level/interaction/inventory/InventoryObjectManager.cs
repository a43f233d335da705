/*
 * Prepares a level's collectable things for the bar and answers questions about them.
 * SetUpInventoryObjectManager has to run first: it ties this manager to the bar, then makes a slot
 * for each kind and an item for each piece. Later a tap on a slot comes back to
 * OnClickInventoryItemInSlot, which chooses the text with the help of MadeOf and opens the thing's
 * inner panel. Check walks the same lists and reports settings that contradict each other or name
 * things that the level lacks.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>All things to collect in a level: takes them up one after the other, gives them back or away, and saves what the player has.</summary>
public partial class InventoryObjectManager : LevelPart
{
    /// <summary>The bar; the level's own, if the scene names none.</summary>
    public InventoryManager InventoryManager = null!;

    public List<InventoryObjects> InventoryObject = [];

    public InventoryObjects? FindInventoryObject(int UniqueID) => InventoryObject.Find(kind => kind.UniqueID == UniqueID);

    /// <summary>
    /// Pieces are looked up within their kind, so both numbers are needed; the result is null if
    /// either is unknown.
    /// </summary>
    public InventoryObjectCollectable? FindInventoryObjectCollectable(int InventoryObjectUniqueID, int CollectableUniqueID) =>
        FindInventoryObject(InventoryObjectUniqueID)?.Collectables.Find(piece => piece.UniqueID == CollectableUniqueID);

    public void SetUpInventoryObjectManager()
    {
        if (InventoryManager == null) InventoryManager = BaseLevelManager.InventoryManager!;
        // Slots reach this manager through the bar's Objects, for taps and for items that come
        // back after use.
        InventoryManager.Objects = this;
        BaseLevelManager.UnderWay.Finishes(UnderWay, FinishCutOff);
        BaseLevelManager.UnderWay.Finishes(Removal, (inventoryID, _) => RemoveInventoryObject(inventoryID));
        foreach (var kind in InventoryObject)
        {
            // The slot must exist before the items of its pieces, which are made with it.
            kind.InventorySlot = InventoryManager.InstantiateInventorySlot(kind);
            foreach (var piece in kind.Collectables)
            {
                piece.InventoryObjectUniqueID = kind.UniqueID;
                // Gaps are filled before InstantiateInventoryItem gets the piece; a text or
                // picture of its own stays.
                if (piece.LocalizationText == "") piece.LocalizationText = kind.LocalizationText;
                piece.Sprite ??= kind.Sprite;
                piece.InventoryItem = InventoryManager.InstantiateInventoryItem(piece, kind.InventorySlot);
                piece.TriggerButton?.Discreet = true;
                piece.TriggerButton?.OnClick.Add(() => OnInventoryObjectCollectableButtonClicked(piece));
                if (!piece.IsCollected) continue;
                // The level begins with it on the bar: there is nothing to wait for.
                AddInventoryObjectToSaveData(kind.UniqueID, piece.UniqueID);
                BaseLevelManager.UnderWay.End(UnderWay, kind.UniqueID, piece.UniqueID);
            }
        }
    }

    /// <summary>A tap on a slot tells what lies there, and may open it.</summary>
    public void OnClickInventoryItemInSlot(InventoryObjects inventoryObject)
    {
        // A done LaterClue wins over what lies in the panel; failing both, the thing's own text is
        // shown.
        BaseLevelManager.ShowAlphaText(BaseLevelManager.IsClueDone(inventoryObject.LaterClue)
            ? inventoryObject.Later
            : (MadeOf(inventoryObject) ?? inventoryObject).LocalizationText);
        if (inventoryObject.HasInnerPanel) BaseLevelManager.InnerPanelManager.OpenNewInnerPanel(inventoryObject.InnerPanelIDToOpen);
    }

    /// <summary>What a thing has become in its inner panel, as long as it still lies there.</summary>
    internal InventoryObjects? MadeOf(InventoryObjects thing)
    {
        if (!thing.HasInnerPanel || BaseLevelManager.InnerPanelManager.FindInnerPanel(thing.InnerPanelIDToOpen) is not { } panel) return null;
        var work = BaseLevelManager.AnimationManager.Animations
            .Where(animation => animation.AnimationsControllerScript.Alive()?.Object.IsBelow(panel.InnerPanel) is true)
            .SelectMany(animation => animation.AnimationTypes)
            .Where(step => step.AnimationTriggerType == AnimationTriggerType.DragDrop).ToList();
        // TrueForAll holds for an empty list, so without the count a panel with no drag steps
        // would pass as finished. Of two such steps, one done gives null, both done lead on to the
        // search.
        if (work.Count == 0 || !work.TrueForAll(step => step.IsDone)) return null;
        // With no uncollected piece left in the panel this is null, and the tap names the thing
        // itself again.
        return InventoryObject.Find(kind => kind.Collectables.Exists(piece => piece.InnerPanelIndex == panel.UniqueID && !piece.IsCollected));
    }

    /// <summary>
    /// The two switches go opposite ways: Hold(true) forbids hints, so a Hold(false) has to follow.
    /// </summary>
    void Hold(bool value)
    {
        BaseLevelManager.SetInventoryCanvasState(value);
        BaseLevelManager.SetCanShowHint(!value);
    }

    public override IEnumerable<string> Check()
    {
        foreach (var kind in InventoryObject)
        {
            foreach (string fault in FaultsOf(kind)) yield return $"{kind.Name}: {fault}";
            foreach (var piece in kind.Collectables)
                foreach (string fault in FaultsOf(piece)) yield return $"{kind.Name} {piece.UniqueID}: {fault}";
        }
    }

    IEnumerable<string> FaultsOf(InventoryObjects kind)
    {
        // With 3 pieces a TotalCount of 1 to 3 passes, while 0 and 4 are reported.
        if (kind.TotalCount < 1 || kind.TotalCount > kind.Collectables.Count)
            yield return $"TotalCount is {kind.TotalCount}, but there are {kind.Collectables.Count} pieces: it would never be complete";
        if (kind.LocalizationText == "") yield return "it has no LocalizationText, which tells the player what it is";
        if (!this.HasClue(kind.LaterClue)) yield return $"there is no clue {kind.LaterClue}";
        if (kind.HasInnerPanel && !this.CanFollow(DoNextOnComplete.OpenIP, kind.InnerPanelIDToOpen)) yield return $"there is no inner panel {kind.InnerPanelIDToOpen}";
    }

    IEnumerable<string> FaultsOf(InventoryObjectCollectable piece)
    {
        if (piece.ObjectLifeTime < 1) yield return "ObjectLifeTime must be at least 1, or it is gone when the level is opened again";
        if (!piece.IsChangeVisual && (piece.InteractionState.objectsToHide.Count > 0 || piece.InteractionState.objectsToShow.Count > 0))
            yield return "it has an InteractionState, which needs IsChangeVisual";
        // Here -1 means that no close-up is named, so there is nothing to look for.
        if (piece.ZoomShotIndex != -1 && !this.CanFollow(DoNextOnComplete.OpenZS, piece.ZoomShotIndex)) yield return $"there is no close-up {piece.ZoomShotIndex}";
        if (piece.InnerPanelIndex != -1 && !this.CanFollow(DoNextOnComplete.OpenIP, piece.InnerPanelIndex)) yield return $"there is no inner panel {piece.InnerPanelIndex}";
    }
}
