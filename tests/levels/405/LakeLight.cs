namespace Zeza.Tests;

/// <summary>The level "The Light That Looks Away", and a player who has only the pointer.</summary>
public abstract class LakeLight() : RealLevel(405, settling: 0.5f)
{
    protected const int Foot = 0, KeepersRoom = 1, LampRoom = 2;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Concat(["0 Started", "taskshowfun"]));
}
