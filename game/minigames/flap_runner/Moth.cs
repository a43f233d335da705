/*
 * Drives the moth's picture from its Body: OnFrame reads speed and FreezeY anew and eases Look
 * towards them. ZezaFlapManager calls Flap for a jump, Crash when the moth has hit something and
 * Recover in a reset. The flag crashed, set between the last two, hands Letter over from OnFrame
 * to the tweens.
 */
using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P6;

/// <summary>How the moth looks: it beats its wings, tilts with its speed, and loses its letter in a crash.</summary>
public sealed class Moth : Component
{
    public required SceneObject Look, Wings, Letter;
    public required Particles Powder, Dizziness;

    Vec letterAt;
    float beat, hurry;
    bool crashed;

    protected override void OnCreated() => letterAt = Letter.At;

    protected override void OnFrame()
    {
        var body = Get<Body>()!;
        float delta = Stage.Time.Delta, tilt = crashed ? 160 : Math.Clamp(body.Velocity.Y * 4.5f, -50, 22);
        // IEEERemainder gives the shorter way round: from 350 to 10 it is 20, not -340.
        Look.Turn += MathF.IEEERemainder(tilt - Look.Turn, 360) * Math.Min(1, delta * (crashed ? 5 : 12));
        Look.At = Vec.Lerp(Look.At, new Vec(0, body.FreezeY ? 9 * MathF.Sin((float)Stage.Time.Now * 3) : 0), Math.Min(1, delta * 10));
        // Beyond this, Letter.Turn would be set each frame, against the turn that Crash has
        // started.
        if (crashed) return;
        hurry = Math.Max(0, hurry - delta * 3.5f);
        beat += delta * (13 + 42 * hurry);
        Wings.Scale = new Vec(1, 0.74f + 0.26f * MathF.Cos(beat));
        Letter.Turn = 7 * MathF.Sin(beat / 3) - body.Velocity.Y * 2;
    }

    internal void Flap()
    {
        hurry = 1;
        Powder.Play();
    }

    internal void Crash()
    {
        crashed = true;
        Dizziness.Play();
        Letter.TurnBy(300, 0.9f);
        Letter.MoveLocalTo(letterAt + new Vec(-40, 110), 0.9f).With(Ease.OutQuad);
        Letter.FadeTo(0, 0.9f).With(Ease.InQuad);
    }

    internal void Recover()
    {
        Stage.Tweens.KillOf(Letter);
        crashed = false;
        Letter.At = letterAt;
        Letter.Alpha = 1;
        Look.Turn = 0;
        Look.Scale = Vec.Zero;
        Look.ScaleTo(1, 0.35f).With(Ease.OutBack);
    }
}
