using System.Text.Json.Nodes;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Keeps the challenges that wait for a player in the cloud. They stay there until he is done with them.</summary>
public sealed class ChallengeFriendsManager
{
    WaitingCount? listener;

    /// <summary>Leaves a challenge for a player, and notes its new id in it.</summary>
    /// <exception cref="HttpRequestException">It wasn't saved.</exception>
    public async Task SaveChallenge(string playerID, ChallengeFriends challenge)
    {
        challenge.ChallengeID = await CloudDocuments.Add(Challenges(playerID), new JsonObject
        {
            ["TargetTimer"] = challenge.TargetTimer,
            ["TargetType"] = challenge.TargetType,
            ["TargetName"] = challenge.TargetName,
            ["ChallengeDescription"] = challenge.ChallengeDescription,
            ["ChallengerID"] = challenge.ChallengerID,
            ["ChallengerName"] = challenge.ChallengerName,
            ["LevelNo"] = challenge.LevelNo,
            ["ChallengeStatus"] = challenge.ChallengeStatus,
        });
        UtilityClass.AnalyticsChallengeFriends();
    }

    /// <summary>All challenges that wait for a player. A document that is none is left out.</summary>
    /// <exception cref="HttpRequestException">They can't be read.</exception>
    public async Task<List<ChallengeFriends>> LoadChallenge(string playerID) => playerID == "" ? [] : Read(await CloudDocuments.ReadAll(Challenges(playerID)));

    /// <summary>Ends a challenge, so that nobody is in one from now on; false when its document has stayed.</summary>
    public Task<bool> RemoveChallenge(string playerID, string challengeID)
    {
        ClearCurrentActiveChallenge();
        FriendsCloud.Settle(challengeID);
        return DeleteChallenge(playerID, challengeID);
    }

    public static Task<bool> DeleteChallenge(string playerID, string challengeID) =>
        FriendsCloud.Write(CloudDocuments.Delete($"{Challenges(playerID)}/{challengeID}"), $"DEV : Failed To Remove Challenge For {playerID} : ");

    public static void ClearCurrentActiveChallenge() =>
        (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge, CurrentActiveChallenge.IsRetry) = (false, null, false);

    /// <summary>Tells how many challenges wait for a player, now and whenever that changes.</summary>
    public void ListenToChallengeRequest(string receiverID, Action<int>? OnTotalCountChanged)
    {
        StopListening();
        listener = new WaitingCount(Challenges(receiverID),
            documents => Read(documents).Select(challenge => challenge.ChallengeID),
            ended => _ = DeleteChallenge(receiverID, ended.Id), count => OnTotalCountChanged?.Invoke(count));
    }

    public void StopListening() => listener?.Stop();

    static List<ChallengeFriends> Read(List<CloudDocument> documents) =>
    [
        .. from document in documents
           let challenge = new ChallengeFriends
           {
               ChallengeID = document.Id,
               TargetTimer = document.NumberOf<float>("TargetTimer") ?? -1,
               TargetType = document.TextOf("TargetType") ?? "",
               TargetName = WrittenByOthers.Line(document.TextOf("TargetName") ?? ""),
               ChallengeDescription = document.TextOf("ChallengeDescription") ?? "",
               ChallengerID = document.TextOf("ChallengerID") ?? "",
               ChallengerName = WrittenByOthers.Name(document.TextOf("ChallengerName") ?? ""),
               LevelNo = document.NumberOf<int>("LevelNo") ?? 0,
               ChallengeStatus = document.TextOf("ChallengeStatus") ?? "",
           }
           where challenge is { TargetTimer: >= 0 and < int.MaxValue, LevelNo: > 0 } && PlayerProfile.IsId(challenge.ChallengerID)
           select challenge,
    ];

    static string Challenges(string playerID) => $"ZezaPlayerChallenges/{PathName.OfPlayer(playerID)}/Challenges";
}
