namespace Orun_Plix;

/// <summary>What a link that adds a friend tells of its sender.</summary>
public sealed class AddFriendsShareData
{
    public string playerId = "";
}

/// <summary>What a link that invites a new player tells of its sender.</summary>
public sealed class ReferralData
{
    public string name = ""; // of his device
    public ChallengeData Challanged = new();
    public string playerId = "";
}
