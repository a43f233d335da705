/*
 * Plays the merging game on its tray of 19 cells, where three or more joined pieces of one value
 * become one of the next value, and eights vanish. Moves are written as value@cell; Place lays
 * them and Board writes the taken cells back in the same form, so tests compare plain strings.
 * Taps and drags use canvas places: the saucer is at 440,-50, cell 0 at -116,215 and the middle
 * cell, 9, at 0,0.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common.ExtraHex;

namespace Zeza.Tests;

// Cells count row by row: 0-2, 3-6, 7-11, 12-15, 16-18.
public sealed class TrayTests
{
    static void Place(ArcadeRun run, string moves)
    {
        foreach (int[] move in moves.Split(' ').Select(move => move.Split('@').Select(int.Parse).ToArray())) TrayMoment.Place(run.Player, move[0], move[1]);
    }

    /// <summary>
    /// Fills all 19 cells without two equal pieces touching, so nothing merges and the round is
    /// lost.
    /// </summary>
    internal static void Fill(ArcadeRun run) => Place(run, "1@0 2@1 3@2 4@3 5@4 6@5 7@6 2@7 3@8 4@9 2@10 3@11 5@12 6@13 7@14 4@15 2@16 3@17 5@18");

    static string Board(Manager game) =>
        string.Join(' ', game.allPoints.Index().Where(cell => !cell.Item.isEmpty).Select(cell => $"{cell.Item.card!.value}@{cell.Index}"));

    /// <summary>
    /// The longest chain: the 1s become 2@9, which joins the 2s at 10 and 11 into 3@9, which joins
    /// the 3s at 13 and 14 into 4@9, three links for three stars. Five joined pieces are still one
    /// link.
    /// </summary>
    [Theory]
    [InlineData("1@7 1@8", "1@7 1@8", 0)]
    [InlineData("1@7 1@9 1@8", "2@8", 1)]
    [InlineData("1@7 1@8 2@9 1@10", "1@7 1@8 2@9 1@10", 0)]
    [InlineData("1@7 1@8 1@10 1@11 1@9", "2@9", 1)]
    [InlineData("3@14 3@13 2@10 2@11 1@7 1@8 1@9", "4@9", 3)]
    [InlineData("8@7 8@8 8@9", "", 1)]
    [InlineData("1@7 2@7", "1@7", 0)]
    public void Three_joined_pieces_become_one_and_each_link_pays(string moves, string board, int stars)
    {
        using var run = new ArcadeRun(8);
        var game = run.Find<Manager>();
        Place(run, moves);
        run.Until(() => game.canPlay);
        Assert.Equal((board, stars), (Board(game), run.Stars));

        // Nothing came after it, and the game goes on with a piece on the saucer.
        run.Do($"wait 3; text star-counter {stars}; drag 440,-50 -116,215");
        Assert.Equal(stars, run.Stars);
        Assert.False(game.allPoints[0].isEmpty);
    }

    [Fact]
    public void A_tap_on_an_empty_cell_sends_the_piece_there()
    {
        using var run = new ArcadeRun(8);
        var game = run.Find<Manager>();
        // The second tap hits cell 9, which is taken by then, and must do nothing.
        foreach (string at in (string[])["0,0", "0,0", "116,0"])
        {
            game.spwanObjects(1);
            run.Do($"tap {at}; wait 0.5");
        }
        Assert.Equal("1@9 1@10", Board(game));
    }

    [Fact]
    public void A_piece_that_was_laid_down_lies_there_for_good()
    {
        using var run = new ArcadeRun(8);
        var game = run.Find<Manager>();
        run.Do("drag 440,-50 -116,215; wait 0.5");
        string board = Board(game);
        run.Do("drag -116,215 116,0; wait 0.5");
        Assert.Equal(board, Board(game));
    }

    [Fact]
    public void A_second_finger_sends_no_piece_that_the_first_one_holds()
    {
        using var run = new ArcadeRun(8);
        var game = run.Find<Manager>();
        Vec saucer = game.SpwanedObject!.Object.CanvasAt, goal = game.allPoints[0].Object.CanvasAt, other = game.allPoints[9].Object.CanvasAt;
        run.Stage.Pointer.Press(saucer, touch: 1);
        run.Player.Frame();
        // Finger 2 taps a free cell while finger 1 holds the piece; it may go only where finger 1
        // lets go.
        run.Stage.Pointer.Press(other, touch: 2);
        run.Player.Frame();
        run.Stage.Pointer.Release(other, touch: 2);
        run.Player.Play(0.5f);
        run.Stage.Pointer.Release(goal, touch: 1);
        run.Player.Play(0.5f);
        Assert.Equal([0], game.allPoints.Index().Where(cell => !cell.Item.isEmpty).Select(cell => cell.Index));
    }

    [Fact]
    public void A_full_tray_is_lost_unless_the_last_piece_merges_and_then_begins_anew()
    {
        using var run = new ArcadeRun(8);
        var game = run.Find<Manager>();
        // The last move fills the tray but joins three 1s into 2@2, which frees cells 0 and 1 and
        // pays the star still counted at the end. Then 1@0 3@1 fills it without a merge.
        Place(run, "1@0 1@1 4@3 5@4 6@5 7@6 2@7 3@8 4@9 2@10 3@11 5@12 6@13 7@14 4@15 2@16 3@17 5@18 1@2");
        run.Do("wait 2; hidden restart");
        Place(run, "1@0 3@1");
        run.Do("wait restart");
        Assert.Null(game.SpwanedObject);

        run.Do("wait 0.4; key enter; wait 0.5; hidden restart; text score 0");
        Assert.Equal("", Board(game));
        Assert.Single(run.Stage.Find.All<Card>());
        Assert.Equal(1, run.Stars);
    }
}
