namespace Zeza.Engine;

/// <summary>The open scenes, and how one replaces another.</summary>
public sealed class Scenes
{
    readonly Stage stage;
    readonly List<Scene> open = [];
    readonly List<SceneLoad> loads = [];
    readonly Dictionary<string, Task<ISceneSource>> expected = [];

    internal Scenes(Stage stage)
    {
        this.stage = stage;
        Source = stage.Content.Scene;
        Lasting = new Scene(stage, "lasting") { Phase = ScenePhase.Playing };
        open.Add(Lasting);
    }

    /// <summary>Makes a scene out of its name or content key; throws when there is none or it is faulty. May be called on another thread.</summary>
    public Func<string, ISceneSource> Source { get; set; }

    /// <summary>Every scene that exists now, the one of lasting objects first.</summary>
    public IReadOnlyList<Scene> Open => open;

    /// <summary>Holds the objects that outlive scene loads.</summary>
    public Scene Lasting { get; }

    /// <summary>The scene that was loaded last in place of another.</summary>
    public Scene? Main { get; private set; }

    /// <summary>Whether a scene is there or on its way. Scenes are named everywhere by their name or by a content key that ends with it.</summary>
    public bool IsOpen(string name) => loads.Exists(l => l.Name == ContentLibrary.NameOf(name)) || IsLoaded(name);
    public bool IsLoaded(string name) => open.Exists(s => s.Name == ContentLibrary.NameOf(name) && s.Loaded);

    /// <summary>A scene on its way is still being read; that takes the machine's time, however many frames are played meanwhile.</summary>
    public bool IsReading => loads.Exists(load => !load.IsRead);

    /// <summary>Replaces all open scenes at the end of the frame; the calling operation runs on.</summary>
    public SceneLoad Load(string name, Action? loaded = null) => Begin(name, adds: false, wait: true, loaded);

    /// <summary>Opens a scene on top of those that are open.</summary>
    public SceneLoad Add(string name, Action? loaded = null) => Begin(name, adds: true, wait: true, loaded);

    /// <summary>Prepares a scene while the game goes on; it is entered as soon as it is ready.</summary>
    public SceneLoad LoadInBackground(string name, bool add = false, Action? loaded = null) =>
        Begin(name, add, wait: false, loaded);

    /// <summary>Replaces all open scenes while somebody looks on: the old ones play until the first picture of the new one can be drawn as fast as any other.</summary>
    public SceneLoad Change(string name)
    {
        var load = LoadInBackground(name);
        load.IsSmooth = !stage.Options.Headless;
        return load;
    }

    /// <summary>Begins to read a scene that will be opened soon, and to make its pictures.</summary>
    public void Expect(string name)
    {
        if (expected.ContainsKey(name)) return;
        expected[name] = Read(name);
        if (Main is not null) expected[name].ContinueWith(_ => stage.Images.Foresee(), TaskContinuationOptions.OnlyOnRanToCompletion); // The very first picture needs all cores.
    }

    /// <summary>How much has been read of a scene that is expected or on its way, from 0 to 1.</summary>
    public float ShareRead(string name)
    {
        bool isRead = expected.TryGetValue(name, out var source) ? source.IsCompleted : loads.Find(load => load.Name == ContentLibrary.NameOf(name)) is not { IsRead: false };
        return isRead ? 1 : stage.Content.ShareRead(name);
    }

    /// <summary>A scene that was expected won't be opened after all; its files may have changed by the next time.</summary>
    public void Forget(string name) => expected.Remove(name);

    /// <summary>A scene on its way won't be entered; its load never ends.</summary>
    public void GiveUp(SceneLoad load) => loads.Remove(load);

    SceneLoad Begin(string name, bool adds, bool wait, Action? loaded)
    {
        var load = new SceneLoad(stage, name, expected.Remove(name, out var begun) ? begun : Read(name), adds, wait);
        if (loaded is not null) load.Loaded += loaded;
        loads.Add(load);
        return load;
    }

    Task<ISceneSource> Read(string name) => Task.Run(() => Source(name));

    /// <summary>Ends a scene at the end of the frame.</summary>
    public void Unload(string name, Action? unloaded = null) => stage.Dying.Add(() =>
    {
        if (open.FindLast(s => s.Name == ContentLibrary.NameOf(name) && s != Lasting) is not { } scene) return;
        End(scene);
        unloaded?.Invoke();
    });

    internal void EnterReady()
    {
        IsBetweenTwo = false;
        foreach (var load in loads.ToArray())
        {
            if (!load.ReadyToEnter) continue;
            using var effort = Effort.Of("scene", load.Name);
            var scene = load.Build();
            if (scene is not null && !load.Adds && EndOpen() && load.IsSmooth)
            {
                IsBetweenTwo = true;
                return;
            }
            loads.Remove(load);
            if (scene is null) continue;
            if (!load.Adds) Main = scene;
            open.Add(scene);
            Lifecycle.Begin(scene);
            load.Finish(scene);
            stage.Images.Prepare(stage.Sight.Look(), scene);
            // While nobody plays yet: what the reading left would hold up one of the first pictures. Where somebody looks on, it is done between two of them.
            if (!load.Adds && !load.IsSmooth) GC.Collect(1);
        }
    }

    /// <summary>The old scenes have ended, and the new one begins in the next frame, which does nothing else: both together would take too long for one.</summary>
    internal bool IsBetweenTwo { get; private set; }

    /// <summary>Ends all scenes but the lasting one; says whether there were any.</summary>
    bool EndOpen()
    {
        Scene[] old = [.. open.Where(s => s != Lasting)];
        Array.ForEach(old, End);
        if (old.Length > 0) _ = NativeMemory.GiveBack();
        return old.Length > 0;
    }

    void End(Scene scene)
    {
        Lifecycle.End(scene);
        stage.Calls.ForgetTheDead();
        open.Remove(scene);
        if (Main == scene) Main = null;
    }

    // What outlives scenes is still there while they end.
    internal void EndAll()
    {
        foreach (var scene in open.ToArray().Reverse()) End(scene);
    }
}
