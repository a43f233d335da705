using Zeza_Common;

namespace Zeza.Tests;

public sealed class InnerPanelTests
{
    [Fact]
    public void A_panel_flies_in_and_out_if_it_is_to()
    {
        using var run = new OverlayRun();
        var panel = run.Panels.InnerPanels[0];
        panel.TriggerButton!.Click();
        run.Play(0.3f);
        Assert.Equal("", run.Heard());
        Assert.True(run.Covered && run.Panels.InnerPanelFrame.innerPanelFrame.Shown);
        run.Play(0.15f);
        Assert.Equal("panel A opened, fully opened", run.Heard());
        panel.TriggerButton.Click(); // is open already
        run.Panels.OpenNewInnerPanel(1, 0.1f);
        run.Play(0.2f);
        Assert.Equal("", run.Heard());
        Assert.False(run.Covered);

        run.Panels.InnerPanelFrame.closeButton.Click();
        Assert.True(run.Covered && panel.InnerPanel.Shown);
        run.Play(0.45f);
        Assert.Equal("panel A closed", run.Heard());
        Assert.False(run.Covered || panel.InnerPanel.Shown || run.Hub.IsInInnerPanel);

        panel.ShowAnimation = false;
        run.Panels.OpenNewInnerPanel(1);
        run.Panels.CloseCurrentInnerPanel(true);
        Assert.Equal("panel A opened, fully opened, panel A closed", run.Heard());
        Assert.True(run.Panels.CanPlayOpenCloseAnimation);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Only_one_overlay_stays_open(bool panelsFly)
    {
        using var run = new OverlayRun(stacks: true, panelsFly);
        run.Shots.OpenNewZoomShot(1);
        run.Play(0.5f);
        run.Shots.AddNewZoomShot(2);
        run.Play(0.5f);
        run.Heard();
        run.Panels.OpenNewInnerPanel(1);
        Assert.True(run.Hub.IsInZoomShot);
        run.Play(0.5f);
        Assert.False(run.Hub.IsInZoomShot || run.A.ZoomShotObject.Shown || run.B.ZoomShotObject.Shown || run.Covered);
        Assert.True(run.Hub.IsInInnerPanel);

        run.Panels.OpenNewInnerPanel(2);
        Assert.False(run.Panels.InnerPanels[0].InnerPanel.Shown);
        run.Play(0.5f);
        run.Shots.OpenNewZoomShot(1);
        run.Play(0.5f);
        Assert.True(run.Hub.IsInZoomShot && !run.Hub.IsInInnerPanel && !run.Panels.InnerPanels[1].InnerPanel.Shown);
    }

    [Fact]
    public void Only_a_panel_with_a_spot_in_the_scene_can_be_completed()
    {
        using var run = new OverlayRun();
        var panel = run.Panels.InnerPanels[0];
        var trigger = panel.TriggerButton!;
        panel.TriggerButton = null;
        run.Panels.OnInnerPanelCompleted(1);
        Assert.Equal(1, panel.NumberOfCollectableObjects);
        panel.TriggerButton = trigger;
        run.Panels.OnInnerPanelCompleted(1);
        Assert.True(panel.NumberOfCollectableObjects == 0 && !trigger.On);
    }
}
