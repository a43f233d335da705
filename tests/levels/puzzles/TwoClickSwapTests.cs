/*
 * Tests of puzzles in which two pieces change places, by two taps or by a drag. Books makes a
 * shelf of six on which swapping the first two wins; other swaps let a test look at movement
 * without ending the puzzle. Seen reads the order from the positions on screen and Chosen the
 * glowing pieces, so both judge what a player would see.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class TwoClickSwapTests : PuzzleBench
{
    sealed class Shelf(bool keeps) : TwoClickSwap
    {
        /// <summary>
        /// Decides what becomes of a move when the view closes: begun anew, or kept.
        /// </summary>
        protected override bool BeginsAnew => !keeps;
    }

    /// <summary>Six pieces, of which the first two are to change places.</summary>
    Shelf Books(SwapLayout layout = SwapLayout.Row, bool keeps = false) => new(keeps)
    {
        Layout = layout, Pieces = [.. Row(6).Select((button, place) => new SwapPiece { button = button, Winindex = place < 2 ? 1 - place : -1 })],
    };

    void Tap(Shelf shelf, params int[] pieces) => Tap(pieces.Select(piece => shelf.Pieces[piece].button));

    /// <summary>The pieces from left to right, as they are seen.</summary>
    static string Seen(Shelf shelf) => string.Concat(shelf.Pieces.Index().OrderBy(piece => piece.Item.button.Object.At.X).Select(piece => piece.Index));

    static string Chosen(Shelf shelf) => string.Concat(shelf.Pieces.Index().Where(piece => Glows(piece.Item.button.Object)).Select(piece => piece.Index));

    /// <summary>
    /// The pieces lie in one line on screen in all layouts, and it is their slot numbers that
    /// decide who is a neighbour. In the grid 1 and 4 are neighbours, three slots apart, while 2
    /// and 3 belong to different rows. In a ring the two ends meet.
    /// </summary>
    [Theory]
    [InlineData(SwapLayout.Row, "2 3", "013245", "")]
    [InlineData(SwapLayout.Row, "2 2", "012345", "2")]
    [InlineData(SwapLayout.Row, "0 5 4", "012345", "4")] // the wrong second tap is no first one
    [InlineData(SwapLayout.Row, "2 3 4 5", "013245", "")] // nothing counts while they slide
    [InlineData(SwapLayout.Ring, "0 5", "512340", "")]
    [InlineData(SwapLayout.Grid, "1 4", "042315", "")]
    [InlineData(SwapLayout.Grid, "2 3", "012345", "")] // the end of one row and the start of the next
    [InlineData(SwapLayout.AnyTwo, "5 1", "052341", "")]
    public void Neighbours_change_places(SwapLayout layout, string taps, string seen, string chosen)
    {
        var shelf = Open(Books(layout));
        Tap(shelf, [.. taps.Split(' ').Select(int.Parse)]);
        Assert.False(Ends());
        Assert.Equal((seen, chosen), (Seen(shelf), Chosen(shelf)));
    }

    /// <summary>
    /// Slots are 80 apart. A drag by 70 ends nearest to slot 3 and one by -90 nearest to slot 1,
    /// both neighbours of 2. By 20 the piece is still over its own slot, which makes it a tap, and
    /// 160 leads to slot 4, which is too far.
    /// </summary>
    [Theory]
    [InlineData(70, "013245", "")]
    [InlineData(-90, "021345", "")]
    [InlineData(20, "012345", "2")] // a shaky tap
    [InlineData(160, "012345", "")]
    public void A_drag_is_two_taps(float by, string seen, string chosen)
    {
        var shelf = Books();
        var from = Open(shelf).Pieces[2].button.Object.At;
        Drag(from, from + new Vec(by, 15));
        Assert.Equal((seen, chosen), (Seen(shelf), Chosen(shelf)));
        // The drag also strayed by 15 in height, so this shows that pieces come to rest exactly on
        // their slots.
        Assert.All(shelf.Pieces, piece => Assert.Equal(new Vec(piece.Slot * 80 - 480, 0), piece.button.Object.At));
    }

    /// <summary>
    /// Piece 2 is already chosen. A press that strays by 8 is still the second tap: 3 swaps with
    /// it, 2 stays chosen, and 5 is no neighbour and clears the choice. Having gone as far as 70,
    /// the press is a drag of its own, and ending at home it leaves 3 chosen instead of swapping.
    /// </summary>
    [Theory]
    [InlineData(3, 8, "013245", "")]
    [InlineData(2, 8, "012345", "2")]
    [InlineData(5, 8, "012345", "")]
    [InlineData(3, 70, "012345", "3")] // over the next slot and back
    public void A_click_that_slips_is_a_click(int piece, float farthest, string seen, string chosen)
    {
        var shelf = Open(Books());
        Tap(shelf, 2);
        var at = shelf.Pieces[piece].button.Object.At;
        Hold(at, at + new Vec(farthest, 0));
        Play(0.1f);
        Release(at + new Vec(8, 0));
        Assert.Equal((seen, chosen), (Seen(shelf), Chosen(shelf)));
    }

    [Fact]
    public void A_slide_is_heard_in_place_of_the_tap_and_goes_on_when_the_view_closes()
    {
        // Lists the sounds that play at this moment, so a tap's own sound beside the slide would
        // show up as a second name.
        string Heard() => string.Join(' ', Run.Stage.Mixer.Playing.Where(sound => sound.IsPlaying).Select(sound => Path.GetFileName(sound.Clip.Name)));
        Tap(Open(Books()), 2, 3);
        Assert.Equal("piece_slides.ogg", Heard());
        View.Hide();
        Play(0.1f);
        Assert.Equal("piece_slides.ogg", Heard());
    }

    [Fact]
    public void The_next_piece_can_be_taken_while_the_last_ones_settle()
    {
        var shelf = Books();
        Open(shelf);
        Vec[] slots = [.. shelf.Pieces.Select(piece => piece.button.Object.At)];
        Hold(slots[2], slots[3]);
        Release(slots[3], wait: 0.3f);
        Assert.True(shelf.IsMoving);
        Hold(slots[4], slots[5]);
        // The first pair comes to rest while the next piece is held, and this must not take it out
        // of the hand.
        Play(0.5f);
        Release(slots[5]);
        Assert.Equal("013254", Seen(shelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_row_of_seven_is_won_up_to_its_last_slot_or_skipped(bool skips)
    {
        // Piece 0 wants the last slot, and the others want the slot before their own.
        var row = Open(new Swappsolving { Pieces = [.. Row(7).Select((button, place) => new SwapPiece { button = button, Winindex = (place + 6) % 7 })] });
        if (skips) Host.SolvingSkip();
        else
            foreach (var other in row.Pieces[1..])
            {
                // Asking also lets 2.5 s pass, so the last swap is over before the next taps.
                // Piece 0 moves one slot to the right with each of the six swaps, and only the
                // last one wins.
                Assert.False(Ends());
                Tap(row.Pieces[0].button, other.button);
            }
        Assert.True(Ends());
        Assert.Equal([0, -480, -400, -320, -240, -160, -80], row.Pieces.Select(piece => piece.button.Object.At.X));
    }

    [Fact]
    public void Books_keep_their_height_and_a_second_tap_may_let_one_go()
    {
        var shelf = Books();
        (shelf.onlyMoveX, shelf.TapAgainCancels) = (true, true);
        shelf.Pieces[0].button.Object.At += new Vec(0, 20);
        // The second tap on 3 must let it go. Were it still chosen, the tap on 0 would be a wrong
        // second one and clear the choice, 1 would be chosen alone, and nothing would be won.
        Tap(Open(shelf), 3, 3, 0, 1);
        Assert.True(Ends());
        // The two swap in x, while the raised piece keeps its height of 20 and the other its 0.
        Assert.Equal([new Vec(-400, 20), new Vec(-480, 0)], shelf.Pieces[..2].Select(piece => piece.button.Object.At));
        Assert.All(shelf.Pieces, piece => Assert.Equal(Vec.One, piece.button.Object.Scale));
    }

    [Theory]
    [InlineData(false, "012345")]
    [InlineData(true, "013245")]
    public void Closed_in_mid_move_it_begins_anew_or_keeps_its_state(bool keeps, string seen)
    {
        var shelf = Open(Books(keeps: keeps));
        Tap(shelf, 2, 3);
        // Closes at once after the second tap, while the pieces still slide.
        CloseAndOpen();
        Assert.Equal(seen, Seen(shelf));
        Tap(shelf, 4);
        Host.SolvingReset();
        Assert.Equal(("012345", ""), (Seen(shelf), Chosen(shelf)));
    }

    [Fact]
    public void A_lock_outlives_a_reset()
    {
        var shelf = Books();
        shelf.CanPlay = false;
        Open(shelf);
        // Neither a reset nor a reopened view may set CanPlay again; the taps that follow would
        // win at once if they did.
        Host.SolvingReset();
        CloseAndOpen();
        Tap(shelf, 0, 1);
        Assert.False(Ends());
        shelf.CanPlay = true;
        Tap(shelf, 0, 1);
        Assert.True(Ends());
    }

    [Fact]
    public void Skipped_it_looks_solved_also_when_the_level_is_opened_again()
    {
        // The second sitting builds a new shelf in the new view under the same SaveString, and so
        // finds the win stored. It must look solved without telling the end again.
        for (int sitting = 0; sitting < 2; sitting++)
        {
            var shelf = Books();
            shelf.Pieces[1].Counts = false;
            shelf.SolvedLook.objectsToShow = [Spot(shown: false)];
            Open(shelf);
            if (sitting == 0) Host.SolvingSkip();
            // Would give 102354 if a solved shelf still took taps.
            Tap(shelf, 4, 5);
            Assert.Equal((sitting == 0, "102345", true), (Ends(), Seen(shelf), shelf.SolvedLook.objectsToShow[0]!.Shown));
            Kill();
        }
    }
}
