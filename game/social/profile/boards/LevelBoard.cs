using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A place on a board of times, in milliseconds.</summary>
public sealed record BoardEntry(long Rank, string Name, double Time, string Player = "");

/// <summary>A part of a board, the best first, and the player's own place if he has one.</summary>
public sealed record BoardTimes(List<BoardEntry> Entries, BoardEntry? Own);

/// <summary>The board of the level that is open: the one way for all pages to report a time and to read it.</summary>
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

    public static int SkippedSeconds => Random.Shared.Next(15 * 60, 20 * 60);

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

/// <summary>Knows the player by his account at the games service.</summary>
sealed class OwnLevelBoard(string id) : LevelBoard(id)
{
    protected override Task Send(int milliseconds) => GamesService.ReportScore(Id, milliseconds, GamesService.LocalUser!.Id);

    public override async Task<BoardTimes?> Read(BoardPart part, int places)
    {
        try
        {
            var page = await GamesService.LoadScores(Id, part, places, GamesService.LocalUser?.Id ?? "");
            return new BoardTimes([.. page.Scores.Select(EntryOf)], page.Own is { } own ? EntryOf(own) : null);
        }
        catch (HttpRequestException e)
        {
            Log.Error("Failed to load leaderboard: " + e.Message);
            return null;
        }
    }

    static BoardEntry EntryOf(Zeza.Server.Score score) => new(score.Rank, score.Name, score.Value, score.Id);
}

/// <summary>Knows the player by the account service, and lets a guest read under a name made up for him.</summary>
sealed class ChapterLevelBoard(string id) : LevelBoard(id)
{
    public override bool IsSignedIn => base.IsSignedIn || UtilityData.LeaderboardTesting;

    protected override Task Send(int milliseconds) => Manager.AddScore(milliseconds, Id);

    public override async Task<BoardTimes?> Read(BoardPart part, int places)
    {
        bool signedIn = IsSignedIn;
        var page = await (signedIn ? Manager.GetScoresPlayers(Id) : Manager.AnonymousSignInGetScore(Id));
        if (page is null) return null;
        return new BoardTimes([.. page.Results.Take(places).Select(EntryOf)], signedIn ? await ReadOwn() : null);
    }

    async Task<BoardEntry?> ReadOwn()
    {
        try { return await Manager.GetPlayerScore(Id) is { } own ? EntryOf(own) : null; }
        catch (HttpRequestException e)
        {
            Log.Warn("The player's own time can't be read: " + e.Message);
            return null;
        }
    }

    // The account service counts ranks from 0.
    static BoardEntry EntryOf(PlayerData entry) => new(entry.Rank + 1, entry.PlayerName, entry.Score, entry.PlayerId);
}
