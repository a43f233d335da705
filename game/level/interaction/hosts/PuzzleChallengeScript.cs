using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Limits a puzzle: a number of moves, and a clock that the player may play against for coins.</summary>
public sealed class PuzzleChallengeScript : Component
{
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

    public void OnMoveUsed() => throw new NotImplementedException();
    public void AddExtraMoves(int moveCount) => throw new NotImplementedException();
    public void OutOfMovesReset() => throw new NotImplementedException();
    public void OnPuzzleTimerChallengeAccepted() => throw new NotImplementedException();
    public void OnPuzzleTimerEnded() => throw new NotImplementedException();
    public void SetTimerText() => throw new NotImplementedException();
    public void SetMovesText() => throw new NotImplementedException();
    public void DoScale() => throw new NotImplementedException();
}
