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
}
