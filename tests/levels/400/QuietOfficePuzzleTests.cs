/*
 * Checks the puzzles of level 400 in two ways. Some tests search a board's own data through
 * Reaches, without playing, to prove that it can be won; the others play by command strings given
 * to Do and then read the managers' state. Boards may be rewritten by a test to bring about one
 * situation, and where the new layout must count from the start this happens before OpenPuzzle.
 */
using Zeza.Common.Zeza_Level_QZ_05;
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_400;
using Zeza_Common.Zeza_Level_400.SGCOLOR;

namespace Zeza.Tests;

/// <summary>The rules of the fifth level's own puzzles.</summary>
public sealed class QuietOfficePuzzleTests : QuietOffice
{
    void OpenPuzzle(string frame)
    {
        Do(() => Thing(frame).Get<PuzzleManager>()!.PuzzleOpen());
        Do("wait 1");
    }

    [Fact]
    public void After_the_first_two_each_district_has_just_one_ink_left()
    {
        // Holds the ink given so far to each region, in the order in which the puzzle asks for
        // them.
        var inks = new Dictionary<SceneObject, int>();
        foreach (var ink in Find<L5QivPuzz1Manager>().colorOrders.Select(region => region.Children[0]))
        {
            var around = ink.Get<L5QivPuzzCol>()!.surroundings;
            // Neighbourhood must be mutual, or a clash would depend on which of two regions was
            // inked first.
            Assert.All(around, other => Assert.Contains(ink, other.Get<L5QivPuzzCol>()!.surroundings));
            int[] left = [.. Enumerable.Range(0, 3).Except(around.Where(inks.ContainsKey).Select(other => inks[other]))];
            // With no region inked 3 inks are left, with one 2, and from then on exactly 1. So the
            // second region must touch the first, and the whole map follows from the first two
            // choices.
            Assert.Equal(Math.Max(1, 3 - inks.Count), left.Length);
            inks[ink] = left[0];
        }
    }

    [Fact]
    public void The_map_takes_no_ink_while_one_dries_and_a_clash_wipes_it()
    {
        OpenPuzzle("#map-frame");
        var map = Find<L5QivPuzz1Manager>();
        // The second pot is tapped while the first ink still dries, so after the wait only one
        // stage counts.
        Do("tap #inking/pot-2; tap #inking/pot-0; wait 3.2");
        Assert.Equal(1, map.stageCount);
        Do("tap #inking/pot-2");
        // The same ink again clashes with its neighbour, which sets the count back to 0 and not
        // just by one.
        Assert.Equal((0, Colour.Clear), (map.stageCount, Thing("#inking/ink-1").Get<Picture>()!.Colour));
        Do("see #inking/clash; wait 5; hidden #inking/clash");
    }

    [Fact]
    public void Both_round_boards_can_be_won()
    {
        // Patrols move with the figure, so a state is a place together with the number of moves.
        // Taking that number modulo RingSize keeps the search finite, since the patrols are then
        // back where they began.
        Assert.All(Find<All_Manager>().managers, board => Assert.True(Reaches(
            (Place: RingPlace.Of(board.Start), Moves: 0),
            now => All_Manager.Ways.Select(way => now.Place.Moved(way.Around, way.Outwards))
                .Where(to => board.IsOpen(to) && !board.Meets(now.Place, to, now.Moves)).Select(to => (to, (now.Moves + 1) % RingPlace.RingSize)),
            now => now.Place.IsMiddle)));
    }

    [Theory]
    [InlineData(8, -1, true)] // comes to the same point
    [InlineData(7, -1, true)] // passes the figure
    [InlineData(7, 1, false)] // walks ahead
    [InlineData(5, 1, false)] // follows
    public void A_patrol_that_meets_the_figure_sends_it_back(int around, int way, bool meets)
    {
        OpenPuzzle("#round-frame");
        var game = Find<All_Manager>();
        (game.Board.arrows1[0].Start, game.Board.arrows1[0].Way) = (new Vec(around, 2), way);
        // The figure steps from 6 to 7 on ring 2 while the patrol takes its own step. From 8 going
        // back it also lands on 7; from 7 going back the two change places, which must count as a
        // meeting although they never share a point. From 7 or 5 going on, the distance between
        // them stays the same.
        Do("tap #go-on; wait 1.5");
        Assert.Equal(new RingPlace(meets ? 6 : 7, 2), game.Place);
    }

    [Fact]
    public void On_a_new_board_a_step_against_a_wall_lets_the_patrols_pass()
    {
        // The wall at (6, 1) lies directly inwards of the figure's start at (6, 2), and one patrol
        // is enough to see whether time passes.
        var game = Find<All_Manager>();
        (game.Board.Walls, game.Board.arrows1) = ([new Vec(6, 1)], [game.Board.arrows1[0]]);
        OpenPuzzle("#round-frame");
        var patrol = game.Board.arrows1[0].Piece.At;
        // The way in is offered until it is tried. The refused step leaves the figure where it is
        // and takes the offer away, but still counts as a turn, so the patrol's piece has moved.
        Do("hidden #go-out; tap #go-in; wait 0.7; hidden #go-in; see #go-on");
        Assert.Equal(new RingPlace(6, 2), game.Place);
        Assert.NotEqual(patrol, game.Board.arrows1[0].Piece.At);
    }

    [Fact]
    public void The_way_outwards_is_still_offered_where_the_ring_closes()
    {
        // The step on from 11 crosses the point where the count round the ring begins anew; the
        // wall at 1 then bars the next one. Without patrols nothing can send the figure back.
        var game = Find<All_Manager>();
        (game.Board.Start, game.Board.Walls, game.Board.arrows1) = (new Vec(11, 1), [new Vec(1, 1)], []);
        OpenPuzzle("#round-frame");
        // After the step outwards the figure is on the outer ring, where there is no further way
        // out to offer.
        Do("tap #go-on; wait 0.7; see #go-out; hidden #go-on; tap #go-back; wait 0.7; see #go-out; tap #go-out; wait 0.7; hidden #go-out");
    }

    [Fact]
    public void A_tap_on_the_next_point_moves_the_figure_there()
    {
        OpenPuzzle("#round-frame");
        // Both points lie 30 degrees from straight below the centre, at radii of about 272 and
        // 186. The first tap therefore leads from 6 to 7 on ring 2, the second inwards to 7 on
        // ring 1.
        Do("tap -136,-236; wait 0.7; tap -93,-161; wait 0.7");
        Assert.Equal(new RingPlace(7, 1), Find<All_Manager>().Place);
    }

    [Fact]
    public void The_lamps_can_be_brought_home()
    {
        var board = Find<PointManagerSGColor_400>();
        // A state is a string with one character per lamp, the character being '0' plus its place.
        // A lamp moves only to a free place, so no character occurs twice and Replace changes just
        // that lamp. Lamps with WinIndex -1 may end anywhere.
        Assert.True(Reaches(
            string.Concat(board.PieceScript.Select(lamp => lamp.OriginalPlace)),
            places => from place in places
                      from direction in Enum.GetValues<SwipeDirection>()
                      from next in board.Points[place - '0'].Towards(direction)
                      where !places.Contains((char)('0' + next))
                      select places.Replace(place, (char)('0' + next)),
            places => board.PieceScript.Zip(places).All(lamp => lamp.First.WinIndex == -1 || lamp.First.WinIndex == lamp.Second - '0')));
    }

    [Fact]
    public void A_reset_puts_the_dead_lamps_back_too()
    {
        Do(() => Array.ForEach(["BG2_BothSolvingPieceDragged", "BG2_PoliceClueViewed"], Script.Save));
        KillAndOpen();
        LookAt(1, 14);
        var dead = Thing("#lamp-dead-2");
        var start = dead.At;
        Do("swipe #lamp-dead-2 down; wait 1");
        Assert.Equal(7, dead.Get<MovablePiece>()!.CurrentPlace);
        Assert.False(Hub.AlphaTextManager!.IsShowingText);
        Do("tap #lamps-keys/reset; wait 2");
        // The logical place and the point in the scene are separate values, and the reset has to
        // restore both.
        Assert.Equal((4, start), (dead.Get<MovablePiece>()!.CurrentPlace, dead.At));
        Do("tap #lamp-dead-2");
        // The text appears only for a tap; the swipe above had to move the lamp without it.
        Assert.True(Hub.AlphaTextManager.IsShowingText);
    }

    [Fact]
    public void Lamps_that_are_seen_again_rest_for_a_second()
    {
        LookAt(1, 14);
        Assert.False(Hub.AnimationCanvasObject!.Shown);
        Do("key back; wait 1");
        LookAt(1, 14);
        // Right after the second look the canvas is still up and 0.2 seconds later it is gone, so
        // these checks depend on the time LookAt itself takes.
        Assert.True(Hub.AnimationCanvasObject.Shown);
        Do("wait 0.2");
        Assert.False(Hub.AnimationCanvasObject.Shown);
    }

    [Fact]
    public void Gears_change_pegs_only_on_each_other_and_begin_anew_at_each_showing()
    {
        LookAt(1, 11);
        Do(() => Hub.AnimationManager.PlayAnimation(22, 0, PlayNow: true));
        Do("hide #zoom-gears/cage; wait 1");
        // Lists the peg of each tile in tile order, so 01234 means that nothing has moved.
        string Pegs() => string.Concat(Find<L400_GearSolvingManager>().gearTiles.Select(tile => tile.currentId));
        Do("drag #gear-four -260,-150; wait 0.5; tap #gear-saw; wait 0.5");
        // Let go beside the pegs, the gear goes back, and a tap earns only a remark.
        Assert.Equal(("01234", "L400_Gear_Tapped"), (Pegs(), Remark));
        Do("drag #gear-four #gear-saw; wait 0.5");
        // Tiles 0 and 4 have exchanged pegs, the other three keep theirs.
        Assert.Equal("41230", Pegs());
        Do("key back; wait 1");
        LookAt(1, 11);
        Assert.Equal("01234", Pegs());
    }

    [Fact]
    public void A_point_of_the_crown_fades_where_it_is_let_go_and_is_whole_again_at_the_next_showing()
    {
        Do(() => Find<CrownSolvingManager>().CanPlay = true);
        LookAt(0, 5);
        Do("hide #zoom-crown/hood");
        var fish = Thing("#loose-fish");
        var home = fish.At;
        Do("drag #loose-fish -110,110; wait 0.2");
        // After 0.2 seconds the fade is half done, which shows that the point vanishes gradually
        // where it was dropped and does not first fly to its socket.
        Assert.True(fish is { Shown: true, Alpha: > 0 and < 1 });
        Assert.NotEqual(Thing("#socket-fish").At, fish.At);
        Do("wait 0.5; hidden #loose-fish; see #set-fish; key back; wait 1");
        LookAt(0, 5);
        Assert.True(fish is { Shown: true, Alpha: 1 } && fish.At == home);
    }

    [Fact]
    public void The_watch_offers_its_skip_only_while_it_is_seen_even_if_the_level_was_left_while_its_key_went_in()
    {
        bool offersSkip() => The<SolvingManager>("#watch-keys").SkipButton!.Object.ShownInScene;
        Tell("BG1_WatchSolvingClueViewed", "BG1_BoxInnerSolvingCompleted");
        Do("wait 3");
        Assert.False(offersSkip());
        // The level is left as soon as this animation has begun; the key must count as inserted
        // afterwards all the same.
        Do(() => Hub.AnimationManager.PlayAnimation(7, 0, PlayNow: true));
        KillAndOpen();
        Assert.True(IsSaved("BG1_WatchKeyDragged"));
        // The key is in, but the panel of the watch is not open yet, so the skip stays hidden
        // until the panel is opened below.
        Assert.False(offersSkip());
        Do(() => Hub.InnerPanelManager.OpenNewInnerPanel(0, true));
        Do("wait 2");
        Assert.True(offersSkip());
    }

    [Fact]
    public void A_hand_of_the_watch_is_back_after_thirteen_steps()
    {
        Do(() => Array.ForEach(["BG1_BoxInnerSolvingCompleted", "BG1_WatchKeyDragged"], Script.Do));
        Do("wait 3");
        var hand = Find<WatchSolving>().Dials[0];
        float start = hand.Angle;
        Do(string.Concat(Enumerable.Repeat("tap #panel-tin/moon-button; wait 0.6; ", 12)));
        // A thirteenth of the circle is about 27.7 degrees, so after twelve steps the hand is
        // still well outside the tolerance of 1.
        Assert.NotEqual(start, hand.Angle, 1f);
        Do("tap #panel-tin/moon-button; wait 0.6");
        Assert.Equal(start, hand.Angle, 0.01f);
    }

    [Fact]
    public void Only_a_held_button_draws_the_bolts()
    {
        const string Knob = "#zoom-drawer/knob";
        LookAt(2, 16);
        var bolts = Find<LockerPreser>();
        // A bolt counts as drawn when its stick has come within 1 unit of its end point.
        int Drawn() => bolts.sticks.Zip(bolts.endPoints).Count(bolt => Vec.Distance(bolt.First.At, bolt.Second.At) < 1);
        // Two presses of 0.6 seconds would make 1.2 together, more than the 1.1 that draws a bolt
        // below. None is drawn, so a release throws the held time away.
        Do($"press {Knob}; wait 0.6; release {Knob}; press {Knob}; wait 0.6; release {Knob}; wait 1");
        Assert.Equal((0, "L400_Hold"), (Drawn(), Remark));
        Do($"press {Knob}; wait 1.1; release {Knob}; wait 1; hidden #to-drawer-lock");
        Assert.Equal(1, Drawn());
        // The first bolt stayed drawn, and one long press draws the rest and opens the way to the
        // lock.
        Do($"press {Knob}; wait 3; release {Knob}; wait 1.5; see #to-drawer-lock");
    }
}
