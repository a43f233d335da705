using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Finds what differs between one picture and the next: in a quiet scene nearly nothing has to be drawn again.</summary>
internal sealed class Changes
{
    const int StillAfter = 10;

    readonly Areas areas = new(), lost = new();
    readonly List<Stroke> last = [];
    SKRectI all;
    int run;

    /// <summary>Where the next picture differs, areas that don't overlap.</summary>
    public List<SKRectI> Areas => areas.List;

    /// <summary>How much of the picture they cover.</summary>
    public float Share => areas.Share;

    /// <summary>How many pixels an edge has moved at most.</summary>
    public float Way { get; private set; }

    /// <summary>Compares with the strokes of the last call.</summary>
    public void Find(List<Stroke> now, SKRectI picture)
    {
        areas.Clear(picture);
        lost.Clear(picture);
        Way = 0;
        run++;
        // A screen that turns leaves its old picture beside the new one.
        if (all != picture) areas.AddAll(SKRectI.Union(all, picture));
        all = picture;
        int highest = -1;
        for (int i = 0; i < now.Count; i++)
        {
            var stroke = now[i];
            ref var before = ref stroke.Drawn.Last;
            bool known = before.Run == run - 1, same = known && before.Stroke.LooksLike(stroke);
            if (!known) areas.Add(stroke);
            else if (!same)
            {
                Way = Math.Max(Way, Between(before.Stroke.Pixels, stroke.Pixels));
                Lose(before.Stroke);
                areas.Add(stroke);
            }
            else if (before.Place < highest) Lose(stroke); // Something that lay over it is drawn before it now.
            if (known) highest = Math.Max(highest, before.Place);
            before = (run, i, stroke, same ? before.Since : run);
        }
        foreach (var gone in last)
            if (gone.Drawn.Last.Run != run) Lose(gone);
        last.Clear();
        last.AddRange(now);
    }

    /// <summary>Whether a stroke of the last call has looked the same for a while.</summary>
    public bool IsStill(in Stroke stroke) => run - stroke.Drawn.Last.Since >= StillAfter;

    /// <summary>Whether a stroke looks otherwise than in the last picture, or wasn't there.</summary>
    public bool IsNew(in Stroke stroke) => stroke.Drawn.Last.Since == run;

    /// <summary>Whether the last picture shows something in a place that isn't there any more.</summary>
    public bool HasLost(SKRectI place) => lost.Touch(place);

    /// <summary>Has everything drawn again.</summary>
    public void TakeAll() => areas.AddAll(all);

    void Lose(in Stroke stroke)
    {
        areas.Add(stroke);
        lost.Add(stroke);
    }

    static float Between(SKRect one, SKRect other) => Math.Max(
        Math.Max(Math.Abs(one.Left - other.Left), Math.Abs(one.Right - other.Right)),
        Math.Max(Math.Abs(one.Top - other.Top), Math.Abs(one.Bottom - other.Bottom)));
}
