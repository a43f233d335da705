namespace Zeza.Engine;

/// <summary>A thing in a scene: a place in the tree, and the components that make it look and act.</summary>
public sealed partial class SceneObject : Entity
{
    readonly List<Component> components = [];

    /// <summary>Makes an object; without a parent it stands at the top of the scene.</summary>
    /// <param name="building">For templates: nothing of the object is called until the copy is complete.</param>
    public SceneObject(Scene scene, string name, SceneObject? parent = null, bool building = false)
    {
        Scene = scene;
        Name = name;
        Live = !building && scene.Phase != ScenePhase.Building && parent?.Live != false;
        (parent?.children ?? scene.roots).Add(this);
        this.parent = parent;
    }

    public Scene Scene { get; private set; }
    public Stage Stage => Scene.Stage;

    /// <summary>Data that scripts read and rewrite; several objects may have the same.</summary>
    public string Name { get; set; }

    /// <summary>The object's id in its scene file, or none.</summary>
    public string? Id { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>A number for groups of objects that rays and searches tell apart, 0 to 31.</summary>
    public int Layer { get; set; }

    public IReadOnlyList<Component> Components => components;

    // False while a file's tree or a template's copy is put together: nothing is called then.
    internal bool Live;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.SitOn(this, Stage.NextSequence());
        components.Add(component);
        if (Live) Lifecycle.Join(component);
        return component;
    }

    /// <summary>The first component of a type on this object, or none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.Destroyed) return found;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => components.Where(c => !c.Destroyed).OfType<T>();

    /// <summary>The first component of a type on this object or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The components of a type on this object and below it, in file order.</summary>
    public IEnumerable<T> GetInChildren<T>(bool hiddenToo = false) where T : class => On<T>(Tree(hiddenToo));

    /// <summary>The components of a type on any of these objects. A scene has thousands, so nothing is made for each of them.</summary>
    internal static IEnumerable<T> On<T>(IEnumerable<SceneObject> things) where T : class
    {
        foreach (var thing in things)
            for (int i = 0; i < thing.components.Count; i++)
                if (thing.components[i] is T found && !thing.components[i].Destroyed) yield return found;
    }

    /// <summary>This object and all below it, parents first.</summary>
    public IEnumerable<SceneObject> Tree(bool hiddenToo = true)
    {
        var open = new Stack<SceneObject>();
        open.Push(this);
        while (open.TryPop(out var thing))
        {
            if (!hiddenToo && !thing.ShownInScene) continue;
            yield return thing;
            for (int i = thing.children.Count - 1; i >= 0; i--) open.Push(thing.children[i]);
        }
    }

    internal void Detach(Component component) => components.Remove(component);

    internal void MarkDestroyed()
    {
        Destroyed = true;
        foreach (var component in components) component.MarkDestroyed();
        foreach (var child in children) child.MarkDestroyed();
    }

    /// <summary>Destroys the object and all below it: it is gone for everybody at once, its last callbacks come at the end of the frame.</summary>
    public void Destroy() => Lifecycle.Destroy(this, atOnce: false);

    /// <summary>Destroys the object with its last callbacks before the call returns.</summary>
    public void DestroyNow() => Lifecycle.Destroy(this, atOnce: true);

    /// <summary>Lets the object outlive the scene it was made in.</summary>
    public void KeepForever()
    {
        if (Scene == Stage.Scenes.Lasting) return;
        SetParent(null);
        Scene.roots.Remove(this);
        Stage.Scenes.Lasting.roots.Add(this);
        Adopt(Stage.Scenes.Lasting);
    }

    void Adopt(Scene scene)
    {
        Scene = scene;
        foreach (var child in children) child.Adopt(scene);
    }

    /// <summary>Names from the top of the scene down to this object.</summary>
    public string Path => parent is null ? Name : $"{parent.Path}/{Name}";

    public override string ToString() => $"{Scene.Name}:{Path}";
}
