using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>
/// Colours that turn into each other across a shape: "down", "up", "left", "right" or "round" (from the middle) with two
/// or more colours, "glow" with the colour of a light. "none" fades out softly, "$wood@30" stands at 30 percent.
/// </summary>
sealed record Gradient(string Way, SKColor[] Colours, float[] Places)
{
    static readonly string[] Ways = ["down", "up", "left", "right", "round", "glow"];
    static readonly (float At, float Much)[] Glow =
        [(0, 1), (0.12f, 0.9f), (0.25f, 0.68f), (0.4f, 0.41f), (0.55f, 0.21f), (0.7f, 0.09f), (0.85f, 0.025f), (1, 0)];

    /// <exception cref="FormatException">The words are not those of a gradient.</exception>
    public static Gradient Read(string[] words, Mood mood)
    {
        if (words is not [var way, ..] || !Ways.Contains(way))
            throw new FormatException($"'{string.Join(' ', words)}' is no way for colours to go; expected {string.Join(", ", Ways)}");
        if (words.Length == 1) throw NoColour();
        var stops = way == "glow" ? GlowStops(mood.Colour(words[1])) : Stops(words[1..], mood);
        return new(way, [.. stops.Select(s => s.Colour)], [.. stops.Select(s => s.At)]);
    }

    public SKShader Shader(SKRect box) => Way switch
    {
        "down" => Straight(box.Left, box.Top, box.Left, box.Bottom),
        "up" => Straight(box.Left, box.Bottom, box.Left, box.Top),
        "right" => Straight(box.Left, box.Top, box.Right, box.Top),
        "left" => Straight(box.Right, box.Top, box.Left, box.Top),
        _ => SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.5f, Colours, Places, SKShaderTileMode.Clamp,
            new SKMatrix(box.Width, 0, box.Left, 0, box.Height, box.Top, 0, 0, 1))
    };

    SKShader Straight(float x0, float y0, float x1, float y1) =>
        SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), Colours, Places, SKShaderTileMode.Clamp);

    static List<(float At, SKColor Colour)> GlowStops(SKColor light) =>
        [.. Glow.Select(f => (f.At, light.WithAlpha((byte)(light.Alpha * f.Much))))];

    static List<(float At, SKColor Colour)> Stops(string[] words, Mood mood)
    {
        var stops = new List<(float At, SKColor Colour)>();
        for (int i = 0; i < words.Length; i++)
        {
            var (colour, place) = words[i].Split('@') is [var before, var after] ? (before, after) : (words[i], null);
            float at = place != null ? ElementReading.Number(place, "@") / 100 : words.Length == 1 ? 0 : i / (words.Length - 1f);
            stops.Add((at, colour == "none" ? mood.Colour(NearestColour(words, i)).WithAlpha(0) : mood.Colour(colour)));
        }
        for (int i = stops.Count - 1; i > 0; i--)
        {
            var (a, b) = (stops[i - 1], stops[i]);
            if (a.Colour.Alpha == 0 == (b.Colour.Alpha == 0)) continue;
            foreach (float t in new[] { 0.75f, 0.5f, 0.25f })   // a straight fade would show where it ends
            {
                float alpha = a.Colour.Alpha + (b.Colour.Alpha - a.Colour.Alpha) * t * t * (3 - 2 * t);
                stops.Insert(i, (a.At + (b.At - a.At) * t, a.Colour.WithAlpha((byte)alpha)));
            }
        }
        return stops;
    }

    /// <summary>What fades out keeps its colour: that of the word before, or else of the next one.</summary>
    static string NearestColour(string[] words, int place) =>
        words[..place].Reverse().Concat(words[place..]).FirstOrDefault(w => !w.StartsWith("none", StringComparison.Ordinal))?.Split('@')[0]
        ?? throw NoColour();

    static FormatException NoColour() => new("a gradient needs one colour at least");
}
