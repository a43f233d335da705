/*
 * Tests a puzzle in which a crate is turned left, turned right or flipped, with a limited number
 * of moves. Press is how buttons are tapped for a whole list of moves: it waits after each until
 * the crate is at rest, so the next tap doesn't fall into a turn. The tests then read the outcome
 * from the Manager, from what Collect returns and from the record, and wait for TakesMove before
 * they go on with the next level.
 */
using Zeza.Engine;
using Zeza.ExtraPuzzle_2;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class PlumsTests
{
    static void Press(ArcadeRun run, params IEnumerable<string> moves)
    {
        var game = run.Find<Manager>();
        foreach (string move in moves)
        {
            run.Do($"tap {move}");
            run.Until(() => !game.isMoving);
        }
    }

    /// <summary>
    /// Gives a move other than the one named: a left turn in place of a flip, and a flip in place
    /// of either turn.
    /// </summary>
    static string Wrong(string move) => move == Manager.Flip ? Manager.TurnLeft : Manager.Flip;

    [Fact]
    public void Every_level_is_won_by_its_solution_and_after_the_last_comes_the_first()
    {
        using var run = new ArcadeRun(2);
        var game = run.Find<Manager>();
        for (int level = 0; level < 30; level++)
        {
            Assert.Equal(level, game.levelIndex);
            Press(run, game.Level!.Steps);
            Assert.Equal(3, run.Collect());
            run.Until(() => game.TakesMove);
        }
        // After index 29, both the game and the kept state must be back at 0.
        Assert.Equal((0, 0), (game.levelIndex, run.Host.GetCurrentEarnedCoinsPuzzleState()));
    }

    /// <summary>
    /// A level pays 3 without a restart, 2 after one and 1 after three.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 1)]
    public void Restarts_lower_the_pay_even_in_the_middle_of_a_turn(int restarts, int pay)
    {
        using var run = new ArcadeRun(2, progress: 7);
        // The crate is still turning 0.2 seconds after the tap, so the restart cuts into the move.
        for (int i = 0; i < restarts; i++) run.Do("tap flip; wait 0.2; tap start-again");
        Press(run, run.Find<Manager>().Level!.Steps);
        Assert.Equal(pay, run.Collect());
        run.Until(() => run.Find<Manager>().TakesMove);
        run.KillAndRestart();
        Assert.Equal(8, run.Find<Manager>().levelIndex);
    }

    [Fact]
    public void An_emptied_crate_can_be_filled_again_but_a_solved_one_pays_only_once()
    {
        using var run = new ArcadeRun(2, progress: 7);
        var game = run.Find<Manager>();
        game.skipGame();
        run.Do("tap start-again");
        Press(run, game.Level!.Steps);
        // The level is solved by now, so neither button may open it again. The restart made before
        // solving it still counts and leaves a pay of 2.
        run.Do("tap start-again; tap walk-key");
        Assert.False(game.TakesMove);
        Assert.Equal(2, run.Collect());
        run.Until(() => game.TakesMove);
        Assert.Equal((8, 2), (game.levelIndex, run.Stars));
    }

    [Fact]
    public void Drags_make_the_moves_and_a_click_makes_none()
    {
        using var run = new ArcadeRun(2, progress: 29);
        var game = run.Find<Manager>();
        run.Player.Tap(Vec.Zero);
        Assert.Equal(game.Level!.Moves, game.CurrentMove);
        foreach (string move in game.Level.Steps)
        {
            // A drag to the right turns left, one to the left turns right, and a slanting one
            // flips.
            run.Player.Drag(Vec.Zero, () => 90 * move switch { Manager.TurnLeft => Vec.Right, Manager.TurnRight => Vec.Left, _ => Vec.One });
            run.Until(() => !game.isMoving);
        }
        Assert.Equal(3, run.Collect());
    }

    [Fact]
    public void Out_of_moves_a_posters_reward_gives_three_more()
    {
        using var run = new ArcadeRun(2, progress: 11);
        var game = run.Find<Manager>();
        // One press more than there are moves: the count must stop at 0 and not go below it.
        Press(run, Enumerable.Repeat(Manager.Flip, game.CurrentMove + 1));
        Assert.Equal(0, game.CurrentMove);
        run.Until(() => run.Shell.OutOfMovesObj.Active);
        run.Do("wait 0.5; tap more; wait 0.5");
        Orun_Plix.DataManager.Instance.GiveEarnedCoinsRewardWatchAds.Raise();
        run.Player.Play(0.5f);
        Press(run, Manager.Flip);
        // The reward gave 3 moves, and this flip has used one.
        Assert.Equal(2, game.CurrentMove);
    }

    [Fact]
    public void A_walkthrough_is_paid_once_and_leads_for_as_long_as_it_is_followed()
    {
        using var run = new ArcadeRun(2, progress: 14, prepare: fresh => fresh.Record.GoldCoinCount = 9);
        var (game, walk) = (run.Find<Manager>(), run.Find<Walkthrough>());
        run.Do("tap walk-key; wait 0.5");
        // Leaving the shown way ends the lead, so Next is null. The level's walkthrough is paid by
        // now, and the key brings it back without a second charge: 9 coins less 5 leave 4.
        Press(run, Wrong(walk.Next!));
        Assert.Null(walk.Next);

        run.Do("tap walk-key");
        run.Follow(_ =>
        {
            run.Player.Tap(run.Find<Hand>().Object.CanvasAt);
            run.Until(() => !game.isMoving);
        });
        Assert.Equal(3, run.Collect());
        Assert.Equal(4, run.Record.GoldCoinCount);

        run.Until(() => game.TakesMove);
        // On the new level 4 coins don't reach the price of 5, so the key merely moves; nothing is
        // taken and no step is shown.
        run.Do("tap walk-key");
        Assert.True(run.Stage.Tweens.IsMoving(walk.Key));
        Assert.Equal((4, null), (run.Record.GoldCoinCount, walk.Next));
    }

    /// <summary>
    /// With one 0 left in the string the stars go to the pig; with six ones they go to the podium.
    /// </summary>
    [Theory]
    [InlineData("111110", "pig", "podium")]
    [InlineData("111111", "podium", "pig")]
    public void Stars_that_are_won_go_to_the_pig_until_it_has_given_all(string collected, string goal, string other)
    {
        using var run = new ArcadeRun(2, prepare: fresh => fresh.Record.PiggyBankFreeReward1 = collected);
        run.Do($"wait 1; tap left; wait collect; wait 0.4; see win/{goal}; hidden win/{other}");
    }

    /// <summary>
    /// Rows are parted by slashes. The second crate is three wide and two high, so one side is odd
    /// and the other even; the third holds an x, which is no known sign.
    /// </summary>
    [Theory]
    [InlineData("1.1/.#./.1.", "gap")]
    [InlineData("111/...", "both even")]
    [InlineData("1x/..", "unknown")]
    public void A_crate_that_fruit_cannot_fall_in_is_refused(string rows, string fault) => Assert.Contains(fault, LevelParent.FaultOf(rows.Split('/')));
}
