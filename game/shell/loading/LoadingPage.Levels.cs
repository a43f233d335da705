using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The level that ships with the game, levels that are downloaded, and the credits.
public sealed partial class LoadingPage
{
    const float LeastWait = 1; // seconds, for what needs no download
    const int SecondAttemptPercent = 30;

    static int Language => Math.Max(1, Game.currentLanguage);

    /// <summary>Loads the level that the player has entered, in the way that fits it.</summary>
    public void LoadCurrentLevel()
    {
        LevelNumber = Game.CurrentLevel;
        showLoadingPage(UtilityClass.CheckIsCurrentIsOffline(LevelNumber) ? UtilityData.LOADLEVELOFFLINEID : UtilityData.LOADLEVELONLINEID);
    }

    /// <summary>Loads the level anew that the player is in. A friend's challenge may have led him into a locked one: that stays closed.</summary>
    public void ReopenLevel()
    {
        if (Data.IsLocked(Game.CurrentLevel))
        {
            Stage.Scenes.Load(UtilityData.newMainMenu);
            return;
        }
        Data.SetCurrentLevelOnOpen(Game.CurrentLevel);
        LoadCurrentLevel();
    }

    public void LoadOfflineLevel() => Begin(() => LoadLevelAsynCC(UtilityClass.GetCurrentSceneName(Game.CurrentLevel)));
    public void LoadAddressableScene() => Begin(() => CheckCatalogs(UtilityClass.GetZezaAddressableKeyForLevel(LevelNumber)));
    public void LoadCreditPage() => Begin(() => OpenOwnScene("Credits", add: true));

    IEnumerator LoadLevelAsynCC(string levelSceneName)
    {
        ForgetLevelTexts();
        yield return LocalizationManager.LoadDictionaryCoroutine(Language, Game.CurrentLevel);
        yield return OpenOwnScene(levelSceneName, add: false, AsyncDownloadNextLevel);
    }

    IEnumerator OpenOwnScene(string name, bool add, Action? opened = null)
    {
        Stage.Scenes.Expect(name);
        scene = (name, 0);
        yield return Wait.RealSeconds(LeastWait);
        yield return OpenScene(name, add, opened);
    }

    IEnumerator CheckCatalogs(string key)
    {
        int level = LevelNumber;
        var texts = new LevelTexts(level);
        yield return texts.Fetch();
        if (texts.Failure != LoadFailure.None)
        {
            Fail(texts.Failure);
            yield break;
        }

        var fetch = FetchOf(key, SecondAttemptPercent);
        DownloadedLevels.Begun(level);
        try { yield return fetch.Run(); }
        finally { DownloadedLevels.Ended(level); }
        if (!fetch.Good)
        {
            Fail(fetch.Failure);
            yield break;
        }
        if (fetch.Bytes > 0) ReportDownload(level, fetch.SecondAttempt);

        double end = Stage.Time.RealNow + ReadAhead.Patience;
        var words = texts.GetLanguageData(Language);
        while (words is null && Stage.Time.RealNow < end) // a virus scanner may have the new file
        {
            yield return Wait.RealSeconds(ReadAhead.Pause);
            words = texts.GetLanguageData(Language);
        }
        if (words is null)
        {
            Fail(LoadFailure.Held);
            yield break;
        }
        ForgetLevelTexts();
        LocalizationManager.MergeDictionaries(words);
        Log.Info("Localization data loaded. Dictionary count: " + words.Count);
        yield return OpenScene(key, add: false, AsyncDownloadNextLevel, failed: spoiled =>
        {
            if (spoiled) DownloadedLevels.Delete(level);
            AsyncDownloadNextLevel();
        });
    }

    // A text that is known stays: those of the level before, or of an older copy of this one, have to go first.
    static void ForgetLevelTexts() => LocalizationManager.Load(Language);

    static void ReportDownload(int level, bool fromSecondServer)
    {
        Log.Info("FOLDER NAME : " + Data.RetrieveDeleteFolderData(level));
        if (fromSecondServer) UtilityClass.AnalyticsLoadCloudServer();
        else UtilityClass.AnalyticsLoadOrunServer();
        AddressableDownloadManager.Instance?.OnZezaLevelDownloadCompleted.Raise(level);
    }

    /// <summary>Lets the next level of the chapter come while this one is played; the manager knows only those that are out.</summary>
    public static void AsyncDownloadNextLevel() =>
        AddressableDownloadManager.Instance?.OnStartDownloadZezaLevel((int)Game.CurrentLevelCategory + 1, Game.CurrentLevel + 1, false);
}
