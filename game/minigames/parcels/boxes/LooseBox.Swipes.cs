/*
 * Reads drags on a loose box and turns each full one into a swipe for the neighbouring cell. Swipe
 * weighs the flap, the magnet and the tube mouth there, then calls Slide, Enter or a refusal. Both
 * moves tell the manager first and let go of a pressed magnet switch.
 */
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

// What the pointer does with it.
public partial class LooseBox : IPressable, IHoldable, IReleasable
{
    const float LeanDegrees = 12, LeanUnits = 18;

    Vec startTouchPosition;

    public override bool ShowsHand => isForLevelArrange || TakesSwipe;

    private protected override bool GlowsUnderPointer => isForLevelArrange || canClick;

    /// <summary>
    /// The workbench test must come first: there manager is null, and canClick asks it for the box
    /// below.
    /// </summary>
    bool TakesSwipe => !isForLevelArrange && canClick && manager.TakesInput;

    void IPressable.OnPress(PointerEvent e)
    {
        startTouchPosition = e.World;
        if (!isForLevelArrange && !canClick && manager.TakesInput) Look.Object.Refuse("item_wrong");
    }

    void IHoldable.OnHold(PointerEvent e)
    {
        if (!TakesSwipe) return;
        var drag = e.World - startTouchPosition;
        Lean(drag / manager.thresholdDistance);
        if (drag.Length < manager.thresholdDistance) return;
        startTouchPosition = e.World;
        Lean(Vec.Zero);
        if (BoxSwipe.WayOf(drag) is { } way) Swipe(new BoxSwipe(i, j, way));
    }

    void IReleasable.OnRelease(PointerEvent e)
    {
        if (isForLevelArrange || Look.Object.Turn == 0) return;
        Look.Object.TurnTo(0, 0.15f);
        Look.Object.MoveLocalTo(Vec.Zero, 0.15f);
    }

    void Lean(Vec share)
    {
        // A drag of twice the threshold to the left is cut to -1: turn 12, place (-18, 9).
        float aside = Math.Clamp(share.X, -1, 1);
        Look.Object.Turn = -aside * LeanDegrees;
        Look.Object.At = new Vec(aside * LeanUnits, Math.Abs(aside) * LeanUnits / 2);
    }

    internal void Swipe(BoxSwipe swipe)
    {
        var (row, col) = swipe.Target;
        var flap = manager.getPropsBox(row, col);
        // Without a flap the comparison gives false, so nothing stops the swipe.
        bool isStopped = flap?.Stops(swipe.Way) == true;
        // A magnet's hold bars only the way down; sideways the box can be pulled off.
        bool isHeld = IsHeld && swipe.Way == BoxSwipe.Down;
        if (manager.IsFree(row, col) && !isStopped && !isHeld) Slide(swipe, flap);
        else if (manager.getBox(row, col) is TubeMouth { IsOpen: true } mouth) Enter(mouth, swipe);
        else if (isStopped) flap!.Look.Object.Refuse("hidden_missed");
        else Look.Object.Refuse("hidden_missed");
    }

    void Slide(BoxSwipe swipe, Flap? flap)
    {
        manager.TellSwipe(swipe);
        manager.ChangeObjectPostion(this, swipe.Target.Row, swipe.Target.Col);
        manager.Sounds.SlideSound.StartPlayingAudio(0);
        flap?.BlastAnimation?.Trigger("play");
        StartRoutine(ChangePos(falling: false));
        Release();
    }

    void Enter(TubeMouth mouth, BoxSwipe swipe)
    {
        manager.TellSwipe(swipe);
        // Comes before TelePort, which applies gravity: a switch pressed from then on would
        // otherwise be let go again.
        Release();
        mouth.TelePort(this);
    }
}
