using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>The grid of a level. Its object lies at the upper left corner, and inside it a cell is <see cref="Cell"/> wide on every board.</summary>
public sealed class Board : Component
{
    public const float Cell = 100;

    /// <summary>Columns and rows.</summary>
    public Vec mapSize = new(4, 4);

    /// <summary>A cell's width in pixels, of which <see cref="pixelsToUnits"/> make a unit of the world.</summary>
    public required float tileSize;
    public int pixelsToUnits = 100;

    /// <summary>In world units.</summary>
    public float CellWidth => tileSize / pixelsToUnits;

    public IEnumerable<(int Column, int Row)> Cells =>
        from column in Enumerable.Range(0, (int)mapSize.X) from row in Enumerable.Range(0, (int)mapSize.Y) select (column, row);

    public static Vec PlaceOf((int Column, int Row) cell) => new Vec(cell.Column + 0.5f, -cell.Row - 0.5f) * Cell;

    /// <summary>Ask with the middle of a cell: its rim belongs to two.</summary>
    public static (int Column, int Row) CellOf(SceneObject thing) => ((int)MathF.Floor(thing.At.X / Cell), (int)MathF.Floor(-thing.At.Y / Cell));

    /// <summary>Where in the world a move begins and ends.</summary>
    public (Vec From, Vec To) Gesture(TileMove move) => (Object.ToWorld(PlaceOf((move.Column, move.Row))), Object.ToWorld(PlaceOf(move.Target)));
}
