using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A kind of thing to collect, of one or more pieces; on the bar it has one slot.</summary>
public sealed class InventoryObjects
{
    /// <summary>Shown in the slot, and for pieces that have no picture of their own.</summary>
    public Image? Sprite;

    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    /// <summary>The text that a tap on the slot shows, by its key; also the name of pieces that have none.</summary>
    public string LocalizationText = "";

    /// <summary>What the tap shows once the step of <see cref="LaterClue"/> is done, for a thing that is worked on.</summary>
    public string Later = "";
    public int LaterClue = -1;

    /// <summary>How many pieces have been collected; using them doesn't lower it.</summary>
    public int CurrentCount;

    /// <summary>How many pieces there are in the level.</summary>
    public int TotalCount;

    public bool IsAllCollected;

    public List<InventoryObjectCollectable> Collectables = [];

    /// <summary>A tap on the slot opens an inner panel; the item can't be dragged out then.</summary>
    public bool HasInnerPanel;
    public int InnerPanelIDToOpen = -1;

    /// <summary>The slot shows that there is an inner panel.</summary>
    public bool ShowInnerPanelIcon;

    public SceneEvent OnAllCollected = new();

    /// <summary>The kind's slot, made when the level is set up.</summary>
    public InventorySlot InventorySlot { get; internal set; } = null!;
}
