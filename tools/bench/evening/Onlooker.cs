using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Shows each frame that a tool plays in a real window, at the game's own pace or a faster one, and watches what it costs.</summary>
internal sealed class Onlooker : IDisposable
{
    public const double Long = 16.7;

    readonly Stage stage;
    readonly TimedWindow window;
    readonly double pace;
    readonly Action draw;
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly ConcurrentQueue<(string What, double Time)> efforts = [];
    double due, drawing;

    public Onlooker(Stage stage, double pace)
    {
        (this.stage, this.pace, window) = (stage, pace, new TimedWindow(stage));
        draw = () => drawing = TimedWindow.Time(window.Draw);
        stage.Onlooker = Look;
        Effort.Heard = (what, time) => efforts.Enqueue((what, time));
    }

    /// <summary>What the player looks at, to be told with each long frame.</summary>
    public Func<string> Where { get; set; } = () => "";

    public List<double> Times { get; } = [];
    public List<double> Processor { get; } = [];
    public List<long> Garbage { get; } = [];
    public List<WatchedFrame> LongOnes { get; } = [];

    void Look()
    {
        Wait();
        efforts.Clear();
        var (collected, garbage, processor) = (GC.GetTotalPauseDuration(), GC.GetAllocatedBytesForCurrentThread(), ProcessorTime());
        double time = TimedWindow.Time(() => stage.Frame(draw));
        (collected, garbage, processor) = (GC.GetTotalPauseDuration() - collected, GC.GetAllocatedBytesForCurrentThread() - garbage, ProcessorTime() - processor);
        Times.Add(time);
        Processor.Add(processor);
        Garbage.Add(garbage);
        if (time > Long) LongOnes.Add(new(stage.Time.RealNow, Where(), time, drawing, processor, collected.TotalMilliseconds, garbage, [.. efforts]));
    }

    // Who is late loses that time, as a player does.
    void Wait()
    {
        double now = clock.Elapsed.TotalMilliseconds;
        if (due - now > 1) Thread.Sleep((int)(due - now));
        due = Math.Max(due, now) + 1000 * Clock.Frame / pace;
    }

    // Of this thread, in milliseconds.
    static double ProcessorTime()
    {
        const int ofThisThread = 3;
        return OperatingSystem.IsLinux() && clock_gettime(ofThisThread, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : 0;
    }

    [StructLayout(LayoutKind.Sequential)]
    record struct TimeSpec(nint Seconds, nint Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);

    public void Dispose()
    {
        Effort.Heard = null;
        stage.Onlooker = null;
        window.Dispose();
    }
}
