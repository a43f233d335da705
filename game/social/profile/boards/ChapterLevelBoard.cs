using UTF;
using Zeza.Engine;

namespace Orun_Plix;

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
