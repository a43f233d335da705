using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>The main menu: how soon it opens once its drawings are known, and its frames while the shelves and the map scroll.</summary>
    static void Menu(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var window = new TimedWindow(stage);
        EnterMenu(stage);
        window.Frames(180);
        Rest(window, "the hall");
        Tell("the menu opens", Enumerable.Range(0, 3).Select(_ => window.Open(Game.SecondScene)).Last());
        var finder = new Finder(stage);
        Scroll("frame while the shelves scroll", finder.Thing("shelves").Get<ScrollView>()!, new Vec(0, 1));
        finder.Thing("hub").Get<MainMenuPage>()!.ShowCurrentStateOfMainMenu(MainMenuPage.Map, atOnce: true);
        Scroll("frame while the map scrolls", finder.Thing("valley").Get<ScrollView>()!, new Vec(1, 0));

        // To the end and back, twice; the second time counts.
        void Scroll(string what, ScrollView view, Vec direction)
        {
            const int frames = 400;
            Tell(what, [.. Enumerable.Range(0, 2 * frames)
                .Select(frame => window.Frame(() => view.ScrollTo(view.Hidden * direction * MathF.Abs(MathF.Sin(frame * MathF.PI / frames))))).Skip(frames)]);
        }
    }

    /// <summary>Opens the menu for a player whom nothing greets any more.</summary>
    static void EnterMenu(Stage stage)
    {
        var player = new Headless(stage);
        UtilityData.UnaskedPosters ??= false;
        player.Open(Game.FirstScene);
        var record = DataManager.Instance.gameData;
        record.StartingWelcomeBonusClaimed = record.IsDifficultSelected = DataManager.Instance.userData.IsPlayerUserCreated = true;
        player.Open(Game.SecondScene);
    }
}
