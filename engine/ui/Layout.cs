namespace Zeza.Engine;

/// <summary>Puts the shown children of its object in order before each picture, or at once on request.</summary>
public abstract class Layout : Component
{
    readonly List<SceneObject> shown = [];

    /// <summary>Free space at the edges.</summary>
    public float Left { get; set; }
    public float Right { get; set; }
    public float Top { get; set; }
    public float Bottom { get; set; }

    /// <summary>Where the children gather if there is room to spare: 0,1 is the upper left corner, 0.5,0.5 the middle.</summary>
    public Vec Gather { get; set; } = new(0, 1);

    /// <summary>Makes the object as large as its content, in the direction in which children follow each other.</summary>
    public bool Fit { get; set; }

    protected override void OnLateFrame() => Arrange();

    /// <summary>Places the children now, those of layouts below too, for code that reads their places in the same frame.</summary>
    public void Arrange()
    {
        shown.Clear();
        for (int i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i].Shown) shown.Add(Object.Children[i]);
        foreach (var child in shown)
        {
            for (int i = 0; i < child.Components.Count; i++)
                if (child.Components[i] is Layout { Destroyed: false } inner) inner.Arrange();
            if (child.Get<Label>() is { Grows: true } label) label.Grow();
        }
        Place(shown);
    }

    private protected abstract void Place(List<SceneObject> shown);

    /// <summary>The room within the edges.</summary>
    private protected Vec Room => Object.Size - new Vec(Left + Right, Top + Bottom);

    private protected static Vec SizeOf(SceneObject child) => child.Size * child.Scale;

    private protected static Vec SizeOf(List<SceneObject> shown)
    {
        var sum = Vec.Zero;
        foreach (var child in shown) sum += SizeOf(child);
        return sum;
    }

    /// <summary>Puts a child's upper left corner at a place, counted from that of the object, y pointing down.</summary>
    private protected void Put(SceneObject child, float x, float y)
    {
        var size = SizeOf(child);
        var at = new Vec(x + size.X * child.Pivot.X - Object.Size.X * Object.Pivot.X,
            Object.Size.Y * (1 - Object.Pivot.Y) - y - size.Y * (1 - child.Pivot.Y));
        if (child.At != at) child.At = at;
    }
}

/// <summary>Children side by side.</summary>
public sealed class RowLayout : Layout
{
    public float Gap { get; set; }

    private protected override void Place(List<SceneObject> shown)
    {
        float length = SizeOf(shown).X + Gap * Math.Max(0, shown.Count - 1);
        if (Fit) Object.Size = new Vec(length + Left + Right, Object.Size.Y);
        float x = Left + (Room.X - length) * Gather.X;
        foreach (var child in shown)
        {
            Put(child, x, Top + (Room.Y - SizeOf(child).Y) * (1 - Gather.Y));
            x += SizeOf(child).X + Gap;
        }
    }
}

/// <summary>Children one below the other.</summary>
public sealed class ColumnLayout : Layout
{
    public float Gap { get; set; }

    private protected override void Place(List<SceneObject> shown)
    {
        float length = SizeOf(shown).Y + Gap * Math.Max(0, shown.Count - 1);
        if (Fit) Object.Size = new Vec(Object.Size.X, length + Top + Bottom);
        float y = Top + (Room.Y - length) * (1 - Gather.Y);
        foreach (var child in shown)
        {
            Put(child, Left + (Room.X - SizeOf(child).X) * Gather.X, y);
            y += SizeOf(child).Y + Gap;
        }
    }
}

/// <summary>Children of one size in rows and columns.</summary>
public sealed class GridLayout : Layout
{
    /// <summary>The place that each child gets; it stands in its middle, in its own size.</summary>
    public Vec Cell { get; set; } = new(100, 100);

    public Vec Gap { get; set; }

    /// <summary>How many stand in a row; 0 takes as many as fit.</summary>
    public int Columns { get; set; }

    private protected override void Place(List<SceneObject> shown)
    {
        var step = Cell + Gap;
        int columns = Columns > 0 ? Columns : Math.Max(1, (int)((Room.X + Gap.X) / step.X));
        int rows = (shown.Count + columns - 1) / columns;
        float height = rows * step.Y - Gap.Y, width = Math.Min(columns, shown.Count) * step.X - Gap.X;
        if (Fit) Object.Size = new Vec(Object.Size.X, MathF.Max(0, height) + Top + Bottom);
        float left = Left + (Room.X - width) * Gather.X, top = Top + (Room.Y - height) * (1 - Gather.Y);
        for (int i = 0; i < shown.Count; i++)
        {
            var spare = (Cell - SizeOf(shown[i])) / 2;
            Put(shown[i], left + i % columns * step.X + spare.X, top + i / columns * step.Y + spare.Y);
        }
    }
}
