using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using UTF;

namespace Zeza;

/// <summary>The computer on which friends meet. One of them lets the others in, and they remember where that is.</summary>
public static class MeetingPlace
{
    public const int Port = 5080;

    /// <summary>Whether all that the server keeps stays on this computer, out of the reach of others: it is the one that the game brings, and lets no friends in.</summary>
    public static bool IsOnlyHere =>
        !Uri.TryCreate(Settings.Current.Server, UriKind.Absolute, out var server) || server.IsLoopback && server.Port != Port;

    /// <summary>Tells what others write to come to this computer.</summary>
    public static string Invitation => Invite([.. Names]);

    /// <summary>Tells that a game which runs already keeps the others out.</summary>
    public const string Closed = "A game runs already on this computer, without --host: nobody else can come in. End it, then write this again.";

    public static string Invite(params string[] addresses) => addresses switch
    {
        [] => "This computer has no network: friends can't come in.",
        [var best] => $"Friends in your network write\n\n    {Line(best)}\n",
        [var best, .. var others] => $"{Invite(best)}\nIf that finds nobody, one of these does:\n\n    {string.Join("\n    ", others.Select(Line))}\n",
    };

    /// <summary>Where others find this computer; empty without a network.</summary>
    public static string Address => Names.FirstOrDefault() is { } name ? $"http://{name}:{Port}/" : "";

    static string Line(string address) => $"{Program} --join {address}";

    // As a terminal in the game's folder takes it.
    static string Program =>
        OperatingSystem.IsWindows() ? "Zeza"
        : OperatingSystem.IsMacOS() ? "Zeza.app/Contents/MacOS/Zeza"
        : "./Zeza";

    /// <summary>Whether others can come to this computer now.</summary>
    public static async Task<bool> IsOpen() => (await Task.WhenAll(Names.Select(name => OwnServer.Answers($"http://{name}:{Port}/")))).Contains(true);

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

    /// <summary>The address that is meant by "192.168.1.20", "marys-pc" or a whole one.</summary>
    /// <exception cref="ArgumentException">There can't be such a computer.</exception>
    public static string AddressOf(string written)
    {
        if (!Uri.TryCreate(written.Contains("://") ? written : $"http://{written}", UriKind.Absolute, out var address) || !address.Scheme.StartsWith("http"))
            throw new ArgumentException($"{written} is no computer's address");
        return (address.IsDefaultPort && !written.Contains("://") ? new UriBuilder(address) { Port = Port }.Uri : address).ToString();
    }

    /// <summary>Whether somebody else's words name a computer and nothing besides: the player is told to write them in a terminal.</summary>
    public static bool IsComputer(string server) =>
        Uri.TryCreate(server, UriKind.Absolute, out var place) && place.Scheme is "http" or "https"
        && server == $"{place.Scheme}://{place.Authority}/" && place.Authority.All(sign => char.IsAsciiLetterOrDigit(sign) || ".-:[]".Contains(sign));

    /// <summary>What the player writes after --join to come to a friend's server; empty if he is there already.</summary>
    public static string WayTo(string server) =>
        server == Settings.Current.Server || !Uri.TryCreate(server, UriKind.Absolute, out var place) || Names.Contains(place.Host) ? ""
        : AddressOf(place.Host) == server ? place.Host
        : server;

    /// <summary>Plays there from now on, also at later starts; at home, if the address is empty.</summary>
    public static void Remember(string dataFolder, string address) => Settings.Keep(dataFolder, "server", address);
}
