/*
 * Turns the arguments of the walk command into walks, and how they end into an exit code. Run
 * makes a Way of each pair of a stray and a free seed, and Succeeds plays it with a Workshop and a
 * Walker of its own, so that a walk that gets stuck doesn't keep the next from running. The level
 * "all" goes to PlayAll instead, where the first StuckException ends the round.
 */
using System.Diagnostics;
using System.Globalization;
using UTF;

namespace Zeza.Tools;

/// <summary>Proves that a level can be played to its end.</summary>
internal static class Walk
{
    public static readonly Command Command = new("walk", "LEVEL|all [--renew] [--solve] [--kill] [--stray SEED] [--free SEED] [--sheet DIR] " + Workshop.Usage, """
        Plays a level, given by its number or its scene's name, with the pointer alone and only where its hints point; games are skipped as soon as they can be.
            Exit code 1 on an error in the log, a hint that shows nothing, misses or comes again and again, and a bar that doesn't end at 100 %.
            --solve   hears all talks out, and plays the games by the level's solutions.steps, each after a reset and a close in mid-move
                      What is seen, heard and saved must be as it stands in tests/levels/diaries, and so must what comes of games and talks that are skipped;
                      --renew writes it there
            --kill    starts the game again after every change of the level's record
            --stray   mixes in random taps, drags and kills; the same seed makes the same ones
            --free    first does what is possible, in an order of his own that the seed decides
                      SEED may be a row such as 1-200: all are played in one go, which is several times faster
            --sheet   takes a picture at each hint, game and new text, and lays them out on sheets
            all       plays a whole evening with each chapter, as a new player in one game, with menu, downloads and complete pages
        """, Run);

    static int Run(string[] arguments)
    {
        bool solves = Arguments.Take(ref arguments, "solve"), kills = Arguments.Take(ref arguments, "kill"), renews = Arguments.Take(ref arguments, KeptDiary.Renew);
        var (plain, options) = Arguments.Read(arguments, ["stray", "free", "sheet", .. Workshop.Names]);
        // Needs exactly one word that is no option. Seeds gives null for a text it can't read,
        // which ends here before anything is played.
        if (plain is not [var level] || Seeds("stray") is not { } strays || Seeds("free") is not { } frees) return Arguments.Wrong(Command);
        if (level == "all") return PlayAll(Workshop.Of(options));

        // Without seeds this is one way; --stray 1-3 with --free 5-6 makes six. The query is lazy:
        // each is made when Count below asks for it.
        var ways =
            from stray in strays
            from free in frees
            select new Way { Solves = solves, Kills = kills, StraySeed = stray, FreeSeed = free, Sheets = options.GetValueOrDefault("sheet") };
        // The seeds are left out, since a stuck walk names its own one from its way and not the
        // whole row.
        string others = string.Join(' ', Arguments.Written(options.Where(option => option.Key is not ("stray" or "free")).ToDictionary()));
        int stuck = ways.Count(way => !Succeeds(Workshop.Of(options), level, way, others, renews));
        return stuck > 0 ? 1 : 0;

        // The one seed that isn't there, if none is asked for.
        int?[]? Seeds(string option)
        {
            // One null in a row, not null itself, which stands for a wrong text: the query above
            // needs one element to make one way.
            if (!options.TryGetValue(option, out string? written)) return [null];
            // What is no number becomes -1, which no pattern lets through. So 7 gives one seed,
            // 1-200 gives 200, while 9-3, 1-2-3 and -4 (split into an empty text and 4) give null.
            return written.Split('-').Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out int seed) ? seed : -1).ToArray() switch
            {
                [>= 0 and var only] => [only],
                [>= 0 and var first, var last] when last >= first => [.. Enumerable.Range(first, last - first + 1)],
                _ => null,
            };
        }
    }

    static bool Succeeds(Workshop workshop, string level, Way way, string others, bool renews)
    {
        string scene = Workshop.SceneOf(level);
        var watch = Stopwatch.StartNew();
        // A diary is compared only for a walk without seeds, kills, sheets or further options, of
        // a level that the workshop lists. Solves is copied to the other side, so --solve doesn't
        // matter here.
        bool isKept = way == new Way { Solves = way.Solves } && others == "" && workshop.Levels.Contains(scene);
        using var walker = new Walker(workshop, scene, way) { Diary = isKept ? new WalkDiary() : null };
        try
        {
            walker.Walk();
            if (isKept && new KeptDiary(workshop, scene, way).Compare(walker.Diary!, renews) is { } difference)
            {
                Console.Error.WriteLine($"{scene}, {way}: {difference}");
                return false;
            }
            Console.WriteLine(FormattableString.Invariant(
                $"{scene}, {way}: 100 % after {walker.Hints} hints, {walker.PaidHints} of them paid for, {walker.Games} games and {walker.Restarts} restarts ({watch.Elapsed.TotalSeconds:0.0} s)"));
            return true;
        }
        catch (StuckException e)
        {
            // The walker is declared outside the try, so it isn't disposed of yet and can still
            // show where it got stuck.
            string picture = Path.Combine(way.Sheets ?? Path.GetTempPath(), $"{scene}-stuck.png");
            walker.SavePicture(picture);
            string[] again = ["tools", Command.Name, level, way.IsPlain ? "" : way.ToString(), others];
            Console.Error.WriteLine($"{scene}, {way}: {e.Message}\n  picture: {picture}\n  again: {string.Join(' ', again.Where(word => word.Length > 0))}");
            return false;
        }
    }

    static int PlayAll(Workshop workshop)
    {
        var watch = Stopwatch.StartNew();
        try
        {
            var chapters = Chapter.All.Where(chapter => workshop.Levels.Contains(UtilityClass.GetCurrentSceneName(chapter.FirstLevel)));
            // False sorts before true, so chapters of the current category come first. OrderBy
            // reads them all before the first is played, so the order stays even if an evening
            // changes the category.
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
