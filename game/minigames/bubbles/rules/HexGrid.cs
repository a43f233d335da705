using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>A cell of a <see cref="HexGrid"/>. X counts half columns, so that X + Row is even; rows count downwards.</summary>
public readonly record struct HexCell(int X, int Row)
{
    public const int Sides = 6;

    static readonly HexCell[] steps = [new(2, 0), new(-2, 0), new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)];

    /// <summary>The neighbour at one of the six sides.</summary>
    public HexCell Beside(int side) => new(X + steps[side].X, Row + steps[side].Row);
}

/// <summary>Rows of cells, every second one shifted by half a column.</summary>
/// <param name="Origin">The centre of cell 0, 0.</param>
/// <param name="Step">From one column to the next, and from one row to the next.</param>
public sealed record HexGrid(Vec Origin, Vec Step)
{
    public Vec CentreOf(HexCell cell) => new(Origin.X + cell.X * Step.X / 2, Origin.Y - cell.Row * Step.Y);

    /// <summary>The cell whose centre is nearest.</summary>
    public HexCell CellAt(Vec point)
    {
        int above = (int)MathF.Floor((Origin.Y - point.Y) / Step.Y);
        var (upper, lower) = (InRow(above, point.X), InRow(above + 1, point.X));
        return Vec.Distance(CentreOf(upper), point) <= Vec.Distance(CentreOf(lower), point) ? upper : lower;
    }

    HexCell InRow(int row, float x)
    {
        int shift = row & 1;
        return new HexCell(2 * (int)Math.Round((x - Origin.X) / Step.X - shift / 2f) + shift, row);
    }
}
