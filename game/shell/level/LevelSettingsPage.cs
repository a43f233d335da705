using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The settings over a running level, and the ways out of it.</summary>
public sealed class LevelSettingsPage : BaseSettingsPage
{
    const float DimmestScreen = 0.3f;

    public GameManager GameManager = null!;
    public required Button LevelsButton, RateUsButton, SupportButton, ReloadAssetsButton;
    public required Toggle HintPopUpButton, VoiceOverButton;
    public Slider? brightnessSlider;

    static DataManager Data => DataManager.Instance;
    static GameData Game => Data.gameData;
    static int Category => (int)Game.CurrentLevelCategory;
    static int LevelInChapter => UtilityClass.GetCurrentLevelNumberFromCategory(Category, Game.CurrentLevel);
    static int Percent => (int)SaveManager.LevelData.currentLevelProgress;

    protected override ZezaGameManager Level => GameManager.ZezaGameManager;

    Furniture Furniture => Get<Furniture>()!;

    protected override void OnStarted()
    {
        base.OnStarted();
        LevelsButton.OnClick.Add(() => Leave(GoToLevelsPage));
        StoreButton.OnClick.Add(OpenStorePage);
        HomeButton.OnClick.Add(() => Leave(GoHome));
        RateUsButton.OnClick.Add(RateUs);
        SupportButton.OnClick.Add(Support);
        ResetButton.OnClick.Add(() => GameManager.PopUpPage.AskBefore(ResetLevel, Questions.Restart));
        ReloadAssetsButton.OnClick.Add(ReloadAssets);
        HintPopUpButton.OnChanged.Add(GameManager.ChangeNeedHintConfirmation);
        VoiceOverButton.OnChanged.Add(GameManager.ChangeIsVoiceOverOn);
        brightnessSlider?.OnChanged.Add(Data.SetBrightness);
        brightnessSlider?.Minimum = DimmestScreen;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        VoiceOverButton.Ticked = Data.GetIsVoiceOverOn();
        HintPopUpButton.Ticked = Data.GetNeedHintConfirmation();
        brightnessSlider?.Value = Stage.Device.Brightness;
        RateUsButton.Object.Shown = UtilityData.rateUsUrl != "";
        SupportButton.Object.Shown = UtilityData.HasCommunity;
        SkipLevelButton?.Object.Shown = !CurrentActiveChallenge.IsInChallenge; // or a challenge could be won without playing
    }

    public void OpenSettingsPage() => Furniture.Open();

    public override void CloseSettingsPage()
    {
        Furniture.Close();
        GameManager.CloseSettingsPage();
    }

    void Leave(Action way)
    {
        if (Questions.Loss is { } loss) GameManager.PopUpPage.AskBefore(way, loss);
        else way();
    }

    public void GoHome()
    {
        GameManager.OnHome();
        UtilityClass.AnalyticsLevelExitToHomeEvent(Category, LevelInChapter, Percent);
        Stage.Scenes.Load(UtilityData.newMainMenu);
    }

    public void GoToLevelsPage()
    {
        UtilityData.mainMenuId = 1;
        UtilityClass.AnalyticsLevelExitToLevelsEvent(Category, LevelInChapter, Percent);
        GoHome();
    }

    public void OpenStorePage()
    {
        CloseSettingsPage();
        GameManager.OpenStorePage(UtilityData.StorePageID);
    }

    public void RateUs()
    {
        UtilityClass.AnalyticsRateUs();
        Links.Open(UtilityData.rateUsUrl);
    }

    public void Support() => GameManager.PopUpPage.ShowPopup(POPUPID.COMMUNITYPAGE);

    public void ResetLevel()
    {
        Furniture.Page.Get<Group>()!.Interactable = false; // nothing that is done from here on would be kept
        GameManager.ResetCurrentLevel();
        Data.ResetFirstTaskShown(Game.CurrentLevel);
    }

    /// <summary>Fetches the level's bundle and texts anew; never while the copy that is here may be the only one to be had.</summary>
    public void ReloadAssets()
    {
        if (ContentFetch.Obstacle != LoadFailure.None)
        {
            Data.NoInternetPopUp.Raise();
            return;
        }
        GameManager.ZezaGameManager.GoHome(); // Only saves: a friend's challenge goes on.
        Stage.Scenes.Load("ReloadAssets");
    }

    // For developers: no key of the page does these.

    /// <summary>Ends the level as completed; its board gets a time of some quarter of an hour.</summary>
    public void LevelSkip()
    {
        UtilityData.LEVEL_SKIPED = 1;
        Stage.Find.First<BaseLevelManager>()?.Debug_CompleteLevel();
    }

    public void CompleteTask()
    {
        Stage.Find.First<TaskManager>()?.Debug_ShowCompletedTask();
        CloseSettingsPage();
    }

    /// <summary>Logs who is tenth on the level's board.</summary>
    public void Load()
    {
        if (LevelBoard.OfChapter is { } board) Log.Watch(LoadPlayers(board.Id), "Reading a board");
    }

    static async Task LoadPlayers(string LeaderboardId)
    {
        Log.Info(LeaderboardId);
        if (await Data.GetScoresPlayers(LeaderboardId) is not { } page) return;
        Log.Info(page.Results.ElementAtOrDefault(9) is { } tenth
            ? $"10th Player: {tenth.PlayerName}, Score: {(long)tenth.Score}"
            : "Less than 10 players available in the leaderboard.");
    }
}
