using System.Net;
using System.Net.NetworkInformation;

namespace Zeza.Server;

/// <summary>
/// The names under which games look for this machine. A web page can have a name of its own led here, and then
/// reads what the server answers; but the request still tells that name.
/// </summary>
static class OwnNames
{
    static readonly Lazy<HashSet<string>> known = new(() => new(
        ["localhost", Dns.GetHostName(), $"{Dns.GetHostName()}.local",
            .. NetworkInterface.GetAllNetworkInterfaces().Select(network => $"{Dns.GetHostName()}.{network.GetIPProperties().DnsSuffix}")],
        StringComparer.OrdinalIgnoreCase));

    /// <param name="url">Where the server listens; the name in it is one of its own.</param>
    public static bool Has(string host, string url) =>
        IPAddress.TryParse(host, out _) // nobody can lead an address elsewhere
        || known.Value.Contains(host)
        || host.Equals(BindingAddress.Parse(url).Host, StringComparison.OrdinalIgnoreCase);
}
