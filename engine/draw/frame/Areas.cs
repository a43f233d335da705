using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What must be drawn again of a picture: a few areas of whole pixels. Where two overlap, it is drawn twice.</summary>
internal sealed class Areas
{
    const int Most = 96;

    // In pixels: to draw one area more takes as long as to draw so many again.
    const int WorthSparing = 4096;

    readonly List<SKRectI> all = [];
    SKRectI picture;

    public List<SKRectI> List => all;

    /// <summary>How much of the picture they cover.</summary>
    public float Share
    {
        get
        {
            float covered = 0;
            foreach (var area in all) covered += SizeOf(area);
            return covered / SizeOf(picture);
        }
    }

    /// <summary>Begins anew with no area.</summary>
    public void Clear(SKRectI picture)
    {
        all.Clear();
        this.picture = picture;
    }

    public void AddAll(SKRectI area)
    {
        all.Clear();
        all.Add(area);
    }

    public void Add(in Stroke stroke)
    {
        if (stroke.Spots is null) Add(stroke.Pixels);
        else
            foreach (var spot in stroke.Spots)
                if (!spot.IsEmpty) Add(spot);
    }

    /// <summary>The whole pixels of something that is drawn; smooth edges reach a little beyond.</summary>
    public static SKRectI Around(SKRect pixels) => SKRectI.Inflate(SKRectI.Ceiling(pixels, true), 2, 2);

    void Add(SKRect pixels)
    {
        var area = SKRectI.Intersect(Around(pixels), picture);
        if (area.Width <= 0 || area.Height <= 0) return;
        for (int i = 0; i < all.Count; i++)
        {
            var both = SKRectI.Union(area, all[i]);
            if (SizeOf(both) > SizeOf(area) + SizeOf(all[i]) + WorthSparing) continue;
            area = both;
            all.RemoveAt(i);
            i = -1;
        }
        if (all.Count < Most) all.Add(area);
        else JoinNearest(area);
    }

    void JoinNearest(SKRectI area)
    {
        int nearest = 0;
        long least = long.MaxValue;
        for (int i = 0; i < all.Count; i++)
            if (SizeOf(SKRectI.Union(all[i], area)) - SizeOf(all[i]) is var more && more < least) (nearest, least) = (i, more);
        area = SKRectI.Union(all[nearest], area);
        all.RemoveAt(nearest);
        Add(area);
    }

    static long SizeOf(SKRectI area) => (long)area.Width * area.Height;
}
