using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A line through points of the world, with round ends and corners.</summary>
public sealed class Line : Drawn
{
    SKPath? path;
    Vec[] drawn = [];
    bool closed;

    /// <summary>In world units; scripts read them back.</summary>
    public List<Vec> Points { get; set; } = [];

    /// <summary>In world units.</summary>
    public float Width { get; set; } = 0.1f;

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Whether the last point is joined to the first.</summary>
    public bool Closed { get; set; }

    protected internal override int? Looks
    {
        get
        {
            var hash = new HashCode();
            foreach (var point in Points)
            {
                hash.Add(point.X);
                hash.Add(point.Y);
            }
            return HashCode.Combine(hash.ToHashCode(), Width, (uint)Colour.ToSkia(), Closed);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (Points.Count < 2) return;
        if (path is null || closed != Closed || !Points.SequenceEqual(drawn)) Trace();
        painter.StandInWorld();
        painter.Canvas.DrawPath(path, painter.Stroke(Colour, Width));
    }

    void Trace()
    {
        (drawn, closed) = ([.. Points], Closed);
        using var builder = new SKPathBuilder();
        builder.MoveTo(drawn[0].X, -drawn[0].Y);
        foreach (var point in drawn.AsSpan(1)) builder.LineTo(point.X, -point.Y);
        if (closed) builder.Close();
        path?.Dispose();
        path = builder.Detach();
    }
}
