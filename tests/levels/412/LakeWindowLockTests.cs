/*
 * Plays the lock games of level 412 through scripted pointer commands and checks what the level
 * remarks, shows and saves. Each test resumes at a place with chosen keys in the record, then
 * performs gestures with Do or reports a story step with Tell. Where KillAndOpen follows, the
 * later checks depend on what the record kept, so they test saving as well as play. The plug board
 * is also searched as a plain model, apart from the pointer.
 */
using Zeza_Common;
using Zeza_Common.Zeza_Level_412.Puzzle;
using Zeza_Common.Zeza_Level_412.SwapSolving;

namespace Zeza.Tests;

/// <summary>The rules of the power board, the pendulum and the alarm clocks.</summary>
public sealed class LakeWindowLockTests : LakeWindow
{
    const int Clocks = 20, EarBox = 22;

    /// <summary>
    /// Turns each pair of letters into two taps, one for the disc to choose and one for its
    /// partner: Swap("ba") gives "pace 1.2; tap #discs/disc-b; tap #discs/disc-a".
    /// </summary>
    static string Swap(params string[] pairs) => "pace 1.2; " + string.Join("; ", pairs.SelectMany(pair => pair.Select(disc => $"tap #discs/disc-{disc}")));

    void OpenBoard()
    {
        Resume(PumpHall);
        Do(() => Thing("#discs-frame").Get<PuzzleManager>()!.PuzzleOpen());
        Do("wait 1.5");
    }

    [Fact]
    public void The_plugs_win_only_when_the_switch_is_home_again()
    {
        OpenBoard();
        Do("tap #discs/disc-b; wait 0.2; tap #discs/disc-b; wait 0.2"); // chosen, and let go
        Assert.Null(The<Manager>("#discs").Selected);
        // Three exchanges put the plugs right, yet only the remark comes and no win is saved.
        Do(Swap("ba", "ec", "dc") + "; wait 1.5");
        Assert.Equal(("L412_Switch_Not_Home", false), (Remark, IsSaved("BG3_OnPuzzleComplete")));
        // Exchanging a and b twice leaves the order as it was and only raises the number of
        // exchanges from three to five.
        Do(Swap("ab", "ab") + "; wait 2");
        Assert.True(IsSaved("BG3_OnPuzzleComplete"));
    }

    [Fact]
    public void The_plugs_can_be_put_right_in_exactly_five_exchanges()
    {
        OpenBoard();
        var start = string.Concat(The<Manager>("#discs").Pieces.Select(piece => piece.Winindex));
        // The goal asks for the right order with no exchanges left, so a shorter solution doesn't
        // pass for one of exactly five.
        Assert.True(Reaches((Order: start, Left: 5), Exchanges, state => state == ("01234", 0)));

        // The empty list at zero ends the search. Otherwise a state has five successors, one for
        // each pair of neighbours in a ring.
        static IEnumerable<(string, int)> Exchanges((string Order, int Left) from) => from.Left == 0 ? [] : Enumerable.Range(0, 5).Select(one =>
        {
            // Works on a copy of the letters. The remainder joins the last place to the first: for
            // one = 4, "01234" becomes "41230".
            var order = from.Order.ToCharArray();
            (order[one], order[(one + 1) % 5]) = (order[(one + 1) % 5], order[one]);
            return (new string(order), from.Left - 1);
        });
    }

    [Fact]
    public void The_weights_wait_for_the_drawing_the_note_and_the_ball()
    {
        Resume(LockChamber);
        // The check comes before each step is told, so the weights are seen locked with none, one
        // and two of the three steps done.
        foreach (string part in new[] { "PendulumClueViewed", "OnBallDragged", "BG4_OnFrequencyCatcherDragged" })
        {
            Assert.Equal((false, false), (The<SwapToy>("#zoom-weights").CanClick, Thing("#to-weights").Shown));
            Tell(part);
        }
        Assert.Equal((true, true), (The<SwapToy>("#zoom-weights").CanClick, Thing("#to-weights").Shown));
        KillAndOpen();
        Assert.True(The<SwapToy>("#zoom-weights").CanClick);
    }

    // The iron hangs above the pointer; these are the points with one to five knots.
    static readonly string[] Points = ["-152,-122", "60,-122", "-258,-161", "166,-161", "-46,-168"];

    /// <summary>
    /// Knots count from one and the array from zero: Solder(3) drags the iron to Points[2],
    /// "-258,-161".
    /// </summary>
    void Solder(params int[] knots) => Do("pace 1.2; " + string.Join("; ", knots.Select(knot => $"drag #tool {Points[knot - 1]}")));

    [Fact]
    public void The_clocks_take_their_wires_in_order_and_nothing_before_they_are_calm()
    {
        Resume(LockChamber);
        LookAt(LockChamber, Clocks);
        Solder(1);
        Do("wait 1");
        Assert.Equal("L412_Clocks_Locked_1", Remark);

        Resume(LockChamber, "BG4_OnFrequencyCatcherDraggedOnBombSolving");
        LookAt(LockChamber, Clocks);
        Do("drag #tool 0,200; wait 0.5");
        Assert.Equal("L412_Iron_Tip", Remark); // who misses is told how to hold it
        Solder(1);
        Do("wait 1; see #zoom-clocks/done-1; hidden #zoom-clocks/wire-1");
        // Wire 3 straight after wire 1 breaks the order, and the view closes.
        Solder(3);
        Do("wait 2.5");
        Assert.False(Thing("#view-clocks").ShownInScene); // a cold shower

        // The second look must start afresh: wire 1 is whole and unturned again, though it was
        // done before the mistake.
        LookAt(LockChamber, Clocks);
        Do("see #zoom-clocks/wire-1; hidden #zoom-clocks/done-1");
        Assert.Equal(0, Thing("#zoom-clocks/wire-1").Turn);
        Solder(1, 2);
        // This is knot 3's x with a y 128 greater, so the pointer is there and the tip isn't. The
        // miss must not spoil the order either, as 3, 4 and 5 still win afterwards.
        Do("wait 1; drag #tool -258,-33; wait 1; hidden #zoom-clocks/done-0"); // the pointer, not the tip
        Solder(3, 4, 5);
        Do("wait 2.5");
        Assert.True(IsSaved("BG4_OnBombSolvingComplete"));
        Do("see #bg3/clocks-rest; hidden #bg3/clocks"); // they sleep in the room, too
        KillAndOpen();
        Do("see #bg3/clocks-rest; hidden #bg3/clocks");
    }

    [Fact]
    public void The_ear_box_listens_when_the_player_has_put_in_all_four_wires()
    {
        Resume(LockChamber, "HiddenGameComplete", "OnSonarDoorOpen", "OnAnternnaDragged");
        LookAt(LockChamber, EarBox);
        // The box must stay deaf with none to three wires in. Items 29 to 32 are looked up by
        // number because the drag addresses them by name.
        for (int wire = 0; wire < 4; wire++)
        {
            Assert.False(Thing("#zoom-earbox/hears").Shown);
            Do($"drag \"#inventory/{Find<InventoryObjectManager>().FindInventoryObject(29 + wire)!.Name}\" #zoom-earbox; wait 2");
        }
        Do("see #zoom-earbox/hears; wait 5; see #view-deep");
    }

    [Fact]
    public void Who_leaves_while_the_ear_box_listens_comes_back_to_the_lit_window()
    {
        Resume(LockChamber, "OnSonarDoorOpen", "OnAnternnaDragged", "PinkWireDragged", "OrangeWireDragged", "GreenWireDragged");
        LookAt(LockChamber, EarBox);
        // The fourth wire is told and the level killed at once, so the ending has to come from the
        // record alone.
        Tell("YellowWireDragged");
        KillAndOpen();
        var ends = CountEnds();
        Do("wait 1; see #ending");
        Assert.Equal(100, Hub.ProgressManager.ProgressBarValue);
        Assert.Equal(0, ends());
        // The long wait leaves room for a second end, which would make the count 2.
        Do("wait 7; tap #ending-skip; wait 40");
        Assert.Equal(1, ends());
    }

    /// <summary>
    /// Each row tells only the step of skipping and expects the key of the finished game; the first
    /// and third are the keys that the played board and clocks save above.
    /// </summary>
    [Theory]
    [InlineData("OnPuzzleSkipped", "BG3_OnPuzzleComplete")]
    [InlineData("PendulumSolvingSkipped", "BG4_OnPendulumSolvingComplete")]
    [InlineData("OnBombSolvingSkipped", "BG4_OnBombSolvingComplete")]
    [InlineData("OnMiniGameSkipped", "OnFirstTaskComplete")]
    public void A_scene_can_end_a_game_by_itself(string step, string key)
    {
        Resume(LockChamber);
        Tell(step);
        Assert.True(IsSaved(key));
    }
}
