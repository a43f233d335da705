/*
 * Brings a single level to the disk, for the player or as one step of a chapter, and deletes one.
 * Both kinds of download go through StartLevel, which notes the start and runs at most one routine
 * per level. That routine ends by raising completed or failed. The chapter routine shares the set
 * of running levels: it waits until its level has left the set, then checks that it is here.
 */
using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

// Single levels, each with its texts.
public sealed partial class AddressableDownloadManager
{
    /// <summary>
    /// The shared content's 0 to 100 percent is squeezed into 0 to 15 on the bar of a level fetched
    /// by itself.
    /// </summary>
    const int CommonPercentOfLevel = 15;

    // The levels that a routine of this manager is bringing.
    readonly HashSet<int> ZezaDownloadLevelHandles = [];

    /// <param name="bLog">The player asked for it: that it has come is reported, unless what levels share had to come from the second server.</param>
    public void OnStartDownloadZezaLevel(int chapterIndex, int levelIndex, bool bLog)
    {
        if (ZezaKeyPaths.GetValueOrDefault(chapterIndex)?.ContainsKey(levelIndex) != true) return;
        Log.Info($"DEV : Downloading Zeza Level: {levelIndex} {chapterIndex}");
        StartLevel(chapterIndex, levelIndex, CurrentDownloadType.LevelOnly, bLog);
    }

    void StartLevel(int chapter, int level, CurrentDownloadType type, bool bLog)
    {
        DownloadedLevels.Begun(level);
        Data.SaveGameData();
        OnZezaLevelDownloadStarted.Raise(level);
        // Add returns false while the level is already on its way: no second routine starts, and
        // the running one keeps its own type and bLog.
        if (ZezaDownloadLevelHandles.Add(level)) StartRoutine(OnDownloadZezaLevel(chapter, level, type, bLog));
    }

    IEnumerator OnDownloadZezaLevel(int chapter, int level, CurrentDownloadType type, bool bLog)
    {
        string? failure = null;
        // For a whole chapter, the chapter's routine has fetched the shared content before it
        // starts the first level.
        if (type == CurrentDownloadType.LevelOnly)
            yield return OnDownloadZezaCommonFile(type,
                percent => OnZezaLevelDownloadProgress.Raise((level, ContentFetch.RemapToInteger(percent, 0, 100, 0, CommonPercentOfLevel))),
                common =>
                {
                    if (!common.Good) failure = CommonFailed;
                    if (common.SecondAttempt) bLog = false;
                });

        var fetch = new ContentFetch(ZezaKeyPaths[chapter][level])
        {
            Progress = download =>
            {
                ReportChapter(chapter, level, download.Percent);
                OnZezaLevelDownloadProgress.Raise((level, download.Percent));
            },
            Attempted = done => Log.Info(done switch
            {
                { Good: false } => $"DEV : Failed To Download Level {level} {Again(done)}{type}",
                { Bytes: 0 } => $"DEV : Level {level} {type} Already Downloaded",
                _ => $"DEV : Successfully Downloaded Zeza Level {level} {Again(done)}{type}",
            }),
        };
        if (failure is null)
        {
            yield return new LevelTexts(level).Fetch(); // if they don't come now, the loading page asks for them again
            Log.Info($"DEV : Start Downloading Level {level} {type}");
            yield return fetch.Run();
            if (!fetch.Good) failure = LevelFailed;
        }

        // Must happen on failure too: the chapter routine polls this set, and a number left in it
        // would also keep the level from being started again.
        ZezaDownloadLevelHandles.Remove(level);
        DownloadedLevels.Ended(level);
        if (failure is null)
        {
            OnZezaLevelDownloadCompleted.Raise(level);
            // Zero bytes mean that the level was already there, so no download is counted.
            if (bLog && fetch.Bytes > 0) OnAnalyticsDownloadLevel(level);
            yield break;
        }
        // Stops the chapter's routine as well, so that it doesn't go on to the next level.
        if (type == CurrentDownloadType.FullChapter) FailChapter(chapter, failure);
        OnZezaLevelDownloadFailed.Raise((level, failure));
    }

    public void DeleteZezaLevel(int chapterIndex, int level)
    {
        // Also makes sure that ZezaKeyPaths has the chapter, so the lookup below can't fail on its
        // key.
        if (!MayDeleteIn(chapterIndex)) return;
        if (!Game.DownloadedZezaLevels.Contains(level)) Log.Info("DEV : Level not downloaded: " + level);
        else if (Game.DownloadingZezaLevels.Contains(level)) Log.Info("DEV : Level is still downloading: " + level);
        else if (ZezaKeyPaths[chapterIndex].ContainsKey(level))
        {
            Log.Info("DEV : Deleting Zeza Level " + level);
            DownloadedLevels.Delete(level);
            OnZezaLevelDownloadCompleted.Raise(level);
            Log.Info("DEV : Deleted Zeza Level " + level);
            OnAnalyticsDeleteLevel(level);
        }
    }
}
