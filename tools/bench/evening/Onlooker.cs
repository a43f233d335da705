using System.Diagnostics;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Shows each frame that a tool plays in a real window, at the game's own pace or a faster one, and watches what it costs.</summary>
internal sealed class Onlooker : IDisposable
{
    public const double Long = 16.7;

    // So many frames after a touch what it has set off is over.
    const int Stirred = 50;

    /// <summary>From how many milliseconds on a frame is told of.</summary>
    public double Told { get; init; } = Long;

    readonly Stage stage;
    readonly TimedWindow window;
    readonly double pace;
    readonly Action draw, frame;
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly List<(string What, object? On, double Time)> efforts = [];
    double due, drawing;
    long touched;

    public Onlooker(Stage stage, double pace)
    {
        (this.stage, this.pace, window) = (stage, pace, new TimedWindow(stage));
        // Made once: garbage of its own would be taken for the game's.
        Action show = window.Draw;
        draw = () => drawing = TimedWindow.Time(show);
        frame = () => stage.Frame(draw);
        stage.Onlooker = Look;
        Effort.Heard = Hear;
    }

    /// <summary>The pace while nobody has touched anything for a moment, if it is another one.</summary>
    public double? PaceAtRest { get; init; }

    /// <summary>What the player looks at, to be told with each long frame.</summary>
    public Func<string> Where { get; set; } = () => "";

    public List<double> Times { get; } = [];
    public List<double> Processor { get; } = [];
    public List<long> Garbage { get; } = [];
    public List<WatchedFrame> LongOnes { get; } = [];

    void Hear(string what, object? on, double time)
    {
        lock (efforts) efforts.Add((what, on, time));
    }

    void Look()
    {
        Wait();
        lock (efforts) efforts.Clear();
        var before = Costs.Now;
        double time = TimedWindow.Time(frame);
        var costs = Costs.Now - before;
        Times.Add(time);
        Processor.Add(costs.Processor);
        Garbage.Add(costs.Garbage);
        if (time > Told || costs.Processor > Long / 2) LongOnes.Add(new(stage.Time.RealNow, Where(), time, drawing, costs, Efforts()));
    }

    List<(string What, double Time)> Efforts()
    {
        lock (efforts) return [.. efforts.Select(effort => ($"{effort.What} {effort.On}".TrimEnd(), effort.Time))];
    }

    // Who is late loses that time, as a player does.
    void Wait()
    {
        double now = clock.Elapsed.TotalMilliseconds;
        Sweeper.Sweep(due - now);
        if (due - clock.Elapsed.TotalMilliseconds is > 1 and var left) Thread.Sleep((int)left);
        if (stage.Pointer is { Held: true } or { WentUp: true }) touched = stage.Time.FrameCount;
        bool rests = stage.Time.FrameCount - touched > Stirred;
        due = Math.Max(due, now) + 1000 * Clock.Frame / (rests ? PaceAtRest ?? pace : pace);
    }

    public void Dispose()
    {
        Effort.Heard = null;
        stage.Onlooker = null;
        window.Dispose();
    }
}
