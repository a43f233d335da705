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

    // The player's own, who may stand far below those that are listed.
    readonly Dictionary<(int Scope, bool Friends), int> ownRanks = [];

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
        var own = PlayerProfile.Own;
        RankHeader.Show(own with { Name = PlayerIdentity.You(own.Name) });
        RankList.Show(GetAllPlayersRankFromDB, () => ZezaUserProfileData.Ranks.GetValueOrDefault(RankCode) is { Count: > 0 } known ? known : null);
    }

    public void HideUserRankPage() => UserRankPage.Close();

    async Task<List<PlayerProfile>> GetAllPlayersRankFromDB()
    {
        var code = RankCode;
        ZezaUserProfileData.Ranks.Remove(code);
        _ = PlayerDatabase.GetRank(User, code.Scope, code.Friends).Then(request =>
        {
            if (this == null || PlayerProfile.Number(request.Text) is not { } rank) return;
            ownRanks[code] = rank;
            ShowOwnRank();
        });
        var players = PlayerProfile.ReadRanks(await PlayerDatabase.GetAllRanks(User, code.Scope, code.Friends).Answer());
        return ZezaUserProfileData.Ranks[code] = players;
    }

    void ShowOwnRank()
    {
        RankPagePlayerRankText.Text = ownRanks.TryGetValue(RankCode, out int rank) ? $"{rank}" : "-";
        if (ownRanks.TryGetValue((0, false), out int place)) ShowPlace(place);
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
