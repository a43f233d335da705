using Zeza.Engine;

namespace UTF;

/// <summary>The device's local time; everything that waits for tomorrow asks here, so that tomorrow can be tried today.</summary>
public static class DeviceClock
{
    static readonly PerRun<TimeSpan> ahead = new(() => TimeSpan.Zero);

    /// <summary>How far the clock was moved.</summary>
    public static TimeSpan Ahead { get => ahead.Value; set => ahead.Value = value; }

    public static DateTime Now => DateTime.Now + Ahead;
}
