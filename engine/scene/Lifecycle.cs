namespace Zeza.Engine;

/// <summary>The order in which components are created, enabled, started, disabled and destroyed.</summary>
internal static class Lifecycle
{
    /// <summary>Runs a new scene's passes: created of all, enabled of all, started of all.</summary>
    public static void Begin(Scene scene)
    {
        scene.Phase = ScenePhase.Creating;
        var components = Complete(scene.Objects());
        foreach (var component in components)
            if (component.Object.ShownInScene) Create(component);
        // Until its place comes here, showing or hiding an object only sets its flag.
        foreach (var component in components)
        {
            component.Reached = true;
            Refresh(component);
        }
        scene.Phase = ScenePhase.Playing;
        foreach (var component in components) Start(component);
        scene.Stage.StartPending();
    }

    /// <summary>Puts a finished copy of a template into the running scene.</summary>
    public static void Join(SceneObject root)
    {
        using var effort = Effort.Of("copy of", root);
        var components = Complete(root.Tree());
        foreach (var component in components) component.Reached = true;
        foreach (var component in components)
            if (component.Object.ShownInScene) Create(component);
        foreach (var component in components) Refresh(component);
    }

    /// <summary>Everything that a file describes is there now: puts parts together, and gives the components in their order.</summary>
    static List<Component> Complete(IEnumerable<SceneObject> objects)
    {
        var all = objects.ToList();
        foreach (var thing in all) thing.Live = true;
        var components = InOrder(all.SelectMany(o => o.Components));
        foreach (var component in components) component.Assemble();
        if (components is [var first, ..] && !first.Stage.Options.Headless) Rehearsal.Begin(components);
        return components;
    }

    /// <summary>Takes up a component that was added to an object of the running scene.</summary>
    public static void Join(Component component)
    {
        component.Reached = true;
        Refresh(component);
    }

    /// <summary>Brings an object and all below it in line with what is shown now.</summary>
    public static void Refresh(SceneObject root)
    {
        foreach (var component in InOrder(root.Tree().SelectMany(o => o.Components))) Refresh(component);
    }

    public static void Refresh(Component component)
    {
        if (!component.Reached || component.Destroyed) return;
        if (component.Object.ShownInScene) Create(component);
        // Created may have hidden or destroyed its own object.
        bool active = component.On && !component.Destroyed && component.Object.ShownInScene;
        if (active != component.Enabled) SetEnabled(component, active);
        if (!component.Destroyed && !component.Object.ShownInScene) component.Stage.Routines.StopAll(component);
    }

    static void Create(Component component)
    {
        if (component.Created || component.Destroyed) return;
        component.Created = true;
        Guard.Run(component, component.CallCreated);
        // What destroys itself while it is created, as a second copy of a singleton does, hears nothing more.
        if (component.Destroyed) component.Created = false;
    }

    static void SetEnabled(Component component, bool enabled)
    {
        component.Enabled = enabled;
        component.Stage.ActiveChanged(component);
        Guard.Run(component, enabled ? component.CallEnabled : component.CallDisabled);
    }

    public static void Start(Component component)
    {
        if (!component.Enabled || component.Started || component.Destroyed) return;
        component.Started = true;
        Guard.Run(component, component.CallStarted);
    }

    public static void Destroy(SceneObject thing, bool atOnce)
    {
        if (thing.Destroyed) return;
        thing.LeaveTree();
        thing.MarkDestroyed();
        if (atOnce) End(thing);
        else thing.Stage.Dying.Add(() => End(thing));
    }

    public static void Remove(Component component)
    {
        if (component.Destroyed) return;
        component.MarkDestroyed();
        component.Stage.Dying.Add(() =>
        {
            component.Object.Detach(component);
            End([component]);
        });
    }

    public static void End(SceneObject thing) => End([.. thing.Tree().SelectMany(o => o.Components)]);

    public static void End(Scene scene)
    {
        End([.. scene.Objects().SelectMany(o => o.Components)]);
        scene.Phase = ScenePhase.Ended;
        // What scripts have made in their last moment ends with them.
        End([.. scene.Objects().SelectMany(o => o.Components).Where(c => c.Created)]);
        foreach (var root in scene.Roots) root.MarkDestroyed();
        scene.roots.Clear();
    }

    static void End(List<Component> components)
    {
        components = InOrder(components);
        foreach (var component in components)
            if (component.Enabled) SetEnabled(component, false);
        foreach (var component in components)
        {
            // What another one has shown in its last moment.
            if (component.Enabled) SetEnabled(component, false);
            component.Stage.Routines.StopAll(component);
            if (component.Created) Guard.Run(component, component.CallDestroyed);
            component.Created = false;
        }
    }

    static List<Component> InOrder(IEnumerable<Component> components)
    {
        var list = components.ToList();
        return list.Exists(c => c.Callbacks.Order != 0) ? [.. list.OrderBy(c => c.Callbacks.Order)] : list;
    }
}
