/*
 * Plays the endless bubble game, number 9, whose board starts with six rows of 19 balls and gets
 * new rows from above after three misses or when its top row grows thin. xUnit makes a new
 * instance for each test case, so run and board are fresh. Paint recolours the field right before
 * a shot, often with the colour of the loaded ball, and FireAndWait returns when the next ball is
 * there.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

public sealed class EndlessBubblesTests : IDisposable
{
    readonly ArcadeRun run = new(9);
    readonly BallShooterManager board;

    public EndlessBubblesTests() => board = run.Find<BallShooterManager>();

    public void Dispose() => run.Dispose();

    int Deepest => board.Field.Taken.Max(cell => cell.Row);

    // The board's own colours are random, so a test paints over them.
    void Paint(Func<HexCell, bool> where, BallColors colour)
    {
        // ToList copies the cells first, as Put changes the field that is being read.
        foreach (var cell in board.Field.Taken.Where(where).ToList()) board.Field.Put(cell, colour);
    }

    void FireAndWait(int angle)
    {
        run.Player.Fire(angle);
        run.Until(() => board.ballHolder.isballSpawned);
    }

    /// <summary>
    /// An all pink field gives the shot nothing to join, as long as the loaded ball isn't pink
    /// itself.
    /// </summary>
    void Miss(int angle)
    {
        Paint(_ => true, BallColors.Pink);
        FireAndWait(angle);
    }

    [Fact]
    public void Nothing_flies_before_the_start_and_three_misses_lower_the_board()
    {
        run.Do("tap 0,150; wait 1");
        Assert.Equal(6 * 19, board.Field.Taken.Count);
        run.Do("tap start");
        Miss(60);
        Miss(90);
        Assert.Equal([1, 1, 0], board.Lamps.Select(lamp => MathF.Round(lamp.Alpha)));
        Assert.Equal(6, Deepest);
        Miss(120);
        // Two full rows came in on top: 8 * 19 balls and the three missed ones, the lowest moved
        // from row 6 to 8, and the count of misses is 0 again.
        Assert.Equal((8 * 19 + 3, 8, 0), (board.Field.Taken.Count, Deepest, board.ballCount));
    }

    [Theory]
    [InlineData(5, 1, 5 * 19)]
    [InlineData(4, 2, 4 * 19)]
    public void A_pop_pays_a_star_a_drop_another_and_misses_are_forgiven(int row, int stars, int left)
    {
        run.Do("tap start");
        Miss(60);
        Paint(_ => true, BallColors.Pink);
        // For row 4 a patch of row 5 links the shot to it; both pop, and the rest of row 5 drops
        // for the second star. For row 5 the missed ball below is painted to pop as well, so
        // nothing is left to drop.
        Paint(cell => cell.Row == row || cell.Row == 5 && cell.X is > 10 and < 26, board.ballHolder.Ball!.Color);
        Paint(cell => cell.Row == 6 && row == 5, board.ballHolder.Ball!.Color);
        int before = run.Stars;
        FireAndWait(90);
        Assert.Equal((stars, $"{stars}", left, 0), (run.Stars - before, board.coinCountText.Text, board.Field.Taken.Count, board.ballCount));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void A_top_row_of_fewer_than_ten_brings_new_rows(int popped, bool lowered)
    {
        run.Do("tap start");
        Paint(_ => true, BallColors.Pink);
        // The painted path leads from row 5 up the column at X 18 and 19 to the top row. If 9 pop
        // there, 10 of 19 stay; if 10 pop, only 9 stay and new rows come.
        Paint(cell => cell.Row == 0 && cell.X < 2 * popped || cell.X is 18 or 19 && cell.Row > 0 || cell.Row == 5, board.ballHolder.Ball!.Color);
        Paint(cell => cell.Row == 1 && cell.X == 17, board.ballHolder.Ball!.Color);
        FireAndWait(90);
        Assert.Equal(lowered ? 19 : 10, board.Field.Taken.Count(cell => cell.Row == 0));
    }

    [Fact]
    public void Five_hundred_shots_never_lack_a_ball_or_share_a_cell_and_a_lost_run_begins_anew()
    {
        run.Do("tap start");
        int losses = 0;
        for (int shot = 0; shot < 500; shot++)
        {
            FireAndWait((30 + shot * 47 % 121) * (shot % 7 == 0 ? -1 : 1));
            Assert.NotNull(board.ballHolder.Ball);
            var seen = board.Sheet.Children.Where(ball => ball.Shown).Select(ball => board.Space.Grid.CellAt(ball.At)).ToHashSet();
            // Each cell the field calls taken must show a ball; two balls drawn in one cell would
            // leave another without.
            Assert.Subset(seen, board.Field.Taken.ToHashSet());
            Assert.Empty(board.Field.Floating());
            if (!board.Field.ReachesLine) continue;

            losses++;
            run.Until(() => run.Shell.RestartPanelObj!.Active);
            Assert.False(board.cannonController.isPlayable);
            run.Do("wait 1.1; key enter; wait 0.5");
            Assert.Equal((6 * 19, 6 * 19, "0"), (board.Field.Taken.Count, board.Sheet.Children.Count(ball => ball.Shown), board.coinCountText.Text));
        }
        // Without a loss the restart above would have gone untested.
        Assert.NotEqual(0, losses);
    }
}
