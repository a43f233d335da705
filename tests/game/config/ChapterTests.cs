/*
 * Pins down how level numbers, counted through the whole catalogue from 1 to 780, map to 39
 * chapters and back. The boundaries stand here in a table of their own, so that the game's lookups
 * are compared with independent numbers. Chapters count from 0 as categories, but from 1 in
 * GetChapterStartEndIndex. Further tests cover the numbering of divided chapters, the count of
 * completed levels and the names of achievements.
 */
using Orun_Plix;
using UTF;

namespace Zeza.Tests;

public class ChapterTests
{
    /// <summary>
    /// Forty boundaries for 39 chapters: an entry is the last level before the chapter of that
    /// index, and the next entry is that chapter's last level. Index 2 gives 51 and 75, so the
    /// chapter holds levels 52 to 75.
    /// </summary>
    static readonly int[] Offsets =
    [
        0, 25, 51, 75, 94, 110, 135, 155, 180, 200, 225, 250, 260, 280, 290, 310, 330, 345, 365, 375,
        395, 415, 435, 455, 475, 495, 515, 535, 555, 575, 585, 605, 625, 650, 675, 695, 715, 735, 755, 780,
    ];

    [Fact]
    public void Every_level_has_one_number_in_one_chapter()
    {
        for (var chapter = 0; chapter < 39; chapter++)
        {
            Assert.Equal((Offsets[chapter] + 1, Offsets[chapter + 1]), UtilityClass.GetChapterStartEndIndex(chapter + 1));
            for (var level = Offsets[chapter] + 1; level <= Offsets[chapter + 1]; level++)
            {
                Assert.Equal(chapter, UtilityClass.GetCategoryFromLevelNumber(level));
                Assert.Equal(level - Offsets[chapter], UtilityClass.GetCurrentLevelNumberFromCategory(chapter, level));
                Assert.Equal(level == Offsets[chapter + 1], UtilityClass.CheckItIsLastLevelOfCategory(chapter, level));
            }
        }
    }

    [Fact]
    public void What_is_outside_the_catalogue_has_an_answer_too()
    {
        Assert.All([0, -5, 781], level => Assert.Equal(0, UtilityClass.GetCategoryFromLevelNumber(level)));
        // This lookup counts from 1, so 0 and 40 are the nearest misses; those below count from 0
        // and miss at -1 and 39.
        Assert.All([0, 40], chapter => Assert.Equal((0, 0), UtilityClass.GetChapterStartEndIndex(chapter)));
        Assert.All([-1, 39], chapter =>
        {
            Assert.Equal(0, UtilityClass.GetCurrentLevelNumberFromCategory(chapter, 5));
            var game = new GameData { CurrentLevelCategory = (EnumLevelCategory)chapter };
            Assert.Equal(1, UtilityClass.ReturnCurrentLevelFromCatagory(game));
            Assert.Equal(ChapterState.Intermediate, UtilityClass.GetChapterState(chapter));
            Assert.Equal("", UtilityClass.GetLevelCategoryProperName(chapter));
            Assert.Null(UtilityClass.GetLevelStateArrayLevelState(chapter, new LevelData()));
            Assert.False(UtilityClass.IsHostedLeaderboardChapter(chapter, 20));
        });
    }

    /// <summary>
    /// Level 52 is the first of its chapter; after the 26 levels of the chapter before, it becomes
    /// 27. Level 346 follows 15 levels and is 16 in challenges, but its walkthrough starts again at
    /// 1.
    /// </summary>
    [Theory] // chapter, level, number in challenges, number of the walkthrough
    [InlineData(EnumLevelCategory.Zeza3, 52, 27, 27)]
    [InlineData(EnumLevelCategory.Zeza5, 95, 20, 20)]
    [InlineData(EnumLevelCategory.Zeza18, 346, 16, 1)]
    [InlineData(EnumLevelCategory.Zeza30, 576, 1, 1)]
    [InlineData(EnumLevelCategory.Zeza21, 415, 20, 20)]
    public void Second_parts_go_on_counting(EnumLevelCategory chapter, int level, int inChallenges, int inWalkthroughs)
    {
        Assert.Equal(inChallenges, UtilityClass.GetCurrentLevelNumber((int)chapter, level));
        Assert.Equal(inWalkthroughs, UtilityClass.GetCurrentLevelNumberForWalkThrough((int)chapter, level));
    }

    [Fact]
    public void Completed_levels_are_counted_within_the_chapter()
    {
        var levels = new LevelData();
        Assert.Equal(0, levels.CompletedLevels);
        // This chapter has ten levels (251 to 260), so the eleventh entry doesn't count, nor does
        // the 1: three remain. The single 3 of the other chapter brings the total to 4.
        levels[EnumLevelCategory.Zeza12].LevelCompleted = [3, 3, 0, 1, 0, 0, 0, 0, 0, 3, 3];
        levels[EnumLevelCategory.Zeza1].LevelCompleted = [3];
        Assert.Equal(3, UtilityClass.GetTotalNoOfLevelCompleted((int)EnumLevelCategory.Zeza12, levels));
        Assert.Equal(4, levels.CompletedLevels);
    }

    [Fact]
    public void Achievements_have_one_name_each()
    {
        Assert.Equal(53, UtilityData.AchievementsNames.Distinct().Count());
        Assert.Equal("An_Hour_for_Sale_1", UtilityData.AchievementsNames[0]);
        Assert.Equal("The_Harbour_Without_a_Sea_2_5", UtilityData.AchievementsNames[42]);
        Assert.Equal("Finder_10", UtilityData.AchievementsNames[52]);
    }
}
