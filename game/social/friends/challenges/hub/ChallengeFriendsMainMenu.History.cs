namespace Orun_Plix;

// The challenges that the player has sent, each with its receiver's result.
public sealed partial class ChallengeFriendsMainMenu
{
    public required TicketList ChallengesHistoryList;

    // Asked anew at each opening: friends end challenges while the game runs.
    void FetchChallengesHistoryList() =>
        ChallengesHistoryList.Load(GetChallengesHistoryFromDB, "DEV : ERROR GETTING CHALLENGES HISTORY LIST FROM DB : ", (row, sent) =>
        {
            var receiver = Player(sent.PlayerID, ChallengesHistoryList) ?? new(sent.PlayerID, sent.PlayerID);
            row.Get<ChallengeHistoryListItem>()!.Initialize(sent, receiver, this);
        });

    static async Task<List<SentChallenge>> GetChallengesHistoryFromDB()
    {
        string answer = await PlayerDatabase.GetChallenges(PlayerID).Answer();
        return [.. PlayerDatabase.Records(answer).Select(Read).OfType<SentChallenge>()];
    }

    static SentChallenge? Read(string record) =>
        PlayerDatabase.Fields(record) is [var id, var target, var time, var status, ..] && PlayerProfile.Number(time) is { } seconds
            ? new(id, target, seconds, status) : null;
}
