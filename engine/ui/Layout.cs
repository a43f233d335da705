namespace Zeza.Engine;

/// <summary>Puts the shown children of its object in order before each picture, or at once on request.</summary>
public abstract class Layout : Component
{
    /// <summary>Free space at the edges.</summary>
    public float Left { get; set; }
    public float Right { get; set; }
    public float Top { get; set; }
    public float Bottom { get; set; }

    /// <summary>Makes the object as large as its content.</summary>
    public bool Fit { get; set; }

    /// <summary>Places the children now, for code that reads their places in the same frame.</summary>
    public void Arrange() { }
}

/// <summary>Children side by side.</summary>
public sealed class RowLayout : Layout
{
    public float Gap { get; set; }
}

/// <summary>Children one below the other.</summary>
public sealed class ColumnLayout : Layout
{
    public float Gap { get; set; }
}

/// <summary>Children of one size in rows and columns.</summary>
public sealed class GridLayout : Layout
{
    public Vec Cell { get; set; } = new(100, 100);
    public Vec Gap { get; set; }

    /// <summary>How many stand in a row; 0 takes as many as fit.</summary>
    public int Columns { get; set; }
}
