/*
 * Checks on a SmallLevel how close-ups open, close, replace one another, lie in a stack, get
 * locked and are completed. Each test builds its own level, clicks a trigger or calls the manager,
 * lets time pass with Play, and then compares the log and the flags of the hub. Heard empties the
 * log, so an expected text holds only what came since it was last asked. Two tests also give the
 * hub an AnimationManager with one step that waits for a click inside a view.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class ZoomShotTests
{
    [Fact]
    public void A_close_up_grows_out_of_its_spot_and_flies_back()
    {
        using var level = new SmallLevel();
        level.A.TriggerButton.Click();
        // No time has passed since the click, so this is the very start of the flight: the view
        // stands on its trigger and the frame has a tenth of its size.
        Assert.Equal(level.A.TriggerButton.Object.WorldAt, level.A.ZoomShotObject.WorldAt);
        Assert.Equal(new Vec(0.1f, 0.1f), level.Shots.ZoomShotFramePanel.framePanel.Scale);
        Assert.AllTrue(level.Covered, level.Hub.IsInZoomShot, !level.Hub.CanShowHint);
        level.Shots.ZoomShotFramePanel.closeButton.Click(); // does nothing yet
        // After 0.3 seconds only the beginning has been told, and after 0.45 in all the view has
        // arrived, so the flight ends somewhere between the two.
        level.Play(0.3f);
        Assert.Equal("opening", level.Heard());

        level.Play(0.15f);
        Assert.Equal("fully opened, A opened", level.Heard());
        Assert.Equal((Vec.Zero, Vec.One), (level.A.ZoomShotObject.At, level.A.ZoomShotObject.Scale));
        Assert.AllTrue(!level.Covered, level.Hub.CanShowHint);

        level.Shots.ZoomShotFramePanel.closeButton.Click();
        // The log below holds "closing" just once, so neither this call nor the early click above
        // starts a closing of its own.
        level.Shots.CloseCurrentZoomShot(); // is closing already
        level.Play(0.45f);
        Assert.Equal("closing, A closed", level.Heard());
        Assert.NoneTrue(level.Covered, level.Hub.IsInZoomShot, level.A.ZoomShotObject.Shown, level.Shots.ZoomShotFramePanel.framePanel.Shown);
    }

    [Fact]
    public void A_pull_opens_one_as_a_tap_does()
    {
        using var level = new SmallLevel();
        level.A.TriggerButton.Object.Size = new Vec(80, 80);
        var spot = level.A.TriggerButton.Object.CanvasAt;
        level.Stage.Pointer.Press(spot);
        level.Stage.Frame();
        // The pull of 60 is longer than half the width of the spot, which is 80, and still the
        // view opens.
        level.Stage.Pointer.Move(spot + new Vec(60, 0));
        level.Stage.Frame();
        level.Stage.Pointer.Release(spot + new Vec(60, 0));
        level.Play(0.5f);
        Assert.Equal("opening, fully opened, A opened", level.Heard());
    }

    [Fact]
    public void Whatever_a_script_opens_meanwhile_stays_open()
    {
        using var level = new SmallLevel();
        level.Shots.OpenNewZoomShot(1);
        level.Play(0.1f);
        // A is told as opened before B begins, so whoever waits for A's event gets it. That A
        // gives way to B is not told as a closing.
        level.Shots.OpenNewZoomShot(2); // while A opens
        level.Play(0.5f);
        Assert.Equal("opening, fully opened, A opened, opening, fully opened, B opened", level.Heard());

        level.Shots.CloseCurrentZoomShot();
        level.Play(0.1f);
        // The closing of B is brought to its end first, and only then does A begin to open.
        level.Shots.OpenNewZoomShot(1); // while B closes
        level.Play(0.5f);
        Assert.Equal("closing, B closed, opening, fully opened, A opened", level.Heard());
        Assert.AllTrue(level.Shots.OpenedZoomShot == level.A, level.A.ZoomShotObject.Shown, level.Hub.IsInZoomShot, !level.Covered);

        // B is opened from within the event that tells of A's closing. Whatever the manager still
        // does to finish with A must leave B open and the input free.
        level.A.OnZoomShotClosed.Add(() => level.Shots.OpenNewZoomShot(2, false));
        level.Shots.CloseCurrentZoomShot(0.2f, false);
        level.Play(0.3f);
        Assert.AllTrue(level.Shots.OpenedZoomShot == level.B, !level.A.ZoomShotObject.Shown, !level.Covered);
    }

    [Fact]
    public void Another_one_is_hidden_without_a_word()
    {
        using var level = new SmallLevel();
        // Without the flight "open now" stands in place of "opening", and "A opened" comes before
        // "fully opened", the other way round than after a flight.
        level.Shots.OpenNewZoomShot(1, false);
        level.Play(0.1f);
        Assert.Equal("open now, A opened, fully opened", level.Heard());
        level.B.TriggerButton.Click();
        // A is gone within the click itself, before any time passes, and the log below has no word
        // of its closing.
        Assert.False(level.A.ZoomShotObject.Shown);
        level.Play(0.5f);
        Assert.Equal("opening, fully opened, B opened", level.Heard());
    }

    [Fact]
    public void Input_comes_back_when_a_close_up_may_not_open()
    {
        using var level = new SmallLevel();
        level.A.CanClick = false;
        // Input is kept out during the delay of 0.5 seconds: still at 0.4, but no longer at 0.6.
        // The refusal comes at the end of the delay and has to lift the cover and allow hints
        // again, or the player would be stuck.
        level.Shots.OpenNewZoomShot(1, 0.5f);
        level.Play(0.4f);
        Assert.AllTrue(level.Covered, !level.Hub.CanShowHint);
        level.Play(0.2f);
        Assert.NoneTrue(level.Covered, level.Hub.IsInZoomShot, !level.Hub.CanShowHint);
    }

    [Fact]
    public void Closing_the_upper_one_of_a_stack_shows_the_one_below()
    {
        using var level = new SmallLevel(stacks: true);
        level.Shots.OpenNewZoomShot(1);
        level.Play(0.5f);
        // AddNewZoomShot lays B over A and keeps A for later, whereas OpenNewZoomShot, used
        // further down, puts B in A's place.
        level.Shots.AddNewZoomShot(2);
        level.Play(0.5f);
        level.Heard();
        level.Shots.CloseCurrentZoomShot();
        // Nothing is played between the call and this check, so the upper view goes and the lower
        // one comes back at once, without a flight.
        Assert.Equal("B closed, A opened, fully opened", level.Heard());
        Assert.AllTrue(level.A.ZoomShotObject.Shown, !level.B.ZoomShotObject.Shown, level.Hub.IsInZoomShot, !level.Covered);
        level.Shots.CloseCurrentZoomShot();
        level.Play(0.5f);
        Assert.Equal("closing, A closed", level.Heard());

        level.Shots.OpenNewZoomShot(1);
        level.Play(0.5f);
        level.Shots.OpenNewZoomShot(2);
        level.Play(0.5f);
        // B took the place of A this time, so a single closing leaves nothing open.
        level.Shots.CloseCurrentZoomShot();
        level.Play(0.5f);
        Assert.False(level.Hub.IsInZoomShot);
    }

    [Fact]
    public void What_was_locked_stays_locked_when_the_level_is_opened_again()
    {
        using var level = new SmallLevel();
        level.A.CanClick = false;
        level.Shots.RemoveClickToZoomShot(1);
        level.Shots.AddClickToZoomShot(1);
        level.Shots.AddClickToZoomShot(1);
        level.Shots.RemoveClickToZoomShot(2);
        level.Shots.AddClickToZoomShot(7);
        Assert.True(level.A.CanClick);

        // The data is read back by folder and level name, so the next check sees what was saved.
        // Id 1 was added twice but is noted once, and 7, which no close-up has, isn't noted.
        SaveManager.LoadLevelData(level.Hub.GetFolderName(), level.Hub.CurrentLevelName);
        Assert.Equal([1], SaveManager.LevelData.addZoomShotClick);
        level.B.CanClick = true;
        // Both ids were removed above, and loading locks both again: B although it was just made
        // clickable by hand, A although its id is also noted as added.
        level.Shots.LoadZoomShotSaveData();
        Assert.NoneTrue(level.A.CanClick, level.B.CanClick);
    }

    [Theory]
    [InlineData("by a script")]
    [InlineData("by a script that thinks better of it", false)]
    [InlineData("when all is collected")]
    [InlineData("with its spot")]
    public void A_view_shuts_for_good_only_when_the_player_has_left_nothing_in_it(string way, bool shuts = true)
    {
        using var level = new SmallLevel();
        // The lever lies inside A's view and its step waits for a click, so the player still has
        // something to do there.
        var lever = new SceneObject(level.A.ZoomShotObject.Scene, "lever", level.A.ZoomShotObject).Add<Button>();
        var step = new AnimationType { UniqueID = 3, AnimationTriggerType = AnimationTriggerType.Clicking, TriggerButton = lever };
        level.Hub.AnimationManager = new AnimationManager { BaseLevelManager = level.Hub, Animations = [new() { UniqueID = 4, AnimationTypes = [step] }] };
        // Each way of shutting may touch another of these three, so a view counts as open to the
        // player only if all of them hold.
        bool CanBeOpened() => level.A is { CanClick: true, TriggerButton: { On: true, Object.Shown: true } };

        if (way.StartsWith("by a script", StringComparison.Ordinal)) level.Shots.RemoveClickToZoomShot(1);
        else if (way == "when all is collected") level.Shots.OnZoomShotCompleted(1);
        else level.A.TriggerButton.Object.Hide();
        level.Play(0.5f);
        // Half a second after the request the spot still works, even where it was hidden directly,
        // because the lever hasn't been used.
        Assert.True(CanBeOpened());
        if (!shuts) level.Shots.AddClickToZoomShot(1);
        level.Shots.OpenNewZoomShot(1);
        level.Play(0.5f);
        // Notes step 3 of animation 4, the lever's, as done. The view is open at this moment, so
        // the shutting is looked for only after it has closed.
        SaveManager.LevelData.JSONCompletedAnimationTypesID.Note(4, 3);
        level.Shots.CloseCurrentZoomShot();
        level.Play(0.5f);
        Assert.Equal(shuts, !CanBeOpened());
    }

    [Fact]
    public void Who_has_left_an_emptied_view_by_himself_keeps_the_one_below_it()
    {
        using var level = new SmallLevel(stacks: true);
        var lever = new SceneObject(level.B.ZoomShotObject.Scene, "lever", level.B.ZoomShotObject).Add<Button>();
        var step = new AnimationType { UniqueID = 3, AnimationTriggerType = AnimationTriggerType.Clicking, TriggerButton = lever };
        level.Hub.AnimationManager = new AnimationManager { BaseLevelManager = level.Hub, Animations = [new() { UniqueID = 4, AnimationTypes = [step] }] };
        // This asks for B to be closed once it is complete, but the lever holds that back.
        level.B.DoNextOnComplete = DoNextOnComplete.CloseZS;
        level.Shots.OpenNewZoomShot(1);
        level.Play(0.5f);
        level.Shots.AddNewZoomShot(2);
        level.Play(0.5f);
        level.Shots.OnZoomShotCompleted(2);
        level.Play(0.5f);
        Assert.True(level.Shots.OpenedZoomShot == level.B); // for the lever
        SaveManager.LevelData.JSONCompletedAnimationTypesID.Note(4, 3);
        // The player closes B himself here. The closing that was held back must not follow as
        // well, since it would then hit A, which is now on top.
        level.Shots.CloseCurrentZoomShot();
        level.Play(0.5f);
        Assert.AllTrue(level.Shots.OpenedZoomShot == level.A, level.Hub.IsInZoomShot, !level.B.TriggerButton.On);
    }

    [Fact]
    public void The_last_thing_collected_starts_what_follows_once()
    {
        using var level = new SmallLevel();
        (level.A.DoNextOnComplete, level.A.NextID) = (DoNextOnComplete.OpenZS, 2);
        level.A.InteractionState.objectsToShow.Add(level.B.ZoomShotObject);
        // A needs two things, so after the first one its trigger still works.
        level.Shots.OnZoomShotProcessed(1, true);
        Assert.True(level.A.TriggerButton.On);
        // The second thing completes A: its trigger goes off and B's object is shown. With false
        // the view named by NextID isn't opened.
        level.Shots.OnZoomShotProcessed(1, false); // as a replay does
        level.Play(0.5f);
        Assert.NoneTrue(level.A.TriggerButton.On, level.Hub.IsInZoomShot);
        Assert.True(level.B.ZoomShotObject.Shown);

        level.Shots.OnZoomShotProcessed(1, true); // one too many
        level.Play(0.5f);
        Assert.False(level.Hub.IsInZoomShot);
        // Called directly, completion does open B, so the silence after the surplus thing above
        // wasn't due to a wrong NextID.
        level.Shots.OnZoomShotCompleted(1);
        level.Play(0.5f);
        Assert.True(level.Shots.OpenedZoomShot == level.B);
    }
}
