using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around an open inner panel, with the button that closes it.</summary>
public sealed class InnerPanelFrame
{
    public SceneObject innerPanelFrame = null!;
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

    public void SetFrameState(bool value) => innerPanelFrame.Shown = value;
}
