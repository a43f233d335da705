using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Room for the two edges of a line, taken anew for each one: lists of its own would be much of what a drawing leaves to the collector.</summary>
sealed record HandEdges(List<OutlinePoint> Outer, List<OutlinePoint> Inner);

/// <summary>
/// Draws like a hand: outlines tremble, lines change their weight, edges are lit or in shade. Works in the shape's own units,
/// `matrix` leads from there to the canvas; `ink` and `rim` are widths on the canvas.
/// </summary>
sealed class Hand(SKMatrix matrix, float scale, float ink, float rim, SKRect canvas, HandEdges edges)
{
    const float Calm = 40; // from an edge on, in units of the canvas

    static readonly Vector2 ToLight = new(-0.5f, -0.866f);   // the light comes from above and a little from the left

    readonly List<OutlinePoint> outer = edges.Outer, inner = edges.Inner;

    public float Scale => scale;
    public Vector2 OnCanvas(Vector2 place) => matrix.MapPoint(place.X, place.Y);

    /// <summary>Moves the points by one slow noise over the canvas, so that neighbours keep touching and nothing leaves its edge. What goes on beyond the left or right edge reaches it where it was drawn, as a land does that joins another.</summary>
    public void Tremble(List<Outline> outlines, float much)
    {
        if (much == 0 || !matrix.TryInvert(out var back)) return;
        foreach (var outline in outlines)
        {
            bool goesOn = outline.Points.Exists(point => OnCanvas(point.At).X is var x && (x < canvas.Left - Calm || x > canvas.Right + Calm));
            for (int i = 0; i < outline.Points.Count; i++)
            {
                var point = outline.Points[i];
                var at = OnCanvas(point.At);
                float dx = 1.5f * Chance.Smooth(at.X / 83, at.Y / 83, 1) + 0.55f * Chance.Smooth(at.X / 27, at.Y / 27, 3);
                float dy = 1.5f * Chance.Smooth(at.X / 83, at.Y / 83, 2) + 0.55f * Chance.Smooth(at.X / 27, at.Y / 27, 4);
                if (goesOn) dy *= Math.Clamp(MathF.Min(at.X - canvas.Left, canvas.Right - at.X) / Calm, 0, 1);
                if (at.X <= canvas.Left) dx = MathF.Min(dx, 0);
                if (at.X >= canvas.Right) dx = MathF.Max(dx, 0);
                if (at.Y <= canvas.Top) dy = MathF.Min(dy, 0);
                if (at.Y >= canvas.Bottom) dy = MathF.Max(dy, 0);
                outline.Points[i] = point with { At = point.At + (Vector2)back.MapVector(dx * much, dy * much) };
            }
        }
    }

    /// <summary>The sides of all contours, without those on the canvas's border, where no line belongs.</summary>
    public List<Side> Sides(List<Outline> outlines)
    {
        var sides = new List<Side>();
        foreach (var outline in outlines)
            foreach (var (from, to) in Spans(outline))
                if (SideBetween(outline, from, to) is var side && !AlongBorder(side.At)) sides.Add(side);
        return sides;
    }

    /// <summary>From corner to corner; past the end of the points it goes on at their start.</summary>
    static IEnumerable<(int From, int To)> Spans(Outline outline)
    {
        int count = outline.Points.Count, first = outline.Closed ? outline.Points.FindIndex(p => p.Corner) : 0;
        if (first < 0) return [(0, count)];
        var spans = new List<(int, int)>();
        int end = outline.Closed ? first + count : count - 1, from = first;
        for (int i = first + 1; i <= end; i++)
            if (i == end || outline.Points[i % count].Corner)
            {
                spans.Add((from, i));
                from = i;
            }
        return spans;
    }

    Side SideBetween(Outline outline, int from, int to)
    {
        var points = outline.Points;
        int count = to - from + 1;
        bool loop = outline.Closed && !points[from].Corner;
        float outside = outline.Closed ? outline.Side() : 1;
        var side = new Side(outline, loop, new Vector2[count], new Vector2[count], new float[count]);
        for (int i = 0; i < count; i++) side.At[i] = points[(from + i) % points.Count].At;
        for (int i = 0; i < count; i++)
        {
            Vector2 before = side.At[i > 0 ? i - 1 : loop ? count - 2 : 0], after = side.At[i < count - 1 ? i + 1 : loop ? 1 : i];
            var along = after - before;
            var normal = along == default ? default : Vector2.Normalize(new Vector2(along.Y, -along.X)) * outside;
            Vector2 facing = matrix.MapVector(normal.X, normal.Y);
            side.Outward[i] = normal;
            side.Lit[i] = facing == default ? 0 : Vector2.Dot(Vector2.Normalize(facing), ToLight);
        }
        return side;
    }

    bool AlongBorder(Vector2[] side)
    {
        bool left = true, right = true, top = true, bottom = true;
        foreach (var point in side)
        {
            var at = OnCanvas(point);
            left &= at.X <= canvas.Left + 1;
            right &= at.X >= canvas.Right - 1;
            top &= at.Y <= canvas.Top + 1;
            bottom &= at.Y >= canvas.Bottom - 1;
            if (!(left || right || top || bottom)) return false;
        }
        return true;
    }

    /// <summary>The ink line: its pressure changes, it is heavier away from the light and thinner where it ends.</summary>
    public SKPath Line(List<Side> sides)
    {
        using var path = new SKPathBuilder();
        foreach (var side in sides) Line(path, side);
        return path.Detach();
    }

    void Line(SKPathBuilder path, Side side)
    {
        int count = side.At.Length;
        var way = new float[count];
        for (int i = 1; i < count; i++) way[i] = way[i - 1] + Vector2.Distance(side.At[i], side.At[i - 1]) * scale;
        float length = way[^1], half = ink / 2 / scale * MathF.Min(1, 0.55f + length / 60);   // small things get finer lines
        if (length < 0.3f) return;
        var start = OnCanvas(side.At[0]);
        int seed = (int)(start.X * 7 + start.Y * 13);
        bool closed = side.Outline.Closed;
        outer.Clear();
        inner.Clear();
        for (int i = 0; i < count; i++)
        {
            float toEnd = MathF.Min(way[i], length - way[i]), width = half * (1 + 0.3f * Chance.Smooth(way[i] / 31 + seed, 0.5f, 7));
            if (!closed) width *= 0.22f + 0.78f * MathF.Min(1, MathF.Sqrt(toEnd / MathF.Min(length * 0.45f, 10 + ink * 5)));
            else width *= (1 - 0.32f * side.Lit[i]) * (side.Loop ? 1 : 0.72f + 0.28f * MathF.Min(1, toEnd / 7));
            bool tip = (i == 0 || i == count - 1) && !side.Loop;
            var beyond = tip && closed ? Vector2.Normalize(side.At[i] - side.At[i == 0 ? 1 : i - 1]) * half * 0.5f : default;
            outer.Add(new(side.At[i] + side.Outward[i] * width + beyond, tip));
            inner.Add(new(side.At[i] - side.Outward[i] * width + beyond, tip));
        }
        inner.Reverse();
        if (side.Loop)
        {
            foreach (var edge in (ReadOnlySpan<List<OutlinePoint>>)[outer, inner])
            {
                edge.RemoveAt(edge.Count - 1);
                path.Trace(edge, true);
            }
        }
        else
        {
            outer.AddRange(inner);
            path.Trace(outer, true);
        }
    }

    /// <summary>Strips along the inside of the edges that face the light, or of those that don't.</summary>
    public SKPath Edges(List<Side> sides, bool lit)
    {
        using var path = new SKPathBuilder();
        foreach (var around in sides.Where(s => s.Outline.Closed).GroupBy(s => s.Outline))
        {
            var (min, max) = Outline.Box([around.Key]);
            float most = MathF.Min(max.X - min.X, max.Y - min.Y) * 0.3f;
            float gap = MathF.Min(ink * 0.45f / scale, most * 0.3f), strip = MathF.Min(rim * (lit ? 1.5f : 3.2f) / scale, most);
            foreach (var side in around) Strip(path, side, lit, gap, strip);
        }
        return path.Detach();
    }

    void Strip(SKPathBuilder path, Side side, bool lit, float gap, float strip)
    {
        outer.Clear();
        inner.Clear();
        int last = side.At.Length - 1;
        for (int i = 0; i <= last; i++)
        {
            float much = Math.Clamp(((lit ? side.Lit[i] : -side.Lit[i]) - 0.12f) * 1.5f, 0, 1);
            if (much > 0)
            {
                bool tip = !side.Loop && (i == 0 || i == last);
                outer.Add(new(side.At[i] - side.Outward[i] * gap, false));
                inner.Add(new(side.At[i] - side.Outward[i] * (gap + strip * much * (tip ? 0.6f : 1)), false));
                if (i < last) continue;
            }
            if (outer.Count > 1)
            {
                foreach (var edge in (ReadOnlySpan<List<OutlinePoint>>)[outer, inner])
                    (edge[0], edge[^1]) = (edge[0] with { Corner = true }, edge[^1] with { Corner = true });
                inner.Reverse();
                outer.AddRange(inner);
                path.Trace(outer, true);
            }
            outer.Clear();
            inner.Clear();
        }
    }
}
