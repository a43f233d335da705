using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A panel over the scene: a thing looked at closely, and what follows when all in it is done.</summary>
public sealed class InnerPanels
{
    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    /// <summary>The spot in the scene that opens it; without one only scripts and items do.</summary>
    public Button? TriggerButton;

    public SceneObject InnerPanel = null!;

    /// <summary>The clue that opening it answers, or -1.</summary>
    public int InnerPanelHintID = -1;

    /// <summary>The item out of whose place on the bar it flies, or -1.</summary>
    public int InventoryObjectUniqueID = -1;

    public bool CanClick;

    /// <summary>Whether it flies in and out.</summary>
    public bool ShowAnimation;

    public SceneEvent OnInnerPanelOpened = new();
    public SceneEvent OnInnerPanelClosed = new();

    /// <summary>How many things can still be collected in it.</summary>
    public int NumberOfCollectableObjects;

    /// <summary>What disappears and appears when it is done.</summary>
    public InteractionState InteractionState = new();

    public DoNextOnComplete DoNextOnComplete;

    /// <summary>The close-up or inner panel that is opened next.</summary>
    public int NextID = -1;

    /// <summary>How long the next step waits, in seconds.</summary>
    public float DelayTime;

    public void SetInnerPanelState(bool value) => InnerPanel.Shown = value;

    public void SetTriggerButtonState(bool value)
    {
        if (TriggerButton != null) TriggerButton!.Interactable = value;
    }

    public void CheckIfAllCollected()
    {
        if (NumberOfCollectableObjects == 0) SetTriggerButtonState(false);
    }

    public void DecreaseNumberOfCollectables()
    {
        NumberOfCollectableObjects--;
        CheckIfAllCollected();
    }
}
