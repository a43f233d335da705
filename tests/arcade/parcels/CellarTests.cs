/*
 * Plays the arcade game opened as 12 from a chosen level and checks its lessons, pay, progress and
 * walkthroughs. At prepares a run with a level and some gold, a ParcelPilot then swipes the steps
 * that the level itself carries, and Collect gives the pay to compare. Each test has its own run,
 * so what one wins or spends doesn't reach the next.
 */
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.VoviDidud;

namespace Zeza.Tests;

public sealed class CellarTests
{
    /// <summary>
    /// Levels are counted from 1 here but kept from 0: At(3) stores 2.
    /// </summary>
    static ArcadeRun At(int level, int gold = 0) => new(12, prepare: fresh =>
    {
        fresh.Stage.Prefs.Set(CellarLevels.LevelKey, level - 1);
        fresh.Record.GoldCoinCount = gold;
    });

    [Fact]
    public void Every_level_is_won_at_a_persons_pace_each_lesson_comes_at_its_level_and_after_the_last_comes_the_first()
    {
        using var run = At(1);
        var (game, lessons) = (run.Find<CellarLevels>(), new List<(int, string?)>());
        run.Stage.Prefs.Set("7_walk", 1);
        for (int level = 1; level <= 50; level++)
        {
            Assert.Equal(level - 1, game.levelIndex);
            if (game.HintCanvas.Active)
            {
                lessons.Add((level, game.HowToPlayObjects.Single(page => page.Shown).Id));
                Assert.False(game.manager.TakesInput);
                run.Do("tap understood; wait 0.3");
            }
            // The level's own steps are played, so a level whose stored solution no longer wins
            // stops the test here.
            new ParcelPilot(run.Player).Play(game.Level!.Steps);
            run.Until(() => run.Won, 10, $"level {level} is won");
            Assert.Equal((level, 3), (level, run.Collect()));
        }
        Assert.Equal(
            [(1, "slide"), (5, "fire"), (9, "wet"), (10, "sticky"), (12, "spring"), (14, "post"), (17, "tube"), (21, "pull"), (33, "watch")],
            lessons);
        // After level 50 the index is back at 0, and the walk mark set to 1 at the start has been
        // cleared as well.
        Assert.Equal((0, 0), (game.levelIndex, run.Stage.Prefs.Int("7_walk")));
        Assert.Equal(Enumerable.Repeat(1, 50), run.Record.miniLevelData.eyesCount);
    }

    /// <summary>
    /// One restart brings the pay from 3 to 2, and five leave 1. The tap on start-again a second
    /// after the last swipe must not lower it further.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(5, 1)]
    public void Restarts_lower_the_pay_and_the_next_level_outlasts_a_kill(int restarts, int pay)
    {
        using var run = At(3);
        var (steps, pilot) = (run.Find<CellarLevels>().Level!.Steps, new ParcelPilot(run.Player));
        for (int i = 0; i < restarts; i++)
        {
            pilot.Play(steps[0]);
            run.Do("tap start-again");
        }
        pilot.Play(steps);
        run.Do("wait 1; tap start-again");
        Assert.Equal(pay, run.Collect());
        run.KillAndRestart();
        run.Do("text level 4");
    }

    [Fact]
    public void Who_goes_home_as_soon_as_the_stars_come_finds_the_next_level()
    {
        using var run = At(3);
        new ParcelPilot(run.Player).Play(run.Find<CellarLevels>().Level!.Steps);
        run.Until(() => run.Shell.winPanel.Active);
        run.Do("tap home");
        run.Open(12);
        run.Do("text level 4");
        Assert.Equal(3, run.Stars);
    }

    [Fact]
    public void Who_leaves_a_level_out_has_won_only_the_next_one()
    {
        using var run = At(2);
        run.Do("tap skip-key; wait 2; text level 3");
        new ParcelPilot(run.Player).Play(run.Find<CellarLevels>().Level!.Steps);
        Assert.Equal(3, run.Collect());
        // Level 2 was left out and level 3 won, so the one mark stands at index 2.
        Assert.Equal([2], run.Record.miniLevelData.eyesCount.Index().Where(level => level.Item == 1).Select(level => level.Index));
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(11, 5)]
    [InlineData(34, 5)]
    [InlineData(40, 5)]
    public void A_walkthrough_is_paid_once_and_cardboard_and_lanterns_wait_for_who_follows_it_slowly(int level, int price)
    {
        using var run = At(level, gold: 4 + price);
        var walk = run.Find<Walkthrough>();
        // Gold is the price plus 4. The second tap comes when the price reads X0, so exactly 4
        // must be left at the end.
        run.Do($"text t-price X{price}; tap walk-key; wait 0.5; text t-price X0; tap walk-key");
        run.Follow(move =>
        {
            run.Player.Play(4);
            Assert.True(run.Sees("hand"));
            new ParcelPilot(run.Player).Swipe(BoxSwipe.Read(move)!.Value);
        });
        Assert.Equal((3, 4), (run.Collect(), run.Record.GoldCoinCount));

        // After enter, 4 coins buy no new walkthrough: the key moves, the gold stays and no next
        // move is shown.
        run.Do("key enter; wait 0.5; tap walk-key");
        Assert.True(run.Stage.Tweens.IsMoving(walk.Key));
        Assert.Equal((4, null), (run.Record.GoldCoinCount, walk.Next));
    }
}
