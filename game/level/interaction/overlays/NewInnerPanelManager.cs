using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Inner panels that fly out of their spot or their item's place on the bar, and back.</summary>
public class NewInnerPanelManager : InnerPanelManager
{
    /// <summary>Where the present flight begins or ends, in the world.</summary>
    public Vec InitialPosition { get; set; }

    public float InnerPanelAnimationDuration { get; set; } = 0.4f;
    public Ease InnerPanelAnimationType { get; set; } = Ease.InOutSine;

    public override void OpenClickedInnerPanel()
    {
        var panel = OpenedInnerPanel!;
        if (Origin(panel) is not { } origin)
        {
            Arrived();
            return;
        }
        if (ZezaAudioManager.Instance is { } sounds) sounds.PlayInnerPanelOpenSound();
        else InnerPanelAudioManager.Alive()?.StartPlayingAudio(1);
        Cover(true);
        Fly(leaves: false, InitialPosition = origin.WorldAt, InnerPanelAnimationDuration, InnerPanelAnimationType, Arrived, panel.InnerPanel);

        void Arrived()
        {
            PutInMiddle(panel.InnerPanel);
            base.OpenClickedInnerPanel();
        }
    }

    public override void CloseOpenedInnerPanel()
    {
        if (ClosesAlready()) return;
        if (OpenedInnerPanel is { } panel && Origin(panel) is { } origin)
        {
            Cover(true);
            Fly(leaves: true, InitialPosition = origin.WorldAt, InnerPanelAnimationDuration, InnerPanelAnimationType, base.CloseOpenedInnerPanel, panel.InnerPanel);
            return;
        }
        base.CloseOpenedInnerPanel();
    }

    /// <summary>Where a panel flies from and back to, or none if it is there at once.</summary>
    SceneObject? Origin(InnerPanels panel)
    {
        if (!CanPlayOpenCloseAnimation || !panel.ShowAnimation) return null;
        var slot = panel.InventoryObjectUniqueID == -1 ? null : BaseLevelManager.InventoryObjectManager.FindInventoryObject(panel.InventoryObjectUniqueID)?.InventorySlot.Alive();
        return slot?.Object ?? panel.TriggerButton.Alive()?.Object;
    }
}
