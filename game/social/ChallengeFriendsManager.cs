using System.Text.Json.Nodes;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Keeps the challenges that wait for a player in the cloud. They stay there until he is done with them.</summary>
public sealed class ChallengeFriendsManager
{
    WebLines? listener;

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

    /// <summary>All challenges that wait for a player.</summary>
    /// <exception cref="HttpRequestException">They can't be read.</exception>
    public async Task<List<ChallengeFriends>> LoadChallenge(string playerID) =>
        (await CloudDocuments.ReadAll(Challenges(playerID))).ConvertAll(document => new ChallengeFriends
        {
            ChallengeID = document.Id,
            TargetTimer = (float)document.Data["TargetTimer"]!,
            TargetType = (string)document.Data["TargetType"]!,
            TargetName = (string)document.Data["TargetName"]!,
            ChallengeDescription = (string)document.Data["ChallengeDescription"]!,
            ChallengerID = (string)document.Data["ChallengerID"]!,
            ChallengerName = (string)document.Data["ChallengerName"]!,
            LevelNo = (int)document.Data["LevelNo"]!,
            ChallengeStatus = (string)document.Data["ChallengeStatus"]!,
        });

    /// <summary>Ends a challenge; nobody is in one afterwards.</summary>
    public async Task RemoveChallenge(string playerID, string challengeID)
    {
        try { await CloudDocuments.Delete($"{Challenges(playerID)}/{challengeID}"); }
        catch (HttpRequestException e) { Log.Error($"DEV : Failed To Remove Challenge For {playerID} : {e.Message}"); }
        ClearCurrentActiveChallenge();
    }

    public void ClearCurrentActiveChallenge() =>
        (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge, CurrentActiveChallenge.IsRetry) = (false, null, false);

    /// <summary>Tells how many challenges wait for a player, now and whenever that changes.</summary>
    public void ListenToChallengeRequest(string receiverID, Action<int>? OnTotalCountChanged)
    {
        listener?.Stop();
        listener = CloudDocuments.Listen(Challenges(receiverID), challenges => OnTotalCountChanged?.Invoke(challenges.Count));
    }

    static string Challenges(string playerID) => $"ZezaPlayerChallenges/{playerID}/Challenges";
}
