/*
 * Turns an SKPath into contours made of points, each marked as a corner or not. Read passes the
 * path verbs to methods that describe a curve by a function, its directions at both ends, a rough
 * length and its bend, and Along sets the points from these. The current contour and the
 * directions arrives and leaves are kept between verbs, so these must come in path order: whether
 * a point is a corner is known only when the next curve begins or Close runs.
 */
using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Walks along a path and sets points: close together in bends, with the corners marked.</summary>
sealed class OutlineReader
{
    /// <summary>
    /// In radians, about 22 degrees; only a sharper turn between two curves makes a corner.
    /// </summary>
    const float CornerAngle = 0.38f;
    readonly List<Outline> outlines = [];
    readonly float scale;
    Outline outline = new();
    Vector2 first, arrives, leaves;

    OutlineReader(float scale) => this.scale = scale;

    public static List<Outline> Read(SKPath path, float scale)
    {
        var reader = new OutlineReader(scale);
        using var verbs = path.CreateRawIterator();
        var p = new SKPoint[4];
        while (verbs.Next(p) is var verb && verb != SKPathVerb.Done)
        {
            Vector2 a = p[0], b = p[1], c = p[2], d = p[3];
            switch (verb)
            {
                case SKPathVerb.Move: reader.Begin(a); break;
                case SKPathVerb.Line: reader.Line(a, b); break;
                // With a weight of 1 the divisor in Conic is (u + t)² = 1, which leaves a plain
                // quadratic curve.
                case SKPathVerb.Quad: reader.Conic(a, b, c, 1); break;
                case SKPathVerb.Conic: reader.Conic(a, b, c, verbs.ConicWeight()); break;
                case SKPathVerb.Cubic: reader.Cubic(a, b, c, d); break;
                case SKPathVerb.Close: reader.Close(); break;
            }
        }
        reader.outlines.RemoveAll(o => o.Points.Count < 2);
        return reader.outlines;
    }

    void Begin(Vector2 at)
    {
        outline = new() { Points = { new(at, true) } };
        outlines.Add(outline);
        (first, arrives, leaves) = (at, default, default);
    }

    void Line(Vector2 a, Vector2 b) => Along(t => Vector2.Lerp(a, b, t), b - a, b - a, Vector2.Distance(a, b), 0);

    void Conic(Vector2 a, Vector2 b, Vector2 c, float weight)
    {
        Vector2 start = Or(b - a, c - a), end = Or(c - b, c - a);
        Along(t =>
        {
            float u = 1 - t, whole = u * u + 2 * weight * u * t + t * t;
            return (u * u * a + 2 * weight * u * t * b + t * t * c) / whole;
        }, start, end, (Vector2.Distance(a, b) + Vector2.Distance(b, c) + Vector2.Distance(a, c)) / 2, Turn(start, end));
    }

    void Cubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        float length = (Vector2.Distance(a, b) + Vector2.Distance(b, c) + Vector2.Distance(c, d) + Vector2.Distance(a, d)) / 2;
        // Both turns are added up, because the ends of an S-curve can point the same way although
        // it bends twice.
        Along(t =>
        {
            var middle = Vector2.Lerp(b, c, t);
            return Vector2.Lerp(Vector2.Lerp(Vector2.Lerp(a, b, t), middle, t), Vector2.Lerp(middle, Vector2.Lerp(c, d, t), t), t);
        }, Or(b - a, c - a), Or(d - c, d - b), length, Turn(b - a, c - b) + Turn(c - b, d - c));
    }

    void Close()
    {
        var points = outline.Points;
        // The raw iterator gives no line for the way back, so a visible gap is filled here. After
        // that the last point repeats the first and is dropped, and the first becomes a corner if
        // the closing direction turns sharply into the starting one.
        if (Vector2.Distance(points[^1].At, first) * scale > 0.2f) Line(points[^1].At, first);
        outline.Closed = true;
        if (points.Count <= 2) return;
        points.RemoveAt(points.Count - 1);
        points[0] = points[0] with { Corner = Turn(arrives, leaves) > CornerAngle };
    }

    /// <summary>Sets points on a curve that starts in the direction `from` and ends in the direction `to`.</summary>
    void Along(Func<float, Vector2> curve, Vector2 from, Vector2 to, float length, float bend)
    {
        length *= scale;
        if (length < 0.05f) return;
        if (leaves == default) leaves = from;
        if (arrives != default) outline.Points[^1] = outline.Points[^1] with { Corner = Turn(arrives, from) > CornerAngle };
        // A straight line of scaled length 26 gets 26 / 13 = 2 steps; a quarter circle of length
        // 100 gets 1.57 * 5, rounded up to 8.
        int steps = Math.Clamp((int)MathF.Ceiling(MathF.Max(length / 13, bend * MathF.Min(5, 1.2f + MathF.Sqrt(length) * 0.42f))), 1, 400);
        outline.Points.EnsureCapacity(outline.Points.Count + steps);
        // The end counts as a corner until the next curve or Close judges it, so the ends of an
        // open line stay corners.
        for (int i = 1; i <= steps; i++) outline.Points.Add(new(curve(i / (float)steps), i == steps));
        arrives = to;
    }

    static Vector2 Or(Vector2 a, Vector2 b) => a.LengthSquared() < 1e-6f ? b : a;
    static float Turn(Vector2 a, Vector2 b) => MathF.Abs(MathF.Atan2(a.X * b.Y - a.Y * b.X, a.X * b.X + a.Y * b.Y));
}
