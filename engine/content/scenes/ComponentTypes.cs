using System.Reflection;
using Zeza.Engine.SceneFiles;

namespace Zeza.Engine;

/// <summary>The classes of components that scene files may name: those of the engine, of the program and of all it refers to.</summary>
public static class ComponentTypes
{
    static readonly Lock Gate = new();
    static readonly HashSet<Assembly> Read = [];
    static readonly Dictionary<string, List<Type>> ByShortName = [];
    static readonly Dictionary<string, Type> ByFullName = [];
    static readonly Dictionary<string, Type> DataFiles = [];

    static ComponentTypes()
    {
        Register(typeof(Component).Assembly);
        if (Assembly.GetEntryAssembly() is { } program) Register(program);
    }

    /// <summary>Adds the public components of an assembly and of those it refers to.</summary>
    public static void Register(Assembly assembly)
    {
        lock (Gate)
        {
            if (!Read.Add(assembly)) return;
            foreach (var type in assembly.GetExportedTypes())
            {
                if (type.IsSubclassOf(typeof(DataFile))) DataFiles[type.Name] = type;
                if (!type.IsSubclassOf(typeof(Component)) || type.IsAbstract || type.IsGenericType) continue;
                ByFullName[NameOf(type)] = type;
                if (!ByShortName.TryGetValue(type.Name, out var same)) ByShortName[type.Name] = same = [];
                same.Add(type);
            }
            string engine = typeof(Component).Assembly.GetName().Name!;
            foreach (var name in assembly.GetReferencedAssemblies())
            {
                if (name.Name == engine || IsOfRuntime(name.Name!)) continue;
                var other = Assembly.Load(name);
                if (other.GetReferencedAssemblies().Any(r => r.Name == engine)) Register(other);
            }
        }
    }

    static bool IsOfRuntime(string assembly) =>
        assembly.StartsWith("System", StringComparison.Ordinal) || assembly.StartsWith("Microsoft", StringComparison.Ordinal);

    /// <summary>Finds a class by its full name, by its name in one of the namespaces used, or by its short name where only one class has it.</summary>
    internal static Type? Find(string name, string[] uses, out string fault)
    {
        fault = "";
        lock (Gate)
        {
            if (ByFullName.TryGetValue(name, out var full)) return full;
            var used = uses.Select(space => ByFullName.GetValueOrDefault($"{space}.{name}")).OfType<Type>().Distinct().ToList();
            var found = used.Count > 0 ? used : ByShortName.GetValueOrDefault(name, []);
            if (found.Count == 1) return found[0];
            fault = found.Count == 0
                ? $"there is no component {name}; {Faults.Expected(name, ByShortName.Keys)}"
                : $"{name} is the name of several components, write the whole of it: {string.Join(" or ", found.Select(NameOf))}";
            return null;
        }
    }

    /// <summary>The class of a data file, which its first element names.</summary>
    internal static Type? FindData(string name)
    {
        lock (Gate) return DataFiles.GetValueOrDefault(name);
    }

    /// <summary>Whether a component's class is called so, in short or with some or all of its namespace.</summary>
    internal static bool IsCalled(Type type, string name) => type.Name == name || $".{NameOf(type)}".EndsWith($".{name}", StringComparison.Ordinal);

    static string NameOf(Type type) => type.FullName!.Replace('+', '.');
}
