/*
 * Checks the steps of animations in a level: which item starts them, what follows, what is saved
 * and what comes back after a restart. Most tests use the door, whose step 0 takes the key and
 * leads to step 1, while step 2 takes the oil. They start steps by Drop or PlayAnimation, let the
 * clips of 0.5 seconds run, and compare the order of events from Tell. After KillAndOpen, finished
 * steps must be in place silently, and only what was cut off may still be heard.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class SceneAnimationTests : IDisposable
{
    readonly ItemLevel level = new();

    AnimationManager Animations => level.Hub.AnimationManager;

    public void Dispose() => level.Dispose();

    [Fact]
    public void The_right_item_starts_a_step_and_the_next_one_follows()
    {
        level.Give(0);
        // Drops whatever giving the item has noted, so that the next Tell holds only the effects
        // of the drop.
        level.Tell();
        level.Drop(0, "door");
        Assert.Equal("0 starts", level.Tell());
        Assert.AllTrue(level.Hub.AnimationCanvasObject!.Shown, !level.Hub.CanShowHint, level.OnBar == "");
        level.Play(0.5f);
        // The next step starts before the end of the first is reported.
        Assert.Equal("1 starts, 0 ends", level.Tell());
        Assert.False(level.Thing("secret").Shown);
        level.Play(0.6f);
        Assert.Equal("1 ends", level.Tell());
        // The door is not done yet, since step 2 still waits for oil.
        Assert.AllTrue(level.Thing("secret").Shown, level.Hub.CanShowHint, !level.Hub.AnimationCanvasObject.Shown, !level.Door.IsDone);
        Assert.Equal(2, SaveManager.LevelData.currentObjectCount);
    }

    // Whether the steps keep their order, what is dropped, and what is heard of it.
    [Theory]
    [InlineData(false, 1, "0 refuses, 2 refuses")]
    [InlineData(false, 2, "0 refuses, 2 starts")]
    [InlineData(true, 2, "0 refuses")]
    public void Steps_that_wait_for_another_item_refuse(bool inOrder, int kind, string heard)
    {
        // Without order, steps 0 and 2 are both asked, so a coin is refused twice and oil starts
        // step 2. In order, only step 0 is asked and refuses the oil.
        Animations.SetFollowOrder(4, inOrder);
        level.Give(1, 2);
        level.Tell();
        level.Drop(kind, "door");
        Assert.Equal(heard, level.Tell());
        level.Play(0.4f);
        // Oil that has started a step is off the bar while it plays; a refused item has come back
        // by now.
        Assert.Equal(heard.Contains("starts") ? "Coin" : "Oil Coin", level.OnBar);
        // A step that can't take drops is passed over and so doesn't refuse either.
        Animations.SetCanDragDrop(4, 0, false);
        level.Drop(1, "door");
        Assert.DoesNotContain("0 refuses", level.Tell());
    }

    // The door waits for key and oil, the box on it for a coin.
    [Theory]
    [InlineData(0, "0 starts", "")]
    [InlineData(1, "", "")]
    [InlineData(10, "box refuses", "A")]
    public void What_lies_on_a_thing_refuses_only_what_neither_of_them_takes(int kind, string heard, string onBar)
    {
        var step = new AnimationType { AnimationTriggerType = AnimationTriggerType.DragDrop, CanDragDrop = true, InventoryUniqueID = 1 };
        step.OnDroppedWrong.Add(() => level.Heard.Add("box refuses"));
        level.Thing("box").Get<OnPlayAnimation>()!.Animations = new() { AnimationTypes = [step] };
        // As a child of the door, the box can leave to it what it doesn't take itself. Key: the
        // door starts and the box is silent. Coin: the box takes it, and its start isn't noted. A:
        // only the box refuses.
        level.Thing("box").SetParent(level.Thing("door"));
        level.Give(kind);
        level.Tell();
        level.Drop(kind, "box");
        Assert.Equal(heard, level.Tell());
        level.Play(0.4f);
        Assert.Equal(onBar, level.OnBar);
    }

    [Fact]
    public void Scripts_play_steps_by_number_and_again()
    {
        Animations.PlayAnimation(4, -1, true); // the first
        level.Play(1.1f);
        Assert.Equal("0 starts, 1 starts, 0 ends, 1 ends", level.Tell());
        // Unknown numbers of a step or an animation are ignored.
        Animations.PlayAnimation(4, 99, true);
        Animations.PlayAnimation(99, 0, true);
        // With false the step waits, and nothing is heard until the event below lets it play.
        Animations.PlayAnimation(4, 2, false);
        level.Play(0.1f);
        Assert.Equal("", level.Tell());
        level.Hub.OnZoomShotFullyOpened.Raise(); // whatever opens lets it play
        level.Play(0.6f);
        Assert.Equal("2 starts, 2 ends", level.Tell());
        Assert.True(level.Door.IsDone);
        // All three steps are done by now, so asking for one again raises nothing.
        Animations.PlayAnimation(4, 0, true);
        Assert.Equal("", level.Tell());
    }

    [Fact]
    public void Steps_played_again_leave_the_others_their_turn()
    {
        level.Give(2);
        foreach (int step in new[] { 1, 1, 0 })
        {
            Animations.PlayAnimation(4, step, true);
            level.Play(1.1f);
        }
        // Step 1 was played more than once but counts once, so two steps are counted.
        Assert.Equal((false, 2), (level.Door.IsDone, SaveManager.LevelData.currentObjectCount));
        level.Drop(2, "door");
        level.Play(0.6f);
        Assert.AllTrue(level.Door.AnimationTypes[2].IsDone, level.Door.IsDone);
    }

    [Fact]
    public void A_tap_shows_the_text_of_the_next_step_that_has_one()
    {
        var shown = level.Hub.AlphaTextManager!.AlphaText;
        level.Tap("door");
        Assert.Equal("ajar", shown.LocalizationKey);
        var step = level.Door.AnimationTypes[1];
        (step.ShowMultipleText, step.LocalizationText) = (true, "still ajar");
        // Several texts are asked for but none are listed yet, so the single one is shown; once
        // the list is filled, it comes first.
        level.Tap("door");
        Assert.Equal("still ajar", shown.LocalizationKey);
        step.MultipleLocalizationText = ["wide"];
        level.Tap("door");
        Assert.Equal("wide", shown.LocalizationKey);
    }

    [Fact]
    public void What_was_played_comes_back_in_its_end_pose_without_events()
    {
        Animations.PlayAnimation(4, 0, true);
        level.Play(1.1f);
        var open = level.Thing("door").At;
        level.KillAndOpen();
        level.Play(0.1f);
        Assert.Equal("", level.Tell());
        Assert.Equal((open, 2), (level.Thing("door").At, level.Door.CurrentIndex));
        Assert.AllTrue(level.Thing("secret").Shown, level.Door.AnimationTypes is [{ IsDone: true }, { IsDone: true, CanPlay: false }, { IsDone: false }]);

        // Loading the saved data a second time must not move the index on.
        Animations.LoadAnimationSaveData();
        Assert.Equal(2, level.Door.CurrentIndex);
        Animations.PlayAnimation(4, 2, true);
        // The step is cut off as soon as it has started and still counts as done afterwards.
        level.KillAndOpen();
        Assert.True(level.Door.IsDone);
    }

    [Theory]
    [InlineData(false, "key", "flap")]
    [InlineData(true, "flap", "key")]
    public void What_one_thing_shows_and_another_hides_is_as_the_later_one_left_it(bool shown, params string[] inOrder)
    {
        // The key shows the sign and the flap hides it. The order of the taps decides, and has to
        // be kept across the restart too.
        foreach (string thing in inOrder)
        {
            level.Tap(thing);
            level.Play(2);
        }
        Assert.Equal(shown, level.Thing("sign").Shown);
        level.KillAndOpen();
        Assert.Equal(shown, level.Thing("sign").Shown);
    }

    [Fact]
    public void What_would_have_followed_a_step_that_was_cut_off_follows_later()
    {
        Animations.PlayAnimation(4, 0, true);
        level.Play(0.2f);
        level.KillAndOpen();
        level.Play(0.7f);
        // Step 0 is not started again; only its end and the step after it are made up for.
        Assert.Equal("1 starts, 0 ends, 1 ends", level.Tell());
        // Nothing is owed any more, so a second restart stays silent.
        level.KillAndOpen();
        level.Play(0.7f);
        Assert.Equal("", level.Tell());
    }

    [Fact]
    public void A_step_ends_though_its_object_is_hidden_meanwhile()
    {
        var box = level.Thing("box").Get<OnPlayAnimation>()!;
        box.Animations = new()
        {
            Animator = level.Thing("door").Get<Animator>(),
            AnimationTypes = [new() { AnimationTriggerType = AnimationTriggerType.DragDrop, CanDragDrop = true, InventoryUniqueID = 2, TriggerName = "oiled" }],
        };
        level.Give(2);
        level.Drop(2, "box");
        // The box goes while the door's clip plays for it. The step must still end, or the canvas
        // would stay up.
        box.Object.Hide();
        Assert.AllTrue(level.Hub.AnimationCanvasObject!.Shown, level.OnBar == "");
        level.Play(1.1f);
        // The oil has an ObjectLifeTime of 2, so it is back on the bar after its first use.
        Assert.AllTrue(!level.Hub.AnimationCanvasObject.Shown, box.Animations.IsDone, level.OnBar == "Oil");
    }
}
