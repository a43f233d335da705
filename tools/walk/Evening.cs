using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>A new player's whole evening: from the first start through every level of the story that is out, with its download and its complete page, in one game.</summary>
internal sealed class Evening : IDisposable
{
    const EnumLevelCategory Story = EnumLevelCategory.Zeza21;

    // In real seconds: how long a download may take. In the game's: how long nothing must happen before a page counts as in the way.
    const int Patience = 60;
    const float Calm = 4;

    /// <summary>What leads on, wherever it is seen.</summary>
    static readonly string[] waysOn =
        ["accept", "languages/continue", "bonus/collect", "difficulty/beginner", "claim", "finished/close", "next", "popups/yes", "desk-page/play"];

    readonly string folder = Directory.CreateTempSubdirectory("zeza-evening-").FullName;
    readonly CancellationTokenSource ended = new();
    readonly ConcurrentQueue<string> errors = [];
    readonly Workshop workshop;
    readonly Stage stage;
    readonly Headless player;
    readonly Task server;

    public Evening(Workshop workshop)
    {
        this.workshop = workshop;
        Log.Written += Hear;
        stage = Game.Begin(workshop.Options with { DataFolder = folder });
        player = new Headless(stage) { Resolution = 0.5f };
        server = OwnServer.Start(stage, Path.Combine(folder, "server"), ended.Token);
        player.Open(Game.FirstScene);
    }

    /// <param name="tell">Hears of each level and of the memory that the game takes after it, in MB.</param>
    /// <exception cref="StuckException">It doesn't lead to the end.</exception>
    public void Play(Action<int, long> tell)
    {
        foreach (int level in Chapter.All[(int)Story].LevelsOut)
        {
            string scene = UtilityClass.GetCurrentSceneName(level);
            GoOn(() => stage.Scenes.Main?.Name == scene && stage.Find.First<Zeza_Common.BaseLevelManager>() is not null, scene);
            using var walker = new Walker(workshop, scene, new Way());
            try { walker.Walk(stage); }
            catch (StuckException e) { throw new StuckException($"{scene}: {e.Message}"); }
            GoOn(() => stage.Scenes.Main?.Name == UtilityData.congratulationPage, "the complete page");
            tell(level, Memory());
        }
    }

    /// <summary>Taps what leads on, and closes what is in the way, until something has come true.</summary>
    void GoOn(Func<bool> done, string what)
    {
        var clock = Stopwatch.StartNew();
        for (double still = stage.Time.RealNow; !done();)
        {
            if (errors.TryPeek(out string? error)) throw new StuckException($"error in the log before {what}: {error}");
            if (clock.Elapsed.TotalSeconds > Patience) throw Stuck($"{what} doesn't come");
            if (TapWayOn() || stage.Time.RealNow - still > Calm && Leave()) still = stage.Time.RealNow;
            player.Play(0.2f);
            Thread.Sleep(1); // Servers need real time.
        }
    }

    bool TapWayOn()
    {
        var finder = new Finder(stage);
        foreach (string name in waysOn)
            foreach (var thing in finder.Shown(name))
            {
                if (thing.Get<Button>() is not { Usable: true } || finder.Reach(thing) is not { } at || finder.Listener<IClickable>(at) != thing) continue;
                player.Tap(at);
                return true;
            }
        return false;
    }

    bool Leave()
    {
        if (PageKeys.Topmost is not { Escape: { Usable: true } close } || new Finder(stage).Reach(close.Object) is not { } at) return false;
        player.Tap(at);
        return true;
    }

    StuckException Stuck(string why)
    {
        string picture = Path.Combine(Path.GetTempPath(), "evening-stuck.png");
        player.Save(picture);
        return new StuckException($"{why}; the scene is {stage.Scenes.Main?.Name}, the page on top {PageKeys.Topmost?.Object.Path ?? "none"}\n  picture: {picture}");
    }

    void Hear(Log.Level level, string text)
    {
        if (level == Log.Level.Error) errors.Enqueue(text);
    }

    static long Memory()
    {
        GC.Collect();
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 >> 20;
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        stage.Dispose();
        ended.Cancel();
        server.Wait();
        Directory.Delete(folder, recursive: true);
    }
}
