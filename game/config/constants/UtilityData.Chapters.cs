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

    /// <summary>How players like each chapter, as long as the server hasn't told.</summary>
    public static readonly string[] ratingText =
    [
        "4.6", "4.7", "4.7", "4.1", "4.1", "4.5", "4.3", "4.5", "4.6", "4.2", "4.5", .. Enumerable.Repeat("4.6", 29),
    ];

    /// <summary>How many have seen the first chapters.</summary>
    public static readonly string[] viewersText =
    [
        "234,972", "133,633", "130,268", "121902", "79566", "362,013", "80,804", "6,424", "3361", "5060", "5295", "2002",
    ];
}
