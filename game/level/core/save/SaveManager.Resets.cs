namespace Zeza_Common;

// What begins anew when a level is completed, skipped or restarted.
public static partial class SaveManager
{
    /// <summary>Begins all records anew in memory, as for a friend's challenge; no file changes.</summary>
    public static void ResetAllStaticData()
    {
        level.Record = new();
        timers.Record = new();
        hints.Record = new();
        differences.Record = new();
        hiddenGameHints.Record = new();
        silver.Record = new();
        earnedCoins.Record = new();
    }

    /// <summary>Begins a level anew: its own record, and its entries in those of the chapter. What it has won for good stays.</summary>
    public static void ResetLevelData(string folderName, string levelName)
    {
        if (!LevelRun.Keeps(folderName, levelName)) return;
        level.Record = new();
        SaveLevelData(folderName, levelName);
        ResetLevelTimer(folderName, levelName);
        ResetLevelHintData(folderName, levelName);
        ResetHiddenGameHintData(folderName, levelName);
    }

    public static void ResetLevelTimer(string folderName, string levelName)
    {
        LoadTimerData(folderName);
        RemoveFirst(LevelTimerData.JSONLevelTimer, entry => entry.key == levelName);
        SaveTimerData(folderName);
    }

    public static void ResetLevelHintData(string folderName, string levelName)
    {
        LoadHintData(folderName);
        RemoveFirst(LevelHintData.JSONShownHint, entry => entry.key == levelName);
        SaveHintData(folderName);
    }

    public static void ResetHiddenGameHintData(string folderName, string levelName)
    {
        LoadHiddenGameHintData(folderName);
        RemoveFirst(LevelHiddenGameHintData.JSONShownHint, entry => entry.key == levelName);
        SaveHiddenGameHintData(folderName);
    }

    public static void ResetLevelSilverManagerData(string folderName, string levelName)
    {
        LoadSilverManagerData(folderName);
        RemoveFirst(LevelSilverManagerData.JSONCoins, entry => entry.key == levelName);
        RemoveFirst(LevelSilverManagerData.JSONKeys, entry => entry.key == levelName);
        SaveSilverManagerData(folderName);
    }

    /// <summary>Forgets the level's win in memory; the file follows with the next win of the chapter.</summary>
    public static void ResetSpotDifference(string folderName, string levelName)
    {
        LoadSpotDifferenceData(folderName);
        LevelSpotDifference.JSONSpotDifference.Remove(levelName);
    }

    static void RemoveFirst<T>(List<T> list, Predicate<T> match)
    {
        if (list.FindIndex(match) is >= 0 and var index) list.RemoveAt(index);
    }
}
