/*
 * Finds by reflection what events may do to an object: call a public instance method or set a
 * public property. Operation.Of gathers these for a class and groups them by name, overloads
 * together, and Invoke runs a chosen one on a target. NamedOperations.Of adds the names that a
 * component class publishes itself. Both keep their results per class in static concurrent
 * dictionaries.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Zeza.Engine.SceneFiles;

/// <summary>A public method or property of a class that events may use, looked up once.</summary>
internal sealed class Operation
{
    /// <summary>
    /// Two threads may both build an entry, but GetOrAdd hands out the one that was stored.
    /// Operations can thus be compared by reference, as SceneReader.Best does.
    /// </summary>
    static readonly ConcurrentDictionary<(Type Owner, bool Properties), ILookup<string, Operation>> Known = new();

    readonly string name;
    readonly bool sets;
    readonly MethodInvoker invoker;

    Operation(string name, MethodInfo method, bool sets)
    {
        (this.name, this.sets) = (name, sets);
        Parameters = method.GetParameters();
        // Goes by the class that declares the method, so one inherited from the engine counts as
        // the engine's on a game's class too.
        IsOfEngine = method.DeclaringType!.Assembly == typeof(SceneObject).Assembly;
        invoker = MethodInvoker.Create(method);
    }

    public string Name => name;
    public ParameterInfo[] Parameters { get; }
    public bool IsOfEngine { get; }

    /// <summary>All that can be called on a class, or all properties that can be set.</summary>
    public static ILookup<string, Operation> Of(Type type, bool properties) => Known.GetOrAdd((type, properties), static key => key.Properties
        ? key.Owner.GetProperties().Where(p => p.SetMethod is { IsPublic: true, IsStatic: false }).ToLookup(p => p.Name, p => new Operation(p.Name, p.SetMethod!, true))
        : key.Owner.GetMethods(BindingFlags.Public | BindingFlags.Instance)
            .Where(m => !m.IsSpecialName && !m.IsGenericMethod && m.GetBaseDefinition().DeclaringType != typeof(object))
            .ToLookup(m => m.Name, m => new Operation(m.Name, m, false)));

    public void Invoke(object target, object?[] arguments) => invoker.Invoke(target, arguments.AsSpan());

    public override string ToString() => sets
        ? $"{name} = {NameOf(Parameters[0].ParameterType)}"
        : $"{name}({string.Join(", ", Parameters.Select(p => $"{NameOf(p.ParameterType)} {p.Name}"))})";

    static string NameOf(Type type) =>
        type == typeof(int) ? "int" : type == typeof(float) ? "float" : type == typeof(bool) ? "bool" : type == typeof(string) ? "text" : type.Name;
}

/// <summary>The names of the operations that classes of components publish besides their methods.</summary>
internal static class NamedOperations
{
    static readonly ConcurrentDictionary<Type, HashSet<string>> Known = new();

    /// <summary>
    /// An instance is made just to read its names, so a component class needs a public constructor
    /// without parameters.
    /// </summary>
    public static HashSet<string> Of(Type type) => Known.GetOrAdd(type, static t =>
        t.IsSubclassOf(typeof(Component)) ? [.. ((Component)Activator.CreateInstance(t)!).NamedOperations?.Keys ?? []] : []);
}
