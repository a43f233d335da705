/*
 * Runs walks of levels side by side, each in a process started from this same program. Run turns
 * its arguments into lists of walks, each walk a string array, and Failed starts them, tells their
 * output and returns the texts of those with a non-zero exit code. Run makes its own exit code
 * from those lists, leaving out the walks with new seeds.
 */
using System.Diagnostics;
using System.Globalization;

namespace Zeza.Tools;

/// <summary>Many walks side by side, each in a process of its own.</summary>
internal static class Walks
{
    // So many free plays and so many strays are new ones each time.
    const int Trials = 12;

    public static readonly Command Command = new("walks", "[LEVEL…] [--renew] " + Workshop.Usage, $"""
        Walks these levels, or all of content/levels, in all ways side by side: plain, --solve, --kill and --stray. Exit code 1 if one fails.
            First come {Trials} walks with --free and {Trials} with --stray, of any of the levels and with new seeds each time. What they find is told,
            but isn't the fault of whoever happens to meet it: the exit code speaks of the others.
            --renew only writes the levels' diaries anew, in tests/levels/diaries: their diff tells what has changed for the player.
            It ends with a summary, in which what has changed the same way in many lines is told once.
        """, Run);

    /// <summary>The slowest first.</summary>
    public static readonly string[][] Ways = [["--kill"], ["--stray", "1"], ["--solve"], []];

    /// <summary>Those of which something is kept.</summary>
    static readonly string[][] Kept = [["--solve"], []];

    static int Run(string[] arguments)
    {
        bool renews = Arguments.Take(ref arguments, KeptDiary.Renew);
        var (named, options) = Arguments.Read(arguments, Workshop.Names);
        // A name counts for one argument and an option for two, itself and its value: one level
        // and one option account for 1 + 2 = 3, so a fourth argument is refused.
        if (named.Length + 2 * options.Count < arguments.Length) return Arguments.Wrong(Command);
        string[] levels = named.Length > 0 ? named : [.. Workshop.Of(options).Levels];
        List<string> Faults(IEnumerable<string[]> walks) => Failed(walks.Select(walk => (string[])[.. walk, .. Arguments.Written(options)]), Console.WriteLine);
        if (renews)
        {
            // Made before the walks begin; its summary is asked for only after Faults has
            // returned, when they have all ended.
            var renewal = new Renewal(KeptDiary.FolderOf(Workshop.Of(options)));
            int faults = Faults(from way in Kept from level in levels select (string[])[level, .. way, $"--{KeptDiary.Renew}"]).Count;
            foreach (string line in renewal.Summary()) Console.WriteLine(line);
            return faults > 0 ? 1 : 0;
        }

        var found = Faults([.. Tried("--free", levels), .. Tried("--stray", levels)]);
        // Ways is the outer loop, so all levels go through the slowest way first and the short
        // walks fill the cores at the end.
        var failed = Faults(Ways.SelectMany(way => levels.Select(level => (string[])[level, .. way])));
        if (found.Count > 0) Console.WriteLine($"New seeds have found {found.Count} faults, to be mended:\n{string.Join('\n', found)}");
        return failed.Count > 0 ? 1 : 0;
    }

    /// <summary>
    /// Levels are drawn with repetition, so one may come up twice; seeds run from 0 to 999999.
    /// </summary>
    static IEnumerable<string[]> Tried(string way, string[] levels) =>
        Random.Shared.GetItems(levels, Trials).Select(level => (string[])[level, way, Random.Shared.Next(1_000_000).ToString(CultureInfo.InvariantCulture)]);

    /// <summary>Does the walks, given by their arguments, and gives what those said that failed.</summary>
    public static List<string> Failed(IEnumerable<string[]> walks, Action<string> tell)
    {
        var failed = new List<string>();
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEachAsync(walks, cores, async (arguments, ended) =>
        {
            using var walk = Process.Start(Arguments.ForAnotherProcess([Walk.Command.Name, .. arguments]))!;
            // Both streams are read at once and before the wait for the exit: a process whose pipe
            // is full would stall and never end.
            string said = string.Concat(await Task.WhenAll(walk.StandardError.ReadToEndAsync(ended), walk.StandardOutput.ReadToEndAsync(ended))).TrimEnd();
            await walk.WaitForExitAsync(ended);
            // Walks end in parallel and in any order; the lock guards the list and keeps each text
            // whole.
            lock (failed)
            {
                tell(said);
                if (walk.ExitCode != 0) failed.Add(said);
            }
        }).GetAwaiter().GetResult();
        return failed;
    }
}
