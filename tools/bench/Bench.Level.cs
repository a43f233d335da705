using System.Diagnostics;
using System.Globalization;
using Zeza.Engine;

namespace Zeza.Tools;

// A level as it is played, in a real window: how soon it opens, its frames, and the memory it takes.
internal static partial class Bench
{
    const string OnlyOpening = "opening";

    static void Level(string data, string[] words)
    {
        var workshop = new Workshop(new StageOptions());
        string scene = words is [var level, ..] ? Workshop.SceneOf(level) : workshop.Levels.First();
        try
        {
            if (words is [_, OnlyOpening])
            {
                Opening(workshop with { Options = workshop.Options with { CacheFolder = Path.Combine(data, "drawings") } }, data, scene);
                return;
            }
            // By itself, so that nothing of the level is known yet.
            using (var alone = Process.Start(Environment.ProcessPath!, [Command.Name, "level", scene, OnlyOpening])) alone.WaitForExit();
            Walking(workshop, scene);
        }
        catch (Exception e) when (e is StuckException or InvalidOperationException)
        {
            Tell(scene, e.Message);
        }
    }

    /// <summary>Opens a level as players do: out of the hall, where they have looked around for a moment.</summary>
    static void Opening(Workshop workshop, string data, string scene)
    {
        using var stage = workshop.Begin(data);
        using var window = new TimedWindow(stage);
        EnterMenu(stage);
        double[] times = [.. Enumerable.Range(0, 4).Select(_ =>
        {
            window.Run(seconds: 3);
            double time = window.Open(scene);
            window.Run(seconds: 1);
            window.Open(Game.SecondScene);
            return time;
        })];
        Tell($"{scene} opens", FormattableString.Invariant($"{times[0]:0} ms the first time, {times[1..].Order().ElementAt(1):0} ms warm"));
    }

    /// <summary>What each room of a level takes of the machine while the player only looks at it.</summary>
    static void LevelAtRest(string data, string[] words)
    {
        var workshop = new Workshop(new StageOptions());
        string scene = words is [var level, ..] ? Workshop.SceneOf(level) : workshop.Levels.First();
        var rooms = new HashSet<int>();
        TimedWindow? window = null;
        using var walker = new Walker(workshop, scene, new Way());
        walker.Resting += now =>
        {
            if (now.Where.Contains(',') || !rooms.Add(now.Hub.CurrentBGIndex)) return;
            window ??= new TimedWindow(now.Stage);
            Rest(window, $"{scene}, {now.Where}");
            GarbageOf(now.Stage, window, $"{scene}, {now.Where}");
        };
        try
        {
            walker.Walk();
        }
        finally
        {
            window?.Dispose();
        }
    }

    /// <summary>What the frames take in which the level's first close-up opens and closes, and how much all threads have of the processor for one.</summary>
    static void Flights(string data, string[] words)
    {
        const int flights = 12, frames = 30;
        var workshop = new Workshop(new StageOptions());
        string scene = words is [var level, ..] ? Workshop.SceneOf(level) : workshop.Levels.First();
        bool isMeasured = false;
        using var walker = new Walker(workshop, scene, new Way());
        walker.Resting += now =>
        {
            var shots = now.Hub.ZoomShotManager;
            using var window = new TimedWindow(now.Stage);
            window.Frames(60);
            var times = new List<double>();
            double processor = 0;
            for (int flight = 0; flight < flights; flight++)
            {
                now.Stage.Post(() => shots.OnZoomShotButtonClicked(shots.ZoomShots.First(shot => shot.CanClick)));
                Measure(flight);
                now.Stage.Post(shots.CloseOpenedZoomShot);
                Measure(flight);
            }
            Tell("frame while a close-up opens or closes", times);
            Tell("processor for such a frame", string.Create(CultureInfo.InvariantCulture, $"{processor / times.Count:0.0} ms"));
            isMeasured = true;
            throw new StuckException("seen enough");

            void Measure(int flight)
            {
                var before = Environment.CpuUsage.TotalTime;
                var taken = window.Frames(frames);
                if (flight < 3) return;
                times.AddRange(taken);
                processor += (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
            }
        };
        try
        {
            walker.Walk();
        }
        catch (StuckException) when (isMeasured)
        {
            // The rest of the level isn't asked for.
        }
    }

    /// <summary>Looks for a while at every place and view that a walk comes to.</summary>
    static void Walking(Workshop workshop, string scene)
    {
        const int settling = 5, frames = 30, weighsEvery = 12;
        var times = new Dictionary<string, List<double>>();
        long memory = 0, rests = 0;
        TimedWindow? window = null;
        using var walker = new Walker(workshop, scene, new Way());
        walker.Resting += now =>
        {
            window ??= new TimedWindow(now.Stage);
            times.TryAdd(now.Where, []);
            times[now.Where].AddRange(window.Frames(settling + frames).Skip(settling));
            if (++rests % weighsEvery == 1) memory = Math.Max(memory, MemoryAtLeisure(window));
        };
        try
        {
            walker.Walk();
        }
        finally
        {
            window?.Dispose();
        }
        foreach (var kind in times.GroupBy(place => place.Key.Contains(',') ? "view" : "room"))
        {
            var (where, busiest) = kind.MaxBy(place => place.Value.Order().ElementAt(place.Value.Count / 2));
            Tell($"frame in its busiest {kind.Key} ({where})", busiest);
        }
        Tell($"most memory in {scene}", $"{memory / 1048576.0:0} MB");
    }

    // A walk sees in a second what a player sees in a minute: the game is given time to forget, and the walk's own garbage doesn't count.
    static long MemoryAtLeisure(TimedWindow window)
    {
        Thread.Sleep(3100);
        window.Frames(60);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return Environment.WorkingSet;
    }
}
