/*
 * Places convex parts or a circle in the world and answers where points, other outlines and rays
 * meet it, for Physics and Triggers. The constructors fix the winding of the parts and the
 * bounding box. Contains and Overlaps first try that box, then go on to edge tests, while Ray goes
 * straight to the shape. Those edge tests take their normals from Outwards, which only points out
 * of a part that runs counter-clockwise.
 */
using System.Numerics;

namespace Zeza.Engine;

/// <summary>A shape as it lies in the world: convex parts that run counter-clockwise, or a circle.</summary>
internal sealed class Outline
{
    // Shapes that only share an edge, as the cells of a board do, don't overlap.
    const float Skin = 0.0005f;

    readonly Vec[][] parts;
    readonly Vec middle;
    readonly float radius;

    public Outline(IReadOnlyList<Vec[]> local, Matrix3x2 toWorld)
    {
        var placed = new List<Vec[]>(local.Count);
        foreach (var part in local)
        {
            var points = Array.ConvertAll(part, p => (Vec)Vector2.Transform(p, toWorld));
            // The sign tells the winding: a mirroring transform turns it negative, and the points
            // are then reversed so that Outwards still points out.
            float area = AreaOf(points);
            if (MathF.Abs(area) < 1e-7f) continue; // a card seen from its edge
            if (area < 0) Array.Reverse(points);
            placed.Add(points);
        }
        parts = [.. placed];
        // With no part left the box stays inside out, so Contains and MayMeet answer false.
        Min = new Vec(float.PositiveInfinity, float.PositiveInfinity);
        Max = -Min;
        foreach (var part in parts)
            foreach (var point in part) (Min, Max) = (Vec.Min(Min, point), Vec.Max(Max, point));
    }

    public Outline(Vec middle, float radius)
    {
        (parts, this.middle, this.radius) = ([], middle, radius);
        Min = middle - Vec.One * radius;
        Max = middle + Vec.One * radius;
    }

    public static Outline Box(Vec middle, Vec size, float turn)
    {
        // A size of (4, 2) gives half (2, 1) and other (2, -1), so the corners run (-2, -1), (2,
        // -1), (2, 1), (-2, 1). The turn comes before the move, or the box would swing around the
        // world's origin.
        Vec half = size / 2, other = new(half.X, -half.Y);
        return new Outline([[-half, other, half, -other]], Matrix3x2.CreateRotation(turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(middle));
    }

    public Vec Min { get; }
    public Vec Max { get; }
    public IReadOnlyList<Vec[]> Parts => parts;
    public bool Round => radius > 0;
    public float Radius => radius;
    public Vec Middle => middle;
    public float Area => Round ? MathF.PI * radius * radius : parts.Sum(AreaOf);

    /// <summary>The same shape as it is seen from a place, turned as this place is.</summary>
    public Outline From(Vec at, float turn)
    {
        if (Round) return new Outline((middle - at).Turned(-turn), radius);
        // The reverse of the order in Box: first the place moves to the origin, then the turn is
        // undone around it.
        return new Outline(parts, Matrix3x2.CreateTranslation(-at) * Matrix3x2.CreateRotation(-turn * MathF.PI / 180));
    }

    /// <summary>Whether two shapes are the same but for what is lost in reckoning.</summary>
    public bool IsLike(Outline other) =>
        MathF.Abs(radius - other.radius) < Skin && Near(middle, other.middle) && parts.Length == other.parts.Length
        && parts.Zip(other.parts).All(p => p.First.Length == p.Second.Length && p.First.Zip(p.Second).All(q => Near(q.First, q.Second)));

    static bool Near(Vec a, Vec b) => (a - b).LengthSquared < Skin * Skin;

    public bool Contains(Vec point)
    {
        // Points on the border count as inside, here and in Within, whereas MayMeet leaves out
        // boxes that only touch.
        if (point.X < Min.X || point.X > Max.X || point.Y < Min.Y || point.Y > Max.Y) return false;
        return Round ? (point - middle).LengthSquared <= radius * radius : Array.Exists(parts, p => Within(p, point));
    }

    public bool MayMeet(Outline other) =>
        Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;

    public bool Overlaps(Outline other)
    {
        if (!MayMeet(other)) return false;
        if (Round && other.Round) return (middle - other.middle).Length < radius + other.radius - Skin;
        if (Round) return Array.Exists(other.parts, p => Distance(p, middle) < radius - Skin);
        // Swaps the two so that the circle asks, which the line above then answers.
        if (other.Round) return other.Overlaps(this);
        // Apart tries only the edges of its first part, so both orders are needed before two parts
        // count as overlapping.
        return Array.Exists(parts, a => Array.Exists(other.parts, b => !Apart(a, b) && !Apart(b, a)));
    }

    /// <summary>How far along a ray this shape begins: 0 when the ray starts in it, none when it is missed.</summary>
    public float? Ray(Vec from, Vec direction)
    {
        if (Round)
        {
            var way = middle - from;
            // Needs a direction of length 1, which RayAll provides. Aside is the squared distance
            // from the centre to the ray's line: from (0, 0) along (1, 0) to a centre at (5, 3)
            // with radius 5, along is 5, aside 9, and the answer 5 - 4 = 1.
            float along = Vec.Dot(way, direction), aside = way.LengthSquared - along * along;
            if (way.LengthSquared <= radius * radius) return 0;
            return along < 0 || aside > radius * radius ? null : along - MathF.Sqrt(radius * radius - aside);
        }
        float? nearest = null;
        foreach (var part in parts)
            if (Ray(part, from, direction) is { } distance && !(nearest <= distance)) nearest = distance;
        return nearest;
    }

    static float? Ray(Vec[] part, Vec from, Vec direction)
    {
        // Each edge cuts the ray down to the stretch on its inner side. Enter begins at 0, so a
        // start inside gives 0 and a part behind the start is missed.
        float enter = 0, leave = float.PositiveInfinity;
        for (int i = 0; i < part.Length; i++)
        {
            var outwards = Outwards(part, i);
            // The normal isn't of unit length, but its length cancels out in outside / speed.
            float speed = Vec.Dot(outwards, direction), outside = Vec.Dot(outwards, from - part[i]);
            if (MathF.Abs(speed) < 1e-9f)
            {
                if (outside > 0) return null;
            }
            else if (speed < 0) enter = MathF.Max(enter, -outside / speed);
            else leave = MathF.Min(leave, -outside / speed);
            if (enter > leave) return null;
        }
        return enter;
    }

    static bool Within(Vec[] part, Vec point)
    {
        for (int i = 0; i < part.Length; i++)
            if (Vec.Dot(Outwards(part, i), point - part[i]) > 0) return false;
        return true;
    }

    static float Distance(Vec[] part, Vec point)
    {
        if (Within(part, point)) return 0;
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < part.Length; i++)
        {
            Vec a = part[i], edge = part[(i + 1) % part.Length] - a;
            // Clamped so that the nearest point stays between the edge's two corners.
            float along = Math.Clamp(Vec.Dot(point - a, edge) / edge.LengthSquared, 0, 1);
            nearest = MathF.Min(nearest, (point - a - edge * along).Length);
        }
        return nearest;
    }

    /// <summary>Whether one of the first part's edges has the whole other part on its far side.</summary>
    static bool Apart(Vec[] part, Vec[] other)
    {
        for (int i = 0; i < part.Length; i++)
        {
            // Made a unit vector because the result is compared with Skin, a length; overlaps
            // shallower than that count as apart.
            var outwards = Outwards(part, i).Unit;
            float nearest = float.PositiveInfinity;
            foreach (var point in other) nearest = MathF.Min(nearest, Vec.Dot(outwards, point - part[i]));
            if (nearest > -Skin) return true;
        }
        return false;
    }

    static Vec Outwards(Vec[] part, int edge)
    {
        // An edge from (0, 0) to (2, 0) gives (0, -2), away from a shape that lies above it.
        var along = part[(edge + 1) % part.Length] - part[edge];
        return new Vec(along.Y, -along.X);
    }

    public static float AreaOf(IReadOnlyList<Vec> points)
    {
        // Positive for counter-clockwise points, negative for clockwise ones.
        float twice = 0;
        for (int i = 0; i < points.Count; i++) twice += Cross(points[i], points[(i + 1) % points.Count]);
        return twice / 2;
    }

    public static float Cross(Vec a, Vec b) => a.X * b.Y - a.Y * b.X;
}
