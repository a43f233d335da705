using System.Diagnostics;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Feels how a game lives through an attack: its longest frame, and how much it grows.</summary>
sealed class Pulse : IDisposable
{
    static readonly TimeSpan nap = TimeSpan.FromMilliseconds(5);

    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly long before = Memory;
    readonly CancellationTokenSource ended = new();
    long busy; // the ticks for which this machine had no time for anybody

    public Pulse() => new Thread(() =>
    {
        for (var woken = clock.Elapsed; !ended.IsCancellationRequested; woken = clock.Elapsed)
        {
            Thread.Sleep(nap);
            Interlocked.Add(ref busy, (clock.Elapsed - woken - nap).Ticks);
        }
    }) { IsBackground = true }.Start();

    static long Memory => GC.GetTotalMemory(forceFullCollection: true);

    public TimeSpan LongestFrame { get; private set; }

    /// <summary>Plays on for so long, and until something is done.</summary>
    public void Play(Stage stage, TimeSpan time, Task? until = null)
    {
        for (var end = clock.Elapsed + time; clock.Elapsed < end || until is { IsCompleted: false };)
        {
            var (start, others) = (clock.Elapsed, Interlocked.Read(ref busy));
            stage.Frame();
            var took = clock.Elapsed - start - TimeSpan.FromTicks(Interlocked.Read(ref busy) - others);
            if (took > LongestFrame) LongestFrame = took;
            Thread.Sleep(nap);
        }
        until?.GetAwaiter().GetResult();
    }

    public void AssertUnharmed()
    {
        Assert.InRange(LongestFrame, TimeSpan.Zero, TimeSpan.FromSeconds(1));
        Assert.InRange((Memory - before) >> 20, long.MinValue, 200);
    }

    public void Dispose() => ended.Cancel();
}
