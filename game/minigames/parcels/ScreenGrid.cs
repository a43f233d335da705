/*
 * Builds a level's boxes from its matrix, links tubes and switches with their partners, draws the
 * back wall and lets gravity act. Manager.draw clears the old room before it calls DrawGrid.
 * Partners are sought in TotalBoxes, so linking has to wait until all boxes are made.
 */
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Builds a level's board.</summary>
public sealed class ScreenGrid : CellGrid
{
    public required Manager manager;
    public bool ShowGrid;

    /// <summary>One cell of the room's back wall, and what holds them all.</summary>
    public required Template Backing;
    public required SceneObject Back;

    protected override void OnStarted()
    {
        if (ShowGrid) SpawnLine();
    }

    public void DrawGrid(BoxMatrixData level)
    {
        foreach (var (row, column) in GameData.Cells.Where(cell => level.getMatrixAt(cell.Row, cell.Col) != Codes.Empty))
            manager.addToTotalBoxes(MakeBox(manager.levelObjects, level.getMatrixAt(row, column), row, column), row, column);
        foreach (var mouth in manager.TotalBoxes.OfType<TubeMouth>()) mouth.toBox = Partner<TubeOutlet>(mouth);
        foreach (var magnetSwitch in manager.TotalBoxes.OfType<MagnetSwitch>()) magnetSwitch.MagnetBox = Partner<Magnet>(magnetSwitch);
        DrawBack();
        manager.ApplyGravity();
    }

    /// <summary>
    /// Partners' codes differ only in sign: 101 finds -101. Without a match the result is null.
    /// </summary>
    T? Partner<T>(Box box) where T : Box => manager.TotalBoxes.OfType<T>().FirstOrDefault(other => Math.Abs(other.code) == Math.Abs(box.code));

    // The room is whatever its walls keep from the board's rim.
    void DrawBack()
    {
        var outside = new HashSet<(int, int)>();
        // Spreads over a ring one cell wider than the board, from -1 to 12, so it gets round to
        // every side. Walls stop it and aren't added themselves, so they get backing too.
        void Flood(int row, int column)
        {
            if (row is < -1 or > GameData.rows || column is < -1 or > GameData.cols) return;
            if (manager.getBox(row, column) is { isBlock: true } || !outside.Add((row, column))) return;
            foreach (var (down, right) in Manager.Neighbours) Flood(row + down, column + right);
        }
        Flood(-1, -1);

        foreach (var old in Back.Children.ToList()) old.Destroy();
        foreach (var (row, column) in GameData.Cells.Where(cell => !outside.Contains(cell)))
            Backing.Copy(Back, cell => cell.WorldAt = GetCellCenter(row, column));
        // A fade begun by the last win would otherwise go on and hide the new wall.
        Stage.Tweens.KillOf(Back);
        Back.Alpha = 1;
    }
}
