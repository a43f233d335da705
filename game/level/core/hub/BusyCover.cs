using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Covers the level while something moves, and answers taps meanwhile: a close key is pressed as soon as the player can act again, a thing beside the one that flies to the bar is taken next.</summary>
public sealed class BusyCover : LevelPart, IClickable
{
    Routine? wish;

    /// <summary>Appears where the player tapped, and asks for a moment.</summary>
    public required SceneObject Moment;

    void IClickable.OnClick(PointerEvent e)
    {
        if (Stage.Pointer.Under(e.At, without: Object) is { } thing && BaseLevelManager.InventoryObjectManager.TakeNext(thing)) return;
        Moment.Hide();
        Moment.CanvasAt = e.At;
        Moment.Show();
        if (CloseKeyAt(e.At) is not { } key) return;
        wish?.Stop();
        wish = BaseLevelManager.StartRoutine(PressInTime(key));
    }

    Button? CloseKeyAt(Vec at)
    {
        OverlayFrame[] frames = [BaseLevelManager.ZoomShotManager.ZoomShotFramePanel, BaseLevelManager.InnerPanelManager.InnerPanelFrame];
        return Stage.Pointer.Under(at, without: Object) is { } thing
            ? Array.Find(frames, frame => thing.IsBelow(frame.closeButton.Object))?.closeButton : null;
    }

    // What has closed the view meanwhile, or another tap, has overtaken the wish.
    IEnumerator PressInTime(Button key)
    {
        var view = BaseLevelManager.View;
        bool isOvertaken() => BaseLevelManager.View != view || Stage.Pointer.WentDown;
        yield return Wait.Until(() => !BaseLevelManager.IsBusy || isOvertaken());
        if (!isOvertaken()) key.Click();
    }
}
