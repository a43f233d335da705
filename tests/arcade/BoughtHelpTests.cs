/*
 * Buys help in a level, then leaves it in three ways and starts it again after each, all in one
 * run. Two snapshots are compared throughout: Help for what the purchase gave, Stock for what the
 * player has left to pay with.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class BoughtHelpTests
{
    const string Walk = "tap walk-key; wait 0.5";

    [Theory]
    [InlineData(2, Walk, "start-again")]
    [InlineData(11, Walk, "start-again")]
    [InlineData(11, "tap Hint-Button; wait 2", "start-again")]
    [InlineData(12, Walk, "start-again")]
    public void Help_that_was_paid_for_is_there_until_the_level_is_won(int state, string buy, string again)
    {
        using var run = ArcadeRun.AtLevel(state, 5);
        var (none, full) = (Help(run), Stock(run));
        run.Do(buy);
        var (bought, left) = (Help(run), Stock(run));
        // Without this, a purchase that did nothing would pass the comparisons below.
        Assert.NotEqual((none, full), (bought, left));
        foreach (string end in (string[])["home", "close", "kill"])
        {
            run.LeaveAndReturn(end);
            run.Player.Play(2);
            Assert.Equal((end, bought, left), (end, Help(run), Stock(run)));
            run.Do($"tap {again}; wait 2");
            Assert.Equal((again, bought, left), (again, Help(run), Stock(run)));
        }
        // The loop ended with a restart of the level, so the solution begins at its first move.
        run.PlaySolution(half: 1);
        run.PlaySolution(half: 2);
        run.Collect();
        run.Player.Play(5);
        // Winning uses the help up, and the price isn't paid back.
        Assert.Equal((none, left), (Help(run), Stock(run)));
    }

    /// <summary>The walkthrough's price, and whether the hint shows anything.</summary>
    static string Help(ArcadeRun run)
    {
        // A game without such a hint counts as showing none.
        var arrows = run.Stage.Find.First<Zeza_Common.Earned_Coins.P11.Hint>()?.Object.Children.Where(arrow => arrow.Shown) ?? [];
        return $"{run.Find<Walkthrough>().PriceText.Text}, {arrows.Any()}";
    }

    static (int Gold, int Arrows) Stock(ArcadeRun run) =>
        (run.Record.GoldCoinCount, run.Stage.Prefs.Int(Zeza_Common.Earned_Coins.P11.MainManager.HintKey));
}
