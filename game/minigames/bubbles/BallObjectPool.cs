using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>How the balls of one colour look in a game.</summary>
public sealed class BallLook
{
    [Unique] public BallColors Color;
    public required Image Face;
    public Colour Splash = Colour.White;
}

/// <summary>The balls of a game, used again and again. It grows when all are in play, so it never runs out.</summary>
public sealed class BallObjectPool : Component
{
    public required Template Ball;
    public List<BallLook> Looks = [];

    readonly List<BallColor> ballObjectPoolList = [];

    public BallColors AnyColour => Looks[Stage.Chance.Next(Looks.Count)].Color;

    public BallLook LookOf(BallColors colour) => Looks.First(look => look.Color == colour);

    public BallColor GetBallFromPool(BallColors colour, SceneObject parent)
    {
        var ball = ballObjectPoolList.Find(free => !free.Object.Shown);
        if (ball is null) ballObjectPoolList.Add(ball = Ball.Copy<BallColor>(parent));
        ball.Object.SetParent(parent, stay: false);
        ball.Become(colour, LookOf(colour));
        return ball;
    }
}
