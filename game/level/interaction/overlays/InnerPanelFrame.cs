using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around an open inner panel.</summary>
public sealed class InnerPanelFrame : OverlayFrame
{
    public SceneObject innerPanelFrame = null!;

    public void SetFrameState(bool value) => innerPanelFrame.Shown = value;
}
