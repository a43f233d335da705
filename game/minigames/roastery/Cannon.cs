using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>The hopper: it drops one bean after the other, and counts down to the next.</summary>
public sealed class Cannon : Component
{
    const float Apart = 40;

    public required Manager manager;

    public List<Ball> Balls { get; } = [];
    public int BallIndex { get; private set; }

    /// <summary>Beans wait, and none is under way.</summary>
    public bool IsIdle => manager.canPlay && BallIndex < Balls.Count && !Balls.Exists(ball => ball.Object.Shown);

    /// <summary>In the wheel below lies a bean that belongs elsewhere than the next.</summary>
    bool IsBlocked => Balls.Exists(ball => ball.colorCode != Balls[BallIndex].colorCode && manager.allWheels[0].Holds(ball));

    public void Begin(float after)
    {
        StopRoutines();
        BallIndex = 0;
        foreach (var ball in Balls)
        {
            ball.Object.Hide();
            ball.Wheel = null;
            ball.BlastEffect.Hide();
            ball.Waiting.Show();
        }
        MoveUp();
        StartRoutine(Throwing(after));
    }

    /// <summary>So many have been dropped before; the next one takes its full time.</summary>
    public void GoOn(int thrown)
    {
        StopRoutines();
        BallIndex = thrown;
        foreach (var ball in Balls.Take(thrown)) ball.Waiting.Hide();
        MoveUp();
        StartRoutine(GoingOn());
    }

    IEnumerator GoingOn()
    {
        yield return CountDown();
        yield return Throwing(after: 0);
    }

    /// <summary>Drops the next bean now, for players who don't like to wait.</summary>
    public bool Hurry()
    {
        if (!IsIdle) return false;
        StopRoutines();
        StartRoutine(Throwing(after: 0));
        return true;
    }

    IEnumerator Throwing(float after)
    {
        var game = manager.mainManager;
        game.timerText.Text = "0";
        if (after > 0) yield return Wait.Seconds(after);
        while (manager.canPlay && BallIndex < Balls.Count)
        {
            game.OnThrown();
            Balls[BallIndex++].Throw(Object.WorldAt);
            MoveUp();
            yield return CountDown();
        }
    }

    IEnumerator CountDown()
    {
        if (BallIndex == Balls.Count) yield break;
        if (manager.Waits) yield return Wait.Until(() => IsIdle || !manager.canPlay);
        yield return Count();
        if (!IsBlocked) yield break;
        // Who still thinks is to find one bean in the wheel, and not a heap that no gate can sort.
        yield return Wait.Until(() => !IsBlocked || !manager.canPlay);
        yield return Count();
    }

    IEnumerator Count()
    {
        for (float left = manager.BallSpamDelayTime; left > 0 && manager.canPlay; left--)
        {
            manager.mainManager.timerText.Text = $"{(int)MathF.Ceiling(left - 1)}";
            Invite();
            yield return Wait.Seconds(MathF.Min(1, left));
        }
    }

    /// <summary>Lets the next bean hop in its tube if it could come already.</summary>
    public void Invite()
    {
        if (!IsIdle) return;
        var next = Balls[BallIndex].Waiting;
        next.Sequence()
            .Next(next.MoveLocalTo(new Vec(0, 9), 0.12f).With(Ease.OutQuad))
            .Next(next.MoveLocalTo(Vec.Zero, 0.25f).With(Ease.OutBounce));
        manager.mainManager.OnIdle();
    }

    void MoveUp()
    {
        foreach (var (place, ball) in Balls.Skip(BallIndex).Index())
        {
            Stage.Tweens.KillOf(ball.Waiting);
            ball.Waiting.MoveLocalTo(Vec.Left * Apart * place, 0.4f).With(Ease.OutBounce).Delay(0.05f * place);
        }
    }
}
