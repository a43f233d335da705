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

    (int Scope, bool Friends) RankCode => (RankList.Scope, FriendsOnly.Ticked);

    void BindRankPage()
    {
        RankList.Dress = (row, player) => row.Get<ZezaUserRankProfile>()!.Show(player.Rank, own: player.Id == PlayerID);
        RankList.OnChosen.Add(ShowOtherUserProfilePage);
        RankList.OnListed.Add(ShowPodium);
        FriendsOnly.OnChanged.Add(_ => RankList.Look());
        foreach (var place in Podium) place.Chosen = ShowOtherUserProfilePage;
    }

    public void ShowUserRankPage()
    {
        if (!Open(UserRankPage)) return;
        FriendsOnly.Ticked = false;
        var own = PlayerProfile.Own;
        RankHeader.Show(own with { Name = PlayerIdentity.You(own.Name) });
        RankList.Show(GetAllPlayersRankFromDB, () => ZezaUserProfileData.Ranks.GetValueOrDefault(RankCode) is { Count: > 0 } known ? known : null);
    }

    public void HideUserRankPage() => UserRankPage.Close();

    async Task<List<PlayerProfile>> GetAllPlayersRankFromDB()
    {
        var code = RankCode;
        var players = PlayerProfile.ReadRanks(await PlayerDatabase.GetAllRanks(User, code.Scope, code.Friends).Answer());
        if (players.Count == 0) return players;
        if (!players.Exists(player => player.Id == PlayerID)
            && PlayerProfile.Number(await PlayerDatabase.GetRank(User, code.Scope, code.Friends).Answer()) is { } rank)
            players.Add(PlayerProfile.Own with { Rank = rank });
        return ZezaUserProfileData.Ranks[code] = players;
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
        var own = players.Find(player => player.Id == PlayerID);
        RankPagePlayerRankText.Text = own is null ? "-" : $"{own.Rank}";
        Invite.Shown = !RankList.Waiting.Shown && !RankList.Failed.Shown && players.All(player => player.Id == PlayerID);
        Alone.Shown = Invite.Shown && own is not null;
        if (own is not null && RankCode == (0, false)) ShowPlace(own.Rank);
    }
}
