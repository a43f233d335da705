namespace Zeza.Server;

/// <summary>Ranks by stars; players with as many stars share a rank.</summary>
static class Ranks
{
    const int LongestList = 100;

    public static string Own(Session session, Form form)
    {
        var (scope, friends) = Scope.OfRank(form);
        var player = session.First(Sql.Player, Player.Read, ("@id", form.Id("PlayerID")));
        return scope is null || player is null ? PlayerServer.Error : RankOf(session, player, scope, friends).ToString();
    }

    /// <summary>The first players of the scope in rank order, and the asking player, last when he is not among them.</summary>
    public static string List(Session session, Form form)
    {
        var (scope, friends) = Scope.OfRank(form);
        var player = session.First(Sql.Player, Player.Read, ("@id", form.Id("PlayerID")));
        if (scope is null || player is null) return PlayerServer.Error;

        var best = session.All(friends ? Sql.FriendRanks : Sql.Ranks, Player.Read, [("@id", player.Id), ("@limit", LongestList), .. scope.Values]);
        var records = new List<string>();
        var rank = 1;
        for (var i = 0; i < best.Count; i++)
        {
            if (i > 0 && best[i].Stars < best[i - 1].Stars) rank = i + 1;
            records.Add(best[i].SeenBy(player.Id).RankRecord(rank));
        }
        if (best.All(other => other.Id != player.Id)) records.Add(player.RankRecord(RankOf(session, player, scope, friends)));
        return Records.Join(records);
    }

    static long RankOf(Session session, Player player, Scope scope, bool friends) =>
        1 + session.Number(friends ? Sql.CountFriendsAhead : Sql.CountAhead, [("@id", player.Id), ("@stars", player.Stars), .. scope.Values]);
}
