using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What the player server told last of other players: their records by their ids, in its order.</summary>
public static class ZezaUserProfileData
{
    static readonly PerRun<OrderedDictionary<string, string>> friends = new(() => []);

    public static OrderedDictionary<string, string> PlayerFriends => friends.Value;
}
