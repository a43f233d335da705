/*
 * Checks how inner panels open, close and replace one another or the zoom shots, using the small
 * level that SmallLevel sets up. Tests start a change by a click or a call, let time pass with
 * Play, and compare what Heard reports since it was last read with the flags of the Hub. Panels
 * are opened by ids that start at 1, while the InnerPanels list counts from 0.
 */
using Zeza_Common;

namespace Zeza.Tests;

public sealed class InnerPanelTests
{
    [Fact]
    public void A_panel_flies_in_and_out_if_it_is_to()
    {
        using var level = new SmallLevel();
        var panel = level.Panels.InnerPanels[0];
        panel.TriggerButton!.Click();
        level.Play(0.3f);
        // At 0.3 seconds the panel is still flying: the level is covered and nothing is reported.
        // At 0.45 both events have come.
        Assert.Equal("", level.Heard());
        Assert.AllTrue(level.Covered, level.Panels.InnerPanelFrame.innerPanelFrame.Shown);
        level.Play(0.15f);
        Assert.Equal("panel A opened, fully opened", level.Heard());
        panel.TriggerButton.Click(); // is open already
        level.Panels.OpenNewInnerPanel(1, 0.1f);
        level.Play(0.2f);
        Assert.Equal("", level.Heard());
        Assert.False(level.Covered);

        level.Panels.InnerPanelFrame.closeButton.Click();
        // On the way out the panel stays visible until its flight ends, and "closed" is reported
        // then, not at the click.
        Assert.AllTrue(level.Covered, panel.InnerPanel.Shown);
        level.Play(0.45f);
        Assert.Equal("panel A closed", level.Heard());
        Assert.NoneTrue(level.Covered, panel.InnerPanel.Shown, level.Hub.IsInInnerPanel);

        // Without the animation, opening and closing finish within the calls, so the three events
        // are heard with no Play between.
        panel.ShowAnimation = false;
        level.Panels.OpenNewInnerPanel(1);
        level.Panels.CloseCurrentInnerPanel(true);
        Assert.Equal("panel A opened, fully opened, panel A closed", level.Heard());
        Assert.True(level.Panels.CanPlayOpenCloseAnimation);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Only_one_overlay_stays_open(bool panelsFly)
    {
        using var level = new SmallLevel(stacks: true, panelsFly);
        level.Shots.OpenNewZoomShot(1);
        level.Play(0.5f);
        level.Shots.AddNewZoomShot(2);
        level.Play(0.5f);
        level.Heard();
        level.Panels.OpenNewInnerPanel(1);
        // The zoom shot still counts as open right after the call; it and the one stacked on it
        // are gone half a second later, whether panels fly or not.
        Assert.True(level.Hub.IsInZoomShot);
        level.Play(0.5f);
        Assert.NoneTrue(level.Hub.IsInZoomShot, level.A.ZoomShotObject.Shown, level.B.ZoomShotObject.Shown, level.Covered);
        Assert.True(level.Hub.IsInInnerPanel);

        level.Panels.OpenNewInnerPanel(2);
        // Panel 1 is hidden as soon as panel 2 is opened, before any time passes.
        Assert.False(level.Panels.InnerPanels[0].InnerPanel.Shown);
        level.Play(0.5f);
        level.Shots.OpenNewZoomShot(1);
        level.Play(0.5f);
        Assert.AllTrue(level.Hub.IsInZoomShot, !level.Hub.IsInInnerPanel, !level.Panels.InnerPanels[1].InnerPanel.Shown);
    }

    [Fact]
    public void Closing_a_panel_leads_to_the_room_whatever_the_player_looked_at_before()
    {
        using var level = new SmallLevel(stacks: true);
        foreach (int shot in new[] { 1, 2 })
        {
            level.Shots.AddNewZoomShot(shot);
            level.Play(0.5f);
        }
        foreach (var panel in level.Panels.InnerPanels)
        {
            panel.TriggerButton!.Click();
            level.Play(0.5f);
        }
        // Two stacked views and the panels opened after them lie behind the player, yet one close
        // leads past them to the room.
        level.Panels.InnerPanelFrame.closeButton.Click();
        level.Play(0.5f);
        Assert.False(level.Hub.View.IsNear);
    }

    [Fact]
    public void Only_a_panel_with_a_spot_in_the_scene_can_be_completed()
    {
        using var level = new SmallLevel();
        var panel = level.Panels.InnerPanels[0];
        // Kept aside to be put back: without a trigger the count stays at 1, with it the same call
        // brings the count to 0 and switches the trigger off.
        var trigger = panel.TriggerButton!;
        panel.TriggerButton = null;
        level.Panels.OnInnerPanelCompleted(1);
        Assert.Equal(1, panel.NumberOfCollectableObjects);
        panel.TriggerButton = trigger;
        level.Panels.OnInnerPanelCompleted(1);
        Assert.AllTrue(panel.NumberOfCollectableObjects == 0, !trigger.On);
    }
}
