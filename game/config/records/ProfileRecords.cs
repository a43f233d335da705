namespace Orun_Plix;

/// <summary>The player's profile, as the player server knows it.</summary>
public sealed class UserData
{
    public bool IsPlayerAddedToDB; // id and message token were sent
    public bool IsPlayerUserCreated; // a name was chosen: friends and challenges are open
    public bool IsPlayerDeviceRegistered;
    public string PlayerID = "";
    public string PlayerUserName = "";
    public string PlayerUserID = ""; // the handle that friends search for
    public int PlayerUserImage;
    public int PlayerStarCount;
    public int PlayerLevelCount;
    public string PlayerCountry = "";
    public string PlayerState = "";
    public string PlayerCity = "";
    public int PlayerCountryVisibility = 1; // 0: hidden from others
}

/// <summary>Marks of the clean-ups that run once after an update.</summary>
public sealed class VersionData
{
    public bool IsCurrentVersion236; // old downloads
    public bool IsCurrentVersionEarnedCoins6; // old mini games
    public bool IsCurrentFullpromotion; // the old promotion pictures
}

/// <summary>The player's recent chat partners.</summary>
public sealed class ChatData
{
    public List<string> RecentFriends = []; // user ids, latest first

    /// <summary>Puts a partner in front.</summary>
    public void Touch(string userId)
    {
        RecentFriends.Remove(userId);
        RecentFriends.Insert(0, userId);
    }
}

/// <summary>One entry of a leaderboard.</summary>
public sealed class PlayerData
{
    public string PlayerId = "";
    public string PlayerName = "";
    public int Rank;
    public double Score;
    public DateTime UpdatedTime;
    public object? Metadata;
}

/// <summary>One page of a leaderboard.</summary>
public sealed class ScoresResponse
{
    public int Limit; // entries asked for
    public int Total; // entries on the board
    public List<PlayerData> Results = [];
}

/// <summary>A friend's challenge that came with an invitation.</summary>
public sealed class ChallengeData
{
    public string ChallengerName = "";
    public string ChallengerID = "";
    public int LevelNumber;
    public int Timer; // the friend's time in seconds
}
