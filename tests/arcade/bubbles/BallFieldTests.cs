/*
 * Tests the bubble rules on fields drawn as text, without a running scene. Letters are colours,
 * dots are free cells, and a slash starts the next row. Row 1 is shifted by half a cell, so its
 * letter i has X = 2i + 1.
 */
using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

public sealed class BallFieldTests
{
    static readonly PlaySpace tower = PlaySpace.Of(Venue.Tower);

    static BallField Field(string rows) => BallField.Read(tower, rows.Split('/'));

    /// <summary>
    /// In the last case the pinks at X 3 and 5 of row 1 lead round the o at X 4, so all six are one
    /// group.
    /// </summary>
    [Theory]
    [InlineData("pp.p", 2)]
    [InlineData("ppopp/.p", 3)]
    [InlineData("ppopp/.pp", 6)]
    public void A_group_is_all_of_one_colour_that_touches(string rows, int count) =>
        Assert.Equal(count, Field(rows).GroupOf(new HexCell(0, 0)).Count);

    [Theory]
    [InlineData("p", 0)]
    [InlineData("p/o/.gg", 0)]
    [InlineData("p/..o/..gg", 3)]
    public void What_no_chain_ties_to_the_top_floats(string rows, int count) => Assert.Equal(count, Field(rows).Floating().Count);

    /// <summary>
    /// A mirrored ball would go on at 150 or 115 degrees after 30 or 65; here both go on at 120.
    /// </summary>
    [Theory]
    [InlineData(30, 120)]
    [InlineData(65, 120)]
    [InlineData(150, 60)]
    public void A_wall_sends_the_ball_on_at_thirty_degrees_however_it_came(int angle, int onwards)
    {
        var corners = BallPath.Of(Field(""), angle).Corners;
        Assert.Equal(tower.Wall, Math.Abs(corners[1].X), 0.01);
        Assert.Equal(onwards, (corners[2] - corners[1]).Angle, 0.01);
        Assert.Equal(tower.Ceiling, corners[^1].Y, 0.01);
    }

    [Fact]
    public void A_ball_deep_in_another_or_beyond_the_wall_takes_the_nearest_free_cell()
    {
        var field = Field("ppp");
        // The offset of 2, -5 points down and to the right, so the cell at X 3 wins over the one
        // at X 1.
        Assert.Equal(new HexCell(3, 1), field.FreeCellAt(tower.Grid.CentreOf(new HexCell(2, 0)) + new Vec(2, -5)));
        Assert.Equal(new HexCell(1, 1), field.FreeCellAt(tower.Grid.CentreOf(new HexCell(-1, 1))));
    }

    [Theory]
    [InlineData("ppp", 5, "for each cell")]
    [InlineData("ppx..........", 5, "for each cell")]
    [InlineData("............./ppp.........", 5, "hang on the top row")]
    [InlineData("ppp..........", 0, "enough shots")]
    public void A_damaged_level_tells_its_fault(string rows, int shots, string fault)
    {
        var level = new BubbleLevel { Venue = Venue.Tower, Rows = [.. rows.Split('/')], maxBall = shots, ballTransformList = [BallColors.Pink] };
        Assert.Contains(fault, Assert.Single(level.Check()));
    }
}
