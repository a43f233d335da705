namespace Zeza.Engine;

/// <summary>A switch or a tick box.</summary>
public class Toggle : Component, IClickable
{
    public bool Interactable { get; set; } = true;

    /// <summary>Whether it is ticked; setting it from code raises nothing.</summary>
    public bool Ticked { get; set; }

    public SceneEvent<bool> OnChanged { get; set; } = new();

    /// <summary>Shown while ticked.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>Shown while not ticked.</summary>
    public SceneObject? Unmarked { get; set; }

    /// <summary>Toggles of the same group, below one parent, of which only one is ticked.</summary>
    public string Group { get; set; } = "";

    /// <summary>Ticks it as the player does: what listens for changes is told.</summary>
    public void Change(bool ticked)
    {
        if (Ticked == ticked) return;
        Ticked = ticked;
        OnChanged.Raise(ticked);
    }

    void IClickable.OnClick(PointerEvent e)
    {
        if (Interactable) Change(!Ticked);
    }
}
