namespace Zeza.Tests;

/// <summary>The level "The Listener", and a player who has only the pointer.</summary>
public abstract class Station() : RealLevel(413, settling: 0.5f)
{
    protected const int Foot = 0, ControlRoom = 1, Hall = 2, Mast = 3;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Append("isTaskShowned"));
}
