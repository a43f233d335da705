using System.Text;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// Where the player is, and how well he is connected.
public sealed partial class DataManager
{
    const int GoodPing = 150; // milliseconds

    static readonly string[] RussianZones =
    [
        "Russian Standard Time", "Kaliningrad Standard Time", "Sakhalin Standard Time", "Vladivostok Standard Time",
        "Omsk Standard Time", "Samara Standard Time", "Yekaterinburg Standard Time", "Irkutsk Standard Time",
    ];

    sealed record Whereabouts(string Country = "", string RegionName = "", string City = "");

    /// <summary>Where the player is by the location service; none before it has told.</summary>
    public static Place? PlaceByService
    {
        get
        {
            if (UtilityData.jsonResponseIpApi is not { Length: > 0 } answer) return null;
            try
            {
                var told = WebRequest.Read<Whereabouts>(Encoding.UTF8.GetBytes(answer));
                return new(WrittenByOthers.Line(told.Country), WrittenByOthers.Line(told.RegionName), WrittenByOthers.Line(told.City));
            }
            catch (HttpRequestException) { return null; } // it tells nonsense
        }
    }

    /// <summary>Asks the location service.</summary>
    public void CheckIfPlayerIsInRussia(Action<bool> answer) => WebRequest.Get(UtilityData.apiUrl).Then(request =>
    {
        if (request.Good) UtilityData.jsonResponseIpApi = request.Text;
        else Log.Error("Failed to get location: " + request.Error);
        answer(request.Good && request.Text.Contains("\"country\":\"Russia\"", StringComparison.Ordinal));
    });

    // Ads and walkthroughs come from other places there. The device's time zone decides where the service doesn't.
    void NoteRegion(bool inRussia)
    {
        gameData.isInRussia = inRussia || IsInRussia();
        Log.Info(gameData.isInRussia ? "Player is in Russia." : "Player is NOT in Russia.");
        SaveGameData();
    }

    public bool IsInRussia()
    {
        Log.Info("Time Zone : " + TimeZoneInfo.Local);
        var zone = TimeZoneInfo.Local.Id;
        if (TimeZoneInfo.TryConvertIanaIdToWindowsId(zone, out var name)) zone = name;
        return Array.Exists(RussianZones, zone.Contains);
    }

    /// <summary>Notes whether something between the player and the network keeps ads away.</summary>
    public void CheckAdBlocker() => WebRequest.Get(Settings.Current.Server + "probe/ads").Then(request =>
    {
        UtilityData.bADBlockDetected = request.Good ? 0 : 1;
        if (request.Good) Log.Info("No Ad Blocker Detected.");
        else Log.Warn("Ads are kept away: " + request.Error);
    });

    /// <summary>Tells within a few seconds whether the connection is quick.</summary>
    /// <remarks>What asks for it, as posters and the wheel, comes from the game's own server, whether the friend with the other one plays or not.</remarks>
    public void CheckInternetSpeedGood(Action<bool> answer) =>
        WebRequest.Get((Settings.Current.OwnServer is { Length: > 0 } own ? own : Settings.Current.Server) + "probe/ping", timeLimit: 3)
            .Then(request => answer(request.Good && (Stage.Options.Headless || (int)request.Took.TotalMilliseconds <= GoodPing))); // without a window real time doesn't count
}
