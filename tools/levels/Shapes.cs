namespace Zeza.Tools;

/// <summary>Tells boards apart that are more than turned, mirrored or recoloured.</summary>
internal static class Shapes
{
    /// <summary>One text for a board of square cells and all its likenesses.</summary>
    /// <param name="rows">Of equal length, a letter for each cell.</param>
    /// <param name="colours">The letters that can stand for each other.</param>
    public static string Of(IReadOnlyList<string> rows, string colours = "")
    {
        var likenesses = new List<string>();
        for (int turn = 0; turn < 4; turn++, rows = Turned(rows))
            likenesses.AddRange(Recoloured(rows, colours), Recoloured(rows.Reverse(), colours));
        return likenesses.Min(StringComparer.Ordinal)!;
    }

    static string[] Turned(IReadOnlyList<string> rows) => [.. rows[0].Select((_, x) => string.Concat(rows.Reverse().Select(row => row[x])))];

    static string Recoloured(IEnumerable<string> rows, string colours)
    {
        string board = string.Join('/', rows), met = string.Concat(board.Where(colours.Contains).Distinct());
        return string.Concat(board.Select(cell => met.IndexOf(cell) is >= 0 and var place ? colours[place] : cell));
    }
}
