/*
 * Opens one level, then taps #to-case and goes back as many times as the first word says, and
 * prints what the frames with costly drawing took and which efforts filled them.
 */
using System.Globalization;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    static void Opening(string data, string[] words)
    {
        var workshop = new Workshop(new StageOptions { CacheFolder = "/tmp/cachey" });
        using var stage = workshop.Begin(data);
        // At 0 the onlooker keeps quick frames in LongOnes too, which the choice by drawing time
        // below relies on.
        using var onlooker = new Onlooker(stage, 1) { Told = 0 };
        EnterMenu(stage);
        var player = new Headless(stage);
        player.Play(seconds: 1);
        player.Open("Zeza_397");
        var steps = new Steps(player);
        steps.Do("wait 1");
        stage.Find.First<Zeza_Common.Zeza_Level_397.LevelManager_397>()!.Do("CutsceneSkipFun");
        steps.Do("wait 8");
        // These three rounds come before the count is taken, so their frames are skipped.
        for (int i = 0; i < 3; i++) steps.Do("tap #to-case; wait 1.3; key back; wait 1.3");
        int rounds = int.Parse(words[0], CultureInfo.InvariantCulture);
        int before = onlooker.LongOnes.Count;
        for (int i = 0; i < rounds; i++) steps.Do("tap #to-case; wait 1.3; key back; wait 1.3");
        var some = onlooker.LongOnes.Skip(before).Where(f => f.Drawing > 3).ToList();
        Console.WriteLine($"{some.Count} frames drew for over 3 ms: {some.Average(f => f.Time):0.0} ms, drawing {some.Average(f => f.Drawing):0.0}, over 8: {some.Count(f => f.Time > 8)}");
        foreach (var f in some.Where(f => f.Time > 7.5)) Console.WriteLine(f.ToString().Replace("\n          ", " | "));
        // Efforts are grouped by their first word, and each sum is divided by the number of chosen
        // frames, which gives milliseconds a frame.
        foreach (var group in some.SelectMany(f => f.Efforts).GroupBy(e => e.What.Split(' ')[0]).OrderByDescending(g => g.Sum(e => e.Time)).Take(14))
            Console.WriteLine($"  {group.Key}: {group.Sum(e => e.Time) / some.Count:0.00}  x {group.Count()}");
    }
}
