using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

// What happens at a level's end, from the first to the last. Only the chapter's board, LeaderboardCongratualtionPage, begins by itself,
// and shows its button when it has been read.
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
        LoadingPage.DeleteFiles(Game.CurrentLevel);
        SaveEnd();
        SetCongratsPageForCategory();
        LevelTimes.LoadLeaderBoardData();
        StartRoutine(ReadAhead(NextLevel));

        PlayMainMenuMusic();
        yield return ShowStarAnimPage();

        RewardKeyOnComplete();
        (IsLastLevel ? NextChapterButton : NextInternet).Object.Show();
        yield return Wait.Until(() => rewardCollected);

        if (lostChallenge) yield break;
        yield return Uncovered;
        ShowOnePanel();
    }

    /// <summary>Lets the page go on after the reward; called by whatever has handed it over.</summary>
    public void OnRewardCollectedCompleted() => rewardCollected = true;
}
