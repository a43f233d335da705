/*
 * Opening and closing run through two methods, OnZoomShotButtonClicked and CloseOpenedZoomShot,
 * which taps reach directly and scripts reach through OpenNow, OpenLater, CloseNow and CloseLater
 * of the base class. Each either flies the close-up together with the frame or acts at once, as
 * CanPlayOpenCloseAnimation says. Cover keeps input out during a flight, and the flight's last
 * step lets it in again. OpenedZoomShot and the hub's IsInZoomShot are set and cleared together.
 */
using Zeza.Engine;

namespace Zeza_Common;

// How close-ups open and close.
public partial class ZoomShotManager
{
    private protected override bool CanOpen(ZoomShots zoomShot) => zoomShot.CanClick;
    /// <summary>
    /// Goes through the virtual method, so that a manager that stacks close-ups also records those
    /// opened by scripts.
    /// </summary>
    private protected override void Open(ZoomShots zoomShot) => OnZoomShotButtonClicked(zoomShot);
    private protected override void CloseOpened() => CloseOpenedZoomShot();

    /// <summary>Opens a close-up in place of whatever is open.</summary>
    public virtual void OnZoomShotButtonClicked(ZoomShots zoomShot)
    {
        if (!CanOpen(zoomShot)) return;
        BaseLevelManager.LookElsewhere();
        // Comes before the check of IsInZoomShot: a close-up still flying back runs its Closed
        // step here, which clears that flag and raises its event instead of being dropped.
        FinishFlight();
        if (BaseLevelManager.IsInInnerPanel) BaseLevelManager.InnerPanelManager.CloseCurrentInnerPanel();
        if (BaseLevelManager.IsInZoomShot) HideOpened();
        zoomShot.SetZoomShotState(true);
        ZoomShotFramePanel.SetFramePanelState(true);
        OpenedZoomShot = zoomShot;
        BaseLevelManager.SetIsInZoomShot(true);
        OpenClickedZoomShot(zoomShot);
        if (ZezaAudioManager.Instance is { } sounds) sounds.PlayZoomShotOpenSound();
        else ZoomShotAudioManager.Alive()?.StartPlayingAudio(0);
    }

    void OpenClickedZoomShot(ZoomShots zoomShot)
    {
        var frame = ZoomShotFramePanel.framePanel;
        if (!CanPlayOpenCloseAnimation)
        {
            PutInMiddle(zoomShot.ZoomShotObject);
            PutInMiddle(frame);
            OnZoomShotOpenNew.Raise();
            Cover(false);
            zoomShot.OnZoomShotOpened.Raise();
            BaseLevelManager.OnZoomShotFullyOpened.Raise();
            return;
        }
        Cover(true);
        // Things start at a tenth of their size on the spot; at half the way, for instance, the
        // scale is 0.1 + 0.9 * 0.5 = 0.55.
        Fly(leaves: false, zoomShot.TriggerButton.Object.WorldAt, ZoomShotAnimationDuration, ZoomShotAnimationType, Arrived, zoomShot.ZoomShotObject, frame);
        OnZoomShotOpening.Raise();

        void Arrived()
        {
            PutInMiddle(zoomShot.ZoomShotObject);
            PutInMiddle(frame);
            Cover(false);
            BaseLevelManager.OnZoomShotFullyOpened.Raise();
            zoomShot.OnZoomShotOpened.Raise();
        }
    }

    // Makes room for another one at once; nobody is told.
    void HideOpened()
    {
        // The flight is killed, not finished, so its last step doesn't run for a close-up that is
        // being hidden.
        StopFlight();
        ZoomShotFramePanel.SetFramePanelState(false);
        OpenedZoomShot?.SetZoomShotState(false);
        OpenedZoomShot = null;
        ZoomShotFramePanel.canClick = true;
        BaseLevelManager.SetIsInZoomShot(false);
    }

    /// <summary>Lets the open close-up fly back to its spot, or closes it at once.</summary>
    public virtual void CloseOpenedZoomShot()
    {
        // A flight back that is under way makes this call end here, while an opening flight is
        // finished first and then reversed.
        if (ClosesAlready()) return;
        if (OpenedZoomShot is not { } closed)
        {
            // CloseNow may have covered the screen before calling, so input must be let in even
            // with nothing to close.
            Cover(false);
            return;
        }
        if (!CanPlayOpenCloseAnimation)
        {
            OnZoomShotCloseNow.Raise();
            Closed();
            return;
        }
        Cover(true);
        Fly(leaves: true, closed.OriginTransform!.WorldAt, ZoomShotAnimationDuration, ZoomShotAnimationType, Closed, closed.ZoomShotObject, ZoomShotFramePanel.framePanel);
        OnZoomShotClosing.Raise();

        // Told last, so that whoever hears of it may open the next one.
        void Closed()
        {
            // Cover(false) precedes ShutEmpty because the actions that waited may open something
            // next, which covers the screen anew.
            HideOpened();
            Cover(false);
            ShutEmpty();
            closed.OnZoomShotClosed.Raise();
        }
    }

    public void OnZoomShotCloseButtonClicked()
    {
        // During a flight Cover has set canClick to false, so the press is ignored.
        if (OpenedZoomShot is null || !ZoomShotFramePanel.canClick) return;
        BaseLevelManager.LookElsewhere();
        if (ZezaAudioManager.Instance is { } sounds) sounds.PlayZoomShotCloseSound();
        else ZoomShotAudioManager.Alive()?.StartPlayingAudio(1);
        BaseLevelManager.BaseHintManager.Alive()?.OnCloseButtonClicked();
        CloseOpenedZoomShot();
    }

    // Opens one on top of the others, where the manager stacks them; closing it shows the one below again.
    public void AddNewZoomShot(int zoomShotUniqueID) => OpenNow(FindZoomShot(zoomShotUniqueID));
    public void AddNewZoomShot(int zoomShotUniqueID, float delayTime) => AddNewZoomShot(zoomShotUniqueID, delayTime, true);
    /// <summary>
    /// Even with no delay this goes through After, unlike the overload with only an ID, which opens
    /// within the call.
    /// </summary>
    public void AddNewZoomShot(int zoomShotUniqueID, bool CanPlayAnim) => AddNewZoomShot(zoomShotUniqueID, 0, CanPlayAnim);
    /// <summary>
    /// Input is kept out from now on, but CanClick is only read when the delay is over.
    /// </summary>
    public void AddNewZoomShot(int zoomShotUniqueID, float delayTime, bool CanPlayAnim) => OpenLater(FindZoomShot(zoomShotUniqueID), delayTime, CanPlayAnim);

    /// <summary>Forgets the close-ups that lie below the open one.</summary>
    private protected virtual void ForgetOthers() { }

    // Opens one in place of all others.
    public void OpenNewZoomShot(int zoomShotUniqueID)
    {
        ForgetOthers();
        AddNewZoomShot(zoomShotUniqueID);
    }

    public void OpenNewZoomShot(int zoomShotUniqueID, float delayTime) => OpenNewZoomShot(zoomShotUniqueID, delayTime, true);
    public void OpenNewZoomShot(int zoomShotUniqueID, bool CanPlayAnim) => OpenNewZoomShot(zoomShotUniqueID, 0, CanPlayAnim);

    public void OpenNewZoomShot(int zoomShotUniqueID, float delayTime, bool CanPlayAnim)
    {
        // The stack is emptied now, not after the delay, so closing the present one meanwhile
        // brings none back.
        ForgetOthers();
        AddNewZoomShot(zoomShotUniqueID, delayTime, CanPlayAnim);
    }

    // Closes the open one; a delay counts from now.
    public void CloseCurrentZoomShot() => CloseNow();
    public void CloseCurrentZoomShot(float delayTime) => CloseLater(delayTime);
    public void CloseCurrentZoomShot(bool CanPlayAnim) => CloseNow(CanPlayAnim);
    public void CloseCurrentZoomShot(float delayTime, bool CanPlayAnim) => CloseLater(delayTime, CanPlayAnim);

    // Closes the open one and forgets those below it.
    public void CloseAllZoomShots()
    {
        // Otherwise a stacking manager would show the close-up below instead of closing.
        ForgetOthers();
        CloseNow();
    }

    public void CloseAllZoomShots(bool CanPlayAnim)
    {
        ForgetOthers();
        CloseNow(CanPlayAnim);
    }

    public void CloseAllZoomShots(float delayTime) => CloseAllZoomShots(delayTime, true);

    public void CloseAllZoomShots(float delayTime, bool CanPlayAnim)
    {
        ForgetOthers();
        CloseLater(delayTime, CanPlayAnim);
    }
}
