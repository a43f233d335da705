using System.Diagnostics;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>The store over the menu: how soon it is there, and its busiest frames.</summary>
    static void Store(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        try
        {
            using var window = new Window(stage, "Bench", Width, Height);
            var player = new Headless(stage);
            player.Open(Game.FirstScene);
            // Nobody reaches the store while the welcome is still up.
            DataManager.Instance.gameData.StartingWelcomeBonusClaimed = true;
            player.Open(UtilityData.newMainMenuSceneName);
            Frames(180);

            var store = stage.Scenes.Main!.Roots.SelectMany(root => root.GetInChildren<StorePage>(hiddenToo: true)).First();
            store.OpenStorePage();
            Tell("the store opens", $"{Frames(60)[0]:0} ms");

            store.OnGoldCoinCollectEffect(5);
            store.OnKeyCollectEffect(1);
            Tell("frame with two flights", Frames(210));

            store.FreeSpinWheelPage!.Object.Show();
            Frames(60);
            store.FreeSpinWheelPage.RotateWheel();
            Tell("frame of the turning wheel", Frames(240));

            List<double> Frames(int count) => [.. Enumerable.Range(0, count).Select(_ =>
            {
                long before = Stopwatch.GetTimestamp();
                stage.Frame(window.Draw);
                return Stopwatch.GetElapsedTime(before).TotalMilliseconds;
            })];
        }
        catch (NoDisplayException)
        {
            Tell("the store", "no screen, see --help");
        }
    }
}
