/*
 * Turns each question for the player server into named form fields, posted to one script address
 * from DatabaseLink. Single answers go through Ask and lists through List, and both hand the
 * request to Watch, which logs a failure by the script's name and gives the request back to the
 * caller. A list's answer is cut with Records first, and each record then with Fields. Nothing is
 * remembered between calls, and the table of failure texts is only read.
 */
using System.Globalization;
using Zeza.Engine;
using static Orun_Plix.DatabaseLink;
using Marks = Zeza.Server.Records;

namespace Orun_Plix;

/// <summary>Everything the player server can be asked. It answers with a phrase, a value or records; a request that failed is told in the log and has an empty text.</summary>
public static class PlayerDatabase
{
    // How the log calls a failure, by the server's script; all others go by that name.
    static readonly Dictionary<string, (string Unreached, string Refused)> failures = new()
    {
        ["addfriend"] = ("ERROR ADDING FRIEND IN DB", "HTTP ERROR ADDING FRIEND IN DB"),
        ["getfriends"] = ("DATA MANAGER ERROR FETCHING FRIENDS LIST FROM DB", "DATA MANAGER HTTP FETCHING FRIENDS LIST FROM DB"),
        ["addchallenge"] = ("ERROR ADDING CHALLENGE TO DB", "HTTP ERROR ADDING CHALLENGE TO DB"),
        ["updatechallenge"] = ("ERROR UPDATING CHALLENGE TO DB", "HTTP ERROR UPDATING CHALLENGE TO DB"),
        ["updateplayerchallengeclaimcount"] =
            ("ERROR UPDATING PLAYER CHALLENGE CLAIM COUNT FROM DB", "HTTP UPDATING PLAYER CHALLENGE CLAIM COUNT FROM DB"),
    };

    /// <summary>The records of an answer, whole.</summary>
    public static IEnumerable<string> Records(string answer)
    {
        // The body sets end before the step uses it, and the step jumps over the whole mark. With
        // # for the mark, "a##b" yields "a" from 0 to 1, finds nothing between the marks at 2, and
        // yields "b" from 3 to 4; start is then 5, past the length, and the loop ends.
        for (int start = 0, end; start < answer.Length; start = end + Marks.Record.Length)
        {
            // Ordinal compares the characters themselves, so the device's language can't change
            // where a record ends.
            end = answer.IndexOf(Marks.Record, start, StringComparison.Ordinal);
            // The last record needs no mark behind it: it reaches to the end of the text.
            if (end < 0) end = answer.Length;
            // Marks side by side, or one at the very start, would otherwise yield empty records.
            if (end > start) yield return answer[start..end];
        }
    }

    /// <summary>
    /// Empty fields are kept, so a field's position stays the same when one before it is blank. An
    /// empty record gives one empty field, not none.
    /// </summary>
    public static string[] Fields(string record) => record.Split(Marks.Field);

    /// <summary>Whether a page has come in an answer's place, as from a hotel's network that wants a sign-in.</summary>
    public static bool IsPage(string answer) => answer.AsSpan().TrimStart().StartsWith('<');

    // Players
    public static WebRequest AddPlayer(string userId, string name, string device = "") =>
        Ask(URLAddNewPlayerToDBLink, ("PlayerUserID", userId), ("PlayerUserName", name), ("DeviceID", device));

    /// <summary>
    /// Sends the profile as the object holds it now, not only what has changed. Coins and place
    /// aren't among the fields; UpdateGoldCoins and UpdateLocation send those.
    /// </summary>
    public static WebRequest UpdatePlayer(UserData player) => Ask(URLUpdatePlayerInDBLink,
        ("PlayerID", player.PlayerID), ("PlayerUserID", player.PlayerUserID), ("PlayerUserName", player.PlayerUserName),
        ("PlayerAvatar", Text(player.PlayerUserImage)), ("PlayerStarCount", Text(player.PlayerStarCount)), ("PlayerLevelCount", Text(player.PlayerLevelCount)));

    /// <summary>
    /// The ID wanted here is PlayerID, not the PlayerUserID that AddPlayer sends.
    /// </summary>
    public static WebRequest GetPlayer(string player) => Ask(URLGetPlayerFromDBLink, ("PlayerID", player));
    public static WebRequest DeletePlayer(string player) => Ask(URLDeletePlayerInDBLink, ("PlayerID", player));
    /// <summary>
    /// Asks by the device alone, so it can be used before any player ID is known.
    /// </summary>
    public static WebRequest CheckDevice(string device) => Ask(URLCheckPlayerDeviceIDIsInDBLink, ("DeviceID", device));
    public static WebRequest AddDevice(string player, string device) => Ask(URLAddPlayerDeviceIDInDBLink, ("PlayerID", player), ("DeviceID", device));

    public static WebRequest UpdateGoldCoins(string player, int coins) =>
        Ask(URLUpdatePlayerGoldCoinCountInDBLink, ("PlayerID", player), ("PlayerGoldCoinCount", Text(coins)));

    /// <summary>
    /// Sends country, state and city in full, whereas Place blanks those beyond a scope.
    /// </summary>
    public static WebRequest UpdateLocation(UserData player) => Ask(URLUpdatePlayerLocationInDBLink,
        ("PlayerID", player.PlayerID), ("PlayerCountry", player.PlayerCountry), ("PlayerState", player.PlayerState), ("PlayerCity", player.PlayerCity),
        ("PlayerCountryVisibility", Text(player.PlayerCountryVisibility)));

    public static WebRequest UpdateAdBlocker(string player, int found) =>
        Ask(URLUpdateADBlockUserInDB, ("PlayerID", player), ("AdBlockUser", Text(found)));

    // Friends
    public static WebRequest AddFriend(string own, string friend) => Ask(URLAddFriendsInDBLink, ("PlayerID", own), ("FriendPlayerID", friend));
    /// <summary>
    /// Both IDs are plain strings: swapped ones would compile, and name the wrong player as the
    /// owner.
    /// </summary>
    public static WebRequest RemoveFriend(string own, string friend) => Ask(URLRemoveFriendsInDBLink, ("PlayerID", own), ("FriendPlayerID", friend));
    public static WebRequest GetFriends(string player) => List(URLGetFriendsListFromDBLink, ("PlayerID", player));

    /// <summary>Lists players near the asking one.</summary>
    /// <param name="scope">0 everywhere, 1 in his country, 2 in his state, 3 in his city.</param>
    public static WebRequest FindFriends(UserData player, int scope) =>
        List(URLGetAllPlayersListFromDBLink, [("PlayerID", player.PlayerID), ("SearchIndex", Text(scope)), .. Place(player, scope)]);

    /// <summary>Looks for players by name, in the same scopes.</summary>
    public static WebRequest FindPlayer(string text, UserData player, int scope) =>
        List(URLSearchPlayerInDBLink, [("PlayerUserName", text), ("SearchIndex", Text(scope)), .. Place(player, scope)]);

    /// <summary>
    /// A new request goes out as Pending under an ID that the caller chooses. UpdateFriendRequest
    /// names the same ID again, with the new status.
    /// </summary>
    public static WebRequest AddFriendRequest(string request, string sender, string receiver) => Ask(URLAddFriendRequestInDBLink,
        ("FriendRequestID", request), ("PlayerID", sender), ("FriendPlayerID", receiver), ("RequestStatus", "Pending"));

    /// <summary>The requests that a player has sent.</summary>
    public static WebRequest GetFriendRequests(string sender) => List(URLGetFriendRequestFromDBLink, ("PlayerID", sender));

    /// <param name="status">Accepted or Rejected.</param>
    public static WebRequest UpdateFriendRequest(string request, string sender, string receiver, string status) => Ask(URLUpdateFriendRequestInDBLink,
        ("FriendRequestID", request), ("PlayerID", sender), ("FriendPlayerID", receiver), ("RequestStatus", status));

    // Ranks by stars
    public static WebRequest GetRank(UserData player, int scope, bool amongFriends) =>
        Ask(URLGetPlayerRankFromDBLink, [("PlayerID", player.PlayerID), ("SearchBy", $"{scope}{(amongFriends ? 1 : 0)}"), .. Place(player, scope)]);

    /// <summary>
    /// SearchBy joins two digits, the scope and then 1 for friends or 0 for everybody: scope 2
    /// among friends gives "21", scope 0 among all gives "00". GetRank builds it the same way, so
    /// change both together.
    /// </summary>
    public static WebRequest GetAllRanks(UserData player, int scope, bool amongFriends) =>
        List(URLGetAllPlayersRankFromDBLink, [("PlayerID", player.PlayerID), ("SearchBy", $"{scope}{(amongFriends ? 1 : 0)}"), .. Place(player, scope)]);

    // Challenges
    public static WebRequest AddChallenge(string receiver, ChallengeFriends challenge) => Ask(URLAddChallengeLink,
        ("ChallengeID", challenge.ChallengeID), ("PlayerID", receiver), ("ChallengerID", challenge.ChallengerID), ("LevelNo", Text(challenge.LevelNo)),
        ("TargetName", challenge.TargetName), ("TargetTimer", Text((int)challenge.TargetTimer)), ("TargetType", challenge.TargetType),
        ("ChallengeDescription", challenge.ChallengeDescription), ("ChallengeStatus", challenge.ChallengeStatus), ("TargetType", challenge.TargetType));

    /// <summary>
    /// Carries only the IDs, the level and the status. A changed target or description isn't sent
    /// by this.
    /// </summary>
    public static WebRequest UpdateChallenge(string receiver, ChallengeFriends challenge) => Ask(URLUpdateChallengeLink,
        ("ChallengeID", challenge.ChallengeID), ("PlayerID", receiver), ("ChallengerID", challenge.ChallengerID),
        ("LevelNo", Text(challenge.LevelNo)), ("ChallengeStatus", challenge.ChallengeStatus));

    /// <summary>The challenges that a player has sent.</summary>
    public static WebRequest GetChallenges(string challenger) => List(URLGetChallengesFromDB, ("PlayerID", challenger));

    public static WebRequest GetChallengeStatistics(string player) => Ask(URLGetPlayerChallengeInfoFromDB, ("PlayerID", player));
    /// <summary>
    /// Has a script of its own, while AddClaim and TakeClaimCount share one and differ there by
    /// SetCount.
    /// </summary>
    public static WebRequest GetClaimCount(string player) => Ask(URLGetPlayerChallengeClaimCountFromDB, ("PlayerID", player));

    /// <summary>Counts a win for a challenger, once for each challenge.</summary>
    public static WebRequest AddClaim(string player, string challenge) =>
        Ask(URLUpdatePlayerChallengeClaimCountInDB, ("PlayerID", player), ("SetCount", "Add"), ("ClaimID", challenge));

    /// <summary>Resets the count and answers what it was; asked again with the same claim, it answers the same.</summary>
    public static WebRequest TakeClaimCount(string player, string claim) =>
        Ask(URLUpdatePlayerChallengeClaimCountInDB, ("PlayerID", player), ("SetCount", "Reset"), ("ClaimID", claim));

    // Messages to players' devices
    public static WebRequest AddToken(string player, string token) => Ask(URLAddPlayerTokenIDLink, ("PlayerID", player), ("TokenID", token));
    /// <summary>
    /// SendMessage is addressed by token, not by player ID, so whoever knows only the player needs
    /// this answer first.
    /// </summary>
    public static WebRequest GetToken(string player) => Ask(URLGetPlayerTokenIDLink, ("PlayerID", player));

    /// <param name="body">None for kinds without a text.</param>
    public static WebRequest SendMessage(string token, string? body, string type) =>
        Ask(URLGetFCMManagerLink, [("TokenID", token), .. body is null ? [] : new[] { ("Body", body) }, ("Type", type)]);

    static WebRequest Ask(string address, params (string, string)[] fields) => Watch(WebRequest.Post(address, fields));

    /// <summary>
    /// Differs from Ask only in passing LongList; a new request that answers with many records
    /// belongs here.
    /// </summary>
    static WebRequest List(string address, params (string, string)[] fields) => Watch(WebRequest.Post(address, fields, WebRequest.LongList));

    /// <summary>
    /// Both Ask and List pass through here, so callers needn't log failures themselves, only deal
    /// with them.
    /// </summary>
    static WebRequest Watch(WebRequest asked) => asked.Then(request =>
    {
        if (request.Good) return;
        // The key is the bare file name: an address ending in "getfriends.php" gives "getfriends".
        // The table's keys are matched by case, so a script written otherwise falls back to the
        // general texts.
        var script = Path.GetFileNameWithoutExtension(request.Address);
        // Without this default a script missing from the table would give a pair of nulls. One
        // called "getplayer" is logged as "ERROR GETPLAYER" or "HTTP ERROR GETPLAYER".
        var (unreached, refused) = failures.GetValueOrDefault(script, ("ERROR " + script.ToUpperInvariant(), "HTTP ERROR " + script.ToUpperInvariant()));
        // Only a failure of kind Status takes the refused text; every other kind counts as
        // unreached.
        Log.Error($"DEV : {(request.Failure == WebFailure.Status ? refused : unreached)} : {request.Error}");
    });

    // The player's own place, as far as the scope reaches.
    static (string, string)[] Place(UserData player, int scope) =>
    [
        ("PlayerCountry", scope >= 1 ? player.PlayerCountry : ""),
        ("PlayerState", scope >= 2 ? player.PlayerState : ""),
        ("PlayerCity", scope >= 3 ? player.PlayerCity : ""),
    ];

    /// <summary>
    /// The invariant culture keeps the form of a number, such as its minus sign, the same in every
    /// device's language.
    /// </summary>
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
