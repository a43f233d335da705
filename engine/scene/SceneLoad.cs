namespace Zeza.Engine;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    readonly Stage stage;
    readonly bool wait;
    readonly Task<ISceneSource> source;

    internal SceneLoad(Stage stage, string name, Task<ISceneSource> source, bool adds, bool wait) =>
        (this.stage, Name, this.source, Adds, this.wait) = (stage, ContentLibrary.NameOf(name), source, adds, wait);

    public string Name { get; }
    public bool Adds { get; }

    /// <summary>The scene has been entered, or could not be.</summary>
    public bool Done { get; private set; }

    /// <summary>Why the scene could not be entered; the old one stays then.</summary>
    public Exception? Error { get; private set; }

    public event Action? Loaded;

    internal bool IsRead => source.IsCompleted;
    internal bool ReadyToEnter => wait || IsRead;

    internal Scene? Build()
    {
        Scene? scene = null;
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
