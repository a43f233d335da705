using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The inner panels of a level: opens and closes them at once.</summary>
public class InnerPanelManager : OverlayManager<InnerPanels>
{
    public List<InnerPanels> InnerPanels = [];
    public InnerPanelFrame InnerPanelFrame = new();

    /// <summary>Sounds of closing (0) and opening (1), for scenes without a <see cref="ZezaAudioManager"/>.</summary>
    public AudioManager? InnerPanelAudioManager;

    /// <summary>The panel that is open, or none.</summary>
    public InnerPanels? OpenedInnerPanel { get; set; }

    private protected override IReadOnlyList<InnerPanels> All => InnerPanels;
    private protected override InnerPanels? Opened => OpenedInnerPanel;
    private protected override bool IsOneOpen => BaseLevelManager.IsInInnerPanel;
    private protected override string Kind => SceneChanges.Panel;
    private protected override OverlayFrame Frame => InnerPanelFrame;
    private protected override bool CanOpen(InnerPanels innerPanel) => innerPanel.CanClick && (OpenedInnerPanel != innerPanel || Leaving);
    private protected override void Open(InnerPanels innerPanel) => OnInnerPanelButtonClicked(innerPanel);
    private protected override void CloseOpened() => CloseOpenedInnerPanel();

    /// <summary>Binds the spots in the scene and the frame's button; the hub calls it before the save is applied.</summary>
    public void SetUpInnerPanelManager()
    {
        foreach (var panel in InnerPanels) panel.TriggerButton.Alive()?.OnClick.Add(() => OnInnerPanelButtonClicked(panel));
        MakeReadyOnPress();
        KeepSpots();
        InnerPanelFrame.closeButton.OnClick.Add(OnInnerPanelCloseButtonClicked);
    }

    public InnerPanels? FindInnerPanel(int uniqueID) => InnerPanels.Find(panel => panel.UniqueID == uniqueID);
    public InnerPanels? FindInnerPanel(string name) => InnerPanels.Find(panel => panel.Name == name);

    /// <summary>Opens a panel in place of whatever is open; the one that is open already stays.</summary>
    public virtual void OnInnerPanelButtonClicked(InnerPanels innerPanel)
    {
        if (!CanOpen(innerPanel)) return;
        BaseLevelManager.LookElsewhere();
        if (BaseLevelManager.IsInZoomShot) BaseLevelManager.ZoomShotManager.CloseAllZoomShots(0, false);
        if (BaseLevelManager.IsInInnerPanel) CloseCurrentInnerPanel(false);
        if (innerPanel.InnerPanelHintID != -1) BaseLevelManager.BaseHintManager.Alive()?.OnHintObjectInnerPanel(innerPanel.InnerPanelHintID);
        innerPanel.SetInnerPanelState(true);
        InnerPanelFrame.SetFrameState(true);
        OpenedInnerPanel = innerPanel;
        BaseLevelManager.SetIsInInnerPanel(true);
        OpenClickedInnerPanel();
    }

    public virtual void OpenClickedInnerPanel()
    {
        Cover(false);
        OpenedInnerPanel!.OnInnerPanelOpened.Raise();
        BaseLevelManager.OnZoomShotFullyOpened.Raise();
    }

    public virtual void CloseOpenedInnerPanel()
    {
        var closed = OpenedInnerPanel;
        InnerPanelFrame.SetFrameState(false);
        closed?.SetInnerPanelState(false);
        OpenedInnerPanel = null;
        BaseLevelManager.SetIsInInnerPanel(false);
        Cover(false);
        ShutEmpty();
        closed?.OnInnerPanelClosed.Raise(); // Last, so that whoever hears of it may open the next one.
    }

    public void OnInnerPanelCloseButtonClicked()
    {
        if (OpenedInnerPanel is null || !InnerPanelFrame.canClick) return;
        BaseLevelManager.LookElsewhere();
        if (ZezaAudioManager.Instance is { } sounds) sounds.PlayInnerPanelCloseSound();
        else InnerPanelAudioManager.Alive()?.StartPlayingAudio(0);
        BaseLevelManager.BaseHintManager.Alive()?.OnCloseButtonClicked();
        CloseOpenedInnerPanel();
    }

    // Opens one now or after a delay.
    public void OpenNewInnerPanel(int innerPanelUniqueID) => OpenNow(FindInnerPanel(innerPanelUniqueID));
    public void OpenNewInnerPanel(int innerPanelUniqueID, float delayTime) => OpenNewInnerPanel(innerPanelUniqueID, delayTime, true);
    public void OpenNewInnerPanel(int innerPanelUniqueID, bool CanUseAnim) => OpenNewInnerPanel(innerPanelUniqueID, 0, CanUseAnim);
    public void OpenNewInnerPanel(int innerPanelUniqueID, float delayTime, bool CanUseAnim) => OpenLater(FindInnerPanel(innerPanelUniqueID), delayTime, CanUseAnim);

    // Closes the open one; a delay counts from now.
    public void CloseCurrentInnerPanel() => CloseNow();
    public void CloseCurrentInnerPanel(float delayTime) => CloseLater(delayTime);
    public void CloseCurrentInnerPanel(bool CanUseAnim) => CloseNow(CanUseAnim);

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var panel in InnerPanels)
        {
            if (!this.HasClue(panel.InnerPanelHintID)) yield return $"number {panel.UniqueID}: there is no clue {panel.InnerPanelHintID}";
            if (panel.InventoryObjectUniqueID != -1 && this.InScene<InventoryObjectManager>()?.FindInventoryObject(panel.InventoryObjectUniqueID) is null)
                yield return $"number {panel.UniqueID}: there is no item {panel.InventoryObjectUniqueID}";
        }
    }

    /// <summary>One thing was collected in a panel; what follows the last one happens only in play, not while a save is replayed.</summary>
    public void OnInnerPanelProcessed(int innerPanelUniqueID, bool CallOnNext) => Process(FindInnerPanel(innerPanelUniqueID), CallOnNext);

    /// <summary>A panel with a spot in the scene is done, whatever was left in it.</summary>
    public void OnInnerPanelCompleted(int innerPanelUniqueID)
    {
        if (FindInnerPanel(innerPanelUniqueID) is { } panel && panel.TriggerButton != null) Complete(panel, callOnNext: true);
    }
}
