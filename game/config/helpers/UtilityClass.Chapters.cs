using Orun_Plix;
using Zeza.Engine;

namespace UTF;

/// <summary>Small helpers that the whole game shares; they keep no state.</summary>
/// <remarks>A chapter is given by its index, a level by its number through all chapters unless the name says otherwise.</remarks>
public static partial class UtilityClass
{
    public static int GetFirstLevelNumberFromCategory(int category) => Chapter.Find(category)?.FirstLevel ?? 0;

    /// <summary>The level's number within the chapter; it isn't checked whether the level belongs to it.</summary>
    public static int GetCurrentLevelNumberFromCategory(int category, int level) => Chapter.Find(category) is { } c ? level - c.Offset : 0;

    public static int ReturnCurrentLevelFromCatagory(GameData game) =>
        Chapter.Find((int)game.CurrentLevelCategory) is { } c ? game.CurrentLevel - c.Offset : 1;

    /// <summary>The index of the chapter that holds the level; the first one's for a number that no level has.</summary>
    public static int GetCategoryFromLevelNumber(int level) => Chapter.OfLevel(level)?.Index ?? 0;

    /// <summary>First and last level of a chapter, here given by its number from 1.</summary>
    public static (int First, int Last) GetChapterStartEndIndex(int number) =>
        Chapter.Find(number - 1) is { } c ? (c.FirstLevel, c.LastLevel) : (0, 0);

    /// <summary>How many levels the chapter shows. Chapter 27 shows the ten that it will begin with.</summary>
    public static int GetTotalNoOfLevels(int category) =>
        category == (int)EnumLevelCategory.Zeza27 ? 10 : Chapter.Find(category)?.LevelCount ?? 0;

    public static int GetTotalNoOfLevelCompleted(int category, LevelData levels) => Progress(category, levels)?.CompletedLevels ?? 0;

    public static bool CheckItIsLastLevelOfCategory(int category, int level) => Chapter.Find(category)?.LastLevel == level;

    public static int[]? GetLevelStateArrayLevelState(int category, LevelData levels) => Progress(category, levels)?.LevelState;
    public static int[]? GetLevelStateArrayLevelStars(int category, LevelData levels) => Progress(category, levels)?.LevelStars;
    public static int[]? GetLevelStateArrayLevelCompleted(int category, LevelData levels) => Progress(category, levels)?.LevelCompleted;
    public static int GetCurrentLevelFromCategoryValue(int category, LevelData levels) => Progress(category, levels)?.CurrentLevel ?? 1;

    public static ChapterState GetChapterState(int category) => Chapter.Find(category)?.State ?? ChapterState.Intermediate;
    public static string GetLevelCategoryProperName(int category) => Chapter.Find(category)?.Title ?? "";
    public static bool CheckIsChapterAvailable(int category) => Chapter.Find(category)?.IsOut == true;
    public static bool CheckIsLevelAvailable(int level) => Chapter.IsLevelOut(level);
    public static bool IsComingSoonLevel(int level) => level > UtilityData.comingSoon;
    public static bool IsNewCategory(int category) => UtilityData.newCategory.Contains((EnumLevelCategory)category);

    /// <summary>Whether the chapter is the second part of a story.</summary>
    public static bool IsCategoryAvailable(int category) => GetChapterData(category) is not null;

    public static ChapterDataPart? GetChapterData(int category) =>
        UtilityData.partTwoChapters.Find(part => (int)part.levelCategory == category);

    /// <summary>The level's number as challenges and boards show it: most second parts go on counting where the first part stops.</summary>
    public static int GetCurrentLevelNumber(int category, int level) =>
        category == (int)EnumLevelCategory.Zeza18
            ? level - Chapter.All[category - 1].Offset
            : GetCurrentLevelNumberForWalkThrough(category, level);

    /// <summary>The number that a level has on the page after it: the second part of a story goes on counting where the first stops.</summary>
    public static int ShownNumber(int category, int level) =>
        GetCurrentLevelNumberFromCategory(category, level) + (GetChapterData(category)?.startLevel - 1 ?? 0);

    /// <summary>The number under which the level's walkthrough is found.</summary>
    public static int GetCurrentLevelNumberForWalkThrough(int category, int level) =>
        (EnumLevelCategory)category is EnumLevelCategory.Zeza3 or EnumLevelCategory.Zeza5
            ? level - Chapter.All[category - 1].Offset
            : GetCurrentLevelNumberFromCategory(category, level);

    /// <summary>Whether times also go to the hosted leaderboards; the level is numbered within its chapter.</summary>
    public static bool IsHostedLeaderboardChapter(int category, int levelId) => (EnumLevelCategory)category switch
    {
        EnumLevelCategory.Zeza9 => true,
        EnumLevelCategory.Zeza10 => levelId >= 20,
        >= EnumLevelCategory.Zeza11 and <= EnumLevelCategory.Zeza39 => true,
        _ => false,
    };

    /// <summary>How many of the chapter's achievements the player has.</summary>
    public static int CompletedAchievement(int category) =>
        Chapter.Find(category) is { } c ? AcheivementCheck(c.FirstAchievement, c.FirstAchievement + c.AchievementCount - 1) : 0;

    /// <summary>How many achievements the player has between two indices, both included.</summary>
    public static int AcheivementCheck(int start, int end) =>
        DataManager.Instance.gameData.achievementData.allAchievements.Skip(start).Take(end - start + 1).Count(reached => reached);

    /// <summary>The player's best time for a level in whole seconds, 0 when there is none.</summary>
    public static int GetBestTimeCompletion(int level) =>
        DataManager.Instance.gameData.bestTimeCompletions.ElementAtOrDefault(level - 1)?.bestTimeCompletion ?? 0;

    public static int NoOfLevelsCompleted(int[] marks) => marks.Count(mark => mark == UtilityData.COMPLETED_STATE);

    /// <summary>The ratings with one of them replaced.</summary>
    public static string SetChapterRatingString(string? input, int index, char newValue)
    {
        if (string.IsNullOrEmpty(input))
        {
            Log.Error("Input string is null or empty.");
            return "";
        }
        if (index < 0 || index >= input.Length)
        {
            Log.Error("Index out of range.");
            return input;
        }
        var changed = ChangeCharacterOfString(input, index, newValue);
        Log.Info($"Updated char at index {index}: {newValue}");
        Log.Info("Final string: " + changed);
        return changed;
    }

    static ChapterProgress? Progress(int category, LevelData levels) => Chapter.Find(category) is null ? null : levels.Chapters[category];
}
