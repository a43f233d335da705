using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// What the player server is told of friends and challenges while pages come and go.
public sealed partial class DataManager
{
    int friendsAsked, friendsAnswered; // an older list must not replace a newer one
    readonly Dictionary<string, int> friendsLeft = []; // how many lists had been asked for then: they may still hold them

    /// <summary>Makes two players friends, and tells the other one. Gives the server's answer, which is empty when there was none.</summary>
    public async Task<string> AcceptFriendRequestToDB(string otherPlayerID, string ownPlayerID)
    {
        var answer = (await PlayerDatabase.AddFriend(ownPlayerID, otherPlayerID)).Text;
        Log.Info("DEV : ADD FRIEND IN DB RESPONSE TEXT " + answer);
        if (answer == "Added Friend") SendNotification(otherPlayerID, NotificationRequestType.FriendAdded);
        if (answer != "") await GetFriendsListFromDB();
        return answer;
    }

    /// <summary>Ends a friendship; false when the server didn't.</summary>
    public async Task<bool> EndFriendship(string friend)
    {
        if ((await PlayerDatabase.RemoveFriend(userData.PlayerID, friend)).Text != "Successful") return false;
        friendsLeft[friend] = friendsAsked;
        ZezaUserProfileData.SetFriends([.. ZezaUserProfileData.PlayerFriends.Values.Where(other => other.Id != friend)]);
        CheckZezaUserProfile();
        return true;
    }

    public void AddChallengeToDB(string playerID, ChallengeFriends challenge) => Send(
        () => ChallengeReports.Send(ChallengeReports.Kind.Sent, playerID, challenge),
        $"DEV : Failed To Add Challenge To DB For {playerID} TO {challenge.ChallengerID} : ");

    public void UpdateChallengeStatus(string playerID, ChallengeFriends challenge) => Send(
        () => ChallengeReports.Send(ChallengeReports.Kind.Status, playerID, challenge), $"DEV : Failed To Update Challenge Status For {playerID} : ");

    // What can't be sent keeps nobody from going on.
    static void Send(Action send, string fault)
    {
        try { send(); }
        catch (Exception e) { Log.Error(fault + e.Message); }
    }

    /// <summary>Counts a defeat that its challenger may claim; a challenge played again counts no further one.</summary>
    public void UpdatePlayerChallengeClaimCount(ChallengeFriends lost)
    {
        if (!CurrentActiveChallenge.IsRetry) ChallengeReports.Send(ChallengeReports.Kind.Defeat, userData.PlayerID, lost);
    }

    /// <summary>Gives up the challenge that is being played, because the player leaves its level.</summary>
    public async Task OnChallengeLeftAsync()
    {
        if (!CurrentActiveChallenge.IsInChallenge || CurrentActiveChallenge.CurrentChallenge is not { } challenge) return;
        challenge.ChallengeStatus = ChallengeStatus.Quit;
        UpdateChallengeStatus(userData.PlayerID, challenge);
        UpdatePlayerChallengeClaimCount(challenge);
        SendNotification(challenge.ChallengerID, NotificationRequestType.ChallengeFriendsQuit, $" ({challenge.TargetName})");
        await new ChallengeFriendsManager().RemoveChallenge(userData.PlayerID, challenge.ChallengeID);
    }

    /// <summary>Sends a friend a message about what the player did.</summary>
    /// <param name="suffix">Follows the player's name.</param>
    public void SendNotification(string receiverPlayerID, NotificationRequestType requestType, string suffix = "") =>
        Send(() => DereDevuvaraDuziruz.SendNotification(new NotificationData
        {
            ReceiverPlayerID = receiverPlayerID,
            SenderPlayerName = userData.PlayerUserName + suffix,
            RequestType = requestType,
        }), "DEV : SEND NOTIFICATION ERROR ");

    public void CheckZezaUserProfile()
    {
        if (userData.IsPlayerUserCreated) Log.Watch(GetFriendsListFromDB(), "Listing friends");
    }

    /// <summary>Learns anew who the player's friends are. Without an answer it is false, and those stay that are known.</summary>
    public async Task<bool> GetFriendsListFromDB()
    {
        string own = userData.PlayerID;
        if (own == "") return true;
        int turn = ++friendsAsked;
        var request = await PlayerDatabase.GetFriends(own);
        if (!request.Good) return false;
        if (own != userData.PlayerID || turn < friendsAnswered) return true;
        friendsAnswered = turn;
        ZezaUserProfileData.SetFriends([.. PlayerProfile.ReadFriends(request.Text).Where(friend => friendsLeft.GetValueOrDefault(friend.Id) < turn)]);
        return true;
    }
}
