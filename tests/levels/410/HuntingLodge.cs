namespace Zeza.Tests;

/// <summary>The level "Six Pieces of a Face", and a player who has only the pointer.</summary>
public abstract class HuntingLodge() : RealLevel(410, settling: 0.5f)
{
    protected const int Hall = 0, ClockRoom = 1, Study = 2, Darkroom = 3;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Append("taskshowfun"));
}
