namespace Zeza.Engine;

/// <summary>Something to tap.</summary>
public class Button : Widget, IClickable
{
    public SceneEvent OnClick { get; set; } = new();

    /// <summary>Does what a tap does, if the button can be used now.</summary>
    public void Click()
    {
        if (!Usable) return;
        TellUsed();
        OnClick.Raise();
    }

    void IClickable.OnClick(PointerEvent e) => Click();
}
