namespace Zeza.Engine;

/// <summary>A line through points of the world, with round ends and corners.</summary>
public sealed class Line : Drawn
{
    /// <summary>In world units; scripts read them back.</summary>
    public List<Vec> Points { get; set; } = [];

    /// <summary>In world units.</summary>
    public float Width { get; set; } = 0.1f;

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Whether the last point is joined to the first.</summary>
    public bool Closed { get; set; }

    protected internal override void Draw(Painter painter) { }
}
