using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>Makes a layout: pictures that hang by thin stalks from the ceiling and from each other.</summary>
internal sealed class Mobile(PlaySpace space, Random dice)
{
    const int Stalk = 2;

    readonly BallField field = new(space);

    /// <summary>The parts that have no colour of their own: stalks, and stretches of the ceiling.</summary>
    readonly List<List<HexCell>> plain = [];

    /// <param name="pictures">From the top, each with the share of the width at which it hangs.</param>
    /// <param name="fullCeiling">The whole top row is taken, not only where a stalk needs it.</param>
    /// <returns>None if they don't fit, or don't come to so many colours.</returns>
    public BallField? Hang(IEnumerable<(Motif Motif, float At)> pictures, int colours, bool fullCeiling)
    {
        foreach (var (motif, at) in pictures)
            if (!Hang(motif, (int)Math.Round(at * space.LastX))) return null;
        var drawn = field.Taken.Except(plain.SelectMany(part => part)).ToList();
        var ceiling = space.CellsOf(0)
            .Where(cell => fullCeiling || field.Taken.Any(ball => ball.Row == 1 && Math.Abs(ball.X - cell.X) <= 3)).ToList();
        plain.AddRange(ceiling.Chunk(fullCeiling ? (ceiling.Count + 2) / 3 : 4).Select(stretch => stretch.ToList()));
        var layout = Paint(drawn, colours);
        bool sound = layout.Floating().Count == 0 && layout.Taken.Select(cell => layout[cell]).Distinct().Count() == colours;
        return sound ? layout : null;
    }

    bool Hang(Motif motif, int middle)
    {
        int mirror = dice.Next(2) * 2 - 1;
        var balls = motif.Balls.Select(ball => (Cell: ball.Cell with { X = ball.Cell.X * mirror }, ball.Colour)).ToList();
        bool IsOver(HexCell other) => balls.Exists(ball => Math.Abs(ball.Cell.X + middle - other.X) <= 2);
        int top = field.Taken.Where(IsOver).Select(cell => cell.Row).DefaultIfEmpty().Max() + 1 + Stalk;
        if ((middle + balls[0].Cell.X + top) % 2 != 0) middle += dice.Next(2) * 2 - 1;
        balls = balls.ConvertAll(ball => (new HexCell(ball.Cell.X + middle, ball.Cell.Row + top), ball.Colour));
        if (!balls.TrueForAll(ball => space.Holds(ball.Cell) && ball.Cell.Row < space.LosingRow - 1)) return false;

        var tips = balls.Select(ball => ball.Cell).Where(cell => cell.Row == top).ToList();
        HexCell[] hooks = tips[^1].X - tips[0].X is >= 8 or <= -8 ? [tips[0], tips[^1]] : [tips[tips.Count / 2]];
        foreach (var hook in hooks) Climb(hook);
        foreach (var (cell, colour) in balls) field.Put(cell, colour);
        return true;
    }

    void Climb(HexCell hook)
    {
        List<HexCell> stalk = [];
        int lean = hook.X < space.LastX / 2 ? 1 : -1;
        for (var cell = new HexCell(hook.X + lean, hook.Row - 1); cell.Row > 0; lean = -lean, cell = new HexCell(cell.X + lean, cell.Row - 1))
        {
            stalk.Add(cell);
            if (Around([cell]).Any(near => field[near] is not null)) break;
        }
        foreach (var cell in stalk) field.Put(cell, default);
        plain.Add(stalk);
    }

    // Pictures keep their own colours as far as the level has them; every other part takes a rare one that its neighbours lack.
    BallField Paint(List<HexCell> drawn, int colours)
    {
        var layout = new BallField(space);
        var patches = drawn.GroupBy(cell => field[cell]!.Value).OrderByDescending(patch => patch.Count()).ToList();
        var palette = patches.Select(patch => patch.Key).Union(Enum.GetValues<BallColors>().OrderBy(_ => dice.Next())).Take(colours).ToList();
        foreach (var patch in patches.Take(colours))
            foreach (var cell in patch) layout.Put(cell, patch.Key);
        foreach (var part in patches.Skip(colours).Select(patch => patch.ToList()).Concat(plain))
        {
            var colour = palette.MinBy(one =>
                (Around(part).Count(near => layout[near] == one), layout.Taken.Any(cell => layout[cell] == one), dice.Next()));
            foreach (var cell in part) layout.Put(cell, colour);
        }
        return layout;
    }

    static IEnumerable<HexCell> Around(List<HexCell> part) => part.SelectMany(cell => Enumerable.Range(0, HexCell.Sides).Select(cell.Beside));
}
