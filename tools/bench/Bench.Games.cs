/*
 * Opens each chosen mini game twice: first to store the progress its busiest moment needs, then
 * against the clock. It then plays that moment, or idles if there is none, while the handler on
 * Played draws and times each frame. The list of times is shared and emptied before each
 * measurement.
 */
using System.Diagnostics;
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>Each mini game that is out, or those whose numbers are named: how soon it is there, and its busiest frames.</summary>
    static void Games(string data, string[] states)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var window = new TimedWindow(stage);
        var player = new Headless(stage);
        var times = new List<double>();
        long before = 0;
        // A frame runs from the end of the previous drawing to the end of this one, so it includes
        // the game's own work. The first is measured from 0 and means nothing; the Clear below
        // drops it.
        player.Played += () =>
        {
            window.Draw();
            times.Add(Stopwatch.GetElapsedTime(before).TotalMilliseconds);
            before = Stopwatch.GetTimestamp();
        };
        UtilityData.UnaskedPosters ??= false;
        player.Open(Game.FirstScene);
        // Without named states, each game that is out takes part.
        foreach (var game in MiniGame.All.Where(game => game.IsOut && (states is [] || states.Contains($"{game.State}"))))
        {
            var moment = Found.All<BusiestMoment>().FirstOrDefault(moment => moment.States.Contains(game.State));
            player.Open(game.Scene);
            // Saved through the game's own manager, which is why the scene had to be opened
            // before. Without a moment the progress is set to 0.
            stage.Find.First<EarnedCoinsPuzzleManager>()!.SaveCurrentEarnedCoinsPuzzleState(moment?.Progress ?? 0);
            if (moment?.ProgressKey is { } key) stage.Prefs.Set(key, moment.Progress);
            player.Play(1);

            // The opening lasts until the scene has an EarnCoinManager, not just until Open
            // returns.
            double opening = TimedWindow.Time(() =>
            {
                player.Open(game.Scene);
                player.PlayUntil(() => stage.Find.First<EarnCoinManager>() != null, 1);
            });
            player.Play(1);

            // Drops the frames of opening and settling, which would distort the figure.
            times.Clear();
            if (moment is null) player.Play(3);
            else moment.Play(player);
            Tell($"{game.State} {LocalizationManager.Localize(game.TitleKey)}",
                $"opens in {opening:0} ms; {(moment is null ? "idle" : "busy")} frame {Figure(times)}");
        }
    }
}
