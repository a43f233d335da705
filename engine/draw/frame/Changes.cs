using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Finds what differs between one picture and the next: in a quiet scene nearly nothing has to be drawn again.</summary>
internal sealed class Changes
{
    // One for all renderers: what one has drawn may come before the eyes of another, as after a film.
    static int pictures;

    readonly Areas areas = new();
    readonly List<Stroke> last = [];
    readonly List<(Stroke Stroke, int Place)> gone = [];
    SKRectI all;
    bool isAllNew;
    int run = ++pictures;

    /// <summary>Where the next picture differs, in areas of whole pixels.</summary>
    public List<SKRectI> Areas => areas.List;

    /// <summary>How much of the picture they cover.</summary>
    public float Share => areas.Share;

    /// <summary>Compares with the strokes of the last call.</summary>
    public void Find(List<Stroke> now, SKRectI picture)
    {
        areas.Clear(picture);
        gone.Clear();
        isAllNew = false;
        int previous = run;
        run = ++pictures;
        // A screen that turns leaves its old picture beside the new one.
        if (all != picture) areas.AddAll(SKRectI.Union(all, picture));
        all = picture;
        int highest = -1;
        for (int i = 0; i < now.Count; i++)
        {
            var stroke = now[i];
            ref var before = ref stroke.Drawn.Last;
            bool known = before.Run == previous, same = known && before.Stroke.LooksLike(stroke);
            if (!same)
            {
                if (known) Lose(before.Stroke, before.Place);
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

    bool IsNew(in Stroke stroke) => stroke.Drawn.Last.Since == run;

    /// <summary>Whether a place looks as it did: what has changed there lies, and lay, under something that hides it.</summary>
    /// <param name="cover">The number of the stroke that hides all below it.</param>
    public bool LooksAsBefore(SKRectI place, int cover)
    {
        if (isAllNew || IsNew(last[cover])) return false;
        int before = last[cover].Drawn.Last.Before;
        // What flies over it changes the place it has left as well as the one it comes to.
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
        gone.Add((stroke, place));
    }
}
