using UTF;
using static Zeza_Common.LocalizationManager;

namespace Orun_Plix;

/// <summary>One of the 115 achievements as the player reads of it. Its index is its number minus one.</summary>
public sealed record Achievement(int Index)
{
    public static readonly Achievement[] All = [.. Enumerable.Range(0, 115).Select(index => new Achievement(index))];

    /// <summary>What a list shows: those that the player has, and those that he can reach, the next one first. Chapters that he hasn't begun come last.</summary>
    public static IEnumerable<Achievement> Listed => All.Where(one => one.Reached || one.CanBeReached).OrderBy(one => one.IsForLater).ThenBy(one => one.StepsLeft);

    public int Number => Index + 1;

    /// <summary>Its name at the games service.</summary>
    public string Id => $"zeza-achievement-{Number:000}";

    public bool Reached => DataManager.Instance.gameData.achievementData.allAchievements[Index];

    /// <summary>The chapter it belongs to; none for the ten common ones.</summary>
    public Chapter? Chapter => Array.Find(Chapter.All, c => Index >= c.FirstAchievement && Index < c.FirstAchievement + c.AchievementCount);

    public string Name => Chapter is { } chapter
        ? Localize("Achievement_Name", Localize(chapter.TitleKey), Localize($"Achievement_{Kind}", Level?.Level ?? 0))
        : Localize($"Achievement_{Number}");

    public string Text => Localize(Chapter is null ? $"Achievement_{Number}_Text" : $"Achievement_{Kind}_Text", Level?.Level ?? 0);

    /// <summary>How far the player has come on the way to one that is counted.</summary>
    public string Progress => !Reached && Counted is { } rule ? $"{rule.Count(DataManager.Instance.gameData.achievementData)}/{rule.Needed}" : "";

    AchievementRules.CountRule? Counted => Array.Find(AchievementRules.Counts, rule => rule.Number == Number);
    AchievementRules.LevelRule? Level => Array.Find(AchievementRules.Levels, rule => rule.Number == Number);

    string Kind => Level switch
    {
        { Within45Minutes: true } => "Quick",
        not null => "Level",
        _ when Number == AchievementRules.SingleDay => "Day",
        _ when AchievementRules.WholeChapters.ContainsValue(Number) => "Chapter",
        _ => "Secret",
    };

    bool CanBeReached => Chapter is { } chapter
        ? Kind != "Secret" && Chapter.IsLevelOut(chapter.Offset + (Level?.Level ?? 1))
        : Counted is not null;

    bool IsForLater => Chapter is { } chapter && !DataManager.Instance.levelData[chapter.Category].IsAnyBegun;

    // So many levels, gifts, turns and so on are still missing.
    int StepsLeft
    {
        get
        {
            if (Counted is { } rule) return (rule.Needed - rule.Count(DataManager.Instance.gameData.achievementData)) / rule.Step;
            if (Chapter is not { } chapter) return 0;
            var progress = DataManager.Instance.levelData[chapter.Category];
            return Level is { } level
                ? Enumerable.Range(0, level.Level).Count(index => !progress.IsCompleted(index))
                : progress.LevelState.Count(UtilityData.LOCK_STATE);
        }
    }
}
