using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>What a shape takes over from the groups around it.</summary>
sealed partial record Manner(DrawingFile File)
{
    /// <summary>From the shape's units to the canvas.</summary>
    public SKMatrix Matrix { get; init; } = SKMatrix.Identity;

    /// <summary>A piece's own colours: main, trim, glow.</summary>
    public IReadOnlyDictionary<string, string> Colours { get; init; } = new Dictionary<string, string>();

    /// <summary>Set within a piece that is stretched between fixed borders.</summary>
    public Slices? Slices { get; init; }

    /// <summary>How many pieces this one stands in.</summary>
    public int Depth { get; init; }

    public float Ink { get; init; } = 2.4f;
    public string InkColour { get; init; } = "$ink";
    public float Rim { get; init; } = 1;
    public float Wobble { get; init; } = 1;
    public string Fill { get; init; } = "#000";
    public SKPathFillType Rule { get; init; }
    public string Stroke { get; init; } = "none";
    public float StrokeWidth { get; init; } = 1;
    public SKStrokeCap Cap { get; init; }
    public SKStrokeJoin Join { get; init; }
    public float[] Dashes { get; init; } = [];

    public float Scale => MathF.Max(1e-4f, MathF.Sqrt(MathF.Abs(Matrix.ScaleX * Matrix.ScaleY - Matrix.SkewX * Matrix.SkewY)));

    public static Manner OfRoot(DrawingFile file, XElement root) => new Manner(file)
    {
        Ink = root.Number("ink", 2.4f), Rim = root.Number("rim", 1), Wobble = root.Number("wobble", 1)
    };

    /// <summary>The same with what an element says itself.</summary>
    public Manner Inside(XElement e)
    {
        var manner = this;
        if (e.Text("transform") is { } transform)
        {
            var move = ElementReading.Transform(transform);
            manner = this with { Matrix = Matrix.PreConcat(move), Slices = Slices?.Inside(move) };
        }
        return manner with
        {
            Ink = e.Text("ink") is { } ink ? InkWidth(ink, manner.Scale) : Ink,
            InkColour = e.Text("ink-color") is { } inkColour ? Named(inkColour) : InkColour,
            Rim = e.Number("rim", Rim),
            Wobble = e.Number("wobble", Wobble),
            Fill = e.Text("fill") is { } fill ? Named(fill) : Fill,
            Rule = e.Text("fill-rule") is { } rule ? rule == "evenodd" ? SKPathFillType.EvenOdd : SKPathFillType.Winding : Rule,
            Stroke = e.Text("stroke") is { } stroke ? Named(stroke) : Stroke,
            StrokeWidth = e.Number("stroke-width", StrokeWidth),
            Cap = e.Text("stroke-linecap") is { } cap ? Word<SKStrokeCap>(cap) : Cap,
            Join = e.Text("stroke-linejoin") is { } join ? Word<SKStrokeJoin>(join) : Join,
            Dashes = e.Text("stroke-dasharray") is { } dashes ? ElementReading.Numbers(dashes, "stroke-dasharray") : Dashes
        };
    }

    /// <summary>Puts a piece's own colours in the place of their names.</summary>
    public string Named(string value) => Named(value, Colours);

    public static string Named(string value, IReadOnlyDictionary<string, string> colours) =>
        colours.Count == 0 || !value.Contains('$') ? value : Name().Replace(value, m => colours.GetValueOrDefault(m.Value[1..], m.Value));

    /// <summary>Lines are as wide in every size of a piece; "4u" is a line that grows with it, as a handle or a cord does.</summary>
    static float InkWidth(string text, float scale) =>
        text.EndsWith('u') ? ElementReading.Number(text[..^1], "ink") * scale : ElementReading.Number(text, "ink");

    static T Word<T>(string text) where T : struct, Enum => Enum.TryParse(text, true, out T value) ? value
        : throw new FormatException($"'{text}' is not known, only {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");

    [GeneratedRegex(@"\$[a-z]+")]
    private static partial Regex Name();
}
