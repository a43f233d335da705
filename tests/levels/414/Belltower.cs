namespace Zeza.Tests;

/// <summary>The level "One Coin, One Worry", and a player who has only the pointer.</summary>
public abstract class Belltower() : RealLevel(414, settling: 0.5f)
{
    protected const int Porch = 0, Belfry = 1;

    /// <summary>Opens the level as it was left in a place after its first task was shown, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Prepend("ShowStartTask"));
}
