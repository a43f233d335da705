using System.Diagnostics;
using System.Runtime.CompilerServices;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Plays on until something has come true, or fails with what never did.</summary>
static class Patience
{
    // For the busiest machine: only a test that fails waits so long.
    static readonly TimeSpan longest = TimeSpan.FromMinutes(1);

    /// <summary>Plays in real time, for what servers, other threads and other games do meanwhile.</summary>
    /// <param name="what">Told if it doesn't come true.</param>
    /// <param name="rest">The milliseconds between two frames. With few of them the game's own time limits run out early.</param>
    public static void PlayUntil(this Stage stage, Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null, int rest = 2)
    {
        for (var clock = Stopwatch.StartNew(); !done(); stage.Frame())
        {
            if (clock.Elapsed > longest) Assert.Fail($"It never came true: {what}. The scene is {stage.Scenes.Main?.Name}.");
            Thread.Sleep(rest);
        }
    }

    /// <summary>Plays until the last of what follows from each other has gone to the server, and was answered.</summary>
    public static void PlayUntilSent(this Stage stage)
    {
        int still = 0;
        stage.PlayUntil(() => (still = stage.IsWaiting ? 0 : still + 1) > 3, "all sent");
    }

    /// <summary>Plays as fast as it goes, for what the game itself does.</summary>
    /// <param name="seconds">So many of the game's own may pass.</param>
    public static void Until(this Headless player, Func<bool> done, float seconds = 15, [CallerArgumentExpression(nameof(done))] string? what = null) =>
        Assert.True(player.PlayUntil(done, seconds), $"After {seconds} seconds it hadn't come true: {what}.");

    /// <summary>Ends a run as a kill does. What it had begun on other threads would go on in the files of the next run, or of a folder that is being deleted.</summary>
    public static void Kill(this Stage stage)
    {
        stage.Dispose();
        Assert.True(SpinWait.SpinUntil(() => !stage.IsWaiting, longest), "Something goes on after the end of the run.");
    }
}
