using System.Collections.Concurrent;
using System.Reflection;

namespace Zeza.Engine;

/// <summary>What a class of components wants to be called for, read once from the methods it overrides.</summary>
internal sealed record Callbacks(int Order, bool Frame, bool LateFrame, bool FixedStep)
{
    static readonly ConcurrentDictionary<Type, Callbacks> Known = new();

    public static Callbacks Of(Type type) => Known.GetOrAdd(type, static t => new Callbacks(
        t.GetCustomAttribute<OrderAttribute>()?.Number ?? 0,
        Overrides(t, "OnFrame"), Overrides(t, "OnLateFrame"), Overrides(t, "OnFixedStep")));

    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)?.DeclaringType != typeof(Component);
}
