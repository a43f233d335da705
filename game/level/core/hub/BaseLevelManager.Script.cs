using System.Collections;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza_Common;

// What level scripts and scene data ask of the hub.
public partial class BaseLevelManager
{
    /// <summary>Keeps a key of the level's script: it finds it there when the level is opened again. An empty one is no key.</summary>
    public void AddCustomStringToSaveData(string customValue)
    {
        if (customValue == "" || IsKeySaved(customValue)) return;
        SaveManager.LevelData.customSave.Add(customValue);
        Save();
    }

    public static bool IsKeySaved(string key) => key != "" && SaveManager.LevelData.customSave.Contains(key);

    public void RemoveCustomStringFromSaveData(string customValue)
    {
        if (SaveManager.LevelData.customSave.Remove(customValue)) Save();
    }

    /// <summary>Ends the level, for scenes without a script that does.</summary>
    public void EndLevel() => OnLevelCompleted.Raise();

    /// <summary>Does what follows a finished step; letting the next animation play is left to the animations.</summary>
    public void DoNextOnComplete(DoNextOnComplete doNextOnComplete, int nextID, float delayTime)
    {
        switch (doNextOnComplete)
        {
            case Zeza_Common.DoNextOnComplete.CloseZS: ZoomShotManager.CloseCurrentZoomShot(delayTime); break;
            case Zeza_Common.DoNextOnComplete.OpenZS: ZoomShotManager.OpenNewZoomShot(nextID, delayTime); break;
            case Zeza_Common.DoNextOnComplete.CloseIP: InnerPanelManager.CloseCurrentInnerPanel(delayTime); break;
            case Zeza_Common.DoNextOnComplete.OpenIP: InnerPanelManager.OpenNewInnerPanel(nextID, delayTime); break;
        }
    }

    /// <summary>Shows a text for a moment, given by its key.</summary>
    public void ShowAlphaText(string text) => AlphaTextManager.Alive()?.ShowAlphaText(text);
    public void ShowAlphaTextOnce(string text) => ShowAlphaText(text);

    /// <summary>Shows a full-screen ad after a task, with a notice before it, if one is due.</summary>
    public void OnShowTaskAd() => StartRoutine(ShowTaskAd());

    IEnumerator ShowTaskAd()
    {
        if (CurrentActiveChallenge.IsInChallenge || !UtilityClass.CheckCanPlayInterstitialAd() || !UtilityClass.isIntertitialAdsAvailable()) yield break;
        DataManager.Instance.Alive()?.OnShowInLevelAd.Raise();
        yield return Wait.Seconds(1.5f);
        UtilityClass.PlayInterstitialAdInLevel();
    }

    /// <summary>Shows the level's fastest players, once in a level.</summary>
    public void OnShowLeaderboard()
    {
        if (CurrentActiveChallenge.IsInChallenge || DataManager.Instance.Alive() is not { } player) return;
        int level = player.gameData.CurrentLevel;
        if (!player.GetIsFirstTaskAlreadyShownTask(level)) return; // It answers whether it is still to be shown.
        player.SetFirstTaskShown(level);
        getTopInLeaderBoard.Alive()?.Loadtop3Player();
    }
}
