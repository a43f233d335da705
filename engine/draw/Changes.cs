using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Finds what differs between one picture and the next: in a quiet scene nearly nothing has to be drawn again.</summary>
internal sealed class Changes
{
    const int StillAfter = 10;

    readonly Areas areas = new(), lost = new();
    readonly List<Stroke> last = [];
    readonly List<(Stroke Stroke, int Place)> gone = [];
    SKRectI all;
    bool isAllNew;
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
        gone.Clear();
        isAllNew = false;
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
                Lose(before.Stroke, before.Place);
                areas.Add(stroke);
            }
            else if (before.Place < highest) Lose(stroke, int.MaxValue); // Something that lay over it is drawn before it now.
            if (known) highest = Math.Max(highest, before.Place);
            before = (run, i, stroke, same ? before.Since : run, before.Place);
        }
        for (int i = 0; i < last.Count; i++)
            if (last[i].Drawn.Last.Run != run) Lose(last[i], i);
        last.Clear();
        last.AddRange(now);
    }

    /// <summary>Whether a stroke of the last call has looked the same for a while.</summary>
    public bool IsStill(in Stroke stroke) => run - stroke.Drawn.Last.Since >= StillAfter;

    /// <summary>Whether a stroke looks otherwise than in the last picture, or wasn't there.</summary>
    public bool IsNew(in Stroke stroke) => stroke.Drawn.Last.Since == run;

    /// <summary>Whether the last picture shows something in a place that isn't there any more.</summary>
    public bool HasLost(SKRectI place) => lost.Touch(place);

    /// <summary>Whether a place looks as it did: what has changed there lies, and lay, under something that hides it.</summary>
    /// <param name="cover">The number of the stroke that hides all below it.</param>
    public bool IsHidden(SKRectI place, int cover)
    {
        if (isAllNew || IsNew(last[cover])) return false;
        int before = last[cover].Drawn.Last.Before;
        foreach (var (stroke, at) in gone)
            if (at > before && stroke.Touches(place)) return false;
        for (int i = cover + 1; i < last.Count; i++)
            if (IsNew(last[i]) && last[i].Touches(place)) return false;
        return true;
    }

    /// <summary>Has everything drawn again.</summary>
    public void TakeAll()
    {
        areas.AddAll(all);
        isAllNew = true;
    }

    /// <param name="place">Its number in the last picture.</param>
    void Lose(in Stroke stroke, int place)
    {
        areas.Add(stroke);
        lost.Add(stroke);
        gone.Add((stroke, place));
    }

    static float Between(SKRect one, SKRect other) => Math.Max(
        Math.Max(Math.Abs(one.Left - other.Left), Math.Abs(one.Right - other.Right)),
        Math.Max(Math.Abs(one.Top - other.Top), Math.Abs(one.Bottom - other.Bottom)));
}
