using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_411;

/// <summary>A ball in its tube, which a pump lifts for as long as it is held.</summary>
public sealed class BallFlySolving
{
    public required SceneObject Ball, Pump;

    /// <summary>The lamps of its mark, which burn while it is there.</summary>
    public SceneObject? Lit;

    /// <summary>The step on which it stays when the pump is let go.</summary>
    public int moveLimit;

    /// <summary>The step on which it stands, or to which it glides; 0 is the bottom.</summary>
    public int count
    {
        get;
        internal set
        {
            field = value;
            Lit?.Shown = iswin;
        }
    }

    public bool iswin => count == moveLimit;

    internal Vec Start;
    internal double NextStroke;
    internal Tween? Gliding;
    internal bool IsFalling;

    /// <summary>Meanwhile it doesn't answer its pump.</summary>
    internal bool moving => IsFalling || Gliding is { Done: false };
}

/// <summary>Three balls on columns of water: each rests at its mark, and falls from everywhere else.</summary>
public sealed class BallManager : PuzzleFamily
{
    // Between two strokes of a held pump a quick eye can stop it in time.
    const float GlideSeconds = 0.2f, StrokeSeconds = 0.6f;

    readonly List<Grip> grips = [];

    public required List<BallFlySolving> BallFlaysolvings;

    /// <summary>How many steps a tube has, and how far apart they lie.</summary>
    public int Steps = 6;
    public float StepHeight = 70;

    /// <summary>Said to who taps a pump instead of holding it.</summary>
    public string Tip = "";

    private protected override (string, string) Effects => ("bubbling", "piece_slides");

    protected override float EndSeconds => 0.2f;

    protected override bool IsSolved => BallFlaysolvings.TrueForAll(ball => ball.iswin);

    protected override void SetUp()
    {
        foreach (var ball in BallFlaysolvings)
        {
            ball.Start = ball.Ball.At;
            grips.Add(Grip.Of(ball.Pump, _ => Take(ball), _ => Hold(ball), _ => LetGo(ball)));
        }
    }

    protected override void SetBack()
    {
        grips.ForEach(grip => grip.Drop());
        foreach (var ball in BallFlaysolvings) Put(ball, 0);
    }

    protected override void LayOutSolved()
    {
        foreach (var ball in BallFlaysolvings) Put(ball, ball.moveLimit);
    }

    // A pump can't be held from elsewhere.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        foreach (var ball in BallFlaysolvings) Put(ball, ball.iswin ? ball.count : 0);
    }

    void Put(BallFlySolving ball, int step)
    {
        (ball.count, ball.IsFalling) = (step, false);
        ball.Ball.At = PlaceOf(ball);
    }

    Vec PlaceOf(BallFlySolving ball) => ball.Start + new Vec(0, ball.count * StepHeight);

    // While one ball moves, the others can be lifted.
    bool Take(BallFlySolving ball)
    {
        if (IsMoving ? IsPaused || IsWin : !MayAct()) return false;
        ball.NextStroke = 0;
        Hold(ball);
        return true;
    }

    void Hold(BallFlySolving ball)
    {
        if (!IsPaused && !IsWin && !ball.moving && Stage.Time.Now >= ball.NextStroke) Lift(ball);
    }

    void Lift(BallFlySolving ball)
    {
        ball.NextStroke = Stage.Time.Now + StrokeSeconds;
        Sound(PuzzleSound.Press);
        ball.Pump.Punch(-0.12f, 0.3f);
        if (ball.count < Steps - 1) Play(Glide(ball, 1));
    }

    void LetGo(BallFlySolving ball)
    {
        if (ball.IsFalling || ball.count == 0) return;
        if (ball.iswin)
        {
            Settle();
            return;
        }
        if (ball.count == 1 && Tip != "") BaseLevelManager.ShowAlphaText(Tip);
        Play(Fall(ball));
    }

    IEnumerator Fall(BallFlySolving ball)
    {
        ball.IsFalling = true;
        if (ball.Gliding is { Done: false } rising) yield return rising;
        while (ball.count > 0) yield return Glide(ball, -1);
        ball.IsFalling = false;
    }

    Tween Glide(BallFlySolving ball, int steps)
    {
        Sound(PuzzleSound.Move);
        ball.count += steps;
        return ball.Gliding = ball.Ball.MoveLocalTo(PlaceOf(ball), GlideSeconds);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (BallFlaysolvings.Exists(ball => ball.moveLimit < 1 || ball.moveLimit >= Steps)) yield return "a ball's mark is on none of the steps above the bottom";
    }
}
