namespace Zeza_Common;

/// <summary>What a puzzle's frame does when a paid action is granted.</summary>
public interface IPuzzleManager
{
    void PuzzleSkip();
    void PuzzlePaidHint();
    void PuzzleWalkthrough();
    void PuzzleEasyMode();
    void PuzzleMediumMode();
    void PuzzleContinue();
    void PuzzleOutOfMovesUseHint();
    void PuzzleOutOfMovesWatchAd();
}

/// <summary>What a mini game's frame does when a paid action is granted.</summary>
public interface IMiniGameManager
{
    void MiniGamePaidHint();
    void MiniGameSkip();
    void MiniGameBuyObject();
    void MiniGameContinue();
}

/// <summary>What a solving's frame does when a paid action is granted.</summary>
public interface ISolvingManager
{
    void SolvingSkip();
    void SolvingContinue();
}
