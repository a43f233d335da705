/*
 * Plays the quilt game, opened as state 10, with a simulated pointer and checks sewing, hints, the
 * clock, pausing and saved progress. At seeds the preferences before the game starts, Carry drags
 * one piece and waits until it settles, and Sew repeats Carry for the pieces of the solution. The
 * tests then read the live MainController and TileRegion, whose pieces are replaced when the next
 * quilt loads, so anything needed from a solved quilt must be taken before that.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common.Quilt;

namespace Zeza.Tests;

public sealed class QuiltTests
{
    /// <summary>
    /// The preferences are written in prepare so that the game finds them when it starts. Level
    /// counts from 1 within its world: world 2, level 5 is the quilt labelled 5 + 60 * 1 = 65.
    /// </summary>
    static ArcadeRun At(int world, int level, int hints = 2) => new(10, prepare: run =>
    {
        run.Stage.Prefs.Set("world", world);
        run.Stage.Prefs.Set("level", level);
        run.Stage.Prefs.Set("hint_10", hints);
    });

    /// <summary>
    /// Aims the piece at a cell, shifted by beside in world units. It returns once the piece rests
    /// either on the board or back at the bottom, so a refused drop ends quietly and the caller
    /// must check the status.
    /// </summary>
    internal static void Carry(ArcadeRun run, Piece piece, Cell to, Vec beside = default)
    {
        run.Stage.Pointer.Press(piece.Object.CanvasAt);
        run.Player.Frame();
        // The goal is worked out a frame after the press, with the piece already in hand. A held
        // piece hangs above the pointer, so the pointer must go somewhere other than the target
        // cell itself.
        var goal = QuiltMoment.PointerFor(piece, run.Find<TileRegion>().WorldOf(to) + beside);
        run.Stage.Pointer.Move(goal);
        run.Player.Frame();
        run.Stage.Pointer.Release(goal);
        run.Until(() => piece.status is Piece.Status.OnBoard or Piece.Status.OnBottom);
    }

    static void Sew(ArcadeRun run)
    {
        // Extra pieces are left lying, since a quilt is won without them. The others go to the
        // first cell of their own patch.
        foreach (var piece in run.Find<TileRegion>().pieces.FindAll(piece => !piece.Patch.IsExtra)) Carry(run, piece, piece.Patch.Cells[0]);
    }

    /// <summary>
    /// Worlds hold 60 numbers, but 59 wins lead out of one: after quilt 59 of world 1 comes 61,
    /// with a stored state of 1 * 60 - 1 = 59. World 4 wraps round to quilt 1 and state 0.
    /// </summary>
    [Theory]
    [InlineData(1, " 61")]
    [InlineData(2, " 121")]
    [InlineData(3, " 181")]
    [InlineData(4, " 1")]
    public void Every_quilt_of_a_world_is_sewn(int world, string next)
    {
        using var run = At(world, 1);
        var game = run.Find<MainController>();
        for (int level = 1; level <= 59; level++)
        {
            Assert.Equal($" {level + 60 * (world - 1)}", game.levelText.Text);
            Sew(run);
            run.Until(() => run.Won);
            Assert.Equal(3, run.Shell.collectValue);
            // Hiding the panel by hand skips the collecting; canPlay then tells that the next
            // quilt accepts input, which Sew relies on.
            run.Shell.winPanel.Object.Hide();
            run.Until(() => game.canPlay);
        }
        Assert.Equal(next, game.levelText.Text);
        Assert.Equal(world == 4 ? 0 : world * 60 - 1, run.Host.GetCurrentEarnedCoinsPuzzleState());
    }

    [Fact]
    public void The_second_quilt_is_centred_and_outlives_a_kill()
    {
        using var run = new ArcadeRun(10);
        Assert.Equal("x2", run.Find<MainController>().HintText.Text);
        // Idling for 31 seconds costs the third star, so the win below pays two.
        run.Player.Play(31);
        Sew(run);
        Assert.Equal(2, run.Collect());
        var region = run.Find<TileRegion>();
        // The mean of the cells covered by the pieces, taken to world space, must coincide with
        // the centre of the parent.
        var middle = region.Object.ToWorld(Cell.Middle(region.pieces.SelectMany(piece => piece.Patch.Cells)));
        Assert.True(Vec.Distance(middle, region.Object.Parent!.WorldAt) < 0.01f);
        run.KillAndRestart();
        Assert.Equal(" 2", run.Find<MainController>().levelText.Text);
    }

    [Fact]
    public void The_clock_runs_on_during_tea_and_when_one_starts_again()
    {
        using var run = new ArcadeRun(10);
        var game = run.Find<MainController>();
        // The hand shows up after 20 idle seconds and goes away during the pause. The clock counts
        // both waits, 20 + 60 = 80, and starting again does not set it back.
        run.Do("wait 20; see hand/glove; tap pause; wait 60; hidden hand/glove");
        Assert.InRange(game.currentTime, 80, 82);
        run.Do("tap tea/again; wait 2");
        Assert.InRange(game.currentTime, 82, 85);
    }

    [Fact]
    public void A_solved_quilt_fades_behind_the_stars_and_the_clock_of_the_next_one_runs()
    {
        using var run = new ArcadeRun(10);
        var game = run.Find<MainController>();
        Sew(run);
        Assert.True(run.Shell.winPanel.Active);
        // ToList keeps hold of the solved quilt's tiles, because the region gets new pieces while
        // the win panel is still open.
        var tiles = run.Find<TileRegion>().pieces.SelectMany(piece => piece.tiles).ToList();
        // The fade is staggered by 0.03 seconds a tile with 0.9 seconds on top: 20 tiles need 20 *
        // 0.03 + 0.9 = 1.5 seconds.
        run.Player.Play(tiles.Count * 0.03f + 0.9f);
        Assert.All(tiles, tile => Assert.Equal(0, tile.Object.Alpha));
        run.Do("wait 5; see collect; text level \" 2\"");
        // About 5 seconds on the clock after waiting 5 shows that it began anew with the second
        // quilt, although nothing has been collected.
        Assert.InRange(game.currentTime, 4.5f, 5.5f);
    }

    [Fact]
    public void Who_goes_home_as_soon_as_the_stars_come_finds_the_next_quilt()
    {
        using var run = new ArcadeRun(10);
        Sew(run);
        run.Until(() => run.Shell.winPanel.Active);
        // Leaving without collecting must still bank the three stars and the step to quilt 2.
        run.Do("tap home");
        run.Open(10);
        Assert.Equal((3, " 2"), (run.Stars, run.Find<MainController>().levelText.Text));
    }

    [Fact]
    public void Hints_run_out_and_a_poster_gives_one()
    {
        using var run = At(2, 5);
        run.Do("tap hint; wait 0.5; tap hint; wait 0.5");
        Assert.Equal(2, run.Find<TileRegion>().hintPieces.Count);
        // The third tap finds the stock of two used up. The reward must then lead to exactly one
        // hint, so the empty tap may not push the count below zero.
        run.Do("tap hint; wait 0.5");
        run.Find<EarnedCoinStore>().GiveWatchAdsReward();
        Assert.Equal("x1", run.Find<MainController>().HintText.Text);
    }

    [Fact]
    public void A_twin_may_lie_in_the_others_place_and_only_what_is_shown_is_charged()
    {
        using var run = At(1, 1, hints: 5);
        var region = run.Find<TileRegion>();
        // Pieces 0 and 1 are both two cells high and can stand in for each other. The last pair of
        // each piece entry is not one of its cells: 3,0 and 6,0 do not occur in positions.
        region.Load(new GameLevel { positions = "0,0|0,1|1,0|1,1|2,0", pieces = "0,0-0,1-0,0|1,0-1,1-3,0|2,0-6,0" });
        run.Do("wait 0.5; tap hint; wait 0.5");
        Carry(run, region.pieces[0], new Cell(1, 0));
        // Piece 0 now lies in its twin's place, so the hint for piece 1 must point to the free
        // cell 0,0. The last tap has nothing left to show: four taps give three hints, and 5 - 3 =
        // 2 remain.
        run.Do("tap hint; wait 0.5; tap hint; wait 0.5; tap hint; wait 0.5");
        Assert.Equal([(0, new Cell(0, 0)), (1, new Cell(0, 0)), (2, new Cell(2, 0))], region.hintPieces.Select(hint => (hint.id, hint.Patch.Cells[0])));
        Assert.Equal(2, GameState.HintCount);
    }

    [Fact]
    public void Who_does_as_the_hand_shows_sews_the_first_piece()
    {
        using var run = new ArcadeRun(10);
        var piece = run.Find<TileRegion>().pieces[0];
        Vec from = piece.Object.CanvasAt, to = from;
        // Follows the hand for 150 frames and keeps its farthest point from the piece, which is
        // where the shown drag ends.
        for (int frame = 0; frame < 150; frame++)
        {
            run.Player.Frame();
            var hand = run.Find<MainController>().Hand.Object.CanvasAt;
            if (Vec.Distance(from, hand) > Vec.Distance(from, to)) to = hand;
        }
        run.Player.Drag(from, () => to);
        run.Player.Play(1);
        Assert.Equal(piece.Patch.Cells, piece.boardPositions);
    }

    [Fact]
    public void A_piece_hangs_above_the_pointer_and_a_mere_tap_sends_it_home()
    {
        using var run = At(1, 1);
        var piece = run.Find<TileRegion>().pieces[0];
        Carry(run, piece, piece.Patch.Cells[0]);
        var at = piece.Object.CanvasAt;
        run.Stage.Pointer.Press(at);
        run.Player.Play(0.2f);
        // The piece must rise by more than 25 canvas units while held, so that the finger does not
        // cover it.
        Assert.True(piece.Object.CanvasAt.Y > at.Y + 25);
        run.Stage.Pointer.Release(at);
        run.Player.Play(1);
        Assert.Equal(Piece.Status.OnBottom, piece.status);
    }

    [Fact]
    public void What_does_not_fit_goes_back_and_the_pause_replays()
    {
        using var run = At(1, 1);
        var (first, second) = (run.Find<TileRegion>().pieces[0], run.Find<TileRegion>().pieces[1]);
        // A drop 0.2 units off the cell still snaps into place. The second piece is then refused
        // because that cell is taken, and its attempt does not count as a move.
        Carry(run, first, first.Patch.Cells[0], beside: new Vec(0.2f, 0));
        Carry(run, second, first.Patch.Cells[0]);
        Assert.Equal((Piece.Status.OnBoard, Piece.Status.OnBottom, "1"), (first.status, second.status, run.Find<MainController>().moveText.Text));
        run.Do("tap pause; wait 0.5");
        run.Stage.Keys.Press(Key.Back);
        run.Player.Play(0.5f);
        Assert.Null(PageKeys.Topmost);
        run.Do("tap pause; wait 0.5; tap again; wait 1.5");
        Assert.Null(PageKeys.Topmost);
        Assert.Equal((Piece.Status.OnBottom, "0"), (first.status, run.Find<MainController>().moveText.Text));
    }

    [Fact]
    public void Spoilt_preferences_mean_the_first_quilt_and_no_hints()
    {
        // World 7, level 60 and -3 hints all lie outside what the game accepts; it falls back to
        // quilt 1 and no hints instead of failing.
        using var run = At(7, 60, hints: -3);
        Assert.Equal((" 1", "x0"), (run.Find<MainController>().levelText.Text, run.Find<MainController>().HintText.Text));
    }

    /// <summary>
    /// In turn: a position that is no pair of numbers, a cell no piece covers, a cell named twice,
    /// and a piece without its last pair.
    /// </summary>
    [Theory]
    [InlineData("0,0|x", "0,0-0,0")]
    [InlineData("0,0|0,1", "0,0-0,0")]
    [InlineData("0,0|0,0,s", "0,0-0,0")]
    [InlineData("0,0", "0,0")]
    public void A_level_that_cannot_be_sewn_is_refused(string positions, string pieces) =>
        Assert.NotEmpty(new GameLevel { positions = positions, pieces = pieces }.Check());

    /// <summary>
    /// With 100 as the limit the pay drops exactly at 26 and at 51; the values just below still
    /// earn the higher pay.
    /// </summary>
    [Theory]
    [InlineData(25.9f, 3)]
    [InlineData(26, 2)]
    [InlineData(50.9f, 2)]
    [InlineData(51, 1)]
    public void Pay_falls_with_the_time_taken(float taken, int stars) => Assert.Equal(stars, MainController.CoinCalculationBasedOnTime(taken, 100));
}
