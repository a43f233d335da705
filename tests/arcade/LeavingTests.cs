/*
 * Plays a game to some point, has the run leave by a named way and return, and then looks at what
 * was kept. Unfinished play, such as open cards or lost tries, must be gone, while a finished
 * level keeps its stars even if the player left before collecting them.
 */
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Who leaves a level before it is won begins it anew; one that is won stays won, however he leaves.</summary>
public sealed class LeavingTests
{
    [Theory]
    [InlineData(1, "home")]
    [InlineData(5, "kill")]
    [InlineData(15, "close")]
    public void All_tags_are_closed_again(int state, string end)
    {
        using var run = new ArcadeRun(state, progress: 3);
        // Looked up at each call, because the return may bring another manager than the one whose
        // cards were turned.
        Zeza_Common.Earn_Coins_P1.Manager Game() => run.Find<Zeza_Common.Earn_Coins_P1.Manager>();
        run.Player.Play(0.9f);
        CardsTests.Turn(run.Player, Game().Cards.OrderBy(card => card.id).Take(5));
        run.LeaveAndReturn(end);
        Assert.DoesNotContain(Game().Cards, card => card.isOpened);
        run.Do("text level 3");
    }

    [Theory]
    [InlineData(2, "home")]
    [InlineData(3, "kill")]
    [InlineData(12, "close")]
    public void Lost_tries_are_forgotten(int state, string end)
    {
        using var run = new ArcadeRun(state);
        if (state == 12) run.Do("tap understood; wait 0.3");
        if (state == 3) RoasteryTests.LoseTry(run);
        else run.Do("tap start-again; wait 0.5");
        run.LeaveAndReturn(end);
        run.PlayToTheLastMove();
        // A level pays 3 when no try was lost, so a remembered one would show as a lower pay.
        Assert.Equal(3, run.Collect());
    }

    /// <summary>
    /// Ten games, three ways out and two delays make 60 cases. With 0 the player leaves right at
    /// the last move, with 0.8 shortly after it.
    /// </summary>
    public static TheoryData<int, string, float> WaysOut =>
    [
        .. from state in new[] { 1, 2, 3, 4, 5, 10, 11, 12, 15, 16 }
           from end in new[] { "escape", "close", "kill" }
           from later in new[] { 0, 0.8f }
           select (state, end, later),
    ];

    [Theory, MemberData(nameof(WaysOut))]
    public void A_level_counts_from_its_last_move_on_however_the_player_leaves(int state, string end, float later)
    {
        using var run = new ArcadeRun(state);
        run.PlayToTheLastMove();
        run.Player.Play(later);
        int stars = run.Host.KeptStars;
        Assert.InRange(stars, 1, 25);
        run.LeaveAndReturn(end);
        // After a kill the win is shown again and has to be collected; by the other ways the stars
        // are credited without that.
        if (end == "kill") Assert.Equal(stars, run.Collect());
        run.Player.Play(3);
        Assert.Equal((false, stars), (run.Won, run.Stars));
        Assert.Equal("2", run.Stage.Find.ByName("level")!.Find("t-number")!.Get<Label>()!.Text.Trim());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(10)]
    [InlineData(11)]
    [InlineData(12)]
    public void A_win_that_was_cut_off_is_paid_once_and_then_comes_the_next_level(int state)
    {
        using var run = new ArcadeRun(state);
        run.PlayToTheLastMove();
        run.Until(() => run.Won);
        int stars = run.Shell.collectValue;
        run.KillAndRestart();
        run.Until(() => run.Won);
        run.Do("wait 0.4; tap collect; wait 0.3");
        // The first kill came before collecting, this one 0.3 seconds after it. A win paid at both
        // times would make run.Stars larger than stars.
        run.KillAndRestart();
        run.Player.Play(3);
        Assert.Equal((false, stars), (run.Won, run.Stars));
        Assert.Equal("2", run.Stage.Find.ByName("level")!.Find("t-number")!.Get<Label>()!.Text.Trim());
    }
}
