using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Shows what the spare ball is for, until the player has used it: whenever only the spare one would pop something.</summary>
public sealed class SwapLesson : Component
{
    const string Learnt = "bubbles.swapped";

    public required BallBoard Board;
    public required Hand Hand;

    BallColor? judged;

    /// <summary>The player has pressed the button that this lies on.</summary>
    public void End()
    {
        if (Stage.Prefs.Has(Learnt) || !Board.cannonController.CanFire) return;
        Stage.Prefs.Set(Learnt, 1);
        Hand.Rest();
    }

    protected override void OnFrame()
    {
        if (Board.ballHolder.Ball == judged || Board.cannonController is not { CanFire: true, HasFired: true }) return;
        judged = Board.ballHolder.Ball;
        if (!Stage.Prefs.Has(Learnt) && Board.exchangeBall.Ball is { } spare && !Pops(judged!) && Pops(spare)) Hand.Tap(Object.WorldAt);
    }

    bool Pops(BallColor ball) => Board.BestShot(ball.Color).Group >= BallField.SmallestGroup;
}
