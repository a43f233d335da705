using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Carries the fired ball along its path, and hands it to the board.</summary>
public sealed class BallController : Component
{
    public required BallBoard Board;

    /// <summary>In world units a second. Where balls are reloaded by time, even the longest flight has popped by then.</summary>
    public required float moveSpeed;

    /// <summary>A dot of light, of which the ball leaves a row behind it.</summary>
    public required Template Trail;

    (BallColor Ball, BallPath Path)? flying;
    float flown, heading;

    internal void Launch(BallColor ball, BallPath path)
    {
        flying = (ball, path);
        flown = CannonController.Muzzle;
        heading = 0;
        ball.Settle(Object, path.After(flown), 0.05f);
    }

    internal void Cancel()
    {
        flying?.Ball.Vanish();
        flying = null;
    }

    protected override void OnFrame()
    {
        if (flying is var (ball, path) && Board.cannonController.IsInPlay) BallMovement(ball, path);
    }

    void BallMovement(BallColor ball, BallPath path)
    {
        var from = ball.Object.At;
        Leave(from, Board.Pool.LookOf(ball.Color).Splash);
        flown += moveSpeed * SceneObject.CanvasUnitsInWorld * Stage.Time.Delta;
        ball.Object.At = path.After(flown);
        float before = heading;
        heading = ball.Object.At.X - from.X;
        if (path.Bounces && before * heading < 0) Board.Sounds.Play(Board.Sounds.Bounce, 0.4f);
        if (flown < path.Length) return;
        flying = null;
        Board.CheckBall(ball, path.End);
    }

    void Leave(Vec at, Colour colour)
    {
        var dot = Trail.Copy(Object);
        dot.At = at;
        dot.Index = 0;
        dot.Get<Picture>()!.Colour = colour;
        dot.ScaleTo(0, 0.22f).Then(dot.Destroy);
    }
}
