/*
 * Compares the files of a folder as they were when the object was made with what they hold when
 * Summary is enumerated, so it must be made before the diaries are rewritten. Each file is cut
 * into deeds, the lines of equal deeds are set against each other, and each difference becomes a
 * short phrase without its place. Equal phrases from all files then fall into one group, the
 * largest told first.
 */
namespace Zeza.Tools;

/// <summary>Tells what is new in diaries that were written anew: what has changed the same way in many lines is told once.</summary>
internal sealed class Renewal(string folder)
{
    const int Most = 40;
    const string Heard = "  heard ";

    readonly Dictionary<string, string[]> before = ReadAll(folder);

    public IEnumerable<string> Summary()
    {
        // A diary without an earlier version is left out, as everything in it would count as new.
        var differences = ReadAll(folder).Where(now => before.ContainsKey(now.Key)).SelectMany(now => Differences(before[now.Key], now.Value).Select(difference => (difference, now.Key)));
        var equal = differences.GroupBy(one => one.difference, one => one.Key).OrderByDescending(same => same.Count()).ToList();
        foreach (var same in equal.Take(Most)) yield return $"{same.Key}: {same.Count()} lines in {same.Distinct().Count()} diaries";
        if (equal.Count > Most) yield return $"and {equal.Skip(Most).Sum(same => same.Count())} other lines";
    }

    static Dictionary<string, string[]> ReadAll(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder).ToDictionary(file => file, File.ReadAllLines) : [];

    internal static IEnumerable<string> Differences(string[] before, string[] now)
    {
        var (old, fresh) = (ByDeed(before), ByDeed(now));
        foreach (var deed in old.Keys.Union(fresh.Keys))
        {
            // What both sides have in common drops out here, wherever it stands below the deed, so
            // a mere change of order is no difference.
            var (gone, come) = (Without(old, fresh, deed), Without(fresh, old, deed));
            foreach (string line in gone)
            {
                // A line that is gone and one that has come are taken for the same fact if their
                // first two words agree. Removing the partner keeps it from being paired twice or
                // told as new.
                int other = come.FindIndex(one => Subject(one) == Subject(line));
                yield return other < 0 ? $"{Kind(line)} is told no more" : Difference(Words(line), Words(come[other]));
                if (other >= 0) come.RemoveAt(other);
            }
            foreach (string line in come) yield return $"{Kind(line)} is told newly";
        }
    }

    /// <summary>The lines below each deed. One that was done several times is another deed each time.</summary>
    static Dictionary<(string Deed, int Time), List<string>> ByDeed(string[] lines)
    {
        // Lines before the first deed go under the empty name with time 0; real deeds count from
        // 1. A deed's own line opens its list, so a deed that is gone or new shows up even with
        // nothing below it.
        var deeds = new Dictionary<(string Deed, int Time), List<string>>();
        var times = new Dictionary<string, int>();
        List<string> told = deeds[("", 0)] = [];
        foreach (string line in lines)
            if (KeptDiary.IsDeed(line)) deeds[(line, times[line] = times.GetValueOrDefault(line) + 1)] = told = [line];
            else told.AddRange(Facts(line));
        return deeds;
    }

    // Each sound by itself: so one that is gone is told by its name, whatever else was heard.
    static IEnumerable<string> Facts(string line) => IsHeard(line) ? line[Heard.Length..].Split(", ").Select(sound => Heard + sound) : [line];
    static bool IsHeard(string line) => line.StartsWith(Heard, StringComparison.Ordinal);

    static List<string> Without(Dictionary<(string, int), List<string>> some, Dictionary<(string, int), List<string>> others, (string, int) deed)
    {
        // Works on a copy, from which each match is used up: two equal lines against one leave one
        // over.
        List<string> left = [.. others.GetValueOrDefault(deed, [])];
        return some.GetValueOrDefault(deed, []).FindAll(line => !left.Remove(line));
    }

    static string[] Words(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    static string Subject(string line) => string.Join(' ', Words(line).Take(2));
    static string Kind(string line) => $"\"{(IsHeard(line) ? line.Trim() : Words(line).FirstOrDefault())}\"";

    /// <summary>The words that differ, with the unit of a number.</summary>
    static string Difference(string[] old, string[] now)
    {
        // Counts equal words from the front and from the back. The cap keeps both from claiming
        // the same word: "a a" against "a a a" gives 2 and 0, so "nothing is now a".
        int same = Same(old, now), end = Math.Min(Same([.. old.Reverse()], [.. now.Reverse()]), Math.Min(old.Length, now.Length) - same);
        // If the old words end in a digit, the next word is told too: "after 3 seconds" against
        // "after 4 seconds" becomes "3 seconds is now 4 seconds".
        if (end > 0 && old.Length - end > same && char.IsDigit(old[^(end + 1)][^1])) end--;
        return $"{Between(old)} is now {Between(now)}";

        string Between(string[] words) => words[same..^end] is { Length: > 0 } some ? string.Join(' ', some) : "nothing";
        static int Same(string[] some, string[] others) => some.Zip(others).TakeWhile(pair => pair.First == pair.Second).Count();
    }
}
