using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406_Ball;

/// <summary>The lens track of the iron curtain: a ball of glass rolls from point to point, and a ring joins the tracks around it, one at a time.</summary>
public sealed class Manager : MovablePointsPuzzle
{
    // Points count from 1, places from 0.
    const int Ring = 3;

    // What each quarter of the ring is joined to.
    static readonly (SwipeDirection Way, SwipeDirection Back, int Point)[] Quarters =
    [
        (SwipeDirection.Right, SwipeDirection.Left, 4),
        (SwipeDirection.Up, SwipeDirection.Down, 9),
        (SwipeDirection.Left, SwipeDirection.Right, 5),
        (SwipeDirection.Down, SwipeDirection.Up, 2),
    ];

    // The ring is drawn with its gap upwards.
    const float FirstTurn = 270, QuarterTurn = 90, TurnSeconds = 0.5f;

    public required Button InnerCircle, GlassBall;

    /// <summary>The quarter in which the ring stands.</summary>
    public int CircleIndex { get; private set; }

    public Manager() => (Moment, Reading) = (SwipeMoment.DuringDrag, SwipeReading.ByAngleOrUpright);

    protected override bool BeginsAnew => true;
    protected override bool CoversLevel => true;
    protected override float EndSeconds => IsSkipped ? 1.5f : 0;

    protected override void SetUp()
    {
        base.SetUp();
        Bind(InnerCircle, RotateCircle);
        Bind(GlassBall, TouchBall);
    }

    protected override void SetBack()
    {
        base.SetBack();
        CircleIndex = 0;
        InnerCircle.Object.Turn = FirstTurn;
    }

    protected override void Dragged() => SoundDrag(PuzzleSound.Move);

    // In the middle of the ring the ball is tapped by who means the ring.
    void TouchBall()
    {
        if (IsInRing) RotateCircle();
        else if (MayAct()) BaseLevelManager.ShowAlphaText("L406_Ball");
    }

    void RotateCircle()
    {
        if (!MayAct()) return;
        CircleIndex = (CircleIndex + 1) % Quarters.Length;
        Sound(PuzzleSound.Press);
        Play(TurnRing());
    }

    // It takes the ball along, which is upright again at once.
    IEnumerator TurnRing()
    {
        var ring = InnerCircle.Object.TurnBy(QuarterTurn, TurnSeconds);
        var ball = PieceScript[0].Object;
        if (IsInRing) yield return ball.TurnBy(QuarterTurn, TurnSeconds).Then(() => ball.Turn = 0);
        yield return ring;
    }

    bool IsInRing => PieceScript[0].CurrentPlace == Ring - 1;

    protected override IEnumerable<int> Neighbours(int place, SwipeDirection direction)
    {
        var (way, back, point) = Quarters[CircleIndex];
        return (place + 1, direction) == (Ring, way) ? [point - 1]
            : (place + 1, direction) == (point, back) ? [Ring - 1]
            : base.Neighbours(place, direction);
    }
}
