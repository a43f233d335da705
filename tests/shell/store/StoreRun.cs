using System.Runtime.CompilerServices;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>A scene with nothing but the store's pages, in a game whose server has posters and a clock.</summary>
sealed class StoreRun : IDisposable
{
    const string Scene = """
        <scene uses="Orun_Plix">
          <object id="canvas">
            <Canvas/>
            <copy of="Shell/Gift" id="gift" DailyGiftPage.LoadingThrobber="#poster-comes"/>
            <copy of="Shell/Boxes" id="boxes"/>
            <include src="templates/Shell/store-pages.part"/>
          </object>
        </scene>
        """;

    readonly PosterRun run;
    readonly string folder = Directory.CreateTempSubdirectory("zeza-store-").FullName;

    public StoreRun(ServedGames served, string language = "en")
    {
        File.WriteAllText(Path.Combine(folder, "Kiosk.scene"), Scene);
        run = new PosterRun(served, language: language);
        Enter();
    }

    public Stage Stage => run.Stage;
    public DataManager Data => run.Data;
    public GameData Game => Data.gameData;
    public PosterRun Posters => run;

    public T Page<T>() where T : Component => Stage.Scenes.Main!.Roots.SelectMany(root => root.GetInChildren<T>(hiddenToo: true)).First();
    public SceneObject Thing(string id) => Page<Canvas>().Object.Children.First(child => child.Id == id);

    public void Do(string steps) => run.Steps(steps);
    public void Play(float seconds) => run.Play(seconds);
    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null) => run.Until(done, what);

    /// <summary>Presses three times where a button is, whatever the first press does to it.</summary>
    public void Hammer(Button button)
    {
        var at = button.Object.CanvasAt;
        for (int i = 0; i < 3; i++) new Headless(Stage).Tap(at);
    }

    public void Watch(string button)
    {
        bool turns = false, atHand = false; // such a one may be there at once
        long tappedIn = -1;
        void NoteTap(Widget tapped) => tappedIn = Stage.Time.FrameCount;
        void Look()
        {
            // One that comes in the frame of the tap keeps nobody waiting.
            atHand |= RewardedAdManager.Instance!.IsRewardedAdAvailable() || tappedIn == Stage.Time.FrameCount && run.Billboard.IsShowing;
            turns |= Thing("poster-comes").Shown || Thing("poster-is-near").Shown;
        }
        Look();
        Stage.Saving += Look; // The poster may be there before the tap is over, or at hand before the line was tested.
        Widget.Used.Add(NoteTap);
        Do($"tap {button}");
        Widget.Used.Remove(NoteTap);
        Until(() => run.Billboard.IsShowing, $"a poster after {button}");
        Stage.Saving -= Look;
        Assert.True(turns || atHand, $"nothing tells after {button} that a poster is on its way");
        Play(PosterFrame.RewardedSeconds + 0.5f);
    }

    public void KillAndRestart()
    {
        Stage.Frame();
        run.KillAndRestart();
        Enter();
    }

    void Enter()
    {
        Until(() => Data.GotServerTime);
        Stage.Content.AddFolder(folder);
        Do("open Kiosk");
    }

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
