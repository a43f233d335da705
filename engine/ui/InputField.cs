namespace Zeza.Engine;

/// <summary>A line of text that the player writes.</summary>
public class InputField : Component
{
    public bool Interactable { get; set; } = true;

    /// <summary>What stands in the field, read back at once as it was set, hidden or not; setting it from code raises nothing.</summary>
    public string Text { get; set; } = "";

    /// <summary>Shows the text.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while the field is empty.</summary>
    public SceneObject? Placeholder { get; set; }

    /// <summary>The longest text in chars; 0 sets no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Enter begins a new line instead of submitting.</summary>
    public bool Lines { get; set; }

    /// <summary>Asked for each char that is typed, with the text so far and the place: gives the char to take, or none.</summary>
    public Func<string, int, char, char?>? Validator { get; set; }

    public SceneEvent<string> OnChanged { get; set; } = new();

    /// <summary>The player pressed enter.</summary>
    public SceneEvent<string> OnSubmit { get; set; } = new();

    /// <summary>The player stopped writing, with enter or by tapping elsewhere.</summary>
    public SceneEvent<string> OnEndEdit { get; set; } = new();

    /// <summary>Whether typed text goes here.</summary>
    public bool Focused => false;

    public void Focus() { }
    public void Unfocus() { }
}
