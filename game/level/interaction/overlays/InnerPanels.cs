using Zeza.Engine;

namespace Zeza_Common;

/// <summary>An inner panel: something looked at closely, over the scene.</summary>
public sealed class InnerPanels : Overlay
{
    /// <summary>The spot in the scene that opens it; without one only scripts and items do.</summary>
    public Button? TriggerButton;

    public required SceneObject InnerPanel;

    /// <summary>The clue that opening it answers, or -1.</summary>
    public int InnerPanelHintID = -1;

    /// <summary>The item out of whose place on the bar it flies, or -1.</summary>
    public int InventoryObjectUniqueID = -1;

    /// <summary>Whether it flies in and out.</summary>
    public bool ShowAnimation;

    public SceneEvent OnInnerPanelOpened = new();
    public SceneEvent OnInnerPanelClosed = new();

    public void SetInnerPanelState(bool value) => InnerPanel.Shown = value;

    public override Button? Spot => TriggerButton;
    public override SceneObject View => InnerPanel;
}
