using System.Diagnostics;
using System.Globalization;

namespace Zeza.Tools;

/// <summary>Many walks side by side, each in a process of its own.</summary>
internal static class Walks
{
    // So many free plays and so many strays are new ones each time.
    const int Trials = 12;

    public static readonly Command Command = new("walks", "[LEVEL…] " + Workshop.Usage, $"""
        Walks these levels, or all of content/levels, in all ways side by side: plain, --solve, --kill and --stray. Exit code 1 if one fails.
            Besides come {Trials} walks with --free and {Trials} with --stray, of any of the levels and with new seeds each time.
        """, Run);

    /// <summary>The slowest first.</summary>
    public static readonly string[][] Ways = [["--kill"], ["--stray", "1"], ["--solve"], []];

    static int Run(string[] arguments)
    {
        var (named, options) = Arguments.Read(arguments, Workshop.Names);
        if (named.Length + 2 * options.Count < arguments.Length) return Arguments.Wrong(Command);
        string[] levels = named.Length > 0 ? named : [.. Workshop.Of(options).Levels];
        IEnumerable<string[]> walks = [.. Tried("--free", levels), .. Tried("--stray", levels), .. Ways.SelectMany(way => levels.Select(level => (string[])[level, .. way]))];
        return Failed(walks.Select(walk => (string[])[.. walk, .. Arguments.Written(options)]), Console.WriteLine).Count > 0 ? 1 : 0;
    }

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
            string said = string.Concat(await Task.WhenAll(walk.StandardError.ReadToEndAsync(ended), walk.StandardOutput.ReadToEndAsync(ended))).TrimEnd();
            await walk.WaitForExitAsync(ended);
            lock (failed)
            {
                tell(said);
                if (walk.ExitCode != 0) failed.Add(said);
            }
        }).GetAwaiter().GetResult();
        return failed;
    }
}
