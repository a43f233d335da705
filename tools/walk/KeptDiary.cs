namespace Zeza.Tools;

/// <summary>The diary of a level that somebody has read and found right: of a walk that solves its games, or what came of each game and talk that was skipped.</summary>
internal sealed class KeptDiary(Workshop workshop, string scene, Way way)
{
    public const string Renew = "renew";
    const int Most = 12;

    readonly string file = Path.Combine(FolderOf(workshop), $"{scene}.{(way.Solves ? "diary" : "skips")}");

    public static string FolderOf(Workshop workshop) => Path.Combine(workshop.Root, "tests", "levels", "diaries");

    /// <summary>Tells where a new diary differs first, if it does, or puts it in the place of the old one. A level that has none yet is free.</summary>
    public string? Compare(WalkDiary diary, bool renews)
    {
        string[] now = [.. diary.Finish(way.Solves ? "" : Walker.Skipped)];
        if (renews)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllLines(file, now);
        }
        if (renews || !File.Exists(file)) return null;
        string[] known = File.ReadAllLines(file);
        if (now.SequenceEqual(known)) return null;
        int same = now.Zip(known).TakeWhile(pair => pair.First == pair.Second).Count();
        int deed = Math.Max(0, Array.FindLastIndex(now, Math.Min(same, now.Length - 1), IsDeed));
        string[] before = EntryAt(known, deed), after = EntryAt(now, deed);
        return $"""
            its diary differs first after "{now.ElementAtOrDefault(deed)}"
              {string.Join("\n  ", before.Except(after).Select(line => "-" + line).Concat(after.Except(before).Select(line => "+" + line)).Take(Most))}
              If that is as it should be: tools walks {scene} --{Renew}, and read the diff.
            """;
    }

    internal static bool IsDeed(string line) => line.StartsWith('>');

    static string[] EntryAt(string[] lines, int deed) => [.. lines.Skip(deed).Take(1), .. lines.Skip(deed + 1).TakeWhile(line => !IsDeed(line))];
}
