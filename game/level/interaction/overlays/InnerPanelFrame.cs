using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around an open inner panel.</summary>
public sealed class InnerPanelFrame : OverlayFrame
{
    public SceneObject innerPanelFrame = null!;

    /// <summary>What of it goes along with a panel that flies.</summary>
    public SceneObject? Page;

    public void SetFrameState(bool value) => innerPanelFrame.Shown = value;
}
