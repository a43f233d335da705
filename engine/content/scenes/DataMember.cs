using System.Reflection;
using System.Runtime.CompilerServices;

namespace Zeza.Engine.SceneFiles;

/// <summary>A public field or property of a class that scene files fill.</summary>
internal sealed class DataMember
{
    readonly MemberInfo info;
    readonly Func<object, object?> get;
    readonly Action<object, object?>? set;

    public DataMember(FieldInfo field) : this(field, field.FieldType, field.GetValue, field.IsInitOnly ? null : field.SetValue) { }

    public DataMember(PropertyInfo property) : this(property, property.PropertyType, Getter(property), Setter(property)) { }

    DataMember(MemberInfo info, Type type, Func<object, object?> get, Action<object, object?>? set)
    {
        (this.info, Name, Type, this.get, this.set) = (info, info.Name, type, get, set);
        IsUnique = info.IsDefined(typeof(UniqueAttribute));
        IsRequired = info.IsDefined(typeof(RequiredMemberAttribute));
        AsLongAs = info.GetCustomAttribute<AsLongAsAttribute>()?.Other;
    }

    public string Name { get; }
    public Type Type { get; }

    /// <summary>Whether its value must differ between the records of a list.</summary>
    public bool IsUnique { get; }

    /// <summary>Whether a file must give it a value.</summary>
    public bool IsRequired { get; }

    /// <summary>The list that this one has a place for each place of.</summary>
    public string? AsLongAs { get; }

    public bool CanBeSet => set is not null;

    /// <summary>What can't be replaced can still be filled: an event, a list or a record.</summary>
    public bool CanBeGiven => CanBeSet || Type.IsSubclassOf(typeof(SceneEventBase)) || DataType.ItemOf(Type) is not null && !Type.IsArray
        || Type.IsClass && DataType.IsRecord(Type);

    public object? Get(object owner) => get(owner);
    public void Set(object owner, object? value) => set!(owner, value);

    /// <summary>Whether the member may hold nothing at all.</summary>
    public bool MayBeNull
    {
        get
        {
            var context = new NullabilityInfoContext();
            return (info is FieldInfo stored ? context.Create(stored) : context.Create((PropertyInfo)info)).ReadState == NullabilityState.Nullable;
        }
    }

    static Func<object, object?> Getter(PropertyInfo property)
    {
        var invoker = MethodInvoker.Create(property.GetMethod!);
        return invoker.Invoke;
    }

    static Action<object, object?>? Setter(PropertyInfo property)
    {
        if (property.SetMethod is not { IsPublic: true } method) return null;
        var invoker = MethodInvoker.Create(method);
        return (owner, value) => invoker.Invoke(owner, value);
    }
}
