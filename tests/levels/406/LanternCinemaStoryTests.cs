/*
 * Opens a level with chosen keys in its record, pushes it to an awkward moment through a script
 * step, an animation or the pointer, and checks what is left. Most tests then call KillAndOpen and
 * look again, so what they see afterwards has to come from the saved record and not from memory.
 * Do carries both actions and text commands, in which "wait" lets game time pass, while "see" and
 * "hidden" check the picture. The order of wait, kill and check is the substance of each test.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What the Lantern Cinema keeps for a player who leaves at a bad moment.</summary>
public sealed class LanternCinemaStoryTests : LanternCinema
{
    LevelScript Script => The<LevelScript>("#script");

    [Fact]
    public void The_mended_poster_is_not_lost_in_the_seconds_before_it()
    {
        Resume(ProjectionRoom);
        Do(() => Script.Do("InerSymbolview"));
        Do("wait 1");
        // Not yet taken one second in, so the item found after the reload can only have been
        // granted by the reopening itself.
        Assert.False(Hub.InventoryObjectManager.IsTaken(36, 0));
        KillAndOpen();
        Do("wait 1");
        Assert.True(Hub.InventoryObjectManager.IsTaken(36, 0));
        Assert.False(The<BasePuzzle>("#zoom-safe").IsLocked);
    }

    [Theory]
    [InlineData("PlugDoorOpen", Foyer, 19, 0, 0)]
    [InlineData("StatueRay", Foyer, 3, 5, 0)]
    [InlineData("ToyWrkSolComplete", CuttingRoom, 21, 17, 0)]
    [InlineData("MainBoxSolComplete", ProjectionRoom, 2, 21, 1)]
    public void What_was_set_in_motion_comes_to_its_end_after_a_reload(string key, int room, int closeUp, int animation, int step)
    {
        // The key only stands in the record. The test never plays the animation, so the level has
        // to finish it by itself once the close-up is open.
        Resume(room, key);
        LookAt(room, closeUp);
        Do("wait 1");
        Assert.True(Hub.AnimationManager.FindAnimationTypes(animation, step)!.IsDone);
    }

    [Fact]
    public void The_first_reel_is_shown_until_it_was_seen_and_never_again()
    {
        ComeBack(CuttingRoom, ["StartCut"]);
        Do(() => Script.Do("ToProjection"));
        // Half a second is enough to start the reel but not to finish it, so the kill falls in the
        // middle.
        Do("wait 0.5; see #shot2");
        KillAndOpen();
        Do("see #shot2; hidden #shot1");
        Do(() => Script.Do("MiddleCut"));
        Do(() => Script.Do("ToProjection"));
        Do("wait 1; hidden #shot2; see #bg3");
    }

    [Theory]
    [InlineData("ChartxtCall", true)]
    [InlineData("ChartxEnd", false)]
    public void Otto_says_it_again_until_he_was_heard_out(string last, bool speaks)
    {
        // In the first case the same key is passed twice, so the record holds a beginning without
        // an end.
        Resume(ProjectionRoom, "ChartxtCall", last);
        Assert.Equal(speaks, Thing("#box-safe").ShownInScene);
        Do(() => Script.Do("ChartxtCall"));
        Assert.Equal(speaks, Thing("#box-safe").ShownInScene);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_usher_gets_his_glove_with_his_hand_or_else_later(bool found)
    {
        Resume(ProjectionRoom, "HandLegDragTrue");
        if (found) Give(22);
        Do(() => Hub.AnimationManager.PlayAnimation(24, 1, true));
        Do("wait 3");
        KillAndOpen();
        Do("wait 3");
        var glove = Hub.AnimationManager.FindAnimationTypes(24, 3)!;
        // With the glove found, (true, false, false) is expected: the step is done, takes nothing
        // more, and item 22 has left the inventory. Without it, (false, true, false): the step is
        // open and waits for the glove.
        Assert.Equal((found, !found, false), (glove.IsDone, glove.CanDragDrop && !glove.IsDone, Has(22)));
    }

    [Fact]
    public void Light_falls_on_the_lions_only_when_mirror_chain_and_slide_are_ready_in_any_order()
    {
        // Two of the three conditions come from the record. The third is met live by MainClick,
        // and only then may the lever appear.
        Resume(Foyer, "sliderdrag", "ChainClick");
        Assert.False(Thing("#zoom-projector/lever").Shown);
        Do(() => Script.Do("MainClick"));
        Assert.True(Thing("#zoom-projector/lever").Shown);
    }

    [Fact]
    public void The_lion_bows_as_soon_as_it_has_its_reel_and_its_crank()
    {
        Resume(Foyer);
        LookAt(Foyer, 3);
        Tell("Statue");
        Do("wait 10");
        Assert.True(IsSaved("Task1Completed"));
    }

    [Fact]
    public void The_last_reel_runs_behind_the_open_door_and_the_phone_waits_for_its_last_click()
    {
        Resume(ProjectionRoom);
        Do(() => Hub.AnimationManager.PlayAnimation(26, 0, true));
        // The reel has to start between the fourth and the fifth second after the door's animation
        // began.
        Do("wait 4; hidden #shot3; wait 1; see #shot3");
        KillAndOpen();
        Do("wait 1; see #shot3");
        Assert.False(IsSaved("Task3Completed"));
        Do("wait 25; hidden #shot3; see #shot4");
        Assert.True(IsSaved("Task3Completed"));
        KillAndOpen();
        Do("wait 1; hidden #shot3; see #shot4");
    }

    [Fact]
    public void Who_has_left_at_the_open_door_sees_the_last_reel()
    {
        Resume(ProjectionRoom);
        // Only the record entry is written and the animation is never played here, so the reel has
        // to be started by the reopening.
        Hub.AnimationManager.AddAnimationTypeToSaveData(26, 0);
        KillAndOpen();
        Do("wait 1; see #shot3");
    }
}
