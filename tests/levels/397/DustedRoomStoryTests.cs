/*
 * Follows the story of level 397: talks, finds, remarks and the ending, and what of them is still
 * there after a kill. A test skips the opening with After(), which can also run steps of the
 * level's script to jump ahead, and then plays with pointer commands. KillAndOpen ends the game
 * and opens the level again, so that only saved things remain. Remark holds the key of the last
 * remark, and IsSaved asks for a step of the story.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What the second level keeps over a kill, and what no walk would notice.</summary>
public sealed class DustedRoomStoryTests : DustedRoom
{
    /// <summary>
    /// Adds up the counts of all slots with item 3, so a camera shows as too many whether it lies
    /// in a second slot or is counted twice in one.
    /// </summary>
    int Cameras => Thing("#inventory").GetInChildren<InventorySlot>().Where(slot => slot.InventoryObject.UniqueID == 3).Sum(slot => slot.CurrentCount);

    [Fact]
    public void Skipping_the_opening_skips_the_middle_scene_and_ends_what_is_said()
    {
        // The six seconds outlast the skipped opening, in case a line of it is still to come.
        Do("wait #story-says; tap #opening/skip; wait 0.5; hidden #story-says; hidden #opening; hidden #middle; wait 6; hidden #story-says");
        KillAndOpen();
        Do("wait 0.5; hidden #opening; hidden #middle");
    }

    [Theory]
    [InlineData("PaperStoreTextCall", "PaperStoreTextEnd")]
    [InlineData("ClothStoreTextCall", "ClothStoreTextEnd")]
    [InlineData("ClothStoreTextEnd", "Cloth1StoreTextEnd")]
    public void A_talk_comes_although_the_level_was_left_in_the_wait_before_it(string step, string heard)
    {
        After(step);
        KillAndOpen();
        // The kill falls into the pause between the step and the talk. Nothing has been heard yet,
        // so the level has to start the wait again when it is opened.
        Assert.False(IsSaved(heard));
        Do("wait 12");
        Assert.True(IsSaved(heard));
    }

    [Fact]
    public void The_camera_lies_in_the_bar_once_until_its_second_picture()
    {
        After();
        Do("tap #to-case; wait 1; tap #zoom-case/lid; wait 1; tap #zoom-case/chalk; wait 4; tap #zoom-case/camera; wait 4; tap #zoom-case/tags; wait 4");
        LookAt(0, 8);
        Do("drag #inventory/Chalk #zoom-boot; wait 2; drag #inventory/Camera #zoom-boot; wait 2; see #boot-needle");
        // The camera has left the bar for the close-up and its picture is not taken yet. The level
        // must come back with the camera standing there, ready for the shutter.
        KillAndOpen();
        LookAt(0, 8);
        Do("wait #boot-in-focus; tap #zoom-boot/shutter; wait 5");
        Assert.Equal((true, 1), (IsSaved("AgainCameraCollect"), Cameras));
        // Opening the level again must not hand out the camera a second time.
        KillAndOpen();
        LookAt(0, 7);
        Assert.Equal(1, Cameras);

        Do("drag #inventory/Tags #zoom-doll; wait 2; drag #inventory/Camera #zoom-doll; wait #doll-in-focus; tap #zoom-doll/shutter; wait 5");
        Assert.Equal((true, 0), (IsSaved("Task1Completed"), Cameras));
        // After the second picture the camera is used up, and the reload must not bring it back.
        KillAndOpen();
        Do("wait 2");
        Assert.Equal(0, Cameras);
    }

    // All clues are done but the open ones.
    [Theory]
    [InlineData(0, "49 38", "#to-landing")]
    [InlineData(1, "3 58", "#to-room")]
    [InlineData(2, "54 96", "#down")]
    [InlineData(2, "", null)]
    public void The_hint_leads_to_the_place_where_something_is_left_to_do(int background, string open, string? way)
    {
        After();
        Hub.ChangeToBG(background);
        foreach (var clue in Hub.BaseHintManager!.HintClueObjects) (clue.IsCompleted, clue.IsShown) = (!open.Split(' ').Contains($"{clue.UniqueID}"), true);
        Do("wait 3; tap #hud/hint; wait 1");
        var pointer = Thing("#hints/pointer");
        // Without a way the pointer has to stay hidden; otherwise it must stand exactly on the
        // thing that leads to the place.
        Assert.Equal(way is null ? null : Thing(way).CanvasAt, pointer.Shown ? pointer.CanvasAt : (Vec?)null);
    }

    [Fact]
    public void In_the_chest_everything_opens_at_once_but_finds_are_taken_only_in_their_turn()
    {
        After();
        Find<HiddenGameManager>().HiddenGameOpen();
        Do("""wait 1; tap #chest/door-shut; wait 1; hidden #chest/door-shut; tap #chest/letter; wait 1; see #chest/letter; tap #chest/bow""");
        Do("wait 1; see #chest/bow");
        // The letter and the bow were tapped before their turn, so they stay where they are and
        // only the first slot of the hunt glows.
        Assert.Equal([true, false, false, false], Enumerable.Range(1, 4).Select(place => The<Picture>($"#hunt/slot-{place}").Glow is not null));
        Do("""tap #chest/chick-sits; wait 1; tap #chest/chick-stands; wait 1; see #chest/chick-stands""");
        Do("tap #chest/spool; wait 2; tap #chest/globe-shut; wait 1; see #chest/coin");
        KillAndOpen();
        Do("wait 1");
        Find<HiddenGameManager>().HiddenGameOpen();
        // What was opened stays open over the kill, the chick still stands, and the spool that was
        // found doesn't come back. The coin is next in turn.
        Do("wait 1; hidden #chest/spool; hidden #chest/globe-shut; hidden #chest/door-shut; see #chest/chick-stands; tap #chest/coin; wait 1.5");
        // The strap keeps the box shut: whoever taps the box undoes it.
        Do("tap #chest/bow; wait 1; see #chest/bow; tap #chest/knives-shut; wait 1; hidden #chest/knives-strap; see #chest/knives-shut; tap #chest/knives-shut; wait 1; tap #chest/scissors; wait 1.5");
        // The bow can be taken now that the scissors are found. The pin is tapped too early once
        // more: it stays until the shell is taken.
        Do("wait 3; see #chest/bow; tap #chest/bow; wait 1.5; tap #chest/pin; wait 1.5; tap #chest/shell; wait 4; see #chest/pin; tap #chest/pin; wait 1.5; tap #chest/letter; wait 1.5");
        Assert.Equal((true, true), (IsSaved("image3"), IsSaved("image6")));
    }

    [Fact]
    public void The_hen_in_the_chest_lays_her_egg_after_one_tap()
    {
        After();
        var game = Find<HiddenGameManager>();
        game.HiddenGameOpen();
        void TapAll(string things) => Do(string.Join("; ", things.Split(' ').Select(thing => $"tap #chest/{thing}; wait 1.5")));
        Do("wait 1");
        // Takes the finds in their turn. The chick is tapped once while it sits, and its last tap
        // comes when everything else is found; only then does the egg appear.
        TapAll("spool globe-shut coin knives-strap knives-shut scissors bow chick-sits shell pin door-shut letter chick-stands");
        Do("wait 1; see #chest/chick-done; tap #chest/egg; wait 1.5");
        Assert.True(IsSaved("image7"));
    }

    [Fact]
    public void The_trunk_behind_the_last_find_holds_what_the_player_gets()
    {
        After();
        var game = Find<HiddenGameManager>();
        game.HiddenGameOpen();
        Do(game.HiddenGameSkip);
        Do("wait 1; see #hunt/gift-2; hidden #hunt/banner"); // Who has skipped it is not praised.
        var weight = Hub.InventoryObjectManager.FindInventoryObject(21)!.Sprite;
        // The two gifts are the same item, 21, and the third place stays empty.
        Assert.Equal([weight, weight, null], Enumerable.Range(1, 3).Select(place => The<Picture>($"#hunt/gift-{place}").Image));
        Assert.True(Thing("#hunt/gift-1").CanvasAt.X < Thing("#hunt/gift-2").CanvasAt.X);
        Do("tap #hunt/take; wait 4");
        Assert.True(Has(21));
    }

    // Ways on lie close to them.
    [Theory]
    [InlineData(1, "hide #too-dark; hide #bg1/dark; tap #mending", "L397_Mending")]
    [InlineData(2, "tap #armchair", "L397_Armchair")]
    [InlineData(2, "tap #cage", "L397_Cage")]
    [InlineData(2, "tap #lodger", "L397_Mouse")]
    [InlineData(2, "tap #rocking-horse", "L397_Horse")]
    [InlineData(0, "tap #to-nightstand; wait 1; tap #zoom-nightstand/drawer; wait 1; tap #zoom-nightstand/comb", "L397_Comb")]
    [InlineData(2, "tap #to-hatbox; wait 1; tap #zoom-hatbox/lid; wait 1; tap -170,40", "L397_Knife_Seen")]
    public void What_only_catches_the_eye_answers_for_itself(int background, string steps, string says)
    {
        After();
        Do(() => Hub.ChangeToBG(background));
        // Looks after only 0.2 seconds, while the remark is still on the screen.
        Do($"wait 1; {steps}; wait 0.2");
        Assert.Equal((says, true), (Remark, Hub.AlphaTextManager!.IsShowingText));
    }

    [Fact]
    public void A_bulb_let_go_over_the_lamp_of_the_landing_is_screwed_in_at_once()
    {
        After();
        Give(6);
        Do(() => Hub.ChangeToBG(1));
        // The bulb is let go over the way to the close-up, not in the close-up. It must go in
        // without the close-up opening, so that is still hidden two seconds later.
        Do("wait 1; drag #inventory/Bulb #to-lamp; wait 0.2; see #bg1/bulb; wait 2; hidden #zoom-lamp");
        Assert.Equal((true, false, "L397_Lamp_Ready_Seen"), (IsSaved("lightDrag"), Has(6), Remark));
        KillAndOpen();
        // The bulb must still be in after the kill, and the switch needs it to light the steps.
        Do("wait 1; see #bg1/bulb; tap #switch-place; wait 3; see #zoom-steps/dance");
    }

    [Fact]
    public void The_full_case_says_that_it_can_be_shut()
    {
        After("AllBoxObjCollect");
        LookAt(0, 1);
        Do("tap 0,-100; wait 0.5");
        Assert.Equal("L397_Packing_Seen", Remark);
        // Plays the five packing steps directly in place of dragging each thing into the case.
        foreach (int step in Enumerable.Range(0, 5)) Hub.AnimationManager.PlayAnimation(7, step, true);
        Do("wait 8; tap 0,-100; wait 0.5");
        Assert.Equal("L397_Packing_Full", Remark);
        Do("tap #case-lid; wait 3; hidden #case-lid");
        // The lid must stay shut, and the same tap then gets a third remark: one before the
        // packing, one when the case is full, one when it is shut.
        KillAndOpen();
        LookAt(0, 1);
        Do("tap 0,-100; wait 0.5; hidden #case-lid");
        Assert.Equal("L397_Packing_Later", Remark);
    }

    [Fact]
    public void The_toy_switchboard_rings_what_is_drawn_over_a_hole_and_only_the_curtain_opens()
    {
        After("BG1SolvingCompleted");
        // Over a hole the plug itself gives way to its end in the hole. It comes back about two
        // seconds later, so the second drag has to wait for it.
        Do("wait 3; drag #zoom-switchboard/plug #hole-tea; wait 0.3; see #zoom-switchboard/plug-end; hidden #zoom-switchboard/plug");
        Assert.Equal("L397_Ring_Tea", Remark);
        Do("wait 2; hidden #zoom-switchboard/plug-end; drag #zoom-switchboard/plug #hole-curtain; wait 4; see #bg0/curtain-open");
        Assert.True(IsSaved("BG1StageAni"));
    }

    [Fact]
    public void A_paper_bag_leads_to_the_scarf_which_is_taken_by_hand()
    {
        After("AllCoverCollect");
        LookAt(2, 23);
        Do("""drag "#inventory/Paper bag" #zoom-loom; wait 0.5""");
        Assert.Equal("L397_Loom", Remark);
        // Solves the loom through the script. The same bag that got a remark about the loom before
        // now gets one that the scarf needs no bag, and only a tap takes it.
        Do(() => Script.Do("BG3PuzzleCompleted"));
        Do("""wait 3; drag "#inventory/Paper bag" #zoom-loom/scarf; wait 0.5""");
        Assert.Equal("L397_Try_No_Bag", Remark);
        Do("tap #zoom-loom/scarf; wait 4");
        Assert.True(IsSaved("ClothCollect"));
    }

    [Fact]
    public void The_weed_in_the_bootprint_wants_no_bag_and_goes_with_the_lake_water()
    {
        After("AllCoverCollect");
        Give(4);
        LookAt(0, 8);
        Do("""drag "#inventory/Paper bag" #lake-weed; wait 0.5""");
        Assert.Equal("L397_Boot_Bud", Remark);
        // Plays the other three steps at the boot in a mixed order. The weed must outlast them and
        // go only with the cotton buds, which bring item 8.
        foreach (int step in new[] { 2, 0, 1 }) Hub.AnimationManager.PlayAnimation(6, step, true);
        Do("""wait 8; see #zoom-boot/weed; drag "#inventory/Cotton buds" #zoom-boot; wait 8; hidden #zoom-boot/weed""");
        Assert.True(Has(8));
    }

    [Fact]
    public void The_cat_lies_between_the_bootprints_and_answers_for_herself()
    {
        After();
        // This point lies between the prints, where the cat is. Tapping it may not open the
        // close-up of the boot, while the way itself still does.
        Do("wait 1; tap 294,-181; wait 1; hidden #zoom-boot; tap #to-boot; wait 1; see #zoom-boot");
    }

    [Fact]
    public void What_is_far_off_in_a_close_up_is_as_in_the_room()
    {
        After();
        LookAt(1, 13);
        // The close-up shows the sheet in the distance as long as it hangs in the room. The dark
        // is hidden by hand so that the landing needn't be lit first, then the sheet is tapped
        // away.
        Do("see #zoom-chick/far-sheet; hidden #zoom-chick/far-music-open; key back; wait 1; hide #too-dark; hide #bg1/dark; tap #bg1/sheet; wait 2");
        Do("tap #to-chick; wait 1; see #zoom-chick/cap; hidden #zoom-chick/far-sheet");
    }

    [Fact]
    public void The_wardrobe_is_still_open_when_the_player_comes_back()
    {
        After();
        Do("hidden #bg0/wardrobe-open; tap #bg0/wardrobe; wait 1; see #bg0/wardrobe-open");
        KillAndOpen();
        // No step of the story depends on the open door here, so only this look after the kill
        // would show that it was forgotten.
        Do("wait 1; see #bg0/wardrobe-open");
    }

    const string ToDoor = "wait 1; hide #too-dark; hide #bg1/dark; wait 0.5; tap 295,50";

    /// <summary>
    /// Turns the four rosettes by 2, 1, 3 and 2 taps, which unbolts the door.
    /// </summary>
    static readonly string Rosettes = string.Join("; ", "1 1 2 3 3 3 4 4".Split(' ').Select(rosette => $"tap #rosette-{rosette}; wait 0.2"));

    [Theory]
    [InlineData("", "L397_Door_Waits_Seen")]
    [InlineData("DollCamera", "L397_Door_Waits_Seen")]
    [InlineData("DollCamera FootCamera", "")]
    public void The_attic_door_waits_for_both_pictures(string taken, string says)
    {
        After(taken.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        // With both pictures taken the phone comes up by itself, and it has to be put away before
        // the door can be tapped.
        if (says == "") Do("wait #hud/phone/device; wait 2; key back; wait 1");
        Do(() => Hub.ChangeToBG(1));
        Do($"{ToDoor}; wait 1; {(says == "" ? "see" : "hidden")} #view-door");
        Assert.Equal(says, Remark);
    }

    [Fact]
    public void Who_has_searched_the_attic_before_the_pictures_hears_of_both_tasks_and_of_one_end()
    {
        After("DoorUnbolted", "ClothCollect", "CardCollect");
        Do("wait 5");
        // Counting starts before the pictures, so that an ending which comes too early is counted
        // too.
        var ends = CountEnds();
        Tell("DollCamera", "FootCamera");
        // The pictures finish their task, but the box is still open, so no ending may follow
        // within twelve seconds.
        Do($"""wait #hud/phone/device; text #hud/phone/device/t-task "{LocalizationManager.Localize("L397_Task_Done")}"; wait 12; hidden #ending""");
        Tell("BoxCompleted");
        // Waits long after the ending has begun, so that a second one would have time to come.
        Do("wait #ending; wait 40");
        Assert.Equal(1, ends());
    }

    [Fact]
    public void A_door_that_was_unbolted_when_it_still_waited_for_the_pictures_opens_when_the_player_comes_back()
    {
        // Builds a saved level in which the door is unbolted but neither picture is taken. Such a
        // level must not wait for the pictures any longer.
        ComeBack(1, ["CutsceneSkipFun", "isTaskShowned", "DoorUnbolted"]);
        Do("wait 5; see #bg1/door-open");
        KillAndOpen();
        Do($"{ToDoor}; wait 1");
        // The tap leads through the door into the attic, background 2, even after another kill.
        Assert.Equal(2, Hub.CurrentBGIndex);
    }

    [Fact]
    public void When_the_close_up_of_the_attic_door_has_gone_its_rosettes_stand_in_the_room_as_they_were_turned()
    {
        After("DollCamera", "FootCamera");
        Do("wait #hud/phone/device; wait 2; key back; wait 1");
        Do(() => Hub.ChangeToBG(1));
        Do("wait 1; hide #too-dark; hide #bg1/dark; see #bg1/bolted; hidden #bg1/unbolted");
        LookAt(1, 14);
        Do(Rosettes);
        // The close-up closes by itself once the rosettes are right. The test plays until it has
        // gone, because the room may only be compared then.
        run.PlayUntil(() => !Thing("#view-door").Shown);
        Do("hidden #bg1/bolted; see #bg1/unbolted");
    }
}
