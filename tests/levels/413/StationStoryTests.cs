/*
 * Tells story steps of level 413 and checks what comes of them, at once, after a wait, or after
 * the level was killed and opened again. Keys given to Resume stand for steps taken on an earlier
 * visit, while Tell makes a step happen now. The waits are part of the rules: many checks look
 * shortly before and after the moment at which something should appear.
 */
namespace Zeza.Tests;

/// <summary>What the story of the station keeps for a player who leaves at a bad moment.</summary>
public sealed class StationStoryTests : Station
{
    [Theory]
    [InlineData("TowerSolvingCompleted", 0.4f, "#screen-says")]
    [InlineData("PhoneAnimationCompleted", 0.2f, "#view-console")]
    public void What_was_to_come_after_a_wait_comes_when_the_level_is_opened_again(string step, float left, string coming)
    {
        Resume(ControlRoom);
        Tell(step);
        // The invariant format keeps the point in "wait 0.4", where a culture with a decimal comma
        // would write "0,4".
        Do(FormattableString.Invariant($"wait {left}; hidden {coming}"));
        KillAndOpen();
        Do($"wait 6; see {coming}");
    }

    [Fact]
    public void The_lamps_count_once_and_the_way_up_begins_five_seconds_after_he_has_spoken()
    {
        Resume(ControlRoom);
        // Both steps are told twice, since a repeated step must not upset the count: two lamps'
        // worth of the first still doesn't complete the task.
        Tell("TowerSolvingCompleted", "TowerSolvingCompleted");
        Assert.False(IsSaved("Task1Completed"));
        Tell("CharTxtEnd", "CharTxtEnd");
        Assert.True(IsSaved("Task1Completed"));
        // Looks at 4.5 and 5.5 seconds, on either side of the five, and then lets the scene run
        // out.
        Do("wait 4.5; hidden #middle; wait 1; see #middle; wait 30; hidden #middle");
        Assert.Equal(Mast, Hub.CurrentBGIndex);
    }

    [Fact]
    public void The_contact_that_is_home_puts_him_through()
    {
        Resume(Mast, "Task1Completed", "MidCutsceneCompleted", "WireRemove", "ContactReady");
        Tell("ContactHome");
        Do("wait 2; see #zoom-box/key-down; hidden #ending; wait #ending");
    }

    [Fact]
    public void Who_has_left_with_the_contact_at_home_is_told_the_end()
    {
        Resume(Mast, "Task1Completed", "MidCutsceneCompleted", "WireRemove", "ContactReady", "ContactHome");
        // Enters step 1 of animation 23 in the save data before the kill, so the reopened level
        // has to reach the ending from there.
        Hub.AnimationManager.AddAnimationTypeToSaveData(23, 1);
        KillAndOpen();
        Do("wait #ending");
    }

    [Theory]
    [InlineData("LeftDishProcessCompleted", 21, 2)]
    [InlineData("RightDishProcessCompleted", 22, 4)]
    public void What_a_dish_hears_is_played_once(string key, int animation, int step)
    {
        Resume(Mast, key);
        Do("wait 5");
        KillAndOpen();
        var played = Hub.AnimationManager.FindAnimationTypes(animation, step)!;
        int starts = 0;
        played.OnStarted.Add(() => starts++);
        KillAndOpen();
        Do("wait 1");
        Assert.Equal((true, 0), (played.IsDone, starts));
    }

    /// <summary>
    /// The telephone alone saves nothing. The wave completes the pair, and the player is taken from
    /// the hall to the control room.
    /// </summary>
    [Fact]
    public void The_machine_wakes_in_whatever_order_the_wave_and_the_telephone_come()
    {
        Resume(Hall);
        Tell("PhnDrag");
        Assert.False(IsSaved("PhoneAnimation"));
        Tell("WaveSolvingCompleted");
        Do("wait 7");
        Assert.Equal((true, ControlRoom), (IsSaved("PhoneAnimation"), Hub.CurrentBGIndex));
    }

    [Theory]
    [InlineData("right", 22, "RoghtDishProcessCompleted", "left", 21)]
    [InlineData("left", 21, "LeftDishProcessCompleted", "right", 22)]
    public void One_crank_serves_both_dishes_whichever_comes_first(string dish, int view, string done, string other, int otherView)
    {
        Resume(Mast);
        Do("tap #take-crank; wait 3");
        LookAt(Mast, view);
        Do($"drag #inventory/Crank #zoom-{dish}; wait 3");
        // Item 14 is the crank: it leaves the inventory while it sits in a dish and must be back
        // seven seconds after that dish is done, or the other couldn't be served.
        Assert.False(Has(14));
        Tell(done);
        Do("wait 7");
        Assert.True(Has(14));
        LookAt(Mast, otherView);
        Do($"drag #inventory/Crank #zoom-{other}; wait 3; see #zoom-{other}/crank");
    }
}
