using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>
/// Stretches a piece between fixed borders, point by point and before any line is drawn, so that corners keep their shape
/// and lines their width.
/// </summary>
sealed record Slices(float Left, float Top, float Right, float Bottom, SKRect Own, SKSize Wanted)
{
    /// <summary>From the units of a shape inside to those of the piece.</summary>
    SKMatrix Matrix { get; init; } = SKMatrix.Identity;

    public Slices Inside(SKMatrix transform) => this with { Matrix = Matrix.PreConcat(transform) };

    public SKPoint Map(SKPoint point)
    {
        var at = Matrix.MapPoint(point);
        float x = Along(at.X - Own.Left, Left, Right, Own.Width, Wanted.Width);
        float y = Along(at.Y - Own.Top, Top, Bottom, Own.Height, Wanted.Height);
        return Matrix.Invert().MapPoint(x + Own.Left, y + Own.Top);
    }

    /// <summary>How far something moves that keeps its own shape.</summary>
    public SKMatrix Shift(float x, float y)
    {
        var to = Map(new(x, y));
        return SKMatrix.CreateTranslation(to.X - x, to.Y - y);
    }

    public SKPath Stretch(SKPath path)
    {
        using var stretched = new SKPathBuilder();
        using var verbs = path.CreateRawIterator();
        var p = new SKPoint[4];
        while (verbs.Next(p) is var verb && verb != SKPathVerb.Done)
            switch (verb)
            {
                case SKPathVerb.Move: stretched.MoveTo(Map(p[0])); break;
                case SKPathVerb.Line: stretched.LineTo(Map(p[1])); break;
                case SKPathVerb.Quad: stretched.QuadTo(Map(p[1]), Map(p[2])); break;
                case SKPathVerb.Conic: stretched.ConicTo(Map(p[1]), Map(p[2]), verbs.ConicWeight()); break;
                case SKPathVerb.Cubic: stretched.CubicTo(Map(p[1]), Map(p[2]), Map(p[3])); break;
                case SKPathVerb.Close: stretched.Close(); break;
            }
        return stretched.Detach();
    }

    static float Along(float at, float before, float after, float own, float wanted) =>
        at <= before ? at
        : at >= own - after ? at + wanted - own
        : before + (at - before) * (wanted - before - after) / (own - before - after);
}
