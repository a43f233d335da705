using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using UTF;
using Zeza.Server;

namespace Zeza;

/// <summary>The computer on which friends meet. One of them lets the others in, and they remember where that is.</summary>
public static class MeetingPlace
{
    /// <summary>Where a host's server listens.</summary>
    public const int Port = 5080;
    const int PagePort = Port + 1;

    /// <summary>Where the server of a host also listens: the word and all that follows is for friends, the page of an invitation for their browsers.</summary>
    public static readonly string Urls = $"https://0.0.0.0:{Port};http://0.0.0.0:{PagePort}";

    // The server by which the player meets friends.
    static Uri? Here => Uri.TryCreate(Settings.Current.Server, UriKind.Absolute, out var server) ? server : null;

    /// <summary>Whether all that the server keeps stays on this computer, out of the reach of others: it is the one that the game brings, and lets no friends in.</summary>
    public static bool IsOnlyHere => Settings.Current.OpenServer == "" && Here is not { IsLoopback: false };

    /// <summary>Whether the player meets friends where nobody asked for a word yet.</summary>
    public static bool LacksWord => Here is { Port: Port, AbsolutePath: "/" };

    /// <summary>Whether an address lies on the server by which he meets them.</summary>
    public static bool Has(Uri address) => Here?.IsBaseOf(address) == true;

    /// <summary>Tells what others write to come to this computer.</summary>
    public static string Invitation(string word) => Invite(word, [.. Names]);

    /// <summary>Tells that a game which runs already keeps the others out.</summary>
    public const string Closed = "A game runs already on this computer, without --host: nobody else can come in until it ends.";

    public static string Invite(string word, params string[] computers) => computers switch
    {
        [] => "This computer has no network: friends can't come in.",
        [var best] => $"Friends in your network write\n\n    {Line(best, word)}\n",
        [var best, .. var others] => $"{Invite(word, best)}\nIf that finds nobody, one of these does:\n\n    {string.Join("\n    ", others.Select(name => Line(name, word)))}\n",
    };

    /// <summary>Where others find this computer; empty without a network.</summary>
    public static string Address(string word) => Names.FirstOrDefault() is { } name ? At(name, word) : "";

    static string At(string name, string word) => $"https://{name}:{Port}/{word}/";

    static string Line(string name, string word) => $"{Program} --join {name}/{Word.Told(word)}";

    // As a terminal in the game's folder takes it.
    static string Program =>
        OperatingSystem.IsWindows() ? "Zeza"
        : OperatingSystem.IsMacOS() ? "Zeza.app/Contents/MacOS/Zeza"
        : "./Zeza";

    /// <summary>Whether others can come to this computer now.</summary>
    public static async Task<bool> IsOpen(string word) =>
        word != "" && (await Task.WhenAll(Names.Select(name => OwnServer.Answers(At(name, word))))).Contains(true);

    static IEnumerable<string> Names => BestFirst(
        from network in NetworkInterface.GetAllNetworkInterfaces()
        where network is { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback }
        let properties = network.GetIPProperties()
        from address in properties.UnicastAddresses
        select (address.Address, properties.GatewayAddresses.Select(gateway => gateway.Address)));

    // Those of networks that lead on come first: bridges to virtual machines don't, and only they reach them.
    internal static IEnumerable<string> BestFirst(IEnumerable<(IPAddress Own, IEnumerable<IPAddress> Gateways)> addresses) =>
        from address in addresses
        where address.Own.AddressFamily == AddressFamily.InterNetwork
        orderby address.Gateways.Any(gateway => !gateway.Equals(IPAddress.Any)) descending
        select address.Own.ToString();

    /// <summary>The address that is meant by "192.168.1.20/2drr3-7cuke", "marys-pc/2drr3-7cuke" or a whole one.</summary>
    /// <exception cref="ArgumentException">There can't be such a computer, or the word is missing.</exception>
    public static string AddressOf(string written)
    {
        if (!Uri.TryCreate(written.Contains("://") ? written : $"https://{written}", UriKind.Absolute, out var place) || !place.Scheme.StartsWith("http"))
            throw new ArgumentException($"{written} is no computer's address");
        if (Word.In(place) is not { Length: > 0 } word)
            throw new ArgumentException($"{written} needs the word behind it that lets you in, ten letters and digits in one piece, none of them i, l, o, 0 or 1: the game of your friend tells the whole line when he starts it with --host");
        // Only within one computer the word may be said aloud.
        var (scheme, port) = place is { IsLoopback: true, Scheme: "http" } ? ("http", place.Port) : ("https", place.IsDefaultPort ? Port : place.Port);
        return $"{scheme}://{place.Host}:{port}/{word}/";
    }

    /// <summary>Where browsers find the page of an invitation to a server.</summary>
    public static string PageOf(string server) =>
        Uri.TryCreate(server, UriKind.Absolute, out var place) && place.Scheme == "https" ? $"http://{place.Host}:{place.Port + 1}/" : server;

    /// <summary>The server that has such a page.</summary>
    /// <param name="word">As somebody has written it; it may have got lost, and invitations from before there was one have the server's own port.</param>
    public static string ServerOf(string page, string word) =>
        !Uri.TryCreate(page, UriKind.Absolute, out var place) ? page
        : Word.Read(word) is { Length: > 0 } known ? $"https://{place.Host}:{place.Port - 1}/{known}/"
        : place.Port == PagePort ? $"https://{place.Host}:{Port}/" : page;

    /// <summary>Whether somebody else's words name a computer and nothing besides: the player is told to write them in a terminal.</summary>
    public static bool IsComputer(string server) =>
        Uri.TryCreate(server, UriKind.Absolute, out var place) && place.Scheme is "http" or "https" && place.Authority.All(sign => char.IsAsciiLetterOrDigit(sign) || ".-:[]".Contains(sign))
        && server == $"{place.Scheme}://{place.Authority}{(Word.In(place) is { Length: > 0 } word ? $"/{word}/" : "/")}";

    /// <summary>Whether the player meets friends at that server's computer, be it by another word.</summary>
    public static bool IsHere(string server) =>
        !Uri.TryCreate(server, UriKind.Absolute, out var place) || Names.Contains(place.Host) || Here?.Authority == place.Authority;

    /// <summary>Whether he is let in there, too. Of two words the one that is answered holds.</summary>
    public static async Task<bool> LetsIn(string server)
    {
        if (!IsHere(server)) return false;
        if (Word.In(server) == "" || Word.In(server) == Word.In(Settings.Current.Server)) return true;
        return await OwnServer.Answers(Settings.Current.Server) || !await OwnServer.Answers(server);
    }

    /// <summary>What the player writes after --join to come to a friend's server; empty if the word is missing.</summary>
    public static string WayTo(string server) =>
        Word.In(server) is { Length: > 0 } word && new Uri(server) is var place ? $"{(place.Port == Port ? place.Host : place.Authority)}/{Word.Told(word)}" : "";

    /// <summary>Plays there from now on, also at later starts; at home, if the address is empty.</summary>
    public static void Remember(string dataFolder, string address) => Settings.Keep(dataFolder, "server", address);
}
