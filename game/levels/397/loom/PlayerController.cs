using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level02.Puzzle01;

/// <summary>A head of wool, and the chain that it pulls from cell to cell.</summary>
public sealed class PlayerController
{
    /// <summary>The head, and then its segments, the nearest first. Each starts on the cell where the scene puts it.</summary>
    public List<SceneObject> masks = [];

    public WinningPoint winningPoint = new();

    internal List<SceneObject> Start = [];

    /// <summary>The cell of each of the masks.</summary>
    internal List<SceneObject> Cells { get; private set; } = [];

    internal void LieOn(IEnumerable<SceneObject> cells)
    {
        Cells = [.. cells.Take(masks.Count)];
        foreach (var (mask, cell) in masks.Zip(Cells)) mask.At = cell.At;
    }
}
