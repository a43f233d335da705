using System.Collections;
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

    // In seconds: a page that hasn't come by then won't.
    const double LongestWay = 5;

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
        Action? showList = UserFriendsPage.Active ? ShowUserFriendsPage : UserRankPage.Active ? ShowUserRankPage : null;
        HideOtherUserProfilePage();
        HideUserFriendsPage();
        HideUserRankPage();
        OnLeaveForFriend.Raise();
        open();
        StartRoutine(ComeBack(OtherCard.Row.Player, showList));
    }

    bool IsElsewhere => !OtherUserProfilePage.Active && !UserFriendsPage.Active && !UserRankPage.Active && PageKeys.Topmost is not null;

    // One step back from there is his card again.
    IEnumerator ComeBack(PlayerProfile friend, Action? showList)
    {
        double latest = Stage.Time.RealNow + LongestWay;
        yield return Wait.Until(() => IsElsewhere || Stage.Time.RealNow > latest);
        if (!IsElsewhere) yield break;
        yield return Wait.Until(() => PageKeys.Topmost is null);
        showList?.Invoke();
        ShowOtherUserProfilePage(friend);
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
