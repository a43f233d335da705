/*
 * Tells the loom which cell lies at a place, whether a chain occupies it, and whether the board is
 * woven.
 */
using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level02.Puzzle01;

/// <summary>One board of the loom. Where it has no cell, nothing can pass.</summary>
public sealed class LoomStage
{
    public required SceneObject Board;
    public List<SceneObject> Cells = [];
    public List<PlayerController> playerControllers = [];

    internal bool IsWoven => playerControllers.TrueForAll(chain => chain.winningPoint.WinChecker(chain.Cells));

    /// <summary>
    /// The moving chain counts too: a head can't enter a cell of its own tail, not even the last.
    /// </summary>
    internal bool IsFree(SceneObject cell) => !playerControllers.Exists(chain => chain.Cells.Contains(cell));

    /// <summary>
    /// The bounds are strict: at a pitch of 110 an offset of 54 hits the cell, one of 55 misses.
    /// </summary>
    internal SceneObject? CellAt(Vec place, float pitch) =>
        Cells.Find(cell => MathF.Abs(cell.At.X - place.X) < pitch / 2 && MathF.Abs(cell.At.Y - place.Y) < pitch / 2);
}
