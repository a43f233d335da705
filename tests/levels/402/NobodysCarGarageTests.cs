/*
 * Checks the solvings in the workshop and on the car of level 402. Resume opens the level in a
 * place with chosen keys in its record, commands or Flick then move the pointer, and the results
 * are read from the saved keys, the pieces' slots or what is shown. Several tests do the same
 * action twice, before and after its condition is met.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The rules of the solvings in the workshop and on the car.</summary>
public sealed class NobodysCarGarageTests : NobodysCar
{
    [Fact]
    public void The_rings_on_the_pipe_wait_until_those_on_the_pump_were_seen()
    {
        const string Swap = "tap #to-pipes; wait 1; tap #ring-dots; tap #ring-cross; wait 1";
        int SlotOfDots() => The<TwoClickSwap>("#zoom-pipes").Pieces[0].Slot;
        Resume(Workshop);
        Do(Swap);
        Assert.Equal(0, SlotOfDots());
        // A tenth of a second is enough for the look to be recorded, and the level is left right
        // after it.
        Do("key back; wait 1; tap #to-rings; wait 0.1");
        KillAndOpen();
        Do(Swap);
        Assert.Equal(1, SlotOfDots());
        Do("drag #ring-dots #ring-zigzag; wait 1");
        Assert.Equal(2, SlotOfDots());
    }

    [Fact]
    public void A_look_at_the_clue_gives_the_solved_pipe_no_keys_again()
    {
        Resume(Workshop, "Bg2_clue1");
        var keys = The<SolvingManager>("#pipe-keys");
        Do("tap #to-pipes; wait 1");
        Assert.True(keys.SolvingButtonPanel.ShownInScene);
        // The skip solves the pipe; looking at the rings later gives the clue, which must not
        // bring the keys back.
        Do(keys.SolvingSkip);
        Do("wait 4; key back; wait 1; tap #to-rings; wait 1");
        Assert.False(keys.SolvingButtonPanel.ShownInScene);
    }

    [Fact]
    public void The_crank_catches_only_on_the_flame()
    {
        Resume(Workshop, "MotorFed");
        // The crank is turned before the flame shows, which must not be saved as caught.
        Do("tap #to-motor; wait 1; hidden #zoom-motor/flame; tap #zoom-motor/crank");
        Assert.False(IsSaved("CrankCaught"));
        Do("wait #zoom-motor/flame; tap #zoom-motor/crank; wait 3");
        Assert.True(IsSaved("MotorRuns"));
    }

    [Fact]
    public void The_crank_is_heard_while_the_motor_is_dry()
    {
        Resume(Workshop);
        Do("tap #to-motor; wait 1");
        Assert.True(Stage.Hears(() => Do("tap #zoom-motor/crank; wait 0.1")));
    }

    /// <summary>
    /// The fish turns round the point (40, 1) at a radius of 90, starting at 0 degrees. The first
    /// end is at 210 degrees, the second at about 218, which snaps to 210, and the third at 180, a
    /// notch of 30 further.
    /// </summary>
    [Theory]
    [InlineData("-38,-44", true)]
    [InlineData("-32,-56", true)] // snaps to the rest
    [InlineData("-50,1", false)] // one notch too far
    public void The_fish_opens_the_door_at_one_notch(string end, bool opens)
    {
        Resume(Platform, "LockOiled");
        Do($"tap #to-door; wait 1; press 130,1; move 40,-89; wait 0.3; release {end}; wait 3");
        Assert.Equal(opens, IsSaved("BG3_cardooropen"));
    }

    [Fact]
    public void A_fish_that_is_flicked_to_its_notch_opens_nothing_until_it_is_held()
    {
        Resume(Platform, "LockOiled");
        Do("tap #to-door; wait 1");
        Flick(new Vec(130, 1), new Vec(-38, -44));
        Do("wait 3");
        // The fish does stand at the right 210 degrees, but three frames are too short to count as
        // held there.
        Assert.Equal((210, false), (Math.Round(The<Picture>("#door-fish").Object.Turn), IsSaved("FishTurned")));
        Do("press -38,-44; wait 0.3; release -38,-44; wait 3");
        Assert.True(IsSaved("BG3_cardooropen"));
    }

    /// <summary>
    /// The display takes four digits and a fifth clears it. So 12345 leaves it empty and 3035 after
    /// it opens the box, while 30351 ends with nothing typed.
    /// </summary>
    [Theory]
    [InlineData("3749", false)]
    [InlineData("30351", false)] // a digit too many clears the display
    [InlineData("123453035", true)]
    public void The_glove_box_opens_to_the_number_of_the_telephone(string digits, bool opens)
    {
        Resume(Platform, "BG3_solving3conect");
        Hub.ZoomShotManager.OpenNewZoomShot(26);
        Do("wait 2.5");
        foreach (char digit in digits) Do($"tap #zoom-keypad/key-{digit}");
        // The way to the keypad is shown before enter, so that its absence afterwards can only
        // come from the box opening.
        Do("show #to-keypad; tap #zoom-keypad/enter; wait 3");
        Assert.Equal((opens, !opens), (IsSaved("Bg3_solving3"), Thing("#to-keypad").Shown));
    }

    [Fact]
    public void A_hint_points_at_the_enter_key_once_the_code_is_typed()
    {
        Resume(Platform, "BG3_solving3conect");
        var hints = Hub.BaseHintManager!;
        // Completing these clues leaves the keypad as the next thing to hint at.
        foreach (int clue in new[] { 62, 64, 67, 76, 72, 78, 81, 83, 89 }) hints.CompleteGivenHints(clue);
        Do("show #to-keypad; tap #to-keypad; wait 2.5");
        // The code is typed but not entered, so the pointer must stand on enter and not on a
        // digit.
        foreach (char digit in "3035") Do($"tap #zoom-keypad/key-{digit}");
        hints.OnClickHintButton();
        Do("see #hints/pointer");
        Assert.True(Vec.Distance(The<Button>("#zoom-keypad/enter").Object.CanvasAt, hints.HintGameObject.CanvasAt) < 1);
    }
}
