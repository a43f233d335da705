namespace UTF;

// Names under which the games service and the event log know levels and achievements.
public static partial class UtilityData
{
    /// <summary>The leaderboard of each level, by its number minus 1; levels 181 to 200 have none.</summary>
    public static readonly string[] allLeaderBoard =
        [.. Enumerable.Range(1, 219).Select(level => level is > 180 and <= 200 ? "" : $"zeza-best-time-{level:000}")];

    /// <summary>The first 43 achievements belong to chapters, the last ten to the whole game.</summary>
    public static readonly string[] AchievementsNames =
    [
        .. Chapter.All.Where(c => c.AchievementCount > 0 && c.FirstAchievement < 43).OrderBy(c => c.FirstAchievement)
            .SelectMany(c => Enumerable.Range(1, c.AchievementCount).Select(number => $"{c.EventName}_{number}")),
        .. Enumerable.Range(1, 10).Select(number => $"Finder_{number}"),
    ];
}
