using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>Seven posters from the game's own server, one after the other: how soon a loaded one is seen, and its frames.</summary>
    static void Posters(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var server = new Served(stage, data);
        using var window = new TimedWindow(stage);
        EnterMenu(stage);
        window.Frames(180);
        var (manager, presses, frames) = (RewardedAdManager.Instance!, new List<double>(), new List<double>());
        for (int poster = 0; poster < 7; poster++)
        {
            for (manager.LoadRewardedAdsCor(); manager.IsLoadingAd || stage.Find.First<PosterFrame>() != null; Thread.Sleep(5)) window.Frame();
            presses.Add(TimedWindow.Time(manager.ShowRewardedAdsCor) + window.Frame());
            while (Billboard.Instance!.IsShowing) frames.Add(window.Frame());
        }
        Tell("press to a loaded poster's first picture", presses);
        Tell("frame of a poster", frames);
    }
}
