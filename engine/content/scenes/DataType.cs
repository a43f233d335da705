using System.Collections.Concurrent;
using System.Reflection;

namespace Zeza.Engine.SceneFiles;

/// <summary>What a scene file can set on a class: its public fields and properties, looked up once.</summary>
internal sealed class DataType
{
    static readonly ConcurrentDictionary<Type, DataType> Known = new();

    DataType(Type type)
    {
        Type = type;
        var members = new Dictionary<string, DataMember>();
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) members[field.Name] = new DataMember(field);
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.GetIndexParameters().Length == 0 && property.GetMethod is { IsPublic: true }) members.TryAdd(property.Name, new DataMember(property));
        Members = members.Where(m => m.Value.CanBeGiven).ToDictionary();
    }

    public Type Type { get; }
    public IReadOnlyDictionary<string, DataMember> Members { get; }

    public static DataType Of(Type type) => Known.GetOrAdd(type, static t => new DataType(t));

    public object New() => Activator.CreateInstance(Type)!;

    /// <summary>The type of the places of a list or array; none for everything else.</summary>
    public static Type? ItemOf(Type type)
    {
        if (type.IsArray) return type.GetArrayRank() == 1 ? type.GetElementType() : null;
        if (!type.IsGenericType || type.GetGenericArguments() is not [var item]) return null;
        return type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) ? item : null;
    }

    /// <summary>Whether the type is a plain record that a nested element describes field by field.</summary>
    public static bool IsRecord(Type type) =>
        !type.IsPrimitive && !type.IsAbstract && type != typeof(string) && !TextValues.Knows(type) && ItemOf(type) is null
        && !type.IsSubclassOf(typeof(Entity)) && !type.IsSubclassOf(typeof(SceneEventBase)) && !type.IsSubclassOf(typeof(Delegate))
        && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null);
}

/// <summary>A public field or property of a class that scene files fill.</summary>
internal sealed class DataMember
{
    readonly FieldInfo? stored;
    readonly MethodInvoker? get, set;

    public DataMember(FieldInfo field)
    {
        (stored, Info, Type) = (field, field, field.FieldType);
        CanBeSet = !field.IsInitOnly;
    }

    public DataMember(PropertyInfo property)
    {
        (Info, Type) = (property, property.PropertyType);
        get = MethodInvoker.Create(property.GetMethod!);
        if (property.SetMethod is not { IsPublic: true } setter) return;
        set = MethodInvoker.Create(setter);
        CanBeSet = true;
    }

    public MemberInfo Info { get; }
    public string Name => Info.Name;
    public Type Type { get; }
    public bool CanBeSet { get; }

    /// <summary>What can't be replaced can still be filled: an event, a list or a record.</summary>
    public bool CanBeGiven => CanBeSet || Type.IsSubclassOf(typeof(SceneEventBase)) || DataType.ItemOf(Type) is not null && !Type.IsArray
        || Type.IsClass && DataType.IsRecord(Type);

    public object? Get(object owner) => stored is null ? get!.Invoke(owner) : stored.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (stored is not null) stored.SetValue(owner, value);
        else set!.Invoke(owner, value);
    }

    /// <summary>Whether the member may hold nothing at all.</summary>
    public bool MayBeNull => !Type.IsValueType && (stored is null
        ? new NullabilityInfoContext().Create((PropertyInfo)Info)
        : new NullabilityInfoContext().Create(stored)).ReadState == NullabilityState.Nullable;
}
