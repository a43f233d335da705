/*
 * Checks what the hunting lodge remembers when the game is closed at a bad moment, and what must
 * wait until several things are done. Most tests write keys into the record through Resume, or
 * hand over things with Give, and then look at the scene, the spoken remark or the saved keys. The
 * tests of things that happen once also count starts or ends.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What the hunting lodge keeps for a player who leaves at a bad moment.</summary>
public sealed class HuntingLodgeStoryTests : HuntingLodge
{
    [Fact]
    public void The_opening_comes_again_until_the_task_was_shown()
    {
        Open();
        KillAndOpen();
        // The first closing came before the task was shown, so the house appears again. Once the
        // skipped talk has led to the end of the opening, it stays away.
        Do("see #house; wait #talk; wait 0.5; tap #talk/skip; wait 16; hidden #house");
        KillAndOpen();
        Do("wait 1; hidden #house");
    }

    [Theory]
    [InlineData("deerli", 1, 2, "Lion", "Deer")]
    [InlineData("Bg2_Swapsolving", 15, 7)]
    public void What_its_parts_set_in_motion_is_played_once(string step, int animation, int part, params string[] parts)
    {
        Resume(Hall, [.. parts, step]);
        Do("wait 6");
        KillAndOpen();
        var played = Hub.AnimationManager.FindAnimationTypes(animation, part)!;
        int starts = 0;
        // The listener is added after the reopening, when the animation has already been done.
        // Calling the same step again must therefore leave the count at 0.
        played.OnStarted.Add(() => starts++);
        The<LevelScript>("#script").Do(step);
        Assert.Equal((true, 0), (played.IsDone, starts));
    }

    [Fact]
    public void The_end_can_be_cut_short_and_comes_once()
    {
        Resume(Darkroom, "cutsceneeanimator1");
        var ends = CountEnds();
        // The skip comes after 3 seconds, and the wait of 32 then gives the scene time to report a
        // second end.
        Do("see #housefinal; wait 3; tap #final-skip; wait 32");
        Assert.Equal(1, ends());
    }

    [Fact]
    public void The_cupboard_opens_for_who_left_as_its_tracks_were_read()
    {
        Resume(ClockRoom, "TracksRead", "Bg2_puzzle1open");
        LookAt(ClockRoom, 15);
        // The door is gone without any tap on it, so the two keys in the record are enough to open
        // the cupboard, and the part behind it can be taken.
        Do("wait 2; hidden #zoom-tiles/door; tap #zoom-tiles/part-1; wait 1");
        Assert.True(IsSaved("Inven1"));
    }

    [Theory]
    [InlineData("Lever1 Lever2 Lever3 Lever4", false)]
    [InlineData("Lever5 Lever3 Lever1 Lever2 Lever4", true)]
    public void The_sticks_can_be_moved_when_all_five_were_brought(string levers, bool movable)
    {
        Resume(ClockRoom, ["Stickswapp", .. levers.Split(' ')]);
        // One of the two is shown and never both: the loose levers while any is missing, the game
        // once all five are there. Four levers do not do, and their order does not matter.
        Assert.Equal((movable, !movable), (Thing("#leversolving").Shown, Thing("#levers").Shown));
    }

    [Theory]
    [InlineData("LampUncovered LampLit", false)]
    [InlineData("LampUncovered LampLit LampLowered", true)]
    public void The_porters_box_listens_to_who_has_seen_all_three_lamps(string lamps, bool listens)
    {
        Resume(Hall, lamps.Split(' '));
        Assert.Equal(listens, The<NumberLock>("#cash-lock").IsAllCluesViewed);
    }

    [Fact]
    public void The_owl_takes_its_spectacles_in_the_room_and_beside_the_gate()
    {
        Resume(Hall);
        Give(5);
        // The owl is served in the close-up, but her spectacles must also show on the picture of
        // the room behind it.
        Do("tap #to-gate; wait 1; drag #inventory/Spectacles #zoom-gate/owl; wait 2; see #bg0/owl-glasses; see #zoom-gate/far-owl-glasses");
        Assert.True(IsSaved("OwlSees"));
    }

    [Fact]
    public void The_gate_counts_its_bolts_whoever_lets_go_first()
    {
        Resume(Hall);
        Give(5, 6);
        // The walnut goes first here, and the posts then speak of a half-open gate. With the
        // spectacles added they speak of waiting, so the count does not depend on the owl being
        // first.
        Do("tap #to-gate; wait 1; drag #inventory/Walnut #zoom-gate/squirrel; wait 2; tap #zoom-gate/posts; wait 0.5");
        Assert.Equal("L410_Gate_Half", Remark);
        Do("drag #inventory/Spectacles #zoom-gate/owl; wait 2; tap #zoom-gate/posts; wait 0.5");
        Assert.Equal("L410_Gate_Waits", Remark);
    }

    [Fact]
    public void Each_head_takes_its_own_hat()
    {
        Resume(Hall);
        Give(2);
        // The name of the hat has a blank in it and needs quotes inside the deed. After the lion's
        // refusal the hat must still be in the inventory, or the second drag would find nothing.
        Do("""tap #to-heads; wait 1; drag "#inventory/Sun hat" #zoom-heads/lion; wait 1.5; hidden #zoom-heads/deer-hat""");
        Assert.Equal("L410_Try_Lion_Straw", Remark);
        Do("""drag "#inventory/Sun hat" #zoom-heads/deer; wait 1.5; see #zoom-heads/deer-hat""");
    }
}
