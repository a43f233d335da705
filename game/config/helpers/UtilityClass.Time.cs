using System.Globalization;
using Orun_Plix;
using Zeza.Engine;

namespace UTF;

// Durations as players read them, dates as records keep them, and what is left of a day's wait.
public static partial class UtilityClass
{
    const string DatePattern = "yyyy-MM-ddTHH:mm:ss";

    static readonly TimeSpan Day = TimeSpan.FromSeconds(UtilityData.TwentyFourHour);

    public static string datetimeToString(DateTime moment) => moment.ToString(DatePattern, CultureInfo.InvariantCulture);
    public static DateTime stringtoDateTime(string text) => DateTime.ParseExact(text, DatePattern, CultureInfo.InvariantCulture);

    public static string MillisecondsToHoursFormat(float milliseconds) => ClockText(milliseconds / 1000);

    /// <summary>A duration as 01:02:03; hours go on beyond a day.</summary>
    public static string SecondsToHoursFormat(int seconds) => ClockText(seconds);

    static string ClockText(float seconds) => string.Create(CultureInfo.InvariantCulture,
        $"{Whole(seconds / 3600):00}:{Whole(seconds % 3600 / 60):00}:{Whole(seconds % 60):00}");

    // A cast alone makes of an infinite number what the runtime likes.
    static int Whole(float number) => float.IsInfinity(number) ? int.MinValue : (int)MathF.Floor(number);

    /// <summary>A duration as 1d 2h 0m 3s, from its first part that counts.</summary>
    public static string FormatTimeLeft(TimeSpan left)
    {
        var text = "";
        if (left.Days >= 1) text += $"{left.Days}d ";
        if (left.Hours > 0 || left.Days >= 1) text += $"{left.Hours}h ";
        if (left.Minutes > 0 || left.Hours > 0 || left.Days >= 1) text += $"{left.Minutes}m ";
        return text + $"{left.Seconds}s";
    }

    /// <summary>A duration within a day as 02:05:07.</summary>
    public static string FormatTimer(TimeSpan left) => $"{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";

    /// <summary>What is left of a wait. One that would begin more than its own length ahead comes from a clock that was wrong, and counts as none.</summary>
    public static TimeSpan Left(DateTime start, TimeSpan wait, DateTime now) =>
        start - now <= wait && now - start < wait ? wait - (now - start) : TimeSpan.Zero;

    /// <summary>What is left of the day that began with the stamp, as 3:7:45.</summary>
    public static string CalculateTimeLeft(LifeLeft stamp)
    {
        var left = Left(stamp.Moment, Day, DeviceClock.Now);
        return left > TimeSpan.Zero ? $"{left.Hours}:{left.Minutes}:{left.Seconds}" : "00:00:00";
    }

    /// <summary>The seconds left of the day that began with the stamp, 0 when it is over.</summary>
    public static int CalculateTimeLeftRetSeconds(TimeStampData stamp) => SecondsLeftOfDay(stamp.Moment, DeviceClock.Now);
    public static int CalculateTimeLeftRetSeconds(ZezaTimeSpan stamp) => SecondsLeftOfDay(stamp.Moment, DeviceClock.Now);

    static int SecondsLeftOfDay(DateTime start, DateTime now) => (int)Left(start, Day, now).TotalSeconds;

    /// <summary>The same by the time server's clock; nobody is called when it gives no answer.</summary>
    public static void CalculateTimeLeftRetSecondsCallBack(ZezaTimeSpan stamp, Action<int> call) =>
        DataManager.Instance.AskServerTime(now => call(now == DateTime.MinValue ? 0 : SecondsLeftOfDay(stamp.Moment, now)));

    /// <summary>The time until a day and hour of this year; negative when it has passed.</summary>
    public static TimeSpan CompareDateTime(int month, int day, int hours)
    {
        var now = DeviceClock.Now;
        return new DateTime(now.Year, month, day, hours, 0, 0) - now;
    }

    /// <summary>Runs an offer until a day and hour of this year.</summary>
    public static void StartOffer(int month, int day, int hours)
    {
        DataManager.Instance.gameData.offerTime = datetimeToString(DeviceClock.Now + CompareDateTime(month, day, hours));
        DataManager.Instance.SaveGameData();
        OfferCheck();
    }

    /// <summary>Notes whether the offer still runs.</summary>
    public static void OfferCheck()
    {
        if (DataManager.Instance.gameData.offerTime is not { Length: > 0 } end) return;
        var left = stringtoDateTime(end) - DeviceClock.Now;
        Log.Info("timeleft offer :" + FormatTimeLeft(left));
        UtilityData.offerstatus = left > TimeSpan.Zero ? 1 : 0;
    }

    /// <summary>Starts the day's wait for the next daily puzzle.</summary>
    public static void SetTimerForDailyPuzzle()
    {
        var game = DataManager.Instance.gameData;
        game.inprogress[game.DAILYPUZZLE] = true;
        game.TimerStart[game.DAILYPUZZLE] = DeviceClock.Now;
        game.TimerEnd[game.DAILYPUZZLE] = DeviceClock.Now.AddHours(24);
        DataManager.Instance.SaveGameData();
        DataManager.Instance.OnUIUpdate.Raise();
    }
}
