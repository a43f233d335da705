/*
 * Counts the solutions of a quilt and the dead ends met on the way, by a full search that the
 * constructor runs at once. Search lays a piece, calls itself and takes the piece back, so free
 * and left are always restored on return. The slots must come sorted by column and then by row.
 */
using Zeza_Common.Quilt;

namespace Zeza.Tools;

/// <summary>Tries all ways to cover a quilt, always at its leftmost free cell. Pieces of one shape count as the same.</summary>
internal sealed class QuiltSolver
{
    readonly List<Cell> slots;
    readonly HashSet<Cell> free;
    readonly Cell[][] shapes;
    readonly int[] left;

    public QuiltSolver(List<Cell> slots, IEnumerable<Cell[]> pieces)
    {
        var kinds = pieces.GroupBy(ShapeOf).ToList();
        (this.slots, free, shapes, left) = (slots, [.. slots], [.. kinds.Select(kind => kind.First())], [.. kinds.Select(kind => kind.Count())]);
        Search();
    }

    public int Solutions { get; private set; }
    public int DeadEnds { get; private set; }

    public static string ShapeOf(Cell[] piece) => string.Join('-', default(Cell).GetMatchPositions(piece));

    void Search()
    {
        if (free.Count == 0)
        {
            Solutions++;
            return;
        }
        var first = slots.Find(free.Contains);
        bool stuck = true;
        // Some piece has to cover the first free cell, so trying each kind there misses nothing.
        // Two solutions already prove the quilt ambiguous and end the search; DeadEnds is then
        // incomplete.
        for (int kind = 0; kind < shapes.Length && Solutions < 2; kind++)
        {
            if (left[kind] == 0 || first.GetMatchPositions(shapes[kind]) is var cells && !cells.All(free.Contains)) continue;
            stuck = false;
            left[kind]--;
            free.ExceptWith(cells);
            Search();
            free.UnionWith(cells);
            left[kind]++;
        }
        if (stuck) DeadEnds++;
    }
}
