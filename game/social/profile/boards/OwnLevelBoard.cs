/*
 * Sends and reads a level's times under the local user's account at GamesService. A page of scores
 * becomes BoardTimes, and a failed request is logged and becomes null, so callers must tell null
 * from an empty list.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Knows the player by his account at the games service.</summary>
sealed class OwnLevelBoard(string id) : LevelBoard(id)
{
    /// <summary>
    /// The user has to be signed in by now, as his id is taken without a check.
    /// </summary>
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
