using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>A weight that rides down the shaft.</summary>
public sealed class TileDrag : Component
{
    /// <summary>It belongs one floor deeper than this.</summary>
    public int winId;

    /// <summary>It sticks out into a bay.</summary>
    public bool isMovedRight { get; internal set; }

    internal bool IsLockedIn;

    public int Depth => winId + 1;
}
