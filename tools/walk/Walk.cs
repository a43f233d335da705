using System.Diagnostics;
using System.Globalization;
using UTF;

namespace Zeza.Tools;

/// <summary>Proves that a level can be played to its end.</summary>
internal static class Walk
{
    public static readonly Command Command = new("walk", "LEVEL|all [--solve] [--kill] [--stray SEED] [--free SEED] [--sheet DIR] " + Workshop.Usage, """
        Plays a level, given by its number or its scene's name, with the pointer alone and only where its hints point; games are skipped as soon as they can be.
            Exit code 1 on an error in the log, a hint that shows nothing, misses or comes again and again, and a bar that doesn't end at 100 %.
            --solve   hears all talks out, and plays the games by the level's solutions.steps, each after a reset and a close in mid-move
            --kill    starts the game again after every change of the level's record
            --stray   mixes in random taps, drags and kills; the same seed makes the same ones
            --free    first does what is possible, in an order of his own that the seed decides
            --sheet   takes a picture at each hint, game and new text, and lays them out on sheets
            all       plays a whole evening with each chapter, as a new player in one game, with menu, downloads and complete pages
        """, Run);

    static int Run(string[] arguments)
    {
        string again = $"{Command.Name} {string.Join(' ', arguments)}";
        bool solves = Arguments.Take(ref arguments, "solve"), kills = Arguments.Take(ref arguments, "kill");
        var (plain, options) = Arguments.Read(arguments, ["stray", "free", "sheet", .. Workshop.Names]);
        if (plain is not [var level] || !IsSeed("stray", out int? stray) || !IsSeed("free", out int? free)) return Arguments.Wrong(Command);

        var way = new Way { Solves = solves, Kills = kills, StraySeed = stray, FreeSeed = free, Sheets = options.GetValueOrDefault("sheet") };
        if (level == "all") return PlayAll(Workshop.Of(options));
        string scene = Workshop.SceneOf(level);
        var watch = Stopwatch.StartNew();
        using var walker = new Walker(Workshop.Of(options), scene, way);
        try
        {
            walker.Walk();
            Console.WriteLine(FormattableString.Invariant(
                $"{scene}, {way}: 100 % after {walker.Hints} hints, {walker.Games} games and {walker.Restarts} restarts ({watch.Elapsed.TotalSeconds:0.0} s)"));
            return 0;
        }
        catch (StuckException e)
        {
            string picture = Path.Combine(way.Sheets ?? Path.GetTempPath(), $"{scene}-stuck.png");
            walker.SavePicture(picture);
            Console.Error.WriteLine($"{scene}, {way}: {e.Message}\n  picture: {picture}\n  again: tools {again}");
            return 1;
        }

        bool IsSeed(string option, out int? seed)
        {
            seed = int.TryParse(options.GetValueOrDefault(option), CultureInfo.InvariantCulture, out int number) ? number : null;
            return seed is not null || !options.ContainsKey(option);
        }
    }

    static int PlayAll(Workshop workshop)
    {
        var watch = Stopwatch.StartNew();
        try
        {
            var chapters = Chapter.All.Where(chapter => workshop.Levels.Contains(UtilityClass.GetCurrentSceneName(chapter.FirstLevel)));
            foreach (var chapter in chapters.OrderBy(chapter => chapter.Category != UtilityData.CurrentCategory))
            {
                using var evening = new Evening(workshop, chapter);
                evening.Play((level, memory, medals) => Console.WriteLine(FormattableString.Invariant(
                    $"level {level}: {memory} MB, {watch.Elapsed.TotalSeconds:0} s, achievements: {string.Join(' ', medals)}")));
            }
            return 0;
        }
        catch (StuckException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }
}
