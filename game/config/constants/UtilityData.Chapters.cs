using Orun_Plix;

namespace UTF;

// What the menu and the level pages know of chapters besides the catalogue.
public static partial class UtilityData
{
    public const EnumLevelCategory CurrentCategory = EnumLevelCategory.Zeza21; // of the first start
    public const int comingSoon = 50;
    public const int totalLevels = 1000; // places for best times

    /// <summary>The levels that ship with the game and are never downloaded.</summary>
    public static readonly int[] offlineLevels = [396];

    public static readonly List<ChapterDataPart> partTwoChapters =
    [
        new(EnumLevelCategory.Zeza3, 27, 50),
        new(EnumLevelCategory.Zeza5, 20, 35),
        new(EnumLevelCategory.Zeza18, 16, 35),
        new(EnumLevelCategory.Zeza30, 11, 20),
    ];

    public static readonly List<EnumLevelCategory> newCategory = [];
    public static readonly List<EnumLevelCategory> offWalkthroughCategory = []; // no walkthrough button

    public static readonly int[] totalAchievementsText = Array.ConvertAll(Chapter.All, c => c.AchievementCount);
}
