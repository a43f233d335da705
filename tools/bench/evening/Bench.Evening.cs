/*
 * Plays a whole evening or a single level in a watched window and prints what its frames cost.
 * Evening reads the options and passes on Watch, because an onlooker can only be made once its
 * stage exists. Both ways end with Tell in a finally block, so the figures gathered so far are
 * printed even when the play throws.
 */
using System.Globalization;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

// The single long frames, which medians hide and eyes don't.
internal static partial class Bench
{
    /// <summary>A new player's first evening on an empty cache of drawings, or one level of it.</summary>
    static void Evening(string data, string[] words)
    {
        var (_, options) = Arguments.Read(words, "only", "pace", "cache", "levels", "over", "rest");
        // The rest pace falls back to the pace just read, so a pace of 4 alone gives 4 for both.
        double pace = Number("pace", 1), rest = Number("rest", pace), told = Number("over", Onlooker.Long);
        var workshop = new Workshop(new StageOptions { CacheFolder = options.GetValueOrDefault("cache") ?? Path.Combine(data, "drawings") });
        if (options.TryGetValue("only", out string? level)) OneLevel(workshop, data, Workshop.SceneOf(level), Watch);
        else WholeEvening(workshop, Watch, options.TryGetValue("levels", out string? levels) ? int.Parse(levels, CultureInfo.InvariantCulture) : 3);

        Onlooker Watch(Stage stage) => new(stage, pace) { PaceAtRest = rest, Told = told };

        // A missing option gives the usual value, but one that is no number throws.
        double Number(string option, double usual) => options.TryGetValue(option, out string? number) ? double.Parse(number, CultureInfo.InvariantCulture) : usual;
    }

    static void WholeEvening(Workshop workshop, Func<Stage, Onlooker> watch, int levels)
    {
        Onlooker? onlooker = null;
        // The onlooker's Where reads this variable anew at each call, so a long frame carries the
        // place that was set last.
        string where = "";
        using var evening = new Evening(workshop, Chapter.OfLevel(UtilityData.offlineLevels[0])!,
            stage => (onlooker = watch(stage)).Where = () => where);
        // This takes the onlooker as it is now, so the callback above must have run already for
        // its window to be closed. The window closes before the evening ends.
        using var window = onlooker;
        try
        {
            evening.Play(levels, [1, 16], place =>
            {
                // Shifting by 20 bits turns bytes into whole megabytes: 300,000,000 bytes become
                // 286 MB.
                Tell($"memory before {place}", $"{Environment.WorkingSet >> 20} MB");
                where = place;
            });
        }
        finally
        {
            Tell("the evening", onlooker!);
        }
    }

    static void OneLevel(Workshop workshop, string data, string scene, Func<Stage, Onlooker> watch)
    {
        using var stage = workshop.Begin(data);
        using var onlooker = watch(stage);
        using var walker = new Walker(workshop, scene, new Way());
        walker.Resting += now => onlooker.Where = () => now.Where;
        try
        {
            // Out of the hall, and with a loading page's time, as players come to it.
            EnterMenu(stage);
            stage.Scenes.Expect(scene);
            new Headless(stage).Play(seconds: 1);
            new Headless(stage).Open(scene);
            walker.Walk(stage);
        }
        finally
        {
            Tell(scene, onlooker);
        }
    }

    static void Tell(string what, Onlooker seen)
    {
        foreach (var frame in seen.LongOnes) Console.WriteLine($"  {frame}");
        // Sorted in place, for the median and the 95 % value are read by index: of 200 frames, 100
        // and 190. The order of the frames is lost, and there must be at least one.
        seen.Garbage.Sort();
        Tell(what, string.Create(CultureInfo.InvariantCulture, $"{seen.Times.Count} frames, {Over(seen.Times, 8)} over 8 ms, {Over(seen.Times, Onlooker.Long)} over {Onlooker.Long}, {
            Over(seen.Times, 33)} over 33, longest {seen.Times.Max():0}; of the processor {Over(seen.Processor, 8)} over 8 ms, {Over(seen.Processor, Onlooker.Long)} over {Onlooker.Long}; garbage {
            seen.Garbage[seen.Garbage.Count / 2]} bytes median, {seen.Garbage[seen.Garbage.Count * 95 / 100]} for 95 %"));

        // The limit itself doesn't count, and the groups overlap: a frame of 40 ms is counted over
        // 8, over 16.7 and over 33.
        static int Over(List<double> times, double most) => times.Count(time => time > most);
    }
}
