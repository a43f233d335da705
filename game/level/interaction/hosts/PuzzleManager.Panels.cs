using UTF;
using Zeza.Engine;

namespace Zeza_Common;

// What lies over a puzzle for a while; the puzzle stands still below it, but not the clock of a race.
public partial class PuzzleManager
{
    const float PanelSeconds = 0.5f;

    private protected override bool IsPanelOpen => base.IsPanelOpen || IsSeen(OutOfMovesPanel) || IsSeen(ChallengePuzzlePanel);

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
        SetWaysOn(true);
        OutOfMovesPanel.Alive()?.Show();
    }

    public void PuzzleOutOfMovesReset()
    {
        PuzzleReset();
        LeaveOutOfMoves();
    }

    public void PuzzleOutOfMovesUseHint()
    {
        OnPuzzleOutOfMovesUseHint.Raise();
        LeaveOutOfMoves();
        UtilityClass.AnalyticsPuzzleMovesBuyMovesUseCoins(Level, PuzzleUniqueID);
    }

    public void PuzzleOutOfMovesWatchAd()
    {
        OnPuzzleOutOfMovesWatchAd.Raise();
        LeaveOutOfMoves();
        UtilityClass.AnalyticsPuzzleMovesBuyMovesWatchAD(Level, PuzzleUniqueID);
    }

    // The panel is seen a moment longer, and a second tap on it would be paid for again.
    void LeaveOutOfMoves()
    {
        SetWaysOn(false);
        After(PanelSeconds, ClosePuzzleOutOfMoves);
    }

    void SetWaysOn(bool value)
    {
        foreach (var way in (Button?[])[OutOfMovesResetButton, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton, OutOfMovesSkipButton])
            way.Alive()?.Interactable = value;
    }

    public void ClosePuzzleOutOfMoves()
    {
        PuzzleContinue();
        OutOfMovesPanel.Alive()?.Hide();
    }

    public void PuzzleChallengeShowPanel()
    {
        // The prize is as high as the stake.
        bool isPaid = GameManager.PriceOf(ZezaGameManager.PuzzleChallenge, PuzzleUniqueID).Amount > 0;
        ChallengePrizeText.Alive()?.LocalizationKey = isPaid ? "Level_Race_Paid" : "Level_Race";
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
