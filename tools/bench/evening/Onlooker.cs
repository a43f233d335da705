using System.Collections.Concurrent;
using System.Diagnostics;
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
        var before = Costs.Now;
        double time = TimedWindow.Time(() => stage.Frame(draw));
        var costs = Costs.Now - before;
        Times.Add(time);
        Processor.Add(costs.Processor);
        Garbage.Add(costs.Garbage);
        if (time > Long || costs.Processor > Long / 2) LongOnes.Add(new(stage.Time.RealNow, Where(), time, drawing, costs, [.. efforts]));
    }

    // Who is late loses that time, as a player does.
    void Wait()
    {
        double now = clock.Elapsed.TotalMilliseconds;
        if (due - now > 1) Thread.Sleep((int)(due - now));
        due = Math.Max(due, now) + 1000 * Clock.Frame / pace;
    }

    public void Dispose()
    {
        Effort.Heard = null;
        stage.Onlooker = null;
        window.Dispose();
    }
}
