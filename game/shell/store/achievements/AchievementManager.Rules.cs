using UTF;

namespace Orun_Plix;

// The moments at which an achievement may be due.
public sealed partial class AchievementManager
{
    const int LevelsOnOneDay = 5;

    static EnumLevelCategory CurrentChapter => Game.CurrentLevelCategory;

    /// <summary>A level has become the current one.</summary>
    public void OnLevelOpened()
    {
        var progress = Manager.levelData[CurrentChapter];
        if (AchievementRules.WholeChapters.TryGetValue(CurrentChapter, out int number))
            Give(number, isAllUnlockedLevels(progress.LevelState, progress.NumTotalLevels));
    }

    /// <summary>The current level was completed, and its time has been stored.</summary>
    public void OnLevelCompleted()
    {
        int level = UtilityClass.GetCurrentLevelNumberFromCategory((int)CurrentChapter, Game.CurrentLevel);
        if (Array.Find(AchievementRules.Levels, rule => rule.Chapter == CurrentChapter && rule.Level == level) is { } reached)
            Give(reached.Number, !reached.Within45Minutes || IsWithin45Minutes(Game.lastLevelCompletedTime));
        AchievementZeza7_11();
    }

    /// <summary>Something has happened inside a level that stands for the achievement with this index.</summary>
    public void OnLevelEvent(int id)
    {
        if (Array.Find(AchievementRules.Events, rule => rule.Numbers.Contains(id + 1)) is not { } rule) return;
        if (rule.Chapter is null || rule.Chapter == CurrentChapter) Give(id + 1, rule.Count?.Invoke(Record) ?? true);
    }

    /// <summary>Counts the different levels that are completed on one day of the device's calendar.</summary>
    public void AchievementZeza7_11()
    {
        var today = new ZezaTimeSpanInit { Moment = DeviceClock.Now, init = true };
        if (Record.SingleDayCheckZeza6 is not { init: true } day)
        {
            Record.SingleDayCheckZeza6 = today;
            Record.SingleDayCount++; // the very first count notes no level
        }
        else if (!IsSameDay(day, today))
        {
            Record.SingleDayCheckZeza6 = today;
            Record.SingleDayCount = 1;
            Record.SingleDayAddedLevels = [Game.CurrentLevel];
        }
        else if (!Record.SingleDayAddedLevels.Contains(Game.CurrentLevel))
        {
            Record.SingleDayAddedLevels.Add(Game.CurrentLevel);
            Give(AchievementRules.SingleDay, ++Record.SingleDayCount == LevelsOnOneDay && CurrentChapter == EnumLevelCategory.Zeza7);
        }
        Manager.SaveGameData();
    }

    /// <summary>The gift was picked up on another day.</summary>
    public void CommonAchievements_44() => GiveCounted(AchievementRules.DailyGifts);

    /// <summary>So much silver was changed into gold.</summary>
    public void CommonAchievements_46(int silverCoin)
    {
        Record.SilverCoinCount += silverCoin;
        GiveCounted(AchievementRules.Silver);
    }

    /// <summary>The wheel has counted another spin.</summary>
    public void CommonAchievements_47() => GiveCounted(AchievementRules.Spins);

    /// <summary>Another friend has come through the player's invitation.</summary>
    public void CommonAchievements_51()
    {
        Record.InviteFriendsCount++;
        GiveCounted(AchievementRules.Invitations);
    }

    public static bool IsWithin45Minutes(int seconds) => seconds <= 45 * 60;

    public static bool isAllUnlockedLevels(int[] levelStates, int totalLevels) =>
        levelStates.Count(state => state != UtilityData.LOCK_STATE) == totalLevels;

    public static bool IsSameDay(ZezaTimeSpanInit time1, ZezaTimeSpanInit time2) =>
        (time1.Year, time1.Month, time1.Date) == (time2.Year, time2.Month, time2.Date);

    void GiveCounted(int number) => Give(number, AchievementRules.Counts.First(rule => rule.Number == number) is var rule && rule.Count(Record) >= rule.Needed);

    void Give(int number, bool earned)
    {
        if (earned) UnlockAcheivementById(number - 1);
    }
}
