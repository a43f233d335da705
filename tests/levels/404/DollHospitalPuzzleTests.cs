/*
 * Plays the close-up puzzles of level 404 with scripted pointer input and checks what a player
 * would find there: typed digits, places of pieces, remarks and win flags. The base constructor
 * has already opened the level and waited out its opening, so a test starts by bringing up its
 * close-up with LookAt, PlayAnimation or ReachKeypad. Long waits in the scripts let a movement end
 * before its result is read, while short ones look into the middle of it.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common.Zeza_Level_404;
using Zeza_Common.Zeza_Level_404.DragSolving;
using RingOfEyes = Zeza_Common.Zeza_Level_404.Puzzle.Manager;

namespace Zeza.Tests;

public sealed class DollHospitalPuzzleTests : DollHospital
{
    NumberClick_404 Keypad => Find<NumberClick_404>();

    /// <summary>
    /// Makes one script of a tap for each digit: "31" becomes a tap on key-3, then one on key-1.
    /// </summary>
    void Type(string digits) => Do(string.Join("; ", digits.Select(digit => $"tap #zoom-keypad/key-{digit}")));

    /// <summary>
    /// Tells both clues first, because with only one of them the keypad answers with a remark and
    /// takes no digit.
    /// </summary>
    void ReachKeypad()
    {
        Tell("PaperClueViewed", "CalenderClueViewed");
        foreach (int clue in new[] { 0, 3 }) Do(() => Hints.CompleteGivenHints(clue));
        Do("tap to-keypad; wait 1");
    }

    [Theory]
    [InlineData("PaperClueViewed")]
    [InlineData("CalenderClueViewed")]
    public void The_keypad_takes_no_digit_while_one_of_its_clues_is_unseen(string seen)
    {
        Tell(seen);
        Do("tap to-keypad; wait 1; tap keypad-cover");
        Assert.Equal(("", "L404_Keypad_Waits_Seen"), (Keypad.displayText!.Text, Remark));
    }

    [Fact]
    public void A_hint_points_at_enter_once_the_code_is_typed_and_keeps_the_code()
    {
        ReachKeypad();
        Type("31785190");
        Do(Hints.OnClickHintButton);
        Assert.True(Hints.HintGameObject.Shown);
        Assert.True(Vec.Distance(Thing("#zoom-keypad/enter").WorldAt, Hints.HintGameObject.WorldAt) < 0.01f);
        // The eight digits must survive both taps: after the hint, neither erase nor another key
        // changes the code.
        Do("tap #zoom-keypad/erase; tap #zoom-keypad/key-3");
        Assert.Equal("31785190", Keypad.displayText!.Text);
    }

    [Fact]
    public void What_is_typed_after_a_wrong_code_stays()
    {
        ReachKeypad();
        Type("72446808");
        Do("tap #zoom-keypad/enter");
        // The digits follow enter without a wait. If the wrong code were cleared late, the 3
        // seconds below would wipe them too.
        Type("31");
        Do("wait 3");
        Assert.Equal(("31", false), (Keypad.displayText!.Text, Keypad.IsWin));
    }

    [Fact]
    public void Three_joints_of_which_one_is_wrong_all_drop_out_and_can_be_set_again()
    {
        LookAt(2, 14);
        Do(() => Hub.AnimationManager.PlayAnimation(12, 0, true));
        var arm = Find<WinCheck>();
        // The leaf belongs on the shoulder but the bird not on the elbow, and still both stay:
        // nothing is judged before the third ball is set.
        Do("wait 1.5; pace 0.4; drag ball-leaf shoulder; drag ball-bird elbow; wait 1");
        Assert.Equal(2, arm.Pieces.Count(ball => ball.Place is not null));
        Do("drag ball-heart wrist; wait 1");
        Assert.All(arm.Pieces, ball => Assert.Equal((null, ball.Home), (ball.Place, ball.Piece.At)));
        Do("pace 0.4; drag ball-heart wrist; drag ball-moon elbow; drag ball-leaf shoulder");
        Assert.True(arm.IsWin);
    }

    [Fact]
    public void Panes_at_the_ends_of_two_rows_are_no_neighbours()
    {
        LookAt(2, 16);
        var before = Thing("pane-5").At;
        Do("tap pane-5; tap pane-7; wait 1");
        Assert.Equal((before, "L404_Panes_Far"), (Thing("pane-5").At, Remark));
    }

    [Fact]
    public void While_panes_move_a_tap_on_one_is_heard_and_the_way_out_is_shut()
    {
        LookAt(2, 16);
        // Looked up before the panes move, and put into the tap below instead of the name.
        var pane = new Finder(Stage).Place("pane-8");
        Do("tap pane-1; tap pane-2; wait 0.1");
        Assert.True(Stage.Hears(() => Do($"tap {pane}")));
        Assert.False(Stage.Hears(() => Do("key back")));
        Do("wait 1; see pane-8");
    }

    [Fact]
    public void Who_skips_the_panes_sees_them_go_to_their_places()
    {
        LookAt(2, 16);
        // pane-3 belongs where pane-7 stands at the start, so this place is read before Skip moves
        // the panes.
        var (pane, home) = (Thing("pane-3"), Thing("pane-7").At);
        Do(Find<SwapSolving_404>().Skip);
        Do("wait 0.2");
        Assert.NotEqual(home, pane.At);
        Do("wait 0.5");
        Assert.Equal(home, pane.At);
    }

    [Fact]
    public void A_knob_moves_only_its_own_eyes_and_is_deaf_while_they_move()
    {
        LookAt(3, 30);
        var ring = Find<RingOfEyes>();
        // The right knob is tapped half a second after the left one, while the left eyes are still
        // moving, so its tap must do nothing.
        Do("tap open-eyes; wait 1; tap knob-left; wait 0.5; tap knob-right; wait 2");
        var left = ring.Rings[0];
        Assert.All(ring.Eyes, eye =>
        {
            // Eyes on the left ring are one point further on; those on the right ring alone are
            // still where they started.
            Assert.Equal(left.aroundPoints.Contains(eye.startPos) ? left.After(eye.startPos).At : eye.startPos.At, eye.Eye.At);
            Assert.Equal(eye.Eye.At == eye.winPos.At, eye.glowEffect.Shown);
        });
        Do("tap #eyes-game/reset; wait 1");
        Assert.All(ring.Eyes, eye => Assert.Equal((eye.startPos.At, false), (eye.Eye.At, eye.glowEffect.Shown)));
    }

    [Fact]
    public void The_calendar_wants_every_flap_lifted_however_often_one_is()
    {
        LookAt(0, 0);
        Do(() => Hub.AnimationManager.PlayAnimation(15, 0, true));
        const string Look = "tap #zoom-calendar/flap; wait 0.5; ", Turn = "tap #zoom-calendar/next; wait 0.5; ";
        // The flaps are lifted after 0, 2, 3 and 4 turns, so the page one turn in is passed over.
        // The fifth turn comes round to it, and its flap brings the win.
        Do($"wait 2; {Look}{Turn}{Turn}{Look}{Turn}{Look}{Turn}{Look}wait 1");
        Assert.False(Find<CalenderClick_404>().IsWin);
        Do($"{Turn}{Look}wait 1");
        Assert.True(Find<CalenderClick_404>().IsWin);
    }
}
