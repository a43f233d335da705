/*
 * Checks what level 404 keeps and says around its puzzles: when an item leaves the inventory, what
 * starts the printer, which remark a thing gives and where the hint button points. Tell, Give and
 * LookAt bring about a situation without playing the way to it, and waits let the animations run
 * before inventory, stage or remark is read. KillAndOpen plays the player who leaves abruptly, so
 * what is found after it must have been kept.
 */
using Zeza_Common.Zeza_Level_404;

namespace Zeza.Tests;

public sealed class DollHospitalStoryTests : DollHospital
{
    const int InstrumentBox = 12, Printer = 21;

    [Theory]
    [InlineData("BG4DoorKey SpoonCollect sample_Collector KnifeHandle", "KnifeCollect", true)]
    [InlineData("KnifeCollect SpoonCollect sample_Collector KnifeHandle", "BG4DoorKey", false)]
    public void The_box_goes_with_its_last_thing_also_if_the_level_is_left_at_once(string first, string last, bool left)
    {
        Give(InstrumentBox);
        Tell(first.Split(' '));
        Do("wait 3");
        // Four of the five things are told by now, and the box stays even after 3 seconds.
        Assert.True(Has(InstrumentBox));
        Tell(last);
        // After the door key the box is gone at once, but after the knife it lags behind. That gap
        // is where the first case leaves the level.
        Assert.Equal(last == "KnifeCollect", Has(InstrumentBox));
        if (left) KillAndOpen();
        Do("wait 3");
        Assert.False(Has(InstrumentBox));
    }

    [Theory]
    [InlineData(22, "DragSheet", "CompleteTvProcess")]
    [InlineData(23, "CompleteTvProcess", "DragSheet")]
    public void The_printer_runs_when_it_has_both_film_and_picture(int closeUp, string first, string second)
    {
        LookAt(2, closeUp);
        Tell(first);
        Do("wait 4");
        // One of the two is not enough: step 1 of the printer's animation is still not done after
        // 4 seconds.
        Assert.False(Hub.AnimationManager.FindAnimationTypes(Printer, 1)!.IsDone);
        Tell(second);
        Do("wait 5");
        Assert.True(Thing("#zoom-printer/print").ShownInScene);
        LookAt(2, closeUp: 23);
        Do("tap #zoom-printer/print; wait 3; tap #printer-done; wait 1");
        Assert.Equal("L404_Printer_Done", Remark);
    }

    [Fact]
    public void The_X_ray_machine_misses_its_fuse_until_it_is_back_and_the_room_shows_it()
    {
        const int Camera = 15, Fuse = 8;
        LookAt(2, Camera);
        Do("tap #zoom-camera/hatch; wait 2; tap #no-fuse; wait 1");
        Assert.Equal("L404_Camera_Open", Remark);
        Give(Fuse);
        Do("wait 3; drag #inventory/Fuse #no-fuse; wait 3; tap #pull; wait 4");
        // The pull in the close-up must also show in the room, where lever gives way to
        // lever-down.
        Assert.Equal((true, false, true), (Thing("#bg2/fuse").Shown, Thing("#bg2/lever").Shown, Thing("#bg2/lever-down").Shown));
    }

    [Theory]
    [InlineData(2, "Key with a bow", "#spot-more-drawers", "L404_Try_Key_Door")]
    [InlineData(15, "Key with an eye", "#spot-drawers", "L404_Item_Door_Key_Says")]
    public void A_key_tried_on_the_drawer_with_its_sign_says_what_it_is_for(int item, string name, string drawer, string text)
    {
        Give(item);
        // The inner quotes hold a name with spaces together as one target of the drag.
        Do($"wait 3; drag \"#inventory/{name}\" {drawer}; wait 1");
        Assert.Equal(text, Remark);
    }

    [Fact]
    public void Bruno_speaks_of_the_scarf_until_she_has_been_heard_out()
    {
        LookAt(2, 27);
        // Left at once, the talk has not been heard out and starts again. After the 12 seconds
        // below it has, and the next visit is silent.
        KillAndOpen();
        Assert.True(Find<DialogueManager_404>().started);
        Do("wait 12");
        KillAndOpen();
        LookAt(2, 27);
        Assert.False(Find<DialogueManager_404>().started);
    }

    [Theory]
    [InlineData(2, 78)]
    [InlineData(3, 123)]
    public void A_finished_room_points_at_its_way_out_and_at_nothing_when_no_clue_is_left(int background, int way)
    {
        Do(() => Hub.ChangeToBG(background));
        Do("wait 1");
        // Leaves the way out as the one clue not completed, so the hint button has nothing else to
        // choose.
        foreach (var clue in Hints.HintClueObjects) (clue.IsCompleted, clue.IsShown) = (clue.UniqueID != way, true);
        Do(Hints.OnClickHintButton);
        Assert.Equal((way, true), (Hints.HintIndex, Hints.HintGameObject.Shown));
        Hints.GetHintClueObject(way)!.IsCompleted = true;
        Do(Hints.OnClickHintButton);
        Assert.False(Hints.HintGameObject.Shown);
    }
}
