using Orun_Plix;
using Zeza.Engine;

namespace UTF;

// What levels cost and pay. A level is numbered within its chapter here, unless it is called global.
public static partial class UtilityClass
{
    /// <summary>The keys that open a level: one for a chapter's first five until ten levels are completed anywhere, else two.</summary>
    public static int GetLevelUnlockKeyCountValue(int level) =>
        level > 5 || DataManager.Instance.levelData.CompletedLevels >= 10 ? 2 : 1;

    /// <summary>The share of a level's hint spending that is paid back when it is completed.</summary>
    public static float GetHintRewardValue() => 0.1f;

    public static int GetRandomSilverCoinRewardValue() => Stage.Current.Chance.Next(25, 50);
    public static int GetCommonSilverKeyRewardValue() => 0;

    public static int GetLevelUnlockKeyValue(int level, int chapterSize) => Scheduled(UtilityData.KeySchedule, level, chapterSize);

    /// <summary>The keys for a global level by the same schedule, which covers the first ten chapters.</summary>
    public static int GetLevelUnlockKeyValue(int globalLevel, EnumLevelCategory chapter)
    {
        if (chapter > EnumLevelCategory.Zeza10) return 0;
        var row = Chapter.All[(int)chapter];
        var size = row.LevelCount <= 20 ? 20 : 25;
        var level = globalLevel - row.Offset;
        if (level > row.LevelCount || (chapter == EnumLevelCategory.Zeza8 && level > 20)) return 0;
        return Scheduled(UtilityData.KeySchedule, Math.Min(level, size), size);
    }

    public static int CalculateKey(int level, int levelsPerKey) => (level - 1) / levelsPerKey + 1;

    public static int GetSilverKeyRewardValue(int levelIndex, int chapterSize) =>
        Scheduled(UtilityData.SilverKeySchedule, levelIndex + 1, chapterSize);

    /// <summary>The same for the first three chapters, which end a little earlier or later.</summary>
    public static int GetSilverKeyRewardValue(int levelIndex, EnumLevelCategory chapter) =>
        chapter <= EnumLevelCategory.Zeza3 && GivesSilverKeys(levelIndex, chapter)
            ? Scheduled(UtilityData.SilverKeySchedule, Math.Min(levelIndex + 1, 24), 25)
            : 0;

    /// <summary>A reward that doesn't grow, for the first five chapters.</summary>
    public static int GetSilverKeyRewardValue(int levelIndex, EnumLevelCategory chapter, int _) => GivesSilverKeys(levelIndex, chapter) ? 20 : 0;

    static bool GivesSilverKeys(int levelIndex, EnumLevelCategory chapter) =>
        levelIndex >= 0 && levelIndex < UtilityData.LevelsWithSilverKeys.ElementAtOrDefault((int)chapter);

    static int Scheduled(Dictionary<int, (int Last, int Keys)[]> schedule, int level, int chapterSize) =>
        level < 1 || !schedule.TryGetValue(chapterSize, out var steps) ? 0 : Array.Find(steps, step => level <= step.Last).Keys;
}
