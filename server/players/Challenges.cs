namespace Zeza.Server;

/// <summary>The outcomes of challenges between friends, and the wins that a challenger has yet to claim.</summary>
static class Challenges
{
    const int LongestList = 200;

    public static string Add(Session session, Form form)
    {
        var (challenge, id, challenger) = (form.Id("ChallengeID"), form.Id("PlayerID"), form.Id("ChallengerID"));
        if (challenge == "" || !Profiles.Exists(session, id) || !Profiles.Exists(session, challenger)) return PlayerServer.NoPlayer;
        session.Run(Sql.AddChallenge,
            ("@challenge", challenge), ("@challenger", challenger), ("@id", id), ("@level", form.Number("LevelNo")),
            ("@target", Records.Clean(form.Text("TargetName", 120))), ("@time", form.Number("TargetTimer")),
            ("@status", Status(form)), ("@sent", DateTime.UtcNow.Ticks));
        return PlayerServer.Successful;
    }

    public static string Update(Session session, Form form)
    {
        var updated = session.Run(Sql.UpdateChallenge,
            ("@challenge", form.Id("ChallengeID")), ("@id", form.Id("PlayerID")), ("@challenger", form.Id("ChallengerID")),
            ("@status", Status(form)));
        return updated == 1 ? PlayerServer.Successful : PlayerServer.Error;
    }

    /// <summary>The challenges that the player has sent, the latest first, each with the one he challenged.</summary>
    public static string Sent(Session session, Form form)
    {
        var sent = session.All(Sql.SentChallenges,
            row => Records.Of(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetString(3)),
            ("@id", form.Id("PlayerID")), ("@limit", LongestList));
        return sent.Count == 0 ? "No Challenge Records" : Records.Join(sent);
    }

    /// <summary>How many challenges the player has won and lost, sent and received ones alike.</summary>
    public static string Results(Session session, Form form) =>
        session.First(Sql.ChallengeResults,
            row => row.GetInt64(0) == 0 ? "No Data" : Records.Join([row.GetInt64(1).ToString(), row.GetInt64(2).ToString()]),
            ("@id", form.Id("PlayerID")))!;

    public static string Claims(Session session, Form form)
    {
        var id = form.Id("PlayerID");
        return Profiles.Exists(session, id) ? session.Number(Sql.Claims, ("@id", id)).ToString() : PlayerServer.NoPlayer;
    }

    /// <summary>Counts a win, or takes them all. Who names what it is about may ask again when he has missed the answer.</summary>
    public static string UpdateClaims(Session session, Form form)
    {
        var (id, claim) = (form.Id("PlayerID"), form.Id("ClaimID"));
        return form.Text("SetCount", 10) switch
        {
            "Add" when claim != "" && !IsFirstTelling(session, claim) => PlayerServer.Successful,
            "Add" => Run(Sql.AddClaim),
            "Reset" when claim != "" => Take(session, id, claim),
            "Reset" => Run(Sql.ResetClaims),
            _ => throw new BadHttpRequestException("A count is added to or reset"),
        };

        string Run(string change) => session.Run(change, ("@id", id)) == 1 ? PlayerServer.Successful : PlayerServer.NoPlayer;
    }

    static bool IsFirstTelling(Session session, string challenge)
    {
        var node = "/defeats/" + challenge;
        if (session.Number(Sql.Taken, ("@node", node), ("@claim", challenge)) > 0) return false;
        session.Run(Sql.SetTaken, ("@node", node), ("@claim", challenge), ("@amount", 1));
        return true;
    }

    // The same claim is given the same number.
    static string Take(Session session, string id, string claim)
    {
        if (!Profiles.Exists(session, id)) return PlayerServer.NoPlayer;
        var node = "/wins/" + id; // no realtime node begins so
        if (session.Number(Sql.Taken, ("@node", node), ("@claim", claim)) is > 0 and var taken) return PlayerServer.GaveUp + taken;
        var wins = session.Number(Sql.Claims, ("@id", id));
        session.Run(Sql.ResetClaims, ("@id", id));
        session.Run(Sql.SetTaken, ("@node", node), ("@claim", claim), ("@amount", wins));
        return PlayerServer.GaveUp + wins;
    }

    static string Status(Form form) =>
        form.Text("ChallengeStatus", 20) is var status
            and (ChallengeStatus.Pending or ChallengeStatus.Victory or ChallengeStatus.Defeat or ChallengeStatus.Quit or ChallengeStatus.Declined)
            ? status : throw new BadHttpRequestException("A challenge has no such status");
}
