using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Gives every friend of a list a key that challenges him on the chosen level, once.</summary>
public sealed class ChallengeSender : Component
{
    public const string TargetType = "Level", Description = "Level Challenge";

    public required PlayerList Friends;

    readonly ChallengeFriendsManager challengeFriendsManager = new();
    readonly HashSet<(string Friend, int Level)> ChallengedFriendsID = [];
    readonly HashSet<string> lookedInto = [];

    /// <summary>The level and the time to beat; the keys are off without one.</summary>
    public (int Level, int Seconds)? Target
    {
        get;
        set
        {
            field = value;
            Friends.Redraw();
        }
    }

    static DataManager Manager => DataManager.Instance;

    public void Open()
    {
        lookedInto.Clear();
        Friends.Dress = Dress;
        Friends.ShowFriends();
    }

    public bool IsChallenged(string friend) => Target is var (level, _) && ChallengedFriendsID.Contains((friend, level));

    void Dress(PlayerRow row, PlayerProfile friend)
    {
        if (IsChallenged(friend.Id))
        {
            row.MarkDone();
            return;
        }
        row.Offer("", () => Log.Watch(AddNewChallenge(friend.Id, Target!.Value), "Sending a challenge"));
        row.Key!.Interactable = Target is not null;
        if (Target is not null && lookedInto.Add(friend.Id)) Log.Watch(CheckIsLevelAlreadyChallengedToFriend(friend.Id), "Looking for challenges");
    }

    // Gives the levels of the player's challenges that still wait for the friend; none when that can't be told.
    async Task<List<int>?> CheckIsLevelAlreadyChallengedToFriend(string friend)
    {
        var waiting = await FriendsCloud.Read(challengeFriendsManager.LoadChallenge(friend),
            "DEV : Error while Check Is Level Already Challenged To Friend : ");
        var own = waiting?.FindAll(challenge => challenge.ChallengerID == Manager.userData.PlayerID);
        // One whose answer was lost isn't in the history yet.
        own?.ForEach(challenge => Manager.AddChallengeToDB(friend, challenge));
        var levels = own?.ConvertAll(challenge => challenge.LevelNo);
        if (levels is not { Count: > 0 } || this == null) return levels;
        ChallengedFriendsID.UnionWith(levels.Select(level => (friend, level)));
        Friends.Redraw();
        return levels;
    }

    async Task<bool> AddNewChallenge(string friend, (int Level, int Seconds) target)
    {
        if (!ChallengedFriendsID.Add((friend, target.Level))) return true;
        Friends.Redraw();
        if (await CheckIsLevelAlreadyChallengedToFriend(friend) is { } waiting && (waiting.Contains(target.Level) || await Send(friend, target)))
            return true;
        ChallengedFriendsID.Remove((friend, target.Level));
        if (this != null) Friends.Redraw();
        FriendsCloud.TellFailure();
        return false;
    }

    async Task<bool> Send(string friend, (int Level, int Seconds) target)
    {
        var challenge = new ChallengeFriends
        {
            TargetTimer = target.Seconds,
            TargetType = TargetType,
            TargetName = ChallengeTitle.TargetName(target.Level),
            ChallengeDescription = Description,
            ChallengerID = Manager.userData.PlayerID,
            ChallengerName = Manager.userData.PlayerUserName,
            LevelNo = target.Level,
            ChallengeStatus = "Pending",
        };
        if (!await FriendsCloud.Write(challengeFriendsManager.SaveChallenge(friend, challenge), "DEV : Failed To Save Challenge : ")) return false;
        Manager.SendNotification(friend, NotificationRequestType.ChallengeFriends, $" ({challenge.TargetName})");
        Manager.AddChallengeToDB(friend, challenge);
        return true;
    }

    /// <summary>One after the other, until one fails or the list holds others.</summary>
    public async Task SendChallengeToAllYourFriendsAsync()
    {
        if (Target is not { } target) return;
        var listed = Friends.Shown;
        foreach (var friend in listed)
            if (this == null || listed != Friends.Shown || !await AddNewChallenge(friend.Id, target)) return;
    }
}
