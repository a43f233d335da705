/*
 * Plays the puzzles of level 406 by pointer: the ball track, the puppets, the line table, the
 * picture stories, the safe and the model stage. The local Open resumes the level with chosen
 * record keys and brings up a close-up directly, while the stage tests tap their own way in.
 * Scripts are built from strings, and Times repeats steps in them. The keys matter as much as the
 * moves, because several puzzles answer only with a remark until theirs are there. Positions are
 * read after a wait long enough for the movement, except where a test acts during it.
 */
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_406;
using Zeza_Common.Zeza_Level_406.SwapSolving;

namespace Zeza.Tests;

/// <summary>The rules of the games in the Lantern Cinema.</summary>
public sealed class LanternCinemaSolvingTests : LanternCinema
{
    const string ToEndOfFirstTrack = "swipe #zoom-curtain/ball up; wait 1", Quarter = "tap #zoom-curtain/ring; wait 0.8";

    static string Times(int times, string steps) => string.Join("; ", Enumerable.Repeat(steps, times));

    /// <summary>
    /// Puts the keys in the record before the close-up comes up, so that it appears in the state
    /// they give. With no keys it shows a puzzle that is still locked.
    /// </summary>
    void Open(int room, int closeUp, params string[] keys)
    {
        Resume(room, keys);
        LookAt(room, closeUp);
    }

    /// <summary>
    /// Four quarters make a full turn, so 7 stand like 3. Then the gap faces the ball and it gets
    /// in to point 3; with 0 or 2 it stays at point 2.
    /// </summary>
    [Theory]
    [InlineData(0, 2)] // the gap looks to the right
    [InlineData(2, 2)]
    [InlineData(3, 3)]
    [InlineData(7, 3)]
    public void The_ball_enters_the_ring_only_through_its_gap(int quarters, int point)
    {
        Open(Foyer, 19, "ProjectorDrag");
        if (quarters > 0) Do(Times(quarters, Quarter));
        Do($"{ToEndOfFirstTrack}; swipe #zoom-curtain/ball up; wait 1");
        // CurrentPlace counts from 0 and the points in the cases from 1.
        Assert.Equal(point, The<MovablePiece>("#zoom-curtain/ball").CurrentPlace + 1);
    }

    [Fact]
    public void The_track_sleeps_without_current_and_a_reset_turns_its_ring_home()
    {
        Open(Foyer, 19);
        // Without ProjectorDrag in the record the swipe moves nothing and only brings the remark.
        Do(ToEndOfFirstTrack);
        Assert.Equal("L406_Track_Dark_Seen", Remark);

        Open(Foyer, 19, "ProjectorDrag");
        var track = The<Zeza_Common.Zeza_Level_406_Ball.Manager>("#zoom-curtain");
        Do($"{Times(3, Quarter)}; {ToEndOfFirstTrack}; swipe #zoom-curtain/ball up; wait 1; tap #track-keys/reset; wait 1");
        // The ring began at 270 and was turned by three quarters. The reset must bring back both
        // the ring and the ball inside it.
        Assert.Equal((0, 0, 270f), (track.CircleIndex, track.PieceScript[0].CurrentPlace, Thing("#zoom-curtain/ring").Turn));
    }

    [Fact]
    public void A_tap_on_the_ball_turns_the_ring_that_holds_it()
    {
        Open(Foyer, 19);
        Do("tap #zoom-curtain/ball");
        Assert.Equal("L406_Track_Dark_Seen", Remark);

        Open(Foyer, 19, "ProjectorDrag");
        // The first tap finds the ball outside the ring and only brings a remark. Three quarters
        // then let it in at the third point.
        Do($"tap #zoom-curtain/ball; {Times(3, Quarter)}; {ToEndOfFirstTrack}; swipe #zoom-curtain/ball up; wait 1");
        Assert.Equal(("L406_Ball", 3), (Remark, The<Zeza_Common.Zeza_Level_406_Ball.Manager>("#zoom-curtain").CircleIndex));
        // This tap on the ball is the fourth quarter. The gap looks to the right again, as at the
        // start, so the ball can leave that way to point 4.
        Do("tap #zoom-curtain/ball; wait 0.8; swipe #zoom-curtain/ball right; wait 1");
        Assert.Equal(4, The<MovablePiece>("#zoom-curtain/ball").CurrentPlace + 1);
    }

    /// <summary>
    /// Each case completes one clue more than the one before, and the remark moves on to the next
    /// thing that is lacking.
    /// </summary>
    [Theory]
    [InlineData("L406_Projector_Seen")]
    [InlineData("L406_Projector_On_Seen", 14)]
    [InlineData("L406_Projector_Lit_Seen", 14, 23)]
    [InlineData("L406_Ray", 14, 23, 17)]
    public void The_projector_tells_what_it_lacks_now(string says, params int[] done)
    {
        Open(Foyer, 1);
        foreach (int clue in done) Hub.BaseHintManager!.CompleteGivenHints(clue);
        Do("tap #zoom-projector/back");
        Assert.Equal(says, Remark);
    }

    [Theory]
    [InlineData("#track-keys", Foyer, 19, "ProjectorDrag")]
    [InlineData("#puppet-keys", Cellar, 7, "PFClue", "SolView", "PuppetsReady")]
    public void Nobody_leaves_while_the_last_piece_goes_home(string game, int room, int closeUp, params string[] keys)
    {
        Open(room, closeUp, keys);
        Do($"pace 1.2; {string.Join("; ", Solution(game))}");
        // The key comes without a wait after the last step, while its piece is still on the way.
        // The close-up must stay and the puzzle must be won.
        Do("key back; wait 1");
        Assert.AllTrue(Hub.IsInZoomShot, Hub.Puzzles.Single(puzzle => puzzle.Frame == The<SolvingManager>(game)).IsWin);
    }

    [Fact]
    public void Puppets_change_places_with_their_neighbours_only()
    {
        Open(Cellar, 7, "PFClue", "SolView", "PuppetsReady");
        var puppets = The<SwapToy>("#zoom-theatre").Pieces;
        Do("tap #zoom-theatre/king; tap #zoom-theatre/moon; wait 1");
        // The pieces keep their order in the list and only Slot changes, so 0 to 5 in order means
        // that nothing was swapped. Below, 5 and 4 at the end are the diver and the wizard.
        Assert.Equal([0, 1, 2, 3, 4, 5], puppets.Select(puppet => puppet.Slot));
        Do("tap #zoom-theatre/diver; tap #zoom-theatre/wizard; wait 1");
        Assert.Equal([0, 1, 2, 3, 5, 4], puppets.Select(puppet => puppet.Slot));
    }

    [Fact]
    public void A_wrong_line_starts_the_count_again_and_leaves_board_and_lamps_as_they_are()
    {
        const string first = "drag #zoom-table/key-1 #zoom-table/keyhole-1; drag #zoom-table/wick-1 #zoom-table/flame-1";
        const string second = "drag #zoom-table/anchor-2 #zoom-table/boat-2; drag #zoom-table/bird-2 #zoom-table/nest-2";
        const string third = "drag #zoom-table/eye-3 #zoom-table/glasses-3; drag #zoom-table/bulb-3 #zoom-table/bolt-3";
        Open(CuttingRoom, 12, "Solpop");
        var table = The<XOX_Manager>("#zoom-table");
        // Two boards are done rightly, then the first line on the third is wrong.
        Do($"show #tiles; {first}; {second}; drag #zoom-table/eye-3 #zoom-table/leaf-3");
        // Look gives the count of right lines, the numbers of the boards shown and the count of
        // lit lamps. The mistake takes the count from 4 to 0 but leaves board 3 and both lamps.
        Assert.Equal((0, "3", 2), Look());
        Assert.Equal("L406_Tile_Wrong", Remark);
        Do(third);
        // The two right lines count from 0 again, and the table goes on to board 2 without
        // lighting a further lamp.
        Assert.Equal((2, "2", 2), Look());
        // With the pair above, these make three boards without a mistake since the wrong line, and
        // only that wins.
        Do($"{second}; {third}");
        Assert.All(table.lineRenderList, line => Assert.Equal(2, line.Points.Count)); // The last two can still be seen.
        Do("wait 3");
        Assert.True(table.IsWin);

        (int, string, int) Look() =>
            (table.count, string.Concat(table.Stages.Index().Where(board => board.Item.Shown).Select(board => board.Index + 1)), table.Lights.Count(lamp => lamp.Shown));
    }

    [Fact]
    public void A_line_that_ends_nowhere_or_where_it_began_counts_nothing()
    {
        Open(CuttingRoom, 12, "Solpop");
        var table = The<XOX_Manager>("#zoom-table");
        // The second line is let go over an empty spot and the last one ends where it began. Both
        // leave the count at 1 and no points behind.
        Do("show #tiles; drag #zoom-table/key-1 #zoom-table/keyhole-1; drag #zoom-table/wick-1 0,-150; tap #zoom-table/flame-1");
        Assert.Equal((1, 2, 0), (table.count, table.lineRenderList[0].Points.Count, table.lineRenderList[1].Points.Count));
    }

    [Fact]
    public void The_same_line_drawn_twice_counts_once()
    {
        Open(CuttingRoom, 12, "Solpop");
        var table = The<XOX_Manager>("#zoom-table");
        // The third drag is the same line from its other end, which must count no more than the
        // second.
        Do("show #tiles; drag #zoom-table/key-1 #zoom-table/keyhole-1; drag #zoom-table/key-1 #zoom-table/keyhole-1; drag #zoom-table/keyhole-1 #zoom-table/key-1");
        Assert.Equal((1, true, 0), (table.count, table.Stages[0].Shown, table.lineRenderList[1].Points.Count));
        Do("drag #zoom-table/wick-1 #zoom-table/flame-1");
        Assert.Equal((2, true), (table.count, table.Stages[1].Shown));
    }

    [Fact]
    public void A_story_is_right_once_its_last_picture_is_let_go()
    {
        Open(CuttingRoom, 14, "StripsLit", "ClueBG3");
        var flower = The<ManagerTape>("#window-flower");
        Do("press #window-flower; wait 0.3");
        // The press has already moved the story from picture 2 to its last, 3, but the story is
        // judged only when the pointer lets go.
        Assert.Equal((3, false), (flower.currentIndex, flower.isWin));
        Do("release #window-flower");
        Assert.Equal((true, true, false), (flower.isWin, flower.GreenLight.Shown, flower.RedLight.Shown));
        Do("tap #window-flower");
        // A further tap goes round from picture 3 to 0 and takes the win back.
        Assert.Equal((0, false), (flower.currentIndex, flower.isWin));
        Do("tap #zoom-strips/flower-red");
        Assert.Equal((1, false), (flower.currentIndex, flower.isWin));
    }

    [Theory]
    [InlineData("L406_Stories_Dark", "ClueBG3")]
    [InlineData("L406_Stories_Locked", "StripsLit")]
    public void The_stories_need_the_light_of_the_table_and_the_writing_on_the_wall(string answer, string key)
    {
        Open(CuttingRoom, 14, key);
        Do("tap #window-flower");
        // Each case has one key of the two. The tap then gives the remark for the missing one and
        // leaves the story at picture 2.
        Assert.Equal((answer, 2), (Remark, The<ManagerTape>("#window-flower").currentIndex));
    }

    [Theory]
    [InlineData(false, "CardClueIner")]
    [InlineData(true, "CardClueIner", "KnobOn", "SafeReady")]
    public void The_safe_can_be_skipped_only_once_its_knob_is_on(bool can, params string[] keys)
    {
        Open(ProjectionRoom, 2, keys);
        Assert.Equal(can, Thing("#safe-keys/skip").ShownInScene);
    }

    [Fact]
    public void After_a_reset_only_the_third_wheel_of_the_safe_is_right()
    {
        Open(ProjectionRoom, 2, "CardClueIner", "KnobOn", "SafeReady");
        var safe = The<FilmSafe>("#zoom-safe");
        // Wheel 1 starts two signs away from its right one, hence two steps with a wait for each.
        Do("show #zoom-safe/knob; wheel #wheel-1 -1; wait 1; wheel #wheel-1 -1; wait 1");
        Assert.Equal([true, false, true, false], safe.ScrollingAllObjects.Select(wheel => wheel.IswinArea));
        // With wheels 2 and 4 still wrong, the knob gives only a remark.
        Do("tap #zoom-safe/knob");
        Assert.Equal("Zeza_L406_Alphatext_61", Remark);
        Do("tap #safe-keys/reset; wait 1");
        // Wheel 3 is right at its first sign, so it stays right when the reset turns the wheels
        // back.
        Assert.Equal([false, false, true, false], safe.ScrollingAllObjects.Select(wheel => wheel.IswinArea));
    }

    [Fact]
    public void The_wheels_of_the_safe_go_back_to_their_first_signs_when_it_is_closed()
    {
        Open(ProjectionRoom, 2, "CardClueIner");
        Do("wheel #wheel-1 -1; wait 1; wheel #wheel-1 -1; wait 1");
        Assert.True(The<ScrollingObject_11>("#wheel-1").IswinArea);
        // Going to another close-up closes the safe; coming back must find wheel 1 unturned.
        LookAt(ProjectionRoom, 15);
        LookAt(ProjectionRoom, 2);
        Assert.False(The<ScrollingObject_11>("#wheel-1").IsTurned);
    }

    [Theory]
    [InlineData(40, 0)]
    [InlineData(60, 1)] // more than half of a sign
    public void A_wheel_that_was_pulled_slowly_comes_to_rest_on_the_nearest_sign(int pull, int sign)
    {
        Open(ProjectionRoom, 2, "CardClueIner", "KnobOn", "SafeReady");
        var wheel = The<ScrollingObject_11>("#wheel-4");
        // Makes the expected sign the right one, so that IswinArea tells whether the wheel came to
        // rest on it.
        wheel.CorrectIndex = sign;
        // The pull is measured from -69: 60 ends at -9. Holding still for 0.3 seconds before the
        // release keeps it a slow pull and not a swipe.
        Do($"press #wheel-4; move 151,{-69 + pull}; wait 0.3; release 151,{-69 + pull}; wait 1.5");
        Assert.True(wheel.IswinArea);
    }

    /// <summary>
    /// Taps come 0.2 seconds apart, so a second one falls into the turn of the first and must not
    /// be lost. Six taps lead back to sign 0, so the wheel has six signs.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)] // the second while it still turns
    [InlineData(6, 0)] // from the last back to the first
    public void A_tap_turns_a_wheel_of_the_safe_to_its_next_sign(int taps, int sign)
    {
        Open(ProjectionRoom, 2, "CardClueIner");
        var wheel = The<ScrollingObject_11>("#wheel-4");
        wheel.CorrectIndex = sign;
        Do($"{Times(taps, "tap #wheel-4; wait 0.2")}; wait 2");
        Assert.True(wheel.IswinArea);
    }

    /// <summary>
    /// A tap goes round from the last sign to the first, but a swipe or a wheel step back from the
    /// first sign is refused with a remark.
    /// </summary>
    [Theory]
    [InlineData("swipe #wheel-1 down")] // back from its first sign
    [InlineData("wheel #wheel-1 1")]
    public void A_wheel_that_can_turn_no_further_says_so(string further)
    {
        Open(ProjectionRoom, 2, "CardClueIner");
        Do($"{further}; wait 1");
        Assert.Equal("L406_Wheel_End", Remark);
    }

    [Fact]
    public void A_door_of_the_stage_opens_for_its_whole_company_with_its_own_seats()
    {
        Resume(ProjectionRoom);
        // The mark at 60 takes the barrel further down but refuses the throne, which belongs to
        // the other door.
        Do("tap #to-model; wait 1.5; drag #stage/throne 60,-88; wait 0.6");
        Assert.Equal(0, Seated());
        Do("drag #stage/drum -210,-88; wait 0.5; drag #stage/throne -450,-88; wait 0.5; drag #stage/cushion -330,-88; wait 0.5");
        Do("drag #stage/barrel 60,-88; wait 0.5; drag #stage/crate 180,-88; wait 0.5; drag #stage/rope 300,-88; wait 0.5");
        // All six seats are on their marks, yet both doors stay shut: this swap alone completes
        // neither company.
        Do("tap #stage/diver; tap #stage/queen; wait 0.8; see #stage/castle; see #stage/harbour");
        // The second swap puts the last actors right, and both doors open, which shows as castle
        // and harbour being hidden.
        Do("tap #stage/captain; tap #stage/jester; wait 0.8; hidden #stage/castle; hidden #stage/harbour; wait 3");
        Assert.True(IsSaved("PuzzComplete"));

        int Seated() => The<Seats>("#stage").Pieces.Count(seat => seat.Place is not null);
    }

    [Fact]
    public void A_seat_goes_onto_its_mark_out_of_the_hand()
    {
        Resume(ProjectionRoom);
        // The hand passes the mark at -450 and goes on without letting go. The throne must stay
        // behind on the mark, although the pointer ends at 60.
        Do("tap #to-model; wait 1.5; press #stage/throne; move -450,-88; wait 0.3; move 60,-88; wait 0.3");
        Assert.NotNull(The<Seats>("#stage").Pieces[0].Place);
    }

    [Fact]
    public void No_seat_can_be_taken_while_two_actors_change_places()
    {
        Resume(ProjectionRoom);
        // The throne is pressed right after the second tap, while diver and queen are still
        // moving. The same way to -450 seats it at other times.
        Do("tap #to-model; wait 1.5; tap #stage/diver; tap #stage/queen; press #stage/throne; move -450,-88; release -450,-88; wait 1");
        Assert.Null(The<Seats>("#stage").Pieces[0].Place);
    }

    [Fact]
    public void A_seat_on_its_mark_changes_places_until_a_reset()
    {
        Resume(ProjectionRoom);
        Do("tap #to-model; wait 1.5; tap #stage/throne");
        Assert.Equal("L406_Seat", Remark);
        var (throne, king) = (Thing("#stage/throne"), Thing("#stage/king"));
        // Both places are read before anything moves, as the reset at the end must bring back
        // exactly these.
        var (box, place) = (throne.At, king.At);
        // Once on its mark, the throne can be swapped like an actor: it goes to the king's place
        // and the king to mark-3. Before that, a tap on it brought only a remark.
        Do("drag #stage/throne -210,-88; wait 0.6; tap #stage/throne; tap #stage/king; wait 0.8");
        Assert.Equal((place, Thing("#mark-3").At), (throne.At, king.At));
        Do("tap #stage-frame/reset; wait 2.5");
        Assert.Equal((box, place), (throne.At, king.At));
    }

    [Fact]
    public void A_reset_shuts_an_open_door_and_who_stands_before_it_stays_until_then()
    {
        Resume(ProjectionRoom);
        Do("tap #to-model; wait 1.5; tap #stage/diver; tap #stage/queen; wait 0.8; tap #stage/captain; tap #stage/jester; wait 0.8");
        // Both swaps are made but only one door has its seats, so the castle is gone and the
        // harbour is still there.
        Do("drag #stage/drum -210,-88; wait 0.5; drag #stage/throne -450,-88; wait 0.5; drag #stage/cushion -330,-88; wait 0.5; hidden #stage/castle; see #stage/harbour");
        // The king stands before the open door: he can't be selected, nor, as the next step shows,
        // can a selected diver change places with him.
        Do("tap #stage/king");
        Assert.Null(The<Manager>("#stage").Selected);
        Do("tap #stage/diver; tap #stage/king; wait 0.8");
        Assert.Equal(1, The<Manager>("#stage").Pieces[1].Slot);
        Do("tap #stage-frame/reset; wait 1; see #stage/castle");
        // After the reset every actor is back in the slot that equals its index, so the swaps are
        // undone along with the door.
        Assert.Equal(Enumerable.Range(0, 12), The<Manager>("#stage").Pieces.Select(actor => actor.Slot));
    }

    [Fact]
    public void An_actor_is_heard_while_two_others_change_places()
    {
        Resume(ProjectionRoom);
        Do("tap #to-model; wait 1.5; tap #stage/diver; tap #stage/queen; wait 0.1");
        Assert.True(Stage.Hears(() => Do("tap #stage/captain")));
    }
}
