using System.Text.Json.Serialization;

namespace Orun_Plix;

/// <summary>A moment in whole seconds, split into its parts, by the clock of whoever wrote it.</summary>
public class ZezaTimeSpan
{
    [JsonPropertyOrder(-1)] public int Date, Month, Year, Second, Minute, Hour;

    /// <summary>The moment itself; only a stamp that was set can be read.</summary>
    public DateTime Moment
    {
        get => new(Year, Month, Date, Hour, Minute, Second);
        set => (Year, Month, Date, Hour, Minute, Second) = (value.Year, value.Month, value.Day, value.Hour, value.Minute, value.Second);
    }
}

/// <summary>A moment that knows whether it was set.</summary>
public sealed class ZezaTimeSpanInit : ZezaTimeSpan
{
    public bool init;
}

/// <summary>The same moment under the names that the timed gifts and games use.</summary>
public abstract class TimeStampData
{
    [JsonPropertyOrder(-1)] public int DateData, MonthData, YearData, SecondData, MinuteData, HourData;
    public bool initialCheck; // the stamp was set

    /// <summary>The moment itself; only a stamp that was set can be read.</summary>
    public DateTime Moment
    {
        get => new(YearData, MonthData, DateData, HourData, MinuteData, SecondData);
        set => (YearData, MonthData, DateData, HourData, MinuteData, SecondData) =
            (value.Year, value.Month, value.Day, value.Hour, value.Minute, value.Second);
    }
}

/// <summary>When the free spin wheel was last refilled.</summary>
public sealed class ZezaCommonTimeSpan : TimeStampData
{
    [JsonPropertyOrder(1)] public bool serverTimeChange; // the stamp holds server time
}

/// <summary>When the daily gift was last given, and whether the day's gift was taken.</summary>
public sealed class ZezaTimeSpanOneDayOffer : TimeStampData
{
    [JsonPropertyOrder(1)] public bool completed;
    [JsonPropertyOrder(1)] public bool purchased;
    [JsonPropertyOrder(1)] public bool serverTimeChange;
}

/// <summary>The play time left in the timed mini game.</summary>
public sealed class MemoryGameTimeData : TimeStampData
{
    [JsonPropertyOrder(-2)] public float timeDuration; // seconds
}

/// <summary>The lives left in the ball shooter, and when they ran out.</summary>
public sealed class LifeLeft : TimeStampData
{
    [JsonPropertyOrder(-2)] public int lifeleft = 2;
}
