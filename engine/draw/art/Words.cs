using System.Collections.Frozen;
using System.Xml.Linq;

namespace Zeza.Engine.Art;

/// <summary>Every attribute that means something in a drawing, so that a misspelt one is told and not passed over.</summary>
static class Words
{
    static readonly FrozenSet<string> Known = new[]
    {
        "id", "transform", "opacity", "display", "clip-path", "blur", "piece",
        "d", "x", "y", "width", "height", "rx", "ry", "cx", "cy", "r", "x1", "y1", "x2", "y2", "points",
        "fill", "fill-rule", "stroke", "stroke-width", "stroke-linecap", "stroke-linejoin", "stroke-dasharray",
        "ink", "ink-color", "rim", "wobble", "hatch", "texture",
        "href", "fit", "flip", "size", "turn", "dim"
    }.ToFrozenSet();

    /// <summary>Layers may carry any data for the game, pieces have colours of their own; nothing else may have other words.</summary>
    /// <exception cref="FormatException">An attribute is not known.</exception>
    public static void Check(XElement e, IReadOnlyDictionary<string, string>? colours = null)
    {
        if (e.Name.LocalName == "g" && e.Attribute("id") != null) return;
        foreach (var attribute in e.Attributes().Where(a => !a.IsNamespaceDeclaration && !Known.Contains(a.Name.LocalName)))
            if (colours?.ContainsKey(attribute.Name.LocalName) != true)
                throw new FormatException($"<{e.Name.LocalName}> knows no {attribute.Name.LocalName}"
                    + (colours?.Count > 0 ? $"; the piece's own colours are {string.Join(", ", colours.Keys)}" : ""));
    }
}
