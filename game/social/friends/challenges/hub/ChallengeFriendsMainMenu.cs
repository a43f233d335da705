using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The menu's page for challenges: those that have come, a new one, and how the player's own have ended.</summary>
/// <remarks>Its object is always shown, for the badge and for answers that come after the page has closed.</remarks>
public sealed partial class ChallengeFriendsMainMenu : CountListener
{
    const int Closed = -1, Incoming = 0, NewChallenge = 1, History = 2;

    public required Furniture ChallengesPage;
    public required TabRow Tabs;

    /// <summary>One for each tab.</summary>
    public List<SceneObject> ChallengesPanel = [];

    /// <summary>The badges that count the challenges that have come.</summary>
    public List<SceneObject> CountObject = [];
    public required SceneObject TabBadge;

    readonly ChallengeFriendsManager challengeFriendsManager = new();
    readonly Dictionary<string, PlayerProfile?> strangers = [];

    public int CurrentActivePageIndex { get; private set; } = Closed;

    static string PlayerID => Manager.userData.PlayerID;

    protected override void OnCreated()
    {
        // However the player has come back to the menu, he is in no challenge here.
        ChallengeFriendsManager.ClearCurrentActiveChallenge();
        Tabs.OnChosen.Add(OpenTab);
    }

    protected override void StartListening(string playerID) =>
        challengeFriendsManager.ListenToChallengeRequest(playerID, count => Badges.Show(count, [TabBadge, .. CountObject]));

    protected override void StopListening() => challengeFriendsManager.StopListening();
    protected override void ShowNothing() => Badges.Show(0, [TabBadge, .. CountObject]);

    /// <summary>Opens on what has come, if there is anything, else on a new challenge.</summary>
    public void OnClickChallengeButton() => Log.Watch(CheckChallengeAvailable(), "Looking for challenges");

    async Task CheckChallengeAvailable()
    {
        var waiting = await FriendsCloud.Read(LoadIncoming(), RefreshFault);
        if (this == null) return;
        ChallengesPage.Open();
        OpenTab(waiting is { Count: > 0 } ? Incoming : NewChallenge);
    }

    void OpenTab(int index)
    {
        if (index == CurrentActivePageIndex) return;
        CurrentActivePageIndex = Tabs.Chosen = index;
        ChallengesPanel.ShowOnly(index);
        switch (index)
        {
            case Incoming: FetchChallengesList(); break;
            case NewChallenge: OpenChallengeLevelList(); break;
            case History: SetChallengesHistoryList(); break;
        }
    }

    public void ClickClose()
    {
        (CurrentActivePageIndex, ChallengeLevelSearchInputField.Text) = (Closed, "");
        ChallengesPage.Close();
    }

    /// <summary>A friend as he is known; anybody else is asked for until it is known who he is, and the list drawn again then.</summary>
    PlayerProfile? Player(string id, TicketList list)
    {
        if (ZezaUserProfileData.PlayerFriends.TryGetValue(id, out var friend)) return friend;
        if (strangers.TryAdd(id, null)) Log.Watch(Fetch(), "Looking for a player");
        return strangers[id];

        async Task Fetch()
        {
            try { strangers[id] = await PlayerProfile.Fetch(id); }
            catch (HttpRequestException) // the request has told the log
            {
                strangers.Remove(id);
                return;
            }
            if (this != null) list.Redraw();
        }
    }

    public void OpenOtherUserProfilePage(PlayerProfile player)
    {
        if (ZezaUserProfileData.PlayerFriends.ContainsKey(player.Id)) ZezaUserProfileManager.Instance?.ShowOtherUserProfilePage(player);
    }
}
