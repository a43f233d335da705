using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>
/// The colours of one mood and how they are written: $name or #hex, then +n towards the light or -n towards the shade,
/// then /alpha in percent.
/// </summary>
sealed partial class Mood
{
    readonly Dictionary<string, SKColor> named = [];
    readonly ConcurrentDictionary<string, SKColor> known = new();
    readonly ConcurrentDictionary<string, Gradient> gradients = new();

    /// <exception cref="FormatException">The file holds no such mood.</exception>
    public Mood(XElement moods, string name)
    {
        var mood = moods.Elements().FirstOrDefault(e => e.Text("id") == name)
            ?? throw new FormatException($"there is no mood '{name}', only {string.Join(' ', moods.Elements().Select(e => e.Text("id")))}");
        foreach (var colour in mood.Attributes().Where(a => a.Name != "id"))
            named["$" + colour.Name.LocalName] = SKColor.Parse(colour.Value);
    }

    /// <exception cref="FormatException">The colour is not known or written in another way.</exception>
    public SKColor Colour(string text) => known.GetOrAdd(text, Read);

    /// <summary>The gradient for words such as "down $wood+1 $wood-2"; see the class Gradient.</summary>
    public Gradient Gradient(string text) =>
        gradients.GetOrAdd(text, t => Art.Gradient.Read(t.Split(' ', StringSplitOptions.RemoveEmptyEntries), this));

    SKColor Read(string text)
    {
        var form = ColourForm().Match(text);
        if (!form.Success) throw new FormatException($"'{text}' is no colour; expected one like $wood, $wood+1, $wood-2/40 or #b0744c");
        string name = form.Groups["name"].Value;
        if (!named.TryGetValue(name, out var colour) && !SKColor.TryParse(name, out colour))
            throw new FormatException($"colour '{name}' is not known, only {string.Join(' ', named.Keys)}");

        int steps = form.Groups["step"].Captures.Sum(c => int.Parse(c.Value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        if (steps > 0) colour = Mix(colour, named["$light"], 1 - MathF.Pow(0.86f, steps)).WithAlpha(colour.Alpha);
        if (steps < 0) colour = Mix(colour, named["$shade"], 1 - MathF.Pow(0.78f, -steps)).WithAlpha(colour.Alpha);
        if (form.Groups["alpha"] is not { Success: true } alpha) return colour;
        return colour.WithAlpha((byte)(Math.Min(100, int.Parse(alpha.Value, CultureInfo.InvariantCulture)) * 2.55f));
    }

    /// <summary>Mixes as light does, so that the middle of two colours doesn't turn muddy.</summary>
    public static SKColor Mix(SKColor from, SKColor to, float much)
    {
        const float gamma = 1.6f;
        static float Light(byte channel) => MathF.Pow(channel / 255f, gamma);
        byte Channel(byte a, byte b) => (byte)MathF.Round(255 * MathF.Pow(float.Lerp(Light(a), Light(b), much), 1 / gamma));
        return new SKColor(Channel(from.Red, to.Red), Channel(from.Green, to.Green), Channel(from.Blue, to.Blue));
    }

    [GeneratedRegex(@"^(?<name>\$[a-z]+|#[0-9a-fA-F]{3,8})(?<step>[+-]\d)*(/(?<alpha>\d{1,3}))?$", RegexOptions.ExplicitCapture)]
    private static partial Regex ColourForm();
}
