namespace Zeza.Tests;

/// <summary>"Breakfast at the Moor Inn" after its opening, and a player who has only the pointer.</summary>
public abstract class MoorInn() : RealLevel(403, settling: 0.5f)
{
    /// <summary>Opens the level as it was left with these keys.</summary>
    protected void Resume(params string[] keys) => ComeBack(0, keys.Append("CarTextCompleted"));
}
