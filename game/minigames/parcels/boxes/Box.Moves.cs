/*
 * Turns pointer drags into one-cell moves of a loose box and runs the falls that follow. While the
 * pointer holds, the picture leans; once the drag is long enough, OnSwipe chooses between Slide,
 * TelePort and a refusal. Slides and falls change the box's cell first, and ChangePos then walks
 * the object to it frame by frame with canClick shut. After each fallen cell movePlace either
 * starts the next step or lets the box below act.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

// Swipes, the tube, and falls.
public sealed partial class Box : IPressable, IHoldable, IReleasable, IHoverable
{
    const float LeanDegrees = 12, LeanUnits = 18;

    static readonly Colour Hovered = new(1, 0.92f, 0.7f);

    public Particles? Dust;

    /// <summary>
    /// Where the present drag is measured from. OnHold moves it along after each full drag, so one
    /// long hold can give several swipes.
    /// </summary>
    Vec startTouchPosition;

    public bool IsMoving { get; private set; }

    /// <summary>The outlet of a tube's mouth.</summary>
    internal Box? toBox { get; set; }

    bool IsLoose => !isBlock && !isForLevelArrange;
    bool TakesSwipe => IsLoose && canClick && manager.TakesInput;

    bool IPointerHandler.ShowsHand => isForLevelArrange || TakesSwipe;

    void IHoverable.OnEnter(PointerEvent e) => Look.Glow = isForLevelArrange || IsLoose && canClick ? Hovered : null;
    void IHoverable.OnLeave(PointerEvent e) => Look.Glow = null;

    void IPressable.OnPress(PointerEvent e)
    {
        startTouchPosition = e.World;
        if (IsLoose && !canClick && manager.TakesInput) Look.Object.Refuse("item_wrong");
    }

    void IHoldable.OnHold(PointerEvent e)
    {
        if (!TakesSwipe) return;
        var drag = e.World - startTouchPosition;
        Lean(drag / manager.thresholdDistance);
        if (drag.Length < manager.thresholdDistance) return;
        // Reset before the direction is known, so a drag for which WayOf gives null is used up
        // too.
        startTouchPosition = e.World;
        Lean(Vec.Zero);
        if (BoxSwipe.WayOf(drag) is { } way) OnSwipe(new BoxSwipe(i, j, way));
    }

    void IReleasable.OnRelease(PointerEvent e)
    {
        if (!IsLoose || Look.Object.Turn == 0) return;
        Look.Object.TurnTo(0, 0.15f);
        Look.Object.MoveLocalTo(Vec.Zero, 0.15f);
    }

    void Lean(Vec share)
    {
        // Half the threshold to the right gives aside = 0.5: the picture turns by -6 degrees and
        // sits at (9, 4.5). Longer drags stay at the full lean.
        float aside = Math.Clamp(share.X, -1, 1);
        (Look.Object.Turn, Look.Object.At) = (-aside * LeanDegrees, new Vec(aside * LeanUnits, Math.Abs(aside) * LeanUnits / 2));
    }

    void OnSwipe(BoxSwipe swipe)
    {
        var (row, col) = swipe.Target;
        var over = manager.getPropsBox(row, col);
        // A magnified box can still go left or right, but no other way.
        bool stopped = swipe.Way switch
        {
            BoxSwipe.Left => over is { isLeftBlock: true },
            BoxSwipe.Right => over is { isRightBlock: true },
            _ => over is not null || isMagnified,
        };
        // A tube is tried only when the box can't slide, and needs a free cell under its outlet:
        // with the outlet at (2, 5), that is (3, 5).
        if (manager.IsFree(row, col) && !stopped) Slide(swipe, over);
        else if (manager.getBox(row, col) is { toBox: { Active: true } outlet } mouth && manager.IsFree(outlet.i + 1, outlet.j))
            TelePort(swipe, mouth, outlet);
        else (stopped ? over ?? this : this).Look.Object.Refuse("hidden_missed");
    }

    void Slide(BoxSwipe swipe, Box? flap)
    {
        manager.TellSwipe(swipe);
        manager.ChangeObjectPostion(this, swipe.Target.Row, swipe.Target.Col);
        manager.Sounds.SlideSound.StartPlayingAudio(0);
        flap?.BlastAnimation?.Trigger("play");
        StartRoutine(ChangePos(falling: false));
        checkMagnetSwitchNull();
    }

    void TelePort(BoxSwipe swipe, Box mouth, Box outlet)
    {
        manager.TellSwipe(swipe);
        checkMagnetSwitchNull();
        manager.Sounds.TubeSound.StartPlayingAudio(0);
        mouth.Bounce();
        outlet.Bounce();
        Object.WorldAt = outlet.Centre;
        manager.ChangeObjectPostion(this, outlet.i + 1, outlet.j);
        manager.ApplyGravity();
        Bounce();
    }

    /// <summary>Falls one cell, or rests and lets the box below act.</summary>
    internal bool movePlace()
    {
        // A magnified box neither falls nor sets off what is below it.
        if (isMagnified) return false;
        if (manager.IsFree(i + 1, j))
        {
            manager.ChangeObjectPostion(this, i + 1, j);
            StartRoutine(ChangePos(falling: true));
            return true;
        }
        Object.WorldAt = Centre;
        checkDownProperties();
        return false;
    }

    IEnumerator ChangePos(bool falling)
    {
        (canClick, IsMoving) = (false, true);
        // Ends only when the position equals Centre exactly, and reads Centre anew each frame.
        for (var at = Object.WorldAt; at != Centre; Object.WorldAt = at)
        {
            yield return Wait.Frame;
            at = Vec.MoveTowards(at, Centre, GameData.movingSpeed * Stage.Time.Delta);
        }
        (canClick, IsMoving) = (true, false);
        // canClick is open again before this call, so that flypaper below can shut it. If
        // movePlace returns true, a new ChangePos has taken over and this one must not land.
        if (falling && movePlace()) yield break;
        // The box below may just have taken this one away, and then there is no landing.
        if (falling && Object.Shown) Land();
        if (manager.movingObjects == 0) manager.ApplyGravity();
    }

    void Land()
    {
        manager.Sounds.LandingSound.StartPlayingAudio(0);
        Dust?.Play();
        Bounce();
    }

    void Bounce()
    {
        if (!Stage.Tweens.IsMoving(Look.Object)) Look.Object.Squash();
    }
}
