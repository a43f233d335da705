using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around an open close-up.</summary>
public sealed class ZoomShotFramePanel : OverlayFrame
{
    public SceneObject framePanel = null!;

    /// <summary>Dims what lies behind.</summary>
    public SceneObject? backgroundBlurPanel;

    public void SetFramePanelState(bool value)
    {
        framePanel.Shown = value;
        backgroundBlurPanel.Alive()?.Shown = value;
    }
}
