namespace Zeza.Engine.SceneFiles;

/// <summary>The objects of one scene or of one copy of a template while their values are filled in.</summary>
/// <param name="Outer">The objects around a template's copy, which its values may name too.</param>
internal sealed record Frame(Frame? Outer, SceneObject[] Objects, Component[][] Components)
{
    readonly Dictionary<TemplatePlan, Template> templates = [];

    /// <summary>Hears of all that is filled in, while a scene is checked.</summary>
    public WrittenScene? Written { get; init; }

    /// <summary>The frame so many steps further out.</summary>
    public Frame Out(int steps) => steps == 0 ? this : Outer!.Out(steps - 1);

    /// <summary>The template as this scene knows it: always the same one.</summary>
    public Template Template(TemplatePlan plan)
    {
        if (!templates.TryGetValue(plan, out var template))
            templates[plan] = template = new Template(plan.Name, (scene, parent) => plan.Objects.Build(scene, parent, this).Objects[0]);
        return template;
    }
}

/// <summary>Where an object will stand: its number in its own frame, or in one further out.</summary>
internal readonly record struct Slot(int FramesOut, int Number)
{
    public SceneObject ObjectIn(Frame frame) => frame.Out(FramesOut).Objects[Number];
    public Component ComponentIn(Frame frame, int number) => frame.Out(FramesOut).Components[Number][number];
}

/// <summary>A template that has been read, ready to be copied.</summary>
internal sealed class TemplatePlan(string name)
{
    public string Name => name;
    public ObjectsPlan Objects { get; set; } = null!;
}
