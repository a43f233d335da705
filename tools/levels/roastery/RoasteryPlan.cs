/*
 * Describes the stages in short strings and turns them into layouts with coordinates. A letter or
 * digit stands for a part, and PlaceOf and TinX give its place; Lay then looks at both sides of
 * each wheel to decide whether a slide leads to the next wheel or a chute down to the tins.
 * RoasterySolver finds its ways with the same distances, so the grid and the solver must change
 * together.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Extra_3;

namespace Zeza.Tools;

/// <summary>Which parts a stage has. Wheels hang in a triangle, A above B C above D E F; tins stand at places 0 to 7 below it.</summary>
/// <param name="Delay">The seconds between two beans, unless the solver needs more.</param>
/// <param name="Links">Two wheels and a side each, as "BC&lt;".</param>
/// <param name="Locks">A wheel and a side each.</param>
/// <param name="Moving">The wheels and tins that travel outwards.</param>
internal sealed record RoasteryPlan(string Wheels, string Tins, int Delay, string Links = "", string Locks = "", string Moving = "",
    string News = "")
{
    /// <summary>
    /// The solver compares places built from these for equality. TinAside is half of Across, so
    /// that a wheel's two sides lie right above tins.
    /// </summary>
    public const float Across = 170, Down = 115, TinAside = 85;
    const float LowestRow = -5, TinRow = -140, Hopper = 300, ChuteEnd = -78;

    /// <summary>
    /// The order counts: the index names the stage's file, and the dice are shared from plan to
    /// plan.
    /// </summary>
    public static readonly RoasteryPlan[] All =
    [
        new("A", "34", 8),
        new("AB", "234", 8, News: "two wheels"),
        new("ABC", "2345", 7),
        new("ACF", "3456", 8, News: "three wheels deep"),
        new("ABCE", "2345", 7),
        new("ABC", "2345", 5, Links: "BC<", News: "linked gates"),
        new("ABCD", "12345", 7, Links: "CD>"),
        new("ABCEF", "2346", 7, Locks: "B>", News: "a locked gate"),
        new("ABCDE", "12345", 7, Links: "DE<", Locks: "C<"),
        new("ABCDEF", "12456", 7, Links: "BC>", Locks: "C<"),
        new("ABDE", "1234", 7, Moving: "1", News: "a moving tin"),
        new("ABCEF", "23456", 7, Links: "EF>", Moving: "6"),
        new("ABCDF", "12356", 6, Links: "BC<", Moving: "16"),
        new("ABD", "0124", 8, Moving: "D", News: "a moving wheel"),
        new("ABCF", "23567", 7, Moving: "F2"),
        new("ABCDE", "01345", 7, Links: "BC>", Moving: "D5"),
        new("ABCDEF", "123456", 6, Links: "DE> BC<", Locks: "B>", Moving: "16"),
        new("ABCDEF", "134567", 6, Links: "DE<", Locks: "C<", Moving: "F1"),
        new("ABCDEF", "013456", 6, Links: "EF< BC>", Locks: "B>", Moving: "D6"),
        new("ABCDEF", "013467", 6, Links: "BC< AE>", Locks: "C<", Moving: "DF"),
    ];

    public StageLayout Lay(Random dice)
    {
        // Each tin gets a colour of its own. The beans are the same colours in another order, so
        // there is one bean for each tin.
        int[] colours = [.. Enumerable.Range(0, StageLayout.Colours).OrderBy(_ => dice.Next()).Take(Tins.Length)];
        // Locks and links name wheels by their index in Wheels, not by letter: in "ABCEF", "EF>"
        // becomes wheel 3, other 4 and the right side.
        var layout = new StageLayout
        {
            Delay = Delay,
            Beans = [.. colours.OrderBy(_ => dice.Next())],
            Wheels = [.. Wheels.Select(wheel => new StageLayout.Part { At = PlaceOf(wheel), Travel = Travel(wheel, PlaceOf(wheel).X, Across) })],
            Tins = [.. Tins.Zip(colours, (tin, colour) =>
                new StageLayout.TinPart { At = new Vec(TinX(tin), TinRow), Colour = colour, Travel = Travel(tin, TinX(tin), TinAside) })],
            Locks = [.. Words(Locks).Select(word => new StageLayout.GatePart { Wheel = Wheels.IndexOf(word[0]), Left = word[1] == '<' })],
            Links = [.. Words(Links).Select(word =>
                new StageLayout.Link { Wheel = Wheels.IndexOf(word[0]), Other = Wheels.IndexOf(word[1]), Left = word[2] == '<' })],
        };
        layout.Chutes.Add(new() { From = new Vec(0, Hopper), To = PlaceOf('A') + Vec.Up * 44 });
        // A side without a wheel below gets a drop, except in the lowest row, where the bean falls
        // into the tin without one.
        foreach (var at in Wheels.Select(PlaceOf))
            foreach (int side in (int[])[-1, 1])
            {
                var next = at + new Vec(side * Across, -Down);
                // From A at (0, 110) to C at (170, -5) the slide runs from (46, 56) to (134, 39).
                if (layout.Wheels.Exists(wheel => wheel.At == next))
                    layout.Slides.Add(new() { From = at + new Vec(side * 46, -54), To = next + new Vec(side * -36, 44) });
                else if (at.Y > LowestRow) AddDrop(layout, at, side);
            }
        return layout;
    }

    // A board stops the bean, and it falls straight down a chute.
    static void AddDrop(StageLayout layout, Vec wheel, int side)
    {
        // This is also the x of a tin: the left side of D at -340 gives -425, the place of tin 1.
        float x = wheel.X + side * TinAside;
        layout.Chutes.Add(new() { From = new Vec(x, wheel.Y - 40), To = new Vec(x, ChuteEnd) });
        layout.Slides.Add(new() { From = new Vec(x + side * 20, wheel.Y - 20), To = new Vec(x + side * 20, ChuteEnd) });
    }

    /// <summary>
    /// Rows are counted up from the deepest one used, so the lowest wheels stay at the same height
    /// above the tins. A lies at -5 when alone, at 110 above B or C, and at 225 above D, E or F.
    /// </summary>
    Vec PlaceOf(char wheel) => new(Across * wheel switch { 'B' => -1, 'C' => 1, 'D' => -2, 'F' => 2, _ => 0 },
        LowestRow + (Wheels.Max(RowOf) - RowOf(wheel)) * Down);

    /// <summary>
    /// The sign of x makes parts travel away from the middle: D goes by -170 and tin 6 by 85. A
    /// part at x 0, such as A or E, would stay where it is.
    /// </summary>
    float Travel(char part, float x, float far) => Moving.Contains(part) ? MathF.Sign(x) * far : 0;
    static int RowOf(char wheel) => wheel switch { 'A' => 0, 'B' or 'C' => 1, _ => 2 };
    static float TinX(char place) => (place - '0' - 3.5f) * Across;
    static string[] Words(string list) => list.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
