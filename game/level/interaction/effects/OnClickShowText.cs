using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Says something about a thing that is tapped.</summary>
public sealed class OnClickShowText : Component, IClickable
{
    public BaseLevelManager levelManager = null!;
    public bool CanShowText { get; set; }

    /// <summary>The key of the text.</summary>
    public string HintText { get; set; } = "";

    void IClickable.OnClick(PointerEvent e)
    {
        if (CanShowText) levelManager.ShowAlphaText(HintText);
    }
}
