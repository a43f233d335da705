/*
 * Plays the opening level, and with a progress of 1 the following one, in each game that has a
 * scene in the content folder, save for those in byTheClock. A run is fed idle time and the moves
 * its hand points at, and after them AssertNotLost looks at the shell's panels that stand for a
 * lost level.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>Nobody loses a game's first level by reading, by waiting, or by doing what the hand shows, unless it runs by the clock.</summary>
public sealed class FirstLevelTests
{
    const float Reading = 30, Pause = 4;

    /// <summary>Beans and moth don't wait for anybody.</summary>
    static readonly int[] byTheClock = [3, 6];

    public static readonly TheoryData<int> Games = [.. MiniGame.All.Where(game => File.Exists(SceneOf(game))).Select(game => game.State).Except(byTheClock)];

    static string SceneOf(MiniGame game) => Path.Combine(new StageOptions().ContentFolder, "games", $"{game.State}", game.Scene + ".scene");

    [Theory, MemberData(nameof(Games))]
    public void It_is_not_lost_by_who_only_reads_waits_and_follows_the_hand(int state)
    {
        using var run = new ArcadeRun(state);
        run.Player.Play(Reading);
        if (run.Sees("understood")) run.Do("tap understood; wait 1");
        if (run.Sees("start")) run.Do("tap start; wait 1");
        int followed = 0;
        // Twelve moves bound the loop, so a hand that goes on pointing can't hang the test; a win
        // or a hand that no longer leads ends it sooner.
        while (followed < 12 && !run.Won && run.FollowHand())
        {
            followed++;
            run.Player.Play(Pause);
            AssertNotLost(run);
        }
        // Without this, a game whose hand doesn't show would pass with nothing followed.
        Assert.True(followed > 0);
        run.Player.Play(Reading);
        AssertNotLost(run);
    }

    [Theory, MemberData(nameof(Games))]
    public void The_second_one_waits_for_who_only_reads(int state)
    {
        using var run = new ArcadeRun(state, progress: 1);
        run.Player.Play(Reading);
        if (run.Sees("start")) run.Do($"tap start; wait {Reading}");
        AssertNotLost(run);
    }

    static void AssertNotLost(ArcadeRun run) =>
        Assert.DoesNotContain(new[] { run.Shell.ResetPanelObj, run.Shell.OutOfMovesObj, run.Shell.RestartPanelObj! }, panel => panel.Active);
}
