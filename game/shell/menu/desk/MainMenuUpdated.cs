using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The desk of the main menu: the chapter that is being played, and the ways into it.</summary>
public sealed partial class MainMenuUpdated : ListeningComponent
{
    public required MainMenuPage mainMenuPage;
    public required MainMenuLevels mainMenuLevels;
    public required LevelSelectionManager levelSelectionManager;

    public required Picture CurrentChapterImg, progressImg;
    public required LocalizeText CurrentChapterTitle;
    public required Label progressText;

    /// <summary>Opens the map.</summary>
    public required Button Continue;

    /// <summary>On the key that plays the chapter's current level: whether it begins or goes on, and from where.</summary>
    public required LocalizeText PlayText;
    public required SceneObject HalfDone;
    public required Label HalfDoneText;

    /// <summary>Shown on the store's button while friends have left something there.</summary>
    public required SceneObject StoreMarker;

    static Chapter Current => Chapter.All[(int)Game.CurrentLevelCategory];

    protected override void OnShown()
    {
        Follow(SetCategory);
        Follow(StartOfflineMiniGamewStatus);
        Listen(Manager.MiniGamesDownloadStatusChecker, StartOfflineMiniGamewStatus);
        Listen(Manager.OnLevelUnlocked, levelSelectionManager.OpenNextLevelOnUnlock);
        Listen(Manager.SignInCompleted, CloseCommonLoginPanel);
    }

    protected override void OnStarted()
    {
        SetSocialButtons();
        StartFuncNotification();
        ShowNotificationInCertainTime();
        BannerAdsManager.Instance?.HideBannerAd();
    }

    /// <summary>Puts the current chapter on the desk, unless a mini game stands there.</summary>
    public void SetCategory()
    {
        mainMenuLevels.ShowCurrent(Game.MiniGameIndex == -1 ? Current : null);
        if (Game.MiniGameIndex != -1) return;
        foreach (var part in (Component[])[progressText, progressImg, Continue]) part.Object.Show();
        ShowWhereItGoesOn();
        int completed = Manager.levelData[Current.Category].CompletedLevels, total = UtilityClass.GetTotalNoOfLevels(Current.Index);
        progressText.Text = $"{completed}/{total}";
        progressImg.Fill = (float)completed / total;
        CurrentChapterTitle.LocalizationKey = Current.TitleKey;
        SetImg();
    }

    void ShowWhereItGoesOn()
    {
        var progress = Manager.levelData[Current.Category];
        int level = progress.CurrentLevel;
        HalfDone.Shown = Chapter.OfLevel(level) == Current && progress.IsHalfDone(level - Current.FirstLevel);
        PlayText.LocalizationKey = HalfDone.Shown ? "Menu_GoOn" : "Menu_Play";
        if (HalfDone.Shown) HalfDoneText.Text = $"{SaveManager.PercentOf(Current.Category, level)}%";
    }

    public void SetImg() => CurrentChapterImg.Image = Stage.Images.Load(Current.Thing);

    public void ContinuBtnFunc() => mainMenuLevels.OpenZezaLevelSelectionPage(Current.Category);
    public void ContinuBtnFuncNew() => ContinuBtnFunc();
    public void PlayFunc() => ContinuBtnFunc();

    public void OnClickPlayContinueLevel()
    {
        int level = Manager.levelData[Current.Category].CurrentLevel;
        if (Chapter.OfLevel(level) != Current || !Chapter.IsLevelOut(level)) ContinuBtnFunc();
        else LoadLevel(level);
    }

    public void LoadLevel(int levelNumber) => levelSelectionManager.OpenLevel(levelNumber);

    public void openStore() => mainMenuPage.OpenStorePage(StoreMarker.Shown ? StorePageID.EarnedCoins : StorePageID.Coin);

    /// <summary>For developers: completes the first chapter but for its last level.</summary>
    public void LevelCompleted()
    {
        Array.Fill(Manager.levelData[EnumLevelCategory.Zeza1].LevelCompleted, UtilityData.COMPLETED_STATE, 0, 24);
        Manager.SaveLevelData();
    }
}
