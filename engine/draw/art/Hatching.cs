/*
 * Fills outlines with roughly parallel strokes by scanning them row by row. The points are first
 * turned so that strokes run along x; each row is then cut with the outlines, and the stretches
 * between paired cuts are turned back and added to one path. Variations are drawn from row and
 * stroke numbers.
 */
using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Parallel pen strokes over a shape.</summary>
static class Hatching
{
    /// <summary>Angle in degrees, distance and weight of the strokes on the canvas.</summary>
    public static SKPath Draw(List<Outline> outlines, float scale, float angle, float gap, float weight)
    {
        using var path = new SKPathBuilder();
        (angle, gap, weight) = (angle * MathF.PI / 180, gap / scale, weight / scale);
        // Two unit vectors at right angles: dot products lead into the turned frame, and along * x
        // + across * y leads back.
        Vector2 along = new(MathF.Cos(angle), MathF.Sin(angle)), across = new(-along.Y, along.X);
        Vector2 Turned(OutlinePoint point) => new(Vector2.Dot(point.At, along), Vector2.Dot(point.At, across));
        List<Vector2[]> turned = [.. outlines.Select(o => o.Points.Select(Turned).ToArray())];
        // Min and Max throw on empty sequences, so there must be at least one outline, and each
        // needs a point.
        float top = turned.Min(o => o.Min(p => p.Y)), bottom = turned.Max(o => o.Max(p => p.Y));
        // At most 900 rows, however small the gap.
        for (int row = 0; row < MathF.Min(900, (bottom - top) / gap); row++)
        {
            float y = top + gap * (row + 0.5f + 0.22f * Chance.At(row, 3, 5));
            var crossings = Crossings(turned, y);
            // Sorted cuts pair up as entry and exit, so holes stay free: 2, 10, 14, 20 gives
            // strokes within 2 to 10 and 14 to 20.
            for (int i = 0; i + 1 < crossings.Count; i += 2)
            {
                float length = crossings[i + 1] - crossings[i], tilt = gap * 0.2f * Chance.At(row, i, 12);
                float from = crossings[i] + MathF.Min(length * 0.12f, gap * 0.8f) * (0.5f + 0.5f * Chance.At(row, i, 8));
                float to = crossings[i + 1] - MathF.Min(length * 0.2f, gap * 1.6f) * (0.5f + 0.5f * Chance.At(row, i, 9));
                if (to - from <= weight * 2) continue;
                Vector2 start = along * from + across * (y - tilt), end = along * to + across * (y + tilt);
                path.Stroke(start, end, weight * 1.6f, length * 0.012f * Chance.At(row, i, 11));
            }
        }
        return path.Detach();
    }

    static List<float> Crossings(List<Vector2[]> outlines, float y)
    {
        var crossings = new List<float>();
        foreach (var points in outlines)
            for (int i = 0; i < points.Length; i++)
            {
                Vector2 a = points[i], b = points[(i + 1) % points.Length];
                // Counting a point on the row to one side only makes a shared corner count once,
                // and keeps level edges out of the division. From (0, 0) to (10, 20), y = 5 cuts
                // at 2.5.
                if (a.Y <= y != b.Y <= y) crossings.Add(a.X + (y - a.Y) / (b.Y - a.Y) * (b.X - a.X));
            }
        crossings.Sort();
        return crossings;
    }
}
