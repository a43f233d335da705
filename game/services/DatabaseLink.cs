/*
 * Joins the server set in the current settings with a fixed script path for each request about
 * players, friends, challenges and ranks. Nothing is stored: each property builds its text anew
 * when it is read, so a change of server reaches the next read, while a text that a caller has
 * kept still names the old one.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The addresses of the player server.</summary>
public static class DatabaseLink
{
    public static string URLAddNewPlayerToDBLink => At("new/addplayer.php");
    public static string URLUpdatePlayerInDBLink => At("new/updateplayer.php");
    public static string URLGetPlayerFromDBLink => At("new/getplayer.php");
    public static string URLSearchPlayerInDBLink => At("new/findplayer.php");
    public static string URLCheckPlayerDeviceIDIsInDBLink => At("new/checkplayerdeviceid.php");
    public static string URLAddPlayerDeviceIDInDBLink => At("new/addplayerdeviceid.php");
    public static string URLAddFriendsInDBLink => At("new/addfriend.php");
    public static string URLGetFriendsListFromDBLink => At("new/getfriends.php");
    /// <summary>
    /// The script is findfriends.php, though the property speaks of all players; findplayer.php
    /// belongs to the search above.
    /// </summary>
    public static string URLGetAllPlayersListFromDBLink => At("new/findfriends.php");
    /// <summary>
    /// The one path without the new/ folder, so a change of that folder must leave it out.
    /// </summary>
    public static string URLGetFCMManagerLink => At("fcmnot.php");
    public static string URLGetPlayerTokenIDLink => At("new/getplayertokenid.php");
    /// <summary>
    /// Leads to adduser.php, not to be confused with addplayer.php, which adds the player himself.
    /// </summary>
    public static string URLAddPlayerTokenIDLink => At("new/adduser.php");
    public static string URLAddChallengeLink => At("new/addchallenge.php");
    public static string URLUpdateChallengeLink => At("new/updatechallenge.php");
    public static string URLAddFriendRequestInDBLink => At("new/addfriendrequest.php");
    public static string URLGetFriendRequestFromDBLink => At("new/getfriendrequest.php");
    public static string URLUpdateFriendRequestInDBLink => At("new/updatefriendrequest.php");
    public static string URLRemoveFriendsInDBLink => At("new/removefriend.php");
    public static string URLDeletePlayerInDBLink => At("new/deleteplayer.php");
    public static string URLGetPlayerRankFromDBLink => At("new/getplayerfriendrank.php");
    public static string URLGetFriendsRankFromDBLink => At("new/getfriendsrank.php");
    public static string URLGetAllPlayersRankFromDBLink => At("new/getallplayersfriendsrank.php");
    public static string URLUpdatePlayerGoldCoinCountInDBLink => At("new/updateplayergoldcoincount.php");
    public static string URLUpdatePlayerLocationInDBLink => At("new/updateplayerlocation.php");
    public static string URLGetPlayerChallengeClaimCountFromDB => At("new/getplayerchallengeclaimcount.php");
    public static string URLUpdatePlayerChallengeClaimCountInDB => At("new/updateplayerchallengeclaimcount.php");
    public static string URLGetChallengesFromDB => At("new/getchallenges.php");
    public static string URLUpdateADBlockUserInDB => At("new/updateadblockuser.php");
    public static string URLGetPlayerChallengeInfoFromDB => At("new/getchallengestatus.php");

    /// <summary>
    /// Puts no slash between the two and escapes nothing, so the server setting must end with one:
    /// "host/" gives "host/fcmnot.php", but "host" would give "hostfcmnot.php".
    /// </summary>
    static string At(string path) => Settings.Current.Server + path;
}
