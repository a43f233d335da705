using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>A place that holds one ball; the cannon's mouth is one.</summary>
public class BallHolder : Component
{
    public required BallBoard Board;

    public BallColor? Ball { get; private set; }

    /// <summary>Its ball may be fired or swapped.</summary>
    public bool isballSpawned { get; set; }

    public void SpawnBall(BallColors colour)
    {
        Ball = Board.Pool.GetBallFromPool(colour, Object);
        Ball.Appear(0);
    }

    internal BallColor Release()
    {
        var ball = Ball!;
        (Ball, isballSpawned) = (null, false);
        return ball;
    }

    internal void Empty()
    {
        if (Ball is not null) Release().Vanish();
    }

    protected void SwapWith(BallHolder other)
    {
        (Ball, other.Ball) = (other.Ball, Ball);
        foreach (var place in (BallHolder[])[this, other]) place.Ball?.Settle(place.Object, Vec.Zero, 0.25f);
    }
}
