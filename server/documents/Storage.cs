namespace Zeza.Server;

/// <summary>
/// How much documents take of the disk: by who has sent them, by whom they are for, and all that came from other machines.
/// What is deleted gives its room back.
/// </summary>
static class Storage
{
    const int MostFromOne = 64 << 20, MostForOne = 32 << 20, MostFromOthers = 256 << 20;

    const string Home = "home";

    // Where games keep their documents: below a player, a pair of them, or a device.
    static readonly HashSet<(string, string)> places =
    [
        ("ZadoVido", "messages"), ("ZaraVeduruz", "Sharing"), ("ZaraVeduruz", "Requests"), ("ZaraVeduruz", "Taken"),
        ("ZezaFriendRequest", "Requests"), ("ZezaPlayerChallenges", "Challenges"), ("Push", "Messages"),
    ];

    public static string SenderOf(HttpContext context) => Bounds.CallerOf(context) is var caller && Shares.IsHome(caller) ? Home : caller.ToString();

    /// <exception cref="BadHttpRequestException">Other machines write only where games do.</exception>
    public static void NeedPlace(string sender, string collection)
    {
        if (sender != Home && !(collection.Split('/') is [var root, _, var kind] && places.Contains((root, kind))))
            throw new BadHttpRequestException("No game keeps anything there", StatusCodes.Status403Forbidden);
    }

    /// <summary>Who has sent little may always send more, whatever others have filled.</summary>
    /// <exception cref="BadHttpRequestException">No more may come from this sender, or for this owner.</exception>
    public static void NeedRoom(Session session, string sender, string owner)
    {
        long sent = Used(session, From(sender));
        bool isFull = Used(session, For(owner)) >= MostForOne || (sender != Home && Used(session, FromOthers) >= MostFromOthers);
        if (sent >= MostFromOne || (isFull && sent >= MostFromOne / Shares.Modest))
            throw new BadHttpRequestException("There is no room for more", StatusCodes.Status507InsufficientStorage);
    }

    /// <summary>How much the store holds besides what is counted here.</summary>
    public static long Besides(Session session) => Math.Max(0, session.Number(Sql.EmbeddedSize) - Used(session, FromOthers));

    /// <summary>Counts a document that has come or has grown, or counts it no longer.</summary>
    /// <param name="size">Below 0 for what goes.</param>
    public static void Count(Session session, string sender, string owner, long size)
    {
        if (sender == "") return; // it came before anything was counted
        Add(For(owner));
        Add(From(sender));
        if (sender != Home) Add(FromOthers);

        void Add(string name)
        {
            if (session.Number(Sql.AddToCounter, ("@name", name), ("@value", size)) <= 0) session.Run(Sql.DeleteCounter, ("@name", name));
        }
    }

    const string FromOthers = "room of others";
    static string From(string sender) => "room from " + sender;
    static string For(string owner) => "room for " + owner;

    static long Used(Session session, string name) => session.Number(Sql.Counter, ("@name", name));
}
