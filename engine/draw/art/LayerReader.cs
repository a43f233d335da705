using System.Xml.Linq;

namespace Zeza.Engine.Art;

/// <summary>Finds the layers of a drawing: the groups with an id, and the shapes that stand between them.</summary>
sealed class LayerReader(Drawing drawing)
{
    int count;

    /// <exception cref="DrawingException">Something stands outside of the layers, or two have the same name.</exception>
    public IReadOnlyList<DrawingLayer> Read(XElement root)
    {
        var layers = new List<DrawingLayer>();
        var known = new HashSet<string>();
        foreach (var group in root.Elements().Where(e => !Sketcher.IsSilent(e)))
        {
            if (!IsLayer(group)) throw Fault(group, $"<{group.Name.LocalName}> stands outside of the layers: put it into a <g id=\"…\">");
            layers.Add(Layer(group, []));
        }
        foreach (var layer in root.Elements().Where(IsLayer).SelectMany(g => g.DescendantsAndSelf().Where(IsLayer)))
            if (!known.Add(layer.Text("id")!)) throw Fault(layer, $"two layers are called '{layer.Text("id")}'");
        return layers;
    }

    DrawingLayer Layer(XElement group, IReadOnlyList<XElement> around)
    {
        int number = count++;
        var own = new List<Part>();
        var children = new List<DrawingLayer>();
        if (group.Text("id") == "words") children.AddRange(group.Elements().Select(place => Place(place)));   // the game writes them
        else if (HoldsLayers(group)) Split(group, [.. around, group], own, children);
        else own.Add(new(around, group));
        return new(drawing, number, own)
        {
            Id = group.Text("id")!, Hidden = group.Text("display") == "none", Attributes = Attributes(group), Children = children
        };
    }

    /// <summary>The place of a text: its colour is that of the strokes or letters which stand for it.</summary>
    DrawingLayer Place(XElement place)
    {
        var attributes = Attributes(place);
        if (place.Elements().FirstOrDefault()?.Text("fill") is { } letters) attributes.TryAdd("stroke", letters);
        return new(drawing, count++, []) { Id = place.Text("id") ?? "", Attributes = attributes };
    }

    /// <summary>Shapes before the first named group are the layer's own, those after one become a child over it.</summary>
    void Split(XElement group, IReadOnlyList<XElement> around, List<Part> own, List<DrawingLayer> children)
    {
        List<Part>? over = null;
        foreach (var element in group.Elements().Where(e => !Sketcher.IsSilent(e)))
        {
            if (IsLayer(element))
            {
                children.Add(Layer(element, around));
                over = null;
            }
            else if (HoldsLayers(element))
            {
                Split(element, [.. around, element], own, children);
                over = null;
            }
            else if (element.Text("display") == "none") continue;
            else if (children.Count == 0) own.Add(new(around, element));
            else
            {
                if (over == null) children.Add(new(drawing, count++, over = []));
                over.Add(new(around, element));
            }
        }
    }

    DrawingException Fault(XElement at, string fault) => DrawingException.At(at, drawing.File, fault);
    static bool IsLayer(XElement e) => e.Name.LocalName == "g" && e.Attribute("id") != null;
    static bool HoldsLayers(XElement group) => group.Descendants().Any(IsLayer);
    static Dictionary<string, string> Attributes(XElement e) => e.Attributes().ToDictionary(a => a.Name.LocalName, a => a.Value);
}
