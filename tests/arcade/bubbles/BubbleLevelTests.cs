/*
 * Plays the two bubble games with levels, 4 and 16, by firing the cannon through Shooter. Two
 * tests win level after level by the stored solutions; most others check single rules, many on a
 * small board that Lay puts in place of the current level. A shot ends in a win, a loss panel or a
 * reload. The reload takes time, so tests wait for CanFire, Won or Lost before they look or fire
 * again.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

public sealed class BubbleLevelTests
{
    const int Wash = 4, Tower = 16;

    /// <summary>
    /// ballTransformList holds only the colour of the first ball, so that later shots have it too;
    /// the spare ball is green.
    /// </summary>
    static BallManager Lay(ArcadeRun run, int shots, BallColors colour, params string[] rows)
    {
        var board = run.Find<BallManager>();
        board.LayOut(new BubbleLevel
        {
            Rows = [.. rows], maxBall = shots, startingBall = colour, spareBall = BallColors.Green, ballTransformList = [colour],
        });
        return board;
    }

    static bool Lost(ArcadeRun run) => run.Shell.ResetPanelObj.Active;

    [Fact]
    public void Every_level_of_the_laundry_is_won_by_its_solution_and_the_first_follows_the_last()
    {
        using var run = new ArcadeRun(Wash);
        foreach (int stars in (int[])[5, 5, 5, 10, 10, 10, 15, 15, 20, 25])
        {
            run.Player.FireSolution();
            Assert.Equal(stars, run.Collect());
        }
        // After the tenth win both the running game and the stored progress are back at 0.
        Assert.Equal(0, run.Find<LevelManager>().levelIndex);
        Assert.Equal(0, run.Host.GetCurrentEarnedCoinsPuzzleState());
    }

    [Fact]
    public void Every_level_of_the_tower_is_won_by_its_solution_pays_a_star_for_each_of_its_shots_and_is_marked()
    {
        using var run = new ArcadeRun(Tower);
        Assert.True(run.Stage.Screen.Portrait);
        for (int won = 1; won <= 99; won++)
        {
            // Read before the solution is fired, as the win leads on to another level.
            int shots = run.Find<LevelManager>().Level!.maxBall;
            run.Player.FireSolution();
            Assert.Equal(shots, run.Collect());
            Assert.Equal(won, run.Record.miniLevelData.bubbleShooterCount.Sum());
        }
    }

    [Fact]
    public void Two_alike_stay_three_pop_what_hung_on_them_drops_and_the_last_shot_can_win()
    {
        using var run = new ArcadeRun(Wash);
        // The first shot makes two pinks, which stay, so four balls hang and one shot is left. The
        // second makes three, which pop, and the two o below drop. The empty field wins although
        // no shot is left.
        var board = Lay(run, 2, BallColors.Pink, ".......p", ".......o", "........o");
        run.Player.Fire(93);
        run.Until(() => board.cannonController.CanFire);
        Assert.Equal((4, "1"), (board.Field.Taken.Count, board.ballLeftNumtext.Text));
        run.Player.Fire(93);
        run.Until(() => run.Won);
        Assert.False(Lost(run));
    }

    [Theory]
    [InlineData(1, 1, "ooo", "No shots left")]
    [InlineData(9, 15, "ooo", "They reached the line")]
    [InlineData(9, 15, "ppp", "They reached the line")] // though they pop
    public void A_level_is_lost_by_shots_or_at_the_line_and_the_panel_says_so_and_lays_it_out_again(int shots, int rows, string lowest, string why)
    {
        using var run = new ArcadeRun(Wash);
        // Below 15 rows one more ball reaches the line, and that loses even where the shot joins a
        // pink group that pops.
        var board = Lay(run, shots, BallColors.Pink, [.. Enumerable.Repeat("......ooo", rows - 1), $"......{lowest}"]);
        run.Player.Fire(90);
        run.Until(() => Lost(run));
        Assert.Null(board.ballHolder.Ball);
        run.Do($"wait 0.4; text reset/t-title \"{why}\"; key enter; wait 0.5");
        // Each laid row has three balls, so 15 rows give 45 again.
        Assert.Equal((rows * 3, shots, true), (board.Field.Taken.Count, board.ballCount, board.cannonController.CanFire));
    }

    [Theory]
    [InlineData(Wash)]
    [InlineData(Tower)]
    public void The_next_ball_is_loaded_in_time_even_after_the_longest_flight(int game)
    {
        using var run = new ArcadeRun(game);
        var board = Lay(run, 2, BallColors.Pink, "o");
        run.Player.Fire(BallPath.minAngle);
        // The flattest shot has the longest way; the reload must come between 0.65 and 0.75
        // seconds after it.
        run.Player.Play(0.65f);
        Assert.False(board.cannonController.CanFire);
        run.Player.Play(0.1f);
        Assert.True(board.cannonController.CanFire);
    }

    [Fact]
    public void Restart_and_skip_wait_for_the_reload_and_a_skip_is_kept_but_not_paid()
    {
        using var run = new ArcadeRun(Wash);
        var (game, board, stars) = (run.Find<LevelManager>(), run.Find<BallManager>(), run.Stars);
        run.Player.Fire(40);
        // Both taps fall into the reload and are ignored: the level is the same and only the fired
        // shot is gone.
        run.Do("tap again-key; tap skip-key; wait 2");
        Assert.Equal((0, game.Level!.maxBall - 1), (game.levelIndex, board.ballCount));
        run.Do("tap again-key");
        Assert.Equal(game.Level.Rows, board.Field.Write());
        Assert.Equal(game.Level.maxBall, board.ballCount);
        run.Do("tap skip-key; wait 1.5");
        run.KillAndRestart();
        Assert.Equal((1, stars), (run.Find<LevelManager>().levelIndex, run.Stars));
    }

    [Fact]
    public void Behind_the_stars_the_level_is_laid_out_again_and_takes_no_shot()
    {
        using var run = new ArcadeRun(Wash);
        var board = run.Find<BallManager>();
        run.Player.FireSolution();
        run.Until(() => run.Won);
        run.Player.Play(1);
        Assert.Equal(run.Find<LevelManager>().Level!.Rows, board.Field.Write());
        // The board already lies ready behind the win panel, but the cannon stays shut until the
        // stars are collected.
        Assert.False(board.cannonController.CanFire);
        run.Collect();
        run.Do("text level 2");
        Assert.True(board.cannonController.CanFire);
    }

    [Fact]
    public void A_press_below_the_cannon_or_beside_the_walls_fires_nothing_and_a_paused_ball_waits()
    {
        using var run = new ArcadeRun(Wash);
        var board = Lay(run, 5, BallColors.Pink, "oo");
        run.Do("tap -400,100; tap -60,-300; wait 0.5");
        Assert.Equal((5, 300), (board.ballCount, board.cannonController.Barrel.Turn));
        run.Player.Fire(90);
        // The pause comes while the ball is in flight; until play goes on it doesn't land, and no
        // other ball is loaded.
        board.cannonController.CanPlay(false);
        run.Player.Play(2);
        Assert.Equal((2, null), (board.Field.Taken.Count, board.ballHolder.Ball));
        board.cannonController.CanPlay(true);
        run.Until(() => board.Field[new HexCell(14, 0)] == BallColors.Pink);
    }

    [Fact]
    public void A_pull_from_the_cannons_foot_fires_and_an_empty_cannon_does_not_follow_the_pointer()
    {
        using var run = new ArcadeRun(Wash);
        var board = Lay(run, 5, BallColors.Pink, "oo");
        // The press lies below the cannon, but the shot is decided by the release, which lies
        // above it.
        run.Player.Press(new Vec(0, -340));
        run.Player.MoveTo(new Vec(0, 100));
        run.Player.Release();
        Assert.Equal((4, null), (board.ballCount, board.ballHolder.Ball));
        run.Stage.Pointer.Move(new Vec(200, 100));
        run.Player.Play(0.4f);
        // The barrel still points straight up while no ball is loaded, and turns towards the
        // pointer on the right only after the reload.
        Assert.Equal(0, board.cannonController.Barrel.Turn);
        run.Until(() => board.cannonController.CanFire);
        run.Player.Play(0.3f);
        Assert.InRange(board.cannonController.Barrel.Turn, 300, 350);
    }

    [Fact]
    public void The_hand_shows_the_spare_ball_when_only_that_would_pop_something_until_it_was_used()
    {
        using var run = new ArcadeRun(Tower);
        var hand = run.Stage.Find.All<Hand>().First();
        var spare = run.Find<ExchangeBall>();
        run.Player.Fire(76);
        run.Until(() => hand.Object is { Shown: true, Alpha: 1 });
        Assert.Equal(spare.Dish.WorldAt, hand.Object.WorldAt);
        run.Do("tap swap; wait 0.5");
        Assert.False(hand.Object.Shown);

        // The swap still counts after a restart of the level, so the same shot must not bring the
        // hand back.
        run.Do("tap again-key; wait 0.5");
        run.Player.Fire(76);
        run.Do("wait 2");
        Assert.False(hand.Object.Shown);
    }

    /// <summary>
    /// The list has ten levels, 0 to 9, so -1 and 10 lie just outside it.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(10)]
    public void A_stored_level_outside_the_list_is_the_first_and_pays_as_that(int stored)
    {
        using var run = new ArcadeRun(Wash, stored);
        run.Player.FireSolution();
        Assert.Equal(5, run.Collect());
    }
}
