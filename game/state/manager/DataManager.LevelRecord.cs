using UTF;

namespace Orun_Plix;

// The level record's arrays: one place for each level, also after the catalogue has grown.
public sealed partial class DataManager
{
    const int FirstCounted = 1, LastCounted = 13; // chapters whose present level once began with 1

    /// <summary>Makes and mends the arrays of all chapters, and saves them.</summary>
    public void SetNewLevelData()
    {
        foreach (var chapter in levelData.Chapters) Prepare(chapter);
        levelData.GoldCoinsSpent = Fit(levelData.GoldCoinsSpent, 1000);
        for (var i = FirstCounted; i <= LastCounted; i++)
            if (levelData.Chapters[i].CurrentLevel == 1) levelData.Chapters[i].CurrentLevel = Chapter.All[i].FirstLevel;
        SaveLevelData();
    }

    static void Prepare(ChapterProgress chapter)
    {
        var levels = chapter.NumTotalLevels;
        chapter.LevelCompleted = Fit(chapter.LevelCompleted, levels);
        chapter.LevelStars = Fit(chapter.LevelStars, levels);
        chapter.HintSpent = Fit(chapter.HintSpent, levels);
        chapter.HintRewardGiven = Fit(chapter.HintRewardGiven, levels);
        chapter.LevelSilverCoin = Fit(chapter.LevelSilverCoin, levels);
        chapter.LevelSilverKey = Fit(chapter.LevelSilverKey, levels);

        var known = chapter.LevelState?.Length ?? 0;
        chapter.LevelState = Fit(chapter.LevelState, levels);
        for (var i = known; i < levels; i++)
        {
            // A level that is new to the player is open when he has completed the one before it.
            var open = i > 0 && chapter.LevelCompleted[i - 1] == UtilityData.COMPLETED_STATE;
            chapter.LevelState[i] = open ? UtilityData.UNLOCK_STATE : UtilityData.LOCK_STATE;
        }
        if (chapter.LevelState[0] is 0 or UtilityData.LOCK_STATE) chapter.LevelState[0] = UtilityData.UNLOCK_STATE;
    }

    static T[] Fit<T>(T[]? values, int length)
    {
        if (values?.Length != length) Array.Resize(ref values, length);
        return values;
    }
}
