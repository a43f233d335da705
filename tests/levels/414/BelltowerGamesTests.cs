/*
 * Checks the games of level 414, mostly by swipes and taps, and reads their managers for what
 * moved and what counted. Several tests call Restart in the middle and repeat part of the play,
 * which shows whether the turn order was reset along with the positions. The climb calls its click
 * methods directly, because its stones move by themselves and have to be put in place just before
 * each step. The tubes are searched as a graph as well as played.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_414;
using Climb = Zeza.Common.Zeza_Level_QZ_19_Mini;
using Tubes = Zeza.Common.Zeza_Level_QZ_19;

namespace Zeza.Tests;

/// <summary>The rules of the ticket machine, the weight shaft, the message tubes, the turning lock and the climb.</summary>
public sealed class BelltowerGamesTests : Belltower
{
    /// <summary>
    /// The first queue starts with faces 4 and 1. The count grows only after the crank was used, a
    /// second look keeps it, and a wrong face sets it to 0 and closes the entry, so that the right
    /// face no longer helps. In the last row the queue is finished, and the faces after it belong
    /// to one that wasn't looked at.
    /// </summary>
    [Theory]
    [InlineData("tap #zoom-panel/key-4", 0, false)]                                                                                   // the queue wasn't seen
    [InlineData("tap #zoom-panel/crank; wait 5; tap #zoom-panel/key-4; tap #zoom-panel/key-1", 2, true)]
    [InlineData("tap #zoom-panel/crank; wait 2; tap #zoom-panel/key-4; tap #zoom-panel/key-1", 2, true)] // it needn't have passed
    [InlineData("tap #zoom-panel/crank; wait 8; tap #zoom-panel/key-4; tap #zoom-panel/crank; wait 1; tap #zoom-panel/key-1", 2, true)] // a second look keeps them
    [InlineData("tap #zoom-panel/crank; wait 5; tap #zoom-panel/key-4; tap #zoom-panel/key-3; tap #zoom-panel/key-4", 0, false)] // closed by the wrong face
    [InlineData("tap #zoom-panel/crank; wait 5; tap #zoom-panel/key-4; tap #zoom-panel/key-1; tap #zoom-panel/key-3; tap #zoom-panel/key-2", 0, false)] // the next queue is another one
    public void The_ticket_machine_takes_faces_only_of_a_queue_that_was_looked_at(string taps, int right, bool isOpen)
    {
        Resume(Porch);
        LookAt(Porch, 0);
        Do(taps);
        var panel = The<StageManager>("#zoom-panel");
        Assert.Equal((right, isOpen), (panel.currentGlowIndex, panel.IsOpen));
    }

    [Fact]
    public void After_a_reset_the_weights_that_had_found_their_bays_ride_again()
    {
        Resume(Porch);
        LookAt(Porch, 8);
        var lift = The<DragSolving_414>("#zoom-slide");
        // The two-links weight gets off two floors down and the three-links weight one floor
        // further, which leaves one-link riding.
        Do("swipe #carriage down; wait 1; swipe #carriage down; wait 1; swipe #two-links right; wait 1; swipe #carriage down; wait 1; swipe #three-links right; wait 1");
        Assert.Equal("one-link", lift.Riding?.Object.Name);
        Do(lift.Restart);
        Assert.Equal(("two-links", 0), (lift.Riding?.Object.Name, lift.parentMoveCount));
        // Repeats only the first part: two-links must be able to leave again and hand the lift to
        // three-links.
        Do("swipe #carriage down; wait 1; swipe #carriage down; wait 1; swipe #two-links right; wait 1");
        Assert.Equal("three-links", lift.Riding?.Object.Name);
    }

    /// <summary>
    /// A pull of 200 is two floors. The pull of 900 is cut short at floor 3, since 200 back up ends
    /// on floor 1. The second pull takes hold of the riding weight, which moves the lift just as
    /// the carriage does.
    /// </summary>
    [Theory]
    [InlineData("swipe #carriage 0,-200; wait 4", 2)]
    [InlineData("swipe #carriage 0,-900; wait 4; swipe #two-links 0,200; wait 4", 1)]
    public void The_lift_goes_as_far_as_it_was_pulled(string pulls, int floor)
    {
        Resume(Porch);
        LookAt(Porch, 8);
        Do(pulls);
        Assert.Equal(floor, The<DragSolving_414>("#zoom-slide").parentMoveCount);
    }

    [Fact]
    public void A_weight_in_a_wrong_bay_holds_the_lift_until_it_is_pushed_back()
    {
        Resume(Porch);
        LookAt(Porch, 8);
        var lift = The<DragSolving_414>("#zoom-slide");
        Do("swipe #two-links right; wait 1");
        Assert.Equal((false, "L414_Weight"), (lift.Riding!.isMovedRight, Remark)); // There is no bay yet.
        // Floor 1 has a bay, but the wrong one for two-links. The last swipe down is refused, so
        // the count stays at 1.
        Do("swipe #carriage down; wait 1; swipe #two-links right; wait 1; swipe #carriage down; wait 1");
        Assert.Equal((1, true, "L414_Slide"), (lift.parentMoveCount, lift.Riding!.isMovedRight, Remark));
        // Once the weight is back on the lift, the same swipe goes through to floor 2.
        Do("swipe #two-links left; wait 1; swipe #carriage down; wait 1");
        Assert.Equal((2, false), (lift.parentMoveCount, lift.Riding!.isMovedRight));
    }

    [Fact]
    public void Each_board_of_the_tubes_leads_out_and_a_straight_pipe_does_not_lock_it()
    {
        Resume(Belfry);
        var tubes = The<Tubes.Manager>("#message-tubes");
        // Each start is searched within its own board, hidden hatches included. Links are read
        // from the far end: a hatch can be reached if its connectionPortels holds the present one.
        foreach (var start in tubes.startPortels)
            Assert.True(Reaches(start, from => start.Object.Parent!.GetInChildren<Tubes.Portels>(hiddenToo: true).Where(hatch => hatch.connectionPortels.Contains(from)), hatch => hatch.Finish));

        Do(() => Thing("#to-pipes").Show());
        LookAt(Belfry, 16);
        Do("tap #to-pipes; wait 1; tap #hatch-1g; wait 1; tap #hatch-1c; wait 2; tap #hatch-1a; wait 2; tap #hatch-1d; wait 2");
        Assert.Equal("hatch-1d", tubes.players[0].currentPoint.Object.Name);
    }

    [Fact]
    public void The_wheel_lets_one_wedge_go_and_a_reset_gives_the_first_one_its_turn_again()
    {
        Resume(Belfry, "TriangleEnables");
        Do(() => Thing("#works").Show());
        LookAt(Belfry, 18);
        var game = The<TriangleManager>("#zoom-lock");
        // Only the free wedge moves. Until the hub is tapped that is wedge-a, which goes to place
        // 2; afterwards it is wedge-b, which goes to 1, and the swipe of wedge-a does nothing.
        Do("swipe #wedge-b right; wait 1; swipe #wedge-a right; wait 1; tap #wheel-hub; wait 1; swipe #wedge-a left; wait 1; swipe #wedge-b right; wait 1");
        Assert.Equal([2, 1, 0, 0], game.triangleMoves.Select(wedge => wedge.currentPlace));
        Do(game.Restart);
        var jaw = Thing("#jaw");
        // The reset must bring back the turn and the jaw as well as the wedges, or wedge-b would
        // still be the free one.
        Assert.Equal(("wedge-a", Thing("#wheel-a").At), (game.triangleRotaes.Free.Object.Name, jaw.At));
        Do("swipe #wedge-b right; wait 1; swipe #wedge-a left; wait 1");
        Assert.Equal([1, 0, 0, 0], game.triangleMoves.Select(wedge => wedge.currentPlace));
        // A single held drag takes wedge-a on from place 1 to place 2.
        Do("press #wedge-a; move 400,100; wait 2.5; release 400,100");
        Assert.Equal([2, 0, 0, 0], game.triangleMoves.Select(wedge => wedge.currentPlace));
    }

    [Fact]
    public void The_stones_go_on_behind_a_page()
    {
        Resume(Porch);
        Do(The<MiniGameManager>("#climb-frame").MiniGameOpen);
        Do("wait 1; tap #climb-frame/free-hint; wait 0.5");
        // The place is read after the hint page has opened, so a difference 0.3 seconds later
        // means movement behind the page.
        var before = Thing("#left-stone").At;
        Do("wait 0.3");
        Assert.NotEqual(before, Thing("#left-stone").At);
    }

    [Fact]
    public void Who_steps_into_the_lantern_light_only_slips_whatever_else_lies_on_the_mark()
    {
        Resume(Porch);
        Do(The<MiniGameManager>("#climb-frame").MiniGameOpen);
        Do("wait 1");
        var climb = The<Climb.Manager>("#climb");
        Put("#left-stone", "#mark-1");
        // Stone and beam now share the mark, and the beam must win: the click below counts
        // nothing.
        Put("#beam", "#mark-1");
        Do(() => climb.LegClicked(The<Climb.Legs>("#left-stone")));
        Assert.Equal(0, climb.clickCount);
        Do("wait 1");
        Put("#beam", "#right-high");
        // The stone is placed anew because it has gone on moving during the wait.
        Put("#left-stone", "#mark-1");
        Do(() => climb.LegClicked(The<Climb.Legs>("#left-stone")));
        Assert.Equal(1, climb.clickCount);

        // Where there is nothing to step on, a press doesn't count.
        Do("wait 1; press #beam; wait 0.05");
        Assert.True(Thing("#beam").Alpha < 1);
        Do("release #beam");
        // A press on the bare wall turns the mark there but leaves the count at 1.
        Do(() => climb.WallClicked(Thing("#mark-2").WorldAt));
        Do("wait 0.1");
        Assert.NotEqual(0, Thing("#mark-2").Turn);
        Do("wait 1");
        Assert.Equal(1, climb.clickCount);

        void Put(string thing, string place) => Thing(thing).WorldAt = Thing(place).WorldAt;
    }
}
