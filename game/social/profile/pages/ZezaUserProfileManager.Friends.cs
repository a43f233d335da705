/*
 * Runs one page with three lists, of which the chosen tab's is shown. Opening the page or choosing
 * a tab ends in SetFriendsTab, which keeps the index, shows one list and starts its filling.
 * Friends come from what is already known, while found players and requests are loaded by
 * functions handed to their lists. Buttons on the rows are set by the Dress functions, from the
 * state at that moment.
 */
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The friends' page, with its tabs for friends, for players who might be, and for requests.
public sealed partial class ZezaUserProfileManager
{
    const int FriendsTab = 0, FindTab = 1, RequestsTab = 2;

    public required Furniture UserFriendsPage;
    public required TabRow FriendsTabs;
    public required PlayerList FriendsList, FoundList, RequestList;
    public required PlayerRow FriendsHeader;
    public required Label UserFriendsCountText;

    /// <summary>
    /// Index into FriendsLists of the tab on show; the refresh uses it, and so does a refused
    /// change of tab.
    /// </summary>
    int FriendsPageActiveIndex;

    // In the order of their tabs.
    PlayerList[] FriendsLists => [FriendsList, FoundList, RequestList];

    static bool IsFriend(string player) => ZezaUserProfileData.PlayerFriends.ContainsKey(player);

    void BindFriendsPage()
    {
        FriendsTabs.OnChosen.Add(OpenTab);
        foreach (var list in FriendsLists) list.OnChosen.Add(ShowOtherUserProfilePage);
        // The search leaves out friends and asked players, but one of those found may have become
        // either since, so the row looks again.
        FoundList.Dress = (row, player) =>
        {
            if (IsAsked(player.Id) || IsFriend(player.Id)) row.MarkDone();
            else row.Offer("icons.svg#icon-friend-add", () => Ask(player.Id));
        };
        RequestList.Dress = (row, player) =>
        {
            // While a request's id is in answering, its row offers no keys, so it can't be
            // answered twice from there.
            if (!answering.Contains(player.RequestID))
                row.Offer("widgets.svg#check", () => AcceptFriendRequest(player), () => DeclineFriendRequest(player));
        };
    }

    public void ShowUserFriendsPage() => OpenFriendsPage(FriendsTab);
    public void ShowUserFriendsRequestPage() => OpenFriendsPage(RequestsTab);
    public void HideUserFriendsPage() => UserFriendsPage.Close();

    public void ClickFriendsPageRefresh() => FriendsLists[FriendsPageActiveIndex].Refresh();

    /// <summary>Looks among the friends for what is written there by the next frame.</summary>
    public void SearchOurFriendsList(Label view) => After(0.01f, () => FriendsList.SearchFor(view.Text));

    public void RemoveSearchFriendsList(InputField field)
    {
        // Emptying the field doesn't by itself end the search, so the list is told as well.
        field.Text = "";
        FriendsList.ClearSearch();
    }

    void OpenFriendsPage(int tab)
    {
        if (!Open(UserFriendsPage)) return;
        ShowFriendsHeader();
        SetFriendsTab(tab);
    }

    void ShowFriendsHeader()
    {
        // The header is filled only while the page is open; OpenFriendsPage therefore calls this
        // after Open.
        if (!UserFriendsPage.Active) return;
        FriendsHeader.Show(PlayerProfile.Own);
        string friends = LocalizationManager.Localize("Menu_Friends");
        int known = ZezaUserProfileData.PlayerFriends.Count;
        UserFriendsCountText.Text = IsAnswered || known > 0 ? $"{friends} ({known})" : friends; // While nobody answers, nobody knows whether there are none.
    }

    // Friends are known without a network too.
    void OpenTab(int tab)
    {
        // The row of tabs has moved its choice by now, so a refused change sets it back to the
        // list still on show.
        if (tab == FriendsTab || IsOnline()) SetFriendsTab(tab);
        else FriendsTabs.Chosen = FriendsPageActiveIndex;
    }

    void SetFriendsTab(int tab)
    {
        // The tabs' own choice is set too, because the page can be opened straight at the
        // requests.
        FriendsPageActiveIndex = FriendsTabs.Chosen = tab;
        foreach (var (index, list) in FriendsLists.Index()) list.Object.Shown = index == tab;
        if (tab == FriendsTab) FriendsList.ShowFriends();
        else if (tab == FindTab)
        {
            // Only who keeps the door shut can open it: a guest can't, and a host has.
            FoundList.EmptyKey = MeetingPlace.IsOnlyHere ? "Social_No_Players" : "Social_Nobody_New";
            FoundList.Show(FindPlayers);
        }
        else RequestList.Show(LoadFriendRequests);
    }

    async Task<List<PlayerProfile>> FindPlayers()
    {
        // Both are taken before the first wait, so that typing meanwhile can't mix one question
        // with another's filter.
        var (text, scope) = (FoundList.SearchText, FoundList.Scope);
        bool byName = text != "";
        // Without a name to look for, this is awaited first, so it has finished before IsAsked is
        // consulted below.
        if (!byName) await GetOurFriendRequest();
        string answer = await (byName ? PlayerDatabase.FindPlayer(text, User, scope) : PlayerDatabase.FindFriends(User, scope)).Answer();
        // The player himself, nameless players, friends and those already asked are left out.
        // Somebody without a country can be found by name, but isn't suggested as near by.
        return
        [
            .. PlayerProfile.ReadFound(answer, byName ? PlayerProfile.ByName : PlayerProfile.NearBy)
                .Where(player => player.Id != PlayerID && player.Name != "" && (byName || player.Country != ""))
                .Where(player => !IsFriend(player.Id) && !IsAsked(player.Id)),
        ];
    }
}
