namespace ZezaCommon.Level402;

/// <summary>Which way the road tile was turned.</summary>
public enum ClockDir { Clockwise, AntiClockwise }

/// <summary>Where the road tile must come to rest, and from which side.</summary>
public sealed class RoadCheck
{
    /// <summary>In units of 22.5 degrees, counter-clockwise.</summary>
    public int correctArrowPos;

    public ClockDir correctClockDir;
}
