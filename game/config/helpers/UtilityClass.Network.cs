using System.Net.NetworkInformation;
using Zeza.Engine;

namespace UTF;

// Is there a network, and which version is this?
public static partial class UtilityClass
{
    /// <summary>Whether the services could be reached; nothing is sent. Services on this device always can.</summary>
    public static bool IsConnectedToInternet() => CanReach(Settings.Current.Server);

    /// <summary>Whether downloads could come, which needn't lie where friends meet.</summary>
    public static bool CanDownload() => CanReach(UtilityData.First(""));

    /// <summary>Whether the game's own server could be reached, for what needs no friends.</summary>
    public static bool CanPlayAlone() => Settings.Current.OwnServer != "" && CanReach(Settings.Current.OwnServer);

    static bool CanReach(string address) =>
        !Stage.Current.Device.Offline
        && (!Uri.TryCreate(address, UriKind.Absolute, out var server) || server.IsLoopback || NetworkInterface.GetIsNetworkAvailable());

    /// <summary>Asks the services for a sign of life, and tells within a few seconds whether one came.</summary>
    public static void IsInternetConnected(Action<bool> answer) =>
        WebRequest.Get(Settings.Current.Server + "probe/connection", timeLimit: 5).Then(request => answer(request.Good));

    /// <summary>The version as one number that grows: 1.2.3 is 10203.</summary>
    public static int GetBundleVersionCode()
    {
        var version = typeof(UtilityClass).Assembly.GetName().Version!;
        return version.Major * 10000 + version.Minor * 100 + version.Build;
    }
}
