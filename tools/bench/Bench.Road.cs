/*
 * Times the road from a level through its congratulation page to the next level, against a server
 * of its own. Each round goes the same way: open the level, wait for its shell, fetch the next
 * level, skip to the end, go on. The local functions share the stage and window: Time and Look
 * draw their frames, while Until and Longest run them without drawing. Figures gather in one list,
 * which is printed after the last round.
 */
using System.Diagnostics;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>From a level to its end and on to the next, with the game's own server; the last round counts, with warm files.</summary>
    static void Road(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var served = new CancellationTokenSource();
        var server = OwnServer.Start(stage, Path.Combine(data, "server"), served.Token);
        try
        {
            using var window = new Window(stage, "Bench", Width, Height);
            var player = new Headless(stage);
            player.Open(Game.FirstScene);
            player.Play(0.1f);
            Until(() => OwnServer.IsReady);
            var (manager, downloads) = (DataManager.Instance, AddressableDownloadManager.Instance!);
            int first = UtilityData.offlineLevels[0], chapter = Chapter.OfLevel(first)!.Index + 1;
            // If the level after the first isn't out, the road leads back to the first, and next
            // equals first in all that follows.
            int next = Chapter.IsLevelOut(first + 1) ? first + 1 : first;

            var lines = new List<(string, string)>();
            for (int round = 0; round < 3; round++)
            {
                // Emptied in each round, so that only the third round's figures are left to print.
                lines.Clear();
                manager.EnterLevel(first);
                Look(seconds: 3); // until the scene before has made its pictures
                Time("first level opens, with the shell", UtilityClass.GetCurrentSceneName(first), scene => stage.Scenes.Load(scene));
                Longest("longest frame while the shell makes its pages", () => stage.Find.First<LevelPages>() is not null);
                player.Play(2);

                // The files go before the download is asked for, so that those of an earlier round
                // don't spare it the work.
                LoadingPage.DeleteFiles(next);
                Longest("longest frame while the next level comes", Download());
                Look(seconds: 3);
                Time("level's end to the complete page", UtilityData.congratulationPage, _ => stage.Find.First<GameManager>()!.SkipLevel());

                // If the level is already listed as downloaded, Until returns without a frame, and
                // the posted request waits for the first frame of Look.
                Until(Download());
                // The page reads the next level ahead, but not the same one again.
                if (next == first) stage.Scenes.Expect(UtilityClass.GetZezaAddressableKeyForLevel(next));
                Look(seconds: 4);
                var page = stage.Find.First<CongratulationPage>()!;
                manager.EnterLevel(next);
                // Set before Time posts showLoadingPage, so the page has its level when it is
                // shown.
                page.loadingPage.LevelNumber = next;
                Time("Next to the first frame of a prefetched level", UtilityClass.GetCurrentSceneName(next),
                    _ => page.loadingPage.showLoadingPage(UtilityData.LOADLEVELONLINEID));
            }
            foreach (var (what, figure) in lines) Tell(what, figure);

            // Posts the request at once and returns the condition to wait for. As an argument it
            // is evaluated before Until starts its frames.
            Func<bool> Download()
            {
                stage.Post(() => downloads.OnStartDownloadZezaLevel(chapter, next, false));
                return () => manager.gameData.DownloadedZezaLevels.Contains(next);
            }

            // The clock starts before the post, so the wait for the stage to take it up counts
            // too. One more frame follows once the scene is the main one, so that its picture is
            // in the figure.
            void Time(string what, string scene, Action<string> begin)
            {
                long before = Stopwatch.GetTimestamp();
                stage.Post(() => begin(scene));
                while (stage.Scenes.Main?.Name != scene) stage.Frame(window.Draw);
                stage.Frame(window.Draw);
                lines.Add((what, $"{Stopwatch.GetElapsedTime(before).TotalMilliseconds:0} ms"));
            }

            void Look(int seconds)
            {
                for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < seconds; Thread.Sleep(10)) stage.Frame(window.Draw);
            }

            void Longest(string what, Func<bool> over) => lines.Add((what + ", without drawing", $"{Until(over):0} ms"));

            // Gives the milliseconds of the longest frame.
            double Until(Func<bool> over)
            {
                // Stays 0 if the condition holds from the start. The sleep between frames lies
                // outside the measured time.
                double longest = 0;
                while (!over())
                {
                    long before = Stopwatch.GetTimestamp();
                    stage.Frame();
                    longest = Math.Max(longest, Stopwatch.GetElapsedTime(before).TotalMilliseconds);
                    Thread.Sleep(5);
                }
                return longest;
            }
        }
        catch (NoDisplayException)
        {
            Tell("from level to level", "no screen, see --help");
        }
        finally
        {
            // Cancel comes before Wait, since the server is given this token to know when to stop.
            // Both also run when there is no display or a round fails.
            served.Cancel();
            server.Wait();
        }
    }
}
