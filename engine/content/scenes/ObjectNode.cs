namespace Zeza.Engine.SceneFiles;

/// <summary>An object that a scene file describes, while the file is read.</summary>
internal sealed class ObjectNode(Unit unit, ObjectNode? parent, Element at, string? id)
{
    public Unit Unit => unit;
    public ObjectNode? Parent { get; set; } = parent;
    public Element At => at;
    public string? Id => id;

    /// <summary>For a layer of a drawing: the object that shows the drawing.</summary>
    public ObjectNode? Drawing { get; init; }

    /// <summary>The drawing that the object shows, with all layers or only one.</summary>
    public SceneDrawing? Art { get; set; }

    /// <summary>Whether the object is one layer of its drawing; others come only when they are named.</summary>
    public bool ShowsPart { get; set; }

    /// <summary>The point of the drawing where the object's place is, y pointing up.</summary>
    public Vec Middle { get; set; } = parent?.Middle ?? default;

    /// <summary>What the drawing says of the object, before any word of the file.</summary>
    public List<Setting> Drawn { get; } = [];

    /// <summary>The object's place in its unit, known when all objects are.</summary>
    public int Number { get; set; }

    public List<ObjectNode> Children { get; } = [];
    public List<ComponentNode> Components { get; } = [];

    /// <summary>What the file says of the object itself; the last word holds.</summary>
    public List<(Entry Word, Element At, Scope Scope)> Words { get; } = [];

    /// <summary>The object and all below it, in the order they are drawn.</summary>
    public IEnumerable<ObjectNode> Tree()
    {
        var open = new Stack<ObjectNode>();
        open.Push(this);
        while (open.TryPop(out var node))
        {
            yield return node;
            for (int i = node.Children.Count - 1; i >= 0; i--) open.Push(node.Children[i]);
        }
    }

    public IEnumerable<ObjectNode> Below(string id) => Tree().Skip(1).Where(n => n.Id == id);
}

/// <summary>A component of an object that is being read, with all elements that describe or change it.</summary>
internal sealed class ComponentNode(Type type)
{
    public Type Type => type;

    /// <summary>What the drawing says of the component, before any element of the file.</summary>
    public List<Setting> Drawn { get; } = [];

    public List<(Element Element, Scope Scope)> Changes { get; } = [];
}

/// <summary>The objects that are built together: those of a scene, or of one template.</summary>
internal sealed class Unit(Unit? outer)
{
    public Unit? Outer => outer;
    public int Depth { get; } = outer is null ? 0 : outer.Depth + 1;
    public List<ObjectNode> Roots { get; } = [];

    public int StepsTo(Unit other) => this == other ? 0 : 1 + outer!.StepsTo(other);
}

/// <summary>The ids that can be named in one place: those of the file or the copy, then those around it.</summary>
internal sealed class Scope(Scope? outer, Unit unit)
{
    public Unit Unit => unit;
    public Dictionary<string, ObjectNode> Ids { get; } = [];

    /// <summary>Layers of drawings: several drawings may use the same id, which counts only when it is named.</summary>
    public Dictionary<string, List<ObjectNode>> Drawn { get; } = [];

    public Dictionary<string, TemplateNode> Templates { get; } = [];

    public IEnumerable<Scope> Outwards()
    {
        for (var scope = this; scope is not null; scope = scope.Outer) yield return scope;
    }

    Scope? Outer => outer;
}

/// <summary>A template that a file declares.</summary>
internal sealed record TemplateNode(Element Element, Scope Scope, TemplatePlan Plan);

/// <summary>Whose names a value may use, and where it will be filled in.</summary>
/// <param name="Words">Whether it stands in a word of the format, whose texts hold no spaces.</param>
internal sealed record Context(ContentFile File, Scope Scope, Unit Unit, bool Words = false, RowNames? Rows = null)
{
    public Slot SlotOf(ObjectNode node) => new(Unit.StepsTo(node.Unit), node.Number);
}

/// <summary>The names of the rows of a board, which stand for their numbers.</summary>
internal sealed record RowNames(Dictionary<string, int> Names, RowNames? Outer)
{
    public int? Find(string name) => Names.TryGetValue(name, out int number) ? number : Outer?.Find(name);
}
