namespace Zeza.Engine.SceneFiles;

/// <summary>Collects what is wrong in a file and the files it takes in, so that all of it is told at once.</summary>
internal sealed class Faults
{
    // What is wrong in a template would else be told again for each of its copies.
    readonly HashSet<SceneFault> found = [];

    public void Add(Element at, string text) => Add(at.File, at.Line, text);

    /// <summary>May be called on any thread.</summary>
    public void Add(ContentFile file, int line, string text)
    {
        lock (found) found.Add(new SceneFault(file.Shown, line, text));
    }

    public void ThrowIfAny()
    {
        if (found.Count > 0) throw Thrown();
    }

    public SceneException Thrown() => new([.. found.OrderBy(f => f.File, StringComparer.Ordinal).ThenBy(f => f.Line).ThenBy(f => f.Text, StringComparer.Ordinal)]);

    /// <summary>Says which of the known names were meant: the nearest ones, or all if there are few.</summary>
    public static string Expected(string wrong, IEnumerable<string> known)
    {
        var names = known.Distinct().ToList();
        if (names.Count == 0) return "there are none";
        var near = names.Select(n => (Name: n, Distance: Distance(wrong.ToLowerInvariant(), n.ToLowerInvariant())))
            .Where(n => n.Distance <= Math.Max(2, wrong.Length / 3)).OrderBy(n => n.Distance).Take(3).Select(n => n.Name).ToList();
        if (near.Count > 0) return $"did you mean {string.Join(" or ", near)}?";
        return names.Count <= 12 ? $"there are {string.Join(", ", names)}" : $"there are {string.Join(", ", names.Take(12))} and {names.Count - 12} more";
    }

    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            (int corner, row[0]) = (row[0], i);
            for (int j = 1; j <= b.Length; j++)
            {
                int best = Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1));
                (corner, row[j]) = (row[j], best);
            }
        }
        return row[b.Length];
    }
}
