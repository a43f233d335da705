/*
 * Tests of puzzles in which buttons are pressed in a given order, driven by a player who taps by
 * number. Three small puzzles stand for three rules: a tune that is counted from 1, a panel that
 * asks for two orders in turn, and tiles without any order of their own. The tests open one, tap
 * it, and compare the lamps or the told end.
 */
using Zeza_Common;

namespace Zeza.Tests;

public sealed class OrderedClickTests : PuzzleBench
{
    /// <summary>Its tune only arms a lock.</summary>
    sealed class MusicBox : OrderedClick
    {
        protected override int CountsFrom => 1;
        protected override bool IsSolved => false;
    }

    sealed class Tiles : OrderedClick;

    /// <summary>Asks for two orders, one after the other.</summary>
    sealed class Panel : OrderedClick
    {
        /// <summary>
        /// False while the first order is asked for; Wanted reads it anew, so setting it swaps the
        /// order at once.
        /// </summary>
        bool second;

        protected override IReadOnlyList<int> Wanted => second ? [2, 0] : [0, 1];

        protected override void Advanced(int number)
        {
            // Leaves while an order is still incomplete, and in the second stage, whose completion
            // must stand so that the puzzle can end. After "0 1" the count goes back to 0 and [2,
            // 0] is asked for.
            if (second || !IsComplete) return;
            second = true;
            Count(0);
        }

        protected override void SetBack()
        {
            second = false;
            base.SetBack();
        }
    }

    [Theory]
    [InlineData("0 1", false)]
    [InlineData("0 1 2 0", true)]
    [InlineData("0 1 2 1 2 0", true)] // a slip clears only its own stage
    public void In_stages_only_the_last_order_ends_it(string presses, bool ends)
    {
        var panel = Open(new Panel { buttons = Row(3) });
        Tap(presses.Split(' ').Select(number => panel.buttons[int.Parse(number)]));
        Assert.Equal(ends, Ends());
    }

    /// <summary>
    /// The numbers in presses count from 1 as correctSequence does, hence the -1 when a button is
    /// looked up. Lamps follow the count of right presses, glows the buttons pressed: "2 4" lights
    /// two lamps, but glows 2 and 4.
    /// </summary>
    [Theory]
    [InlineData("2 4", "**-", "-*-*")]
    [InlineData("2 4 3", "---", "----")]
    [InlineData("2 2 4", "---", "----")] // the wrong press is no first one
    [InlineData("2 4 2 1", "***", "-*-*")] // one past the end
    public void Right_presses_light_lamps_and_a_wrong_one_clears_all(string presses, string lamps, string glows)
    {
        var box = Open(new MusicBox { buttons = Row(4), correctSequence = [2, 4, 2], Lamps = Lights(3), Glows = Lights(4) });
        Tap(presses.Split(' ').Select(number => box.buttons[int.Parse(number) - 1]));
        Assert.Equal((lamps, glows), (Lit(box.Lamps), Lit(box.Glows)));
        CloseAndOpen();
        Assert.Equal(lamps, Lit(box.Lamps));
        Host.SolvingReset();
        Assert.Equal("---", Lit(box.Lamps));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_an_order_the_list_is_one_and_the_lamps_say_where_it_ends(bool skipped)
    {
        var tiles = Open(new Tiles { buttons = Row(5), Lamps = Lights(3) });
        if (skipped) Host.SolvingSkip();
        else Tap(tiles.buttons);
        Assert.Equal((true, "***"), (Ends(), Lit(tiles.Lamps)));
    }
}
