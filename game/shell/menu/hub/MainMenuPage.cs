using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The hub of the main menu: turns its pages, and opens what lies over them.</summary>
public sealed partial class MainMenuPage : ListeningComponent
{
    public const int Desk = 0, Story = 1, Map = 2;
    const float TurnSeconds = 0.35f, LightsAfter = 2, ThrobberSeconds = 3;
    const int SilverWorthChanging = 10;
    const int AllGames = 1; // a tab of the news

    /// <summary>The desk with the shelves, the story page and the map: one of them is shown.</summary>
    public required List<SceneObject> menuPanels;

    public required Furniture settingsPanel, newsPanel;
    public required PiggyBank piggyBankPage;
    public required FreeSpinWheel FreeSpinWheelPage;
    public required LoadingPage loadingPage;
    public required PopUpPage popPopPage;
    public required StorePage StorePageScript;
    public required DailyGiftPage DailyGiftPage;
    public required CollectEffect GoldCoinCollectEffect;
    public required MainMenuUpdated MainMenuUpdated;
    public required SceneObject LoadingThrobber;

    /// <summary>Shown while something of today's gift can be had for nothing, and while a drawer of the pig's is full.</summary>
    public required SceneObject GiftMarker, PigMarker;

    /// <summary>Credits in the menu itself, for a scene that has them; the shelves open the scene `Credits`.</summary>
    public Furniture? creditsPanel;

    public Animator? titleAnimation;

    public List<ButtonSlideEffect> allButtonSlideEfect = [];

    /// <summary>What is switched on after the slide-in.</summary>
    public List<SceneObject> enableImgs = [];

    Sequence? turning;
    bool isPlayBtn;

    /// <summary>Which of the panels is shown, or on its way in.</summary>
    public int CurrentPanel { get; private set; }

    public bool IsTurning => turning is { Done: false };

    protected override void OnCreated()
    {
        LocalizationManager.Language = Game.currentLang; // Another may only have been tapped when the last menu ended.
        OnClickNotification();
        popPopPage.OnSignIn.Add(LoginLeaderboard);
    }

    protected override void OnShown()
    {
        Game.isPlayerInLevel = 0;
        Manager.SaveGameData();
        Follow(UpdateUi);
        Listen(Manager.openBtn, OpenStore);
        Listen(Manager.OnGoldCoinCollectEffect, OnGoldCoinCollectEffect);
        StartRoutine(WatchDailyReward());
        if (InterstitialAdManager.Instance is { } posters && posters.CheckAdAvailable()) posters.LoadIntertialAdsCor();
    }

    protected override void OnHidden() => UtilityData.mainMenuId = 0;

    protected override void OnStarted()
    {
        SlideIn();
        After(0, PosterWay.Arrive);
        AuthenticateCheck();
        StartRoutine(PrepareRewardedAd());
    }

    protected override void OnFrame()
    {
        if (IsTurning && Stage.Pointer.WentDown) turning!.Finish();
    }

    void SlideIn()
    {
        if (UtilityData.isStart)
        {
            SwitchOn();
            return;
        }
        UtilityData.isStart = true;
        foreach (var effect in allButtonSlideEfect) effect.EffectStart();
        After(LightsAfter, SwitchOn);

        void SwitchOn() => enableImgs.ForEach(thing => thing.Show());
    }

    static IEnumerator WatchDailyReward()
    {
        if (!Game.inprogress[Game.DAILYREWARD]) yield break;
        yield return Wait.Until(() => Game.LeftOf(Game.DAILYREWARD) == TimeSpan.Zero);
        Game.inprogress[Game.DAILYREWARD] = false;
    }

    static IEnumerator PrepareRewardedAd()
    {
        yield return Wait.Until(() => Settings.Current.Server != "");
        Manager.CheckInternetSpeedGood(good =>
        {
            if (!good) Log.Info("Internet speed is slow.");
            else if (Game.IsNeedToLoadAds) RewardedAdManager.Instance?.LoadRewardedAdsCor();
        });
    }

    public void UpdateUi()
    {
        GiftMarker.Shown = GiftTrack.FreeLeft > 0;
        PigMarker.Shown = PiggyBank.HasReward;
    }

    /// <summary>Slides the shown panel aside for another; a menu that has only just opened begins with it.</summary>
    public void ShowCurrentStateOfMainMenu(int id, bool atOnce = false)
    {
        if (id == CurrentPanel) return;
        turning?.Finish();
        var (from, to) = (menuPanels[CurrentPanel], menuPanels[id]);
        var aside = new Vec(Math.Sign(id - CurrentPanel) * Stage.Screen.Size.X, 0);
        CurrentPanel = id;
        to.At = aside;
        to.Show();
        turning = this.Sequence().Next(from.MoveLocalTo(-aside, TurnSeconds).With(Ease.InOutCubic))
            .Beside(to.MoveLocalTo(Vec.Zero, TurnSeconds).With(Ease.InOutCubic));
        turning.InRealTime().Then(from.Hide);
        if (atOnce) turning.Finish();
        else PageSounds.Play("page");
    }

    public void LoadLevelPanel() => ShowCurrentStateOfMainMenu(Map);

    public void OpenStorePage(StorePageID tab) => StorePageScript.OpenStorePage(tab);

    /// <summary>The player is back from a mini game.</summary>
    public void OpenStore()
    {
        LoadPuzzle();
        if (Game.SilverCoinCount >= SilverWorthChanging) showPopUp(POPUPID.EARN_COIN_EXIT);
    }

    public void LoadPuzzle() => OpenStorePage(StorePageID.EarnedCoins);
    public void showPopUp(POPUPID id) => popPopPage.ShowPopup(id);

    public void MoreGames()
    {
        if (UtilityData.moreGamesUrl != "")
        {
            showPopUp(POPUPID.MORE_GAMES_CONFIRMATION_PANEL);
            return;
        }
        newsPanel.Get<TabUI>()!.Choose(AllGames);
        LoadNewsPage();
    }

    public void LoadNewsPage() => newsPanel.Open();
    public void LoadPiggyBank() => piggyBankPage.OpenPiggyBank();
    public void LoadFreeSpinWheel() => FreeSpinWheelPage.Get<Furniture>()!.Open();
    public void OpenRefferral() => UtilityClass.AnalyticsTitleShare();
    public void LoadHomePage() => Stage.Scenes.Load(UtilityData.newMainMenuSceneName);

    public void LoadSettingsPage() => settingsPanel.Open();
    public void OpenCreditsPage() => creditsPanel?.Open();
    public void CloseCreditsPage() => creditsPanel?.Close();
    public void LoadReferralCodePage() => InvokeUIUpdate();
    public void PlayBallGlow() => titleAnimation.Alive()?.Play("Ball glow");

    public void OnGoldCoinCollectEffect(int count)
    {
        if (!StorePageScript.Active) GoldCoinCollectEffect.ScaleAndMove(InvokeUIUpdate, count); // the store has a counter of its own
    }

    public void InvokeUIUpdate() => Manager.InvokeUIUpdate();

    public void ShowLoadingThrobber()
    {
        LoadingThrobber.Show();
        CancelCalls(HideLoadingThrobber);
        After(ThrobberSeconds, HideLoadingThrobber);
    }

    public void HideLoadingThrobber() => LoadingThrobber.Hide();
    public void ClosePanel() => HideLoadingThrobber();

    /// <summary>Goes on with the level that was played last, whichever chapter is on the desk.</summary>
    public void PlayButton()
    {
        if (isPlayBtn) return;
        isPlayBtn = true;
        After(0, () =>
        {
            isPlayBtn = false;
            UtilityClass.CheckPromotionForEnterLevels();
            if (!Chapter.IsLevelOut(Game.CurrentLevel)) return;
            Game.CurrentLevelCategory = Chapter.OfLevel(Game.CurrentLevel)!.Category;
            MainMenuUpdated.LoadLevel(Game.CurrentLevel);
        });
    }
}
