using System.Diagnostics;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>A real window whose frames are timed, in milliseconds.</summary>
internal sealed class TimedWindow(Stage stage, bool? gl = null) : IDisposable
{
    public const int Width = 1920, Height = 1080;

    readonly Window window = new(stage, "Bench", Width, Height, gl);

    public bool UsesGl => window.UsesGl;

    public static double Time(Action act)
    {
        long before = Stopwatch.GetTimestamp();
        act();
        return Stopwatch.GetElapsedTime(before).TotalMilliseconds;
    }

    public void Draw() => window.Draw();

    /// <summary>Plays and draws a frame.</summary>
    /// <param name="act">What the player does in it.</param>
    public double Frame(Action? act = null)
    {
        if (act is not null) stage.Post(act);
        return Time(() => stage.Frame(window.Draw));
    }

    /// <summary>How many bytes each of some frames leaves behind.</summary>
    /// <param name="act">What the player does before a frame.</param>
    public List<long> Garbage(int frames, Action<int> act)
    {
        Action draw = window.Draw;
        return [.. Enumerable.Range(0, frames).Select(frame =>
        {
            act(frame);
            long before = GC.GetAllocatedBytesForCurrentThread();
            stage.Frame(draw);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        })];
    }

    public List<double> Frames(int count) => [.. Enumerable.Range(0, count).Select(_ => Frame())];

    /// <summary>Plays at the game's own pace.</summary>
    public void Run(double seconds)
    {
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < seconds;) window.Step();
    }

    /// <summary>From a scene's load to its first picture.</summary>
    public double Open(string scene) => Time(() =>
    {
        new Headless(stage).Open(scene);
        window.Draw();
    });

    /// <summary>The longest frame while a page opens.</summary>
    public double OpenPage(Action open)
    {
        Frames(180);
        return Math.Max(Frame(open), Frames(180).Max());
    }

    public List<double> Scroll(ScrollView view, float step = 24) =>
        [.. Enumerable.Range(0, 300).Select(_ => Frame(() => view.ScrollTo(view.Scrolled + new Vec(0, step))))];

    public void Dispose() => window.Dispose();
}
