/*
 * Moves one piece of the crate through its life: Begin sets it up, startFall brings it to a
 * resting place, fadeOutEffect takes it away and resetColors puts it back. isMoving is true during
 * a fall or a fade. Object carries the position, while squashing and fading happen on Look, so
 * Calm can undo them without moving the piece.
 */
using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.ExtraPuzzle_2;

/// <summary>A fruit, or a potato, which falls with the fruit and matches nothing.</summary>
public sealed class Colors : Component
{
    public const int BlockCode = -1, Layer = 8;

    /// <summary>What stays upright, and the picture in it, which squashes.</summary>
    public required SceneObject Upright;
    public required Picture Look;

    Board board = null!;
    Vec startPos;

    public int ColorCode { get; private set; }
    public bool isBlock => ColorCode == BlockCode;
    public bool isMoving { get; private set; }

    internal void Begin(Board crate, int code)
    {
        board = crate;
        ColorCode = code;
        startPos = Object.At;
        Object.Layer = Layer;
        // A potato's -1 becomes 0, the first look; a fruit's code is its own index.
        Look.Image = crate.Looks[Math.Max(0, code)];
    }

    protected override void OnLateFrame() => board.KeepUpright(Upright);

    /// <summary>The neighbour in a direction of the world; the ray's first hit is this piece itself.</summary>
    public Colors? getData(Vec direction) =>
        Stage.Physics.RayAll(Object.WorldAt, direction, 1, Physics.Mask(Layer)) is [_, var next, ..] ? next.Object.Get<Colors>() : null;

    internal void startFall(Point targetPoint, float speed, Action landed)
    {
        var goal = targetPoint.Object.WorldAt;
        // A piece that is already there starts nothing, and landed isn't called for it. The goal
        // is fixed here in world terms, so the crate has to keep still during the fall.
        if (Vec.Distance(Object.WorldAt, goal) > 0.1f) StartRoutine(Fall());

        IEnumerator Fall()
        {
            isMoving = true;
            while (Vec.Distance(Object.WorldAt, goal) > 0.1f)
            {
                yield return Wait.Frame;
                Object.WorldAt = Vec.MoveTowards(Object.WorldAt, goal, speed * Stage.Time.Delta);
            }
            (Object.At, isMoving) = (targetPoint.Object.At, false);
            Calm();
            Look.Object.Squash();
            landed();
        }
    }

    /// <summary>
    /// For fruit only, as Steal and Splash use ColorCode as an index, and a potato's -1 would
    /// throw. The piece is hidden, not destroyed, so that resetColors can bring it back.
    /// </summary>
    internal void fadeOutEffect(float seconds)
    {
        isMoving = true;
        Calm();
        board.Steal(this);
        Look.Object.ScaleTo(1.35f, seconds).With(Ease.OutQuad);
        Look.Object.FadeTo(0, seconds).With(Ease.Linear).Then(() =>
        {
            board.Splash(this);
            Object.Hide();
            isMoving = false;
        });
    }

    /// <summary>Shows that it was left over.</summary>
    internal void Wobble() => Look.Object.Shake(new Vec(5, 0), 0.9f, swings: 6);

    internal void resetColors()
    {
        // A fall still running would drag the piece away from its start again.
        StopRoutines();
        Calm();
        Object.At = startPos;
        Object.Shown = true;
        isMoving = false;
        Look.Object.Scale = Vec.Zero;
        Look.Object.ScaleTo(1, 0.3f).With(Ease.OutBack);
    }

    void Calm()
    {
        Stage.Tweens.KillOf(Look.Object);
        Look.Object.At = Vec.Zero;
        Look.Object.Scale = Vec.One;
        Look.Object.Alpha = 1;
    }
}
