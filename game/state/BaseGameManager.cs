using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The shell's pages and rewards as a running level asks for them.</summary>
/// <remarks>Level/Hud brings it into each level of the game. A level runs without the shell if its scene has another hud, as small ones for tests do; then the pages in level/core/pages serve.</remarks>
public abstract class BaseGameManager : Component
{
    /// <summary>Ends the level.</summary>
    /// <param name="id">0 completed, 1 skipped.</param>
    /// <param name="timer">The seconds played.</param>
    public abstract void LoadCongratulationsPage(int id, float timer);

    /// <summary>Whether the store or a question lies over the level.</summary>
    public abstract bool IsPageOpen { get; }

    public abstract void OpenSettingsPage();

    /// <summary>Opens the store on the tab that was set last.</summary>
    public abstract void OpenStorePage();

    public abstract void ShowPopUpPage(PopPageID panelID);
    public abstract void ShowPopUpPage(PopUpPageID popUpPageID);

    /// <summary>Tells the next panel how much the player lacks.</summary>
    public abstract void ShowNeededGoldCoinCount(int neededGoldCoinCount);
    public abstract void ShowNeededSkipCount(int neededSkipCount);

    /// <summary>Plays an ad; what it pays depends on the id.</summary>
    public abstract void ShowRewardedAds(int id);

    public abstract void SetStorePageID(StorePageID storePageID);

    // What the player spent in this level.
    public abstract void OnHintUsed();
    public abstract void OnCoinUsed(int addCoinUsed);

    // What the player earned in this level.
    public abstract void OnGoldCoinCollectEffect(int goldCoinAmount, bool showEffect);
    public abstract void OnSilverCoinCollectEffect(int silverCoinAmount, bool showEffect);
    public abstract void OnSilverKeyCollectEffect(int silverKeyAmount, bool showEffect);

    /// <summary>Whether this level has already paid its reward for completion.</summary>
    public abstract bool OnLevelRewarded();

    public abstract void OnGoldCoinCollectEffectMove(int goldCoinAmount);
}
