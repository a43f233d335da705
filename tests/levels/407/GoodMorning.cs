namespace Zeza.Tests;

/// <summary>The level "Ten Pieces of a Good Morning", and a player who has only the pointer.</summary>
public abstract class GoodMorning() : RealLevel(407, settling: 0.5f)
{
    protected const int Station = 0, Shed = 1, Barrier = 2, House = 3;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Append("ShowStartTask"));
}
