/*
 * Drags pieces over boards of two kinds and checks where they come to rest and whether the puzzle
 * ends. On a Crown each piece has a target of its own; Pins has holes that any piece may fill. A
 * test sets its options before Open, then drags from a piece's home, First or Second, to the
 * places Left and Right. The Sorter shows how a subclass can answer a placed piece.
 */
using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class DragToTargetTests : PuzzleBench
{
    sealed class Board : DragToTarget;

    /// <summary>When all places are filled and one is wrong, the pieces go home.</summary>
    sealed class Sorter : DragToTarget
    {
        /// <summary>
        /// Nothing happens while a place is still free, so the pieces go home only when the last
        /// one has been filled and the board isn't solved.
        /// </summary>
        protected override void Placed(DragPiece piece)
        {
            if (!IsSolved && !Places.Exists(IsFree)) Play(SendHome());
        }

        IEnumerator SendHome()
        {
            yield return Wait.Seconds(0.2f);
            Pieces.ForEach(piece => Put(piece, null, 0.2f));
        }
    }

    static readonly Vec First = new(-300, 0), Second = new(-300, 100), Left = new(0, 0), Right = new(200, 0);

    Board Crown() => new() { Reach = 0.5f, BackSeconds = 0.3f, Pieces = [new() { Piece = Piece(-300), Target = Spot() }, new() { Piece = Piece(-300, 100), Target = Spot(200) }] };

    /// <summary>
    /// The holes lie at 0, 200 and 50, but only the first two are wanted: a pin in the hole at 50
    /// rests there without solving anything.
    /// </summary>
    Board Pins()
    {
        List<SceneObject> holes = [Spot(), Spot(200), Spot(50)];
        return new() { Places = holes, Wanted = holes[..2], PlacedCanMove = true, Pieces = [new() { Piece = Piece(-300) }, new() { Piece = Piece(-300, 100) }] };
    }

    /// <summary>
    /// A piece taken 25 beside its middle and let go at 50 has its middle at 25 if it keeps the
    /// grip, which is near enough; without the grip the middle is at 50, which is too far.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 31, true)]
    [InlineData(true, 0, 33, false)]
    [InlineData(true, 25, 50, true)] // taken by its edge
    [InlineData(false, 25, 50, false)]
    [InlineData(true, 0, 200, false)] // another's place
    public void A_piece_snaps_in_within_reach_of_its_own_place(bool keepsGrip, float taken, float letGo, bool snaps)
    {
        var crown = Crown();
        crown.KeepsGrip = keepsGrip;
        Open(crown);
        Drag(First + new Vec(taken, 0), new Vec(letGo, 0));
        Assert.Equal(snaps ? Left : First, crown.Pieces[0].Piece.At);
        // Pulls at the place where the piece should lie. One that has snapped in must stay, or the
        // puzzle couldn't end with the next drag.
        Drag(Left, new Vec(0, -200));
        Drag(Second, Right);
        Assert.Equal(snaps, Ends());
    }

    [Fact]
    public void A_piece_grows_in_a_tenth_of_a_second_and_has_its_size_again_before_it_is_home()
    {
        var crown = Open(Crown());
        var piece = crown.Pieces[0].Piece;
        var (drawn, miss) = (piece.Scale, new Vec(0, -200));
        Hold(First, miss);
        Play(0.1f);
        Assert.Equal(drawn * crown.HeldScale, piece.Scale);
        // The way back takes 0.3 seconds, so after 0.15 the piece is still under way but must have
        // its old size.
        Release(miss, 0.15f);
        Assert.Equal((drawn, false), (piece.Scale, piece.At == First));
    }

    [Fact]
    public void A_piece_waits_while_a_second_finger_is_down()
    {
        var piece = Open(Crown()).Pieces[0].Piece;
        var pointer = Run.Stage.Pointer;
        pointer.Press(First, touch: 1);
        Play(0.1f);
        pointer.Move(new Vec(-200, 0), touch: 1);
        Play(0.1f);
        Vec held = piece.At;
        Assert.NotEqual(First, held);
        pointer.Press(new Vec(300, -200), touch: 2);
        pointer.Move(new Vec(-100, 0), touch: 1);
        Play(0.1f);
        Assert.Equal(held, piece.At);
    }

    /// <summary>
    /// The first pin fills the hole at 0, so the second, let go there too, lands at 50. A later
    /// miss sends it home or back to 50, and from either it can still reach 200 and win.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pins_take_the_nearest_free_hole_and_can_be_moved_on(bool missGoesHome)
    {
        var pins = Pins();
        pins.MissGoesHome = missGoesHome;
        var pin = Open(pins).Pieces[1].Piece;
        Drag(First, Left);
        Drag(Second, Left);
        Assert.Equal(new Vec(50, 0), pin.At);
        Drag(pin.At + new Vec(10, 0), new Vec(0, -300));
        Assert.Equal((missGoesHome ? Second : new Vec(50, 0), false), (pin.At, Ends()));
        Drag(pin.At + new Vec(10, 0), Right);
        Assert.True(Ends());
    }

    /// <summary>
    /// The piece isn't held by its grip, the reach is small and a miss goes home: under these
    /// settings a mere tap at the edge could easily throw it out.
    /// </summary>
    [Fact]
    public void A_placed_piece_stays_when_its_edge_is_tapped()
    {
        var pins = Pins();
        (pins.KeepsGrip, pins.MissGoesHome, pins.Reach) = (false, true, 0.3f);
        var pin = Open(pins).Pieces[0].Piece;
        Drag(First, Left);
        Drag(new Vec(-25, 0));
        Assert.Equal(Left, pin.At);
    }

    [Fact]
    public void Pieces_that_were_sent_home_can_be_placed_again()
    {
        var pieces = Crown().Pieces;
        // Places holds both targets, so a piece can also land on the wrong one; without that the
        // board would never be full and wrong.
        Open(new Sorter { Pieces = pieces, Places = pieces.ConvertAll(piece => piece.Target!) });
        Drag(First, Right);
        Drag(Second, Left);
        Assert.Equal((First, Second, false), (pieces[0].Piece.At, pieces[1].Piece.At, Ends()));
        Drag(First, Left);
        Drag(Second, Right);
        Assert.True(Ends());
    }

    /// <summary>
    /// The pin in the hand counts as not placed: it is back home without its glow, and letting go
    /// after the reopening changes nothing.
    /// </summary>
    [Fact]
    public void Closed_with_a_piece_in_the_hand_it_keeps_the_others_and_skipped_it_is_laid_out()
    {
        var pins = Open(Pins());
        Drag(First, Left);
        Hold(Second, Right);
        Assert.True(Glows(pins.Pieces[1].Piece));
        CloseAndOpen();
        Release(Right);
        Assert.Equal([(Left, false), (Second, false)], pins.Pieces.Select(pin => (pin.Piece.At, Glows(pin.Piece))));
        Host.SolvingSkip();
        Assert.Equal([Left, Right], pins.Pieces.Select(pin => pin.Piece.At));
    }

    /// <summary>
    /// Torch builds a new board with new objects, so after the kill the placed look can only come
    /// from what was recorded.
    /// </summary>
    [Fact]
    public void Without_a_host_it_tells_the_scene_even_if_the_level_is_left_at_once()
    {
        Board Torch() => Open(new Board { Pieces = [new() { Piece = Piece(-300), Target = Spot(), PlacedLook = Spot(shown: false) }] }, hosted: false);
        Torch();
        Drag(First, Left);
        Kill();
        var torch = Torch().Pieces[0];
        Run.Hub.UnderWay.FinishCutOff();
        Assert.Equal((true, false, true), (Ends(), torch.Piece.Shown, torch.PlacedLook!.Shown));
    }
}
