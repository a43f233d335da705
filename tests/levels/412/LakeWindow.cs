namespace Zeza.Tests;

/// <summary>The level "The Window Under the Lake", and a player who has only the pointer.</summary>
public abstract class LakeWindow() : RealLevel(412, settling: 0.5f)
{
    protected const int Quarry = 0, PumpHall = 2, LockChamber = 3;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, [.. keys, "OnFirstCutSceneComplete"]);
}
