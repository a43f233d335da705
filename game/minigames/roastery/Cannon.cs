/*
 * Drops the beans in the order of Balls and shows the seconds until the next. Begin puts all of
 * them back in the tube and starts the Throwing routine, which throws, moves the queue up and
 * counts down in turn. BallIndex is both the number of beans thrown and the index of the next.
 */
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

    public void Begin(float after)
    {
        // A routine left from the last try would go on throwing from the new BallIndex.
        StopRoutines();
        BallIndex = 0;
        foreach (var ball in Balls)
        {
            ball.Object.Hide();
            ball.BlastEffect.Hide();
            ball.Waiting.Show();
        }
        MoveUp();
        StartRoutine(Throwing(after));
    }

    IEnumerator Throwing(float after)
    {
        var game = manager.mainManager;
        game.timerText.Text = "0";
        if (after > 0) yield return Wait.Seconds(after);
        // Read anew before each throw, so a try won or lost during the countdown drops no further
        // bean.
        while (manager.canPlay && BallIndex < Balls.Count)
        {
            game.OnThrown();
            // BallIndex goes up before MoveUp, which then gives the next bean the first place.
            Balls[BallIndex++].Throw(Object.WorldAt);
            MoveUp();
            yield return CountDown();
        }
    }

    IEnumerator CountDown()
    {
        if (BallIndex == Balls.Count) yield break;
        // The last step waits only for what is left: a delay of 2.5 shows 2, 1, 0 and waits 1, 1
        // and 0.5 seconds.
        for (float left = manager.BallSpamDelayTime; left > 0; left--)
        {
            manager.mainManager.timerText.Text = $"{(int)MathF.Ceiling(left - 1)}";
            yield return Wait.Seconds(MathF.Min(1, left));
        }
    }

    void MoveUp()
    {
        // Places count from 0 at the first waiting bean, so the third hangs 80 to the left.
        foreach (var (place, ball) in Balls.Skip(BallIndex).Index())
        {
            Stage.Tweens.KillOf(ball.Waiting);
            ball.Waiting.MoveLocalTo(Vec.Left * Apart * place, 0.4f).With(Ease.OutBounce).Delay(0.05f * place);
        }
    }
}
