/*
 * Plays a small two-room level and checks what its hub and managers keep over a restart, show on
 * the screen and charge to the wallet. Most tests build a LevelScene, act on the hub or raise its
 * events, let game time pass with Play, and compare the outcome with exact values. KillAndOpen
 * ends the run and loads the level from its saved record, after which Hub, Container and Pages are
 * new objects and must be read from the scene again. Steps and waits depend on each other: the
 * durations given to Play fall just before or after a moment at which something has to change.
 */
using System.Text.Json.Nodes;
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class LevelHubTests
{
    /// <summary>
    /// Changes one thing of each manager, restarts, and expects each of them back from the saved
    /// record. The finished task has to be through with its phone messages before the kill, which
    /// the long Play sees to.
    /// </summary>
    [Fact]
    public void A_level_comes_back_as_it_was_when_the_game_was_killed()
    {
        using var level = new LevelScene();
        level.Hub.AddCustomStringToSaveData("lamp");
        level.Hub.AddCustomStringToSaveData("door");
        // The second "lamp" must not make a second entry and "door" is taken out again, so the
        // list that is loaded holds one "lamp".
        level.Hub.AddCustomStringToSaveData("lamp");
        level.Hub.RemoveCustomStringFromSaveData("door");
        level.Hub.ChangeToBG(1, false);
        // One of the scene's three objects is counted: 1 / 3 gives the "33%" that is expected
        // below.
        level.Hub.ProgressManager.SetProgressPercent();
        level.Hub.TaskManager.ShowTaskCompleted(0, 1);
        // Passes the one-minute mark by five seconds. The timer comes back as about 60 and not 65,
        // since what ran after the last save is lost with the kill.
        level.Play(65);

        level.KillAndOpen();
        Assert.Equal(["lamp"], SaveManager.LevelData.customSave);
        Assert.Equal([false, true], level.Hub.BGs.Select(room => room.Shown));
        Assert.Equal([false, true], level.Hub.ZoomShots.Select(holder => holder.Shown));
        Assert.Equal("33%", level.Hub.ProgressManager.progressText!.TextUI!.Text);
        Assert.Equal((1, true, false), (level.Hub.TaskManager.CurrentTaskIndex, level.Hub.TaskManager.IsTaskShown[0], level.Hub.TaskManager.IsTaskShown[1]));
        Assert.InRange(level.Hub.TimerManager.Timer, 60, 62); // It is saved each minute.

        // 3725 seconds are 1 * 3600 + 2 * 60 + 5, hence 01:02:05; each part is padded to two
        // digits.
        level.Hub.TimerManager.Timer = 3725;
        level.Hub.TimerManager.SetTimerText();
        Assert.Equal("01:02:05", level.Hub.TimerManager.TimerText!.TextUI!.Text);
    }

    [Fact]
    public void A_room_comes_nearer_behind_a_close_up()
    {
        using var level = new LevelScene();
        var room = level.Hub.BGs[0];
        // Both pairs of events have to enlarge the room and bring it back. They are raised on the
        // manager instead of calling the hub's methods, so the test also fails when the hub
        // doesn't listen to one of them.
        foreach (var (opens, closes) in new[]
        {
            (level.Hub.ZoomShotManager.OnZoomShotOpening, level.Hub.ZoomShotManager.OnZoomShotClosing),
            (level.Hub.ZoomShotManager.OnZoomShotOpenNew, level.Hub.ZoomShotManager.OnZoomShotCloseNow),
        })
        {
            opens.Raise();
            level.Play(2);
            Assert.True(room.Scale.X > 1);
            closes.Raise();
            level.Play(2);
            // Compared exactly: a room that stops a little above its normal size would add up over
            // many close-ups.
            Assert.Equal(Vec.One, room.Scale);
        }
    }

    /// <summary>
    /// A step that was begun and not finished before the kill is handed to its Finishes callback at
    /// the next start, with the two numbers given to Begin.
    /// </summary>
    [Fact]
    public void What_was_cut_off_is_finished_once_after_the_scripts_replay()
    {
        var heard = new List<string>();
        using var level = new LevelScene();
        level.Hub.UnderWay.Begin("step", 4, 2);
        level.Hub.AddCustomStringToSaveData("step 4 is done");

        // The script is kept by the scene and not by the level, so it outlives the restart and
        // runs at both openings below. It notes "replayed" after registering the callback, yet
        // that comes first in the list: Finishes must not call back at once, but when the script
        // is through.
        level.Script = restored =>
        {
            restored.Hub.UnderWay.Finishes("step", (id, part) => heard.Add($"{id}.{part} finished"));
            heard.Add("replayed");
        };
        level.KillAndOpen();
        level.Play(0.1f);
        // The second restart gives just another "replayed". Finishing the step has to take it out
        // of the record, or its effect would come again at each opening.
        level.KillAndOpen();
        level.Play(0.1f);
        Assert.Equal(["replayed", "4.2 finished", "replayed"], heard);
    }

    /// <summary>
    /// The script runs inside the constructor, so the level has already ended when the first line
    /// after it is reached. Two raises of OnLevelCompleted lead to one "end" page.
    /// </summary>
    [Fact]
    public void A_level_that_ends_during_its_replay_is_heard_and_ends_once()
    {
        using var level = new LevelScene(replayed =>
        {
            replayed.Hub.AddCustomStringToSaveData("the end");
            replayed.Hub.OnLevelCompleted.Raise();
            replayed.Hub.OnLevelCompleted.Raise();
            replayed.Hub.AddCustomStringToSaveData("too late");
        });
        Assert.Equal(["end 0 after 0"], level.Pages.Asked);
        // The scene's container has LevelID 2; after the end the current level is 3, moved on by
        // one though the end was raised twice.
        Assert.Equal(3, level.Container.GameManager.ZezaDataManager.GetCurrentLevel());

        // Without this the script would end the level again on reopening. The empty list then
        // shows that neither the string from before the end nor the one added after it is loaded
        // into the next play.
        level.Script = null;
        level.KillAndOpen();
        Assert.Empty(SaveManager.LevelData.customSave);
    }

    /// <summary>
    /// The first skip takes 5 of the 12 skip tickets and ends the level. The second one and the
    /// hint come while that end is under way and must take nothing: 7 skips and all 50 gold coins
    /// remain.
    /// </summary>
    [Fact]
    public void A_level_that_has_ended_sells_nothing_while_the_next_scene_is_on_its_way()
    {
        using var level = new LevelScene();
        level.Data.gameData.SetTickets(12);
        level.Data.gameData.GoldCoinCount = 50;
        level.Data.OnUIUpdate.Raise();
        level.Container.GameManager.ShowLevelSkip();
        level.Container.GameManager.ShowLevelSkip();
        level.Container.GameManager.OnHint();
        Assert.Equal((7, 50), (level.Data.GetSkipCount(), level.Data.GetGoldCoinCount()));
        Assert.Equal("end 1 after 0", level.Pages.Last);
    }

    [Fact]
    public void Another_room_comes_behind_a_cover()
    {
        using var level = new LevelScene();
        // The level has rooms 0 and 1, so index 2 is refused without raising the cover. The scene
        // makes the cover visible, so this also requires the hub to have hidden it by now.
        level.Hub.ChangeToBG(2); // there is none
        Assert.False(level.Cover.Shown);
        level.Hub.ChangeToBG(1);
        // The rooms are swapped while the cover hides them: at 0.45 seconds the old room is still
        // there beneath it, at 0.55 the new one stands alone and the cover is gone.
        level.Play(0.45f);
        Assert.AllTrue(level.Cover.Shown, level.Hub.BGs[0].Shown);
        level.Play(0.1f);
        Assert.AllTrue(!level.Cover.Shown, level.Hub.BGs[1].Shown, !level.Hub.BGs[0].Shown);
    }

    /// <summary>
    /// Interrupts a close-up in two ways, by closing it before it has fully opened and by leaving
    /// the room while it shrinks. In both the room must end at its normal size.
    /// </summary>
    [Fact]
    public void A_room_doesnt_stay_large()
    {
        using var level = new LevelScene();
        level.Hub.OnZoomShotOpening();
        level.Play(0.1f);
        Assert.True(level.Hub.IsInZoomShotProcess);
        // The opening is still running here. If it weren't stopped, it would go on enlarging the
        // room after the close had reset it.
        level.Hub.OnZoomShotCloseNow();
        level.Play(0.3f);
        Assert.Equal((Vec.One, false), (level.Hub.BGs[0].Scale, level.Hub.IsInZoomShotProcess));

        level.Hub.OnZoomShotOpenNow();
        level.Hub.OnZoomShotClosing();
        // No time passes between these calls, so the shrinking can't have finished by itself. Room
        // 0 has to be back at size one before the next close-up takes hold of room 1.
        level.Hub.ChangeToBG(1, false); // while it shrinks
        level.Hub.OnZoomShotOpening();
        Assert.Equal(Vec.One, level.Hub.BGs[0].Scale);
    }

    /// <summary>
    /// The number of completed levels sets the price: 4 lies below the first step, 9 is the last
    /// count of the middle range, and 10 the first of the highest. The hint stays at 5 until 10
    /// levels are done, while the video button goes from 10 to 20 to 40.
    /// </summary>
    [Theory]
    [InlineData(4, "-5", "-10")]
    [InlineData(9, "-5", "-20")]
    [InlineData(10, "-10", "-40")]
    public void Badges_show_what_the_player_will_pay(int completed, string hint, string video)
    {
        using var level = new LevelScene();
        level.Data.levelData[0].LevelCompleted = [.. Enumerable.Repeat(3, completed)];
        level.Data.gameData.GoldCoinCount = 77;
        // With no tickets at hand the badges have to tell the prices in gold.
        level.Data.gameData.SetTickets(0);
        level.Data.OnUIUpdate.Raise();
        Assert.Equal(("77", hint, video), (level.Container.HintCountButton.CountText!.Text, level.Container.HintCountButton.ReduceValueText!.Text, level.Container.VideoCountButton.ReduceValueText!.Text));
    }

    [Fact]
    public void The_phone_ticks_off_a_task_and_tells_when_all_are_done()
    {
        using var level = new LevelScene();
        var (tasks, done) = (level.Hub.TaskManager, 0);
        level.Play(0.1f);
        // Single makes the test fail if the level's folder has no record for "Cellar" or more than
        // one, so the bytes below surely come from this level.
        string record = KeptFile.In(Path.Combine(level.DataFolder, level.Hub.GetFolderName())).Single(file => file.Contains("Cellar"));
        byte[]? then = null;
        // The order of the listeners counts: the first forces the due records to disk, the second
        // reads the file as it stands in the middle of the event, the third counts. The bytes
        // therefore show a level whose last task is over but whose listeners aren't all through.
        tasks.OnAllTaskShown.Add(DueRecords.WriteAll); // as when a listener sends something
        tasks.OnAllTaskShown.Add(() => then = KeptFile.Glimpse(record, bytes => bytes.ToArray()));
        tasks.OnAllTaskShown.Add(() => done++);
        tasks.ShowTaskCompleted(0, 1);
        // Timeline of one message: after 1 second the finished task with its tick, after 2.1 the
        // next task without one, after 6.3 the phone is down. The new task index is saved early,
        // whereas IsTaskShown turns true at the end, so a kill in between leaves the message to be
        // shown again.
        level.Play(1);
        Assert.Equal((tasks.TaskCompletedText, true), (tasks.LevelPhone.taskText.LocalizationKey, tasks.LevelPhone.TickMark!.Shown));
        level.Play(1.1f);
        Assert.Equal(("Open", false), (tasks.LevelPhone.taskText.TextUI!.Text, tasks.LevelPhone.TickMark.Shown));
        Assert.Equal((1, false), (SaveManager.LevelData.currentTaskIndex, tasks.IsTaskShown[0]));
        level.Play(4.2f);
        Assert.AllTrue(tasks.IsTaskShown[0], !tasks.LevelPhone.LevelPhoneCanvas.Shown);

        tasks.ShowTaskCompleted(0, 1); // was shown before
        Assert.False(tasks.LevelPhone.LevelPhoneCanvas.Shown);
        // -1 means that no task follows. The current index stays at 1, and OnAllTaskShown comes
        // between 3.2 and 3.3 seconds later, once the phone has shown the tick.
        tasks.ShowTaskCompleted(1, -1);
        level.Play(3.2f);
        Assert.Equal(0, done);
        level.Play(0.1f);
        Assert.Equal((1, 1), (done, tasks.CurrentTaskIndex));

        // A level that was left in that very moment hears of it when it is opened again.
        File.WriteAllBytes(record + ".new", then!);
        // The reopened hub is a new object without the listeners from above, so the script adds
        // one in time. The event comes again from the saved state and brings the count from 1 to
        // 2.
        level.Script = again => again.Hub.TaskManager.OnAllTaskShown.Add(() => done++);
        level.KillAndOpen();
        level.Play(0.1f);
        Assert.Equal(2, done);
    }

    /// <summary>
    /// Messages queue up instead of cutting each other short. The first takes up to 6.3 seconds and
    /// the last up to 3.3, so all is done by 9.7; a turn for the repeated call wouldn't fit in,
    /// which shows that it is dropped.
    /// </summary>
    [Fact]
    public void The_phone_says_one_thing_after_the_other()
    {
        using var level = new LevelScene();
        var (tasks, done) = (level.Hub.TaskManager, 0);
        tasks.OnAllTaskShown.Add(() => done++);
        tasks.ShowPhoneUp(); // would go down again in the middle of what follows
        level.Play(2);
        tasks.ShowTaskCompleted(0, 1);
        tasks.ShowTaskCompleted(0, 1);
        tasks.ShowTaskCompleted(1, -1);
        level.Play(4.5f);
        Assert.AllTrue(tasks.LevelPhone.LevelPhoneCanvas.Shown, !tasks.IsTaskShown[0]);
        level.Play(2);
        Assert.Equal([true, false], tasks.IsTaskShown);
        Assert.True(tasks.LevelPhone.LevelPhoneCanvas.Shown);
        level.Play(3.2f);
        Assert.Equal((1, false), (done, tasks.LevelPhone.LevelPhoneCanvas.Shown));
        // When no task is left, raising the phone by hand shows the text for completed tasks.
        tasks.ShowPhoneUp();
        Assert.Equal(tasks.TaskCompletedText, tasks.LevelPhone.taskText.LocalizationKey);
    }

    /// <summary>
    /// Percentages are cut and not rounded, as 2 / 3 gives 66. A fourth step on a total of three
    /// leaves the progress at 100, while the object count itself goes on to 4.
    /// </summary>
    [Fact]
    public void The_bar_is_full_after_the_last_thing()
    {
        using var level = new LevelScene();
        var texts = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            level.Hub.ProgressManager.SetProgressPercent();
            texts.Add(level.Hub.ProgressManager.progressText!.TextUI!.Text);
        }
        Assert.Equal(["33%", "66%", "100%", "100%"], texts);
        Assert.Equal((4, 100f), (SaveManager.LevelData.currentObjectCount, SaveManager.LevelData.currentLevelProgress));
    }

    [Fact]
    public void What_was_never_needed_counts_at_the_end_and_nothing_counts_twice()
    {
        using var level = new ItemLevel();
        foreach (string thing in new[] { "key", "flap" })
        {
            level.Tap(thing);
            level.Play(2);
            // Called before each restart. The count must still be exactly 2 after both rounds, one
            // for each tapped thing, so what CountNeedless adds must not be counted again from the
            // record. The end then brings the count up to Counted.
            level.Hub.ProgressManager.CountNeedless(); // as an ending does that can still be left
            Assert.Equal(level.Hub.ProgressManager.Counted, level.Hub.ProgressManager.currentObjectCount);
            level.KillAndOpen();
        }
        Assert.Equal(2, level.Hub.ProgressManager.currentObjectCount);
        level.Hub.OnLevelCompleted.Raise();
        Assert.Equal(level.Hub.ProgressManager.Counted, level.Hub.ProgressManager.currentObjectCount);
    }

    /// <summary>
    /// Each record is valid JSON with a value that the level can't use: an index outside its two
    /// tasks or two rooms, an absurd progress, a null where an entry belongs, or a step with
    /// nothing but an id.
    /// </summary>
    [Theory]
    [InlineData("""{"currentTaskIndex":2}""")]
    [InlineData("""{"currentTaskIndex":-7}""")]
    [InlineData("""{"currentBGIndex":2}""")]
    [InlineData("""{"currentLevelProgress":1e30}""")]
    [InlineData("""{"customSave":[null]}""")]
    [InlineData("""{"JSONCompletedAnimationTypesID":[{"key":1,"values":null}]}""")]
    [InlineData("""{"stepsUnderWay":[{"id":1}]}""")]
    public void A_record_that_makes_no_sense_is_put_aside(string record)
    {
        LoggedErrors.Expect("Failed To Load Level Data");
        using var level = new LevelScene();
        string file = Path.Combine(level.DataFolder, "Zeza21", "Zeza21_Cellar_Data.json");
        level.Play(0.1f);
        // The level's own record goes first, so that the planted one is what the next opening
        // loads. The save callback rethrows, or a failed write would let the test pass judgement
        // on the wrong record.
        DueRecords.Delete(file);
        RecordFile.Save(file, JsonNode.Parse(record)!, e => throw e);
        level.KillAndOpen();
        // Raising the phone uses the task index and would stumble over a bad one that was let
        // through. The bad record is kept under a new name, and the level starts from zeros.
        level.Hub.TaskManager.ShowPhoneUp();
        Assert.True(File.Exists(file + ".damaged1"));
        Assert.Equal((0, 0, 0), (level.Hub.TaskManager.CurrentTaskIndex, level.Hub.CurrentBGIndex, level.Hub.ProgressManager.ProgressBarValue));
    }

    [Fact]
    public void A_negative_gift_is_no_gain()
    {
        using var level = new LevelScene();
        var wallet = level.Container.GameManager.ZezaDataManager;
        int before = wallet.GetGoldCoinCount();
        // A negative amount is taken from the balance like a payment.
        wallet.AddGoldCoinCount(-5, 0);
        Assert.Equal(before - 5, wallet.GetGoldCoinCount());
    }

    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void A_level_asks_for_its_first_ad_unless_it_is_a_challenge(bool challenge, int times)
    {
        using var level = new LevelScene();
        var asked = 0;
        // Counts how often the level asks whether an ad is ready and answers false, so no ad is
        // started. It is set after the constructor has opened the level once, so the count covers
        // just the Open below.
        UTF.AdNetwork.FirstEnabled!.InterstitialReady = () => ++asked < 0;
        CurrentActiveChallenge.IsInChallenge = challenge;
        level.Open();
        Assert.Equal(times, asked);
    }
}
