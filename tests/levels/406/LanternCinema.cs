namespace Zeza.Tests;

/// <summary>The level "Every Night Is Opening Night", and a player who has only the pointer.</summary>
public abstract class LanternCinema() : RealLevel(406, settling: 0.5f)
{
    protected const int Foyer = 0, Cellar = 1, CuttingRoom = 2, ProjectionRoom = 3;

    /// <summary>Opens the level as it was left in a room after its cut-scenes, with these keys in its record.</summary>
    protected void Resume(int room, params string[] keys) => ComeBack(room, ["StartCut", "FourthBGCutScene", "MiddleCut", .. keys]);
}
