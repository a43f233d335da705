using UTF;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>What a challenge's level is called: in English where it travels, in the reader's language where it is shown.</summary>
public static class ChallengeTitle
{
    const string Between = " Level ";

    public static string TargetName(int level) =>
        UtilityClass.GetLevelCategoryProperName(UtilityClass.GetCategoryFromLevelNumber(level)) + Between + Number(level);

    public static string ChapterOf(int level) => Chapter.OfLevel(level) is { } chapter ? LocalizationManager.Localize(chapter.TitleKey) : "";
    public static string LevelOf(int level) => LocalizationManager.Localize("Complete_Level", Number(level));

    public static string Of(ChallengeFriends challenge) =>
        Chapter.OfLevel(challenge.LevelNo) is null ? challenge.TargetName : $"{ChapterOf(challenge.LevelNo)} · {LevelOf(challenge.LevelNo)}";

    /// <summary>For the history, which knows no more than the name that has travelled.</summary>
    public static string Of(string targetName) =>
        targetName.Split(Between) is [var title, var number] && Array.Find(Chapter.All, chapter => chapter.Title == title) is { } known
            ? $"{LocalizationManager.Localize(known.TitleKey)} · {LocalizationManager.Localize("Complete_Level", number)}"
            : targetName;

    static int Number(int level) => UtilityClass.GetCurrentLevelNumber(UtilityClass.GetCategoryFromLevelNumber(level), level);
}
