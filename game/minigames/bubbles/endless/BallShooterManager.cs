/*
 * Runs a bubble game that goes on until a ball reaches the losing line. A landed shot passes
 * through a chain of routines: Resolving pops a group or counts a miss, DropLoose follows a pop,
 * and DownLimitDetect closes both ways, lowering the board if needed before it ends the run or
 * lets it go on. RestartBallShooter goes by ballHolder.isballSpawned, which that last step sets.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>The endless board: misses and a thin top row bring it down, every pop and every drop pays a star.</summary>
public sealed class BallShooterManager : BallBoard
{
    /// <summary>
    /// A ball lowered by an even number of rows can keep its X, as X + Row must stay even. The
    /// field ends two rows past the line, so a ball on it has room for NewRows = 2, but no more.
    /// </summary>
    const int MAX_CONSECUTIVE_BALLS = 3, MIN_BALL_IN_ROW = 10, FirstRows = 6, NewRows = 2;
    const float StartSeconds = 0.5f, BurstSeconds = 0.5f, MoveSeconds = 1, Breath = 0.1f;

    public required EarnedCoinsPuzzleManager earnedCoins;
    public required SceneObject startButton;
    public required Label coinCountText;
    public required Clip Miss, Lowering;

    /// <summary>One burns for each miss.</summary>
    public List<SceneObject> Lamps = [];

    BallColors coming;

    /// <summary>The shots since the last pop, or since misses last lowered the board.</summary>
    public int ballCount { get; private set; }

    /// <summary>The stars of this run.</summary>
    public int damagedBallCount { get; private set; }

    protected override void OnStarted() => StartBallShooter();

    public void StartButton()
    {
        startButton.Get<Button>()!.On = false;
        startButton.ScaleTo(0, 0.2f).With(Ease.InBack).Then(startButton.Hide);
        After(StartSeconds, () =>
        {
            cannonController.isPlayable = true;
            cannonController.Teach(BestShot(ballHolder.Ball!.Color).Angle);
        });
    }

    /// <summary>Begins a new run; while a shot is being resolved it does nothing.</summary>
    public void RestartBallShooter()
    {
        if (!ballHolder.isballSpawned) return;
        Clear();
        StartBallShooter();
        startButton.Hide();
        cannonController.isPlayable = true;
    }

    void StartBallShooter()
    {
        foreach (var cell in TopRows(FirstRows)) Blow(cell, Pool.AnyColour);
        coinCountText.Text = $"{damagedBallCount = 0}";
        // LoadNext loads what coming already holds, so a colour must be drawn before the first
        // call.
        coming = Pool.AnyColour;
        LoadNext();
        exchangeBall.SpawnBall(Pool.AnyColour);
        ballHolder.isballSpawned = true;
        Line.Watch(Field);
    }

    void LoadNext()
    {
        ballHolder.SpawnBall(coming);
        coming = Pool.AnyColour;
        ShowNext(coming);
    }

    IEnumerable<HexCell> TopRows(int count) => Enumerable.Range(0, count).SelectMany(Space.CellsOf);

    protected override void Resolve(HexCell landed) => StartRoutine(Resolving(landed));

    IEnumerator Resolving(HexCell landed)
    {
        LoadNext();
        yield return Wait.Seconds(PopWait);
        if (RemoveClosestBall(landed) is [var popped, ..])
        {
            CountMisses(0);
            Pay(popped);
            StartRoutine(DropLoose());
            yield break;
        }
        CountMisses(ballCount + 1);
        StartRoutine(DownLimitDetect());
    }

    IEnumerator DropLoose()
    {
        yield return Wait.Seconds(BurstSeconds);
        if (DetectDetachedBalls() is [var loose, ..] all)
        {
            Sounds.Pop(all.Count);
            // All that falls at once pays one star: a pop that frees five balls gives two stars in
            // all.
            Pay(loose);
        }
        yield return Wait.Seconds(BurstSeconds);
        StartRoutine(DownLimitDetect());
    }

    IEnumerator DownLimitDetect()
    {
        if (ballCount >= MAX_CONSECUTIVE_BALLS)
        {
            yield return Wait.For(MoveBallsDownward());
            // Reset only after the move, so the lamps still burn while the board comes down.
            CountMisses(0);
        }
        // After this pause two more rows come whenever the top row holds 9 balls or fewer, until
        // it has 10 or a ball reaches the line.
        yield return Wait.Seconds(Breath);
        while (!Field.ReachesLine && Field.Taken.Count(cell => cell.Row == 0) < MIN_BALL_IN_ROW) yield return Wait.For(MoveBallsDownward());
        Line.Watch(Field);
        // Set on a loss too, or RestartBallShooter would return at once.
        ballHolder.isballSpawned = true;
        if (!Field.ReachesLine) yield break;
        Lose();
        coinCountText.Object.Punch(0.5f, 0.7f);
        earnedCoins.ShowCurrentPuzzleRestartPanel();
    }

    // The new rows are laid first, out of sight, and come down with the rest.
    Tween MoveBallsDownward()
    {
        cannonController.isPlayable = false;
        Lower(NewRows);
        foreach (var cell in TopRows(NewRows)) Lay(cell, Pool.AnyColour);
        Sounds.Play(Lowering, 0.7f);
        // The cells have moved already; lifting the sheet by two rows shows the old balls where
        // they were, and the slide to zero brings the picture down to the cells.
        Sheet.At = new Vec(0, NewRows * Space.Grid.Step.Y);
        return Sheet.MoveLocalTo(Vec.Zero, MoveSeconds).With(Ease.InOutSine).Then(() => cannonController.isPlayable = true);
    }

    void Pay(BallColor from)
    {
        coinCountText.Text = $"{++damagedBallCount}";
        coinCountText.Object.Punch(0.4f, 0.3f);
        earnedCoins.GiveCoinsRuntime(1, from.Object);
    }

    void CountMisses(int misses)
    {
        // Compared before ballCount changes, so a reset to 0 is silent. With misses = 2, lamps 0
        // and 1 burn and the others go out.
        if (misses > ballCount) Sounds.Play(Miss, 0.6f);
        ballCount = misses;
        foreach (var (number, lamp) in Lamps.Index()) lamp.FadeTo(number < misses ? 1 : 0, 0.15f);
    }
}
