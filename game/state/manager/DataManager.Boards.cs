using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// The boards of the chapters' levels.
public sealed partial class DataManager
{
    const int EntriesOfPage = 10;

    /// <summary>Keeps a level's time, in milliseconds, if it is longer than a minute; shorter ones count as unfair.</summary>
    public void AddScore(int score, string leaderboardId, Action callback)
    {
        if (LevelBoard.Counts(score)) Log.Watch(Add(), "An error occurred while adding the score");

        async Task Add()
        {
            await AddScore(score, leaderboardId);
            callback();
        }
    }

    /// <summary>Keeps a time under the player's account, which bears his name from then on.</summary>
    /// <exception cref="HttpRequestException">The board can't be reached.</exception>
    public async Task AddScore(int score, string leaderboardId)
    {
        if (AccountService.Player is null) await EnterAccountService();
        if (AccountService.Player is not { } player) throw new InvalidOperationException("nobody is signed in");
        await GamesService.ReportScore(leaderboardId, score, player.Id);
        if (GamesService.LocalUser is { } user) await AccountService.Rename(user.Name);
    }

    /// <summary>The first page of a board; none if it can't be read.</summary>
    public async Task<ScoresResponse?> GetScoresPlayers(string leaderboardId)
    {
        try
        {
            var page = await GamesService.LoadScores(leaderboardId, BoardPart.Top, EntriesOfPage);
            return new ScoresResponse { Limit = EntriesOfPage, Total = (int)page.Total, Results = [.. page.Scores.Select(EntryOf)] };
        }
        catch (HttpRequestException e)
        {
            Log.Error("An error occurred while getting scores: " + e.Message);
            return null;
        }
    }

    /// <summary>The player's own entry on a board, if he has one.</summary>
    /// <exception cref="HttpRequestException">The board can't be read.</exception>
    public async Task<PlayerData?> GetPlayerScore(string leaderboardId)
    {
        if (AccountService.Player is not { } player) return null;
        var page = await GamesService.LoadScores(leaderboardId, BoardPart.AroundPlayer, 1, player.Id);
        return page.Own is { } own ? EntryOf(own) : null;
    }

    /// <summary>The first page of a board for somebody who isn't signed in.</summary>
    public async Task<ScoresResponse?> AnonymousSignInGetScore(string leaderboardId)
    {
        try
        {
            if (AccountService.Player is null) await SignInAnonymously();
            return await GetScoresPlayers(leaderboardId);
        }
        catch (HttpRequestException e)
        {
            Log.Error("Failed to retrieve player score: " + e.Message);
            return null;
        }
    }

    // Pages count these ranks from 0.
    static PlayerData EntryOf(Score score) => new()
    {
        PlayerId = score.Id, PlayerName = score.Name, Rank = (int)score.Rank - 1, Score = score.Value, UpdatedTime = score.Updated, Metadata = score.Metadata,
    };

    /// <summary>What the boards of the open chapter begin with; the level's number in the chapter follows.</summary>
    public string GetLeaderboardID() => BoardsOf(Chapter.Find((int)gameData.CurrentLevelCategory));

    /// <summary>The same for the chapters 8 to 13.</summary>
    public string GetLeaderboardID(int chapter) => chapter is >= 8 and <= 13 ? BoardsOf(Chapter.Find(chapter)) : "";

    static string BoardsOf(Chapter? chapter) => chapter is null ? "" : chapter.EventName + "_Level_";
}
