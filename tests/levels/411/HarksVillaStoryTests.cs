/*
 * Checks the events in the villa that wait for several things, and what is kept when the game is
 * closed in between. The tests bring about single steps with Play, with the script or with taps,
 * and ask StepOf whether a later step is open yet. Several call KillAndOpen straight after the
 * last deed, so that the following step has to be opened from the record and not by an animation
 * that runs to its end.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What waits for several things in Director Hark's villa, and what a player keeps who leaves in between.</summary>
public sealed class HarksVillaStoryTests : HarksVilla
{
    [Theory]
    [InlineData("bees sun star")]
    [InlineData("sun bees star")]
    [InlineData("star sun bees")]
    public void The_flowers_can_be_sorted_after_the_last_of_bees_and_golden_flowers(string order)
    {
        Resume(Veranda);
        foreach (string deed in order.Split(' '))
        {
            // Checked before each deed, so the key must be missing after none, one and two of them
            // and come only with the third.
            Assert.False(IsSaved("FlowersAllSet"));
            if (deed == "bees") Do(() => Script.Do("GoldenFlowerClueViewed"));
            else Play(Flowers, deed == "sun" ? 0 : 1);
            Do("wait 2");
        }
        Assert.AllTrue(IsSaved("FlowersAllSet"), Script.flowersSwap.CanPlay);
    }

    [Theory]
    [InlineData("Golden star", "Golden sunflower")]
    [InlineData("Golden sunflower", "Golden star")]
    public void The_bees_without_a_flower_are_counted_right_whichever_comes_first(string first, string second)
    {
        Resume(Veranda);
        Give(0, 1);
        // Both names have a blank and need quotes in the deed. The remark after the first flower
        // must be the same whichever it was, and so must the one after the second.
        Do($"""tap #to-flowers; wait 1; drag "#inventory/{first}" #zoom-flowers; wait 2; tap #not-yet-flowers; wait 0.5""");
        Assert.Equal("L411_Flowers_Six", Remark);
        Do($"""drag "#inventory/{second}" #zoom-flowers; wait 2; tap #not-yet-flowers; wait 0.5""");
        Assert.Equal("L411_Flowers_All", Remark);
    }

    [Fact]
    public void The_bird_takes_its_feathers_only_when_all_five_are_found_also_if_the_game_ends_with_the_last()
    {
        Resume(Veranda);
        LookAt(Veranda, 3);
        Play(Flowers, 2);
        Do("wait 2; " + string.Join("; ", "abcd".Select(feather => $"tap #zoom-flowers/flap/feather-{feather}; wait 4")));
        // Four feathers are not enough. The fifth is tapped with no wait before the game is
        // closed, so its flight cannot have ended, and still the bird must be ready.
        Assert.False(StepOf(Bird, 0).CanDragDrop);
        Do("tap #zoom-flowers/flap/feather-e");
        KillAndOpen();
        Assert.True(StepOf(Bird, 0).CanDragDrop);
    }

    [Fact]
    public void A_laid_tray_can_be_rung_for_also_if_the_game_ends_with_the_last_thing_on_it()
    {
        Resume(WinterGarden);
        Play(Tray, 0, 1, 2, 3, 4);
        Do("wait 3");
        KillAndOpen();
        Assert.False(StepOf(Tray, 6).CanClick);
        // Step 5 lays the last thing and the game is closed at once. Step 6, the ringing, must
        // then be open after the reopening although it was shut with five things on the tray.
        Play(Tray, 5);
        KillAndOpen();
        Assert.True(StepOf(Tray, 6).CanClick);
        LookAt(WinterGarden, 21);
        Do("see #pull-bell");
    }

    [Fact]
    public void A_chest_left_with_three_things_of_its_second_group_opens_its_last_and_keeps_its_fifth_drawer()
    {
        // The record holds eight finds and three opened drawers but no key for a group of drawers.
        // The game must open the next groups by itself, which is why HiddenDraw2Open to
        // HiddenDraw4Open are all expected at the end.
        Resume(PottingRoom, [.. Enumerable.Range(1, 8).Select(find => $"Object{find}Collected"), "ClothMoveOn", "DrawOpenAnim1", "DrawOpenAnim2", "DrawOpenAnim3"]);
        Do(Script.BG2_hiddenGameManager.HiddenGameOpen);
        Do("wait 1; hidden #seeds/tie; tap #seeds/knob-4; wait 0.3; tap #seeds/snail; wait 1; tap #seeds/knob-5; wait 0.3; tap #seeds/bucket; wait 1");
        Assert.True(IsSaved(["HiddenDraw2Open", "HiddenDraw3Open", "HiddenDraw4Open", "Object10Collected"]));
    }

    [Fact]
    public void A_find_on_its_way_to_the_tray_takes_no_tap_from_what_it_flies_over()
    {
        Resume(PottingRoom, [.. Enumerable.Range(1, 13).Select(find => $"Object{find}Collected"), "ClothMoveOn", "HiddenDraw2Open", "HiddenDraw3Open", "HiddenDraw4Open",
            "HiddenDraw5Open", .. Enumerable.Range(1, 7).Select(drawer => $"DrawOpenAnim{drawer}")]);
        Do(Script.BG2_hiddenGameManager.HiddenGameOpen);
        // The teddy is tapped 0.9 seconds after the palette, which is then still flying. If the
        // flying thing took the tap, the last find would not be saved.
        Do("wait 1; tap #seeds/palette; wait 0.9; tap #seeds/teddy; wait 1");
        Assert.True(IsSaved("Object15Collected"));
    }

    [Fact]
    public void A_laid_tray_is_found_by_the_bird_in_the_garden_until_it_has_been_pulled()
    {
        Resume(WinterGarden);
        Do("hidden #bird-calls");
        Play(Tray, 0, 1, 2, 3, 4, 5);
        // The bird is there only once the tray is laid, and a tap on it leads to the bell. After
        // the bell was pulled neither the bird nor the boy's question may return.
        Do("wait 1; tap #bird-calls; wait 1.5; tap #pull-bell; wait 8");
        KillAndOpen();
        Do("hidden #bird-calls; hidden #boy-asks");
    }

    [Theory]
    [InlineData(Veranda, 4, "#door-through", "#to-potting", PottingRoom)]
    [InlineData(PottingRoom, 13, "#garden-through", "#to-garden", WinterGarden)]
    public void An_open_door_leads_on_from_its_close_up(int place, int view, string way, string door, int leadsTo)
    {
        Resume(place);
        LookAt(place, view);
        // Door and passage are shown by hand, so the test does not depend on how the door gets
        // opened. The tap must change the place and also leave the close-up.
        Do($"show {door}; show {way}; tap {way}; wait 1.5");
        Assert.Equal(leadsTo, Hub.CurrentBGIndex);
        Assert.False(Hub.IsInZoomShot);
    }

    /// <summary>
    /// True only if all keys are saved, and also for an empty list. The method group picks the
    /// overload for a single key.
    /// </summary>
    static bool IsSaved(string[] keys) => Array.TrueForAll(keys, IsSaved);

    [Fact]
    public void A_tap_goes_on_with_what_is_said_over_the_wall_and_the_rest_can_be_left_out()
    {
        Open();
        Do("wait 1.5; tap 0,-200; wait 0.5");
        // One tap brings the second line of the talk at once. The key is saved only after the skip
        // and what follows it, and it is the same one that Resume uses to pass over the opening.
        Assert.Equal(LocalizationManager.Localize("L411_Chat_0_1"), The<Label>("#car-bubble/t-text").Text);
        Assert.False(IsSaved("StartCutsceneCompleted"));
        Do("tap #opening-skip; wait 1; hidden #opening; hidden #car-says; wait 12");
        Assert.True(IsSaved("StartCutsceneCompleted"));
    }

    [Fact]
    public void Who_leaves_the_boys_folder_early_ends_the_level_once()
    {
        Resume(WinterGarden, "FirstTaskCompleted", "SecondTaskCompleted", "Endcutsceneshow");
        var ends = CountEnds();
        // The skip and the natural end of the scene must not both report an end, so the wait goes
        // on well after the skip.
        Do("wait 4; see #ending; tap #ending-skip; wait 40");
        Assert.Equal(1, ends());
    }

    [Fact]
    public void The_boy_laughs_only_for_a_moment()
    {
        Resume(WinterGarden);
        Do("tap #bg2/boy; wait 1; see #bg2/boy-laughs; wait 3; hidden #bg2/boy-laughs; see #bg2/boy");
    }

    [Fact]
    public void What_the_boy_says_in_the_tree_is_seen_to_its_end_also_over_a_close_up()
    {
        Resume(WinterGarden);
        // The words must outlast two changes of view, into the close-up and back, and then go away
        // by themselves.
        Do("tap #bg2/boy; wait 0.5; see #tree-bubble; tap #to-case; wait 0.6; see #zoom-case; see #tree-bubble");
        Do("key back; wait 0.6; see #tree-bubble; wait 12; hidden #tree-bubble");
    }
}
