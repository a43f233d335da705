namespace Zeza.Engine;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    readonly Stage stage;
    readonly string wanted;
    readonly bool wait;
    Task<ISceneSource>? source;

    internal SceneLoad(Stage stage, string name, bool adds, bool wait, bool activate) =>
        (this.stage, wanted, Name, Adds, this.wait, Activate) = (stage, name, ContentLibrary.NameOf(name), adds, wait, activate);

    public string Name { get; }
    public bool Adds { get; }

    /// <summary>Whether the scene is entered as soon as it is ready.</summary>
    public bool Activate { get; set; }

    /// <summary>The scene has been entered, or could not be.</summary>
    public bool Done { get; private set; }

    /// <summary>Why the scene could not be entered; the old one stays then.</summary>
    public Exception? Error { get; private set; }

    /// <summary>From 0 to 1; ready but not yet entered is 0.9.</summary>
    public float Progress => Done ? 1 : source is { IsCompleted: true } ? 0.9f : 0.1f;

    public event Action? Loaded;

    internal void Prepare(Func<string, ISceneSource> find) => source = Task.Run(() => find(wanted));

    internal bool ReadyToEnter => Activate && source is not null && (wait || source.IsCompleted);

    internal Scene? Build()
    {
        Scene? scene = null;
        try
        {
            var found = source!.GetAwaiter().GetResult();
            scene = new Scene(stage, found.Name);
            found.Build(scene);
            return scene;
        }
        catch (Exception e)
        {
            foreach (var half in scene?.Roots ?? []) half.MarkDestroyed();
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
