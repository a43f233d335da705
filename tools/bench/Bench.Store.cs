/*
 * Opens the store over the menu and times its first frame, then the frames of two collect effects
 * and of the turning wheel, with untimed frames before each to let things settle.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>The store over the menu: how soon it is there, and its busiest frames.</summary>
    static void Store(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var window = new TimedWindow(stage);
        EnterMenu(stage);
        window.Frames(180);
        // Hidden objects are searched too, so the page is found before it is opened.
        var store = stage.Scenes.Main!.Roots.SelectMany(root => root.GetInChildren<StorePage>(hiddenToo: true)).First();
        store.OpenStorePage();
        Tell("the store opens", window.Frame());
        window.Frames(60);
        store.OnGoldCoinCollectEffect(5);
        store.OnKeyCollectEffect(1);
        Tell("frame with two flights", window.Frames(210));
        store.FreeSpinWheelPage!.Object.Show();
        window.Frames(60);
        store.FreeSpinWheelPage.RotateWheel();
        Tell("frame of the turning wheel", window.Frames(240));
    }
}
