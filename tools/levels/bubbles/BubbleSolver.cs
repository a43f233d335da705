using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>Plays bubble levels in whole degrees, with shots that do the same one degree to either side.</summary>
internal static class BubbleSolver
{
    const int Beam = 4, Longest = 40;

    /// <param name="Left">The board afterwards.</param>
    /// <param name="Work">A guess at how much there is still to do on it.</param>
    public sealed record Shot(int Angle, bool Bounces, bool Pops, BallField Left, int Work);

    /// <summary>A game so far: its shots, a swapped one with a negative angle, and the spare ball.</summary>
    sealed record Line(BallField Field, BallColors Spare, Shot[] Shots);

    /// <param name="order">The loaded ball, the spare, and all that follow.</param>
    /// <returns>The shots of a short win, or none.</returns>
    public static Shot[]? Solve(BallField field, List<BallColors> order, bool walls = true, int most = Longest) =>
        Search(field, order, walls, most, lines => lines.OrderBy(line => line.Shots[^1].Work).DistinctBy(Likeness).Take(Beam));

    /// <summary>Whether somebody wins who thinks no shot ahead, and often takes a good one for the best.</summary>
    public static bool WinsOffhand(BallField field, List<BallColors> order, int most, Random dice) =>
        Search(field, order, walls: true, most, lines => lines.OrderBy(line => line.Shots[^1].Work + dice.Next(6)).Take(1)) is not null;

    /// <summary>Makes an order of colours by clearing the board once, each time with a colour that has something to pop.</summary>
    /// <param name="patience">How often the colour that does least is chosen, from 0 to 1.</param>
    public static List<BallColors>? Deal(BallField field, bool walls, double patience, Random dice)
    {
        List<BallColors> order = [];
        while (field.Taken.Count > 0)
        {
            var ways = Ways(field, walls);
            var best = field.Taken.Select(cell => field[cell]!.Value).Distinct()
                .Select(colour => (Colour: colour, Shot: Shots(field, ways, colour).MinBy(shot => shot.Work)))
                .Where(one => one.Shot is not null).ToList();
            if (best.Count == 0 || order.Count == Longest) return null;
            var popping = best.FindAll(one => one.Shot!.Pops);
            var (colour, chosen) = popping.Count == 0 ? best.MinBy(one => one.Shot!.Work)
                : dice.NextDouble() < patience ? popping.MaxBy(one => one.Shot!.Work) : popping[dice.Next(popping.Count)];
            order.Add(colour);
            field = chosen!.Left;
        }
        return order;
    }

    static Shot[]? Search(BallField field, List<BallColors> order, bool walls, int most, Func<List<Line>, IEnumerable<Line>> keep)
    {
        List<Line> lines = [new(field, order[1], [])];
        for (int fired = 0; fired < most && lines.Count > 0; fired++)
        {
            var loaded = fired == 0 ? order[0] : order[2 + (fired - 1) % (order.Count - 2)];
            List<Line> next = [];
            foreach (var line in lines)
            {
                var ways = Ways(line.Field, walls);
                next.AddRange(Shots(line.Field, ways, loaded).Select(shot => new Line(shot.Left, line.Spare, [.. line.Shots, shot])));
                // The first shot is the one that the hand shows, and it shows no swap.
                if (line.Spare == loaded || fired == 0) continue;
                next.AddRange(Shots(line.Field, ways, line.Spare)
                    .Select(shot => new Line(shot.Left, loaded, [.. line.Shots, shot with { Angle = -shot.Angle }])));
            }
            if (next.Find(line => line.Field.Taken.Count == 0) is { } won) return won.Shots;
            lines = [.. keep(next)];
        }
        return null;
    }

    static (int, int, BallColors) Likeness(Line line) => (line.Shots[^1].Work, line.Field.Taken.Count, line.Spare);

    static (int Angle, bool Bounces, HexCell Cell)[] Ways(BallField field, bool walls) =>
    [
        .. from angle in Enumerable.Range(BallPath.minAngle, BallPath.maxAngle - BallPath.minAngle + 1)
           let path = BallPath.Of(field, angle)
           where walls || !path.Bounces
           select (angle, path.Bounces, field.FreeCellAt(path.End)),
    ];

    // Of each fan of three or more angles that leave the same board, the middle one; direct shots first.
    static IEnumerable<Shot> Shots(BallField field, (int Angle, bool Bounces, HexCell Cell)[] ways, BallColors colour)
    {
        var outcomes = ways.Select(way => way.Cell).Where(cell => cell.Row < field.Space.LosingRow).Distinct()
            .ToDictionary(cell => cell, cell => Land(field, cell, colour));
        bool Same(int one, int other) => ways[one].Angle - ways[other].Angle == one - other
            && outcomes.GetValueOrDefault(ways[one].Cell) is { } a && outcomes.GetValueOrDefault(ways[other].Cell) is { } b
            && (a == b || a.Taken.SequenceEqual(b.Taken));

        List<Shot> shots = [];
        for (int first = 0, end = 1; first < ways.Length; first = end++)
        {
            while (end < ways.Length && Same(first, end)) end++;
            if (end - first < 3) continue;
            var (angle, bounces, cell) = ways[(first + end - 1) / 2];
            var left = outcomes[cell];
            shots.Add(new Shot(angle, bounces, left.Taken.Count < field.Taken.Count, left, WorkOn(left)));
        }
        return shots.OrderBy(shot => shot.Bounces);
    }

    static BallField Land(BallField field, HexCell cell, BallColors colour)
    {
        var left = field.Copy();
        left.Put(cell, colour);
        if (left.GroupOf(cell) is not { Count: >= BallField.SmallestGroup } group) return left;
        left.Remove(group);
        left.Remove(left.Floating());
        return left;
    }

    // A ball without a neighbour of its colour takes two shots, and what lies in the top row can't be dropped.
    static int WorkOn(BallField field)
    {
        int work = 0;
        foreach (var cell in field.Taken)
        {
            bool alone = true;
            for (int side = 0; side < HexCell.Sides && alone; side++) alone = field[cell.Beside(side)] != field[cell];
            bool beginsStretch = cell.Row == 0 && field[cell with { X = cell.X - 2 }] != field[cell];
            work += 1 + (alone ? 3 : 0) + (beginsStretch ? alone ? 16 : 8 : 0);
        }
        return work;
    }
}
