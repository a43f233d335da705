using System.Diagnostics;
using static SDL.SDL3;

namespace Zeza.Engine;

// When frames are played.
public sealed unsafe partial class Window
{
    // A window that falls behind plays so many frames before it draws; what it misses beyond that is lost time.
    const int MostFramesBehind = 6;

    // In seconds without a touch: from then on what lies under the resting mouse is looked up less often.
    const float DozesAfter = 1;

    readonly Stopwatch clock = Stopwatch.StartNew();
    long played;
    double touchedAt;

    TimeSpan UntilNext => (played + 0.5) * Clock.Frame * TimeSpan.FromSeconds(1) - clock.Elapsed;

    void Sleep()
    {
        if (HasShown) Sweeper.Sweep(UntilNext.TotalMilliseconds);
        SDL_DelayNS((ulong)Math.Max(0, UntilNext.TotalNanoseconds) + 100_000);
    }

    void PlayDue()
    {
        // Rounded, so that a screen in step with the frames gets one for each of its pictures.
        long now = (long)Math.Round(clock.Elapsed.TotalSeconds / Clock.Frame), due = now - played;
        if (due <= 0) return;
        played = now;
        stage.Pointer.Dozes = stage.Time.RealNow - touchedAt > DozesAfter;
        isPlaying = true;
        try
        {
            for (long left = Math.Min(due, MostFramesBehind); left > 0 && !stage.Quitting; left--) stage.Frame(left == 1 ? draw : null);
        }
        finally
        {
            isPlaying = false;
        }
        cursor.ShowHand(stage.Pointer.ShowsHand);
    }
}
