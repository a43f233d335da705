using Zeza.Engine;

namespace Zeza_Common;

// The end of a hidden-object game, by the last find or by a skip.
public partial class HiddenGameManager
{
    bool isComplete;

    /// <summary>All is found, or was left out.</summary>
    internal bool IsOver => CurrentCount == MaxCount;

    public void CheckAllHiddenGameObjectCollected()
    {
        if (isComplete || CurrentCount != MaxCount) return;
        BaseLevelManager.AddCustomStringToSaveData(HiddenGameCompletedSaveString);
        Cheer.Alive()?.Shown = !IsSkipped;
        CollectObjectPanel.Show();
        SetSearching(false);
        HideHintGameObject();
    }

    void SetSearching(bool value)
    {
        isComplete = !value;
        SetShown(value, SkipButton.Alive()?.Object, BackButton.Alive()?.Object, HintButton.Alive()?.Object, HiddenObjectPanel);
        if (!value) ClickCountPanel.Alive()?.Hide();
    }

    /// <summary>The player takes everything, and a moment later the game ends.</summary>
    public void ShowAllObjectMoveAnimation()
    {
        LeaveCollectPanel();
        After(2, OnHiddenGameCompleted);
    }

    /// <summary>The player takes everything, and the game ends.</summary>
    public void ShowDirectCollect()
    {
        LeaveCollectPanel();
        OnHiddenGameCompleted();
    }

    void LeaveCollectPanel()
    {
        PlaySound(0);
        CollectObjectPanel.Hide();
    }

    public void OnHiddenGameCompleted()
    {
        OnCompleted.Raise();
        Leave();
        HiddenGameCompleted();
        BackButton.Alive()?.Object.Show(); // Whoever opens the game again must be able to leave it.
    }

    /// <summary>Pays for a game that was played to its end, where levels pay for that.</summary>
    public void HiddenGameCompleted()
    {
        if (BaseZezaCommonClass.GiveRewardOnComplete && !IsSkipped)
            BaseLevelManager.MainContainerLevelManager.GameManager.OnGoldCoinCollectEffectMove(BaseZezaCommonClass.HIDDEN_GAME_COMPLETE_REWARD_VALUE);
    }

    /// <summary>Ends the game without finds; it has been paid for.</summary>
    public void HiddenGameSkip()
    {
        IsSkipped = true;
        CurrentCount = MaxCount;
        CheckAllHiddenGameObjectCollected();
    }
}
