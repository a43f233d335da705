/*
 * Tests the script of level 398 where order, repetition or a reopened level could upset it.
 * Instead of walking through the whole level, most of these tests call the script's events or play
 * animation steps directly, and then check what is shown, saved or marked as done. KillAndOpen
 * ends the running level and opens it again, so what is seen afterwards must come from the record.
 * Every test makes its own run and disposes of it at the end.
 */
namespace Zeza.Tests;

/// <summary>What the walks through "Number, Please" don't ask of its script.</summary>
public class NumberPleaseTests
{
    [Fact]
    public void An_opening_that_was_left_in_the_middle_does_not_come_again()
    {
        using var level = new NumberPleaseRun(pastOpening: false);
        level.Do("see #opening");
        level.KillAndOpen();
        level.Do("hidden #opening");
    }

    [Fact]
    public void The_machine_gives_its_nippers_once()
    {
        using var level = new NumberPleaseRun();
        level.Script.Do("BG4_OnDotSolvingCompleted");
        level.Do("wait 3");
        level.KillAndOpen();
        Assert.True(level.Hub.CanShowHint); // A step that is played holds the level up.
    }

    /// <summary>
    /// Each row puts a different part last, so the cupboard can't depend on one particular part to
    /// open it.
    /// </summary>
    [Theory]
    [InlineData("OnAllSpeakersDragged", "OnRadioCableDragged", "OnCurrentLeverPuller")]
    [InlineData("OnCurrentLeverPuller", "OnRadioCableDragged", "OnAllSpeakersDragged")]
    [InlineData("OnCurrentLeverPuller", "OnAllSpeakersDragged", "OnRadioCableDragged")]
    public void The_cupboard_opens_with_the_last_of_its_three_parts(params string[] parts)
    {
        using var level = new NumberPleaseRun();
        foreach (string part in parts)
        {
            // Asked before each part is added, so this also proves that the box check made after
            // one part and after two left the cupboard shut.
            Assert.False(level.Hub.AnimationManager.FindAnimationTypes(20, 6)!.IsDone);
            level.Script.Do(part);
            level.Script.Do("BG4_OnMysteryBoxCheck");
        }
        Assert.True(level.Hub.AnimationManager.FindAnimationTypes(20, 6)!.IsDone);
    }

    [Fact]
    public void What_lies_behind_a_cover_can_be_taken_only_after_it_and_only_once()
    {
        using var level = new NumberPleaseRun();
        // The tongs are hidden at both ends for different reasons: at first the ice covers them,
        // and at the second visit they have already been taken.
        level.Do("tap #bg0/trough; wait 1; hidden #zoom-trough/tongs; tap #zoom-trough/ice; wait 1.2; tap #zoom-trough/tongs; wait 5");
        level.Do("key back; wait 1; tap #bg0/trough; wait 1; hidden #zoom-trough/tongs");
    }

    [Fact]
    public void The_spare_gear_does_not_grow_back_when_the_crane_is_looked_at_again()
    {
        using var level = new NumberPleaseRun();
        level.Do("tap #bg0/crane; wait 1");
        foreach (int step in (int[])[4, 0, 1, 2])
        {
            level.Hub.AnimationManager.PlayAnimation(3, step, true);
            level.Do("wait 3");
        }
        // The gear must be seen here first, or the checks for its absence below would pass even if
        // it had never appeared.
        level.Do("see #zoom-crane/gear-hot");
        level.Hub.AnimationManager.PlayAnimation(2, 0, true);
        level.Do("wait 3; hidden #zoom-crane/gear-hot; key back; wait 1; tap #bg0/crane; wait 1; see #zoom-crane/fire; hidden #zoom-crane/gear-hot");
    }

    [Fact]
    public void The_desk_can_be_read_when_nothing_is_left_to_take()
    {
        using var level = new NumberPleaseRun();
        level.Hub.ChangeToBG(3);
        level.Do("wait 2; tap #bg3/desk; wait 1; tap #zoom-desk/cable; wait 5; tap #zoom-desk/key; wait 5; see #zoom-desk/log; key back; wait 1; tap #bg3/desk; wait 1; see #zoom-desk/log");
    }

    /// <summary>
    /// A row gives the expected hint index, the expected background, and then the hints already
    /// completed. In the second row 0 to 4, 115 and 11 are done, and the hint must be 12 on
    /// background 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 2, 3, 4)]
    [InlineData(12, 0, 1, 2, 3, 4, 115, 11)]
    [InlineData(0, 0, 1, 2, 3, 4, 115, 11, 13, 49)]
    [InlineData(52, 2, 1, 2, 3, 4, 115, 11, 13, 49, 5, 16, 34, 116, 37, 28, 18, 29, 32, 43, 51, 31)]
    public void A_hint_in_the_yard_leads_to_what_is_left(int clue, int background, params int[] done)
    {
        using var level = new NumberPleaseRun();
        var hints = level.Hub.BaseHintManager!;
        hints.HintClueObjects.ForEach(any => any.IsShown = true); // None asks to be paid for.
        Array.ForEach(done, hints.CompleteGivenHints);
        level.Thing("bg0/claw").Show(); // it has fallen by then
        level.Do("tap #hud/hint; wait 1; see #hints/pointer");
        Assert.Equal((clue, background), (hints.HintIndex, level.Hub.CurrentBGIndex));
    }

    [Fact]
    public void With_the_cord_that_joins_room_and_valley_the_last_task_is_done()
    {
        using var level = new NumberPleaseRun();
        level.Hub.AnimationManager.PlayAnimation(17, 2, true);
        level.Do("wait 3");
        Assert.True(RealLevel.IsSaved("SecondTaskComplete"));
        // The ending has to come from the saved key, since the level that played the cord's
        // animation is gone.
        level.KillAndOpen();
        level.Do("wait 1; see #ending");
    }

    [Fact]
    public void The_lighter_wakes_the_bear_as_soon_as_the_gas_is_on()
    {
        using var level = new NumberPleaseRun();
        level.Give(3);
        // Rod and gear are reported as already in place, which leaves the gas as the only thing
        // the lighter waits for.
        level.Tell("OnRodDraggedForSmelter", "OnGearDraggedForSmelter");
        level.LookAt(1, 10);
        level.Do("tap #gas-tap; wait 1.1; drag #inventory/Lighter #maw; wait 4; see #zoom-furnace/awake");
    }

    [Fact]
    public void The_file_goes_when_both_of_its_pages_have_served()
    {
        using var level = new NumberPleaseRun();
        level.Hub.InventoryObjectManager.AddInventoryObjectToSlot(21, 0);
        // Uses up one page only, so the file must still be there; finishing the numbers uses the
        // other. Hints 88 to 90 have to be completed along with it.
        level.Script.Do("OnAllSpeakersDragged");
        level.Do("wait 1; see #inventory/File");
        level.Script.Do("BG4_OnNumberSolvingComplete");
        level.Do("wait 1; hidden #inventory/File");
        Assert.All([88, 89, 90], clue => Assert.True(level.Hub.BaseHintManager!.GetHintClueObject(clue)!.IsCompleted));
    }
}
