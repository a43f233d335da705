using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the frames of close-ups and of inner panels share: the button that closes them.</summary>
public abstract class OverlayFrame
{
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
}
