namespace Zeza.Engine;

/// <summary>A long list in a scroll view that only has as many rows as can be seen, and fills them anew as it is scrolled.</summary>
public sealed class ReusingList : Component
{
    /// <summary>The view that scrolls the list; its content holds the rows.</summary>
    public ScrollView? View { get; set; }

    /// <summary>What each row is a copy of.</summary>
    public Template? Row { get; set; }

    /// <summary>From one row to the next.</summary>
    public float Step { get; set; } = 80;

    /// <summary>Writes an entry into a row: called when the row comes into sight.</summary>
    public Action<SceneObject, int>? Fill { get; set; }

    /// <summary>How many entries there are.</summary>
    public int Count { get; set; }

    /// <summary>Fills all rows in sight anew.</summary>
    public void Refresh() { }

    /// <summary>Brings an entry into sight, in the middle where possible.</summary>
    public void ScrollTo(int index) { }
}
