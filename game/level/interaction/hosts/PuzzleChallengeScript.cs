using System.Collections;
using UTF;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Limits a puzzle: a number of moves, and a clock that the player may play against for coins.</summary>
public sealed class PuzzleChallengeScript : LevelPart
{
    const float Hurry = 30, Wide = 0.45f, Narrow = 0.35f;

    public PuzzleManager PuzzleManager = null!;

    /// <summary>Offers the clock when the puzzle is first shown.</summary>
    public bool ShowTimerChallengePage;

    /// <summary>The clock runs.</summary>
    public bool IsTimerChallengeAccepted;

    public int TotalMoves;

    /// <summary>The moves left.</summary>
    public int CurrentMove;

    public Label? MoveText;
    public Label? TimerText;

    /// <summary>Shown when the time is up.</summary>
    public SceneObject? TimeOutText;

    /// <summary>Pulses at the end.</summary>
    public SceneObject? Clock;

    public AudioManager? AudioManager;
    public float TotalTime;
    public float CurrentTime;
    public bool IsAnimating;

    // What the clock shows.
    public int hours;
    public int minutes;
    public int seconds;

    bool offered;

    public Sequence? ClockVisualEffect { get; private set; }

    // A puzzle that is made of scene data alone has nobody else to tell it.
    public override bool IsLostByLeaving => CurrentMove != TotalMoves && !PuzzleManager.IsDecided;

    protected override void OnStarted()
    {
        PuzzleManager.OnPuzzleChallengeAccepted.Add(OnPuzzleTimerChallengeAccepted);
        PuzzleManager.OnPuzzleCompleted.Add(StopClock);
        SetMovesText();
    }

    protected override void OnEnabled()
    {
        if (ShowTimerChallengePage && !offered) StartRoutine(Offer());
    }

    // It is told once.
    protected override void OnDisabled() => TimeOutText.Alive()?.Hide();

    // A puzzle that is closed again at once makes its offer the next time.
    IEnumerator Offer()
    {
        yield return Wait.Seconds(0.5f);
        offered = true;
        PuzzleManager.OnPuzzleChallengeShowPanel.Raise();
    }

    public void OnPuzzleTimerChallengeAccepted()
    {
        IsTimerChallengeAccepted = true;
        CurrentTime = TotalTime;
    }

    // Pages don't stop it: who looks for help in a race pays with time.
    protected override void OnFrame()
    {
        if (!IsTimerChallengeAccepted) return;
        if (PuzzleManager.IsDecided)
        {
            StopClock(); // Solved in time, however long that is celebrated.
            return;
        }
        CurrentTime -= Stage.Time.Delta;
        if (CurrentTime <= 0) OnPuzzleTimerEnded();
        else SetTimerText();
    }

    public void SetTimerText()
    {
        if (TimerText == null) return;
        var left = TimeSpan.FromMilliseconds(Math.Round(CurrentTime * 1000.0));
        (hours, minutes, seconds) = (left.Hours, left.Minutes, left.Seconds);
        TimerText!.Text = $"{hours:00}:{minutes:00}:{seconds:00}";
        if (CurrentTime <= Hurry) DoScale();
    }

    /// <summary>Lets the clock pulse, once and until the time is up.</summary>
    public void DoScale()
    {
        if (IsAnimating) return;
        IsAnimating = true;
        if (Clock.Alive() is { } clock)
        {
            ClockVisualEffect = clock.Sequence().Next(clock.ScaleTo(Wide, 0.25f)).Next(clock.ScaleTo(Narrow, 0.25f));
            ClockVisualEffect.Repeat();
        }
        AudioManager.Alive()?.StartPlayingAudio(0);
    }

    /// <summary>The puzzle goes on, but nothing can be won any more.</summary>
    public void OnPuzzleTimerEnded()
    {
        TimeOutText.Alive()?.Show();
        StopClock();
        PuzzleManager.GiveRewardForChallenge = false;
    }

    void StopClock()
    {
        ClockVisualEffect?.Kill();
        AudioManager.Alive()?.StopPlayingAudio();
        Clock.Alive()?.Scale = new Vec(Wide, Wide);
        IsTimerChallengeAccepted = false;
    }

    public void OnMoveUsed()
    {
        CurrentMove--;
        SetMovesText();
        if (CurrentMove == 0) PuzzleManager.OnPuzzleOutOfMoves.Raise();
    }

    public void AddExtraMoves(int moveCount)
    {
        CurrentMove += moveCount;
        SetMovesText();
        if (PuzzleManager != null)
            UtilityClass.AnalyticsPuzzleMovesBuyMoves(PuzzleManager.BaseLevelManager.CurrentLevelName, PuzzleManager.PuzzleUniqueID, moveCount);
    }

    public void OutOfMovesReset()
    {
        CurrentMove = TotalMoves;
        SetMovesText();
    }

    public void SetMovesText() => MoveText.Alive()?.Text = $"{CurrentMove}";
}
