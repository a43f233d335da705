/*
 * Checks how levels open, complete and unlock, when levels and chapters count as released, and how
 * saved progress fits a chapter that has grown. Each test starts a game of its own, sets the
 * chapter's arrays or the current level directly, calls the data methods that the game uses, and
 * compares the arrays afterwards. A level's place in its chapter's arrays is its number less that
 * of the chapter's first level, so 398 is at place 2 of chapter 21.
 */
using Orun_Plix;
using UTF;

namespace Zeza.Tests;

public class LevelStateTests
{
    // Chapter 21 holds the levels 396 to 415; the first five are shown here.
    [Theory] // states and marks before, what the player does, states and marks after, where "continue" leads
    [InlineData("12222", "00000", "open 396", "42222", "00000", 396)]
    [InlineData("12222", "00000", "open 396, complete 396", "31222", "30000", 397)]
    [InlineData("33122", "33000", "open 396, complete 396", "31122", "33000", 397)] // a replay opens the completed next level again
    [InlineData("33122", "33000", "open 397, open 398", "34422", "33000", 398)]
    [InlineData("12222", "00000", "unlock 399", "12212", "00000", 396)]
    [InlineData("34122", "30000", "unlock 397", "34122", "30000", 396)]
    [InlineData("12222", "00000", "open 20, unlock 20, complete 20", "12222", "00000", 396)] // a level of another chapter
    public void Levels_change_as_the_player_gets_on(string before, string marks, string steps, string after, string marksAfter, int next)
    {
        using var run = new GameRun();
        var data = run.Data;
        data.gameData.CurrentLevelCategory = EnumLevelCategory.Zeza21;
        var chapter = data.levelData[EnumLevelCategory.Zeza21];
        // Each character becomes its digit, so "12222" opens the first level and leaves the next
        // four at 2. Places after the fifth keep what a new game gives them.
        for (var i = 0; i < 5; i++) (chapter.LevelState[i], chapter.LevelCompleted[i]) = (before[i] - '0', marks[i] - '0');

        foreach (var step in steps.Split(", "))
        {
            var level = int.Parse(step.Split(' ')[1]);
            if (step.StartsWith("open")) data.SetCurrentLevelOnOpen(level);
            // Completing and unlocking take no level as an argument, so the number has to be in
            // these fields before either is called. Opening gets it directly and comes first,
            // while CurrentLevel still names the level before.
            data.gameData.CurrentLevel = data.gameData.currentLevelForPurchase = level;
            if (step.StartsWith("complete")) data.UpdateLevelStateOnComplete();
            if (step.StartsWith("unlock")) data.EnableLevel();
        }
        Assert.Equal((after, marksAfter, next),
            (string.Concat(chapter.LevelState.Take(5)), string.Concat(chapter.LevelCompleted.Take(5)), chapter.CurrentLevel));
    }

    [Fact]
    public void The_last_level_of_a_chapter_opens_no_other()
    {
        using var run = new GameRun();
        run.Data.gameData.CurrentLevelCategory = EnumLevelCategory.Zeza21;
        run.Data.SetCurrentLevelOnOpen(415);
        run.Data.gameData.CurrentLevel = 415;
        run.Data.UpdateLevelStateOnComplete();
        // The chapter ends at 415, yet its current level moves on to 416. Code that uses it as an
        // index must expect a number one past the end.
        Assert.Equal(416, run.Data.levelData[EnumLevelCategory.Zeza21].CurrentLevel);
        Assert.Equal(1, run.Data.GetTotalLevelsCompleted());
    }

    [Fact]
    public void A_level_is_out_with_its_scene_and_a_chapter_with_its_first_level()
    {
        using var run = new GameRun();
        var (chapter, before) = (Chapter.All[1], run.Data.GetTotalLevelsCount());
        void Add(int level)
        {
            var folder = Directory.CreateDirectory(Path.Combine(run.DataFolder, $"{level}")).FullName;
            File.WriteAllText(Path.Combine(folder, $"Zeza_{level}.scene"), "<scene/>");
            run.Stage.Content.AddFolder(folder);
        }

        // The later level comes first, to show that 28 counts as released by itself while the
        // chapter isn't out until 26, its first level, is there. The total then grows by two, as
        // 27 is still missing.
        Add(28);
        Assert.Equal((false, 1, false, true), (chapter.IsOut, chapter.Released, run.Data.CheckIsLevelAdded(28), run.Data.CheckIsLevelAdded(27)));
        Add(26);
        Assert.Equal((true, before + 2), (chapter.IsOut, run.Data.GetTotalLevelsCount()));
    }

    [Fact]
    public void Progress_stays_when_a_chapter_has_grown()
    {
        using var run = new GameRun();
        var chapter = run.Data.levelData[EnumLevelCategory.Zeza2];
        (chapter.CurrentLevel, chapter.LevelState, chapter.LevelCompleted) = (1, [3, 3, 3], [3, 3, 3]);
        run.Data.levelData.GoldCoinsSpent = [7, 8];
        run.Data.SetNewLevelData();
        // The three finished levels stay, the first new one is opened with 1, and those after it
        // get 2. Both arrays grow to 26 places, but the added ones don't count as completed, so
        // that number stays 3.
        Assert.Equal([3, 3, 3, 1, 2, 2], chapter.LevelState.Take(6));
        Assert.Equal((26, 26, 3, 26), (chapter.LevelState.Length, chapter.LevelCompleted.Length, chapter.CompletedLevels, chapter.CurrentLevel));
        Assert.Equal([7, 8, 0], run.Data.levelData.GoldCoinsSpent.Take(3));
    }
}
