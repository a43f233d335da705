using Zeza.Engine;
using Zeza.Server;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Gives every friend of a list a key that challenges him on the chosen level, once.</summary>
public sealed class ChallengeSender : Component
{
    public const string TargetType = "Level", Description = "Level Challenge";

    public required PlayerList Friends;

    /// <summary>A friend can be challenged with a new time while an older challenge on the level still waits for him.</summary>
    public bool AgainForNewTime;

    sealed record Unreported(string Friend, int Level, int Seconds);

    // From the moment that a challenge goes out: it may arrive without an answer, and the player server hears of it once.
    static readonly KeptList<Unreported> unreported = new("UnreportedChallenges");

    readonly ChallengeFriendsManager challengeFriendsManager = new();

    // Whom the player has challenged on which level, from the moment of his tap.
    readonly HashSet<(string Friend, int Level)> ChallengedFriendsID = [];
    readonly HashSet<(string Friend, int List)> lookedInto = [];

    /// <summary>The level and the time to beat; without one the keys are off.</summary>
    public (int Level, int Seconds)? Target
    {
        get;
        set
        {
            field = value;
            lookedInto.Clear();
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
        if (Target is null || AgainForNewTime || !Object.ShownInScene) return;
        if (lookedInto.Add((friend.Id, Friends.Made))) Log.Watch(CheckIsLevelAlreadyChallengedToFriend(friend.Id), "Looking for challenges");
    }

    async Task CheckIsLevelAlreadyChallengedToFriend(string friend)
    {
        if (await WaitingFor(friend) is { } waiting) Remember(friend, waiting);
    }

    /// <summary>Marks the friend at once, and takes the mark back if the challenge doesn't arrive.</summary>
    async Task<bool> AddNewChallenge(string friend, (int Level, int Seconds) target)
    {
        if (!ChallengedFriendsID.Add((friend, target.Level))) return true;
        Redraw();
        if (await SendOnce(friend, target)) return true;
        ChallengedFriendsID.Remove((friend, target.Level));
        Redraw();
        FriendsCloud.TellFailure();
        return false;
    }

    // An earlier try may have arrived without an answer.
    async Task<bool> SendOnce(string friend, (int Level, int Seconds) target)
    {
        if (await WaitingFor(friend) is not { } waiting) return false;
        Remember(friend, waiting);
        return waiting.Exists(challenge => IsSame(challenge, target)) || await Send(friend, target);
    }

    bool IsSame(ChallengeFriends sent, (int Level, int Seconds) target) =>
        sent.LevelNo == target.Level && (!AgainForNewTime || (int)sent.TargetTimer == target.Seconds);

    // The player's challenges that the friend hasn't ended; none when that can't be told.
    async Task<List<ChallengeFriends>?> WaitingFor(string friend)
    {
        var all = await FriendsCloud.Read(challengeFriendsManager.LoadChallenge(friend),
            "DEV : Error while Check Is Level Already Challenged To Friend : ");
        return all?.FindAll(challenge => challenge.ChallengerID == Manager.userData.PlayerID);
    }

    void Remember(string friend, List<ChallengeFriends> waiting)
    {
        foreach (var challenge in waiting)
        {
            if (!AgainForNewTime && challenge.LevelNo == Target?.Level) ChallengedFriendsID.Add((friend, challenge.LevelNo));
            Report(friend, challenge);
        }
        if (waiting.Count > 0) Redraw();
    }

    static void Report(string friend, ChallengeFriends challenge)
    {
        var sent = new Unreported(friend, challenge.LevelNo, (int)challenge.TargetTimer);
        if (!unreported.All.Contains(sent)) return;
        unreported.Remove(sent);
        Manager.AddChallengeToDB(friend, challenge);
    }

    void Redraw()
    {
        if (this != null) Friends.Redraw();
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
            ChallengeStatus = ChallengeStatus.Pending,
        };
        unreported.Add(new Unreported(friend, target.Level, target.Seconds));
        if (!await FriendsCloud.Write(challengeFriendsManager.SaveChallenge(friend, challenge), "DEV : Failed To Save Challenge : ")) return false;
        Manager.SendNotification(friend, NotificationRequestType.ChallengeFriends, $" ({challenge.TargetName})");
        Report(friend, challenge);
        return true;
    }

    /// <summary>One after the other, until one fails or the list is made anew.</summary>
    public async Task SendChallengeToAllYourFriendsAsync()
    {
        if (Target is not { } target) return;
        int made = Friends.Made;
        foreach (var friend in Friends.Shown)
            if (this == null || made != Friends.Made || !await AddNewChallenge(friend.Id, target)) return;
    }
}
