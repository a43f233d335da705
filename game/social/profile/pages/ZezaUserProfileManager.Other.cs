/*
 * Shows another player's card and the one key that fits the relationship: add, requested or
 * remove. The player on the card is the one the keys act on, so the card is filled before
 * ShowRelationship reads his id.
 */
using Zeza.Engine;

namespace Orun_Plix;

// Another player's page.
public sealed partial class ZezaUserProfileManager
{
    public required Furniture OtherUserProfilePage;
    public required ProfileCard OtherCard;
    public required Button OtherUserAddFriendButton, OtherUserRemoveFriendButton;
    public required SceneObject OtherUserRequestedButton;

    // Who was a friend when the page opened has no key any more once he is asked to be none.
    bool isLeft;

    string OtherUserProfilePlayerID => OtherCard.Row.Player.Id;

    public void ShowOtherUserProfilePage(PlayerProfile player)
    {
        // Open stands last, so the player's own id or an invalid one is turned away before the
        // page opens.
        if (player.Id == PlayerID || !PlayerProfile.IsId(player.Id) || !Open(OtherUserProfilePage)) return;
        isLeft = false;
        OtherCard.Show(player);
        OtherCard.FetchFigures(player.Id);
        ShowRelationship();
    }

    public void HideOtherUserProfilePage() => OtherUserProfilePage.Close();

    void ShowRelationship()
    {
        string other = OtherUserProfilePlayerID;
        // Friendship goes before a request, so at most one key shows; isLeft hides all three.
        bool friend = IsFriend(other), asked = !friend && IsAsked(other);
        OtherUserRemoveFriendButton.Object.Shown = !isLeft && friend;
        OtherUserRequestedButton.Shown = !isLeft && asked;
        OtherUserAddFriendButton.Object.Shown = !isLeft && !friend && !asked;
    }

    public void OtherUserProfilePageAddFriend() => Ask(OtherUserProfilePlayerID);

    public void OtherUserProfilePageRemoveFriend()
    {
        isLeft = true;
        ShowRelationship();
        if (!IsOnline()) return;
        // The id is handed over now, so the removal keeps to this player even if another's page
        // opens during the wait.
        Log.Watch(Remove(OtherUserProfilePlayerID), "Ending a friendship");

        async Task Remove(string other)
        {
            if (!await Manager.EndFriendship(other) && this != null) Slip.Refuse(Failure);
        }
    }
}
