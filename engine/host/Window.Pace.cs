using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Zeza.Engine;

// When frames are played, and when they are seen.
public sealed unsafe partial class Window
{
    // A window that falls behind plays so many frames before it draws; what it misses beyond that is lost time.
    const int MostFramesBehind = 6;

    // In seconds: the mouse rests soon, the player himself a little later; and then he reads something else, or has gone.
    const float DozesAfter = 1, RestAfter = 5, AwayAfter = 30;

    readonly Stopwatch clock = Stopwatch.StartNew();
    long played;
    double touchedAt;

    // Whether the last frame was played, and painted, before its time has come.
    bool isAhead;

    TimeSpan UntilNext => (played + (isAhead ? 0 : Spared + 1) - 0.5) * Clock.Frame * TimeSpan.FromSeconds(1) - clock.Elapsed;

    double Rested => stage.Time.RealNow - touchedAt;

    bool IsAtRest => Rested > RestAfter;

    // While the player only looks on, a few frames are played together: waking takes more of the machine than a frame.
    // Once he has gone, that holds for what is quick, too.
    int Spared => !IsAtRest ? 0 : Math.Max(renderer.Patience - 1, Rested > AwayAfter && !renderer.IsStirred ? 1 : 0);

    void Sleep()
    {
        if (HasShown) Sweeper.Sweep(UntilNext.TotalMilliseconds);
        // Whoever touches something has his frame at once.
        if (Spared > 0) SDL_WaitEventTimeout(null, (int)Math.Max(0, UntilNext.TotalMilliseconds) + 1);
        else SDL_DelayNS((ulong)Math.Max(0, UntilNext.TotalNanoseconds) + 100_000);
    }

    void PlayDue()
    {
        // Rounded, so that a screen in step with the frames gets one for each of its pictures.
        long now = (long)Math.Round(clock.Elapsed.TotalSeconds / Clock.Frame);
        if (isAhead)
        {
            if (!IsAtRest) played = Math.Min(played, now - 1);
            else if (now < played) return;
            else Show();
            isAhead = false;
        }
        if (now <= played) return;
        long due = now - played;
        played = now;
        Play(Math.Min(due, MostFramesBehind), draw);
        // While it sleeps, the processor forgets all that a picture takes. The next one, painted at once, takes half as long.
        // In a film that would show: its pictures take so long that they would come by turns early and late.
        if (!IsAtRest || renderer.IsStirred || !surface.IsSlow) return;
        isAhead = true;
        due = Spared + 1;
        played += due;
        Play(due, paint);
    }

    /// <param name="see">What is done with the last of these frames.</param>
    void Play(long frames, Action see)
    {
        renderer.IsAtRest = IsAtRest;
        stage.Pointer.Dozes = Rested > DozesAfter;
        isPlaying = true;
        try
        {
            for (; frames > 0 && !stage.Quitting; frames--) stage.Frame(frames == 1 ? see : null);
        }
        finally
        {
            isPlaying = renderer.IsAtRest = false;
        }
        cursor.ShowHand(stage.Pointer.ShowsHand);
    }
}
