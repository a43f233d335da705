using System.Collections;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The host in every mini game's scene: it keeps the game's progress, brings the shell, and is all that the game knows of it.</summary>
[Order(-100)]
public sealed partial class EarnedCoinsPuzzleManager : Component
{
    /// <summary>Names the game's file.</summary>
    public required string CurrentPuzzleName;

    /// <summary>Names the game in scores.</summary>
    public MiniGameType.MiniGameName minigameName;

    public SceneEvent OnPuzzleReset = new(), OnPuzzleContinue = new(), OnPuzzleNext = new(), OnPuzzlePlay = new(), OnPuzzlePause = new();
    public SceneEvent GiveHintsWatchAds = new();

    /// <summary>The bridge; missing in the scene's first frame, and then nothing is passed on.</summary>
    public ZezaEarnCoinManager? EarnCoinManager { get; private set; }

    // In a challenge no file is read, and the record in memory may be another game's: then this one plays on a blank that is never saved.
    EarnedCoinsPuzzleManagerData Record => OwnsRecord ? SaveManager.EarnedCoinsPuzzleManagerData : field ??= new();
    bool OwnsRecord => SaveManager.EarnedCoinsPuzzleManagerData.currentPuzzleName == CurrentPuzzleName;

    BaseEarnCoinManager? Shell => EarnCoinManager.Alive()?.BaseEarnCoinManager;

    /// <summary>A page lies over the game.</summary>
    public static bool IsCovered => PageKeys.Topmost?.Get<Furniture>() is not null;

    protected override void OnCreated()
    {
        // A scene that a developer opens by itself has had no hub to say which game it is.
        if (Array.Find(MiniGame.All, game => game.Scene == Object.Scene.Name) is { } known)
            (UtilityData.dailyPuzzleState, Stage.Screen.Portrait) = (known.State, known.IsDownloadable);

        if (OwnsRecord || CurrentActiveChallenge.IsInChallenge) return;
        SaveManager.LoadEarnedCoinsPuzzleState(CurrentPuzzleName);
        SaveManager.EarnedCoinsPuzzleManagerData.currentPuzzleName = CurrentPuzzleName;
        Save();
    }

    protected override void OnStarted() => StartRoutine(BringShell());

    IEnumerator BringShell()
    {
        yield return Wait.Frame;
        var bridge = Stage.Content.Template(BaseZezaCommonClass.EarnedCoinsPuzzleManagerPath).Copy<ZezaEarnCoinManager>(Object, copy =>
        {
            copy.Name = "Zeza Earn Coin Manager";
            if (DataManager.Instance != null) return;
            // Without the player's records there is nobody to pay.
            var alone = copy.Get<ZezaEarnCoinManager>()!;
            alone.BaseEarnCoinManager?.Object.Hide();
            alone.BaseEarnCoinManager = null;
        });
        EarnCoinManager = bridge;
        bridge.InitializeEarnCoinManager();
        bridge.PuzzleReset.Add(PuzzleReset);
        bridge.PuzzleContine.Add(PuzzleContinue);
        bridge.PuzzlePlay.Add(PuzzlePlay);
        bridge.PuzzlePause.Add(PuzzlePause);
        bridge.GiveHintsWatchAds.Add(GiveHintWatchAds);
        bridge.OnPuzzleNext.Add(onPuzzleNext);
        GoOnWithWin();
    }

    public int GetCurrentEarnedCoinsPuzzleState() => Record.currentPuzzleState;

    public void SaveCurrentEarnedCoinsPuzzleState(int puzzleState)
    {
        Record.currentPuzzleState = puzzleState;
        Save();
    }

    public void AddCustomStringToSaveData(string customValue)
    {
        if (Record.customSave.Contains(customValue)) return;
        Record.customSave.Add(customValue);
        Save();
    }

    public void RemoveCustomStringFromSaveData(string customValue)
    {
        if (Record.customSave.Remove(customValue)) Save();
    }

    void Save()
    {
        if (OwnsRecord) SaveManager.SaveEarnedCoinsPuzzleData(CurrentPuzzleName);
    }

    public void PuzzleReset()
    {
        OnPuzzleReset.Raise();
        if (DataManager.Instance.Alive() is not { } data) return;
        var lives = data.gameData.lifeLeftBallShooterGame;
        if (UtilityClass.IsInLifeLeft(UtilityData.dailyPuzzleState)) lives.lifeleft = Math.Max(0, lives.lifeleft - 1);
        data.InvokeUIUpdate();
    }

    public void PuzzleContinue()
    {
        OnPuzzleContinue.Raise();
        EndWin();
    }

    public void onPuzzleNext() => OnPuzzleNext.Raise();
    public void PuzzlePlay() => OnPuzzlePlay.Raise();
    public void PuzzlePause() => OnPuzzlePause.Raise();
    public void GiveHintWatchAds() => GiveHintsWatchAds.Raise();

    /// <summary>Wins and shows it at once, for what the game's table pays for the progress that is saved now.</summary>
    public void ShowCoinCollectEffect(float delayTime) => EarnCoinManager.Alive()?.AddCoinAndAnimate(Record.currentPuzzleState, delayTime);

    /// <summary>Offers so many stars; a game that marks its levels has the saved one marked.</summary>
    public void ShowCoinCollectEffect(int coinValue, float delayTime) => Shell?.AddCoinAndAnimate(coinValue, Record.currentPuzzleState, delayTime);

    public void Skip() => ShowCoinCollectEffect(delayTime: 2);
    public void GiveCoinsRuntime(int coinValue) => Shell?.AddCoinAndAnimateRuntime(coinValue);
    public void GiveCoinsRuntime(int coinValue, SceneObject from) => Shell?.AddCoinAndAnimateRuntime(coinValue, from);
    public int GetStarCount() => Shell?.GetStarCount() ?? 0;
    public void AddStar(int star) => Shell?.AddStar(star);
    public bool reduceCoinCount(int coinValue, int PuzzleId) => Shell?.CoinReduce(coinValue, PuzzleId) ?? false;

    /// <summary>Spends gold, if there is enough.</summary>
    public bool reduceCoinCountOfMini(int coinValue, int PuzzleId) => Shell?.reduceCoinCount(coinValue, PuzzleId) ?? false;

    public void MiniGameLevelCompleted(int level, int puzzleID) => Shell?.MiniGameLevelCompleted(level, puzzleID);
    public void SaveMiniGameCompletedNew(int level) => Shell?.SaveMiniGameCompletedNew(level);

    /// <summary>The text that tells on the panel why a try was lost; without one the panel has words of its own.</summary>
    public string LossKey = "";

    public void ShowCurrentPuzzleResetPanel() => EarnCoinManager.Alive()?.ShowPuzzleResetPanel();
    public void ShowCurrentPuzzleOutOfMovesPanel() => EarnCoinManager.Alive()?.ShowPuzzleOutOfMovesPanel();
    public void ShowCurrentPuzzleRestartPanel() => EarnCoinManager.Alive()?.ShowPuzzleRestartPanel();
    public void OpenStorePanel(int id) => Shell?.OpenStorePanel(id);

    public void LoadIntertitialAds(int level) => Shell?.LoadIntertitialAds(level);
    public void LoadCommonRewardedAd() => Shell?.LoadCommonRewardedAd();
    public void ShowBannerAds(MiniGameBannerPos bannerPos) => Shell?.ShowBannerAd(bannerPos);
    public void HideBannerAds() => Shell?.HideBannerAd();
    public void LoadLink(string link) => Shell?.LoadLink(link);
    public void GoHome() => Shell?.GoHome();
}
