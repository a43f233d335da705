using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A board with the times of one level: the one way to report a time, and to read it for a page about that level.</summary>
/// <remarks><see cref="BoardPage"/> shows any board of the games service, also of points, and reads it by itself.</remarks>
public abstract class LevelBoard(string id)
{
    /// <summary>The level's own board on the games service; only early levels have one.</summary>
    public static LevelBoard? OfLevel => OfLevelNumber(Manager.gameData.CurrentLevel);

    /// <summary>The level's board among those of its chapter; only later chapters have them.</summary>
    public static LevelBoard? OfChapter
    {
        get
        {
            int chapter = (int)Manager.gameData.CurrentLevelCategory;
            int level = UtilityClass.GetCurrentLevelNumberFromCategory(chapter, Manager.gameData.CurrentLevel);
            return UtilityClass.IsHostedLeaderboardChapter(chapter, level) ? new ChapterLevelBoard(Manager.GetLeaderboardID() + level) : null;
        }
    }

    /// <summary>The level's best time. One that was skipped has none, and gets 15 to 20 minutes.</summary>
    public static int SecondsToReport =>
        UtilityData.LEVEL_SKIPED == 1 ? SkippedSeconds : UtilityClass.GetBestTimeCompletion(Manager.gameData.CurrentLevel);

    public static int SkippedSeconds => Stage.Current.Chance.Next(15 * 60, 20 * 60);

    public string Id => id;

    /// <summary>Whether the player may have a place on it.</summary>
    public virtual bool IsSignedIn => GamesService.LocalUser is not null;

    protected static DataManager Manager => DataManager.Instance;

    public static LevelBoard? OfLevelNumber(int level) => Named(UtilityData.allLeaderBoard.ElementAtOrDefault(level - 1) ?? "");

    /// <summary>One of the levels' own boards, by its id.</summary>
    public static LevelBoard? Named(string id) => id == "" ? null : new OwnLevelBoard(id);

    /// <summary>Times of a minute or less count as unfair: they are neither reported nor shown.</summary>
    public static bool Counts(double milliseconds) => milliseconds > UtilityData.LEADERBOARD_REPORT_RESTRICT_VALUE;

    /// <summary>Keeps the player's time, if he is signed in and it counts.</summary>
    /// <returns>Whether there is something new to read.</returns>
    /// <exception cref="HttpRequestException">The board can't be reached.</exception>
    public async Task<bool> Report(int seconds)
    {
        if (!IsSignedIn || !Counts(seconds * 1000)) return false;
        await Send(seconds * 1000);
        return true;
    }

    /// <summary>None if it can't be read; the log is told why.</summary>
    public abstract Task<BoardTimes?> Read(BoardPart part, int places);

    protected abstract Task Send(int milliseconds);
}
