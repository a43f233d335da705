using SkiaSharp;

namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    readonly SceneDrawings drawings = new(library);

    /// <summary>How far a scene has been read, from 0 to 1. Its drawings take nearly all of the time.</summary>
    public float ShareRead => drawings.ShareRead;

    /// <summary>Reads the drawings of a scene and of the templates that it copies, all at once.</summary>
    void Fetch(Element root)
    {
        var wanted = new List<Element>();
        var templates = new HashSet<string>();
        Collect(root);
        drawings.Fetch(wanted);

        void Collect(Element element)
        {
            if (element["art"] is not null) wanted.Add(element);
            if (element is { Name: "copy" } && element["of"] is { } name && templates.Add(name) && TemplateRoot(name) is { } template) Collect(template);
            element.Children.ForEach(Collect);
        }
    }

    /// <summary>Makes an object of each layer of a drawing, where it was drawn; or makes the object itself one of them ("friends.svg#row").</summary>
    void Draw(ObjectNode node, Element element, Scope scope)
    {
        if (element["art"] is not { } path) return;
        try
        {
            if (drawings.Find(element) is not { } art)
            {
                faults.Add(element, $"there is no drawing {path}, neither beside this file nor in the content folder");
                return;
            }
            node.Art = art;
            if (path.Split('#') is [_, var id])
            {
                node.ShowsPart = true;
                if (art.Drawing.Find(id) is { } layer) DrawLayer(node, layer, MiddleOf(art.Drawing.Box), node, scope);
                else faults.Add(element, $"the drawing has no layer {id}; {Faults.Expected(id, art.LayerIds)}");
                return;
            }
            Place(node, art.Drawing.Box, MiddleOf(art.Drawing.Box));
            foreach (var layer in art.Drawing.Layers)
                if (layer.Id != "words") AddLayer(layer, node, node, scope);
            foreach (string left in Element.Words(element["without"] ?? "")) LeaveOut(left, node, element, scope);
        }
        catch (DrawingException e)
        {
            faults.Add(library.Open(e.File), e.Line, e.Fault);
            // Its layers would all be missed.
            faults.ThrowIfAny();
        }
    }

    ObjectNode AddLayer(DrawingLayer layer, ObjectNode parent, ObjectNode art, Scope scope)
    {
        var node = AddDrawn(layer.Id, parent, art, art.At, scope);
        DrawLayer(node, layer, parent.Middle, art, scope);
        return node;
    }

    void DrawLayer(ObjectNode node, DrawingLayer layer, Vec middleOfParent, ObjectNode art, Scope scope)
    {
        Place(node, BoxOf(layer), middleOfParent);
        if (layer.Hidden) node.Drawn.Add(Given("Shown", false));
        if (art.Art!.Images.TryGetValue(layer, out var image))
        {
            var picture = new ComponentNode(typeof(Picture));
            picture.Drawn.Add(Given<Picture>("Image", new Constant(image)));
            // It lies over everything, and the dust in a beam would make a thing of it.
            if (layer.Id == "light") picture.Drawn.Add(Given<Picture>("TakesHits", new Constant(false)));
            node.Components.Add(picture);
        }
        foreach (var child in layer.Children) AddLayer(child, node, art, scope);
    }

    static ObjectNode AddDrawn(string id, ObjectNode parent, ObjectNode art, Element at, Scope scope)
    {
        var node = new ObjectNode(parent.Unit, parent, at, id == "" ? null : id) { Drawing = art };
        parent.Children.Add(node);
        if (id != "" && !scope.Drawn.TryAdd(id, [node])) scope.Drawn[id].Add(node);
        return node;
    }

    static void Place(ObjectNode node, SKRect box, Vec middleOfParent)
    {
        node.Middle = box.IsEmpty ? middleOfParent : MiddleOf(box);
        node.Drawn.Add(Given("At", node.Middle - middleOfParent));
        node.Drawn.Add(Given("Size", new Vec(box.Width, box.Height)));
    }

    /// <summary>Drops layers that copies of a template take the place of.</summary>
    /// <param name="ids">An id, or the beginning of several with a star behind it.</param>
    void LeaveOut(string ids, ObjectNode node, Element element, Scope scope)
    {
        bool IsMeant(ObjectNode layer) => layer.Id is { } id && (ids.EndsWith('*') ? id.StartsWith(ids[..^1], StringComparison.Ordinal) : id == ids);
        var left = node.Tree().Skip(1).Where(IsMeant).ToList();
        if (left.Count == 0) faults.Add(element, $"without=\"{ids}\": the drawing has no such layer; {Faults.Expected(ids, IdsBelow(node))}");
        foreach (var layer in left)
        {
            layer.Parent!.Children.Remove(layer);
            foreach (var below in layer.Tree())
                if (below.Id is { } id && scope.Drawn[id].Remove(below) && scope.Drawn[id].Count == 0) scope.Drawn.Remove(id);
        }
    }

    /// <summary>Shapes over a named layer are tinted and faded as their layer is.</summary>
    static IEnumerable<Setting> PartOf(ObjectNode node, Type component)
    {
        if (component != typeof(Picture) || node.Drawing is null || node.Id is not null) yield break;
        int number = node.Parent!.Components.FindIndex(c => c.Type == typeof(Picture));
        if (number >= 0) yield return Given<Picture>("PartOf", new ComponentReference(new Slot(0, node.Parent.Number), number));
    }

    /// <summary>A layer that only holds others is as large as they are together.</summary>
    static SKRect BoxOf(DrawingLayer layer)
    {
        var box = layer.Frame;
        if (!box.IsEmpty) return box;
        foreach (var child in layer.Children.Select(BoxOf))
            if (!child.IsEmpty) box = box.IsEmpty ? child : SKRect.Union(box, child);
        return box;
    }

    static Setting Given(string member, object value) => Given<SceneObject>(member, new Constant(value));
    static Setting Given<T>(string member, ValuePlan value) => new(DataType.Of(typeof(T)).Members[member], value);

    // Drawings count downwards, the stage upwards.
    static Vec MiddleOf(SKRect box) => new(box.MidX, -box.MidY);
}
