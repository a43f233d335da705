using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The page after a level: its result, its reward, and the ways on. The record's current level is still the one that has ended.</summary>
public sealed partial class CongratulationPage : ListeningComponent
{
    // By the index of a chapter, that of the one to play after it. They are chosen by hand; no rule leads to them.
    static readonly int[] followingChapter =
    [
        7, 2, 0, 4, 1, 6, 3, 5, 9, 10, 11, 12, 6, 18, 15, 13, 11, 22, 11, 11,
        0, 3, 0, 10, 27, 22, 26, 24, 6, 30, 31, 34, 32, 33, 31, 36, 35, 36, 38,
    ];

    static readonly PerRun<bool> open = new(() => false);

    public required Button HomeInternet, ResetInternet, NextInternet;

    /// <summary>Takes the place of Next after a chapter's last level.</summary>
    public required Button NextChapterButton;

    public List<WalletCounter> Counters = [];
    public required SceneObject PackTimer;
    public required Label PackTimerText;
    public SceneObject? CongratsTextObject;
    public SoundSource? musicCongratulationsPage;

    public required LoadingPage loadingPage;
    public required PopUpPage popUpPage;
    public required StorePage StorePage;

    // Noted first of all: the challenge's own page clears what tells it.
    bool lostChallenge;
    bool wasDownloaded;
    string nextKey = "";

    public static bool isInCongratulationPage => open.Value;

    static int Category => (int)Game.CurrentLevelCategory;
    static int LevelInChapter => UtilityClass.GetCurrentLevelNumberFromCategory(Category, Game.CurrentLevel);
    static bool IsLastLevel => UtilityClass.CheckItIsLastLevelOfCategory(Category, Game.CurrentLevel);

    protected override void OnCreated() => lostChallenge = CurrentActiveChallenge.IsInChallenge
        && CurrentActiveChallenge.CurrentChallenge is { } challenge && !ChallengePlay.IsWon(challenge, Game.lastLevelCompletedTime);

    protected override void OnShown()
    {
        open.Value = true;
        Listen(Manager.OnUIUpdate, UpdateUI);
        Listen(Manager.OnLevelUnlocked, OpenLevel);
        Listen(Manager.RewardedIntertitialAdsDoubleEvent, DoubleAdCompleted);
        Listen(Manager.LeaderBoardDataFetched, IsDataFetched);
        Listen(Manager.SignInCompleted, ShowUserName);
        Listen(Manager.SignInCompleted, CloseCommonLoginPanel);
        Listen(Manager.OpenPromotionGames, OpenPromotionGame);
    }

    protected override void OnHidden() => open.Value = false;

    protected override void OnDestroyed()
    {
        Stage.Tweens.KillAll(Object.Scene);
        Stage.Scenes.Forget(nextKey);
    }

    // While the player looks at his stars, so that Next has little left to do.
    IEnumerator ReadAhead(int level)
    {
        yield return Wait.Until(() => Game.DownloadedZezaLevels.Contains(level));
        nextKey = UtilityClass.GetZezaAddressableKeyForLevel(level);
        if (Stage.Content.IsDownloaded(nextKey)) Stage.Scenes.Expect(nextKey);
    }

    void BindWaysOn()
    {
        popUpPage.OnSignIn.Add(() => Manager.StartSignIn());
        HomeInternet.OnClick.Add(LoadHomePage);
        ResetInternet.OnClick.Add(ResetLevel);
        NextInternet.OnClick.Add(OpenLevel);
        NextInternet.Object.Shown = !IsLastLevel;
        NextChapterButton.Object.Shown = IsLastLevel;
        foreach (var counter in Counters)
        {
            counter.LeadTo(OpenStorePage);
            counter.Object.Shown = counter.IsDue;
        }
    }

    public void UpdateUI()
    {
        foreach (var counter in Counters)
        {
            counter.Refresh();
            if (counter is { Of: Currency.SilverKey, IsDue: false }) counter.Object.Hide();
        }
        UpdateStarCount();
        PackTimer.Shown = Game.IsFreeForNow;
        PackTimerText.Text = UtilityClass.SecondsToHoursFormat((int)Game.PackTimer);
    }

    static void SaveEnd()
    {
        Game.isPlayerInLevel = 0;
        Game.previousCompletedLevel = Game.CurrentLevel;
        Game.previousLevelCategory = Game.CurrentLevelCategory;
        Manager.SaveGameData();
        GooglePlaySaveManager.SaveGame();
    }

    public void OpenStorePage(StorePageID tab)
    {
        UtilityData.StorePageID = tab;
        StorePage.OpenStorePage();
    }

    public void showPopUp(int popUpId) => popUpPage.ShowPopup((POPUPID)popUpId);

    public void SetCongratsPageForCategory()
    {
        if (Game.CurrentLevelCategory == EnumLevelCategory.Zeza27) CongratsTextObject?.Hide();
    }

    public void PlayMainMenuMusic()
    {
        if (musicCongratulationsPage is { IsPlaying: false } music) music.Play();
    }

    /// <summary>Goes on to the next level, if it is out and open.</summary>
    public void OpenLevel()
    {
        int next = Game.CurrentLevel + 1;
        if (!Chapter.IsLevelOut(next)) popUpPage.ShowPopup(POPUPID.COMING_SOON_PANEL);
        else if (Manager.IsLocked(next))
        {
            Game.currentLevelForPurchase = next;
            popUpPage.ShowPopup(POPUPID.PURCHASENEXTLEVEL);
        }
        else
        {
            Leave();
            AsyncDeleteCurrentLevel();
            Manager.EnterLevel(next);
            loadingPage.LevelNumber = next;
            loadingPage.showLoadingPage(UtilityData.LOADLEVELONLINEID);
        }
    }

    /// <summary>Plays the same level again.</summary>
    public void ResetLevel()
    {
        Leave();
        Manager.EnterLevel(Game.CurrentLevel);
        loadingPage.LoadCurrentLevel();
    }

    public void LoadHomePage()
    {
        Leave();
        AsyncDeleteCurrentLevel();
        Stage.Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>Opens the map of the chapter that follows, or of another one that is out; the bare menu if there is none.</summary>
    public void OpenNextLevelSelection()
    {
        LoadHomePage();
        var following = Chapter.All[followingChapter[Category]];
        var chapter = following.IsOut ? following : Array.Find(Chapter.All, other => other.IsOut && other.Index != Category);
        if (chapter is null) return;
        Game.CurrentLevelCategory = chapter.Category;
        UtilityData.mainMenuId = 1;
        Manager.SaveGameData();
    }

    // Nobody loses his reward by going on, and nothing more is shown to somebody who has gone.
    void Leave()
    {
        Pay(keys: 1);
        StopRoutines();
        CancelCalls();
    }

    /// <summary>Reports that the level's download is gone, as its files are since this page began.</summary>
    public void AsyncDeleteCurrentLevel()
    {
        if (wasDownloaded) UtilityClass.AnalyticsLevelBundleDelete(Game.CurrentLevel);
    }
}
