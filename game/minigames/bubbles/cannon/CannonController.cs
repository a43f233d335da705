using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Aims at the pointer, and fires when it is let go. Its object is the area in which a press counts.</summary>
public sealed class CannonController : Component, IReleasable
{
    /// <summary>How far from the pivot the loaded ball sits.</summary>
    public const float Muzzle = 62;

    const float OFFSET_ANGLE = 90, Nimbleness = 0.45f;

    public required BallBoard Board;
    public required BallController Flight;
    public required AimLine Sight;
    public required Hand Hand;

    /// <summary>What turns, and what kicks on it.</summary>
    public required SceneObject Barrel, Body;
    public required Particles Puff;

    /// <summary>The master switch for aiming, firing, flying and swapping.</summary>
    public bool isPlayable { get; set; }

    bool canPlay = true, isFromBeside;
    float aim = OFFSET_ANGLE;
    Vec? taught;

    public bool IsInPlay => isPlayable && canPlay;
    public bool CanFire => IsInPlay && Board.ballHolder.isballSpawned;

    /// <summary>The player has made a shot since the game was opened.</summary>
    public bool HasFired { get; private set; }

    bool IPointerHandler.ShowsHand => CanFire;

    /// <summary>Pauses and resumes; a flying ball waits where it is.</summary>
    public void CanPlay(bool value) => canPlay = value;

    /// <summary>Where a press shoots at an angle, in the world.</summary>
    public Vec PlaceFor(float angle) => Barrel.Parent!.ToWorld(Vec.FromAngle(angle) * 220);

    /// <summary>Has the hand show a shot, unless the player has made one.</summary>
    public void Teach(float angle)
    {
        if (HasFired) return;
        (aim, taught) = (angle, Stage.Pointer.At);
        Hand.Tap(PlaceFor(angle));
    }

    internal void Unload()
    {
        Flight.Cancel();
        Board.ballHolder.Empty();
        Board.exchangeBall.Empty();
    }

    protected override void OnFrame()
    {
        // Until the pointer moves, the dots go where the hand points.
        if (taught != Stage.Pointer.At) taught = null;
        if (Board.LetsAim && taught is null && Stage.Pointer.Touches.Count < 2) RotateTheCannon(Stage.Pointer.World);
        LetGoFromBeside();
        FollowAim();
        if (CanFire && (taught is not null || PressedInsidePlaySpace(Stage.Pointer.World)))
            Sight.Show(BallPath.Of(Board.Field, aim), Board.Pool.LookOf(Board.ballHolder.Ball!.Color).Splash);
        else Sight.Object.Hide();
    }

    // The barrel is a little late, and the ball in it stays upright.
    void FollowAim()
    {
        float behind = MathF.IEEERemainder(aim - OFFSET_ANGLE - Barrel.Turn, 360);
        Barrel.Turn += Math.Abs(behind) < 0.05f ? behind : behind * Nimbleness;
        Board.ballHolder.Object.Turn = -Barrel.Turn;
    }

    void RotateTheCannon(Vec pointer) => aim = Math.Clamp(Barrel.Parent!.FromWorld(pointer).Angle, BallPath.minAngle, BallPath.maxAngle);

    bool PressedInsidePlaySpace(Vec pointer)
    {
        var at = Object.FromWorld(pointer);
        return Math.Abs(at.X) < Object.Size.X / 2 && at.Y > 0;
    }

    void IReleasable.OnRelease(PointerEvent e)
    {
        if (!IsInPlay || e.Touches > 1) return;
        if (!PressedInsidePlaySpace(e.World)) Body.Refuse("hidden_missed");
        else if (CanFire) Fire(e.World);
    }

    // Where a press ends is what counts: also who pulls up from the cannon's foot fires, but not who has pressed a button.
    void LetGoFromBeside()
    {
        var pointer = Stage.Pointer;
        if (pointer.WentDown)
            isFromBeside = PageKeys.Topmost is null && !PressedInsidePlaySpace(pointer.World) && pointer.Under(pointer.At)?.GetInParents<Widget>() is null;
        if (!pointer.WentUp || !isFromBeside) return;
        isFromBeside = false;
        if (CanFire && pointer.Touches.Count == 0 && PressedInsidePlaySpace(pointer.World)) Fire(pointer.World);
    }

    void Fire(Vec pointer)
    {
        RotateTheCannon(pointer);
        (HasFired, taught) = (true, null);
        Hand.Rest();
        var (ball, path) = (Board.ballHolder.Release(), BallPath.Of(Board.Field, aim));
        Flight.Launch(ball, path);
        Board.Sounds.Play(Board.Sounds.Shot, 0.7f);
        Puff.Play();
        if (!Stage.Tweens.IsMoving(Body)) Body.Squash(-0.3f);
        Board.Fired(ball.Color, Board.Field.FreeCellAt(path.End));
    }
}
