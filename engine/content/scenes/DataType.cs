using System.Collections.Concurrent;
using System.Reflection;

namespace Zeza.Engine.SceneFiles;

/// <summary>What a scene file can set on a class: its public fields and properties, looked up once.</summary>
internal sealed class DataType
{
    static readonly ConcurrentDictionary<Type, DataType> Known = new();
    static readonly ConcurrentDictionary<Type, Type?> Items = new();
    static readonly ConcurrentDictionary<Type, bool> Records = new();

    DataType(Type type)
    {
        Type = type;
        var members = new Dictionary<string, DataMember>();
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) members[field.Name] = new DataMember(field);
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.GetIndexParameters().Length == 0 && property.GetMethod is { IsPublic: true }) members.TryAdd(property.Name, new DataMember(property));
        Members = members.Where(m => m.Value.CanBeGiven).ToDictionary();
        WithRules = [.. Members.Values.Where(m => m.IsRequired || m.AsLongAs is not null)];
    }

    public Type Type { get; }
    public IReadOnlyDictionary<string, DataMember> Members { get; }

    /// <summary>The members that can only be checked when all is known that a record is given.</summary>
    public DataMember[] WithRules { get; }

    public static DataType Of(Type type) => Known.GetOrAdd(type, static t => new DataType(t));

    public object New() => Activator.CreateInstance(Type)!;

    /// <summary>The type of the places of a list or array; none for everything else.</summary>
    public static Type? ItemOf(Type type) => Items.GetOrAdd(type, FindItem);

    static Type? FindItem(Type type)
    {
        if (type.IsArray) return type.GetArrayRank() == 1 ? type.GetElementType() : null;
        if (!type.IsGenericType || type.GetGenericArguments() is not [var item]) return null;
        return type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) ? item : null;
    }

    /// <summary>Whether the type is a plain record that a nested element describes field by field.</summary>
    public static bool IsRecord(Type type) => Records.GetOrAdd(type, LooksLikeRecord);

    static bool LooksLikeRecord(Type type) =>
        !type.IsPrimitive && !type.IsAbstract && type != typeof(string) && !TextValues.Knows(type) && ItemOf(type) is null
        && !type.IsSubclassOf(typeof(Entity)) && !type.IsSubclassOf(typeof(SceneEventBase)) && !type.IsSubclassOf(typeof(Delegate))
        && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null);
}
