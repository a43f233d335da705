/*
 * Turns drawn figures into sets of hexagon cells and tells whether two such sets are alike. Draw
 * lays a random figure over the grid, keeps the cells whose middles fall inside it and rejects a
 * result in several parts. For comparison, Turns and Centred bring the cells into twelve
 * likenesses, which are worked out once and kept, so Cells must not change after that. IsLike and
 * Shape both build on them.
 */
using SkiaSharp;
using Zeza_Common.Quilt;

namespace Zeza.Tools;

/// <summary>The shape of a quilt: a figure, as hexagons give it.</summary>
internal sealed record QuiltOutline(string Name, List<Cell> Cells)
{
    const int Columns = 11, Rows = 9;

    // Each in a box of 100 by 100.
    static readonly (string Name, string Path)[] figures =
    [
        ("ring", "M50 0A50 50 0 1 0 50.1 0ZM50 28A22 22 0 1 0 50.1 28Z"),
        ("leaf", "M0 100L14 74Q0 6 100 0Q100 96 28 88L10 104Z"),
        ("key", "M28 20A30 30 0 1 0 56 60H68V84H80V60H88V84H104V40H56A30 30 0 0 0 28 20ZM28 39A11 11 0 1 0 28.1 39Z"),
        ("cat", "M4 0L36 30H64L96 0L100 64Q90 100 50 100Q10 100 0 64Z"),
        ("heart", "M50 26C20-24-40 36 50 100C140 36 80-24 50 26Z"),
        ("house", "M50 0L104 48H86V100H60V70H40V100H14V48H-4Z"),
        ("fish", "M0 50Q36-4 74 40L100 14V86L74 60Q36 104 0 50Z"),
        ("moon", "M84 6A50 50 0 1 0 84 94A46 46 0 0 1 84 6Z"),
        ("bell", "M50 0Q80 4 80 50L100 84H62L50 104L38 84H0L20 50Q20 4 50 0Z"),
        ("cup", "M0 16H72V24H102V68H68L58 86H14L0 60ZM70 38V55H86V38Z"),
        ("fir", "M50-4L80 40H68L100 82H60V102H40V82H0L32 40H20Z"),
        ("moth", "M50 34L0 0V44L20 56L6 100L50 70L94 100L80 56L100 44V0Z"),
        ("sock", "M46 0H92V72L70 100H0V66L46 54Z"),
        ("mushroom", "M0 56Q0 0 50 0T100 56H66L72 100H28L34 56Z"),
        ("hourglass", "M6 0H94V14L62 50L94 86V100H6V86L38 50L6 14Z"),
        ("crown", "M0 12L28 46L50 4L72 46L100 12L90 90H10Z"),
    ];

    /// <summary>Itself in all twelve ways to turn and mirror it, as columns and slants round its middle.</summary>
    List<HashSet<(int Q, int R)>> Likenesses => field ??= [.. Turns(Cells.Select(cell => (cell.Column, cell.Slant)).ToList()).Select(Centred)];

    /// <summary>A figure of about so many cells; none if it came out in parts.</summary>
    public static QuiltOutline? Draw(Random dice, int size)
    {
        var (name, data) = figures[dice.Next(figures.Length)];
        using var path = SKPath.ParseSvgPathData(data);
        path.FillType = SKPathFillType.EvenOdd;
        // Cells grow with the square of the zoom, hence the root: four times the size doubles it.
        // The stretch, from 0.85 to 1.2, widens the figure as much as it flattens it, so the area
        // stays the same.
        float zoom = MathF.Sqrt(size * 0.8f), stretch = 0.85f + 0.35f * dice.NextSingle();
        // The random offset shifts the figure against the grid, so one figure of one size can
        // still give different cells.
        var middle = new Cell(Columns / 2, Rows / 2).LocalPosition + new Engine.Vec(dice.Next(2) * 31, dice.Next(-54, 18));
        var cells = Grid(Columns, Rows).Where(cell =>
        {
            var at = (cell.LocalPosition - middle) / zoom;
            // Here 50, 50 is the middle of the figure's box. Y is subtracted because it runs
            // downwards in the path but upwards in the cells' positions.
            return path.Contains(50 + at.X / stretch, 50 - at.Y * stretch);
        }).ToList();
        // IsWhole starts from the first cell, so the empty case has to be ruled out before it.
        return cells.Count > 0 && IsWhole(cells) ? new QuiltOutline(name, cells) : null;
    }

    /// <summary>
    /// Runs column by column: with three rows, n = 5 is column 1, row 2. QuiltSolver relies on this
    /// order to find the leftmost free cell.
    /// </summary>
    public static IEnumerable<Cell> Grid(int columns, int rows) => Enumerable.Range(0, columns * rows).Select(n => new Cell(n / rows, n % rows));

    /// <summary>Whether so few cells tell the two apart, however one is turned.</summary>
    public bool IsLike(QuiltOutline other, int cells) =>
        Math.Abs(Cells.Count - other.Cells.Count) <= cells && Likenesses.Exists(turned => Grid(3, 3).Any(shift =>
            Cells.Count + other.Cells.Count - 2 * turned.Count(at => other.Likenesses[0].Contains((at.Q + shift.Column - 1, at.R + shift.Row - 1))) <= cells));

    /// <summary>
    /// The smallest of the twelve texts is the same however the quilt is turned or mirrored.
    /// Sorting the cells and comparing by ordinal keep it independent of list order and culture.
    /// </summary>
    public string Shape => Likenesses.Select(cells => string.Concat(cells.Order())).Min(StringComparer.Ordinal)!;

    static bool IsWhole(List<Cell> cells)
    {
        List<Cell> reached = [cells[0]];
        for (int next = 0; next < reached.Count; next++) reached.AddRange(reached[next].Neighbours.Intersect(cells).Except(reached).ToList());
        return reached.Count == cells.Count;
    }

    static IEnumerable<List<(int Q, int R)>> Turns(List<(int Q, int R)> cells)
    {
        // Each step is a sixth of a full turn: (1, 0) becomes (0, 1), then (-1, 1), and after six
        // steps (1, 0) again. Swapping the two numbers gives the mirror image. The unturned cells
        // come first, and IsLike counts on that when it takes Likenesses[0].
        for (int turn = 0; turn < 6; turn++, cells = cells.ConvertAll(at => (-at.R, at.Q + at.R)))
        {
            yield return cells;
            yield return cells.ConvertAll(at => (at.R, at.Q));
        }
    }

    static HashSet<(int Q, int R)> Centred(List<(int Q, int R)> cells)
    {
        // Floor, unlike a bare cast, rounds the same way on both sides of zero, so a shifted copy
        // gets the same centred cells: averages of -0.5 and 0.5 become -1 and 0, still one apart.
        int q = (int)Math.Floor(cells.Average(at => at.Q)), r = (int)Math.Floor(cells.Average(at => at.R));
        return [.. cells.Select(at => (at.Q - q, at.R - r))];
    }
}
