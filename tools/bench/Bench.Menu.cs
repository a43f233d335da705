using System.Diagnostics;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>The main menu: how soon it opens once its drawings are known, and its frames while the shelves and the map scroll.</summary>
    static void Menu(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        try
        {
            using var window = new Window(stage, "Bench", Width, Height);
            Open(Game.FirstScene);
            var record = DataManager.Instance.gameData;
            record.StartingWelcomeBonusClaimed = record.IsDifficultSelected = true;
            Open(Game.SecondScene);
            for (int frame = 0; frame < 180; frame++) stage.Frame(window.Draw);
            var opened = Enumerable.Range(0, 3).Select(_ => Open(Game.SecondScene)).ToList();
            Tell("the menu opens", $"{(int)opened[^1].TotalMilliseconds} ms");

            var finder = new Finder(stage);
            Scroll("frame while the shelves scroll", finder.Thing("shelves").Get<ScrollView>()!, new Vec(0, 1));
            finder.Thing("hub").Get<MainMenuPage>()!.ShowCurrentStateOfMainMenu(MainMenuPage.Map, atOnce: true);
            Scroll("frame while the map scrolls", finder.Thing("valley").Get<ScrollView>()!, new Vec(1, 0));

            TimeSpan Open(string scene)
            {
                long before = Stopwatch.GetTimestamp();
                var load = stage.Scenes.Load(scene);
                while (!load.Done) stage.Frame();
                stage.Frame(window.Draw);
                return Stopwatch.GetElapsedTime(before);
            }

            // To the end and back, twice; the second time counts.
            void Scroll(string what, ScrollView view, Vec direction)
            {
                const int frames = 400;
                var times = new List<double>();
                for (int frame = 0; frame < 2 * frames; frame++)
                {
                    view.ScrollTo(view.Hidden * direction * MathF.Abs(MathF.Sin(frame * MathF.PI / frames)));
                    long before = Stopwatch.GetTimestamp();
                    stage.Frame(window.Draw);
                    if (frame >= frames) times.Add(Stopwatch.GetElapsedTime(before).TotalMilliseconds);
                }
                Tell(what, times);
            }
        }
        catch (NoDisplayException)
        {
            Tell("the menu", "no screen, see --help");
        }
    }
}
