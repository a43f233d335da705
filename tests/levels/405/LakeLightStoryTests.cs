/*
 * Checks what level 405 remembers and repeats around its story. Most tests resume the level with
 * chosen keys in its record, act, and often call KillAndOpen in the middle of something; what
 * shows afterwards tells what was kept. Waits after reopening give a scene that should stay away
 * the time to appear.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What the story of the lake light keeps for a player who leaves at a bad moment.</summary>
public sealed class LakeLightStoryTests : LakeLight
{
    [Fact]
    public void The_opening_comes_again_only_until_its_talk_has_begun()
    {
        Open();
        // Left before the talk, the opening plays again. Once #talk has been there, the next start
        // shows neither house nor talk.
        KillAndOpen();
        Do("see #house; wait #talk");
        KillAndOpen();
        Do("wait 1; hidden #house; hidden #talk");
    }

    [Fact]
    public void The_post_is_not_lost_in_the_seconds_before_it()
    {
        Resume(Foot);
        The<LevelScript>("#script").Do("Task1Completed");
        Do("wait 5; hidden #poost");
        // The level is left before the post was tapped, so the saved key has to bring it back by
        // itself.
        KillAndOpen();
        Do("wait 9; tap #post; wait 1; see #bg1");
    }

    [Fact]
    public void The_open_hatch_leads_up_like_the_post_below_it()
    {
        Resume(Foot, "Task1Completed", "SecondBG");
        Do("wait 4; tap 88,290; wait 1; see #bg1");
    }

    [Fact]
    public void The_parrot_tells_it_again_until_he_was_heard_out()
    {
        Resume(KeepersRoom, "1 Started");
        // The talk comes although its key is in the record; only skipping it counts as hearing it
        // out.
        Do("wait 0.5; tap #talk/skip; wait 0.5");
        KillAndOpen();
        Do("wait 1; hidden #talk");
    }

    [Fact]
    public void A_tap_on_the_bottle_takes_the_paper_in_its_neck()
    {
        const int TideTable = 1;
        Resume(Foot);
        Do("show #view-gauge; tap 175,-60; wait 4");
        Assert.True(Has(TideTable));
        // The same tap again: the paper is taken by now, so only a remark is left.
        Do("tap 175,-60; wait 1");
        Assert.Equal("L405_Bottle_Later", Remark);
    }

    [Fact]
    public void The_telescope_can_be_left_and_looked_through_again()
    {
        Resume(KeepersRoom);
        Do("show #view-window; show #zoom-window/telescope; tap #zoom-window/telescope; see #zoom-window/sight");
        Do("tap -350,0; hidden #zoom-window/sight; tap #zoom-window/telescope; see #zoom-window/sight");
    }

    [Fact]
    public void The_ending_can_be_left_at_once_and_ends_the_level_once()
    {
        Resume(LampRoom, "finalll");
        var ends = CountEnds();
        // The 25 seconds outlast the skipped ending, which would otherwise end the level a second
        // time.
        Do("wait 4; tap #ending-skip; wait 25");
        Assert.Equal(1, ends());
    }

    [Theory]
    [InlineData("Bg1_systemsolving", 5, 2)]
    [InlineData("Bg2_clocksolving", 8, 1)]
    [InlineData("Bg3_puzzle1open", 13, 2)]
    public void What_a_solving_sets_in_motion_is_played_once(string key, int animation, int step)
    {
        Resume(Foot, key);
        Do("wait 9");
        KillAndOpen();
        var played = Hub.AnimationManager.FindAnimationTypes(animation, step)!;
        int starts = 0;
        // Hooked up after reopening, so it counts only what the repeated key starts. The animation
        // must already be done and stay still.
        played.OnStarted.Add(() => starts++);
        The<LevelScript>("#script").Do(key);
        Assert.Equal((true, 0), (played.IsDone, starts));
    }
}
