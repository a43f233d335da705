using System.Diagnostics;
using System.Runtime.CompilerServices;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Plays on in real time, for what servers, other threads and other games do meanwhile.</summary>
static class RealTime
{
    // For the busiest machine: only a test that fails waits so long.
    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    /// <param name="what">Told if it doesn't come true.</param>
    /// <param name="rest">The milliseconds between two frames. With few of them the game's own time limits run out early.</param>
    public static void PlayUntil(this Stage stage, Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null, int rest = 2)
    {
        for (var clock = Stopwatch.StartNew(); !done(); stage.Frame())
        {
            if (clock.Elapsed > patience) Assert.Fail($"It never came true: {what}. The scene is {stage.Scenes.Main?.Name}.");
            Thread.Sleep(rest);
        }
    }
}
