using Zeza.Engine;

namespace Zeza_Common;

/// <summary>One piece to collect: where it lies, how often it can be used, and what happens when it is taken.</summary>
public sealed class InventoryObjectCollectable
{
    public Image? Sprite;
    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    /// <summary>The kind it belongs to; set when the level is set up.</summary>
    public int InventoryObjectUniqueID = -1;

    /// <summary>The piece's name, by its key.</summary>
    public string LocalizationText = "";

    /// <summary>Whether a text is shown when the piece has flown into its slot.</summary>
    public bool HasEndText;
    public string OnendLocalizationText = "";

    /// <summary>The piece in the scene; hidden once it is taken. Pieces that only scripts give have none.</summary>
    public Button? TriggerButton;

    /// <summary>How many uses are left. What is to be on the bar when the level is opened again needs at least 1.</summary>
    public int ObjectLifeTime = -1;

    /// <summary>The close-up that counts it among its things, or -1.</summary>
    public int ZoomShotIndex = -1;

    /// <summary>The inner panel that does, if no close-up does.</summary>
    public int InnerPanelIndex = -1;

    /// <summary>Whether a click takes it.</summary>
    public bool CanClick;

    /// <summary>It glides to the middle of the screen before its name is shown.</summary>
    public bool FromBG;

    public bool IsCollected;

    /// <summary>Whether something disappears or appears when it is taken.</summary>
    public bool IsChangeVisual;
    public InteractionState InteractionState = new();

    public SceneEvent OnCollected = new();

    /// <summary>The piece's picture on the bar, made when the level is set up.</summary>
    public InventoryItem InventoryItem { get; internal set; } = null!;

    public void SetInventoryObjectState(bool value) => TriggerButton.Alive()?.Object.Shown = value;
}
