/*
 * Leaves the carnival between two linked events, such as a lock solved and its door not yet open,
 * and checks that the next opening or look carries on from there. The gap is made by putting only
 * the first event's key into the record, or by calling KillAndOpen before the second can happen. A
 * few tests check the opposite, that a greeting or an ending does not come twice.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What the carnival keeps for a player who leaves at a bad moment.</summary>
public sealed class TwoGlassesStoryTests : TwoGlasses
{
    [Fact]
    public void An_opening_whose_talk_was_heard_out_leads_on()
    {
        // ComeBack is called directly because Resume would add StartCutscene_Ended and so skip the
        // very state under test.
        ComeBack(Gate, ["Started_Dia", "Ended_Dia"]);
        Do("see #opening; wait 8; hidden #opening; hidden #talk");
    }

    [Theory]
    [InlineData("", "#question/open", "#left-set", "#right-set")]
    [InlineData("OptionA", "#left-set", "#right-set", "#question/open")]
    [InlineData("OptionB", "#right-set", "#left-set", "#question/open")]
    [InlineData("OptionA FirstProcessCompletedAnimation", "#right-set", "#left-set", "#question/open")]
    [InlineData("OptionB SecondProcessCompletedAnimation", "#left-set", "#right-set", "#question/open")]
    public void The_glass_whose_turn_it_is_stands_there_again(string keys, string seen, params string[] hidden)
    {
        // The keys come as one string and are split at the spaces, and the empty string gives no
        // extra key, which leaves the question open. With OptionA the left glass stands there
        // first, and once FirstProcessCompletedAnimation is recorded, the right one.
        Resume(Tent, ["suitConvosationEnded", "BG4_AfterDragAllSolutionProps", "SolutionPopUpShowed", .. keys.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);
        Do($"wait 1.5; see {seen}");
        Assert.All(hidden, thing => Do($"hidden {thing}"));
    }

    [Fact]
    public void The_counter_waits_for_who_leaves_its_drawer_for_later()
    {
        Resume(Carousel, "BG2_CasateTextOff");
        Do("tap #to-table; wait 1; tap #zoom-table/cloth; wait 2; tap #zoom-table/tape; wait 3; show #box-hears; tap #to-box; wait 2; tap #panel-box/scissors; wait 6");
        KillAndOpen();
        // The drawer is opened and its card taken only after the reload. The last tap on the table
        // must then no longer lead into a close-up.
        Do("tap #to-table; wait 1; tap #zoom-table/drawer-shut; wait 2; tap #zoom-table/card; wait 3; key back; wait 1; tap #to-table; wait 1");
        Assert.AllTrue(Has(9), !Hub.IsInZoomShot);
    }

    [Fact]
    public void The_cart_starts_only_when_its_wheel_has_stopped_squeaking()
    {
        const int Cart = 3, CartView = 4, Grease = 1;
        Resume(Gate, "WoodWheelDragged");
        // All four parts are fitted, but the crank must stay away until the grease has been
        // dragged onto the wheel.
        foreach (int part in (int[])[0, 1, 2, 3]) Do(() => Hub.AnimationManager.PlayAnimation(Cart, part, PlayNow: true));
        Do("wait 2; hidden #crank-on");
        Do(() => Hub.InventoryObjectManager.AddInventoryObjectToSlot(Grease, 1));
        LookAt(Gate, CartView);
        Do("drag \"#inventory/Lion grease\" #zoom-cart/wheel-on; wait 2.5; see #crank-on");
    }

    [Fact]
    public void The_cart_rolls_away_even_from_a_player_who_left_as_it_gave_in()
    {
        Resume(Gate, "BG1_CardPiecesAreDragged");
        // The kill follows the step at once, so the cart has had no time to roll and has to be
        // found gone after the reload.
        The<LevelScript>("#script").Do("BG1_CardProcessAreDone");
        KillAndOpen();
        Do("wait 3; see #bg0/cart-away; hidden #bg0/cart; hidden #cart-game");
    }

    [Theory]
    [InlineData("BG1_StartSolvingCompleted", Gate, 6, 2, 1)]
    [InlineData("BG2_CupBoardSolvingCompleted", Carousel, 13, 10, 0)]
    [InlineData("BG3_CupBoardSolvingCompleted", Costumes, 23, 16, 0)]
    public void A_door_whose_lock_was_solved_opens_at_the_next_look(string key, int place, int closeUp, int animation, int step)
    {
        Resume(place, key);
        // The solved lock alone must not open the door. Its animation is played when the close-up
        // is opened, so that the player sees it.
        Assert.False(Hub.AnimationManager.FindAnimationTypes(animation, step)!.IsDone);
        LookAt(place, closeUp);
        Do("wait 2");
        Assert.True(Hub.AnimationManager.FindAnimationTypes(animation, step)!.IsDone);
    }

    [Fact]
    public void The_suit_greets_once()
    {
        Resume(Pharmacy);
        // The first visit waits for the greeting and lets it run for eight seconds. The second
        // stays three seconds and must not see it.
        Do("tap #to-tent; wait #suit-says; wait 8; tap #back-to-pharmacy; wait 1; tap #to-tent; wait 3; hidden #suit-says");
    }

    [Fact]
    public void A_card_that_was_being_opened_has_been_read()
    {
        Resume(Carousel, "BG2_AnimalHeadsAreDragged");
        // The hint is marked done but the viewed key is not written here, so the reopening has to
        // add it.
        Hub.BaseHintManager!.CompleteGivenHints(55);
        KillAndOpen();
        Assert.True(IsSaved("BG2_AnimalsHeadClueViewed"));
    }

    [Fact]
    public void The_end_can_be_cut_short_and_comes_once()
    {
        Resume(Tent, "EndCutsceneStarted");
        // Counting starts before the skip. The skip gives one end, and the 28 seconds after it
        // must not add another when the cut film would have run on.
        var ends = CountEnds();
        Do("see #ending; wait 3; tap #ending-skip/skip; wait 2");
        Assert.Equal(1, ends());
        Do("wait 28");
        Assert.Equal(1, ends());
    }

    [Fact]
    public void A_machine_without_its_tape_has_not_played()
    {
        Resume(Carousel);
        Do("tap #to-tape; wait 1; tap #zoom-tape/play; wait 1; see #zoom-tape");
        // The close-up stays open and the clue stays unfinished, so a press without the tape
        // cannot use up the hint.
        Assert.False(Hub.BaseHintManager!.GetHintClueObject(47)!.IsCompleted);
    }
}
