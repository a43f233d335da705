using System.Diagnostics;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tools;

static partial class Bench
{
    /// <summary>Seven posters from the game's own server, one after the other: how soon a loaded one is seen, and its frames.</summary>
    static void Posters(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var ended = new CancellationTokenSource();
        var server = OwnServer.Start(stage, Path.Combine(data, "server"), ended.Token);
        try
        {
            using var window = new Window(stage, "Bench", Width, Height);
            new Headless(stage).Open(Game.FirstScene);
            Enter(stage, _ => { });
            var (manager, presses, frames) = (RewardedAdManager.Instance!, new List<double>(), new List<double>());
            for (int poster = 0; poster < 7; poster++)
            {
                for (manager.LoadRewardedAdsCor(); manager.IsLoadingAd || stage.Find.First<PosterFrame>() != null; Thread.Sleep(5)) stage.Frame(window.Draw);
                long before = Stopwatch.GetTimestamp();
                manager.ShowRewardedAdsCor();
                for (var times = presses; Billboard.Instance!.IsShowing; times = frames, before = Stopwatch.GetTimestamp())
                {
                    stage.Frame(window.Draw);
                    times.Add(Stopwatch.GetElapsedTime(before).TotalMilliseconds);
                }
            }
            Tell("press to a loaded poster's first picture", presses);
            Tell("frame of a poster", frames);
        }
        catch (NoDisplayException)
        {
            Tell("posters", "no screen, see --help");
        }
        finally
        {
            ended.Cancel();
            server.Wait();
        }
    }
}
