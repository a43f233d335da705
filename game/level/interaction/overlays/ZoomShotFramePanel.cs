using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around an open close-up, with the button that closes it.</summary>
public sealed class ZoomShotFramePanel
{
    public SceneObject framePanel = null!;
    public Button closeButton = null!;

    /// <summary>Whether the button acts; not while something opens or closes, and then nobody else hears of it either.</summary>
    public bool canClick
    {
        get;
        set
        {
            field = value;
            closeButton.Alive()?.Interactable = value;
        }
    }

    /// <summary>Dims what lies behind.</summary>
    public SceneObject? backgroundBlurPanel;

    public void SetFramePanelState(bool value)
    {
        framePanel.Shown = value;
        if (backgroundBlurPanel != null) backgroundBlurPanel!.Shown = value;
    }
}
