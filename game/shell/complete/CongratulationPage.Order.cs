using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

// What happens at a level's end, from the first to the last. Only the chapter's board, LeaderboardCongratualtionPage, begins by itself,
// and opens when it has been read.
public sealed partial class CongratulationPage
{
    /// <summary>The panel with the times of this level.</summary>
    public required LeaderBoardEffect LevelTimes;

    bool rewardCollected;

    // No other page lies over this one.
    Wait Uncovered => Wait.Until(() => PageKeys.Topmost == Get<PageKeys>());

    protected override void OnStarted()
    {
        BindWaysOn();
        BindRewardButtons();
        BindPrompts();
        StartRoutine(EndLevel());
    }

    IEnumerator EndLevel()
    {
        UpdateUI();
        ShowResult();
        Manager.AddCompletedLevels(Game.CurrentLevel);
        wasDownloaded = DownloadedLevels.IsHere(Game.CurrentLevel);
        LoadingPage.DeleteFiles(Game.CurrentLevel);
        SaveEnd();
        SetCongratsPageForCategory();
        LevelTimes.LoadLeaderBoardData();
        StartRoutine(ReadAhead(Game.CurrentLevel + 1));
        PlayMainMenuMusic();
        if (IsLastLevel) After(1, CloseChapter);

        yield return ShowStarAnimPage();
        if (bHasHintReward && !rewardCollected)
        {
            yield return Uncovered;
            RewardKeyOnComplete();
            yield return Wait.Until(() => rewardCollected);
            yield return ShowStarAnimPage();
        }
        yield return Uncovered;
        if (GameManager.LevelWasNew) CheckLevelCompleted();
    }

    /// <summary>Lets the page go on; called by whatever has handed over the reward.</summary>
    public void OnCommonRewardCompleted()
    {
        rewardCollected = true;
        Manager.InvokeUIUpdate();
    }
}
