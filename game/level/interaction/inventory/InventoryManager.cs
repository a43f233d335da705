using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The bar with the things that the player carries: one slot for each kind, the newest first.</summary>
public partial class InventoryManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;

    /// <summary>The places along the bar, the first one for the newest thing.</summary>
    public List<SceneObject> InventoryUI = [];

    public Template InventorySlotPrefab = null!;
    public Template InventoryItemPrefab = null!;

    /// <summary>What the places lie in.</summary>
    public ScrollView ScrollRect { get; set; } = null!;

    /// <summary>Holds slots off the bar, and items on their way.</summary>
    public SceneObject initialPosition = null!;

    /// <summary>What is moved to hide the bar.</summary>
    public SceneObject InventoryPanel = null!;

    /// <summary>How long an item flies into its slot, in seconds.</summary>
    public float InventoryMoveAnimationSpeed { get; set; } = 0.5f;

    /// <summary>A gesture on a slot is under way; nothing can be collected meanwhile.</summary>
    public bool IsDragging { get; private set; }

    /// <summary>The number of the last place.</summary>
    public int GetTotalInventoryUI() => InventoryUI.Count - 1;

    /// <summary>Scrolls the bar so that a slot can be seen.</summary>
    public void ShowSlot(InventorySlot inventorySlot) => throw new NotImplementedException();

    public void HideInventoryUI() => throw new NotImplementedException();
    public void ShowInventoryUI() => throw new NotImplementedException();
}
