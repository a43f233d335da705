/*
 * Checks what the level keeps when it is closed and opened again, and what can be reached from
 * where within one sitting. Each test starts with Resume at a place and with given keys, then
 * moves the story on by taps, by Tell and Give, or by running a script step directly. Where
 * leaving matters, KillAndOpen follows, and what is then saved, shown or said is compared with
 * what came before.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What the story of "Nobody's Car" keeps for a player who leaves at a bad moment.</summary>
public sealed class NobodysCarStoryTests : NobodysCar
{
    [Theory]
    [InlineData("characterMiddeltext", "0.3", "Task1Completed")]
    [InlineData("characterMiddeltext", "4", "1 Started")]
    [InlineData("forthBG", "0.5", "Task2Completed")]
    public void What_comes_after_a_wait_is_not_lost_in_it(string step, string seconds, string key)
    {
        Resume(Yard);
        The<LevelScript>("#script").Do(step);
        Do($"wait {seconds}");
        // Proves that the level is closed inside the wait; without it, a step that saves its key
        // at once would pass as well.
        Assert.False(IsSaved(key));
        KillAndOpen();
        Do("wait 8"); // Nobody speaks behind the phone.
        Assert.True(IsSaved(key));
    }

    [Theory]
    [InlineData(1, "1 Started")]
    [InlineData(2, "2 Started")]
    [InlineData(3, "Bg4_Booksolving")]
    public void A_talk_comes_again_until_it_has_ended(int talk, string begun)
    {
        // The key says that the talk has begun and none says that it has ended, so it has to come
        // up by itself.
        Resume(Inn, begun);
        Do("wait 0.5; tap #talk/skip; wait 0.5");
        Assert.Equal((true, 1), (IsSaved($"{talk} ended"), The<SoundSource>("#tune").Volume));
        KillAndOpen();
        Do("wait 1; hidden #talk");
    }

    [Fact]
    public void A_talk_that_waited_for_its_turn_comes_again_and_frees_the_door()
    {
        Resume(Inn);
        Do("tap #to-desk; wait 1; tap #zoom-desk/bell; wait #wanda-says");
        // Comes while the bell's answer is still being spoken, so the talk has to wait, and the
        // level is closed before it is shown.
        Tell("minigamee", "Bg4_Booksolving");
        Do("wait 0.5; hidden #talk");
        KillAndOpen();
        Do("wait 0.5; tap #talk/skip; wait 0.5; tap #talk/skip; wait 0.5");
        Assert.True(IsSaved("Task3Completed"));
    }

    /// <summary>
    /// The first two rows hold both finds, in one spelling or the other. The third holds a single
    /// find in both spellings, so the chain stays and the lectern does not open.
    /// </summary>
    [Theory]
    [InlineData("mimiimagee1", "mimiimagee2", "hidden", "see")]
    [InlineData("2 mimiimagee1", "2 mimiimagee2", "hidden", "see")]
    [InlineData("mimiimagee1", "2 mimiimagee1", "see", "hidden")]
    public void The_guest_book_is_free_for_who_has_rung_and_found_the_car_in_either_spelling(string one, string other, string chain, string lectern)
    {
        Resume(Inn, one, other);
        Do($"{chain} #guests-only; tap 200,-90; wait 1; {lectern} #view-lectern");
    }

    [Fact]
    public void The_reading_glass_can_be_taken_only_from_under_the_lifted_cosy_and_only_once()
    {
        Resume(Inn);
        Do("tap #to-mantel; wait 1; hidden #zoom-mantel/glass; tap #zoom-mantel/cosy; wait 1; tap #zoom-mantel/glass; wait 5");
        KillAndOpen();
        Do("tap #to-mantel; wait 1; hidden #zoom-mantel/glass; hidden #zoom-mantel/cosy");
    }

    [Fact]
    public void The_lamp_over_the_keys_can_be_lit_from_their_close_up()
    {
        Resume(Inn);
        Do("tap #bg3/coat; wait 2; tap #to-cabinet; wait 1; hidden #to-keys; tap 112,138; wait 2; hidden #view-cabinet; tap #to-cabinet; wait 1; see #to-keys");
    }

    [Fact]
    public void The_hosts_answer_in_front_of_their_pigeonholes()
    {
        Resume(Inn);
        Do("tap #to-desk; wait 1; tap #zoom-desk/bell; wait 14; key back; wait 2; hidden #wanda-says; tap -130,110; wait 0.5; see #wanda-says");
    }

    [Fact]
    public void The_door_stays_shut_until_somebody_has_knocked()
    {
        Resume(Inn);
        Do("tap #to-porch; wait 1; tap #zoom-porch/bolt; wait 1; tap 60,-61; wait 1; tap 24,37; wait 2; hidden #ending");
        The<LevelScript>("#script").Do("Task3Completed");
        KillAndOpen();
        // Neither the bolt nor the spot at 60,-61 is tapped again: what they did before the level
        // was closed must have been kept, and the knock was all that was missing.
        Do("wait 8; tap #to-porch; wait 1; tap 24,37; wait #ending");
    }

    [Fact]
    public void A_close_key_pressed_while_a_panel_still_flies_in_takes_neither_its_frame_nor_its_hints()
    {
        Resume(Yard);
        Do("tap #to-toolbox; wait 1; tap #zoom-toolbox/leads; wait 5; key back; wait 1");
        var panels = Hub.InnerPanelManager;
        panels.OpenNewInnerPanel(1);
        Do("wait 0.1");
        // Clicked by code 0.1 after the panel was opened. The close-up beneath must keep its frame
        // at full alpha and its own hint, 14.
        panels.InnerPanelFrame.closeButton.Click();
        Do("wait 1; see #view-leads");
        Assert.Equal((1, 14), (panels.InnerPanelFrame.innerPanelFrame.Alpha, Hub.BaseHintManager!.SelectedHint?.UniqueID));
    }

    [Fact]
    public void The_leads_miss_no_battery_once_they_have_one_even_if_the_game_ended_just_then()
    {
        Resume(Yard);
        Give(0, 8);
        // A function and not a variable, so that the item is looked up anew after KillAndOpen.
        InventoryObjects leads() => Hub.InventoryObjectManager.FindInventoryObject(0)!;
        string Says()
        {
            Do(() => Hub.InventoryObjectManager.OnClickInventoryItemInSlot(leads()));
            Do("wait 1.5");
            return Remark;
        }
        Assert.Equal(leads().LocalizationText, Says());
        // The target is passed as a function, so its position is read by the drag itself and not
        // before it.
        Do(() => new Headless(Stage).Drag(Hub.InventoryObjectManager.FindInventoryObject(8)!.InventorySlot.Object.CanvasAt, () => Thing("#panel-leads").CanvasAt));
        Do("wait 0.3");
        KillAndOpen();
        Do("wait 1");
        Assert.Equal("L402_Ready", Says());
        Do("tap #panel-leads/wired; wait 4");
        Assert.True(Has(9));
    }

    [Fact]
    public void With_its_spark_the_car_hops_in_by_itself_and_Bruno_follows_it()
    {
        Resume(Yard, "BatteryIn");
        Do("wait #to-workshop; see #bg0/bruno-cross; wait 2");
        Assert.True(IsSaved("Task1Completed"));
        Do("tap #to-workshop; wait 1; see #bg1/bruno");
        KillAndOpen();
        Do(() => Hub.ChangeToBG(Yard));
        Do("wait 1; hidden #bg0/bruno-cross");
    }

    [Fact]
    public void The_chain_lets_go_of_the_book_before_the_eyes_of_the_new_guest_and_only_once()
    {
        Resume(Inn, "mimiimagee1");
        LookAt(Inn, 32);
        // The second find arrives while the player is in a close-up, so the chain must stay locked
        // until he has gone back and can see it open.
        Tell("mimiimagee2");
        Do("wait 2; see #book-chain/locked; key back; wait 3; see #book-chain/loose; hidden #book-chain/locked");
        Assert.Equal("L402_Guests_Free", Remark);
        KillAndOpen();
        Do("see #book-chain/loose; hidden #book-chain/locked");
        Assert.NotEqual("L402_Guests_Free", Remark);
    }

    [Fact]
    public void The_pumped_up_tube_is_round_on_the_bar()
    {
        Resume(Yard);
        Give(10);
        string Look() => $"{Hub.InventoryObjectManager.FindInventoryObject(10)!.InventorySlot.InventoryObjectImage.Image}";
        string limp = Look();
        Tell("Bg1_innergum");
        string round = Look();
        KillAndOpen();
        // The last Look runs after KillAndOpen, so this checks both that pumping changed the
        // picture and that the new one survived the reopening.
        Assert.Equal((true, round), (limp != round, Look()));
    }
}
