/*
 * Checks what survives when level 400 is left at an awkward moment, and how small objects in its
 * rooms react. The tests about the record trigger a step, call KillAndOpen to leave and come back,
 * and then look at the rebuilt level, so they see only what was saved. The others act on one
 * object and read its state after a set time.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_400;

namespace Zeza.Tests;

/// <summary>What the fifth level keeps, and the small things in its rooms.</summary>
public sealed class QuietOfficeStoryTests : QuietOffice
{
    [Fact]
    public void A_step_that_was_only_allowed_is_not_lost_when_the_level_is_left()
    {
        (string Handler, int Animation, int Step)[] allowed =
        [
            ("BG1_TunerSolvingCompleted", 0, 0), ("BG1_BoxInnerSolvingCompleted", 3, 0), ("BG1_AfterDraggedKnobe", 6, 0), ("ColorSolvingDelayWon", 11, 0),
            ("BG3_TrophyDoorSolvingCompleted", 19, 0), ("BG4_DigitalSolvingCompleted", 24, 1), ("BG3_PhotoFrameArrangeSolvingCompleted", 29, 4),
        ];
        // These handlers only allow an animation step, which the player still has to trigger.
        // After the return it must be playable and not yet done; the handler's name is given to
        // the assertion to show which row failed.
        Do(() => Array.ForEach(allowed, row => Script.Do(row.Handler)));
        KillAndOpen();
        Assert.All(allowed, row => Assert.True(Hub.AnimationManager.FindAnimationTypes(row.Animation, row.Step) is { CanPlay: true, IsDone: false }, row.Handler));
    }

    [Fact]
    public void The_king_bows_also_to_who_has_left_at_that_moment_and_his_door_stays_open()
    {
        // The level is left twice: first as the bow begins, which must still lead to an open door,
        // then once the door is open, which must stay so.
        Do(() => Script.Do("BG1_DoorBows"));
        KillAndOpen();
        Do("wait #to-guard-room");
        KillAndOpen();
        Do("wait 1; see #to-guard-room");
    }

    [Fact]
    public void The_solved_gears_open_the_hall_also_for_who_leaves_at_that_moment()
    {
        Do(() => Script.Do("BG2_GearSolvingCompleted"));
        KillAndOpen();
        Do(() => Hub.ChangeToBG(1));
        Do("wait #to-hall");
    }

    [Fact]
    public void The_last_scene_goes_on_by_a_line_at_a_tap_and_ends_with_its_key()
    {
        // The counter is taken before the ending starts, so that it sees every end from there on.
        var ends = CountEnds();
        Orun_Plix.DataManager.Instance.gameData.isPlayerInLevel = 1;
        // A tap closes the current line but leaves the scene running until the next one; the skip
        // key closes line and scene together, and the level ends exactly once.
        Do("show ending; wait finder-says; tap 0,0; wait 0.1; hidden finder-says; see ending");
        Do("wait finder-says; tap ending-skip; wait 0.5; hidden finder-says");
        Assert.Equal(1, ends());
    }

    [Fact]
    public void The_keypad_wakes_with_its_clue_and_stays_awake()
    {
        LookAt(3, 22);
        Do("tap #zoom-safe/key-2");
        // Without the clue a key types nothing and only draws a remark.
        Assert.Equal(("", "L400_Safe_Seen"), (Find<DigitalNumberSolving>().displayText!.Text, Remark));
        Do(() => Script.Do("BG4_DigitalLockerClueViewed"));
        KillAndOpen();
        LookAt(3, 22);
        // Now the digits arrive, and the wrong number 29 is wiped after enter.
        Do("tap #zoom-safe/key-2; tap #zoom-safe/key-9; text #typed 29; tap #zoom-safe/enter; wait 1");
        Assert.Equal("", Find<DigitalNumberSolving>().displayText!.Text);
    }

    [Fact]
    public void A_moved_cushion_stays_aside_and_is_no_longer_hinted_at()
    {
        Do(() => Script.HiddenGameManagerOne.HiddenGameOpen());
        Do("wait 1; tap #crate-heap/cushion; tap #crate-heap/case; tap #crate-heap/accordion; wait 2");
        KillAndOpen();
        Do(() => Script.HiddenGameManagerOne.HiddenGameOpen());
        Do("wait 1; hidden #crate-heap/cushion; see #crate-heap/cushion-aside; see #crate-heap/box; hidden #crate-heap/accordion");
        // Read after the return, so the finished clues come from the record; hints would otherwise
        // still point at things that are gone.
        Assert.Equal([4, 5, 8], Script.HiddenGameManagerOne.BaseHiddenGameHintManager!.HintClueObjects.Where(clue => clue.IsCompleted).Select(clue => clue.UniqueID));
    }

    [Fact]
    public void The_lamp_goes_through_its_colours_into_the_dark_and_back()
    {
        Do(() => Hub.ChangeToBG(1));
        Do("wait 1");
        var lamp = Find<NightLight>();
        Colour[] three = [lamp.firstColor, lamp.secondColor, lamp.thirdColor];
        // Eight taps make the round: three colours, black, the same three backwards, then white.
        foreach (var colour in (Colour[])[.. three, Colour.Black, .. Enumerable.Reverse(three), Colour.White])
        {
            Do("tap #bg1/night-light; wait 0.6");
            Assert.Equal(colour, lamp.lights.Colour);
        }
    }

    [Fact]
    public void The_board_counts_the_time_since_the_last_noise_and_drops_the_hours()
    {
        Do(() => Hub.ChangeToBG(1));
        Do("wait 1");
        // 3675.2 seconds are 1 hour, 1 minute and 15 seconds, and the board shows 01:15. The bell
        // then sets the count to zero.
        Find<TimerScript>().timer = 3675.2f;
        Do("wait 0.1; text #quiet-for 01:15; tap #desk-bell; wait 0.1; text #quiet-for 00:00");
    }

    [Fact]
    public void The_key_behind_the_glass_blinks_once_however_fast_it_is_tapped()
    {
        LookAt(0, 0);
        var key = Find<KeyProcess>();
        Do("tap #key-behind-glass; wait 0.1");
        Assert.NotEqual(key.NormalColor, key.keyImage.Colour);
        // This second press comes 0.1 seconds into the blink. If it began the blink anew, the
        // colour would not yet be back to normal 0.42 seconds later.
        Do(key.OnPressKey);
        Do("wait 0.42");
        Assert.Equal(key.NormalColor, key.keyImage.Colour);
        Assert.False(Hub.InventoryObjectManager.FindInventoryObject(2)!.IsAllCollected);
    }
}
