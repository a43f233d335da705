/*
 * Tests of puzzles in which pieces are swiped from place to place along given ways. With builds a
 * board of five places and sets its pieces on it; a test may then change the rules, opens the
 * board and drags by coordinates. Seen turns the positions back into place numbers for the
 * comparison.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A row of four places, with one more above the first.</summary>
public sealed class SwipeRuleTests : PuzzleBench
{
    sealed class Track : MovablePointsPuzzle;

    Track With(params (int From, int Wins)[] pieces)
    {
        var track = new Track
        {
            Points = [new() { right = [1], up = [4] }, new() { left = [0], right = [2] }, new() { left = [1], right = [3] }, new() { left = [2] }, new() { down = [0] }],
            PointsObj = [Spot(), Spot(100), Spot(200), Spot(300), Spot(0, 100)],
        };
        // A piece is put at From * 100 on the row, which fits places 0 to 3 but not place 4, which
        // lies above the first. A WinIndex of -1 matches no place, which makes the piece a mere
        // blocker.
        track.PieceScript = [.. pieces.Select(piece => (MovablePiece)Piece(piece.From * 100).Add(new MovablePiece { OriginalPlace = piece.From, WinIndex = piece.Wins }))];
        return track;
    }

    /// <summary>
    /// Positions must match exactly, so a piece that still glides or leans is written as -1.
    /// </summary>
    static string Seen(Track track) => string.Join(' ', track.PieceScript.Select(piece => track.PointsObj.FindIndex(place => place.At == piece.Object.At)));

    /// <summary>
    /// The diagonals tell the readings apart. At (9, 9) the angle gives no direction, and the
    /// second reading falls back to up; at (9, -9) the angle already says right, so there is
    /// nothing to fall back from. By the longer side, a tie goes to the vertical.
    /// </summary>
    [Theory]
    [InlineData(0, 9, SwipeDirection.Up, SwipeDirection.Up, SwipeDirection.Up)]
    [InlineData(1, 9, SwipeDirection.Up, SwipeDirection.Up, SwipeDirection.Up)]
    [InlineData(9, 9, SwipeDirection.None, SwipeDirection.Up, SwipeDirection.Up)]
    [InlineData(9, 0, SwipeDirection.Right, SwipeDirection.Right, SwipeDirection.Right)]
    [InlineData(9, -9, SwipeDirection.Right, SwipeDirection.Right, SwipeDirection.Down)]
    [InlineData(0, -9, SwipeDirection.Down, SwipeDirection.Down, SwipeDirection.Down)]
    [InlineData(-9, -9, SwipeDirection.None, SwipeDirection.Down, SwipeDirection.Down)]
    [InlineData(-9, 0, SwipeDirection.Left, SwipeDirection.Left, SwipeDirection.Left)]
    [InlineData(-9, 9, SwipeDirection.Left, SwipeDirection.Left, SwipeDirection.Up)]
    [InlineData(0, 0, SwipeDirection.None, SwipeDirection.None, SwipeDirection.None)]
    public void A_swipe_is_read_by_its_angle_or_by_its_longer_side(float x, float y, SwipeDirection byAngle, SwipeDirection orUpright, SwipeDirection bySide)
    {
        Assert.Equal(byAngle, Swipe.DirectionOf(new Vec(x, y)));
        Assert.Equal(orUpright, Swipe.DirectionOf(new Vec(x, y), SwipeReading.ByAngleOrUpright));
        Assert.Equal(bySide, Swipe.DirectionOf(new Vec(x, y), SwipeReading.ByLongerSide));
    }

    /// <summary>
    /// Of the two swipes that fail, 45 is below the shortest of 50, while (60, 30) is long enough
    /// but lies about 26.6 degrees off the axis, beyond the sector of 22.5. WhileHeld goes on
    /// stepping during the 2 s, until the row ends at place 3 or the way up ends at place 4.
    /// </summary>
    [Theory]
    [InlineData(SwipeMoment.AtRelease, 60, 0, 0, "1")]
    [InlineData(SwipeMoment.DuringDrag, 60, 0, 1, "1")]
    [InlineData(SwipeMoment.WhileHeld, 60, 0, 3, "3")]
    [InlineData(SwipeMoment.WhileHeld, 0, 60, 4, "4")]
    [InlineData(SwipeMoment.WhileHeld, 0, 0, 0, "0")]
    [InlineData(SwipeMoment.AtRelease, 45, 0, 0, "0")] // too short
    [InlineData(SwipeMoment.AtRelease, 60, 30, 0, "0")] // outside of the sector
    public void A_swipe_counts_at_its_moment(SwipeMoment moment, float x, float y, int whileHeld, string afterwards)
    {
        var track = With((0, -1));
        (track.Moment, track.ShortestSwipe, track.Sector) = (moment, 50, 22.5f);
        Open(track);
        Hold(Vec.Zero, new Vec(x, y));
        Play(2);
        Assert.Equal(whileHeld, track.PieceScript[0].CurrentPlace);
        Release(new Vec(x, y));
        Assert.Equal(afterwards, Seen(track));
    }

    [Fact]
    public void A_piece_that_is_pressed_while_another_glides_stays()
    {
        var track = Open(With((0, -1), (3, -1)));
        Hold(Vec.Zero, new Vec(60, 0));
        // After 0.1 s the first piece is still on its way, so the next press falls into its glide.
        // That press stays void although the glide ends while the finger is down; otherwise the
        // second piece would go to place 2.
        Release(new Vec(60, 0), wait: 0.1f);
        Hold(new Vec(300, 0), new Vec(240, 0));
        Play(1);
        Release(new Vec(240, 0));
        Assert.Equal("1 3", Seen(track));
    }

    [Theory]
    [InlineData(3, "1")]
    [InlineData(1, "2 1")]
    public void Of_several_places_a_piece_takes_the_first_that_is_free(int other, string at)
    {
        // The way right from place 0 lists 1 and then 2. With the other piece on 3 the first is
        // free; with it on 1 the piece ends on 2.
        var track = With((0, -1), (other, -1));
        (track.Points[0].right, track.SlidesOn) = ([1, 2], true);
        Open(track);
        Drag(Vec.Zero, new Vec(60, 0));
        Assert.StartsWith(at, Seen(track));
    }

    [Theory]
    [InlineData(true, "2")]
    [InlineData(false, "1")]
    public void A_long_swipe_takes_a_piece_as_far_as_it_was_drawn_where_the_board_lets_it(bool takesLong, string at)
    {
        var track = With((0, -1));
        track.TakesLongSwipes = takesLong;
        Open(track);
        // 210 is about two places of 100 each, so a board that takes long swipes moves the piece
        // two places, and another board one.
        Drag(Vec.Zero, new Vec(210, 0));
        Assert.Equal(at, Seen(track));
    }

    [Fact]
    public void A_tap_takes_the_only_way_on_and_shows_several()
    {
        var track = Open(With((0, -1)));
        // Place 0 has two ways, right and up, so a tap there can't choose and the piece merely
        // leans. The short wait catches it leaning.
        Hold(Vec.Zero);
        Release(Vec.Zero, wait: 0.1f);
        Assert.NotEqual(Vec.Zero, track.PieceScript[0].Object.At); // it leans to where it can go
        Play(0.6f);
        Drag(Vec.Zero, new Vec(60, 0));
        // The way a piece came by doesn't count as a way on. From 0 it comes to 1 and so goes on
        // to 2 and 3; there the way back is the only one, and it then runs through 2 and 1 to 0.
        foreach (string place in (string[])["1", "2", "3", "2", "1", "0"])
        {
            Assert.Equal(place, Seen(track));
            var piece = track.PieceScript[0].Object.At;
            Drag(piece, piece);
        }
    }

    [Fact]
    public void A_handle_pushes_all_pieces_its_own_ways_the_front_one_first()
    {
        var track = With((0, 2), (1, 3));
        (track.MovesAll, track.Handles) = (true, [new() { Handle = Piece(0, -200), Directions = [SwipeDirection.Left, SwipeDirection.Right] }]);
        Open(track);
        // Neither drag may move anything: the first pulls a piece itself, not the handle, and the
        // second pulls the handle up, which isn't among its directions.
        Drag(Vec.Zero, new Vec(60, 0));
        Drag(new Vec(0, -200), new Vec(0, -100));
        Assert.Equal("0 1", Seen(track));
        // Each pull moves both pieces by one, 0 1 to 1 2 to 2 3. The front piece has to go first,
        // or it would still hold the place that the one behind it needs.
        for (int times = 0; times < 2; times++) Drag(new Vec(0, -200), new Vec(60, -200));
        Assert.Equal((true, "2 3"), (Ends(), Seen(track)));
    }

    [Fact]
    public void A_skip_brings_the_pieces_home_and_takes_blockers_away()
    {
        var track = Open(With((0, 3), (3, -1)));
        // The blocker stands on place 3, the very place where the first piece must end, so it has
        // to be gone.
        Host.SolvingSkip();
        Assert.Equal((true, new Vec(300, 0), false), (Ends(), track.PieceScript[0].Object.At, track.PieceScript[1].Object.Shown));
    }
}
