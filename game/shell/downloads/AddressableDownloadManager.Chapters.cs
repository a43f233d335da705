using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

// Whole chapters: one level after the other.
public sealed partial class AddressableDownloadManager
{
    const int CommonPercentOfChapter = 5;

    /// <summary>For each chapter on its way, how many of its levels have come.</summary>
    public readonly Dictionary<int, int> ZezaChapterLevelCount = [];

    readonly Dictionary<int, Routine> ZezaDownloadChapterHandles = [];

    public void OnStartDownloadZezaChapter(int chapterIndex)
    {
        if (ZezaChapterLevelCount.ContainsKey(chapterIndex))
        {
            Log.Info($"DEV : Chapter Already Downloading: {chapterIndex}");
            return;
        }
        if (ZezaKeyPaths.GetValueOrDefault(chapterIndex) is not { Count: > 0 })
        {
            Log.Info($"DEV : Chapter Index Not Found In ZezaKeyPaths: {chapterIndex}");
            ForgetChapter(chapterIndex);
            return;
        }
        Log.Info($"DEV : Downloading Zeza Chapter: {chapterIndex}");
        ZezaChapterLevelCount[chapterIndex] = 0;
        Game.DownloadingZezaChapters.AddOnce(chapterIndex);
        ZezaDownloadChapterHandles[chapterIndex] = StartRoutine(OnDownloadFullChapter(chapterIndex));
        Data.SaveGameData();
        OnZezaChapterDownloadStarted.Raise(chapterIndex);
    }

    IEnumerator OnDownloadFullChapter(int chapter)
    {
        const CurrentDownloadType type = CurrentDownloadType.FullChapter;
        yield return Wait.Frame; // until its handle is noted
        // This and each level have routines of their own: one may be running already, and it goes on when the chapter is cancelled.
        bool hasCommon = false;
        yield return StartRoutine(OnDownloadZezaCommonFile(type,
            percent => OnZezaChapterDownloadProgress.Raise((chapter, ContentFetch.RemapToInteger(percent, 0, 100, 0, CommonPercentOfChapter))),
            common => hasCommon = common.Good));
        if (!hasCommon)
        {
            FailChapter(chapter, CommonFailed);
            yield break;
        }

        bool lastHadToCome = false;
        foreach (int level in ZezaKeyPaths[chapter].Keys)
        {
            lastHadToCome = !DownloadedLevels.IsHere(level);
            StartLevel(chapter, level, type, bLog: false);
            // In real time: the game stands still while its window has no focus.
            while (ZezaDownloadLevelHandles.Contains(level)) yield return Wait.RealSeconds(0.1f);
            if (!DownloadedLevels.IsHere(level)) // it was on its way by itself
            {
                FailChapter(chapter, LevelFailed);
                yield break;
            }
            ReportChapter(chapter, level, 100);
            ZezaChapterLevelCount[chapter]++;
        }

        Log.Info($"DEV : Successfully Downloaded All Zeza Levels in {chapter} {type}");
        Game.DownloadedZezaChapters.AddOnce(chapter);
        ForgetChapter(chapter);
        Data.SaveGameData();
        OnZezaChapterDownloadCompleted.Raise(chapter);
        if (lastHadToCome) OnAnalyticsDownloadChapter(chapter);
    }

    // The level that the chapter waits for fills its own share of the bar.
    void ReportChapter(int chapter, int level, int percent)
    {
        var levels = ZezaKeyPaths[chapter];
        if (!ZezaChapterLevelCount.TryGetValue(chapter, out int done) || levels.IndexOfKey(level) != done) return;
        int share = 100 / levels.Count;
        OnZezaChapterDownloadProgress.Raise((chapter, ContentFetch.RemapToInteger(percent, 0, 100, done * share, (done + 1) * share)));
    }

    public void CancelZezaChapter(int chapterIndex) => FailChapter(chapterIndex, CommonFailed);

    void FailChapter(int chapter, string reason)
    {
        ForgetChapter(chapter);
        OnZezaChapterDownloadFailed.Raise((chapter, reason));
    }

    // Also ends its routine, at that routine's next wait. The record is saved when something else is.
    void ForgetChapter(int chapter)
    {
        if (ZezaDownloadChapterHandles.Remove(chapter, out var routine)) routine.Stop();
        ZezaChapterLevelCount.Remove(chapter);
        Game.DownloadingZezaChapters.Remove(chapter);
    }

    public void DeleteZezaChapter(int chapterIndex)
    {
        if (!MayDeleteIn(chapterIndex)) return;
        if (!Game.DownloadedZezaChapters.Contains(chapterIndex))
        {
            Log.Info("DEV : Chapter not downloaded: " + chapterIndex);
            return;
        }
        Log.Info("DEV : Deleting Zeza Chapter " + chapterIndex);
        foreach (int level in ZezaKeyPaths[chapterIndex].Keys)
        {
            DownloadedLevels.Delete(level);
            OnZezaLevelDownloadCompleted.Raise(level);
        }
        OnZezaChapterDownloadCompleted.Raise(chapterIndex);
        Log.Info("DEV : Deleted Zeza Chapter " + chapterIndex);
        OnAnalyticsDeleteChapter(chapterIndex);
    }
}
