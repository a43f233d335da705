/*
 * Checks how HexGrid finds the cell of a point, with cell 0,0 centred at 100,50, cells 40 wide and
 * rows 30 apart, counted downwards.
 */
using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

public sealed class HexGridTests
{
    /// <summary>
    /// The point 101,31 is nearer to row 1 in height, 11 against 19, yet the centre of 0,0 is
    /// nearer in all.
    /// </summary>
    [Theory]
    [InlineData(100, 50, 0, 0)]
    [InlineData(119, 50, 0, 0)]
    [InlineData(121, 50, 2, 0)]
    [InlineData(105, 25, 1, 1)]
    [InlineData(101, 31, 0, 0)]
    [InlineData(85, 78, -1, -1)]
    public void A_point_lies_in_the_cell_with_the_nearest_centre(float x, float y, int halfColumn, int row) =>
        Assert.Equal(new HexCell(halfColumn, row), new HexGrid(new Vec(100, 50), new Vec(40, 30)).CellAt(new Vec(x, y)));
}
