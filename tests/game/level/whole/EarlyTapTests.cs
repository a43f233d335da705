/*
 * Checks on the level "Midnight" what becomes of taps and pulls that come while a thing flies, a
 * view opens or closes, or input is kept out. A test sets something in motion, uses the pointer
 * before it has ended, waits, and then looks at what was done or left undone. Several look at
 * #hud/moment right after the early tap, to see whether the level has taken note of it. The early
 * taps go straight to the stage's pointer through Tap, the rest mostly through the steps of
 * ClockLevel.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What becomes of taps and pulls that come while something still moves.</summary>
public sealed class EarlyTapTests : IDisposable
{
    readonly ClockLevel level = new();

    public void Dispose() => level.Dispose();

    void Tap(string thing) => Tap(level.Thing(thing).CanvasAt);

    /// <summary>
    /// A tap takes 0.1 seconds in all, so two calls in a row make a double tap.
    /// </summary>
    void Tap(Vec at)
    {
        level.Stage.Pointer.Press(at);
        level.Play(0.05f);
        level.Stage.Pointer.Release(at);
        level.Play(0.05f);
    }

    [Fact]
    public void The_last_tap_is_done_as_soon_as_the_player_can_act_again()
    {
        level.PlayUntil("#room/key");
        level.Do("tap #room/key; wait 0.5");
        Tap("#room/cat");
        level.Do("see #hud/moment; wait 0.5");
        // This is the second tap while the key still flies. Only the door's text is on the slip at
        // the end, so the later tap has replaced the one on the cat.
        Tap("#room/door");
        level.Do("see #hud/moment; wait 3; see #inventory/Key; see #views/slip; text #views/slip \"Locked. Somebody has gone out and taken the evening along.\"");
    }

    [Fact]
    public void A_pull_that_came_too_early_is_no_tap()
    {
        level.PlayUntil("#room/key");
        level.Do("tap #room/key; wait 0.5");
        var door = level.Thing("#room/door").CanvasAt;
        level.Stage.Pointer.Press(door);
        level.Play(0.05f);
        // The finger leaves the door by 150 before it lets go. Had this counted as a tap, the slip
        // would show the door's text, as in the test above.
        level.Stage.Pointer.Move(door + new Vec(0, 150));
        level.Play(0.05f);
        level.Stage.Pointer.Release(door + new Vec(0, 150));
        level.Do("wait 0.1; see #hud/moment; wait 3; see #inventory/Key; hidden #views/slip");
    }

    [Fact]
    public void It_goes_where_the_player_saw_it_lead_as_through_a_door_that_opens()
    {
        level.PlayUntil("#room/door");
        // A tenth of a second after the drag the door is still opening, so the next tap hits it on
        // its way out and has to lead on to the yard.
        level.Do("drag #inventory/Key #room/door; wait 0.1");
        Tap("#room/door");
        level.Do("see #hud/moment; wait 2; see #yard");
    }

    [Theory]
    [InlineData("#hud/hint", "#hints/pointer")]
    [InlineData("#views/slip", "#views/slip")]
    public void It_never_costs_anything_or_does_what_nobody_meant(string tapped, string stays)
    {
        level.PlayUntil("#room/key");
        level.Do("tap #room/key; wait 0.5");
        Tap(tapped);
        // Three seconds are enough for a remembered tap to be carried out, so what is hidden now
        // was dropped for good.
        level.Do($"wait 3; hidden {stays}; hidden #game/yes; hidden #desk-view");
    }

    [Fact]
    public void A_double_tap_opens_a_view_and_touches_nothing_in_it()
    {
        // The place is taken before the first tap, so the second goes to the same point while the
        // view already grows over it.
        var desk = level.Thing("#room/desk").CanvasAt;
        Tap(desk);
        Tap(desk);
        level.Do("hidden #hud/moment; wait 1; see #desk-view; see #desk-top/drawer");
    }

    [Fact]
    public void The_second_half_of_a_double_tap_asks_for_no_hint()
    {
        var lantern = level.Thing("#hud/hint").CanvasAt;
        var lid = new SceneObject(level.Hub.Object.Scene, "lid") { At = lantern, Size = new(80, 80), Order = 200 };
        lid.Add<Canvas>();
        lid.Add<Picture>();
        lid.Add<Button>().OnClick.Add(lid.Hide);
        Tap(lantern);
        Tap(lantern);
        level.Do("wait 1; hidden #hints/pointer; hidden #game/yes");
        Assert.False(lid.Shown);
        Tap(lantern);
        level.Do("wait 1; see #hints/pointer");
    }

    [Fact]
    public void A_tap_while_a_view_flies_back_reaches_what_lies_behind_it()
    {
        // The player closes the view himself here, so the tap on the safe 0.1 seconds later is
        // meant for the safe and must be carried out.
        level.Do("tap #room/desk; wait 1; tap #views/close; wait 0.1");
        Tap("#room/safe");
        level.Do("wait 1.5; see #view-safe");
    }

    [Theory]
    [InlineData(0.1f)] // it still flies
    [InlineData(0.45f)] // it has just gone
    public void A_tap_as_a_view_leaves_by_itself_was_meant_for_the_view(float after)
    {
        level.Do("tap #room/desk; wait 1");
        // Here the game closes the view and not the player, who may still have been aiming at
        // something in it.
        level.Hub.ZoomShotManager.CloseCurrentZoomShot();
        level.Play(after);
        Tap("#room/safe");
        // The last tap on the safe does open it, so only the early one was dropped and the safe
        // itself isn't locked.
        level.Do("wait 1.5; hidden #desk-view; hidden #view-safe; tap #room/safe; wait 1; see #view-safe");
    }

    [Fact]
    public void So_was_one_on_a_panel_that_is_gone_at_once()
    {
        var panel = level.Hub.InnerPanelManager.InnerPanels[0];
        // Without its animation the panel is gone at once, so no flight is left by which a tap
        // 0.05 seconds later could be told as early.
        panel.ShowAnimation = false;
        level.Hub.InnerPanelManager.OnInnerPanelButtonClicked(panel);
        level.Play(0.5f);
        level.Hub.InnerPanelManager.CloseCurrentInnerPanel();
        level.Play(0.05f);
        Tap("#room/safe");
        level.Do("wait 1.5; hidden #note-view; hidden #view-safe; tap #room/safe; wait 1; see #view-safe");
    }

    [Fact]
    public void A_pull_may_begin_too_early()
    {
        level.PlayUntil("#room/door");
        var (from, to) = (level.Thing("#inventory/Key").CanvasAt, level.Thing("#room/door").CanvasAt);
        level.Hub.SetAnimationCanvasState(true);
        level.Stage.Pointer.Press(from);
        level.Play(0.1f);
        level.Stage.Pointer.Move(from + new Vec(0, 60));
        level.Play(0.1f);
        // The cover goes while the finger is still down. The pull began under it but ends after
        // it, and the door must open all the same.
        level.Hub.SetAnimationCanvasState(false);
        level.Play(0.1f);
        level.Stage.Pointer.Move(to);
        level.Play(0.1f);
        level.Stage.Pointer.Release(to);
        level.Do("wait 2; hidden #room/door");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_thing_that_was_pulled_out_of_the_bar_too_early_is_there_as_soon_as_it_can_be(bool isElsewhere)
    {
        level.PlayUntil("#room/door");
        var (from, to) = (level.Thing("#inventory/Key").CanvasAt, level.Thing("#room/door").CanvasAt);
        level.Hub.SetAnimationCanvasState(true);
        // Unlike in the test above, the whole pull, with its release, happens while input is kept
        // out.
        new Headless(level.Stage).Drag(from, () => to);
        level.Do("see #hud/moment; see #room/door");
        // The close-up is opened before the cover goes, so when the pull could be carried out the
        // player is no longer looking at the room.
        if (isElsewhere) level.Hub.ZoomShotManager.OpenNewZoomShot(level.Hub.ZoomShotManager.ZoomShots[0].UniqueID);
        level.Hub.SetAnimationCanvasState(false);
        level.Do("wait 2.5");
        // A door that is still shown is still shut: the key is used if the player has stayed in
        // the room, and not if a view has opened.
        Assert.Equal(isElsewhere, level.Thing("#room/door").Shown);
    }
}
