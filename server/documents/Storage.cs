namespace Zeza.Server;

/// <summary>
/// How much documents take of the disk: by who has sent them, by whom they are for, and all that came from other machines.
/// What is deleted gives its room back.
/// </summary>
static class Storage
{
    const int MostFromOne = 64 << 20, MostForOne = 32 << 20, MostFromOthers = 256 << 20;

    const string Home = "home";

    public static string SenderOf(HttpContext context) => Bounds.CallerOf(context) is var caller && Shares.IsHome(caller) ? Home : caller.ToString();

    /// <exception cref="BadHttpRequestException">No more may come from this sender, or for this owner.</exception>
    public static void NeedRoom(Session session, string sender, string owner)
    {
        if (Used(session, From(sender)) >= MostFromOne || Used(session, For(owner)) >= MostForOne
            || (sender != Home && Used(session, FromOthers) >= MostFromOthers))
            throw new BadHttpRequestException("There is no room for more", StatusCodes.Status507InsufficientStorage);
    }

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
