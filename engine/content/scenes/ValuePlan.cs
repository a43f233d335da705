using System.Collections;

namespace Zeza.Engine.SceneFiles;

/// <summary>A value that has been read and checked; made anew for each scene and copy, since scripts may change it.</summary>
internal abstract class ValuePlan
{
    /// <summary>Whether it fills what the class has put there instead of replacing it.</summary>
    public virtual bool FillsOld => false;

    public abstract object? Make(Frame frame, object? old);
}

/// <summary>A number, text or other value that never changes.</summary>
internal sealed class Constant(object? value) : ValuePlan
{
    public static readonly Constant None = new(null);

    public object? Value => value;
    public override object? Make(Frame frame, object? old) => value;
}

/// <summary>A picture, sound or other thing of the content folder, which is made when it is first needed.</summary>
internal sealed class MadeValue(Func<object> make) : ValuePlan
{
    public override object Make(Frame frame, object? old) => make();
}

internal sealed class ObjectReference(Slot slot) : ValuePlan
{
    public override object Make(Frame frame, object? old) => slot.ObjectIn(frame);
}

internal sealed class ComponentReference(Slot slot, int number) : ValuePlan
{
    public override object Make(Frame frame, object? old) => slot.ComponentIn(frame, number);
}

internal sealed class TemplateReference(int framesOut, TemplatePlan template) : ValuePlan
{
    public override object Make(Frame frame, object? old) => frame.Out(framesOut).Template(template);
}

/// <summary>A nested record: the class's own defaults with some fields set.</summary>
internal sealed class RecordPlan(DataType type, Element at, Setting[] settings) : ValuePlan
{
    public Element At => at;
    public Setting[] Settings => settings;
    public override bool FillsOld => true;

    public override object Make(Frame frame, object? old)
    {
        object record = old ?? type.New();
        frame.Written?.Note(record, at);
        foreach (var setting in settings) setting.Apply(record, frame);
        return record;
    }

    /// <summary>The value that a field will have, where it is a constant.</summary>
    public object? ValueOf(string member)
    {
        foreach (var setting in settings)
            if (setting.Member.Name == member) return (setting.Value as Constant)?.Value;
        return null;
    }
}

internal sealed class ListPlan(Type type, Type item, ValuePlan[] places) : ValuePlan
{
    public ValuePlan[] Places => places;
    public override bool FillsOld => !type.IsArray;

    public override object Make(Frame frame, object? old)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(item, places.Length);
            for (int i = 0; i < places.Length; i++) array.SetValue(places[i].Make(frame, null), i);
            return array;
        }
        var list = old as IList is { IsFixedSize: false, IsReadOnly: false } own ? own : (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        list.Clear();
        foreach (var place in places) list.Add(place.Make(frame, null));
        return list;
    }
}
