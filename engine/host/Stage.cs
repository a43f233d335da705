using System.Collections.Concurrent;

namespace Zeza.Engine;

/// <summary>One run of the game: time, scenes and all that moves in them. Everything happens on the thread that calls <see cref="Frame"/>.</summary>
public sealed partial class Stage : IDisposable
{
    readonly MainThread mainThread = new();
    readonly FrameList frameList = new(c => c.Callbacks.Frame, c => c.CallFrame());
    readonly FrameList lateFrameList = new(c => c.Callbacks.LateFrame, c => c.CallLateFrame());
    readonly FrameList fixedStepList = new(c => c.Callbacks.FixedStep, c => c.CallFixedStep());
    readonly List<Component> toStart = [];
    readonly CancellationTokenSource ended = new();
    readonly ConcurrentDictionary<string, SemaphoreSlim> longAnswers = [];
    readonly Lazy<Prefs> prefs; // Their file is read at once, but to understand it takes longer than all the rest.
    SoundDevice? soundDevice;
    long sequence;
    int awaited;

    public Stage(StageOptions options) : this(options, null) => Current = this;

    Stage(StageOptions options, Stage? outer)
    {
        Options = options;
        Time = new Clock();
        Routines = new Routines(this);
        Calls = new TimedCalls(this);
        Content = outer?.Content ?? new ContentLibrary(this);
        Downloads = outer?.Downloads ?? new Downloads(this);
        Scenes = new Scenes(this);
        Find = new Search(Scenes);
        Screen = new Screen(this);
        Sight = new Sight(this);
        Images = outer?.Images ?? new Images(options);
        Sounds = outer?.Sounds ?? new Sounds(options);
        Fonts = outer?.Fonts ?? new Fonts(Path.Combine(options.ContentFolder, "fonts"));
        Device = new Device(options);
        Files = new KeptFiles(this);
        Files.FindHeld([Path.Combine(options.DataFolder, Prefs.FileName)]);
        prefs = new(() => new Prefs(this));
    }

    /// <summary>The run under way.</summary>
    public static Stage Current { get; private set; } = null!;

    /// <summary>The static values of this run.</summary>
    internal RunValues Values { get; } = new();

    public StageOptions Options { get; }
    public Clock Time { get; }

    /// <summary>Everything that lies in the content folder.</summary>
    public ContentLibrary Content { get; }

    /// <summary>Content that is fetched when it is needed.</summary>
    public Downloads Downloads { get; }

    public Scenes Scenes { get; }
    public Search Find { get; }
    public Screen Screen { get; }
    public Images Images { get; }
    public Sounds Sounds { get; }
    public Device Device { get; }
    public Sight Sight { get; }

    /// <summary>The player's own files.</summary>
    public KeptFiles Files { get; }

    /// <summary>Small values kept on this device.</summary>
    public Prefs Prefs => prefs.Value;

    /// <summary>The faces that texts are set in, and their language.</summary>
    public Fonts Fonts { get; }

    public Mixer Mixer { get; } = new();

    /// <summary>Where the game draws its lots.</summary>
    public Random Chance { get; set; } = Random.Shared;

    /// <summary>The game waits for the web or for another thread; that takes their time, however many frames are played meanwhile.</summary>
    public bool IsWaiting => Volatile.Read(ref awaited) > 0;

    /// <summary>Counts work on another thread among what the game waits for, until its answer stands in the main thread's queue: it comes with the next frame, however quick the work was.</summary>
    public Task<T> Await<T>(Task<T> work)
    {
        var answer = new TaskCompletionSource<T>();
        Interlocked.Increment(ref awaited);
        work.ContinueWith(_ =>
        {
            Post(() => answer.SetFromTask(work));
            Interlocked.Decrement(ref awaited);
        }, TaskContinuationOptions.ExecuteSynchronously);
        return answer.Task;
    }

    public Task Await(Task work)
    {
        return Await(Ended());

        async Task<bool> Ended()
        {
            await work.ConfigureAwait(false);
            return true;
        }
    }

    internal Routines Routines { get; }
    internal TimedCalls Calls { get; }
    internal List<Action> Dying { get; } = [];

    /// <summary>Whose turn it is to bring a long answer of that server into memory. One that dawdles keeps no other waiting.</summary>
    internal SemaphoreSlim LongAnswersOf(string address) =>
        longAnswers.GetOrAdd(Uri.TryCreate(address, UriKind.Absolute, out var server) ? server.Authority : "", _ => new SemaphoreSlim(1));

    /// <summary>Ends what this run has begun on other threads, and closes the files that it holds open.</summary>
    public CancellationToken Ended => ended.Token;

    /// <summary>Whether the game should go on; the host ends it after the present frame.</summary>
    public bool Quitting { get; private set; }

    public void Quit() => Quitting = true;

    /// <summary>Lets the player hear what plays, whenever the machine can. To be called all the time.</summary>
    internal void TendSound() => (soundDevice ??= new SoundDevice(Mixer)).Tend(Time.RealNow);

    /// <summary>Runs work on the main thread, in order, at the start of the next frame. May be called from any thread.</summary>
    public void Post(Action work) => mainThread.Post(work);

    /// <summary>Plays each frame of a <see cref="Headless"/> player, so that somebody sees or times it; nobody does if it is null.</summary>
    public Action? Onlooker { get; set; }

    /// <summary>Plays one frame: the order of everything that happens in it.</summary>
    /// <param name="draw">Draws the picture, when somebody looks.</param>
    public void Frame(Action? draw = null)
    {
        using var visit = Enter();
        Time.Advance();
        Mixer.Advance(Time.RealDelta);
        if (Scenes.IsBetweenTwo)
        {
            Scenes.EnterReady();
            return;
        }
        mainThread.Run();
        StartPending();
        Keys.Step();
        Pointer.Step();
        if (Time.Delta > 0)
        {
            fixedStepList.Run();
            Physics.Step(Time.Delta);
        }
        frameList.Run();
        Calls.Run();
        Routines.Continue(endOfFrame: false);
        Animate();
        lateFrameList.Run();
        if (draw is null) Save();
        else SaveAndDraw(draw);
        Routines.Continue(endOfFrame: true);
        BuryTheDead();
        Scenes.EnterReady();
        if (Time.FrameCount % 60 == 0) Images.Tidy(Screen.Size);
    }

    // A disk may keep one waiting: what was saved must be there when the picture is seen, and not before it is drawn.
    void SaveAndDraw(Action draw)
    {
        Files.Gather();
        Save();
        Files.Begin();
        draw();
        Files.Await();
    }

    /// <summary>Raised when what has changed must be written: before a frame is seen, and before anything is sent.</summary>
    public event Action? Saving;

    internal void Save()
    {
        Guard.RunAll("saving", Saving);
        Prefs.Save();
        Files.Save();
    }

    /// <summary>Runs the <em>started</em> callbacks of what has been shown since the last frame.</summary>
    internal void StartPending()
    {
        for (int i = 0; i < toStart.Count; i++) Lifecycle.Start(toStart[i]);
        toStart.Clear();
    }

    internal void ActiveChanged(Component component)
    {
        if (component is { Enabled: true, Started: false }) toStart.Add(component);
        frameList.Changed(component);
        lateFrameList.Changed(component);
        fixedStepList.Changed(component);
    }

    void BuryTheDead()
    {
        for (int i = 0; i < Dying.Count; i++) Guard.Run("end of frame", Dying[i]);
        Dying.Clear();
    }

    internal long NextSequence() => ++sequence;

    /// <summary>Tells all scripts that the window gained or lost the player's attention.</summary>
    public void Focus(bool focused)
    {
        using var visit = Enter();
        foreach (var component in ActiveComponents()) Guard.Run(component, () => component.CallFocus(focused));
    }

    /// <summary>Closes the game in good order: scripts hear of it, and every scene ends.</summary>
    public void Close()
    {
        using var visit = Enter();
        foreach (var component in ActiveComponents()) Guard.Run(component, component.CallQuit);
        // What has come back by now still counts.
        mainThread.Run();
        Scenes.EndAll();
        BuryTheDead();
        Save();
        Files.Finish();
        Dispose();
    }

    List<Component> ActiveComponents() => [.. Find.Objects().SelectMany(o => o.Components).Where(c => c.Active)];

    /// <summary>Drops everything at once, as if the process had been killed: no script hears of it.</summary>
    public void Dispose()
    {
        ended.Cancel();
        Files.Finish();
        soundDevice?.Dispose();
        if (Options.Forgets) Values.Forget();
        foreach (var scene in Scenes.Open)
            foreach (var root in scene.Roots) root.MarkDestroyed();
    }
}
