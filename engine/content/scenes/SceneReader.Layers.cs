using SkiaSharp;

namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    /// <summary>Adds behaviour to a layer of the drawing. Named inside another object of the drawing it becomes that one's child, wherever it was drawn.</summary>
    void DescribeLayer(ObjectNode node, Element element, Scope scope)
    {
        var art = node;
        while (art is { Art: null }) art = art.Drawing ?? art.Parent;
        if (art is null)
        {
            faults.Add(element, "<layer> can only stand below an object with art, the drawing that has the layer");
            return;
        }
        string id = element["id"] ?? "";
        var drawing = art.Art!.Drawing;
        if (node.Below(id).FirstOrDefault(n => n.Drawing == art) is { } below) Describe(below, element, scope);
        else if (drawing.Layers.FirstOrDefault(l => l.Id == "words")?.Children.FirstOrDefault(l => l.Id == id) is { } words) AddText(words, node, art, element, scope);
        else if (art.Below(id).FirstOrDefault(n => n.Drawing == art) is { } elsewhere && !elsewhere.Tree().Contains(node))
        {
            Move(elsewhere, node);
            Describe(elsewhere, element, scope);
        }
        else if (art.ShowsPart && drawing.Find(id) is { } layer) Describe(AddLayer(layer, node, art, scope), element, scope);
        else faults.Add(element, $"the drawing has no layer {id}; {Faults.Expected(id, art.Art.LayerIds)}");
    }

    /// <summary>Hangs a layer under another object; it stays where it was drawn.</summary>
    static void Move(ObjectNode layer, ObjectNode parent)
    {
        var siblings = layer.Parent!.Children;
        // An object that only groups layers is drawn where its first one was.
        if (parent is { Drawing: null, Art: null, Children.Count: 0 } && parent.Parent == layer.Parent && parent.At["behind"] is null)
        {
            siblings.Remove(parent);
            siblings.Insert(siblings.IndexOf(layer), parent);
        }
        siblings.Remove(layer);
        layer.Parent = parent;
        parent.Children.Add(layer);
        layer.Drawn.Add(Given("At", layer.Middle - parent.Middle));
    }

    /// <summary>The place of a text becomes a label with the size, colour and alignment that were drawn.</summary>
    void AddText(DrawingLayer place, ObjectNode parent, ObjectNode art, Element element, Scope scope)
    {
        string Drawn(string attribute) => place.Attributes.GetValueOrDefault(attribute, "");

        var node = AddDrawn(place.Id, parent, art, element, scope);
        var box = TextValues.Numbers(Drawn("box")) is [var x, var y, var width, var height] ? SKRect.Create(x, y, width, height) : SKRect.Empty;
        Place(node, box, parent.Middle);
        // The element may bring a label of a class of its own.
        if (!element.Children.Exists(c => !c.IsWord && ComponentTypes.Find(c.Name, c.File.Uses, out _)?.IsAssignableTo(typeof(Label)) == true))
            node.Components.Add(new ComponentNode(typeof(Label)));
        Describe(node, element, scope);

        var label = node.Components.Find(c => c.Type.IsAssignableTo(typeof(Label)))!;
        if (TextValues.Numbers(Drawn("size")) is [var size]) label.Drawn.Add(Given<Label>("FontSize", new Constant(size)));
        var align = Drawn("align") switch
        {
            "start" => TextAlign.Start,
            "left" => TextAlign.Left,
            "right" => TextAlign.Right,
            _ => TextAlign.Centre,
        };
        label.Drawn.Add(Given<Label>("Align", new Constant(align)));
        if (Drawn("stroke") is not "" and var ink) label.Drawn.Add(Given<Label>("Colour", new Constant(art.Art!.ColourOf(ink))));
    }
}
