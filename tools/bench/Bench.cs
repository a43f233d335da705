/*
 * Runs benchmarks by name and prints their figures, one line each. Run looks the name up in
 * subjects and calls its measure with a temporary data folder and the remaining words; without a
 * name it starts this program again for one subject after the other. The scenes made in code come
 * from Enter, which opens them, and Thing, which fills them. Figures end in Tell, and lists of
 * times pass through Figure on the way.
 */
using System.Diagnostics;
using System.Globalization;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Measures what players feel: how smooth, how soon, how light.</summary>
internal static partial class Bench
{
    /// <summary>What can be measured; each gets an empty data folder and the words that follow its name.</summary>
    static readonly (string Name, Action<string, string[]> Measure)[] subjects =
    [
        ("drawing", (data, _) => Array.ForEach([true, false], gl => Drawing(data, gl))),
        ("start", (data, _) => Start(data)),
        ("playing", (data, _) =>
        {
            // Both use the same data folder in one process. Playing has disposed of its stage
            // before Garbage begins another.
            Playing(data);
            Garbage(data);
        }),
        ("evening", Evening),
        ("level", Level),
        ("rest", LevelAtRest),
        ("flights", Flights),
        ("road", (data, _) => Road(data)),
        ("menu", (data, _) => Menu(data)),
        ("players", (data, _) => Players(data)),
        ("friends", (data, _) => Friends(data)),
        ("store", (data, _) => Store(data)),
        ("posters", (data, _) => Posters(data)),
        ("games", Games),
        ("saving", (data, _) => Tell("saving the player's record", SavingBench.Measure(data))),
        ("server", (_, _) => Serving()),
    ];

    /// <summary>
    /// Must stay below subjects: static fields are initialized in the order of the text, and the
    /// usage line reads the names while it is built.
    /// </summary>
    public static readonly Command Command = new("bench", $"[{string.Join('|', subjects.Select(subject => subject.Name))}] [LEVEL]",
        """
        Measures frames, start and memory, one line a figure; published, what players get:
            dotnet publish tools -r linux-x64 --self-contained -p:PublishSingleFile=false -p:PublishReadyToRunComposite=true -o tools/bin/published
                tools/bin/published/Zeza.Tools measure content
                tools/bin/published/Zeza.Tools bench
            Without a screen: xvfb-run -s "-screen 0 1920x1080x24" before it.
        evening [--levels 3] [--only LEVEL] [--pace 4] [--rest 20] [--cache FOLDER] [--over 8] plays a new player's first levels, looks at the pages of
            the hall and at two mini games, or plays one level alone; it tells of each frame over 16.7 ms, or another time, what it did.
            It plays at the game's own pace or a faster one, and may hurry more while nobody touches anything.
            On a busy machine the processor's time counts, not the time that went by. A cache that is kept makes the next run a warm one.
        """, Run);

    static int Run(string[] arguments)
    {
        // The first word chooses the subject and the rest go to its measure: "level 5" gives the
        // name "level" and the one word "5".
        if (arguments is not [var name, .. var rest])
        {
            // Each by itself, for its memory.
            foreach (var subject in subjects)
            {
                // Waiting for each process before the next starts keeps them from competing for
                // the processor.
                using var alone = Process.Start(Environment.ProcessPath!, ["bench", subject.Name]);
                alone.WaitForExit();
            }
            return 0;
        }
        // Find gives a default tuple for an unknown name. Its Measure is null, so the pattern
        // fails and the usage error is returned.
        if (Array.Find(subjects, subject => subject.Name == name).Measure is not { } measure) return Arguments.Wrong(Command);
        using var data = new TempFolder("bench");
        try
        {
            measure(data.Path, rest);
        }
        catch (NoDisplayException)
        {
            Tell(name, "no screen, see --help");
        }
        catch (StuckException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        return 0;
    }

    /// <summary>One background, 60 turning things and ten texts, in a real window if there is a screen.</summary>
    static void Drawing(string data, bool gl)
    {
        // Filled by the callback that Enter passes to the scene, and read again for each timed
        // picture.
        var turning = new List<SceneObject>();
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var window = new TimedWindow(stage, gl);
        Enter(stage, scene =>
        {
            var drawing = Engine.Drawing.Load(Path.Combine(stage.Options.ContentFolder, "art/ui/map.svg"));
            var (layer, back) = (drawing.Layers[0], new SceneObject(scene, "back"));
            // Puts the middle of the whole drawing at the scene's origin. The difference in y is
            // taken the other way round because y runs in opposite directions in the two: a layer
            // 10 greater in MidY than the box lands at -10.
            back.At = new Vec(layer.Body.MidX - drawing.Box.MidX, drawing.Box.MidY - layer.Body.MidY);
            back.Size = new Vec(layer.Body.Width, layer.Body.Height);
            back.Add<Picture>().Image = stage.Images.Of(drawing)[layer];
            // Ten columns and six rows around the middle: number 23 is in column 3, row 2, at
            // (-180, -55).
            for (int i = 0; i < 60; i++) turning.Add(Thing(scene, i, new Vec(i % 10 * 120 - 540, i / 10 * 110 - 275)));
            for (int i = 0; i < 10; i++)
            {
                var label = new SceneObject(scene, $"text {i}") { At = new Vec(i % 2 * 500 - 250, i / 2 * 120 - 240), Size = new Vec(400, 40) }.Add<Label>();
                (label.Text, label.FontSize, label.OutlineWidth) = ("The lamp burns until morning", 28, 2);
            }
        });
        Tell($"frame at {TimedWindow.Width} x {TimedWindow.Height}, {(window.UsesGl ? "GL" : "processor")}", [.. Enumerable.Range(0, 400).Select(_ =>
        {
            // Turned outside the timed call, so only drawing counts, and no picture can simply
            // repeat the last.
            foreach (var thing in turning) thing.Turn += 2;
            return TimedWindow.Time(window.Draw);
        }).Skip(100)]);
    }

    /// <summary>From the process's begin to the first picture; the second start counts, with warm files.</summary>
    static void Start(string data)
    {
        string said = "";
        for (int i = 0; i < 2; i++)
        {
            using var game = Process.Start(Arguments.ForAnotherProcess(["--data", data, "--time"], "Zeza"))!;
            // The error stream is read and dropped. Left unread, its pipe could fill up and block
            // the game while this process waits for its output.
            game.ErrorDataReceived += (_, _) => { };
            game.BeginErrorReadLine();
            // Read before WaitForExit, or a full output pipe could keep the game from ending. The
            // second start overwrites what the first said.
            said = game.StandardOutput.ReadToEnd().Trim();
            game.WaitForExit();
        }
        Tell("start to first picture", said == "" ? "the game didn't start" : said);
    }

    /// <summary>500 objects of which every fifth moves, without drawing.</summary>
    static void Playing(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data, Headless = true });
        Enter(stage, scene =>
        {
            for (int i = 0; i < 500; i++)
            {
                // 25 columns and 20 rows, from (-500, -300) to (460, 270).
                var thing = Thing(scene, i, new Vec(i % 25 * 40 - 500, i / 25 * 30 - 300));
                if (i % 5 == 0) thing.Add<Turner>();
            }
        });
        // Frames to warm up, run before the clock starts.
        for (int i = 0; i < 2000; i++) stage.Frame();
        const int frames = 20000;
        long before = Stopwatch.GetTimestamp();
        for (int i = 0; i < frames; i++) stage.Frame();
        Tell("frames without drawing, 500 objects", $"{frames / Stopwatch.GetElapsedTime(before).TotalSeconds:0} a second");
        // Draws the scene once and drops the picture, so that the memory figure below includes
        // what drawing has loaded.
        new Headless(stage).Shoot(TimedWindow.Width, TimedWindow.Height).Dispose();
        GC.Collect();
        Tell("memory with that scene", $"{Process.GetCurrentProcess().WorkingSet64 / 1048576.0:0} MB");
    }

    /// <summary>What the frames of the hall and of the first level leave behind: clearing it away makes the game stop for a moment.</summary>
    static void Garbage(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var window = new TimedWindow(stage);
        EnterMenu(stage);
        GarbageOf(stage, window, "the hall");
        string level = Workshop.SceneOf($"{UtilityData.offlineLevels[0]}");
        // Opened in the same stage and window, after the hall has been measured.
        new Headless(stage).Open(level);
        GarbageOf(stage, window, level);
    }

    static void GarbageOf(Stage stage, TimedWindow window, string where)
    {
        // Lets loading and first-time work pass, so that it doesn't count as garbage of the frames
        // measured next.
        window.Frames(600);
        Tell($"garbage of a frame in {where}, at rest", Bytes(window.Garbage(1200, _ => { })));
        // The pointer goes in another direction from the middle each frame, to keep the scene busy
        // as a player's hand would.
        Tell($"garbage of a frame in {where}, in play", Bytes(window.Garbage(1200, frame => stage.Pointer.Move(Vec.FromAngle(frame) * 300))));

        static string Bytes(List<long> garbage)
        {
            // Sorted so that an index is a rank: of 1200 values, number 600 is the median and
            // number 1140 the bound for 95 %.
            garbage.Sort();
            return $"{garbage[garbage.Count / 2]} bytes median, {garbage[garbage.Count * 95 / 100]} for 95 %";
        }
    }

    /// <summary>The game's own server under the load of many players at once.</summary>
    static void Serving()
    {
        // Blocks until the run is over; a failure comes out as its own exception, not wrapped in
        // an AggregateException.
        var figures = ServerBench.Run().GetAwaiter().GetResult();
        Tell("server's start to its first answer", $"{figures.Start.TotalMilliseconds:0} ms");
        foreach (var (request, perSecond, percentile) in figures.Requests)
            Tell($"{request} with {ServerBench.Clients} clients", FormattableString.Invariant($"{perSecond:0} a second, {percentile.TotalMilliseconds:0.0} ms for 95 %"));
    }

    /// <summary>From a level to its end and on to the next; the last of three rounds counts.</summary>
    static void Road(string data)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var server = new Served(stage, data);
        using var window = new TimedWindow(stage);
        // Sets the value only if nothing has been chosen yet.
        UtilityData.UnaskedPosters ??= false;
        new Headless(stage).Open(Game.FirstScene);
        var road = new RoadBench(stage, window);
        road.Until(() => OwnServer.IsReady);
        // Round yields its figures lazily, measuring as it is enumerated. ToList plays the round
        // to its end before a figure is printed.
        foreach (var (what, time) in Enumerable.Range(0, 3).Select(_ => road.Round().ToList()).Last()) Tell(what, time);
    }

    /// <summary>What a page takes of the machine while the player only looks at it.</summary>
    static void Rest(TimedWindow window, string page)
    {
        // Until then the last drawings are painted in the background, and the code gets faster while it runs.
        window.Run(seconds: 25);
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        // Time gives milliseconds. The share is taken of the time that really went by, not of the
        // 10 seconds asked for.
        double seconds = TimedWindow.Time(() => window.Run(seconds: 10)) / 1000;
        // Asks a new Process object, since one keeps the figures it has read. Half a second of
        // processor time in 10 seconds is 5.0 %; several busy threads can add up to more than 100
        // %.
        double share = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds / seconds;
        Tell($"{page} at rest", string.Create(CultureInfo.InvariantCulture, $"{100 * share:0.0} % of a core"));
    }

    sealed class Turner : Component
    {
        /// <summary>
        /// Scaled by the frame's time, so the speed doesn't depend on the frame rate: 90 a second
        /// is 1.5 in a frame of 1/60 second.
        /// </summary>
        protected override void OnFrame() => Object.Turn += 90 * Stage.Time.Delta;
    }

    /// <summary>
    /// Pieces, turns and names follow from the number alone, so each run builds the same scene.
    /// Number 10 gets the second piece, turned by 170.
    /// </summary>
    static SceneObject Thing(Scene scene, int number, Vec at)
    {
        string[] pieces = ["regulator", "pipe-piece", "wheel", "mask", "oilcan", "spanner", "dropper", "tube", "flask"];
        var thing = new SceneObject(scene, $"thing {number}") { At = at, Turn = number * 17 };
        var picture = thing.Add<Picture>();
        picture.Image = scene.Stage.Images.Load($"art/items.svg#{pieces[number % pieces.Length]}");
        picture.UseNativeSize();
        // Needs the native size set just above. The longer side becomes 70: a picture of 140 x 35
        // is scaled by 0.5 to 70 x 17.5.
        thing.Scale = Vec.One * (70 / MathF.Max(thing.Size.X, thing.Size.Y));
        return thing;
    }

    static void Enter(Stage stage, Action<Scene> make)
    {
        // The source must be in place before Open asks for a scene. Whatever name is asked for, it
        // gives a scene built by make.
        stage.Scenes.Source = name => new CodeScene(name, make);
        new Headless(stage).Open("bench");
    }

    static void Tell(string what, double milliseconds) => Tell(what, $"{milliseconds:0} ms");

    static void Tell(string what, List<double> times) => Tell(what, Figure(times));

    /// <summary>What times in milliseconds come to.</summary>
    internal static string Figure(List<double> times)
    {
        // Sorts the caller's own list, so its order in time is lost. The list mustn't be empty;
        // with 300 times, the entries at 150 and 285 are shown.
        times.Sort();
        return string.Create(CultureInfo.InvariantCulture, $"{times[times.Count / 2]:0.0} ms median, {times[times.Count * 95 / 100]:0.0} ms for 95 %");
    }

    /// <summary>
    /// The other overloads end here, which keeps the lines in one form.
    /// </summary>
    static void Tell(string what, string figure) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what}: {figure}"));
}
