using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Finds what differs between one picture and the next: in a quiet scene nearly nothing has to be drawn again.</summary>
internal sealed class Changes
{
    const int MostAreas = 48, StillAfter = 10;

    readonly List<SKRectI> areas = [];
    readonly List<Stroke> last = [];
    SKRectI all;
    int run;

    /// <summary>Where the next picture differs, areas that don't overlap.</summary>
    public List<SKRectI> Areas => areas;

    /// <summary>How much of the picture they cover.</summary>
    public float Share
    {
        get
        {
            float covered = 0;
            foreach (var area in areas) covered += SizeOf(area);
            return covered / SizeOf(all);
        }
    }

    /// <summary>How many pixels an edge has moved at most.</summary>
    public float Way { get; private set; }

    /// <summary>Compares with the strokes of the last call.</summary>
    public void Find(List<Stroke> now, SKRectI picture)
    {
        areas.Clear();
        Way = 0;
        run++;
        // A screen that turns leaves its old picture beside the new one.
        if (all != picture) areas.Add(SKRectI.Union(all, picture));
        all = picture;
        int highest = -1;
        for (int i = 0; i < now.Count; i++)
        {
            var stroke = now[i];
            ref var before = ref stroke.Drawn.Last;
            bool known = before.Run == run - 1, same = known && before.Stroke.LooksLike(stroke);
            if (!known) Add(stroke);
            else if (!same)
            {
                Way = Math.Max(Way, Between(before.Stroke.Pixels, stroke.Pixels));
                Add(before.Stroke);
                Add(stroke);
            }
            else if (before.Place < highest) Add(stroke); // Something that lay over it is drawn before it now.
            if (known) highest = Math.Max(highest, before.Place);
            before = (run, i, stroke, same ? before.Since : run);
        }
        foreach (var gone in last)
            if (gone.Drawn.Last.Run != run) Add(gone);
        last.Clear();
        last.AddRange(now);
    }

    /// <summary>Whether a stroke of the last call has looked the same for a while.</summary>
    public bool IsStill(in Stroke stroke) => run - stroke.Drawn.Last.Since >= StillAfter;

    /// <summary>Has everything drawn again.</summary>
    public void TakeAll()
    {
        areas.Clear();
        areas.Add(all);
    }

    static long SizeOf(SKRectI area) => (long)area.Width * area.Height;

    static float Between(SKRect one, SKRect other) => Math.Max(
        Math.Max(Math.Abs(one.Left - other.Left), Math.Abs(one.Right - other.Right)),
        Math.Max(Math.Abs(one.Top - other.Top), Math.Abs(one.Bottom - other.Bottom)));

    void Add(in Stroke stroke)
    {
        if (stroke.Spots is null) Add(stroke.Pixels);
        else
            foreach (var spot in stroke.Spots)
                if (!spot.IsEmpty) Add(spot);
    }

    void Add(SKRect pixels)
    {
        // Smooth edges reach a little beyond.
        var area = SKRectI.Intersect(SKRectI.Inflate(SKRectI.Ceiling(pixels, true), 2, 2), all);
        if (area.Width <= 0 || area.Height <= 0) return;
        for (int i = 0; i < areas.Count; i++)
        {
            if (!areas[i].IntersectsWith(area)) continue;
            area = SKRectI.Union(area, areas[i]);
            areas.RemoveAt(i);
            i = -1;
        }
        if (areas.Count < MostAreas) areas.Add(area);
        else JoinNearest(area);
    }

    void JoinNearest(SKRectI area)
    {
        var nearest = areas.MinBy(other => SizeOf(SKRectI.Union(other, area)) - SizeOf(other));
        areas.Remove(nearest);
        Add(SKRectI.Union(nearest, area));
    }
}
