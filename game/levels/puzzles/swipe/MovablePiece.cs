using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A piece that glides to the next place when the player swipes it there.</summary>
public class MovablePiece : Component
{
    /// <summary>The number of the place it starts from.</summary>
    public int OriginalPlace;

    /// <summary>The place where it belongs; -1 for one that is only in the way.</summary>
    public int WinIndex = -1;

    /// <summary>Where it stands, or glides to.</summary>
    public int CurrentPlace { get; internal set; }

    /// <summary>Where it stood before its last move, or -1.</summary>
    internal int CameFrom { get; set; } = -1;

    internal Vec Start;
}
