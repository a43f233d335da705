using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

// What happens at a level's end, from the first to the last.
public sealed partial class CongratulationPage
{
    /// <summary>The panel with the times of this level.</summary>
    public required LeaderBoardEffect LevelTimes;

    /// <summary>Reads itself from the beginning, and opens last.</summary>
    public required LeaderboardCongratualtionPage ChapterBoard;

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
        if (IsLastLevel) StartRoutine(CloseChapter());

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

        yield return Wait.For(ChapterBoard.Reading);
        yield return Uncovered;
        if (!ChapterBoard.IsDue) yield break;
        ChapterBoard.EnableLeaderboard();
        Unread.Cover(ChapterBoard.leaderboardObj.Object);
    }

    /// <summary>Lets the page go on; called by whatever has handed over the reward.</summary>
    public void OnCommonRewardCompleted()
    {
        rewardCollected = true;
        Manager.InvokeUIUpdate();
    }
}
