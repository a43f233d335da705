using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Tells the player server of challenges and their outcomes, in order; what doesn't arrive is told again at the next menu.</summary>
/// <remarks>
/// How a challenge stands: for the friend who received it, it is over once his own record says so (<see cref="FriendsCloud.IsSettled"/>), whatever is left in the cloud.
/// For the one who sent it, the player server's word counts. The document in the cloud only brings the challenge: its status is "Pending" as long as it lies there.
/// </remarks>
public static class ChallengeReports
{
    public enum Kind { Sent, Status, Defeat }

    sealed record Report(Kind Kind, string Receiver, string Id, string Challenger, int Level, string Target, float Seconds, string Status);

    static readonly KeptList<Report> owed = new("UnsentChallengeReports");
    static readonly PerRun<Task<bool>?> sending = new(() => null);

    public static void Send(Kind kind, string receiver, ChallengeFriends challenge)
    {
        var report = new Report(kind, receiver, challenge.ChallengeID, challenge.ChallengerID, challenge.LevelNo, challenge.TargetName,
            challenge.TargetTimer, challenge.ChallengeStatus);
        owed.Add(report);
        Log.Watch(CatchUp(), "Reporting a challenge");
    }

    /// <summary>Whether everything has arrived.</summary>
    public static Task<bool> CatchUp() => sending.Value is { IsCompleted: false } underWay ? underWay : sending.Value = SendAll();

    static async Task<bool> SendAll()
    {
        while (owed.All is [var report, ..])
        {
            var request = await Ask(report);
            // What the server calls nonsense would hold up all that follows.
            if (!request.Good && request.Status != 400) return false;
            owed.Remove(report);
        }
        return true;
    }

    static async Task<WebRequest> Ask(Report report)
    {
        var challenge = new ChallengeFriends
        {
            ChallengeID = report.Id, ChallengerID = report.Challenger, LevelNo = report.Level, TargetName = report.Target,
            TargetTimer = report.Seconds, ChallengeStatus = report.Status,
            TargetType = ChallengeSender.TargetType, ChallengeDescription = ChallengeSender.Description,
        };
        return report.Kind switch
        {
            Kind.Sent => await PlayerDatabase.AddChallenge(report.Receiver, challenge),
            Kind.Status => await TellStatus(report.Receiver, challenge),
            _ => await PlayerDatabase.AddClaim(report.Challenger, report.Id),
        };
    }

    // The challenger's own report may be late: then this one adds the challenge, and his changes nothing any more.
    static async Task<WebRequest> TellStatus(string receiver, ChallengeFriends challenge)
    {
        var updated = await PlayerDatabase.UpdateChallenge(receiver, challenge);
        if (updated.Text != PlayerServer.Error) return updated;
        var added = await PlayerDatabase.AddChallenge(receiver, challenge);
        return added.Good ? await PlayerDatabase.UpdateChallenge(receiver, challenge) : added; // His may have come in between.
    }
}
