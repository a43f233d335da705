using System.Collections.Concurrent;
using System.Diagnostics;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>A new player's whole evening: from the first start through every level of a chapter that is out, with its complete pages, in one game.</summary>
internal sealed partial class Evening : IDisposable
{
    // In real seconds: how long a download may take. In the game's: how long nothing must happen before a page counts as in the way.
    const int Patience = 60;
    const float Calm = 4;

    /// <summary>What leads on, wherever it is seen.</summary>
    static readonly string[] waysOn =
        ["accept", "languages/continue", "only-when-asked", "first-name/yes", "difficulty/beginner", "bonus/collect", "claim", "box-2", "finished/onward", "next", "popups/yes"];

    readonly TempFolder folder = new("evening");
    readonly ConcurrentQueue<string> errors = [];
    readonly List<int> medals = [];
    readonly Workshop workshop;
    readonly Chapter chapter;
    Stage stage = null!;
    Headless player = null!;
    Served server = null!;

    readonly Action<Stage>? watch;

    /// <param name="watch">Is shown each run of the game before its first frame.</param>
    public Evening(Workshop workshop, Chapter chapter, Action<Stage>? watch = null)
    {
        (this.workshop, this.chapter, this.watch) = (workshop, chapter, watch);
        Log.Written += Hear;
        Begin();
    }

    // Such a chapter stands on the desk, and its later levels come one by one.
    bool IsBuiltIn => UtilityClass.CheckIsCurrentIsOffline(chapter.FirstLevel);

    void Begin(Action? prepare = null)
    {
        stage = Game.Begin(workshop.Options with { DataFolder = folder.Path });
        prepare?.Invoke();
        watch?.Invoke(stage);
        player = new Headless(stage);
        if (stage.Options.Headless) player.Resolution = 0.5f;
        server = new Served(stage, folder.Path);
        player.Open(Game.FirstScene);
        DataManager.Instance.AchievementUnlocked.Add(index => medals.Add(index + 1));
    }

    void End()
    {
        stage.Dispose();
        server.Dispose();
    }

    /// <param name="tell">Hears of each level, of the memory that the game takes after it, in MB, and of the achievements given so far.</param>
    /// <exception cref="StuckException">It doesn't lead to the end.</exception>
    public void Play(Action<int, long, IReadOnlyList<int>> tell)
    {
        if (!IsBuiltIn) TakeAlong();
        foreach (int level in chapter.LevelsOut)
        {
            if (!IsBuiltIn && level == chapter.FirstLevel + KilledAfter) BreakOff(level);
            PlayLevel(level);
            tell(level, Memory(), medals);
        }
        if (chapter.Released == chapter.LevelCount) CloseCase();
        if (!IsBuiltIn) ComeBack();
    }

    void PlayLevel(int level)
    {
        string scene = Enter(level);
        using var walker = new Walker(workshop, scene, new Way());
        try { walker.Walk(stage); }
        catch (StuckException e) { throw new StuckException($"{scene}: {e.Message}"); }
        GoOn(() => stage.Scenes.Main?.Name == UtilityData.congratulationPage, "the complete page");
    }

    string Enter(int level)
    {
        string scene = UtilityClass.GetCurrentSceneName(level);
        string[] ways = IsBuiltIn ? ["desk-page/play"] : [$"mark-{level - chapter.Offset}/body", "story/play", Tile];
        GoOn(() => stage.Scenes.Main?.Name == scene && stage.Find.First<Zeza_Common.BaseLevelManager>() is not null, scene, ways);
        return scene;
    }

    /// <summary>The chapter's end is told, and leads to the map of another one.</summary>
    void CloseCase()
    {
        GoOn(() => Sees("finished"), "the notice that the chapter is finished");
        Expect(Math.Max(0, chapter.AchievementCount - 1)); // The last one is for opening a level again.
        GoOn(() => Sees("level-map"), "the next chapter", "next-chapter");
    }

    void Expect(int achievements)
    {
        if (!medals.Order().SequenceEqual(Enumerable.Range(chapter.FirstAchievement + 1, achievements)))
            throw Stuck($"{chapter.Title} has given the achievements {string.Join(", ", medals)}");
    }

    /// <summary>Taps what leads on, and closes what is in the way, until something has come true.</summary>
    void GoOn(Func<bool> done, string what, params string[] ways)
    {
        double still = stage.Time.RealNow;
        Until(done, what, () =>
        {
            if (Tap([.. waysOn, .. ways]) || stage.Time.RealNow - still > Calm && Leave()) still = stage.Time.RealNow;
        });
    }

    void Until(Func<bool> done, string what, Action? act = null)
    {
        for (var clock = Stopwatch.StartNew(); !done();)
        {
            if (errors.TryPeek(out string? error)) throw new StuckException($"error in the log before {what}: {error}");
            if (clock.Elapsed.TotalSeconds > Patience) throw Stuck($"{what} doesn't come");
            act?.Invoke();
            player.Play(0.2f);
            Thread.Sleep(1); // Servers need real time.
        }
    }

    bool Sees(string thing) => new Finder(stage).Sees(thing);

    /// <summary>Taps the first of these that can be touched.</summary>
    bool Tap(params string[] names)
    {
        var finder = new Finder(stage);
        foreach (string name in names)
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
        if (LoadingPage.isLoading) return false;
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
        if (level == Log.Level.Error && !text.EndsWith("there is no network", StringComparison.Ordinal)) errors.Enqueue(text);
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
        End();
        folder.Dispose();
    }
}
