using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One ticket of a showcase.</summary>
public sealed class ShowcaseRow : Component
{
    /// <summary>From left to right, then down.</summary>
    public required List<Label> Texts;

    /// <summary>Shown if the row is the player's own, or reached; and if it isn't.</summary>
    public List<SceneObject> Marked = [], Unmarked = [];

    public void Show(bool marked, params string[] texts)
    {
        foreach (var (label, text) in Texts.Zip(texts)) label.Text = text;
        foreach (var part in Marked) part.Shown = marked;
        foreach (var part in Unmarked) part.Shown = !marked;
    }
}
