using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>A place among flat-topped hexagons; odd columns sit half a cell higher.</summary>
public readonly record struct Cell(int Column, int Row)
{
    public const float EDGE_SIZE = 42, HEIGHT = 72.744f;

    public Vec LocalPosition => new((1.5f * Column + 1) * EDGE_SIZE, (Row + 0.5f + 0.5f * (Column & 1)) * HEIGHT);

    /// <summary>The row, counted along the slant: so a shape has the same numbers wherever it lies.</summary>
    public int Slant => Row - (Column >> 1);

    public Cell[] Neighbours => [Step(0, 1), Step(1, 0), Step(1, -1), Step(0, -1), Step(-1, 0), Step(-1, 1)];

    public Cell Step(int columns, int slants) => new(Column + columns, Slant + slants + (Column + columns >> 1));

    /// <summary>What a shape covers when its first cell is put on this one.</summary>
    public Cell[] GetMatchPositions(Cell[] shape)
    {
        var to = this;
        return Array.ConvertAll(shape, cell => to.Step(cell.Column - shape[0].Column, cell.Slant - shape[0].Slant));
    }

    /// <summary>The middle of the box round some cells.</summary>
    public static Vec Middle(IEnumerable<Cell> cells)
    {
        var places = cells.Select(cell => cell.LocalPosition).ToList();
        return (places.Aggregate(Vec.Min) + places.Aggregate(Vec.Max)) / 2;
    }

    public static bool IsCell(string text) =>
        text.Split(',') is { Length: >= 2 } parts && parts.Take(2).All(part => byte.TryParse(part, CultureInfo.InvariantCulture, out _));

    public static Cell Parse(string text)
    {
        string[] parts = text.Split(',');
        return new Cell(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    public override string ToString() => $"{Column},{Row}";
}
