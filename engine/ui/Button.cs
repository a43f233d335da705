namespace Zeza.Engine;

/// <summary>Something to tap: it sinks when pressed, springs back, and raises its event when clicked.</summary>
public class Button : Component, IClickable
{
    /// <summary>Whether it may be pressed; switched off altogether (<see cref="Component.On"/>) it hears nothing at all.</summary>
    public bool Interactable { get; set; } = true;

    public SceneEvent OnClick { get; set; } = new();

    /// <summary>Shown in place of the usual look while the pointer is over the button, while it is pressed, and while it isn't interactable; each may be missing.</summary>
    public SceneObject? Over { get; set; }
    public SceneObject? Down { get; set; }
    public SceneObject? Off { get; set; }

    /// <summary>The look that the others take the place of; without one they are shown on top.</summary>
    public SceneObject? Usual { get; set; }

    /// <summary>Heard by whoever plays the sound of buttons: every click of any button, with the button.</summary>
    public static SceneEvent<Button> Clicked => clicked.Value;
    static readonly PerRun<SceneEvent<Button>> clicked = new(() => new());

    /// <summary>Does what a tap does, if the button can be pressed now.</summary>
    public void Click()
    {
        if (!Active || !Interactable) return;
        Clicked.Raise(this);
        OnClick.Raise();
    }

    void IClickable.OnClick(PointerEvent e) => Click();
}
