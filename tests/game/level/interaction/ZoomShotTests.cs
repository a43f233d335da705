using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class ZoomShotTests
{
    [Fact]
    public void A_close_up_grows_out_of_its_spot_and_flies_back()
    {
        using var run = new OverlayRun();
        run.A.TriggerButton.Click();
        Assert.Equal(run.A.TriggerButton.Object.WorldAt, run.A.ZoomShotObject.WorldAt);
        Assert.Equal(new Vec(0.1f, 0.1f), run.Shots.ZoomShotFramePanel.framePanel.Scale);
        Assert.True(run.Covered && run.Hub.IsInZoomShot && !run.Hub.CanShowHint);
        run.Shots.ZoomShotFramePanel.closeButton.Click(); // does nothing yet
        run.Play(0.3f);
        Assert.Equal("opening", run.Heard());

        run.Play(0.15f);
        Assert.Equal("fully opened, A opened", run.Heard());
        Assert.Equal((Vec.Zero, Vec.One), (run.A.ZoomShotObject.At, run.A.ZoomShotObject.Scale));
        Assert.True(!run.Covered && run.Hub.CanShowHint);

        run.Shots.ZoomShotFramePanel.closeButton.Click();
        run.Shots.CloseCurrentZoomShot(); // is closing already
        run.Play(0.45f);
        Assert.Equal("closing, A closed", run.Heard());
        Assert.False(run.Covered || run.Hub.IsInZoomShot || run.A.ZoomShotObject.Shown || run.Shots.ZoomShotFramePanel.framePanel.Shown);
    }

    [Fact]
    public void Whatever_a_script_opens_meanwhile_stays_open()
    {
        using var run = new OverlayRun();
        run.Shots.OpenNewZoomShot(1);
        run.Play(0.1f);
        run.Shots.OpenNewZoomShot(2); // while A opens
        run.Play(0.5f);
        Assert.Equal("opening, fully opened, A opened, opening, fully opened, B opened", run.Heard());

        run.Shots.CloseCurrentZoomShot();
        run.Play(0.1f);
        run.Shots.OpenNewZoomShot(1); // while B closes
        run.Play(0.5f);
        Assert.Equal("closing, B closed, opening, fully opened, A opened", run.Heard());
        Assert.True(run.Shots.OpenedZoomShot == run.A && run.A.ZoomShotObject.Shown && run.Hub.IsInZoomShot && !run.Covered);

        run.A.OnZoomShotClosed.Add(() => run.Shots.OpenNewZoomShot(2, false));
        run.Shots.CloseCurrentZoomShot(0.2f, false);
        run.Play(0.3f);
        Assert.True(run.Shots.OpenedZoomShot == run.B && !run.A.ZoomShotObject.Shown && !run.Covered);
    }

    [Fact]
    public void Another_one_is_hidden_without_a_word()
    {
        using var run = new OverlayRun();
        run.Shots.OpenNewZoomShot(1, false);
        run.Play(0.1f);
        Assert.Equal("open now, A opened, fully opened", run.Heard());
        run.B.TriggerButton.Click();
        Assert.False(run.A.ZoomShotObject.Shown);
        run.Play(0.5f);
        Assert.Equal("opening, fully opened, B opened", run.Heard());
    }

    [Fact]
    public void Input_comes_back_when_a_close_up_may_not_open()
    {
        using var run = new OverlayRun();
        run.A.CanClick = false;
        run.Shots.OpenNewZoomShot(1, 0.5f);
        run.Play(0.4f);
        Assert.True(run.Covered && !run.Hub.CanShowHint);
        run.Play(0.2f);
        Assert.False(run.Covered || run.Hub.IsInZoomShot || !run.Hub.CanShowHint);
    }

    [Fact]
    public void Closing_the_upper_one_of_a_stack_shows_the_one_below()
    {
        using var run = new OverlayRun(stacks: true);
        run.Shots.OpenNewZoomShot(1);
        run.Play(0.5f);
        run.Shots.AddNewZoomShot(2);
        run.Play(0.5f);
        run.Heard();
        run.Shots.CloseCurrentZoomShot();
        Assert.Equal("B closed, A opened, fully opened", run.Heard());
        Assert.True(run.A.ZoomShotObject.Shown && !run.B.ZoomShotObject.Shown && run.Hub.IsInZoomShot && !run.Covered);
        run.Shots.CloseCurrentZoomShot();
        run.Play(0.5f);
        Assert.Equal("closing, A closed", run.Heard());

        run.Shots.OpenNewZoomShot(1);
        run.Play(0.5f);
        run.Shots.OpenNewZoomShot(2);
        run.Play(0.5f);
        run.Shots.CloseCurrentZoomShot();
        run.Play(0.5f);
        Assert.False(run.Hub.IsInZoomShot);
    }

    [Fact]
    public void What_was_locked_stays_locked_when_the_level_is_opened_again()
    {
        using var run = new OverlayRun();
        run.A.CanClick = false;
        run.Shots.RemoveClickToZoomShot(1);
        run.Shots.AddClickToZoomShot(1);
        run.Shots.AddClickToZoomShot(1);
        run.Shots.RemoveClickToZoomShot(2);
        run.Shots.AddClickToZoomShot(7);
        Assert.True(run.A.CanClick);

        SaveManager.LoadLevelData(run.Hub.GetFolderName(), run.Hub.CurrentLevelName);
        Assert.Equal([1], SaveManager.LevelData.addZoomShotClick);
        run.B.CanClick = true;
        run.Shots.LoadZoomShotSaveData();
        Assert.False(run.A.CanClick || run.B.CanClick);
    }

    [Fact]
    public void The_last_thing_collected_starts_what_follows_once()
    {
        using var run = new OverlayRun();
        (run.A.DoNextOnComplete, run.A.NextID) = (DoNextOnComplete.OpenZS, 2);
        run.A.InteractionState.objectsToShow.Add(run.B.ZoomShotObject);
        run.Shots.OnZoomShotProcessed(1, true);
        Assert.True(run.A.TriggerButton.On);
        run.Shots.OnZoomShotProcessed(1, false); // as a replay does
        run.Play(0.5f);
        Assert.False(run.A.TriggerButton.On || run.Hub.IsInZoomShot);
        Assert.True(run.B.ZoomShotObject.Shown);

        run.Shots.OnZoomShotProcessed(1, true); // one too many
        run.Play(0.5f);
        Assert.False(run.Hub.IsInZoomShot);
        run.Shots.OnZoomShotCompleted(1);
        run.Play(0.5f);
        Assert.True(run.Shots.OpenedZoomShot == run.B);
    }
}
