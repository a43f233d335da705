namespace Zeza.Engine;

/// <summary>Something to tap.</summary>
public class Button : Widget, IClickable
{
    public SceneEvent OnClick { get; set; } = new();

    /// <summary>It was tapped while it can't be used: whoever knows why may say so.</summary>
    public SceneEvent OnRefused { get; set; } = new();

    /// <summary>A pointer went down on it. If this becomes a tap, there is time until then to make ready what it will show.</summary>
    public event Action? Pressed;

    /// <summary>Does what a tap does, if the button can be used now.</summary>
    public void Click()
    {
        if (!Usable) return;
        TellUsed();
        OnClick.Raise();
    }

    private protected override void OnPressed(PointerEvent e) => Pressed?.Invoke();

    void IClickable.OnClick(PointerEvent e)
    {
        if (Usable) Click();
        else OnRefused.Raise();
    }
}
