using Zeza.Engine;

namespace UTF;

/// <summary>The device's local time; everything that waits for tomorrow asks here, so that tomorrow can be tried today.</summary>
public static class DeviceClock
{
    static readonly PerRun<TimeSpan> ahead = new(() => TimeSpan.Zero);

    /// <summary>How far the clock was moved.</summary>
    public static TimeSpan Ahead { get => ahead.Value; set => ahead.Value = value; }

    static readonly PerRun<DateTime?> standsAt = new(() => null);

    /// <summary>The time at which it was stopped, if it was.</summary>
    public static DateTime? StandsAt { get => standsAt.Value; set => standsAt.Value = value; }

    public static DateTime Now => StandsAt ?? DateTime.Now + Ahead;
}
