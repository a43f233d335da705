using Zeza.Engine;

namespace Orun_Plix;

// Another player's page.
public sealed partial class ZezaUserProfileManager
{
    public required Furniture OtherUserProfilePage;
    public required ProfileCard OtherCard;
    public required Button OtherUserAddFriendButton, OtherUserRemoveFriendButton;
    public required SceneObject OtherUserRequestedButton;

    /// <summary>What can be done together with a friend: each key leads to the page that the hall has for it.</summary>
    public required SceneObject FriendKeys;
    public SceneEvent OpenChat = new(), OpenGifts = new(), OpenChallenges = new();

    /// <summary>Closes the pages below his card that aren't the manager's own.</summary>
    public SceneEvent OnLeaveForFriend = new();

    readonly HashSet<string> leaving = [];

    string OtherUserProfilePlayerID => OtherCard.Row.Player.Id;

    public void ShowOtherUserProfilePage(PlayerProfile player)
    {
        if (player.Id == PlayerID || !PlayerProfile.IsId(player.Id) || !Open(OtherUserProfilePage)) return;
        OtherCard.Show(player);
        OtherCard.FetchFigures(player.Id);
        ShowRelationship();
        Log.Watch(GetOurFriendRequest(), "Listing sent requests");
    }

    public void HideOtherUserProfilePage() => OtherUserProfilePage.Close();

    void ShowRelationship()
    {
        string other = OtherUserProfilePlayerID;
        bool friend = IsFriend(other), asked = !friend && IsAsked(other);
        FriendKeys.Shown = OtherUserRemoveFriendButton.Object.Shown = friend;
        OtherUserRemoveFriendButton.Interactable = !leaving.Contains(other);
        OtherUserRequestedButton.Shown = asked;
        OtherUserAddFriendButton.Object.Shown = !friend && !asked;
    }

    public void ChatWithFriend() => LeaveFor(() =>
    {
        ChatManager.Instance?.NextPartner = OtherUserProfilePlayerID;
        OpenChat.Raise();
    });

    public void GiveToFriend() => LeaveFor(OpenGifts.Raise);
    public void ChallengeFriend() => LeaveFor(OpenChallenges.Raise);

    void LeaveFor(Action open)
    {
        if (!IsOnline()) return;
        HideOtherUserProfilePage();
        HideUserFriendsPage();
        HideUserRankPage();
        OnLeaveForFriend.Raise();
        open();
    }

    public void OtherUserProfilePageAddFriend() => Ask(OtherUserProfilePlayerID);

    public void OtherUserProfilePageRemoveFriend()
    {
        string other = OtherUserProfilePlayerID;
        if (!IsOnline() || !leaving.Add(other)) return;
        ShowRelationship();
        Log.Watch(Remove(), "Ending a friendship");

        async Task Remove()
        {
            bool removed = await Manager.EndFriendship(other);
            leaving.Remove(other);
            if (this == null) return;
            ShowRelationship();
            if (!removed) Slip.Refuse(Failure);
            else if (other == OtherUserProfilePlayerID) OtherCard.FetchFigures(other);
        }
    }
}
