/*
 * Cuts off one ear after another, a corner whose triangle holds no other point, until three points
 * are left. Bend and IsEar rely on the counter-clockwise order that Of sets up first, and a convex
 * outline comes back whole.
 */
namespace Zeza.Engine;

/// <summary>Cuts an outline into convex parts.</summary>
internal static class Triangles
{
    public static IReadOnlyList<Vec[]> Of(IReadOnlyList<Vec> outline)
    {
        var left = new List<Vec>(outline);
        if (Outline.AreaOf(left) < 0) left.Reverse();
        if (left.Count < 3) return [];
        if (IsConvex(left)) return [[.. left]];
        var parts = new List<Vec[]>();
        while (left.Count > 3)
        {
            int ear = Enumerable.Range(0, left.Count).FirstOrDefault(i => IsEar(left, i), -1);
            if (ear < 0) break; // the outline crosses itself: what is left is taken as it stands
            parts.Add([Before(left, ear), left[ear], After(left, ear)]);
            // The neighbours now join directly, so five points give at most three parts.
            left.RemoveAt(ear);
        }
        parts.Add([.. left]);
        return parts;
    }

    static Vec Before(List<Vec> points, int i) => points[(i + points.Count - 1) % points.Count];
    static Vec After(List<Vec> points, int i) => points[(i + 1) % points.Count];

    /// <summary>
    /// Positive for a left turn, 0 where the outline runs straight on.
    /// </summary>
    static float Bend(List<Vec> points, int i) => Outline.Cross(points[i] - Before(points, i), After(points, i) - points[i]);

    static bool IsConvex(List<Vec> points) => Enumerable.Range(0, points.Count).All(i => Bend(points, i) >= 0);

    static bool IsEar(List<Vec> points, int i)
    {
        if (Bend(points, i) < 0) return false;
        Vec a = Before(points, i), b = points[i], c = After(points, i);
        // Points on the triangle's border block it too, but those equal to one of its corners
        // don't.
        return !points.Exists(p => p != a && p != b && p != c
            && Outline.Cross(b - a, p - a) >= 0 && Outline.Cross(c - b, p - b) >= 0 && Outline.Cross(a - c, p - c) >= 0);
    }
}
