/*
 * Appends contours to an SKPathBuilder: outlines with rounded or sharp points, tapered strokes and
 * four-sided shapes. Tracing a list of outlines gathers them in one path, which the caller has to
 * dispose; each outline goes through the other Trace, which leaves closed contours without a
 * corner to Loop.
 */
using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>The two things every mark is made of: a soft line through points, and a single stroke.</summary>
static class PathStrokes
{
    public static SKPath Trace(List<Outline> outlines, SKPathFillType rule)
    {
        using var path = new SKPathBuilder { FillType = rule };
        foreach (var outline in outlines) path.Trace(outline.Points, outline.Closed);
        return path.Detach();
    }

    /// <summary>Goes through the points, round between the corners.</summary>
    public static void Trace(this SKPathBuilder path, List<OutlinePoint> points, bool closed)
    {
        // A closed contour starts at its first corner, so that no curve has to run across the
        // seam. There must be at least one point.
        int count = points.Count, start = closed ? points.FindIndex(p => p.Corner) : 0;
        if (start < 0) Loop(path, points);
        else
        {
            int end = closed ? count : count - 1;
            OutlinePoint Point(int i) => points[(start + i) % count];
            path.MoveTo(Point(0).At);
            for (int i = 1; i <= end; i++)
            {
                // Smooth points only pull the line: each curve ends halfway to the next point,
                // where its neighbour goes on in the same direction. Before a corner or the end it
                // runs onto that point itself, which i then skips.
                var (point, next) = (Point(i), Point(i + 1));
                if (point.Corner || i == end) path.LineTo(point.At);
                else if (next.Corner || i + 1 == end)
                {
                    path.QuadTo(point.At, next.At);
                    i++;
                }
                else path.QuadTo(point.At, (point.At + next.At) / 2);
            }
        }
        if (closed) path.Close();
    }

    static void Loop(SKPathBuilder path, List<OutlinePoint> points)
    {
        path.MoveTo((points[^1].At + points[0].At) / 2);
        for (int i = 0; i < points.Count; i++)
            path.QuadTo(points[i].At, (points[i].At + points[i + 1 < points.Count ? i + 1 : 0].At) / 2);
    }

    /// <summary>Thick in its middle and pointed at its ends.</summary>
    public static void Stroke(this SKPathBuilder path, Vector2 from, Vector2 to, float weight, float bow)
    {
        var way = to - from;
        // Without a length there is no direction, and Normalize would give NaN.
        if (way == default) return;
        var across = Vector2.Normalize(new Vector2(-way.Y, way.X));
        // A quadratic curve comes halfway to its control point: a weight of 4 makes the stroke 4
        // wide in its middle, and a bow of 6 moves it aside by 3.
        var middle = (from + to) / 2 + across * bow;
        path.MoveTo(from);
        path.QuadTo(middle + across * weight, to);
        path.QuadTo(middle - across * weight, from);
        path.Close();
    }

    public static void Polygon(this SKPathBuilder path, Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        path.MoveTo(a);
        path.LineTo(b);
        path.LineTo(c);
        path.LineTo(d);
        path.Close();
    }
}
