using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>The balls under the ceiling, and what a landing does to them. The two kinds of game add supply, pace and pay.</summary>
public abstract class BallBoard : Component
{
    /// <summary>From a landing to its pop.</summary>
    protected const float PopWait = 0.2f;

    const float WobbleReach = 90;

    public Venue Venue;

    /// <summary>Holds the balls of the board; it lies at the cannon's pivot unless the board is on its way down.</summary>
    public required SceneObject Sheet;
    public required BallObjectPool Pool;
    public required CannonController cannonController;
    public required BallHolder ballHolder;
    public required ExchangeBall exchangeBall;
    public required LimitLine Line;

    /// <summary>Shows the ball that the cannon will load after this one.</summary>
    public required Picture Next;
    public required BubbleSounds Sounds;

    readonly Dictionary<HexCell, BallColor> balls = [];

    public PlaySpace Space => PlaySpace.Of(Venue);
    public BallField Field { get => field ??= new BallField(Space); private set; }

    /// <summary>Whether the cannon follows the pointer.</summary>
    internal virtual bool LetsAim => cannonController.IsInPlay;

    /// <summary>A ball has left the cannon, and will lie in this cell.</summary>
    internal virtual void Fired(BallColors colour, HexCell target) { }

    /// <summary>A ball has come to lie in a cell.</summary>
    protected abstract void Resolve(HexCell landed);

    protected override void OnCreated() =>
        Line.Object.At = new Vec(0, Space.Grid.CentreOf(new HexCell(0, Space.LosingRow)).Y + PlaySpace.Radius / 3);

    /// <summary>Takes in a ball whose flight is over.</summary>
    internal void CheckBall(BallColor ball, Vec stoppedAt)
    {
        var cell = Field.FreeCellAt(stoppedAt);
        var place = Space.Grid.CentreOf(cell);
        foreach (var near in balls.Values.Where(other => Vec.Distance(other.Object.At, place) < WobbleReach))
            near.Wobble((near.Object.At - place).Unit * (300 / Vec.Distance(near.Object.At, place)));
        ball.Settle(Sheet, place, 0.14f);
        Hang(cell, ball);
        Sounds.Play(Sounds.Landing, 0.6f);
        Resolve(cell);
    }

    /// <summary>The shot that would join the most of a colour, and of equal ones the straightest.</summary>
    internal (int Angle, int Group) BestShot(BallColors colour)
    {
        return Enumerable.Range(BallPath.minAngle, BallPath.maxAngle - BallPath.minAngle).Select(angle => (angle, Group(angle)))
            .MaxBy(shot => (shot.Item2, -Math.Abs(shot.angle - 90)));

        int Group(int angle)
        {
            var (tried, cell) = (Field.Copy(), Field.FreeCellAt(BallPath.Of(Field, angle).End));
            tried.Put(cell, colour);
            return tried.GroupOf(cell).Count;
        }
    }

    protected BallColor Lay(HexCell cell, BallColors colour)
    {
        var ball = Pool.GetBallFromPool(colour, Sheet);
        ball.Object.At = Space.Grid.CentreOf(cell);
        Hang(cell, ball);
        return ball;
    }

    /// <summary>Lays a ball of a new board, which swells row by row from the top.</summary>
    protected void Blow(HexCell cell, BallColors colour) => Lay(cell, colour).Appear(0.1f + cell.Row * 0.025f + cell.X * 0.004f);

    /// <summary>Ends whatever is under way, and takes all balls off board and cannon.</summary>
    protected void Clear()
    {
        StopRoutines();
        Stage.Tweens.KillOf(Sheet);
        Sheet.At = Vec.Zero;
        cannonController.Unload();
        foreach (var ball in TakeOff([.. Field.Taken])) ball.Vanish();
    }

    /// <summary>Pops the landed ball's group, if that is large enough.</summary>
    /// <returns>The balls that popped.</returns>
    protected List<BallColor> RemoveClosestBall(HexCell landed)
    {
        var group = Field.GroupOf(landed);
        var popped = TakeOff(group.Count >= BallField.SmallestGroup ? group : []);
        if (popped.Count > 0) Sounds.Pop(popped.Count);
        popped.ForEach(ball => ball.Pop());
        return popped;
    }

    protected void ShowNext(BallColors colour)
    {
        Next.Image = Pool.LookOf(colour).Face;
        Next.Object.Show();
        Next.Object.Scale = Vec.Zero;
        Next.Object.ScaleTo(1, 0.25f).With(Ease.OutBack);
    }

    /// <summary>Bursts what hangs on nothing, without a sound.</summary>
    /// <returns>The balls that burst.</returns>
    protected List<BallColor> DetectDetachedBalls()
    {
        var loose = TakeOff(Field.Floating());
        loose.ForEach(ball => ball.Pop());
        return loose;
    }

    /// <summary>Gives every ball the cell that lies an even number of rows lower.</summary>
    protected void Lower(int rows)
    {
        var before = balls.ToArray();
        balls.Clear();
        Field = new BallField(Space);
        foreach (var (cell, ball) in before)
        {
            var lower = cell with { Row = cell.Row + rows };
            ball.Object.At = Space.Grid.CentreOf(lower);
            Hang(lower, ball);
        }
    }

    /// <summary>Ends play, and points out the balls that lie on the line.</summary>
    protected void Lose()
    {
        cannonController.isPlayable = false;
        Sounds.Play(Sounds.Lost);
        foreach (var (_, ball) in balls.Where(ball => ball.Key.Row >= Space.LosingRow)) ball.Object.ScaleTo(1.3f, 0.3f).Repeat(pingPong: true);
    }

    void Hang(HexCell cell, BallColor ball)
    {
        balls.Add(cell, ball);
        Field.Put(cell, ball.Color);
    }

    List<BallColor> TakeOff(List<HexCell> cells)
    {
        var taken = cells.ConvertAll(cell => balls[cell]);
        foreach (var cell in cells) balls.Remove(cell);
        Field.Remove(cells);
        return taken;
    }
}
