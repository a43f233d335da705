using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The ranks by stars, in four scopes, among all players or among friends.
public sealed partial class ZezaUserProfileManager
{
    public required Furniture UserRankPage;
    public required PlayerList RankList;
    public required Toggle FriendsOnly;
    public required PlayerRow RankHeader;
    public required Label RankPagePlayerRankText;

    /// <summary>Where the first three of the list stand.</summary>
    public List<PlayerRow> Podium = [];

    /// <summary>A word for the player who is the only one in the list.</summary>
    public required SceneObject Alone;

    /// <summary>Asks somebody to come, where nobody else is.</summary>
    public required SceneObject Invite;

    static readonly (int Scope, bool Friends) World = (0, false);

    // The player's own, who may stand far below those that are listed. His id can change meanwhile.
    readonly Dictionary<(string Player, (int Scope, bool Friends) Code), int> ownRanks = [];

    (int Scope, bool Friends) RankCode => (RankList.Scope, FriendsOnly.Ticked);

    void BindRankPage()
    {
        RankList.Dress = (row, player) => row.Get<ZezaUserRankProfile>()!.Show(player.Rank, own: player.Id == PlayerID);
        RankList.OnChosen.Add(ShowOtherUserProfilePage);
        RankList.ChoosesWhileWaiting = true;
        RankList.OnListed.Add(ShowPodium);
        FriendsOnly.OnChanged.Add(_ => RankList.Look());
        foreach (var place in Podium) place.Chosen = ShowOtherUserProfilePage;
    }

    public void ShowUserRankPage()
    {
        if (!Open(UserRankPage)) return;
        FriendsOnly.Ticked = false;
        ShowRankHeader();
        RankList.Show(GetAllPlayersRankFromDB, () => ZezaUserProfileData.Ranks.GetValueOrDefault(RankCode) is { Count: > 0 } known && IsTrue(known) ? known : null);
        GetPlayerRank();
    }

    // Since then the player may have won stars, or others may have passed him.
    bool IsTrue(List<PlayerProfile> known)
    {
        int? rank = OwnRank(RankCode);
        return known.Find(player => player.Id == PlayerID) is { } own ? own.Stars == PlayerProfile.Own.Stars && (rank ?? own.Rank) == own.Rank : !(rank <= known.Count);
    }

    public void HideUserRankPage() => UserRankPage.Close();

    public void ClickRankPageRefresh()
    {
        RankList.Refresh();
        if (UtilityClass.IsConnectedToInternet()) GetPlayerRank();
    }

    void ShowRankHeader()
    {
        if (!UserRankPage.Active) return;
        var own = PlayerProfile.Own;
        RankHeader.Show(own with { Name = PlayerIdentity.You(own.Name) });
    }

    async Task<List<PlayerProfile>> GetAllPlayersRankFromDB()
    {
        var code = RankCode;
        ZezaUserProfileData.Ranks.Remove(code);
        GetPlayerRank(code);
        var players = PlayerProfile.ReadRanks(await PlayerDatabase.GetAllRanks(User, code.Scope, code.Friends).Answer());
        return ZezaUserProfileData.Ranks[code] = players;
    }

    /// <summary>Asks for the player's place in the world, unless it is known; his own key on the desk asks again.</summary>
    public void GetPlayerRank()
    {
        if (PlayerID != "" && OwnRank(World) is null) GetPlayerRank(World);
    }

    void GetPlayerRank((int Scope, bool Friends) code, bool tellFailure = false)
    {
        string id = PlayerID;
        PlayerDatabase.GetRank(User, code.Scope, code.Friends).Then(request =>
        {
            if (this == null) return;
            if (PlayerProfile.Number(request.Text) is { } rank)
            {
                ownRanks[(id, code)] = rank;
                ShowOwnRank();
            }
            else if (tellFailure) Slip.Refuse(Failure);
        });
    }

    int? OwnRank((int Scope, bool Friends) code) => ownRanks.TryGetValue((PlayerID, code), out int rank) ? rank : null;

    // On the page and on the desk, whichever of them has asked.
    void ShowOwnRank()
    {
        RankPagePlayerRankText.Text = OwnRank(RankCode) is { } rank ? $"{rank}" : "-";
        if (OwnRank(World) is { } place) MainMenuUserRankText?.Text = $"{place}";
    }

    void ShowPodium()
    {
        var players = RankList.Shown;
        foreach (var (index, place) in Podium.Index())
        {
            place.Object.Shown = index < players.Count;
            if (index >= players.Count) continue;
            place.Show(players[index]);
            place.Get<ZezaUserRankProfile>()!.Show(players[index].Rank, own: false);
        }
        ShowOwnRank();
        Invite.Shown = !RankList.Waiting.Shown && !RankList.Failed.Shown && players.All(player => player.Id == PlayerID);
        Alone.Shown = Invite.Shown && players.Count > 0;
    }
}
