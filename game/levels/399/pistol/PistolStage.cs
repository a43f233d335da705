using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>One of the pistol's two boards: lamps with and without a tick, the cartridge among them, and the barrel at the end of a row.</summary>
public sealed class PistolStage
{
    public required SceneObject Board, gun, gunSlot;
    public List<SceneObject> greenPieces = [], redPieces = [];

    /// <summary>How many ticked lamps must go along when the cartridge meets the barrel.</summary>
    public int stageWinCount;

    public IEnumerable<SceneObject> Pieces => [.. greenPieces, .. redPieces, gunSlot];

    /// <summary>The cartridge lies before the barrel, with enough ticked lamps behind it.</summary>
    public bool LacksOnlyThePush
    {
        get
        {
            var first = Pieces.Where(InBarrelRow).MaxBy(piece => piece.At.X);
            return first == gunSlot && gunSlot.At != gun.At && greenPieces.Count(InBarrelRow) == stageWinCount;
        }
    }

    bool InBarrelRow(SceneObject piece) => piece.At.Y == gun.At.Y;
}
