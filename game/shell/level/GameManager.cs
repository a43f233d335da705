using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The shell inside a level: gives the level framework its pages, counters and rewards, and leads on when the level ends.</summary>
[Order(-100)] // Gone again, where it has to be, before the level's container looks for it.
public sealed partial class GameManager : BaseGameManager
{
    const float ResetSeconds = 0.5f;
    const int SilverToChange = 10, RateUsPanel = 2;

    public List<WalletCounter> Counters = [];
    public Particles? ClickEffect;

    LevelPages? pages;

    public LevelSettingsPage LevelSettingsPage => Pages().Settings;
    public PopUpPage PopUpPage => Pages().PopUp;
    public StorePage StorePage => Pages().Store;
    public LoadingPage loadingPage => Pages().Loading;

    /// <summary>The level makes it when it begins, so that no scene can name it.</summary>
    public ZezaGameManager ZezaGameManager => field ??= Stage.Find.First<ZezaGameManager>()!;

    static DataManager Data => DataManager.Instance;
    static GameData Game => Data.gameData;

    (SceneEvent, Action)[] Handlers =>
    [
        (Data.OnUIUpdate, UpdateUI),
        (Data.openBtn, OnEarnCoinClosed),
        (Data.GiveRewardedIntertitialAds, RewardedIntertialAdsEffect),
        (Data.OnShowInLevelAd, ShowInLevelAdPopUp),
    ];

    // A level that is played without the game around it has pages of its own.
    protected override void OnCreated()
    {
        if (Data == null) Object.Hide();
    }

    protected override void OnStarted()
    {
        UtilityClass.AnalyticsLevelStart(Game.CurrentLevel);
        foreach (var counter in Counters) counter.LeadTo(OpenStorePage);
        foreach (var (news, handler) in Handlers) news.Add(handler);
        UpdateUI();
        SetChallengerInfo();
        StartRoutine(MakePages());
    }

    // Some of them listen, so they are made without being asked for; but not in the level's first frames.
    IEnumerator MakePages()
    {
        yield return Wait.RealSeconds(0.3f);
        var content = Stage.Content;
        yield return Stage.Await(Task.Run(() => Array.ForEach([LevelPages.Template, SlipTag.Template], path => content.Template(path))));
        Pages();
        Stage.Scenes.Expect(UtilityData.congratulationPage);
        Log.Watch(Task.Run(SaveManager.Rehearse), "A level's end made ready");
    }

    LevelPages Pages()
    {
        if (pages is not null) return pages;
        pages = Stage.Content.Template(LevelPages.Template).Copy<LevelPages>(Object);
        pages.Settings.GameManager = this;
        pages.Store.OnStoreClosed.Add(CloseStorePage);
        return pages;
    }

    protected override void OnDestroyed()
    {
        if (Data == null) return;
        foreach (var (news, handler) in Handlers) news.Remove(handler);
    }

    protected override void OnFrame()
    {
        if (!Stage.Pointer.Held || ClickEffect is null) return;
        ClickEffect.Object.At = Stage.Pointer.At;
        ClickEffect.Play();
    }

    protected override void OnLateFrame()
    {
        CheckChallengeTime();
        RunPackClock();
    }

    public void UpdateUI()
    {
        foreach (var counter in Counters)
        {
            counter.Refresh();
            counter.Object.Shown = counter.IsDue;
        }
        ShowPackClock();
    }

    public void InvokeUIUpdate() => Data.InvokeUIUpdate();

    public override bool IsPageOpen => pages is not null && (pages.Store.Object.ShownInScene || pages.PopUp.Object.ShownInScene);

    public override void OpenSettingsPage() => LevelSettingsPage.OpenSettingsPage();
    public void CloseSettingsPage() => ZezaGameManager.CloseSettingsPage();

    public override void SetStorePageID(StorePageID storePageID) => UtilityData.StorePageID = storePageID;
    public void OpenStore() => OpenStorePage(StorePageID.EarnedCoins);

    public override void OpenStorePage() => StorePage.OpenStorePage();
    public void CloseStorePage() => ZezaGameManager.CloseStorePage();

    public void OpenStorePage(StorePageID storePageID)
    {
        SetStorePageID(storePageID);
        ZezaGameManager.OpenStorePage(); // by way of the level, so that its games stand still
    }

    void OnEarnCoinClosed()
    {
        OpenStore();
        if (Game.SilverCoinCount >= SilverToChange) ShowPopUpPage(PopUpPageID.EARN_COIN_PUZZLE_CONVERT);
    }

    public override void ShowPopUpPage(PopPageID panelID) => PopUpPage.CustomShowPopup(panelID);

    /// <summary>A beginner who has run out of gold is given free time, once.</summary>
    static bool IsPackDue => Game is { DifficultBeginner: true, DifficultyExpert: false, IsDifficultOfferUsed: false };

    public override void ShowPopUpPage(PopUpPageID popUpPageID)
    {
        bool offer = popUpPageID == PopUpPageID.NOT_ENOUGH_GOLD_COINS && IsPackDue;
        PopUpPage.CustomShowGoldPopUp(offer ? PopUpPageID.SHOW_OFFER_PACK_EXPERT : popUpPageID);
    }

    public override void ShowNeededGoldCoinCount(int neededGoldCoinCount) => ShowNeededSkipCount(neededGoldCoinCount);

    public override void ShowNeededSkipCount(int neededSkipCount)
    {
        UtilityData.WatchAdTimesCount = neededSkipCount;
        PopUpPage.SetPuzzleNeedSkipCountText($"{neededSkipCount}");
    }

    public void ShowInLevelAdPopUp() => PopUpPage.ShowInLevelAdPopUp();

    public override void ShowRewardedAds(int id)
    {
        Game.RewardedAdID = id;
        RewardedAdManager.Instance?.ShowRewardedAdsCorLevels();
    }

    public void CheckIsRateUsPop(int[] rateLevel)
    {
        if (Game.rateUs < 1 && rateLevel.Contains(Game.CurrentLevel)) Data.LoadSceneAsync(UtilityData.popSceneName, RateUsPanel);
    }

    /// <summary>The player is about to leave: his challenge is given up, his level saved.</summary>
    public void OnHome()
    {
        OnChallengeLeftAsync();
        ZezaGameManager.GoHome();
    }

    public void OnChallengeLeftAsync()
    {
        IsChallengeTimerOver = true;
        Log.Watch(Data.OnChallengeLeftAsync(), "Giving up the challenge");
    }

    public void ResetCurrentLevel()
    {
        OnChallengeLeftAsync();
        ZezaGameManager.ResetCurrentLevel();
        After(ResetSeconds, () => loadingPage.ReopenLevel());
    }

    public void SkipCurrentLevel() => ZezaGameManager.OnClickLevelSkip();
    public void SkipLevel() => Stage.Find.First<BaseLevelManager>()?.OnLevelCompleted.Raise();

    // The level's own record passes these on to the player's.
    public void ChangeNeedHintConfirmation(bool value) => ZezaGameManager.ZezaDataManager.SetNeedHintConfirmation(value);
    public void ChangeIsVoiceOverOn(bool value) => ZezaGameManager.ZezaDataManager.SetIsVoiceOverOn(value);
    public void ChangeMusicVolume(float newMusicVolume) => ZezaGameManager.ZezaDataManager.SetMusicAudioVolume(newMusicVolume);
    public void ChangeSFXVolume(float newSFXVolume) => ZezaGameManager.ZezaDataManager.SetSFXAudioVolume(newSFXVolume);
}
