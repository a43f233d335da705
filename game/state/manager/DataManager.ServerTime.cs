using System.Collections;
using System.Globalization;
using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

// What time it is for everybody, whatever the device says.
public sealed partial class DataManager
{
    const float TimeLimit = 5;
    const string TimePhrase = "Current date and local time on this server is ";

    /// <summary>The server's time was received since the start.</summary>
    public bool GotServerTime { get; private set; }

    /// <summary>Asks the time server. An answer that makes no sense gives the smallest date; without an answer nobody is called.</summary>
    public void GetServerDateTime(string uri, Action<DateTime> call) => StartRoutine(GetRequest(uri, call));

    /// <summary>Asks the time server of the settings.</summary>
    public void AskServerTime(Action<DateTime> call) =>
        // The device's time only makes each address unique.
        GetServerDateTime(UtilityData.TimerServerLink + UtilityClass.datetimeToString(DeviceClock.Now), now =>
        {
            if (now != DateTime.MinValue) Log.Info($"Received DateTime: {now:yyyy-MM-dd HH:mm:ss}");
            call(now);
        });

    /// <summary>For developers: asks the time server ten times, and logs how it answers.</summary>
    public void Testdate() => StartRoutine(DateCheck());

    public IEnumerator DateCheck()
    {
        for (var attempt = 0; attempt < 10; attempt++)
        {
            bool valid = false;
            double patientUntil = Stage.Time.Now + 5;
            Log.Info(UtilityData.TimerServerLink);
            AskServerTime(now =>
            {
                if (now == DateTime.MinValue) CheckServerTime(now);
                else valid = true;
            });
            yield return Wait.Until(() => valid || Stage.Time.Now >= patientUntil);
            if (!valid) Log.Warn("Timed out waiting for server date time.");
            yield return Wait.Seconds(1);
        }
    }

    static IEnumerator GetRequest(string uri, Action<DateTime> call)
    {
        var request = WebRequest.Get(uri, TimeLimit);
        yield return request;
        if (!request.Good && OwnServer.IsExpected)
        {
            // The friend on whose computer all meet isn't playing: who plays alone takes his own clock.
            yield return Wait.Until(() => Settings.Current.OwnServer != "" || OwnServer.IsReady);
            string own = uri.Replace(UtilityData.TimerServerLink, UtilityData.OwnTimerLink);
            if (own != uri) yield return request = WebRequest.Get(own, TimeLimit);
        }
        if (request.Good) call(ExtractDateTime(request.Text));
        else Log.Error($"{uri.Split('/')[^1]}: {(request.Failure == WebFailure.Status ? "HTTP Error" : "Error")}: {request.Error}");
    }

    public static DateTime ExtractDateTime(string text)
    {
        if (text.StartsWith(TimePhrase, StringComparison.Ordinal))
        {
            var rest = text[TimePhrase.Length..];
            var zone = rest.IndexOf('('); // a blank, three letters in brackets
            if (zone > 0 && zone + 5 <= rest.Length) rest = rest.Remove(zone - 1, 6);
            if (DateTime.TryParseExact(rest, "dd-MM-yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
                return time;
            Log.Error("Failed to parse DateTime: " + rest);
        }
        Log.Error("Using default DateTime value due to parsing failure.");
        return DateTime.MinValue;
    }
}
