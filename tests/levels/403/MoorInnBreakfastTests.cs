/*
 * Plays the pairs, the gramophone and the laying of tables with misses, slips and bad timing, and
 * checks what the room shows or says once a game is done. Each test resumes the level, directly or
 * through LayTables, and drives it by scripts. Where a moment depends on the running game,
 * Headless.Until steps on to it in place of a fixed wait.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_403;

namespace Zeza.Tests;

/// <summary>The games of the breakfast room, played wrongly or slowly.</summary>
public class MoorInnBreakfastTests : MoorInn
{
    [Fact]
    public void A_miss_is_covered_again_and_begins_no_pair()
    {
        Resume();
        The<HiddenGameManager>("#pairs").HiddenGameOpen();
        // The second tap on bread-1 makes no pair with itself. Milk-1 is then a miss, and milk-2,
        // tapped while both are open, covers them at once and lies open alone. It must not pair
        // with the milk-1 just covered, so 7 pairs are still left.
        Do("wait 0.2; tap #bread-1; tap #bread-1; tap #milk-1; see #milk-1/food; tap #milk-2; hidden #bread-1/food; hidden #milk-1/food; wait 2");
        Do("see #milk-2/food; text #pairs-left 7");
        Assert.NoneTrue(IsSaved("Set2Completed"), IsSaved("Set5Completed"));
    }

    [Fact]
    public void A_found_pair_stays_away_when_the_level_is_opened_again_and_hints_pass_it_by()
    {
        Resume();
        The<HiddenGameManager>("#pairs").HiddenGameOpen();
        Do("wait 0.2; tap #egg-2; tap #egg-1");
        KillAndOpen();
        The<HiddenGameManager>("#pairs").HiddenGameOpen();
        Do("wait 0.2; hidden #egg-1/lid; text #pairs-left 6; tap #bread-1; tap #honey-1; wait 1");
        Assert.Equal(2, The<BaseHiddenGameHintManager>("#pairs").GetCurrentHintInOrder()!.UniqueID);
        Assert.True(IsSaved("TapCompletedCount1"));
    }

    [Fact]
    public void A_pointer_goes_on_from_its_start_after_a_reset()
    {
        Resume("BG2SolvingPieceDraged");
        Hub.ChangeToBG(1, false);
        Do("wait 0.5; tap #to-gramophone; wait 1; pace 0.2; tap #dial-1; tap #dial-1; tap #dial-1; tap #gramophone-keys/reset; wait 2; tap #dial-1");
        // One step is 25. Three taps before the reset would have made it 100 if the pointer had
        // not gone back.
        Assert.Equal(25, The<RotationManager>("#zoom-gramophone").Dials[0].Angle);
    }

    [Fact]
    public void A_click_that_slips_turns_a_pointer_by_its_step()
    {
        Resume("BG2SolvingPieceDraged");
        Hub.ChangeToBG(1, false);
        Do("wait 0.5; tap #to-gramophone; wait 1; press -210,-93; release -225,-53; wait 0.5");
        Assert.Equal(25, The<RotationManager>("#zoom-gramophone").Dials[0].Angle);
    }

    [Fact]
    public void The_sand_runs_on_when_a_table_is_laid_and_clears_only_the_present_one()
    {
        var game = LayTables(1);
        float left = game.SandLeft.Scale.X;
        Do("drag #piece-2-1 #place-2-1; drag #piece-2-2 #place-2-3; wait 1");
        // Four pieces belong to the first table, so only one of the two just dragged is right.
        // When the sand has run out, that one is cleared and the four stay.
        Assert.Equal(5, game.Pieces.Count(piece => piece.IsRight));
        // The sand had already fallen during the first table and falls on from there; a new table
        // does not fill it up.
        Assert.True(game.SandLeft.Scale.X < left && left < 0.95f);
        Do("wait 14");
        Assert.Equal((1, 4), (game.stagecount, game.Pieces.Count(piece => piece.IsRight)));
    }

    [Fact]
    public void The_last_table_counts_though_the_sand_would_run_out_before_the_end_is_told()
    {
        var game = LayTables(4);
        Do("pace 0.2; drag #piece-5-1 #place-5-1; drag #piece-5-2 #place-5-4; drag #piece-5-3 #place-5-3; wait 0.2; press #piece-5-4; move #place-5-2");
        // The last piece is held over its place until the sand is nearly through, so that the time
        // runs out between the release and the end of the game.
        new Headless(Stage).Until(() => game.SandRun.Scale.Y >= 0.97f, 40);
        Do("release -210,-190; wait 2");
        Assert.True(IsSaved("BG2_MinigameCompleted"));
    }

    [Theory]
    [InlineData("BG1_PieceSwapSolvingCompleted", 0, "#bg0/token", "FirstTaskCompleted")]
    [InlineData("BG2_MinigameCompleted", 1, "#to-barn", "SecondTaskCompleted")]
    public void What_a_task_names_opens_after_its_last_game_also_if_the_level_is_left(string ready, int place, string behind, string task)
    {
        Resume();
        Tell(ready);
        // Closed straight after the last game, so the task's end has to be made up for when the
        // level opens.
        KillAndOpen();
        Do(() => Hub.ChangeToBG(place));
        Do($"wait 7; see {behind}");
        Assert.True(IsSaved(task));
    }

    [Fact]
    public void A_thing_tried_from_afar_gets_the_answer_of_the_close_up()
    {
        const int HorseAndRider = 16;
        Resume();
        Give(HorseAndRider);
        Do(() => Hub.ChangeToBG(1));
        Do("wait 1; drag \"#inventory/Horse and rider\" #to-safe; wait 1; hidden #view-safe");
        Assert.Equal("L403_Try_Toy_Safe", Remark);
    }

    [Fact]
    public void The_phone_calls_Wim_free_when_he_is_out_and_has_said_his_thanks()
    {
        Resume();
        Do(() => Hub.ChangeToBG(1));
        Tell("BG2_MinigameCompleted");
        Do("wait 5; see #bg1/laid; see #wim-says; see #to-barn; hidden #phone");
        // Waits for the end of the speech itself, with 20 as the limit, since the phone may come
        // only after it.
        new Headless(Stage).Until(() => !Thing("#wim-says").Shown, 20);
        Do("wait 1; see #phone");
    }

    [Fact]
    public void The_arm_of_the_gramophone_needs_a_record_to_rest_on_and_it_plays_as_soon_as_it_is_set()
    {
        const int Crank = 15, Arm = 18, Record = 22;
        Resume();
        Give(Arm, Record, Crank);
        Do(() => Hub.ChangeToBG(1));
        // The arm is dropped on its right spot but before the record, so it must stay with the
        // player; the same drop succeeds once the record lies there.
        Do("wait 1; tap #to-gramophone; wait 1; drag \"#inventory/Gramophone arm\" 220,54; wait 1; drag \"#inventory/Small crank\" 299,-72; wait 1");
        Assert.True(Has(Arm));
        Do("drag #inventory/Record 40,133; wait 1");
        Assert.False(IsSaved("BG2SolvingPieceDraged"));
        Do("drag \"#inventory/Gramophone arm\" 220,54; wait 1");
        Assert.True(IsSaved("BG2SolvingPieceDraged"));
        The<RotationManager>("#zoom-gramophone").Skip();
        Do("wait 1.5; hidden #zoom-gramophone/key; wait 4; see #zoom-gramophone/key");
    }

    MinigameControl LayTables(int count)
    {
        Resume();
        var game = The<MinigameControl>("#laying");
        // Set before the game opens, so that the first table already runs on the short time.
        game.StageSeconds = 15;
        The<MiniGameManager>("#tables").MiniGameOpen();
        Do($"pace 0.2; {string.Join("; ", Solution("#tables").Take(count))}");
        return game;
    }
}
