using System.Reflection;
using System.Runtime.CompilerServices;

namespace Zeza.Engine;

/// <summary>Has the runtime make the code of components ready before the player needs it: what runs for the first time takes many times as long.</summary>
internal static class Rehearsal
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly HashSet<Type> known = [];

    /// <summary>To be called on the main thread.</summary>
    public static Task Begin(IEnumerable<Component> components)
    {
        List<Type>? types = null;
        foreach (var component in components)
            for (var type = component.GetType(); type != typeof(Component) && known.Add(type); type = type.BaseType!) (types ??= []).Add(type);
        // Not backstage: the collector, and who needs the same code, would wait for a thread that steps back.
        if (types is null) return Task.CompletedTask;
        var made = Task.Run(() => types.ForEach(Prepare));
        Log.Watch(made, "Code made ready in advance");
        return made;
    }

    static void Prepare(Type type)
    {
        if (type.ContainsGenericParameters) return;
        foreach (var method in type.GetMethods(Own)) Prepare(method);
        foreach (var within in type.GetNestedTypes(Own)) Prepare(within);
    }

    static void Prepare(MethodInfo method)
    {
        if (method.ContainsGenericParameters || (method.Attributes & (MethodAttributes.Abstract | MethodAttributes.PinvokeImpl)) != 0) return;
        try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
        catch (PlatformNotSupportedException) { } // it is for another system
    }
}
