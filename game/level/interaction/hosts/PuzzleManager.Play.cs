using UTF;
using Zeza.Engine;

namespace Zeza_Common;

// From the opening of a puzzle to its end.
public partial class PuzzleManager
{
    const float CompletionSeconds = 4;

    string Level => BaseLevelManager.CurrentLevelName;

    public void PuzzleOpen()
    {
        OnPuzzleOpened.Raise();
        SetPuzzleShown(true);
        LookHere();
        Opened();
        ZezaAudioManager.Instance?.PlayZoomShotOpenSound();
        UtilityClass.AnalyticsPuzzleOpened(Level, PuzzleUniqueID);
    }

    /// <summary>Sets the puzzle back and leaves it.</summary>
    public void PuzzleClose(bool isCompleted)
    {
        if (isCompleted && GiveRewardForChallenge)
        {
            GiveRewardForChallenge = false;
            After(1, PayPrize);
        }
        OnPuzzleReset.Raise(); // Also after a win, for what a scene has set up around the game: that itself stays won.
        OnPuzzleClosed.Raise();
        SetPuzzleShown(false);
        Closed();
        ZezaAudioManager.Instance?.PlayZoomShotCloseSound();
        if (!isCompleted)
        {
            UtilityClass.AnalyticsPuzzleClosed(Level, PuzzleUniqueID);
            return;
        }
        AnswerClue();
        RemoveAllListeners();
        UtilityClass.AnalyticsPuzzleCompleted(Level, PuzzleUniqueID);
    }

    string Prize => $"prize of puzzle {PuzzleUniqueID}";

    void PayPrize()
    {
        OnPuzzleChallengeCompleted();
        BaseLevelManager.UnderWay.End(Prize, 0);
    }

    private protected override void TellFinishes(StepsUnderWay steps)
    {
        base.TellFinishes(steps);
        steps.Finishes(Prize, (_, _) => PayPrize());
    }

    void SetPuzzleShown(bool value) => SetShown(value, PuzzleGameObject, PuzzleCamera, PuzzleCanvas);

    public void PuzzleStop() => Stop();
    public void PuzzleContinue() => Continue();

    void OnCompleted()
    {
        PuzzleClose(true);
        PuzzleCompleted();
        EndTold();
    }

    public void PuzzleCompleted() => Reward(BaseZezaCommonClass.PUZZLE_COMPLETE_REWARD_VALUE);

    internal override void Decide()
    {
        if (GiveRewardForChallenge && !IsDecided) BaseLevelManager.UnderWay.Begin(Prize, 0); // Who leaves before it is paid has it when he comes back.
        base.Decide();
        OutOfMovesPanel.Alive()?.Hide();
    }

    public void PlayCongratsAnimationInPuzzleCompletedState()
    {
        if (IsSkipped)
        {
            OnPuzzleCompleted.Raise();
            return;
        }
        Decide();
        PuzzleCompletionAnimation.Alive()?.Show();
        After(CompletionSeconds, OnCompleteShowAfterAnimation);
    }

    public void OnCompleteShowAfterAnimation()
    {
        PuzzleCompletionAnimation.Alive()?.Hide();
        OnPuzzleCompleted.Raise();
    }

    public void PuzzleSkip()
    {
        IsSkipped = true;
        GiveRewardForChallenge = false;
        Decide();
        OnPuzzleSkipped.Raise();
    }

    // Each takes the input for a moment, in which the puzzle is set up anew.
    public void PuzzleReset() => SetUp(OnPuzzleReset);
    public void PuzzleEasyMode() => SetUp(OnPuzzleEasyMode);
    public void PuzzleMediumMode() => SetUp(OnPuzzleMediumMode);
    public void PuzzleHardMode() => SetUp(OnPuzzleHardMode);

    void SetUp(SceneEvent how)
    {
        how.Raise();
        BlockForAMoment();
    }

    public void HidePuzzleBlockCanvas() => Unblock();
}
