using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// How the player gets on from level to level. Every change goes to the chapter that is open; levels are global numbers.
public sealed partial class DataManager
{
    public override int GetCurrentLevel() => gameData.CurrentLevel;

    public override void SetCurrentLevel(int currentLevel)
    {
        gameData.CurrentLevel = currentLevel;
        SaveGameData();
    }

    /// <summary>Lets the player into a level: all that is counted from now on belongs to it.</summary>
    public void EnterLevel(int level)
    {
        SetCurrentLevelOnOpen(level);
        gameData.CurrentLevel = gameData.currentlyPlayingLevel = level;
        gameData.isPlayerInLevel = 1;
        SaveGameData();
    }

    /// <summary>Marks a level as being played; "continue" leads there from now on.</summary>
    public void SetCurrentLevelOnOpen(int level)
    {
        if (FindInChapter(level) is var (chapter, index))
        {
            chapter.CurrentLevel = level;
            chapter.LevelState[index] = UtilityData.CURRENTLY_PLAYING_STATE;
        }
        SaveLevelData();
        GooglePlaySaveManager.SaveGame();
    }

    /// <summary>Notes that the current level is completed, and opens the next one of the chapter.</summary>
    public void UpdateLevelStateOnComplete()
    {
        if (FindInChapter(gameData.CurrentLevel) is var (chapter, index))
        {
            chapter.LevelCompleted[index] = UtilityData.COMPLETED_STATE;
            chapter.LevelState[index] = UtilityData.COMPLETED_STATE;
            // Whatever it was: that it was completed before, the other array tells.
            if (index + 1 < chapter.LevelState.Length) chapter.LevelState[index + 1] = UtilityData.UNLOCK_STATE;
            chapter.CurrentLevel++;
        }
        SaveLevelData();
    }

    /// <summary>Whether a level has to be paid for before it opens.</summary>
    public bool IsLocked(int level) =>
        Chapter.OfLevel(level) is { } chapter && levelData[chapter.Category].IsLocked(level - chapter.FirstLevel);

    /// <summary>Opens the locked level that the player has paid for.</summary>
    public void EnableLevel()
    {
        if (FindInChapter(gameData.currentLevelForPurchase) is var (chapter, index) && chapter.LevelState[index] == UtilityData.LOCK_STATE)
            chapter.LevelState[index] = UtilityData.UNLOCK_STATE;
        SaveLevelData();
        OnUIUpdate.Raise();
        GooglePlaySaveManager.SaveGame();
        OnLevelUnlocked.Raise();
    }

    /// <summary>Counts a hint used in the current level, of which a part is paid back at its end.</summary>
    public void OnHintUsed() => OnCoinUsed(1);

    /// <summary>Counts gold coins in the same way.</summary>
    public void OnCoinUsed(int addCoinUsed)
    {
        if (FindInChapter(gameData.CurrentLevel) is var (chapter, index)) chapter.HintSpent[index] += addCoinUsed;
        SaveLevelData();
    }

    /// <summary>Where the open chapter keeps a level; none for a level of another chapter.</summary>
    public (ChapterProgress Chapter, int Index)? FindInChapter(int level)
    {
        var category = (int)gameData.CurrentLevelCategory;
        return Chapter.OfLevel(level)?.Index == category
            ? (levelData.Chapters[category], UtilityClass.GetCurrentLevelNumberFromCategory(category, level) - 1)
            : null;
    }

    /// <summary>The levels that are out.</summary>
    public int GetTotalLevelsCount() => levelData.Chapters.Sum(chapter => chapter.ComingSoon);

    public int GetTotalLevelsCompleted() => GetTotalLevelsCompleted(levelData);
    public int GetTotalLevelsCompleted(LevelData Ld) => Ld.CompletedLevels;
    public int GetTotalLevelsCompletedDivEvurodUvir() => GetTotalLevelsCompleted();

    /// <summary>Whether a level is missing, despite the name: only announced, and not out yet. The code asks <see cref="Chapter.IsLevelOut"/>.</summary>
    public bool CheckIsLevelAdded(int level) => !Chapter.IsLevelOut(level);
    public bool CheckIsLevelAddedChallenge(int level) => CheckIsLevelAdded(level);

    /// <summary>Whether a level's best players are still to be shown in it.</summary>
    public bool GetIsFirstTaskAlreadyShownTask(int currentLevel) => gameData.FirstTimeTaskShown[currentLevel] == 0;
    public void SetFirstTaskShown(int currentLevel) => MarkFirstTask(currentLevel, 1);
    public void ResetFirstTaskShown(int currentLevel) => MarkFirstTask(currentLevel, 0);

    void MarkFirstTask(int level, int mark)
    {
        gameData.FirstTimeTaskShown[level] = mark;
        SaveGameData();
    }

    /// <summary>Notes a completed level whose download may go; saved with the next change.</summary>
    public void AddCompletedLevels(int level) => (gameData.CompletedLevels ??= []).Add(level);

    /// <summary>Whether so many levels are a milestone.</summary>
    public bool HandleLevelActions(int levelCount)
    {
        if (levelCount % 25 != 0) return false;
        Log.Info("Handling level " + levelCount);
        return true;
    }
}
