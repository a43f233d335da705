using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The workbench's grid, which is read back as a level.</summary>
public sealed class ScreenGridLevel : CellGrid
{
    const float Snapped = 0.001f;

    protected override void OnStarted() => SpawnLine();

    /// <summary>The box that was put into a cell; one that was only let go over it doesn't count.</summary>
    public Box? BoxIn(int row, int col, Box? but = null) => Object.GetInChildren<Box>()
        .FirstOrDefault(box => box != but && Vec.Distance(box.Object.WorldAt, GetCellCenter(row, col)) < Snapped);

    public BoxMatrixData getanSetallDataintoMatrix()
    {
        var boxes = GameData.Cells.Select(cell => BoxIn(cell.Row, cell.Col)).ToList();
        return new BoxMatrixData
        {
            integers = boxes.ConvertAll(box => box?.code ?? Codes.Empty),
            DestroyableObjects = boxes.Count(box => box is { isDestroyable: true }),
        };
    }
}
