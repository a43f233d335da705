using System.Collections;
using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The menu's pages of the player and of other players. Each page has a file of its own.</summary>
public sealed partial class ZezaUserProfileManager : ListeningComponent
{
    static string Failure => MeetingPlace.LacksWord ? "Settings_Word" : "Social_Failed";

    static readonly PerRun<ZezaUserProfileManager?> instance = new(() => null);

    /// <summary>Tells how something went, over whichever page is open.</summary>
    public required WordSlip Slip;

    /// <summary>The rank on the desk's card.</summary>
    public Label? MainMenuUserRankText;

    bool isRegistering;
    string followedId = "";
    int? sentGold;

    /// <summary>There is one while the menu is open.</summary>
    public static ZezaUserProfileManager? Instance => instance.Value.Alive();

    /// <summary>The server has told who the player is, and what he missed is being made up for.</summary>
    public bool IsAnswered { get; private set; }

    static UserData User => Manager.userData;
    static string PlayerID => User.PlayerID;

    protected override void OnCreated()
    {
        instance.Value = this;
        ZezaWorldFlags.Prepare();
        BindProfilePage();
        BindFriendsPage();
        BindRankPage();
    }

    protected override void OnShown()
    {
        Listen(Manager.OnUIUpdate, SendCounts);
        Listen(Manager.SignInCompleted, CheckOnSocialUserAuthenticated);
        Listen(ZezaUserProfileData.Changed, FollowPlayer);
        StartRoutine(ToCheckIfPlayerExists());
    }

    protected override void OnHidden() => StopListening();

    IEnumerator ToCheckIfPlayerExists()
    {
        if (PlayerIdentity.SetUserData()) Manager.InvokeUIUpdate();
        yield return Wait.Until(() => Settings.Current.Server != "" || !UtilityClass.IsConnectedToInternet());
        CheckIfPlayerExists();
    }

    void CheckIfPlayerExists()
    {
        Log.Watch(Check(), "Looking for the player");

        async Task Check()
        {
            bool answered = UtilityClass.IsConnectedToInternet() && await PlayerIdentity.CheckIfPlayerExists();
            if (this == null) return;
            IsAnswered = answered;
            if (!answered)
            {
                FollowInvitation();
                return;
            }
            if (!User.IsPlayerUserCreated) ShowCreateUserPage();
            ReferralManager.Instance?.CatchUp();
            Log.Watch(Task.WhenAll(ChallengeReports.CatchUp(), GiftsUnderWay.CatchUp()), "Catching up with friends");
            FollowPlayer();
            if (PlayerID != "") Welcome();
        }
    }

    /// <summary>Looks for the player on the server, and then opens what he asked for; somebody new is registered meanwhile, and comes to pages that need his id only afterwards. Asked again until then, it does nothing.</summary>
    public void CheckOnPlayerNotCreated(Action callback)
    {
        if (isRegistering || PlayerIdentity.IsFetchingPlayerInfo) Log.Info("DEV : ALREADY FETCHING PLAYER INFO");
        else StartRoutine(Register(callback));
    }

    IEnumerator Register(Action? lookedUp = null)
    {
        isRegistering = true;
        Slip.Wait();
        yield return Wait.Until(() => Settings.Current.Server != "" || OwnServer.IsReady);
        var registered = PlayerIdentity.Register(() =>
        {
            if (this != null) lookedUp?.Invoke();
        });
        yield return Wait.Until(() => registered.IsCompleted);
        isRegistering = false;
        Slip.Object.Hide();
        if (PlayerID == "")
        {
            Slip.Refuse(Failure);
            yield break;
        }
        IsAnswered = true;
        Welcome();
    }

    // The server knows him now.
    void Welcome()
    {
        SendCounts();
        GetPlayerRank();
        Log.Watch(GetOurFriendRequest(), "Listing sent requests");
        FollowInvitation();
    }

    // Pages that need the player's id begin so. What the menu's start has missed is made up for.
    bool Open(Furniture page)
    {
        if (PlayerID == "") return false;
        CatchUp();
        page.Open();
        return true;
    }

    /// <summary>Asks for the player and his friends, unless the server has told of them since the menu began.</summary>
    public void CatchUp()
    {
        if (!IsAnswered) CheckIfPlayerExists();
    }

    void FollowPlayer()
    {
        if (followedId != PlayerID)
        {
            StopListening();
            (followedId, sentGold) = (PlayerID, null);
            if (UserProfilePage.Active) OwnCard.FetchFigures(PlayerID);
            OurRequestIDs.Clear();
            AddFriendRequestListener();
        }
        UpdateUI();
    }

    void UpdateUI()
    {
        ShowOwnCard();
        ShowFriendsHeader();
        ShowRankHeader();
    }

    void SendCounts()
    {
        if (!IsAnswered || PlayerID == "") return;
        if (PlayerIdentity.SetUserData()) Log.Watch(PlayerIdentity.UpdatePlayerInDB(), "Sending the player's counts");
        if (sentGold != Game.GoldCoinCount) PlayerDatabase.UpdateGoldCoins(PlayerID, (sentGold = Game.GoldCoinCount).Value);
        UpdateUI();
    }

    public void ClickMainMenuRefresh()
    {
        if (!IsOnline()) return;
        if (PlayerID == "") CheckOnPlayerNotCreated(() => { });
        else GetPlayerRank(World, tellFailure: true);
    }

    public void CopyUserIDToClipboard()
    {
        Stage.Device.Clipboard = PlayerID;
        Slip.Say("Social_Copied");
    }

    // The player is told when he isn't.
    static bool IsOnline()
    {
        if (UtilityClass.IsConnectedToInternet()) return true;
        Manager.NoInternetPopUp.Raise();
        return false;
    }
}
