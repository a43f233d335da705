/*
 * Shows and hides the mini game's views and rewards its completion. When OnMiniGameCompleted gets
 * through its gate, OnCompleted closes the game with true, which also answers the clue and unbinds
 * the buttons, then gives the reward and calls EndTold last. A player who leaves takes the same
 * MiniGameClose with false, which does neither.
 */
using Zeza.Engine;

namespace Zeza_Common;

// From the opening of a mini game to its end.
public sealed partial class MiniGameManager
{
    public void MiniGameOpen()
    {
        OnMiniGameOpened.Raise();
        SetShown(true, MiniGameGameObject, MiniGameCamera, MiniGameCanvas);
        SetShown(false, MiniGameLoseCanvas);
        LookHere();
        Opened();
        ZezaAudioManager.Instance?.PlayZoomShotOpenSound();
    }

    /// <summary>Sets the game back and leaves it.</summary>
    public void MiniGameClose(bool IsCompleted)
    {
        OnMiniGameReset.Raise();
        OnMiniGameClosed.Raise();
        SetShown(false, MiniGameGameObject, MiniGameCamera, MiniGameCanvas, MiniGameLoseCanvas);
        Closed();
        ZezaAudioManager.Instance?.PlayZoomShotCloseSound();
        if (IsCompleted)
        {
            AnswerClue();
            RemoveAllListeners();
        }
    }

    public void MiniGameStop() => Stop();
    public void MiniGameContinue() => Continue();

    void OnCompleted()
    {
        MiniGameClose(true);
        MiniGameCompleted();
        EndTold();
    }

    public void MiniGameCompleted() => Reward(BaseZezaCommonClass.MINI_GAME_COMPLETE_REWARD_VALUE);

    /// <summary>
    /// Deciding comes before the event, so a loss that the game reports while answering the skip no
    /// longer passes the gate on OnMiniGameLost.
    /// </summary>
    public void MiniGameSkip()
    {
        IsSkipped = true;
        MiniGameLoseCanvas.Alive()?.Hide();
        Decide();
        OnMiniGameSkipped.Raise();
    }
}
