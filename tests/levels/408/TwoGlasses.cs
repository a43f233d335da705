namespace Zeza.Tests;

/// <summary>The level "Two Glasses", and a player who has only the pointer.</summary>
public abstract class TwoGlasses() : RealLevel(408, settling: 0.5f)
{
    protected const int Gate = 0, Carousel = 1, Costumes = 2, Pharmacy = 3, Tent = 4;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, [.. keys, "Started_Dia", "Ended_Dia", "StartCutscene_Ended"]);
}
