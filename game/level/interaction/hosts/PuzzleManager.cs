using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around a puzzle: opens and closes it, and gives it its buttons, its hints and the ways out when moves run out.</summary>
public partial class PuzzleManager : ActivityHost, IPuzzleManager
{
    /// <summary>Its number within the level, from 1 to 10.</summary>
    public int PuzzleUniqueID = -1;

    /// <summary>The clue that a solved puzzle answers, or -1.</summary>
    public int HintUniqueID = -1;

    public Label? CoinText;
    public ValueCountButton PuzzleHintText = new();
    public ValueCountButton PuzzleSkipText = new();
    public ValueCountButton PuzzleVideoText = new();

    public Button? CoinButton;
    public Button? CloseHintButton;
    public Button? FreeHintButton;
    public Button? PaidHintButton;
    public Button? SkipButton;
    public Button? ResetPuzzleButton;
    public Button? ClosePuzzleButton;
    public Button? EasyModeButton;
    public Button? MediumModeButton;
    public Button? HardModeButton;
    public Button? WalkthroughButton;
    public Button? OutOfMovesSkipButton;
    public Button? OutOfMovesResetButton;
    public Button? OutOfMovesBuyWithHintButton;
    public Button? OutOfMovesBuyWithAdsButton;
    public Button? ChallengeAcceptButton;
    public Button? ChallengeDeclineButton;

    public SceneObject? PuzzleCamera;
    public SceneObject PuzzleGameObject = null!;
    public SceneObject? PuzzleCanvas;
    public SceneObject? HintCanvasGameObject;
    public SceneObject? FreeHintPanel;
    public SceneObject? PaidHintPanel;
    public SceneObject? OutOfMovesPanel;
    public SceneObject? ChallengePuzzlePanel;
    public SceneObject? PuzzleCompletionAnimation;
    public string PuzzleWalkthroughLink = "";

    // The puzzle itself raises OnPuzzleCompleted, OnPlayPuzzleCompletionAnimation, OnPuzzleOutOfMoves and OnPuzzleChallengeShowPanel;
    // the others tell it what its frame does.
    public SceneEvent OnPuzzleOpened = new();
    public SceneEvent OnPuzzleSkipped = new();
    public SceneEvent OnPuzzleHint = new();
    public SceneEvent OnPuzzleFreeHint = new();
    public SceneEvent OnPuzzleClosed = new();
    public SceneEvent OnPuzzleReset = new();
    public SceneEvent OnPuzzleCompleted = new();
    public SceneEvent OnPlayPuzzleCompletionAnimation = new();
    public SceneEvent OnPuzzleEasyMode = new();
    public SceneEvent OnPuzzleMediumMode = new();
    public SceneEvent OnPuzzleHardMode = new();
    public SceneEvent OnPuzzleOutOfMoves = new();
    public SceneEvent OnPuzzleOutOfMovesUseHint = new();
    public SceneEvent OnPuzzleOutOfMovesWatchAd = new();
    public SceneEvent OnPuzzleChallengeShowPanel = new();
    public SceneEvent OnPuzzleChallengeAccepted = new();
    public SceneEvent OnPuzzleChallengeDeclined = new();
    public SceneEvent OnPuzzleStop = new();
    public SceneEvent OnPuzzleContinue = new();

    /// <summary>An accepted challenge can still pay.</summary>
    public bool GiveRewardForChallenge { get; set; }

    public void PuzzleOpen() => throw new NotImplementedException();
    public void PuzzleClose(bool isCompleted) => throw new NotImplementedException();
    public void PuzzleReset() => throw new NotImplementedException();
    public void PuzzleStop() => throw new NotImplementedException();
    public void PuzzleContinue() => throw new NotImplementedException();
    public void PuzzleSkip() => throw new NotImplementedException();
    public void PuzzleFreeHint() => throw new NotImplementedException();
    public void PuzzlePaidHint() => throw new NotImplementedException();
    public void PuzzleCloseHintPanel() => throw new NotImplementedException();
    public void PuzzleWalkthrough() => throw new NotImplementedException();
    public void PuzzleEasyMode() => throw new NotImplementedException();
    public void PuzzleMediumMode() => throw new NotImplementedException();
    public void PuzzleHardMode() => throw new NotImplementedException();
    public void PuzzleOutOfMoves() => throw new NotImplementedException();
    public void PuzzleOutOfMovesReset() => throw new NotImplementedException();
    public void PuzzleOutOfMovesUseHint() => throw new NotImplementedException();
    public void PuzzleOutOfMovesWatchAd() => throw new NotImplementedException();
    public void ClosePuzzleOutOfMoves() => throw new NotImplementedException();
    public void PuzzleChallengeShowPanel() => throw new NotImplementedException();
    public void OnPuzzleChallengeAccept() => throw new NotImplementedException();
    public void OnPuzzleChallengeDecline() => throw new NotImplementedException();
    public void ClosePuzzleChallengePanel() => throw new NotImplementedException();
    public void OnPuzzleChallengeCompleted() => throw new NotImplementedException();
    public void PlayCongratsAnimationInPuzzleCompletedState() => throw new NotImplementedException();
    public void OnCompleteShowAfterAnimation() => throw new NotImplementedException();
    public void PuzzleCompleted() => throw new NotImplementedException();
    public void HidePuzzleBlockCanvas() => throw new NotImplementedException();
}
