namespace Zeza_Common;

/// <summary>Close-ups that open on top of each other: closing one shows the one below it again.</summary>
public class NewZoomShotManager : ZoomShotManager
{
    /// <summary>Those that are open, the one that is seen on top.</summary>
    public Stack<ZoomShots> QueuedZoomShot = [];

    private protected override void ForgetOthers() => QueuedZoomShot.Clear();

    public override void OnZoomShotButtonClicked(ZoomShots zoomShot)
    {
        if (!zoomShot.CanClick) return;
        QueuedZoomShot.Push(zoomShot);
        base.OnZoomShotButtonClicked(zoomShot);
    }

    public override void CloseOpenedZoomShot()
    {
        if (QueuedZoomShot.TryPop(out var closed) && QueuedZoomShot.TryPeek(out var previous)) OpenPreviousZoomShot(previous, closed);
        else base.CloseOpenedZoomShot();
    }

    /// <summary>Shows the close-up below the closed one at once.</summary>
    public void OpenPreviousZoomShot(ZoomShots PreviousZoomShot, ZoomShots ClosedZoomShot)
    {
        FinishFlight();
        ClosedZoomShot.SetZoomShotState(false);
        OpenedZoomShot = PreviousZoomShot;
        PreviousZoomShot.SetZoomShotState(true);
        Cover(false);
        ShutEmpty();
        ClosedZoomShot.OnZoomShotClosed.Raise();
        PreviousZoomShot.OnZoomShotOpened.Raise();
        BaseLevelManager.OnZoomShotFullyOpened.Raise();
    }
}
