using Zeza.Engine;

namespace Orun_Plix;

// The challenges that the player has sent, each with its receiver's result.
public sealed partial class ChallengeFriendsMainMenu
{
    public required TicketList ChallengesHistoryList;

    /// <summary>What the player gets for a time that stands; shown while one does.</summary>
    public required SceneObject UnbeatenCard;

    void SetChallengesHistoryList()
    {
        ShowUnbeaten();
        ChallengesHistoryList.Load(GetChallengesHistoryFromDB, "DEV : ERROR GETTING CHALLENGES HISTORY LIST FROM DB : ", (row, sent) =>
        {
            var receiver = Player(sent.PlayerID, ChallengesHistoryList) ?? new(sent.PlayerID, sent.PlayerID);
            row.Get<ChallengeHistoryListItem>()!.Initialize(sent, receiver, this);
        }, ZezaUserProfileData.PlayerChallengeHistory);
    }

    void ShowUnbeaten() => UnbeatenCard.Alive()?.Shown = ZezaUserProfileData.PlayerChallengeHistory.Exists(challenge => challenge.Stands);

    async Task<List<SentChallenge>> GetChallengesHistoryFromDB()
    {
        ZezaUserProfileData.PlayerChallengeHistory = []; // Without an answer the next opening asks again.
        if (PlayerID == "") return [];
        string answer = await PlayerDatabase.GetChallenges(PlayerID).Answer();
        ZezaUserProfileData.PlayerChallengeHistory = [.. PlayerDatabase.Records(answer).Select(Read).OfType<SentChallenge>()];
        ShowUnbeaten();
        return ZezaUserProfileData.PlayerChallengeHistory;
    }

    static SentChallenge? Read(string record) =>
        PlayerDatabase.Fields(record) is [var id, var target, var time, var status, ..] && PlayerProfile.Number(time) is { } seconds
            ? new(id, WrittenByOthers.Line(target), seconds, status) : null;
}
