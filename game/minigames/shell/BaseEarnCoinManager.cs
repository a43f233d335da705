using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The edge of the screen where a banner lies.</summary>
public enum MiniGameBannerPos { Top, Bottom }

/// <summary>All that a mini game can ask of the shell, and all that the shell tells it.</summary>
public abstract class BaseEarnCoinManager : Component
{
    public readonly SceneEvent OnPuzzleReset = new(), OnPuzzleContinue = new(), OnPuzzlePlay = new(), OnPuzzlePause = new(), OnPuzzleNext = new();

    /// <summary>A poster has been watched for the game.</summary>
    public readonly SceneEvent GiveHintsWatchAds = new();

    public abstract void InitialzeManager();
    public abstract void UpdateUi();

    /// <summary>Counts a level as won, by what the game's table pays for this progress or with so many stars. Nothing of it is shown yet.</summary>
    public abstract void Win(int progress);
    public abstract void Win(int stars, int progress);

    /// <summary>Offers the stars of the level that was won.</summary>
    public abstract void ShowWin();

    /// <summary>Both at once.</summary>
    public abstract void AddCoinAndAnimate(int PuzzleID, float delayTime);
    public abstract void AddCoinAndAnimate(int coinValue, int PuzzleID, float delayTime);

    /// <summary>Pays at once, in the games that pay while they run.</summary>
    public abstract void AddCoinAndAnimateRuntime(int coinValue);
    public abstract void AddCoinAndAnimateRuntime(int coinValue, SceneObject from);

    /// <summary>Spends gold, if there is enough.</summary>
    public abstract bool reduceCoinCount(int coinValue, int PuzzleID);
    public abstract bool CoinReduce(int coinValue, int PuzzleID);
    public abstract int GetStarCount();
    public abstract void AddStar(int star);

    public abstract void MiniGameLevelCompleted(int level, int puzzleID);
    public abstract void SaveMiniGameCompletedNew(int levelIndex);

    public abstract void ShowPuzzleResetPanel();
    public abstract void ShowPuzzleOutOfMovesPanel();
    public abstract void ShowPuzzleRestartPanel();
    public abstract void OpenStorePanel(int id);

    public abstract void LoadIntertitialAds(int levelIndex);
    public abstract void LoadCommonRewardedAd();
    public abstract void ShowBannerAd(MiniGameBannerPos pos);
    public abstract void HideBannerAd();
    public abstract void LoadLink(string link);

    /// <summary>Closes the books, and ends a game that lies over the menu.</summary>
    public abstract void OpenHomePage();

    /// <summary>Opens the menu in place of the game.</summary>
    public abstract void GoHome();
}
