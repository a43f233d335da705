using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The shell around every mini game: counters, panels, pay, posters, and the way home.</summary>
public sealed partial class EarnCoinManager : BaseEarnCoinManager
{
    const float TurningSeconds = 0.5f;

    public required Button Home, ResetBtn, OutOfMovesBtn;
    public Button? RestartBtn;

    /// <summary>Holds Home and the counters; its place is the window's upper left corner.</summary>
    public required SceneObject Corner;
    public required Label StarText, GoldCoinText;

    /// <summary>Shows the silver.</summary>
    public required Label GoldText;

    public required Furniture ResetPanelObj, OutOfMovesObj;
    public Furniture? RestartPanelObj;

    /// <summary>They say why a try was lost, if the game tells it.</summary>
    public LocalizeText? ResetTitle, RestartTitle;

    /// <summary>The store panel, and the button that leads there when no moves are left.</summary>
    public required Furniture EarnedCoins10Objs;
    public required SceneObject MoreMoves;

    internal bool GoingHome { get; private set; }

    static DataManager Data => DataManager.Instance;
    static GameData Game => Data.gameData;
    static int State => UtilityData.dailyPuzzleState;

    protected override void OnEnabled()
    {
        UtilityData.isEarnedPuzzleLoaded = true;
        MoreMoves.Shown = MiniGame.Current is { SellsMoves: true };
        Data.OnUIUpdate.Add(UpdateUi);
        UpdateUi();
    }

    protected override void OnDisabled()
    {
        UtilityData.isEarnedPuzzleLoaded = false;
        Data.OnUIUpdate.Remove(UpdateUi);
    }

    protected override void OnFrame()
    {
        var room = Stage.Screen.Shown;
        Corner.CanvasAt = new Vec(-room.X, room.Y) / 2;
        // In an upright window a board reaches further down, and the panel must not cover the loss's cause.
        ResetPanelObj.Object.At = new Vec(0, room.Y > room.X ? -150 : 0);
    }

    public override void InitialzeManager()
    {
        Home.OnClick.Add(Leave);
        collect.OnClick.Add(CollectValue);
        foreach (var again in (Button?[])[ResetBtn, OutOfMovesBtn, RestartBtn]) again?.OnClick.Add(PuzzleReset);
    }

    public override void UpdateUi()
    {
        StarText.Text = $"{Game.TotalStarCount}";
        GoldCoinText.Text = $"{Game.GoldCoinCount}";
        GoldText.Text = $"{Game.SilverCoinCount}";
        UiUpdate();
    }

    public void UiUpdate()
    {
        oldCoinText.Text = $"{collectValue}";
        TimerUi();
        UpdateTimer();
    }

    public override void ShowPuzzleResetPanel() => ShowLoss(ResetPanelObj, ResetTitle);
    public override void ShowPuzzleOutOfMovesPanel() => ShowLoss(OutOfMovesObj);
    public override void ShowPuzzleRestartPanel() => ShowLoss(RestartPanelObj, RestartTitle);
    public override void OpenStorePanel(int id) => EarnedCoins10Objs.Open();

    void ShowLoss(Furniture? panel, LocalizeText? title = null)
    {
        if (Host is { LossKey: not "" and var cause }) title?.LocalizationKey = cause;
        if (winPanel is not { Active: true, Closing: false }) panel?.Open();
    }

    void CloseLosses()
    {
        foreach (var panel in (Furniture?[])[ResetPanelObj, OutOfMovesObj, RestartPanelObj]) panel?.Close();
    }

    public void PuzzleReset()
    {
        CloseLosses();
        OnPuzzleReset.Raise();
    }

    public void PuzzleContinue() => OnPuzzleContinue.Raise();
    public override void LoadLink(string link) => Links.Open(link);

    /// <summary>What Escape does, also from a loss's panel.</summary>
    public void AskToLeave() => Data.AskToLeave();

    /// <summary>What the Home button does. Below a game that was added, the menu is still there.</summary>
    public void Leave()
    {
        OpenHomePage();
        if (Object.Scene == Stage.Scenes.Main) GoHome();
    }

    public override void OpenHomePage()
    {
        TakeWinAlong();
        UtilityData.InMinigame = false;
        HideBannerAd();
        Data.InvokeUIUpdate();
        SaveTimer();
        LoadingPage.ReleaseloadedScene();
        UtilityClass.AnalyticsEarnedCoinPuzzleEntry(UtilityData.currentPuzzleName);
    }

    // Who leaves has won that level, whether its last move is still being seen, or his stars wait on the panel or are flying.
    void TakeWinAlong()
    {
        if (collect.Interactable && Host?.KeptStars > 0) CollectValue();
        OffPanel();
    }

    public override void GoHome()
    {
        if (!GoingHome) StartRoutine(WayHome());
    }

    public void HomeScene() => GoHome();

    IEnumerator WayHome()
    {
        (GoingHome, UtilityData.InMinigame) = (true, false);
        Data.EnableMiniGameLoading();
        HideBannerAd();
        if (!UtilityData.DisableIronsourceAds) yield return Wait.Seconds(TurningSeconds);
        UtilityData.SetPortrait = false;
        Data.SetLandscape();
        if (!UtilityData.DisableIronsourceAds) yield return Wait.Seconds(TurningSeconds);
        Stage.Scenes.LoadInBackground(UtilityData.newMainMenuSceneName, loaded: () =>
        {
            Data.DisbleMiniGameLoading();
            HideBannerAd();
        });
    }
}
