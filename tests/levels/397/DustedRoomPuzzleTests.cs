/*
 * Plays the medals, the music box, the attic door, the clock and the loom of level 397 with taps
 * and drags that go wrong, come too early or are undone by a reset. After() skips the opening and
 * runs the story steps a puzzle needs, LookAt opens its close-up, and Do plays a line of pointer
 * commands. Whether a puzzle counts as solved is read from what the level has saved, mostly after
 * a wait for its animation.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_397;

namespace Zeza.Tests;

/// <summary>The puzzles of the second level, played in other ways than their solutions show.</summary>
public sealed class DustedRoomPuzzleTests : DustedRoom
{
    static string Taps(string thing, int times) => string.Join("; ", Enumerable.Repeat($"tap {thing}; wait 0.2", times));

    /// <summary>
    /// Calls the reset itself, without its button.
    /// </summary>
    void Reset(string keys) => Thing(keys).Get<SolvingManager>()!.SolvingReset();

    [Fact]
    public void The_medals_can_be_dragged_into_their_order()
    {
        After();
        LookAt(0, 2);
        Do("pace 0.7; drag #medal-star #medal-fish; drag #medal-leaf #medal-crown; drag #medal-crown #medal-bird; drag #medal-star #medal-leaf; wait 3");
        Assert.False(IsSaved("BG1SolvingCompleted"));
        // The four drags before leave the order wrong, and only this last exchange completes it.
        Do("drag #medal-bird #medal-star; wait 3");
        Assert.True(IsSaved("BG1SolvingCompleted"));
    }

    [Fact]
    public void A_tap_on_a_medal_is_heard_but_does_nothing_while_two_others_change_places()
    {
        After();
        LookAt(0, 2);
        Do("tap #medal-star; tap #medal-fish; wait 0.2");
        // The two medals are still on their way. The third tap must make its sound but may not be
        // kept for later, so nothing is selected once they have arrived.
        Assert.True(Stage.Hears(() => Do("tap #medal-leaf; wait 0.1")));
        Do("wait 1");
        Assert.Null(Find<SwapSolving_397>().Selected);
    }

    [Theory]
    [InlineData("")]
    [InlineData("tap #music-keys/reset")]
    [InlineData("key back")]
    public void The_lock_of_the_music_box_is_free_once_the_whole_dance_was_pressed(string meanwhile)
    {
        After("BG2SolvingClueViewed");
        LookAt(1, 11);
        void Press(params int[] keys) => Do(string.Join("; ", keys.Select(key => $"tap #zoom-music/key-{key}; wait 0.3")));

        // The third key is wrong and puts out the lamps, so the right keys after it don't count
        // and the lock stays shut.
        Press(2, 6, 3, 8, 12, 9);
        Do("hidden #zoom-music/lamp-1; wait 2; tap #zoom-music/lock; wait 3");
        Assert.False(IsSaved("BG2SolvingCompleted"));
        Press(2, 6, 8, 12, 9);
        Do("see #zoom-music/lamp-5");
        Press(1);
        // The sixth key ends the dance 2, 6, 8, 12, 9, 1, but it isn't saved yet. The reset or the
        // way back falls into this gap, and the lock must open all the same.
        Assert.False(IsSaved("DancePlayed"));
        if (meanwhile != "")
        {
            Do($"{meanwhile}; wait 2");
            LookAt(1, 11);
            Do("hidden #zoom-music/lamp-1");
        }
        Do("wait 2; tap #zoom-music/lock; wait 3");
        Assert.True(IsSaved("BG2SolvingCompleted"));
    }

    [Fact]
    public void Rosettes_turn_by_taps_and_those_that_a_reset_has_turned_back_no_longer_count()
    {
        After("DollCamera", "FootCamera");
        Do("wait #hud/phone/device; wait 2; key back; wait 1");
        LookAt(1, 14);
        string firstThree = $"{Taps("#rosette-1", 2)}; {Taps("#rosette-2", 1)}; {Taps("#rosette-3", 3)}; wait 3";
        Do(firstThree);
        Reset("#door-keys");
        // Six taps do the same as the two with which DustedRoomStoryTests turns this rosette. The
        // door stays shut because the reset has taken back the first three; turning those again is
        // enough.
        Do($"wait 2; {Taps("#rosette-4", 6)}; wait 3");
        Assert.False(IsSaved("BG2DoorOpen"));
        Do(firstThree);
        Assert.True(IsSaved("BG2DoorOpen"));
    }

    [Fact]
    public void The_hands_of_the_clock_turn_opposite_ways_and_must_both_be_right_at_once()
    {
        After("ClockHandsOn");
        LookAt(2, 10);
        Do($"{Taps("#turn-hour", 6)}; {Taps("#turn-minute", 5)}; wait 3");
        Assert.Equal((60, 30, false), (Thing("#hour-hand").Turn, Thing("#minute-hand").Turn, IsSaved("ClockProcess")));
        // Only the hour is tapped from here on; at turns of 60 and 30 the clock was not yet right.
        Do($"{Taps("#turn-hour", 11)}; wait 3");
        Assert.True(IsSaved("ClockProcess"));
    }

    [Fact]
    public void On_the_loom_wool_stops_at_other_wool_and_a_reset_puts_whole_chains_back()
    {
        After();
        var loom = Thing("#loom-frame").Get<PuzzleManager>()!;
        loom.PuzzleOpen();
        Vec[] Chain() => [.. Enumerable.Range(0, 4).Select(link => Thing($"#stripes-1-{link}").At)];
        var start = Chain();

        Do("wait 1; drag #stripes-1-0 #dots-1-3; wait 0.5");
        // The links lie 110 apart. The head is drawn towards the dots but stops at x = 110, with
        // the rest of the chain in a row behind it.
        Assert.Equal([new(110, 165), new(0, 165), new(-110, 165), new(-220, 165)], Chain());
        Do("tap #loom-frame/reset; wait 1");
        Assert.Equal(start, Chain());

        Do("wait 2; tap #stripes-1-0; wait 1"); // It can only go to the right.
        // One tap moves the chain by one place: the head goes 110 to the right and each other link
        // takes the place of the one before it.
        Assert.Equal([start[0] + new Vec(110, 0), .. start[..3]], Chain());
    }
}
