/*
 * Keeps friendships and the requests for them apart: Add and Remove change a friendship in both
 * directions, while a request only carries a status, so answering one with Accepted makes nobody a
 * friend until Add is called. Lists of players go out through ListOf, which blanks the places that
 * a player hides from the viewer. Refusals are reply texts, but an unknown request status throws.
 */
namespace Zeza.Server;

/// <summary>Friendships, requests for one, and players who may become friends.</summary>
static class Friends
{
    const int LongestList = 500;
    const int MostFound = 100;

    // Games leave out whoever has no country, as those do who hide theirs. A computer without a region has none to tell.
    const string Nowhere = "-";

    /// <summary>Makes two players friends of each other.</summary>
    public static string Add(Session session, Form form)
    {
        var (id, friend) = (form.Id("PlayerID"), form.Id("FriendPlayerID"));
        if (id == friend || !Profiles.Exists(session, id) || !Profiles.Exists(session, friend)) return "Enter valid Friend Player ID";
        // The reply rests on this direction alone; the mirrored one below is run whatever the
        // first has changed.
        var added = session.Run(Sql.AddFriend, ("@id", id), ("@friend", friend));
        session.Run(Sql.AddFriend, ("@id", friend), ("@friend", id));
        return added == 1 ? "Added Friend" : "Already Friends";
    }

    public static string Remove(Session session, Form form)
    {
        var (id, friend) = (form.Id("PlayerID"), form.Id("FriendPlayerID"));
        // The counts of both directions are ignored, so removing someone who is no friend is
        // Successful too.
        session.Run(Sql.RemoveFriend, ("@id", id), ("@friend", friend));
        session.Run(Sql.RemoveFriend, ("@id", friend), ("@friend", id));
        return PlayerServer.Successful;
    }

    public static string List(Session session, Form form)
    {
        var id = form.Id("PlayerID");
        var friends = session.All(Sql.EmbeddedFriends, Player.Read, ("@id", id), ("@limit", LongestList));
        return friends.Count == 0 ? PlayerServer.NoFriends : ListOf(friends, id);
    }

    public static string AddRequest(Session session, Form form)
    {
        var (id, friend, request) = (form.Id("PlayerID"), form.Id("FriendPlayerID"), form.Id("FriendRequestID"));
        if (request == "" || id == friend || !Profiles.Exists(session, id) || !Profiles.Exists(session, friend)) return PlayerServer.NoPlayer;
        session.Run(Sql.AddFriendRequest, ("@request", request), ("@id", id), ("@friend", friend), ("@status", Status(form)));
        return "Added Friend Request";
    }

    public static string AnswerRequest(Session session, Form form)
    {
        // Only exactly one changed row counts as answered; a request that matches nothing gives
        // the error text.
        var answered = session.Run(Sql.AnswerFriendRequest,
            ("@request", form.Id("FriendRequestID")), ("@id", form.Id("PlayerID")), ("@friend", form.Id("FriendPlayerID")),
            ("@status", Status(form)));
        return answered == 1 ? PlayerServer.Successful : PlayerServer.Error;
    }

    /// <summary>The requests that the player has sent: to whom, and what became of each.</summary>
    public static string SentRequests(Session session, Form form) =>
        Records.Join(session.All(Sql.SentFriendRequests, row => Records.Of(row.GetString(0), row.GetString(1)),
            ("@id", form.Id("PlayerID")), ("@limit", LongestList)));

    public static string FindStrangers(Session session, Form form)
    {
        var id = form.Id("PlayerID");
        if (Scope.OfSearch(form) is not { } scope) return PlayerServer.Error;
        var found = session.All(Sql.Strangers, Player.Read, [("@id", id), ("@limit", MostFound), .. scope.Values]);
        // The mark must be set before ListOf hides places. A player who shows his country but has
        // none stored goes out with "-", while one who hides it is blanked afterwards and stays
        // without. Marked after hiding, both would look alike.
        return ListOf([.. found.Select(player => player.Country == "" ? player with { Country = Nowhere } : player)], id);
    }

    public static string FindByName(Session session, Form form)
    {
        // Brought to capitals by the same SearchName that fills the stored search text, or the
        // pattern would miss. A blank name is refused, as its pattern would be only "%%".
        var name = Profiles.SearchName(form.Text("PlayerUserName", 60).Trim());
        if (name == "" || Scope.OfSearch(form) is not { } scope) return PlayerServer.Error;
        var found = session.All(Sql.PlayersNamed, Player.Read,
            [("@pattern", $"%{Sql.Literal(name)}%"), ("@id", ""), ("@limit", MostFound), .. scope.Values]);
        // The asker is not passed on as viewer, so his own hidden places are left out as well.
        return found.Count == 0 ? PlayerServer.NoPlayer : ListOf(found, "");
    }

    static string ListOf(List<Player> players, string viewer) =>
        Records.Join(players.Select(player => player.SeenBy(viewer).ListRecord()));

    static string Status(Form form) => form.Text("RequestStatus", 20) is var status and ("Pending" or "Accepted" or "Rejected")
        ? status : throw new BadHttpRequestException("A request has no such status");
}
