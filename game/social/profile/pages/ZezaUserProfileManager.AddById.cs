/*
 * Turns what the player wrote or pasted into a friendship, a friend request or a refusal. The add
 * button and a waiting invitation both lead through Try into Follow, which tells an invitation
 * link, a friend link and a plain number apart. Checks that need no server come before those that
 * do, and most ways end in Conclude, which tells the player the result.
 */
using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

// The slip on which the player writes a friend's number, or pastes a link that was sent to him.
public sealed partial class ZezaUserProfileManager
{
    public required Furniture UserAddFriendPopUp;
    public required InputField UserAddFriendIDInputField;

    bool isAdding;

    public void ShowAddUserFriendPopUp()
    {
        if (!Open(UserAddFriendPopUp)) return;
        UserAddFriendIDInputField.Text = "";
        UserAddFriendIDInputField.Focus();
    }

    public void HideAddUserFriendPopUp() => UserAddFriendPopUp.Close();

    public void UserAddFriendID()
    {
        string written = UserAddFriendIDInputField.Text.Trim();
        // A second press is ignored while the first is at work. Only an invitation needs the
        // network at this point; for the rest Follow asks later, after the checks it can make
        // alone.
        if (isAdding || DataManager.ExtractReferralCode(written) != "" && !IsOnline()) return;
        isAdding = true;
        Log.Watch(Add(), "Adding a friend");

        async Task Add()
        {
            // The flag falls on failure too, or no further friend could be added.
            try { await Try(() => Follow(written)); }
            finally { isAdding = false; }
        }
    }

    /// <summary>Takes the invitation with which the game was opened as if it were pasted here, as soon as the server knows the player, or if it lets him in no more.</summary>
    public void FollowInvitation()
    {
        if (Manager.Invitation is { Length: > 0 } link) Log.Watch(Try(FollowWhenDue), "Following an invitation");

        async Task FollowWhenDue()
        {
            // Once the server has answered, the player needs an id. Before that, the link is due
            // only if a server is set and the link's server doesn't let him in, so that Follow can
            // tell him so.
            bool isDue = IsAnswered ? PlayerID != "" : Settings.Current.Server != "" && !await MeetingPlace.LetsIn(UtilityData.ServerOf(link));
            // The link is compared again because it may have been taken or replaced during the
            // wait. It is cleared before Follow, so a failure doesn't bring it back.
            if (!isDue || Manager.Invitation != link) return;
            Manager.Invitation = "";
            await Follow(link);
        }
    }

    async Task Follow(string written)
    {
        if (DataManager.ExtractReferralCode(written) is { Length: > 0 } invitation)
        {
            // A link may name no server, but one that it names must pass IsComputer before the
            // invitation is noted or LetsIn is asked.
            string server = UtilityData.ServerOf(written);
            if (server != "" && !MeetingPlace.IsComputer(server))
            {
                Conclude(false, "Social_Invite_Void");
                return;
            }
            // Noted before the door is tried, so it holds even if the player isn't let in. Further
            // down it decides between good and bad news where no new friendship comes about.
            bool noted = ReferralManager.Instance?.ProcessReferredToken(invitation, server) == true;
            string sender = DataManager.DecryptToken(invitation)?.playerId ?? "";
            bool isIn = await MeetingPlace.LetsIn(server);
            if (!isIn && this != null && MeetingPlace.WayTo(server) is { Length: > 0 } way) Slip.Explain("Social_Invite_Elsewhere", way);
            else if (!isIn) Conclude(false, "Settings_Word");
            else if (IsFriend(sender)) Conclude(noted, noted ? "Social_Invite_Noted" : "Zeza_C_B287");
            else if (sender != PlayerID && PlayerProfile.IsId(sender) && await PlayerProfile.Fetch(sender) is not null) await Befriend(sender);
            else Conclude(noted, noted ? "Social_Invite_Noted" : "Social_Invite_Void");
            return;
        }
        string token = DataManager.ExtractReferralCodeAddFriends(written);
        // A number such as "123 456" becomes "123456" in IdIn. A token that yields no player id
        // stands for the id itself, and the checks below judge it.
        string other = token == "" ? IdIn(written) : DataManager.DecryptTokenAddFriends(token)?.playerId ?? token;
        if (other == "") Conclude(false, "Zeza_C_B285");
        else if (other == PlayerID) Conclude(false, "Zeza_C_B290");
        else if (IsFriend(other)) Conclude(false, "Zeza_C_B287");
        else if (!IsOnline()) return;
        else if (!PlayerProfile.IsId(other) || await PlayerProfile.Fetch(other) is null) Conclude(false, "Social_Unknown");
        else if (token != "") await Befriend(other);
        else if (await SendFriendRequest(other)) Conclude(true, "Social_Sent");
    }

    // Numbers are read out in groups.
    static string IdIn(string written) => written.All(sign => char.IsAsciiDigit(sign) || sign == ' ') ? written.Replace(" ", "") : written;

    // Who hands out his link has said yes already.
    async Task Befriend(string sender)
    {
        // An empty answer is thrown as a failure, so the good news below isn't told; Try stands
        // around both ways into here.
        if (await Manager.AcceptFriendRequestToDB(sender, PlayerID) == "") throw new HttpRequestException("no friendship was made");
        Conclude(true, "Social_Befriended");
    }

    void Conclude(bool good, string key)
    {
        // The page may have gone during a wait. What was written is cleared only on success, so
        // that a refused entry can be corrected.
        if (this == null) return;
        if (good) UserAddFriendIDInputField.Text = "";
        if (good) Slip.Say(key);
        else Slip.Refuse(key);
    }
}
