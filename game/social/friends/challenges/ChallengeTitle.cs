using UTF;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>What a challenge's level is called: in English where friends read the same, else in the player's language.</summary>
public static class ChallengeTitle
{
    public static string TargetName(int level) =>
        $"{UtilityClass.GetLevelCategoryProperName(UtilityClass.GetCategoryFromLevelNumber(level))} Level {Number(level)}";

    public static string ChapterOf(int level) => Chapter.OfLevel(level) is { } chapter ? LocalizationManager.Localize(chapter.TitleKey) : "";
    public static string LevelOf(int level) => LocalizationManager.Localize("Complete_Level", Number(level));

    static int Number(int level) => UtilityClass.GetCurrentLevelNumber(UtilityClass.GetCategoryFromLevelNumber(level), level);
}
