/*
 * Plays the crate puzzle on plain values, so that moves can be tried out without a scene. After
 * rearranges the cells for a move and hands them to Settled, which lets Fall and TakeThrees take
 * turns until nothing more goes. Solve and Luck both explore the moves through After, and rely on
 * crates with the same cells and width being equal to recognise one they have met before.
 */
using Zeza.ExtraPuzzle_2;
using static Zeza.ExtraPuzzle_2.LevelParent;

namespace Zeza.Tools.Plums;

/// <summary>A crate as the player sees it, row by row from the top, and what a move makes of it.</summary>
internal readonly record struct Crate(string Cells, int Width)
{
    public static readonly string[] Moves = [Manager.TurnLeft, Manager.TurnRight, Manager.Flip];

    int Height => Cells.Length / Width;
    public string[] Rows => [.. Cells.Chunk(Width).Select(row => new string(row))];
    public bool IsClear => Cells.AsSpan().IndexOfAny(Kinds) < 0;

    /// <summary>One or two of a kind are left, and can never go.</summary>
    public bool IsHopeless
    {
        get
        {
            foreach (char kind in Kinds)
                if (Cells.AsSpan().Count(kind) is 1 or 2) return true;
            return false;
        }
    }

    public Crate After(string move)
    {
        // A turn swaps the sides, so the old height becomes the new width.
        int height = Height, width = move == Manager.Flip ? Width : height;
        var (left, right) = (move == Manager.TurnLeft, move == Manager.TurnRight);
        char[] cells = new char[Cells.Length];
        for (int i = 0; i < cells.Length; i++)
        {
            int x = i % width, y = i / width;
            // Each new cell looks up the old one that lands on it. After a left turn the top row
            // (y = 0) is the old right column read downwards, after a right turn the old left
            // column read upwards. A flip reverses the rows but does not swap left and right.
            cells[i] = Cells[left ? x * Width + Width - 1 - y : right ? (height - 1 - x) * Width + y : (height - 1 - y) * Width + x];
        }
        return Settled(cells, width);
    }

    public static Crate Settled(char[] cells, int width)
    {
        // Taking fruit opens gaps, and falling can bring new threes together, so both repeat until
        // a settled crate has nothing to take. The caller's array is changed in place.
        do Fall(cells, width);
        while (TakeThrees(cells, width));
        return new Crate(new string(cells), width);
    }

    static void Fall(char[] cells, int width)
    {
        // Going up a column, "to" is the lowest place still free. An outside cell moves it to just
        // above itself, so pieces rest on it and never fall through.
        for (int bottom = cells.Length - width; bottom < cells.Length; bottom++)
            for (int from = bottom, to = bottom; from >= 0; from -= width)
            {
                if (cells[from] == Empty) continue;
                if (cells[from] != Outside) (cells[from], cells[to]) = (cells[to], cells[from]);
                to = cells[from] == Outside ? from - width : to - width;
            }
    }

    // The two lines and the four corners together are: a fruit with two neighbours of its kind.
    static bool TakeThrees(char[] cells, int width)
    {
        // One bit stands for each cell, so a crate can have at most 64. Fruit is only marked here
        // and removed after the loop, so that groups sharing a fruit go together.
        ulong taken = 0;
        for (int i = 0; i < cells.Length; i++)
        {
            char kind = cells[i];
            if (!char.IsAsciiDigit(kind)) continue;
            ulong same = 0;
            if (i % width > 0 && cells[i - 1] == kind) same |= 1ul << i - 1;
            if (i % width < width - 1 && cells[i + 1] == kind) same |= 1ul << i + 1;
            if (i >= width && cells[i - width] == kind) same |= 1ul << i - width;
            if (i + width < cells.Length && cells[i + width] == kind) same |= 1ul << i + width;
            if (ulong.PopCount(same) >= 2) taken |= same | 1ul << i;
        }
        for (ulong rest = taken; rest != 0; rest &= rest - 1) cells[ulong.TrailingZeroCount(rest)] = Empty;
        return taken != 0;
    }

    /// <summary>The shortest way to empty it, if there is one of at most so many moves.</summary>
    public string[]? Solve(int most)
    {
        var seen = new HashSet<Crate> { this };
        var open = new Queue<(Crate Crate, string[] Way)>([(this, [])]);
        // Ways leave the queue in order of length, so the first clear crate gives a shortest way,
        // and the first way that is already full length ends the search.
        while (open.TryDequeue(out var step) && step.Way.Length < most)
            foreach (string move in Moves)
            {
                var next = step.Crate.After(move);
                if (next.IsClear) return [.. step.Way, move];
                if (!next.IsHopeless && seen.Add(next)) open.Enqueue((next, [.. step.Way, move]));
            }
        return null;
    }

    /// <summary>How likely so many random moves empty it.</summary>
    public double Luck(int moves)
    {
        var known = new Dictionary<(Crate, int), double>();
        return Of(this, moves);

        // Each move weighs the same: if one of the three clears the crate with one move left, the
        // luck is 1/3. The moves left belong to the key because the same crate has other chances
        // with fewer of them.
        double Of(Crate crate, int left) =>
            crate.IsClear ? 1
            : left == 0 || crate.IsHopeless ? 0
            : known.TryGetValue((crate, left), out double luck) ? luck
            : known[(crate, left)] = Moves.Average(move => Of(crate.After(move), left - 1));
    }
}
