/*
 * Checks the chest with its coin, pins and turning faces, and also the wardrobe, the mantel, the
 * hints and the medals. Each test resumes the level with the keys that stand for earlier progress
 * and walks to a close-up by script or LookAt. The show steps put things in place that a player
 * would have had to earn. Several tests close a view or the whole level halfway to see what is
 * kept.
 */
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_403;

namespace Zeza.Tests;

/// <summary>The chest of room five, played wrongly.</summary>
public class MoorInnRoomTests : MoorInn
{
    const string Arrived = "BG1_CoinSolvingCompelted";

    [Fact]
    public void Every_wrong_way_gives_the_coin_back_and_points_that_turn_while_it_rolls_change_nothing()
    {
        Resume("Rotaterenable1time", "Rotaterenable2time");
        Do("tap #to-chest; wait 1; tap #point-1; tap #point-3; tap #point-4; tap #panel-chest/roll; wait 2");
        Assert.False(IsSaved(Arrived)); // The right way, but no coin.

        Do("show #in-funnel; tap #point-1");
        // Counting the points turned from their start, the coin rolls with 3 and 4, then 1 and 4,
        // then 1 and 3, then 1, 2 and 3, and fails each time. The last tap makes it 1, 2, 3 and 4,
        // which arrives: point 2 does not matter there.
        foreach (string next in new[] { "tap #point-1; tap #point-3", "tap #point-3; tap #point-4", "tap #point-2", "tap #point-4" })
        {
            // Two taps turn point 1 away and back while the coin rolls, so the next change starts
            // from a known setting.
            Do("tap #panel-chest/roll; tap #point-1; tap #point-1; wait 2.2");
            Assert.False(IsSaved(Arrived));
            Do(next);
        }
        // Point 1 is turned away just after the roll has begun and the coin still arrives, so its
        // way is settled at the start.
        Do("tap #panel-chest/roll; see #b-1; tap #point-1; see #a-1");
        Assert.True(IsSaved(Arrived));
    }

    [Fact]
    public void What_the_player_has_opened_or_turned_is_so_when_he_comes_back()
    {
        Resume();
        OpenWardrobe();
        Do("tap #wardrobe-heap/spare; tap #wardrobe-heap/case; wait 1; key back; wait 1");
        LookAt(1, 7);
        // The crown still shows its old side when the level is closed, so the turn must have been
        // saved when it was tapped, not when it ended.
        Do("tap #zoom-dresser/glass; wait 1; tap #zoom-dresser/crown; wait 0.1; see #zoom-dresser/crown");
        KillAndOpen();

        LookAt(1, 7);
        Do("hidden #zoom-dresser/crown; see #zoom-dresser/crown-front; key back; wait 1");
        OpenWardrobe();
        Do("hidden #wardrobe-heap/spare; see #wardrobe-heap/spare-open; hidden #wardrobe-heap/case; hidden #wardrobe-heap/strap; see #wardrobe-heap/case-open; see #wardrobe-heap/tin");

        void OpenWardrobe() => Do(The<HiddenGameManager>("#hunt").HiddenGameOpen);
    }

    [Fact]
    public void Nothing_of_the_tin_horse_stays_on_the_mantel_when_it_was_taken()
    {
        Resume();
        Hub.ChangeToBG(1);
        Do("wait 2; tap #to-mantel; wait 1");
        foreach (int step in (int[])[0, 1])
        {
            Hub.AnimationManager.PlayAnimation(12, step, true);
            Do("wait 1");
        }
        Do("see #zoom-mantel/rider; show #zoom-mantel/toy-place; tap #zoom-mantel/toy; wait 5; key back; wait 1; tap #to-mantel; wait 1; see #spot-clock");
        Do("hidden #zoom-mantel/horse; hidden #zoom-mantel/head; hidden #zoom-mantel/rider");
    }

    [Fact]
    public void A_chest_that_is_closed_under_a_rolling_coin_can_be_played_again()
    {
        Resume("Rotaterenable1time", "Rotaterenable2time");
        // The coin is put into the funnel once, here. The second roll can succeed only if closing
        // the chest in mid-roll gave it back.
        Do("tap #to-chest; wait 1; show #in-funnel; tap #panel-chest/roll; key back; wait 2; tap #to-chest; wait 1");
        Do("tap #point-1; tap #point-3; tap #point-4; tap #panel-chest/roll");
        Assert.True(IsSaved(Arrived));
    }

    [Fact]
    public void Pins_wait_for_the_drawing_and_five_in_wrong_holes_can_be_moved_on()
    {
        Resume("Rotaterenable6time");
        Do("tap #to-chest; wait 1; show #four-pins; show #one-pin; drag #pin-1 #hole-3");
        Assert.Null(The<PinCheckPlace>("#pin-board").Pieces[0].Place);

        The<LevelScript>("#script").Do("BG1_DragSolvingClueViewed");
        Do("pace 0.4; drag #pin-1 #hole-3; drag #pin-2 #hole-5; drag #pin-3 #hole-6; drag #pin-4 #hole-11; drag #pin-5 #hole-8; wait 1");
        Assert.False(IsSaved("DragSolvingCompleted"));
        // One pin is moved after the chest was closed and opened, so the other four must have kept
        // their holes.
        Do("key back; wait 1; tap #to-chest; wait 1; drag #pin-5 #hole-12; wait 1");
        Assert.True(IsSaved("DragSolvingCompleted"));
    }

    [Theory]
    [InlineData("medal-1", "odd-pin")]
    [InlineData("odd-pin", "medal-1")]
    public void The_chest_turns_whichever_of_its_things_is_taken_last(string first, string last)
    {
        Resume("BG1_PentatDrag", "Rotaterenable1time", "Rotaterenable2time", "BG1_CoinSolvingCompelted");
        Do($"tap #to-chest; wait 4; tap #panel-chest/{first}; wait 3; hidden #panel-chest/turn");
        Do($"tap #panel-chest/{last}; wait 3; see #panel-chest/turn");
    }

    [Fact]
    public void An_emptied_chest_turns_on_to_its_second_face_and_comes_back_on_its_last()
    {
        Resume([.. Enumerable.Range(1, 6).Select(time => $"Rotaterenable{time}time"), "LastFaceEmptied"]);
        // Two turns lead from side 3 by side 0 to side 1, where turning ends. The side in view is
        // not kept: after the reopening it is 3 again.
        Do("tap #to-chest; wait 1; see #side-3; tap #panel-chest/turn; see #side-0; hidden #side-3; tap #panel-chest/turn; see #side-1; hidden #panel-chest/turn");
        KillAndOpen();
        Do("tap #to-chest; wait 1; see #side-3; hidden #side-1");
    }

    [Fact]
    public void Who_has_turned_the_chest_before_he_has_its_coin_is_led_to_that()
    {
        Resume("Rotaterenable1time", "Rotaterenable2time");
        Do("tap #to-chest; wait 1");
        Assert.Equal("Plates", Hub.BaseHintManager!.ShowHint().Clue?.Name);
    }

    [Fact]
    public void Among_the_plates_the_lamp_is_silent_and_free_once_all_there_is_done()
    {
        Resume();
        foreach (int clue in new[] { 3, 9, 10, 11, 16 }) Hub.BaseHintManager!.CompleteGivenHints(clue);
        Do("tap #to-plates; wait 1");
        // Both must be null: with the five clues done, the lamp may neither give a clue nor point
        // to another place.
        Assert.True(Hub.BaseHintManager!.ShowHint() is { Clue: null, Place: null });
    }

    [Fact]
    public void A_medal_is_heard_when_it_is_chosen_and_not_again()
    {
        Resume("MedalsLaid");
        LookAt(0, 5);
        Assert.True(Stage.Hears(() => Do("tap #medal-sun; wait 0.1")));
        Do("wait 1");
        Assert.False(Stage.Hears(() => Do("tap #medal-sun; wait 0.1")));
    }

    [Fact]
    public void A_medal_can_be_dragged_onto_another()
    {
        Resume("MedalsLaid");
        LookAt(0, 5);
        // Both places are read before the drag, as the medals trade them.
        var (fish, sun) = (Thing("#medal-fish").At, Thing("#medal-sun").At);
        Do("drag #medal-sun #medal-fish; wait 1.2");
        Assert.Equal((sun, fish), (Thing("#medal-fish").At, Thing("#medal-sun").At));
    }

    [Fact]
    public void Medals_that_are_skipped_are_heard_as_they_glide()
    {
        Resume("MedalsLaid");
        LookAt(0, 5);
        The<PieceSawp>("#zoom-medals").Skip();
        // Asked right after Skip with no time passing, so the sound has to start together with the
        // glide. The comparison needs Load to give an equal clip for the same path.
        Assert.Contains(Stage.Mixer.Playing, sound => sound.Clip == Stage.Sounds.Load("sound/effects/piece_slides.ogg"));
    }
}
