namespace Zeza.Engine;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    readonly Stage stage;
    readonly bool wait;
    readonly Task<ISceneSource> source;
    readonly long begunAt;
    Scene? scene;
    Task? rehearsal;

    internal SceneLoad(Stage stage, string name, Task<ISceneSource> source, bool adds, bool wait) =>
        (this.stage, Name, this.source, Adds, this.wait, begunAt) = (stage, ContentLibrary.NameOf(name), source, adds, wait, stage.Time.FrameCount);

    public string Name { get; }
    public bool Adds { get; }

    /// <summary>The scene has been entered, or could not be.</summary>
    public bool Done { get; private set; }

    /// <summary>Why the scene could not be entered; the old one stays then.</summary>
    public Exception? Error { get; private set; }

    public event Action? Loaded;

    internal bool IsRead => source.IsCompleted;
    internal bool ReadyToEnter => wait || IsRead && (!IsSmooth || IsRehearsed());

    /// <summary>As <see cref="Scenes.Change"/>.</summary>
    internal bool IsSmooth { get; set; }

    // Each in a frame of its own: what brings the change, the new scene's making, and its entrance.
    bool IsRehearsed()
    {
        if (stage.Time.FrameCount == begunAt) return false;
        rehearsal ??= Build() is { } built ? Rehearse(built) : Task.CompletedTask;
        return rehearsal.IsCompleted;
    }

    Task Rehearse(Scene built) => Task.WhenAll(Rehearsal.Begin(built.Objects().SelectMany(thing => thing.Components)), stage.Images.MakeReady(built));

    internal Scene? Build()
    {
        if (scene is not null || Done) return scene;
        try
        {
            var found = source.GetAwaiter().GetResult();
            scene = new Scene(stage, found.Name);
            found.Build(scene);
            return scene;
        }
        catch (Exception e)
        {
            foreach (var half in scene?.Roots ?? []) half.MarkDestroyed();
            scene = null;
            Log.Error($"Scene {Name} can't be opened: {e.Message}");
            (Error, Done) = (e, true);
            return null;
        }
    }

    internal void Finish(Scene scene)
    {
        Done = true;
        Guard.RunAll(scene, Loaded);
    }
}
