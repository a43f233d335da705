using Zeza.Engine.SceneFiles;

namespace Zeza.Engine;

/// <summary>A scene that was built to be checked, with all that its files bind and where each thing is written.</summary>
public sealed class WrittenScene
{
    readonly Dictionary<object, Element> places = new(ReferenceEqualityComparer.Instance);
    readonly List<WrittenBinding> bindings = [];

    internal WrittenScene(Scene scene) => Scene = scene;

    /// <summary>Its objects; no callback has run.</summary>
    public Scene Scene { get; }

    public IReadOnlyList<WrittenBinding> Bindings => bindings;

    /// <summary>The components and nested records of a kind.</summary>
    public IEnumerable<T> All<T>() => places.Keys.OfType<T>();

    /// <summary>A fault in the line where a component or a nested record is written.</summary>
    public SceneFault Fault(object thing, string text) =>
        places.TryGetValue(thing, out var at) ? new SceneFault(at.File.Shown, at.Line, text) : new SceneFault(Scene.Name, 1, text);

    internal void Note(object thing, Element at) => places[thing] = at;
    internal void Note(WrittenBinding binding) => bindings.Add(binding);
}

/// <summary>One call that a scene file binds to an event.</summary>
/// <param name="Text">The call as it is written.</param>
/// <param name="Arguments">Its constants; none in the place of the event's value.</param>
public sealed record WrittenBinding(string File, int Line, string Text, SceneEventBase Event, Entity Target, string Operation, object?[] Arguments)
{
    public SceneFault Fault(string text) => new(File, Line, $"{Text}: {text}");
}
