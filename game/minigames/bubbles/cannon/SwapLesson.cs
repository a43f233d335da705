using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Shows what the spare ball is for, until the player has used it: whenever only the spare one would pop something.</summary>
public sealed class SwapLesson : Component
{
    const string Learnt = "bubbles.swapped";

    public required BallBoard Board;
    public required Hand Hand;

    BallColor? judged;
    bool shows;

    /// <summary>The player has pressed the button that this lies on.</summary>
    public void End()
    {
        if (Stage.Prefs.Has(Learnt) || !Board.cannonController.CanFire) return;
        Stage.Prefs.Set(Learnt, 1);
        Hand.Rest();
    }

    protected override void OnFrame()
    {
        if (Stage.Prefs.Has(Learnt)) return;
        var loaded = Board.cannonController is { CanFire: true, HasFired: true } ? Board.ballHolder.Ball : null;
        if (loaded == judged) return;
        judged = loaded;
        if (shows) Hand.Rest();
        shows = loaded is not null && Board.exchangeBall.Ball is { } spare && !Pops(loaded) && Pops(spare);
        if (shows) Hand.Tap(Object.WorldAt);
    }

    bool Pops(BallColor ball) => Board.BestShot(ball.Color).Group >= BallField.SmallestGroup;
}
