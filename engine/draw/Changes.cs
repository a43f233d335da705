using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Finds what differs between one picture and the next: in a quiet scene nearly nothing has to be drawn again.</summary>
internal sealed class Changes
{
    const int StillAfter = 10;

    // In pixels a frame: that is brisk or slow for something small, and hardly to be seen even of something wide.
    const float Brisk = 3, Slow = 1, Hardly = 0.15f;

    // So much of something may come or go in a frame: it takes more than a second to fade away.
    const float SlowlyFading = 0.015f;

    // Nobody sees that something has moved by less of a pixel, or faded by less than one step of its colour.
    const float Unseen = 0.1f, OneStep = 1 / 255f;

    // While nobody touches anything, what moves slowly is seen in every third picture, and snow in every second.
    const int PaceAtRest = 3, PaceBriskly = 2;

    /// <summary>So little of the picture changes as long as no page comes or goes.</summary>
    public const float Little = 0.1f;

    // So much of the picture draws everybody's eye when it changes: more than a man who hangs in the foreground and sways.
    const float Wide = 0.15f;

    readonly Areas areas = new(), lively = new();
    readonly List<Stroke> last = [];
    readonly List<(Stroke Stroke, int Place)> gone = [];
    SKRectI all;
    bool isAllNew, isAtRest;
    long frame, lastFrame;
    int run;

    /// <summary>Where the next picture differs, in areas of whole pixels.</summary>
    public List<SKRectI> Areas => areas.List;

    /// <summary>How much of the picture they cover.</summary>
    public float Share => areas.Share;

    /// <summary>In how many frames the next picture must come for one who only looks on: at once if something is quick, or much looks otherwise.</summary>
    public int Patience { get; private set; }

    /// <summary>Whether so much moves or looks otherwise that each picture counts: a page flies in, a film goes on.</summary>
    public bool AreWide { get; private set; }

    /// <summary>Compares with the strokes of the last call.</summary>
    /// <param name="frame">The number of the last one played.</param>
    /// <param name="isAtRest">Has what moves slowly stay where it was for a few frames.</param>
    public void Find(List<Stroke> now, SKRectI picture, long frame, bool isAtRest)
    {
        (lastFrame, this.frame, this.isAtRest) = (this.frame, frame, isAtRest);
        areas.Clear(picture);
        lively.Clear(picture);
        gone.Clear();
        (isAllNew, AreWide, Patience) = (false, false, PaceAtRest);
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
            var wanted = stroke;
            if (known && !same && (MayWait(before.Stroke, stroke, Math.Min(run - before.Since, PaceAtRest)) || IsUnseen(before.Stroke, before.Wanted, stroke)))
            {
                now[i] = stroke = before.Stroke with { Seen = stroke.Seen };
                same = true;
            }
            if (!known)
            {
                areas.Add(stroke);
                lively.Add(stroke);
            }
            else if (!same)
            {
                Lose(before.Stroke, before.Place);
                areas.Add(stroke);
            }
            else if (before.Place < highest) Lose(stroke, int.MaxValue); // Something that lay over it is drawn before it now.
            if (known) highest = Math.Max(highest, before.Place);
            before = (run, i, stroke, wanted, same ? before.Since : run, before.Place);
        }
        for (int i = 0; i < last.Count; i++)
            if (last[i].Drawn.Last.Run != run)
            {
                Lose(last[i], i);
                lively.Add(last[i]);
            }
        last.Clear();
        last.AddRange(now);
        AreWide |= lively.Share > Wide;
        if (AreWide) Patience = 1;
    }

    /// <summary>Takes note of how lively a change is; says whether nobody would see it if it came a little later.</summary>
    /// <param name="pictures">How many have been drawn since it last moved.</param>
    bool MayWait(in Stroke before, in Stroke now, int pictures)
    {
        long frames = Math.Max(1, frame - lastFrame) * pictures;
        float pace = now.Pace;
        bool looksAlike = now.Spots is not null || now.Mark == before.Mark && now.FadedFrom(before) / frames <= SlowlyFading, isWide = false;
        if (now.Spots is null)
        {
            pace = now.MovedFrom(before) / frames;
            if (!looksAlike || pace > Hardly && now.Drawn is not Picture { IsFaint: true })
            {
                lively.Add(now);
                isWide = now.Pixels.Width * now.Pixels.Height > Wide * all.Width * all.Height;
            }
        }
        int patience = isWide || pace > Brisk ? 1 : pace > Slow ? PaceBriskly : PaceAtRest;
        Patience = Math.Min(Patience, patience);
        AreWide |= isWide;
        // What is equally slow moves in the same pictures, and as many frames later each time, though several may be played for a picture.
        long played = Math.Max(1, frame - lastFrame), every = (patience + played - 1) / played * played;
        return isAtRest && looksAlike && frame / every == lastFrame / every;
    }

    // What has come to rest is drawn just where it is.
    static bool IsUnseen(in Stroke drawn, in Stroke last, in Stroke now) =>
        now.Spots is null && now.Mark == drawn.Mark && !now.LooksLike(last) && now.FadedFrom(drawn) < OneStep && now.MovedFrom(drawn) < Unseen;

    /// <summary>Whether a stroke of the last call has looked the same for a while, and doesn't creep either.</summary>
    public bool IsStill(in Stroke stroke) => run - stroke.Drawn.Last.Since >= StillAfter && stroke.Drawn.Last.Wanted.LooksLike(stroke);

    /// <summary>Whether a stroke looks otherwise than in the last picture, or wasn't there.</summary>
    public bool IsNew(in Stroke stroke) => stroke.Drawn.Last.Since == run;

    /// <summary>Whether the last picture shows something in a place that isn't there any more.</summary>
    public bool HasLost(SKRectI place) => gone.Exists(one => one.Stroke.Touches(place));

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
        gone.Add((stroke, place));
    }
}
