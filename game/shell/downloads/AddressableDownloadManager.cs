using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Downloads chapters and levels ahead of play, and deletes them; chapters count from 1 here.</summary>
public sealed partial class AddressableDownloadManager : Lasting<AddressableDownloadManager>
{
    const string CommonFailed = "Zeza Common File Download Failed", LevelFailed = "Zeza Level Download Failed";

    /// <summary>Whether a level is fetched with its whole chapter, or by itself.</summary>
    public enum CurrentDownloadType { FullChapter, LevelOnly }

    /// <summary>For each chapter the content keys of its levels that are out, in their order.</summary>
    public readonly Dictionary<int, SortedList<int, string>> ZezaKeyPaths = [];

    // "Completed" is also raised for what was deleted: either way its widget has to look again.
    public readonly SceneEvent<int> OnZezaChapterDownloadStarted = new(), OnZezaChapterDownloadCompleted = new();
    public readonly SceneEvent<int> OnZezaLevelDownloadStarted = new(), OnZezaLevelDownloadCompleted = new();
    public readonly SceneEvent<(int Number, float Percent)> OnZezaChapterDownloadProgress = new(), OnZezaLevelDownloadProgress = new();
    public readonly SceneEvent<(int Number, string Reason)> OnZezaChapterDownloadFailed = new(), OnZezaLevelDownloadFailed = new();

    // Widgets ask through these for the page that asks the player.
    public readonly SceneEvent<int> ShowDownloadChapterPopUp = new();
    public readonly SceneEvent<(int Chapter, string Size)> ShowDeleteChapterPopUp = new();
    public readonly SceneEvent<(int Chapter, int Level)> ShowDownloadLevelPopUp = new(), ShowDeleteLevelPopUp = new();

    static DataManager Data => DataManager.Instance;
    static GameData Game => Data.gameData;

    protected override void OnStarted()
    {
        foreach (var chapter in Chapter.All) ZezaKeyPaths[chapter.Index + 1] = GetZezaPaths(chapter.Index + 1);
        DownloadedLevels.FollowTheDisk();
        foreach (int chapter in Game.DownloadingZezaChapters.ToArray()) OnStartDownloadZezaChapter(chapter);
    }

    public static SortedList<int, string> GetZezaPaths(int chapter) =>
        new(DownloadedLevels.LevelsOf(chapter).ToDictionary(level => level, UtilityClass.GetZezaAddressableKeyForLevel));

    // What all levels share comes first, and fills the first few percent of a bar.
    static IEnumerator OnDownloadZezaCommonFile(CurrentDownloadType type, Action<int> progress, Action<ContentFetch> ended)
    {
        Log.Info($"DEV : Started Downloading Zeza Common File {type}");
        var fetch = new ContentFetch(UtilityData.commonAssetsKey)
        {
            Progress = fetch => progress(fetch.Percent),
            Attempted = done => Log.Info(done switch
            {
                { Good: false } => $"DEV : Failed To Download Zeza Common File {Again(done)}{type}",
                { Bytes: 0 } => "DEV : Zeza Common File Already Downloaded",
                _ => $"DEV : Successfully Downloaded Zeza Common File {Again(done)}{type}",
            }),
        };
        yield return fetch.Run();
        ended(fetch);
    }

    static string Again(ContentFetch fetch) => fetch.SecondAttempt ? "Again " : "";

    bool MayDeleteIn(int chapter)
    {
        if (ZezaChapterLevelCount.ContainsKey(chapter)) Log.Info("DEV : Chapter is still downloading: " + chapter);
        else if (!ZezaKeyPaths.ContainsKey(chapter)) Log.Error("DEV : Chapter index not found in ZezaKeyPaths: " + chapter);
        else return true;
        return false;
    }

    public void OnAnalyticsDownloadChapter(int chapter) => UtilityClass.AnalyticsChapterBundleDownload(chapter);
    public void OnAnalyticsDownloadLevel(int level) => UtilityClass.AnalyticsLevelBundleDownload(level);
    public void OnAnalyticsDeleteChapter(int chapter) => UtilityClass.AnalyticsChapterBundleDelete(chapter);
    public void OnAnalyticsDeleteLevel(int level) => UtilityClass.AnalyticsLevelBundleDelete(level);
}
