namespace Orun_Plix;

/// <summary>What friends tell each other's devices.</summary>
public enum NotificationRequestType
{
    Borrow, Donate, Claim,
    ChallengeFriends, AcceptChallengeFriends, DeclineChallengeFriends, RetryChallengeFriends,
    ChallengeFriendsVictory, ChallengeFriendsDefeat, ChallengeFriendsQuit,
    FriendAdded, FriendRequest, Chat,
}

/// <summary>A message to a friend's device.</summary>
public sealed class NotificationData
{
    public string ReceiverPlayerID = "";
    public string SenderPlayerName = "";
    public NotificationRequestType RequestType;
    public string RequestCoinKey = ""; // what is given or asked for
    public int Amount;

    /// <summary>Whether a body of such a message, or of one about a chat, tells of a player.</summary>
    public static bool IsAbout(string player, string body) =>
        player != "" && (body.StartsWith($"{player} ", StringComparison.Ordinal) || body.StartsWith($"Your friend {player} ", StringComparison.Ordinal));

    /// <summary>What the message says; none for kinds without a text. His game tells it in its own words.</summary>
    public string? Body => RequestType switch
    {
        NotificationRequestType.Borrow => $"Your friend {SenderPlayerName} requests {Amount} {RequestCoinKey}. Please check it now!.",
        NotificationRequestType.Donate => $"Your friend {SenderPlayerName} sent {Amount} {RequestCoinKey}. Please claim it now!.",
        NotificationRequestType.Claim => $"Your friend {SenderPlayerName} has claimed your gift!! Thank you for sending {Amount} {RequestCoinKey}, You are Great!!!",
        NotificationRequestType.ChallengeFriends => $"Your friend {SenderPlayerName} sent a challenge. Lets beat them!.",
        NotificationRequestType.AcceptChallengeFriends => $"Your friend {SenderPlayerName} has accepted your challenge!.",
        NotificationRequestType.DeclineChallengeFriends => $"Your friend {SenderPlayerName} has declined your challenge!.",
        NotificationRequestType.RetryChallengeFriends => $"Your friend {SenderPlayerName} is trying the challenge again!.",
        NotificationRequestType.ChallengeFriendsVictory => $"Your friend {SenderPlayerName} has won the challenge!.",
        NotificationRequestType.ChallengeFriendsDefeat or NotificationRequestType.ChallengeFriendsQuit => $"Your friend {SenderPlayerName} has lost the challenge!.",
        NotificationRequestType.FriendAdded => $"{SenderPlayerName} has added you as a friend!.",
        NotificationRequestType.FriendRequest => $"{SenderPlayerName} has sent you a friend request!.",
        _ => null,
    };
}
