using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Which colour lies in which cell, what belongs together, and what hangs on the top row.</summary>
public sealed class BallField(PlaySpace space)
{
    public const int SmallestGroup = 3;

    /// <summary>How a layout writes each colour: teal, navy, green, sky, beige, orange, pink, violet. A dot is a gap.</summary>
    public const string Letters = "tngsbopv";

    readonly BallColors?[] colours = new BallColors?[(space.LastX + 1) * space.Rows];
    readonly List<HexCell> taken = [];

    public PlaySpace Space => space;
    public IReadOnlyList<HexCell> Taken => taken;
    public bool ReachesLine => taken.Exists(cell => cell.Row >= space.LosingRow);

    public BallColors? this[HexCell cell] => space.Holds(cell) ? colours[IndexOf(cell)] : null;

    /// <summary>Reads a layout: its rows from the top, a letter for each cell.</summary>
    public static BallField Read(PlaySpace space, IEnumerable<string> rows)
    {
        var field = new BallField(space);
        foreach (var (row, letters) in rows.Index())
            foreach (var (cell, letter) in space.CellsOf(row).Zip(letters))
                if (letter != '.') field.Put(cell, (BallColors)Letters.IndexOf(letter));
        return field;
    }

    public string[] Write() =>
    [
        .. Enumerable.Range(0, taken.Select(cell => cell.Row + 1).DefaultIfEmpty().Max())
            .Select(row => string.Concat(space.CellsOf(row).Select(cell => this[cell] is { } colour ? Letters[(int)colour] : '.'))),
    ];

    public BallField Copy()
    {
        var copy = new BallField(space);
        colours.CopyTo(copy.colours, 0);
        copy.taken.AddRange(taken);
        return copy;
    }

    public void Put(HexCell cell, BallColors colour)
    {
        if (this[cell] is null) taken.Add(cell);
        colours[IndexOf(cell)] = colour;
    }

    public void Remove(IEnumerable<HexCell> cells)
    {
        foreach (var cell in cells) colours[IndexOf(cell)] = null;
        taken.RemoveAll(cell => this[cell] is null);
    }

    /// <summary>A ball and all of its colour that it reaches, the nearest first.</summary>
    public List<HexCell> GroupOf(HexCell cell) => Spread([cell], this[cell]);

    /// <summary>The balls that no chain of neighbours ties to the top row.</summary>
    public List<HexCell> Floating()
    {
        var held = new bool[colours.Length];
        Spread(taken.FindAll(cell => cell.Row == 0), null, held);
        return taken.FindAll(cell => !held[IndexOf(cell)]);
    }

    /// <summary>Whether a ball that lands in a cell takes all others with it.</summary>
    public bool IsClearedBy(BallColors colour, HexCell cell)
    {
        var after = Copy();
        after.Put(cell, colour);
        var group = after.GroupOf(cell);
        after.Remove(group);
        return group.Count >= SmallestGroup && after.Floating().Count == after.Taken.Count;
    }

    /// <summary>Where a ball that stops at a point comes to lie: in the nearest free cell between the walls that gives it a hold.</summary>
    public HexCell FreeCellAt(Vec point)
    {
        var cell = space.Grid.CellAt(point);
        if (CanTake(cell)) return cell;
        return Enumerable.Range(0, space.Rows).SelectMany(space.CellsOf).Where(CanTake)
            .MinBy(free => Vec.Distance(space.Grid.CentreOf(free), point));
    }

    bool CanTake(HexCell cell)
    {
        if (!space.Holds(cell) || this[cell] is not null) return false;
        for (int side = 0; side < HexCell.Sides; side++)
            if (this[cell.Beside(side)] is not null) return true;
        return cell.Row == 0;
    }

    List<HexCell> Spread(List<HexCell> reached, BallColors? only, bool[]? seen = null)
    {
        seen ??= new bool[colours.Length];
        foreach (var cell in reached) seen[IndexOf(cell)] = true;
        for (int next = 0; next < reached.Count; next++)
            for (int side = 0; side < HexCell.Sides; side++)
            {
                var cell = reached[next].Beside(side);
                if (this[cell] is not { } colour || colour != (only ?? colour) || seen[IndexOf(cell)]) continue;
                seen[IndexOf(cell)] = true;
                reached.Add(cell);
            }
        return reached;
    }

    int IndexOf(HexCell cell) => cell.Row * (space.LastX + 1) + cell.X;
}
