/*
 * Plays the barn's door lock, trunk, apple chute and winch in ways that the games must bear: quick
 * taps, slipped clicks, wrong settings and resets in mid-motion. Tests open a game through its
 * manager or by OpenTrunk and OpenChute, which resume the level first. They mix scripted steps
 * with direct calls on the game's objects where the timing has to be exact, then read counters,
 * angles, remarks or saved keys.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_403;

namespace Zeza.Tests;

/// <summary>The games of the barn, played wrongly or in another way than the walk does.</summary>
public class MoorInnBarnTests : MoorInn
{
    const string PourRight = "press -15,300; move -28,268; move -60,255; release -96,272";
    const string TapRight = "tap -35,305; tap -35,305; tap -35,305; tap -35,305";
    const string TapArrow = "tap 38,275; tap 38,275; tap 38,275; tap 38,275";
    const string PullFromTheMiddle = "press -60,300; move -30,300; move 0,300; move 30,300; release 70,300";
    /// <summary>
    /// PourRight mirrored about x = -60: -15 becomes -105, -28 becomes -92 and -96 becomes -24, at
    /// the same heights.
    /// </summary>
    const string PourLeft = "press -105,300; move -92,268; move -60,255; release -24,272";

    [Fact]
    public void Two_quick_taps_move_the_light_once_and_unlit_parts_stand_still()
    {
        Resume();
        The<MiniGameManager>("#doors-game").MiniGameOpen();
        Do($"pace 0.2; {Solution("#doors-game")[0]}; hidden #pair-2/wheel-a; tap 405,-20; tap #pair-1/wheel-a; tap #pair-1/wheel-a; tap #pair-1/wheel-b; wait 0.3");
        var game = The<GlowControl>("#joinery");
        // Fetched so that it can be clicked twice with no time passing between; countglow must
        // then be 1 and not 2.
        var wheel = game.changeSymbols[0].Wheels[1].Button;
        wheel.Click();
        wheel.Click();
        Do("wait 1; hidden #pair-1/wheel-b; see #pair-2/wheel-b; see #light-2; hidden #light-1");
        Assert.Equal((1, 0), (game.countglow, game.checkAllSymbolsSet.setsToCheck[0].Object.Turn));
    }

    [Fact]
    public void Shapes_fit_while_a_shutter_slides_and_a_reset_stops_the_shutters()
    {
        const string FitAll = "drag #shape-a #socket-a; drag #shape-b #socket-b; drag #shape-c #socket-c";
        Resume();
        The<MiniGameManager>("#doors-game").MiniGameOpen();
        Do($"wait 1; {FitAll}; see #fitted-c; hidden #light-1");
        The<GlowControl>("#joinery").Restart();
        // Two seconds are longer than the 1.1 that bring the light at the end of this script, so a
        // shutter still sliding after Restart would be noticed.
        Do($"wait 2; see #shutter-c; hidden #fitted-c; {FitAll}; wait 1.1; see #light-1");
    }

    [Fact]
    public void A_skipped_lock_leaves_no_shapes_over_its_works()
    {
        Resume();
        The<MiniGameManager>("#doors-game").MiniGameOpen();
        The<GlowControl>("#joinery").Skip();
        Do("see #pair-1; hidden #shape-a; hidden #fitted-a");
    }

    void OpenTrunk()
    {
        Resume("Metalboxsiedpanel");
        Hub.ChangeToBG(2, false);
        // The straw is hidden and the seat shown by the script itself, so the tests start at the
        // corners without playing what leads there.
        Do("wait 0.5; tap #to-trunk; wait 1; hide #panel-trunk/straw; show #seat-a");
    }

    [Fact]
    public void A_corner_holds_only_where_the_rust_meets_and_until_a_reset()
    {
        // One tap turns the corner by 20. After two, at 40, the rivet does not hold; after a
        // third, at 60, it does, and a fourth tap leaves the angle at 60. The reset goes back to
        // 0, so the next tap gives 20.
        const string Turn = "tap -144,114";
        OpenTrunk();
        Do($"pace 0.5; {Turn}; {Turn}; tap #rivet-a; wait 0.5; hidden #held-a");
        Assert.Equal("L403_Trunk_Insulted", Remark);
        Do($"pace 0.5; {Turn}; tap #rivet-a; wait 0.5; see #held-a; {Turn}");
        var corner = The<WhellManager>("#panel-trunk").Dials[0];
        Assert.Equal(60, corner.Angle);
        Do($"tap #trunk-keys/reset; wait 2; hidden #held-a; {Turn}");
        Assert.Equal(20, corner.Angle);
    }

    [Fact]
    public void Other_corners_can_be_turned_and_pressed_while_one_is_pressed_in()
    {
        OpenTrunk();
        Do("show #seat-b; show #seat-c; pace 0.3; tap -144,114; tap -144,114; tap -144,114");
        var other = The<WhellManager>("#panel-trunk").Dials[2];
        // With pace 0 these taps come while the first rivet is still going in. The other corner
        // gets two of them, reaches 40 and is not held; one more tap below brings it to 60.
        Do("pace 0; tap #rivet-a; tap -144,-21; tap -144,-21; tap #rivet-c; wait 0.6; see #held-a; hidden #held-c");
        Assert.Equal(40, other.Angle);
        Do("tap #rivet-b; tap -144,-21; wait 0.5");
        Assert.Equal(60, other.Angle);
        Assert.Equal("L403_Trunk_Insulted", Remark);
    }

    [Fact]
    public void A_click_that_slips_turns_a_corner_by_its_step()
    {
        OpenTrunk();
        // The pointer moves between press and release, so this is no plain tap, yet it must count
        // as one step of 20.
        Do("press -104,79; move -109,99; release -124,114; wait 0.5");
        Assert.Equal(20, The<WhellManager>("#panel-trunk").Dials[0].Angle);
    }

    [Theory]
    [InlineData(PourRight)]
    [InlineData(PourLeft)]
    [InlineData(TapRight)]
    [InlineData(TapArrow)]
    [InlineData(PullFromTheMiddle)]
    public void The_right_boards_fill_all_baskets_whichever_way_the_bucket_is_tipped(string pour)
    {
        OpenChute();
        Do($"pace 0.4; tap 60,150; {pour}; wait #bucket-2; wait 0.5; tap -150,195; tap 20,-72; {pour}; wait #bucket-3; wait 0.5");
        Do($"pace 0.4; tap 30,195; tap 44,-66; {pour}; wait 14");
        Assert.True(IsSaved("BG3_PuzzleCompleted"));
    }

    [Fact]
    public void Too_few_apples_win_nothing_and_a_refill_in_a_gate_does_not_fire_it()
    {
        var chute = OpenChute();
        Do($"pace 0.4; tap -180,150; {PourLeft}; wait 8");
        Assert.Equal((1, 5, 5), (chute.stageCount, chute.objCount, chute.objDetect));

        Do($"tap #refill; wait 0.5; {PourLeft}");
        var gate = chute.stages[0].Board.GetInChildren<L8QivPuzzTrigger>().First();
        bool IsInGate() => chute.Apples.GetInChildren<Collider>().Any(gate.Get<Collider>()!.Touches);
        // Runs the game until an apple touches the gate, at most 10, because the refill has to
        // strike at just that moment and no fixed wait would meet it.
        new Headless(Stage).Until(IsInGate, 10);
        chute.StageReset();
        Do("wait 1");
        // The gate is still armed and nothing was detected, though an apple was inside it; the
        // count is back from 5 to 3.
        Assert.Equal((true, 3, 0), (gate.IsArmed, chute.objCount, chute.objDetect));
    }

    [Fact]
    public void A_taking_gate_takes_once_for_all_apples()
    {
        var chute = OpenChute();
        Do($"pace 0.4; tap 60,150; {PourRight}; wait #bucket-2; wait 0.5; tap -150,195; tap 20,-72; {PourRight}; wait #bucket-3; wait 0.5");
        Do($"pace 0.4; tap -150,195; tap -304,-66; {PourRight}; wait 12");
        // The gate's 1 is taken off a single time however many apples pass it; taking it for each
        // apple would leave fewer than 6.
        Assert.Equal((3 + 4 - 1, false), (chute.objCount, chute.IsWin));
    }

    [Fact]
    public void The_handle_fits_a_rusted_winch_and_turns_when_nothing_holds_the_cloth()
    {
        const int Cloth = 28, Winch = 29, Handle = 34;
        Resume();
        Give(Handle);
        Do(() => Hub.ChangeToBG(2));
        Do("wait 1; drag \"#inventory/Winch handle\" -114,-20; wait 1; tap #try-winch");
        Assert.Equal("L403_Try_Handle_Rust", Remark);
        // The rows build on each other: every step played takes away one hindrance, and the answer
        // names the next. Once the last is gone, the cloth goes without a further tap.
        foreach (var (animation, step, answer) in new[] { (Winch, 0, "L403_Try_Handle_Hook"), (Cloth, 1, "L403_Try_Handle_Ropes") })
        {
            Hub.AnimationManager.PlayAnimation(animation, step, true);
            Do("wait 1.5; see #bg2/cloth; tap #try-winch");
            Assert.Equal(answer, Remark);
        }
        Hub.AnimationManager.PlayAnimation(Cloth, 0, true);
        Do("wait 6.5; hidden #bg2/cloth; hidden #try-winch");
    }

    [Fact]
    public void Who_has_left_with_all_at_the_winch_sees_it_turn_when_he_is_back_in_the_barn()
    {
        Resume("HoistReady");
        Do("wait 6");
        Do(() => Hub.ChangeToBG(2));
        // The cloth is still there one second after the player enters, though he waited 6
        // elsewhere, so the turning is kept for his eyes.
        Do("wait 1; see #bg2/cloth; wait 5; hidden #bg2/cloth");
    }

    [Fact]
    public void The_story_waits_until_the_player_has_put_the_plate_on_the_car()
    {
        Resume();
        Tell("FinalCutsceneShow");
        Do("wait 4; tap 0,0; wait 1; tap 0,0; wait 12; see #number-plate; hidden #drowned/plate; drag #number-plate 0,200; wait 1; hidden #drowned/plate");
        Do("drag #number-plate -40,-213; see #drowned/plate; wait 4; hidden #held-out; see #left-says");
    }

    L8QivPuzzManager OpenChute()
    {
        Resume();
        The<PuzzleManager>("#chute-game").PuzzleOpen();
        Do("wait 1");
        return The<L8QivPuzzManager>("#sorting");
    }
}
