namespace Zeza.Engine;

/// <summary>One loaded scene: the tree of its objects.</summary>
public sealed class Scene
{
    internal readonly List<SceneObject> roots = [];

    internal Scene(Stage stage, string name) => (Stage, Name) = (stage, name);

    public Stage Stage { get; }
    public string Name { get; }

    /// <summary>The objects at the top, in drawing order.</summary>
    public IReadOnlyList<SceneObject> Roots => roots;

    internal ScenePhase Phase { get; set; } = ScenePhase.Building;

    /// <summary>Built and started.</summary>
    public bool Loaded => Phase == ScenePhase.Playing;

    /// <summary>All objects, parents first.</summary>
    public IEnumerable<SceneObject> Objects(bool hiddenToo = true) => roots.ToArray().SelectMany(r => r.Tree(hiddenToo));

    /// <summary>The object with an id of the scene file, hidden or not, or none.</summary>
    public SceneObject? ById(string id) => Objects().FirstOrDefault(o => o.Id == id);

    public override string ToString() => Name;
}

/// <summary>How far a scene is in its life.</summary>
internal enum ScenePhase { Building, Creating, Playing, Ended }
