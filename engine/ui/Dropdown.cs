namespace Zeza.Engine;

/// <summary>One of several options, chosen from a list that opens below.</summary>
public class Dropdown : Component
{
    public bool Interactable { get; set; } = true;
    public List<string> Options { get; set; } = [];

    /// <summary>The number of the chosen option; setting it from code raises nothing.</summary>
    public int Value { get; set; }

    /// <summary>Shows the chosen option.</summary>
    public Label? Caption { get; set; }

    /// <summary>The list: its first child that holds a button is copied for each option.</summary>
    public SceneObject? List { get; set; }

    public SceneEvent<int> OnChanged { get; set; } = new();

    public void Open() { }
    public void Close() { }

    /// <summary>Shows the options and the choice anew after they were changed.</summary>
    public void Refresh() { }
}
