using UTF;
using Zeza.Engine;

namespace Zeza_Common;

// What lies over a puzzle for a while; the puzzle stands still below it.
public partial class PuzzleManager
{
    const float PanelSeconds = 0.5f;

    public void PuzzleFreeHint() => ShowHint(OnPuzzleFreeHint, FreeHintPanel);
    public void PuzzlePaidHint() => ShowHint(OnPuzzleHint, PaidHintPanel);

    public void PuzzleCloseHintPanel()
    {
        PuzzleContinue();
        HideHints();
    }

    public void PuzzleOutOfMoves()
    {
        PuzzleStop();
        OutOfMovesPanel.Alive()?.Show();
    }

    public void PuzzleOutOfMovesReset()
    {
        PuzzleReset();
        After(PanelSeconds, ClosePuzzleOutOfMoves);
    }

    public void PuzzleOutOfMovesUseHint()
    {
        OnPuzzleOutOfMovesUseHint.Raise();
        After(PanelSeconds, ClosePuzzleOutOfMoves);
        UtilityClass.AnalyticsPuzzleMovesBuyMovesUseCoins(Level, PuzzleUniqueID);
    }

    public void PuzzleOutOfMovesWatchAd()
    {
        OnPuzzleOutOfMovesWatchAd.Raise();
        After(PanelSeconds, ClosePuzzleOutOfMoves);
        UtilityClass.AnalyticsPuzzleMovesBuyMovesWatchAD(Level, PuzzleUniqueID);
    }

    public void ClosePuzzleOutOfMoves()
    {
        PuzzleContinue();
        OutOfMovesPanel.Alive()?.Hide();
    }

    public void PuzzleChallengeShowPanel()
    {
        ChallengePuzzlePanel.Alive()?.Show();
        PuzzleStop();
    }

    /// <summary>The player has paid to play against the clock.</summary>
    public void OnPuzzleChallengeAccept()
    {
        OnPuzzleChallengeAccepted.Raise();
        After(0.05f, ClosePuzzleChallengePanel);
        GiveRewardForChallenge = true;
        UtilityClass.AnalyticsPuzzleTimerChallengeAccepted(Level, PuzzleUniqueID);
    }

    public void OnPuzzleChallengeDecline()
    {
        OnPuzzleChallengeDeclined.Raise();
        After(PanelSeconds, ClosePuzzleChallengePanel);
        UtilityClass.AnalyticsPuzzleTimerChallengeDecline(Level, PuzzleUniqueID);
    }

    public void ClosePuzzleChallengePanel()
    {
        ChallengePuzzlePanel.Alive()?.Hide();
        PuzzleContinue();
    }

    public void OnPuzzleChallengeCompleted() => GameManager.OnPuzzleChallengeCompleted();
}
