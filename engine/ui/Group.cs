namespace Zeza.Engine;

/// <summary>Fades, disables or lets through everything below its object at once.</summary>
public sealed class Group : Component
{
    /// <summary>Multiplies the opacity of all below.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Off, no widget below can be pressed.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off, pointers go through everything below to what lies behind.</summary>
    public bool TakesHits { get; set; } = true;
}
