using System.Text;

namespace Zeza.Engine;

/// <summary>A stretch of text that looks the same, up to where the next one starts.</summary>
readonly record struct TextSpan(int Start, Colour? Colour, bool Bold);

/// <summary>
/// Reads the tags of a text: &lt;color=#rrggbb&gt;, &lt;color=red&gt; and &lt;b&gt;, each up to its end tag or the end of the text.
/// Whatever is none of these stays in the text.
/// </summary>
static class TextTags
{
    static readonly Dictionary<string, Colour> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = new(0, 0, 0), ["white"] = new(1, 1, 1), ["grey"] = new(0.5f, 0.5f, 0.5f), ["red"] = new(1, 0, 0),
        ["orange"] = new(1, 0.65f, 0), ["yellow"] = new(1, 0.92f, 0.02f), ["green"] = new(0, 0.5f, 0), ["lime"] = new(0, 1, 0),
        ["cyan"] = new(0, 1, 1), ["blue"] = new(0, 0, 1), ["purple"] = new(0.5f, 0, 0.5f), ["brown"] = new(0.65f, 0.16f, 0.16f),
    };

    public static (string Plain, List<TextSpan> Spans) Read(string text)
    {
        var plain = new StringBuilder(text.Length);
        var spans = new List<TextSpan> { new(0, null, false) };
        var colours = new Stack<Colour>();
        int bold = 0;
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end < 0 || !Act(text[(i + 1)..end], colours, ref bold))
            {
                plain.Append(text[i]);
                continue;
            }
            var span = new TextSpan(plain.Length, colours.TryPeek(out var colour) ? colour : null, bold > 0);
            if (spans[^1].Start == plain.Length) spans[^1] = span;
            else spans.Add(span);
            i = end;
        }
        return (plain.ToString(), spans);
    }

    static bool Act(string tag, Stack<Colour> colours, ref int bold)
    {
        switch (tag)
        {
            case "b":
                bold++;
                return true;
            case "/b":
                bold = Math.Max(0, bold - 1);
                return true;
            case "/color":
                colours.TryPop(out _);
                return true;
        }
        if (!tag.StartsWith("color=", StringComparison.Ordinal)) return false;
        string value = tag["color=".Length..].Trim('"');
        if (!Colour.TryParse(value, out var colour) && !Names.TryGetValue(value, out colour)) return false;
        colours.Push(colour);
        return true;
    }
}
