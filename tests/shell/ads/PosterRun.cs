using System.Runtime.CompilerServices;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The game with all that its first scene leaves behind, on an empty stage, and a server that has the posters.</summary>
sealed class PosterRun : IDisposable
{
    const string Empty = "empty";

    readonly StageOptions options;

    /// <param name="settings">Further members of the player's settings, each with a comma before it.</param>
    public PosterRun(ServedGames served, string settings = "", string language = "en")
    {
        Served = served;
        Serve(feed: null);
        options = new StageOptions { Headless = true, Language = language, DataFolder = Directory.CreateTempSubdirectory("zeza-posters-").FullName };
        File.WriteAllText(Path.Combine(options.DataFolder, "settings.json"), $$"""{ "server": "{{served.Address}}" {{settings}} }""");
        Begin();
    }

    public ServedGames Served { get; }
    public Stage Stage { get; private set; } = null!;
    public DataManager Data => DataManager.Instance;
    public Billboard Billboard => Billboard.Instance!;
    public string BundleFile => Path.Combine(Served.Content, PosterFeed.BundlePath);

    /// <summary>How far the device's clock is ahead from the next start on.</summary>
    public TimeSpan DeviceAhead { get; set; }

    /// <summary>The name of the poster that fills the screen.</summary>
    public string OnScreen => Stage.Find.First<PosterFrame>()!.Place.Children[0].Name;

    /// <summary>Gives the server a sound bundle, and a feed in place of the game's own.</summary>
    public void Serve(string? feed)
    {
        var content = new StageOptions().ContentFolder;
        Bundle.Pack(BundleFile, Directory.GetFiles(Path.Combine(content, PosterFeed.Folder))
            .Select(file => ($"{PosterFeed.Folder}/{Path.GetFileName(file)}", File.ReadAllBytes(file))));
        File.WriteAllText(Path.Combine(Served.Content, PosterFeed.Path), feed ?? File.ReadAllText(Path.Combine(content, "feeds", PosterFeed.Path)));
    }

    public void Play(float seconds) => new Headless(Stage).Play(seconds);
    public void Steps(string steps) => new Steps(new Headless(Stage)).Do(steps);

    /// <summary>Opens the menu as for a player for whom nothing waits there, and who has seen its keys slide in.</summary>
    public void OpenMenu()
    {
        UtilityData.isStart = true;
        MenuRun.LetNothingWait(Data.gameData);
        Steps("open NewMainMenu; wait 1.5");
    }

    /// <summary>Turns the wheel over the menu's games until the card of this one can be reached.</summary>
    public void ScrollTo(string card)
    {
        for (int turns = 0; turns < 50 && new Finder(Stage).Thing(card).CanvasAt.Y < -190; turns++) Steps("wheel 208,10 -1; wait 0.5");
    }

    /// <summary>Plays ever more slowly until something has come true, so that a busy machine's server is never too late.</summary>
    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null)
    {
        for (var frame = 0; frame < 290 && !done(); frame++)
        {
            Thread.Sleep(frame / 2);
            Stage.Frame();
        }
        Assert.True(done(), $"It never came true: {what}.");
    }

    /// <summary>Asks as a page does, and plays until the poster is there.</summary>
    public void Ask(int reward, Action ask)
    {
        Play(0.3f);
        Data.gameData.RewardedAdID = reward;
        ask();
        Until(() => Billboard.IsShowing);
    }

    public void Watch(int reward, Action ask)
    {
        Ask(reward, ask);
        Play(PosterFrame.RewardedSeconds + 0.05f);
    }

    /// <summary>Counts how often an event is raised from now on.</summary>
    public static Func<int> Count(SceneEvent raised)
    {
        var count = 0;
        raised.Add(() => count++);
        return () => count;
    }

    public void OpenEmptyScene() => new Headless(Stage).Open(Empty);

    public void KillAndRestart()
    {
        Stage.Kill();
        Begin();
    }

    void Begin()
    {
        Stage = Game.Begin(options);
        DeviceClock.Ahead = DeviceAhead;
        Stage.Scenes.Source = name => name == Empty ? new CodeScene(name, _ => { }) : Stage.Content.Scene(name);
        UtilityData.UnaskedPosters ??= false;
        new Headless(Stage).Open(UtilityData.PlixAnimationPage);
        OpenEmptyScene();
        // The answer about the player's region would otherwise come in the middle of a test.
        Until(() => UtilityData.jsonResponseIpApi is not null);
        Data.gameData.isInRussia = false;
    }

    public void Dispose()
    {
        Stage.Kill();
        Directory.Delete(options.DataFolder, recursive: true);
    }
}
