using System.Net.NetworkInformation;
using System.Net.Sockets;
using UTF;

namespace Zeza;

/// <summary>The computer on which friends meet. One of them lets the others in, and they remember where that is.</summary>
public static class MeetingPlace
{
    public const int Port = 5080;

    /// <summary>Tells what others write to come to this computer.</summary>
    public static string Invitation => string.Join(" or ", Names.Select(name => $"--join {name}")) is { Length: > 0 } words
        ? $"Friends in your network come in with {words}"
        : "This computer has no network: friends can't come in.";

    static IEnumerable<string> Names =>
        from network in NetworkInterface.GetAllNetworkInterfaces()
        where network is { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback }
        from address in network.GetIPProperties().UnicastAddresses
        where address.Address.AddressFamily == AddressFamily.InterNetwork
        select address.Address.ToString();

    /// <summary>The address that is meant by "192.168.1.20", "marys-pc" or a whole one.</summary>
    /// <exception cref="ArgumentException">There can't be such a computer.</exception>
    public static string AddressOf(string written)
    {
        if (!Uri.TryCreate(written.Contains("://") ? written : $"http://{written}", UriKind.Absolute, out var address) || !address.Scheme.StartsWith("http"))
            throw new ArgumentException($"{written} is no computer's address");
        return (address.IsDefaultPort && !written.Contains("://") ? new UriBuilder(address) { Port = Port }.Uri : address).ToString();
    }

    /// <summary>Plays there from now on, also at later starts; at home, if the address is empty.</summary>
    public static void Remember(string dataFolder, string address) => Settings.Keep(dataFolder, "server", address);
}
