namespace Zeza.Engine;

/// <summary>A long list in a scroll view that only has as many rows as can be seen, and fills them anew as it is scrolled.</summary>
public sealed class ReusingList : Component
{
    readonly Dictionary<int, SceneObject> inSight = [];
    readonly Stack<SceneObject> spare = [];
    float[] tops = [0];

    /// <summary>The view that scrolls the list; its content holds the rows.</summary>
    public ScrollView? View { get; set; }

    /// <summary>What each row is a copy of.</summary>
    public Template? Row { get; set; }

    /// <summary>From one row to the next, unless <see cref="Height"/> tells it for each.</summary>
    public float Step { get; set; } = 80;

    public Func<int, float>? Height { get; set; }

    /// <summary>Writes an entry into a row: called when the row comes into sight.</summary>
    public Action<SceneObject, int>? Fill { get; set; }

    /// <summary>How many entries there are.</summary>
    public int Count
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Fills all rows in sight anew, their heights too.</summary>
    public void Refresh()
    {
        tops = new float[Count + 1];
        for (int i = 0; i < Count; i++) tops[i + 1] = tops[i] + (Height?.Invoke(i) ?? Step);
        // Last first, so that each row comes back to its place and what is unchanged needn't be drawn again.
        foreach (int index in inSight.Keys.OrderDescending().ToArray()) PutAway(index);
        if (View?.Content.Alive() is not { } content) return;
        float scrolled = View.Scrolled.Y;
        content.Size = new Vec(content.Size.X, tops[Count]);
        View.ScrollTo(new Vec(View.Scrolled.X, scrolled));
        if (Created) ShowRows();
    }

    protected override void OnLateFrame() => ShowRows();

    void ShowRows()
    {
        if (View?.Content.Alive() is not { } content || Row is null) return;
        float from = View.Scrolled.Y, to = from + View.Object.Size.Y;
        int first = Array.BinarySearch(tops, from);
        if (first < 0) first = Math.Max(0, ~first - 1); // Between two tops: the row that is cut by the upper edge.
        foreach (int index in inSight.Keys.Where(i => tops[i + 1] <= from || tops[i] >= to).ToArray()) PutAway(index);
        for (int i = first; i < Count && tops[i] < to; i++)
            if (!inSight.ContainsKey(i)) inSight[i] = Take(content, i);
    }

    SceneObject Take(SceneObject content, int index)
    {
        var row = spare.Count > 0 ? spare.Pop() : Row!.Copy(content);
        float top = content.Size.Y * (1 - content.Pivot.Y) - tops[index];
        row.At = new Vec(content.Size.X * (0.5f - content.Pivot.X) + (row.Pivot.X - 0.5f) * row.Size.X, top - (1 - row.Pivot.Y) * row.Size.Y);
        row.Show();
        Fill?.Invoke(row, index);
        return row;
    }

    void PutAway(int index)
    {
        inSight.Remove(index, out var row);
        if (row.Alive() is not { } free) return;
        free.Hide();
        spare.Push(free);
    }
}
