/*
 * Decides which social buttons the menu offers and routes their presses to the pages of other
 * players. SetSocialButtons runs once at the start and compares each button with what can answer
 * it: a bound event, a sharing panel or a scene in the content. Most presses then pass through
 * Gate, which runs the action, hands it on or shows the popup for a missing connection. Borrowing
 * and donating go on through InStore, as their panels lie inside the store page.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The gate before the pages of other players: the player is online, and known to the player server.
public sealed partial class MainMenuUpdated
{
    const string ChatScene = "ChatSystem";

    public required SocialPages social;
    public required ShareButton shareButton;
    public required Button OpenUserProfilePageButton, OpenUserFriendsPageButton, OpenUserRankPageButton, OpenChallengesButton;
    public required Button OpenBorrowCoinPageButton, OpenDonateCoinPageButton, OpenChatPageButton;

    /// <summary>Shown on their buttons while a friend's gift, or his wish, waits.</summary>
    public required SceneObject BorrowMarker, DonateMarker;

    SecondaryStorePage Sharing => mainMenuPage.StorePageScript.secondaryStorePage;

    // A button is there when its page is.
    void SetSocialButtons()
    {
        // Bound counts the listeners at this moment, so a page that binds itself later leaves its
        // button off.
        OpenUserProfilePageButton.On = social.ShowUserProfilePage.Bound.Count > 0;
        OpenUserFriendsPageButton.Object.Shown = social.ShowUserFriendsPage.Bound.Count > 0;
        OpenUserRankPageButton.Object.Shown = social.ShowUserRankPage.Bound.Count > 0;
        OpenChallengesButton.Object.Shown = social.OnClickChallengeButton.Bound.Count > 0;
        OpenBorrowCoinPageButton.Object.Shown = OpenDonateCoinPageButton.Object.Shown = Sharing.SharingPanel != null;
        OpenChatPageButton.Object.Shown = Stage.Content.SceneNames.Contains(ChatScene);
        if (OpenChatPageButton.Object.Shown) Stage.Scenes.Expect(ChatScene);
        // This adds a handler, so a second call of the method would make one press invite twice.
        // Without a bound invitation page the press shares a text and skips the gate.
        mainMenuPage.popPopPage.OnInvite.Add(
            social.ShowInvitation.Bound.Count > 0 ? () => Gate(Invite) : shareButton.ShareText);
    }

    public void CheckOpenChallengeFriendsListPanel() => Gate(social.OnClickChallengeButton.Raise);
    public void CheckOpenUserProfilePage() => Gate(social.ShowUserProfilePage.Raise);
    public void CheckOpenUserFriendsPage() => Gate(social.ShowUserFriendsPage.Raise);
    public void CheckOpenUserFriendsRequestPage() => Gate(social.ShowUserFriendsRequestPage.Raise);
    public void CheckOpenUserRankPage() => Gate(social.ShowUserRankPage.Raise);
    /// <summary>
    /// The marker is read inside the inner action, so its state counts when the panel opens and not
    /// when the button is pressed.
    /// </summary>
    public void CheckOpenBorrowCoinPage() => Gate(() => InStore(() => Sharing.Borrow(BorrowMarker.Shown)));
    public void CheckOpenDonateCoinPage() => Gate(() => InStore(() => Sharing.Donate(DonateMarker.Shown)));
    /// <summary>
    /// The choice is made before Gate runs: with 0 friends the friends page opens in place of the
    /// chat.
    /// </summary>
    public void CheckOpenChatPage() => Gate(ZezaUserProfileData.PlayerFriends.Count == 0 ? social.ShowUserFriendsPage.Raise : LoadChat);

    // An invitation names the player by his id.
    void Invite()
    {
        // Gate may have handed this on while the id was still empty, so it is checked again here.
        if (Manager.userData.PlayerID != "") social.ShowInvitation.Raise();
    }

    public void OpenClaimPage() => InStore(Sharing.OpenClaimPage);
    public void OpenRequestPage() => InStore(Sharing.OpenRequestPage);

    /// <summary>Opens challenges that nobody has asked for. Their page comes once the server has answered.</summary>
    public void OpenChallenges()
    {
        if (Stage.Find.First<ChallengeFriendsMainMenu>() is { } challenges) Unread.Cover(challenges.ChallengesPage.Object);
        CheckOpenChallengeFriendsListPanel();
    }

    public void LoadChat()
    {
        if (!Stage.Scenes.IsOpen(ChatScene)) Stage.Scenes.Add(ChatScene);
    }

    void InStore(Action open)
    {
        mainMenuPage.OpenStorePage(StorePageID.EarnedCoins);
        open();
    }

    public void OpenSlowInternetPopUp() => Manager.InternetSlowPopUp.Raise();
    public void OpenNoInternetPopUp() => Manager.NoInternetPopUp.Raise();

    /// <summary>
    /// The connection is tested first, then the id. Without an id the action goes along with the
    /// event, and whoever listens there decides whether it still runs.
    /// </summary>
    void Gate(Action open)
    {
        if (!UtilityClass.IsConnectedToInternet()) OpenNoInternetPopUp();
        else if (Manager.userData.PlayerID != "") open();
        else social.CheckOnPlayerNotCreated.Raise(open);
    }

    /// <summary>The ids of the player's friends.</summary>
    public List<string> SetFriends() => [.. ZezaUserProfileData.PlayerFriends.Keys];
}
