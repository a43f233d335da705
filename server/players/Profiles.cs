using System.Security.Cryptography;

namespace Zeza.Server;

/// <summary>Who the players are and which devices are theirs.</summary>
static class Profiles
{
    const int LongestName = 60;
    const int LongestPlace = 80;

    /// <summary>A device that is named becomes the new player's in the same step: whoever missed the answer gets the same id again.</summary>
    public static string Add(Session session, Form form)
    {
        var device = form.Id("DeviceID");
        if (session.Text(Sql.DeviceOwner, ("@device", device)) is { } owner) return owner;
        var name = Records.Clean(form.Text("PlayerUserName", LongestName));
        var former = session.Text(Sql.NumberOfDevice, ("@device", device));
        while (true)
        {
            // Players read their id to friends, who type it in: digits only, and few.
            var id = former ?? RandomNumberGenerator.GetInt32(100_000_000, 1_000_000_000).ToString();
            var added = session.Run(Sql.AddPlayer,
                ("@id", id), ("@account", Account(form)), ("@name", name), ("@search", SearchName(name)));
            if (added == 0) continue;
            if (device != "") session.Run(Sql.SetDevice, ("@device", device), ("@id", id));
            return id;
        }
    }

    public static string Update(Session session, Form form)
    {
        var name = Records.Clean(form.Text("PlayerUserName", LongestName));
        return Done(session.Run(Sql.UpdatePlayer,
            ("@id", form.Id("PlayerID")), ("@account", Account(form)), ("@name", name), ("@search", SearchName(name)),
            ("@avatar", form.Number("PlayerAvatar")), ("@stars", form.Number("PlayerStarCount")),
            ("@levels", form.Number("PlayerLevelCount"))));
    }

    public static string Get(Session session, Form form)
    {
        var player = session.First(Sql.Player, Player.Read, ("@id", form.Id("PlayerID")))?.SeenBy("");
        return player is null ? PlayerServer.NoPlayer
            : Records.Of(player.Id, player.Name, player.Avatar, player.Account, player.Stars, player.Levels, player.Admin, player.Country);
    }

    /// <summary>Frees everything that is the player's. A player who is gone already counts as deleted.</summary>
    public static string Delete(Session session, Form form)
    {
        var id = form.Id("PlayerID");
        if (!Exists(session, id)) return PlayerServer.Successful;
        foreach (var statement in Sql.ForgetPlayer) session.Run(statement, ("@id", id));
        Documents.Forget(session, id);
        return PlayerServer.Successful;
    }

    public static string OfDevice(Session session, Form form) =>
        session.Text(Sql.DeviceOwner, ("@device", form.Id("DeviceID"))) ?? "ID Does Not Exist";

    public static string AddDevice(Session session, Form form)
    {
        var (id, device) = (form.Id("PlayerID"), form.Id("DeviceID"));
        if (device == "" || !Exists(session, id)) return PlayerServer.NoPlayer;
        // It keeps the number that it has: its id stands in every invitation.
        if (session.Text(Sql.NumberOfDevice, ("@device", device)) is { } number) return number == id ? PlayerServer.Successful : PlayerServer.Error;
        return Done(session.Run(Sql.SetDevice, ("@device", device), ("@id", id)));
    }

    public static string UpdateGold(Session session, Form form) =>
        Done(session.Run(Sql.SetGold, ("@id", form.Id("PlayerID")), ("@gold", form.Number("PlayerGoldCoinCount"))));

    public static string UpdateLocation(Session session, Form form) =>
        Done(session.Run(Sql.SetLocation,
            ("@id", form.Id("PlayerID")), ("@country", Place(form, "PlayerCountry")), ("@state", Place(form, "PlayerState")),
            ("@city", Place(form, "PlayerCity")), ("@shown", form.Number("PlayerCountryVisibility") == 1 ? 1 : 0)));

    public static string UpdateAdBlock(Session session, Form form) =>
        Done(session.Run(Sql.SetAdBlock, ("@id", form.Id("PlayerID")), ("@found", form.Number("AdBlockUser"))));

    public static string AddToken(Session session, Form form) =>
        Done(session.Run(Sql.SetToken, ("@id", form.Id("PlayerID")), ("@token", form.Id("TokenID"))));

    /// <summary>The bare token. Whatever text comes is taken for one, so there is none for a player without.</summary>
    public static string Token(Session session, Form form) => session.Text(Sql.Token, ("@id", form.Id("PlayerID"))) ?? "";

    public static bool Exists(Session session, string id) => session.Any(Sql.PlayerExists, ("@id", id));

    public static string Place(Form form, string field) => Records.Clean(form.Text(field, LongestPlace));

    /// <summary>A name as searches compare it: in capitals.</summary>
    public static string SearchName(string name) => name.ToUpperInvariant();

    static string Account(Form form) => Records.Clean(form.Id("PlayerUserID"));

    static string Done(int changed) => changed == 1 ? PlayerServer.Successful : PlayerServer.NoPlayer;
}
