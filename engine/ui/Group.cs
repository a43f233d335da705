namespace Zeza.Engine;

/// <summary>Fades, disables or lets through everything below its object at once.</summary>
public sealed class Group : Component
{
    /// <summary>The opacity of the object and all below it.</summary>
    public float Alpha { get => Object.Alpha; set => Object.Alpha = value; }

    /// <summary>Off, no widget below can be used.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Off, pointers go through everything below to what lies behind.</summary>
    public bool TakesHits { get; set; } = true;

    protected override void OnEnabled() => Refresh();
    protected override void OnDisabled() => Refresh();

    void Refresh()
    {
        if (!Created) return;
        foreach (var widget in Object.GetInChildren<Widget>()) widget.Refresh();
    }
}
