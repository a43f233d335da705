namespace Zeza.Tests;

/// <summary>The level "The Wasp", and a player who has only the pointer.</summary>
public abstract class Observatory() : RealLevel(409, settling: 0.5f)
{
    protected const int Terrace = 0, Dome = 1;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Append("startingtext").Append("taskshowfun"));
}
