using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What the player server told last of other players, in its order. It lasts for the run.</summary>
public static class ZezaUserProfileData
{
    sealed class Known
    {
        public readonly OrderedDictionary<string, PlayerProfile> Friends = [];
        public readonly Dictionary<(int Scope, bool Friends), List<PlayerProfile>> Ranks = [];
        public List<SentChallenge> History = [];
        public readonly SceneEvent Changed = new(), Forgotten = new();
    }

    /// <summary>As many as the game's own server tells.</summary>
    public const int MostFriends = 500;

    const string HadFriends = "HasFriends";

    static readonly PerRun<Known> known = new(() => new());

    public static OrderedDictionary<string, PlayerProfile> PlayerFriends => known.Value.Friends;

    /// <summary>Whether the player has a friend; the game remembers it while nobody can be asked who they are.</summary>
    public static bool HasFriends => Stage.Current.Prefs.Has(HadFriends);

    public static Dictionary<(int Scope, bool Friends), List<PlayerProfile>> Ranks => known.Value.Ranks;

    /// <summary>The challenges that the player has sent.</summary>
    public static List<SentChallenge> PlayerChallengeHistory
    {
        get => known.Value.History;
        set => known.Value.History = value;
    }

    /// <summary>The player's id has come or changed, or his friends have been listed anew.</summary>
    public static SceneEvent Changed => known.Value.Changed;

    /// <summary>The player has deleted his account: whoever keeps something of it on the device deletes that.</summary>
    public static SceneEvent Forgotten => known.Value.Forgotten;

    public static void SetFriends(IReadOnlyList<PlayerProfile> friends)
    {
        PlayerFriends.Clear();
        foreach (var friend in friends.Take(MostFriends)) PlayerFriends[friend.Id] = friend;
        if (friends.Count == 0) Stage.Current.Prefs.Delete(HadFriends);
        else if (!HasFriends) Stage.Current.Prefs.Set(HadFriends, 1);
        Changed.Raise();
    }

    /// <summary>For a player who has a new id, or none.</summary>
    public static void Clear()
    {
        Ranks.Clear();
        PlayerChallengeHistory = [];
        SetFriends([]);
    }
}
