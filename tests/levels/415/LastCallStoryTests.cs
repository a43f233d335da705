/*
 * Checks what level 415 remembers and shows when it is left and opened again at awkward moments.
 * Tests move the story on with Tell, with Play or with the pointer, often call KillAndOpen, and
 * then compare saved keys, finished animation steps and visible objects. Where a kill must hit a
 * certain moment, the wait or check before it fixes that moment.
 */
namespace Zeza.Tests;

/// <summary>What is kept of the last call when the level is left in the middle of it.</summary>
public sealed class LastCallStoryTests : LastCall
{
    [Fact]
    public void A_bowl_whose_last_pin_is_out_opens_also_if_the_game_ends_in_that_second()
    {
        Resume(Parlour, "ThimbleOn");
        Tell("boxsolvingcompleted");
        // The key must still be missing here, which shows that the kill falls between the last pin
        // and the opening. Two seconds after the return both the key and step 1 of animation 4 are
        // there.
        Assert.False(IsSaved("BG1_boxsolvingcompleted"));
        KillAndOpen();
        Do("wait 2");
        Assert.AllTrue(IsSaved("BG1_boxsolvingcompleted"), StepOf(4, 1).IsDone);
    }

    [Fact]
    public void The_curtain_is_lifted_wherever_it_is_touched_and_the_pin_lies_on_the_sill_only_when_it_was_laid_there()
    {
        Resume(Parlour);
        LookAt(Parlour, 2);
        Do("tap 0,60; wait 2");
        Assert.True(IsSaved("HemLifted"));
        LookAt(Parlour, 3);
        // The close-up is opened before the pin was laid down, so the same view first lacks it and
        // shows it once animation 3 has played.
        Do("hidden #zoom-rod/rolling-pin");
        Play(3, 0);
        Do("wait 1; see #zoom-rod/rolling-pin");
    }

    [Theory]
    [InlineData("-100,195")]
    [InlineData("-80,40")]
    [InlineData("-10,160")]
    public void Who_taps_the_bent_rod_or_its_curtain_looks_at_it(string place)
    {
        Resume(Parlour);
        Do($"tap {place}; wait 1.5; see #zoom-rod/rod-0");
    }

    [Fact]
    public void The_straight_rod_lets_the_curtain_aside_and_the_bowl_behind_it_can_be_taken()
    {
        Resume(Parlour);
        LookAt(Parlour, 3);
        Do("hidden #bowl-out");
        Tell("Bg1windowrodplay");
        Do("wait 2; tap #bowl-out/bowl-far; wait 3");
        Assert.True(Has(2));
    }

    [Fact]
    public void Mrs_Pell_is_never_on_two_floors()
    {
        Resume(Parlour);
        Do("see #bg0/pell");
        Play(11, 0);
        Do("wait 2; hidden #bg0/pell");
        KillAndOpen();
        Do("hidden #bg0/pell");
    }

    [Fact]
    public void Three_lifted_blankets_stay_lifted()
    {
        Resume(LinenRoom);
        // Two lifts out of three are made before the kill. The step is not done then, and one more
        // lift finishes it, so the count of two has outlived the kill.
        Tell("Bg3selfclothremove", "Bg3selfclothremove");
        KillAndOpen();
        Assert.False(StepOf(17, 0).IsDone);
        Tell("Bg3selfclothremove");
        KillAndOpen();
        Assert.True(StepOf(17, 0).IsDone);
        Tell("Bg3selfclothremove");
        // Four calls in all must leave this key in the record just once.
        Assert.Single(Zeza_Common.SaveManager.LevelData.customSave, key => key == "BG2_selfclothremove");
    }

    [Fact]
    public void Her_last_question_comes_again_until_she_is_down_the_stairs()
    {
        Resume(LinenRoom);
        Tell("Task1Completed");
        Do("wait 8");
        Tell("ChartxtCall");
        Do("wait 1; hidden #linen-says");
        KillAndOpen();
        // The question returns after a kill in its middle and also after one at the stairs. It
        // stays away only when the kill comes after #leaving has appeared.
        Do("wait 0.5; see #linen-says; wait #stairs");
        KillAndOpen();
        Do("wait 0.5; see #linen-says; wait #stairs; wait #leaving");
        KillAndOpen();
        Do("wait 0.5; hidden #linen-says; see #leaving");
    }

    [Fact]
    public void Who_leaves_the_drive_gets_into_the_car_again_and_who_has_won_it_sees_only_the_ending()
    {
        Resume(LinenRoom);
        Tell("EndingCutscenefun", "MinigameOn");
        // Closing the drive leads back to #leaving, from where it can be entered again; after
        // MinigameFun only the ending follows, and after a kill the barrier.
        Do("wait 1; see #square; tap #drive/close; wait 1; see #leaving; hidden #square");
        Tell("MinigameFun");
        Do("wait 1; hidden #leaving; see #ending");
        KillAndOpen();
        Do("wait 1; hidden #leaving; see #barrier");
    }

    [Fact]
    public void Her_telephone_rings_only_when_the_player_has_plugged_it_in_and_the_task_is_done_when_she_has_picked_up()
    {
        Resume(LinenRoom, "DriveDone", "MinigameFun");
        // Twenty idle seconds prove that nothing rings before the plug is in. The swipe starts the
        // ringing, and picking up alone does not yet save the task.
        Do("wait #plug-in; wait 20; see #landing/sits; hidden #not-for-me; swipe #plug-in right; wait #not-for-me; tap #not-for-me; wait 1; see #cap-says");
        Assert.False(IsSaved("Task2Completed"));
        Do("wait #switchboard; hidden #not-for-me; wait 40");
        Assert.True(IsSaved("Task2Completed"));
    }

    [Fact]
    public void Who_has_seen_the_ending_before_can_leave_it_once()
    {
        Resume(LinenRoom, "DriveDone", "MinigameFun");
        var ends = CountEnds();
        // The three seconds after the button has gone give a second ending time to come, which the
        // counter would then show as 2.
        Do("wait 4; tap #go-on; wait 1; hidden #go-on; wait 3");
        Assert.Equal(1, ends());
    }
}
