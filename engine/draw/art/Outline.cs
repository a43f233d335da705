using System.Numerics;

namespace Zeza.Engine.Art;

/// <summary>A point of an outline; at a corner the line breaks off and starts anew.</summary>
readonly record struct OutlinePoint(Vector2 At, bool Corner);

/// <summary>One contour of a shape as points that stand close together in bends.</summary>
sealed class Outline
{
    public List<OutlinePoint> Points { get; } = [];
    public bool Closed { get; set; }

    /// <summary>Nothing of the shape lies inside, so its edges are lit on their outer side.</summary>
    public bool Hole { get; set; }

    /// <summary>1 or -1, so that (dy, -dx) times it points away from the material.</summary>
    public float Side()
    {
        float area = 0;
        for (int i = 0; i < Points.Count; i++)
        {
            Vector2 a = Points[i].At, b = Points[(i + 1) % Points.Count].At;
            area += a.X * b.Y - b.X * a.Y;
        }
        return area > 0 != Hole ? 1 : -1;
    }

    /// <summary>The corners of the smallest upright box around all points.</summary>
    public static (Vector2 Min, Vector2 Max) Box(IEnumerable<Outline> outlines)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var outline in outlines)
            foreach (var point in outline.Points) (min, max) = (Vector2.Min(min, point.At), Vector2.Max(max, point.At));
        return (min, max);
    }

    public static void FindHoles(List<Outline> outlines, float scale)
    {
        // Only shapes out of hundreds of contours (leaves, rain) are that big, and those have no holes.
        if (outlines.Count < 2 || outlines.Sum(o => o.Points.Count) * outlines.Count > 400_000) return;
        foreach (var outline in outlines.Where(o => o.Closed))
        {
            Vector2 a = outline.Points[0].At, b = outline.Points[1].At, along = Vector2.Normalize(b - a);
            var inside = (a + b) / 2 - new Vector2(along.Y, -along.X) * outline.Side() * 0.5f / scale;
            outline.Hole = !Covers(outlines, inside);
        }
    }

    static bool Covers(List<Outline> outlines, Vector2 place)
    {
        bool covered = false;
        foreach (var outline in outlines)
        {
            var points = outline.Points;
            for (int i = 0; i < points.Count; i++)
            {
                Vector2 p = points[i].At, q = points[i + 1 < points.Count ? i + 1 : 0].At;
                if (p.Y > place.Y != q.Y > place.Y && place.X < (q.X - p.X) * (place.Y - p.Y) / (q.Y - p.Y) + p.X) covered = !covered;
            }
        }
        return covered;
    }
}
