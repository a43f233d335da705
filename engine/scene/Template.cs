namespace Zeza.Engine;

/// <summary>An object tree that can be copied into the running scene as often as wanted.</summary>
public sealed class Template(string name, Func<Scene, SceneObject?, SceneObject> build)
{
    public string Name => name;

    /// <summary>Makes a copy; its created and enabled callbacks run inside the call, started before its next frame.</summary>
    /// <param name="place">Sets up the copy before its first callback.</param>
    public SceneObject Copy(SceneObject parent, Action<SceneObject>? place = null) => Copy(parent.Scene, parent, place);

    /// <summary>Makes a copy at the top of a scene.</summary>
    public SceneObject Copy(Scene scene, SceneObject? parent = null, Action<SceneObject>? place = null)
    {
        var copy = build(scene, parent);
        place?.Invoke(copy);
        Lifecycle.Join(copy);
        return copy;
    }

    /// <summary>Makes a copy and gives its first component of a type.</summary>
    public T Copy<T>(SceneObject parent, Action<SceneObject>? place = null) where T : class =>
        Copy(parent, place).GetInChildren<T>(hiddenToo: true).FirstOrDefault()
        ?? throw new InvalidOperationException($"template {name} has no {typeof(T).Name}");
}
