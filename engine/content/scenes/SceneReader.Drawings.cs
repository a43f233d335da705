using SkiaSharp;

namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    readonly SceneDrawings drawings = new(library);

    /// <summary>Makes an object of each layer of a drawing, where it was drawn.</summary>
    void Draw(ObjectNode node, Element element, Scope scope)
    {
        if (element["art"] is not { } path) return;
        try
        {
            if (drawings.Find(element) is not var (drawing, images))
            {
                faults.Add(element, $"there is no drawing {path}, neither beside this file nor in the content folder");
                return;
            }
            (node.Art, node.Middle) = (drawing, MiddleOf(drawing.Box));
            node.Drawn.Add(Given("Size", new Vec(drawing.Box.Width, drawing.Box.Height)));
            foreach (var layer in drawing.Layers)
                if (layer.Id != "words") AddLayer(layer, node, node, images, scope);
        }
        catch (DrawingException e)
        {
            faults.Add(library.Open(e.File), e.Line, e.Fault);
        }
    }

    static void AddLayer(DrawingLayer layer, ObjectNode parent, ObjectNode art, IReadOnlyDictionary<DrawingLayer, Image> images, Scope scope)
    {
        var node = AddDrawn(layer.Id, BoxOf(layer), parent, art, art.At, scope);
        if (layer.Hidden) node.Drawn.Add(Given("Shown", false));
        if (images.TryGetValue(layer, out var image))
        {
            var picture = new ComponentNode(typeof(Picture));
            picture.Drawn.Add(Given<Picture>("Image", new Constant(image)));
            node.Components.Add(picture);
        }
        foreach (var child in layer.Children) AddLayer(child, node, art, images, scope);
    }

    static ObjectNode AddDrawn(string id, SKRect box, ObjectNode parent, ObjectNode art, Element at, Scope scope)
    {
        var node = new ObjectNode(parent.Unit, parent, at, id == "" ? null : id) { Drawing = art, Middle = box.IsEmpty ? parent.Middle : MiddleOf(box) };
        parent.Children.Add(node);
        if (id != "" && !scope.Drawn.TryAdd(id, [node])) scope.Drawn[id].Add(node);
        node.Drawn.Add(Given("At", node.Middle - parent.Middle));
        node.Drawn.Add(Given("Size", new Vec(box.Width, box.Height)));
        return node;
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

    /// <summary>Adds behaviour to a layer of the drawing, or takes up the place of a text.</summary>
    void DescribeLayer(ObjectNode node, Element element, Scope scope)
    {
        var art = node.Art is null ? node.Drawing : node;
        if (art?.Art is not { } drawing)
        {
            faults.Add(element, "<layer> can only stand below an object with art, the drawing that has the layer");
            return;
        }
        string id = element["id"] ?? "";
        if (node.Below(id).FirstOrDefault(n => n.Drawing == art) is { } layer) Describe(layer, element, scope);
        else if (drawing.Layers.FirstOrDefault(l => l.Id == "words")?.Children.FirstOrDefault(l => l.Id == id) is { } words) AddText(words, node, art, element, scope);
        else faults.Add(element, $"the drawing has no layer {id}{(node == art ? "" : $" in {node.Id}")}; {Faults.Expected(id, drawing.AllLayers.Select(l => l.Id).Where(l => l != ""))}");
    }

    /// <summary>The place of a text becomes a label with the size, colour and alignment that were drawn.</summary>
    void AddText(DrawingLayer place, ObjectNode parent, ObjectNode art, Element element, Scope scope)
    {
        var box = (TextValues.Numbers(place.Attributes.GetValueOrDefault("box", "")) is [var x, var y, var width, var height])
            ? SKRect.Create(x, y, width, height) : SKRect.Empty;
        var node = AddDrawn(place.Id, box, parent, art, element, scope);
        // The element may bring a label of a class of its own.
        if (!element.Children.Exists(c => !c.IsWord && ComponentTypes.Find(c.Name, c.File.Uses, out _)?.IsAssignableTo(typeof(Label)) == true))
            node.Components.Add(new ComponentNode(typeof(Label)));
        Describe(node, element, scope);
        var label = node.Components.Find(c => c.Type.IsAssignableTo(typeof(Label)))!;
        if (TextValues.Numbers(place.Attributes.GetValueOrDefault("size", "")) is [var size]) label.Drawn.Add(Given<Label>("FontSize", new Constant(size)));
        var align = place.Attributes.GetValueOrDefault("align") switch { "left" => TextAlign.Left, "right" => TextAlign.Right, _ => TextAlign.Centre };
        label.Drawn.Add(Given<Label>("Align", new Constant(align)));
        if (place.Attributes.TryGetValue("stroke", out string? ink)) label.Drawn.Add(Given<Label>("Colour", new Constant(ColourOf(ink, art.Art!))));
    }

    static Colour ColourOf(string ink, Drawing drawing)
    {
        var colour = drawing.Kit.Mood.Colour(ink);
        return new Colour(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f, colour.Alpha / 255f);
    }
}
