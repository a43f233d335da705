namespace Zeza.Engine.SceneFiles;

/// <summary>Objects that have been read and checked: which there are, and what is to be set on them.</summary>
internal sealed class ObjectsPlan(ObjectPlan[] objects)
{
    public Frame Build(Scene scene, SceneObject? parent, Frame? outer, WrittenScene? written = null)
    {
        var frame = new Frame(outer, new SceneObject[objects.Length], new Component[objects.Length][]) { Written = written };
        for (int i = 0; i < objects.Length; i++)
        {
            var plan = objects[i];
            var made = new SceneObject(scene, plan.Name, plan.Parent < 0 ? parent : frame.Objects[plan.Parent], building: true) { Id = plan.Id };
            frame.Objects[i] = made;
            frame.Components[i] = [.. plan.Components.Select(c => made.Add((Component)c.Type.New()))];
        }
        // References may point forward, so values come when everything is there.
        for (int i = 0; i < objects.Length; i++)
        {
            foreach (var setting in objects[i].Settings) setting.Apply(frame.Objects[i], frame);
            for (int c = 0; c < objects[i].Components.Length; c++) Fill(frame.Components[i][c], objects[i].Components[c], frame);
        }
        return frame;
    }

    static void Fill(Component component, ComponentPlan plan, Frame frame)
    {
        frame.Written?.Note(component, plan.At);
        foreach (var setting in plan.Settings)
        {
            try
            {
                setting.Apply(component, frame);
            }
            catch (Exception e) when (e is not SceneException)
            {
                throw new SceneException([new SceneFault(plan.At.File.Shown, plan.At.Line, $"{setting.Member.Name} can't be set: {e.Message}")]);
            }
        }
    }

    /// <summary>Asks the components themselves what is wrong with their data.</summary>
    public void Check(Frame frame, Faults faults)
    {
        for (int i = 0; i < objects.Length; i++)
            for (int c = 0; c < objects[i].Components.Length; c++)
            {
                var (type, at, _) = objects[i].Components[c];
                foreach (string fault in frame.Components[i][c].Check()) faults.Add(at, $"{type.Type.Name}: {fault}");
            }
    }
}

/// <param name="Parent">The number of the parent, or -1 for one that stands at the top.</param>
internal sealed record ObjectPlan(string? Id, string Name, int Parent, Setting[] Settings, ComponentPlan[] Components);

internal sealed record ComponentPlan(DataType Type, Element At, Setting[] Settings);

/// <summary>A value for a field or property.</summary>
internal readonly record struct Setting(DataMember Member, ValuePlan Value)
{
    public void Apply(object owner, Frame frame)
    {
        object? old = Value.FillsOld ? Member.Get(owner) : null;
        object? value = Value.Make(frame, old);
        if (Member.CanBeSet && (value is null || !ReferenceEquals(value, old) || Member.Type.IsValueType)) Member.Set(owner, value);
    }
}
