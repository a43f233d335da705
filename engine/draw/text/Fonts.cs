using System.Collections.Concurrent;

namespace Zeza.Engine;

/// <summary>The faces of a folder, each opened when the first letter needs it.</summary>
public sealed class Fonts(string folder) : IDisposable
{
    readonly ConcurrentDictionary<(string File, bool Thicken), Lazy<FontFace?>> faces = new();
    readonly ConcurrentDictionary<string, Phrases> phrases = new();

    /// <summary>The language of texts whose style names none: "en", "ja", "zh-Hant".</summary>
    public string Language { get; set; } = "en";

    /// <summary>Whether its lines begin at the right.</summary>
    public bool RunsRightToLeft => IsRightToLeft(Language);

    internal static bool IsRightToLeft(string language) => language is "ar" or "he";

    /// <summary>The first face that has a cluster: of the families for its script, else of any; none only if no font can be read.</summary>
    internal FontFace? Find(ReadOnlySpan<char> cluster, string script, FontRole role, bool bold, string language)
    {
        if (IsPicture(cluster) && Open(FontFamily.Emoji, 1, false) is { } emoji && emoji.Has(cluster)) return emoji;

        FontFace? native = null, foreign = null, any = null;
        foreach (var family in FontFamily.All)
        {
            if (family.Role == FontRole.Title && role != FontRole.Title) continue;
            if (native != null || !family.Serves(script)) continue;
            if (Open(family, role, bold) is not { } face) continue;
            any ??= face;
            if (!face.Has(cluster)) continue;
            if (family.Language == "" || family.Language == language) native = face;
            else foreign ??= face;
        }
        if ((native ?? foreign) is { } found) return found;

        foreach (var family in FontFamily.All)
        {
            if (family.Role == FontRole.Title || Open(family, role, bold) is not { } face) continue;
            if (face.Has(cluster)) return face;
            any ??= face;
        }
        Log.Info($"No font has the letter \"{cluster}\".");
        return any;
    }

    FontFace? Open(FontFamily family, FontRole role, bool bold)
    {
        bold |= role == FontRole.Title;
        bool thicken = bold && family is { Role: FontRole.Text, Bold: null } && family.Regular != FontFamily.Emoji;
        return Open(bold && family.Bold != null ? family.Bold : family.Regular, family.Scale, thicken, family.Lift);
    }

    FontFace? Open(string file, float scale, bool thicken, float lift = 0) =>
        faces.GetOrAdd((file, thicken), _ => new(() => FontFace.Open(Path.Combine(folder, file), scale, thicken, lift))).Value;

    /// <summary>Where phrases end in a text without spaces. Names and messages may be written in another language than the game speaks.</summary>
    internal Phrases PhrasesOf(string text, string language)
    {
        if (text.AsSpan().ContainsAnyInRange('\u0E01', '\u0E5B')) language = "th";
        else if (IsJapanese(text)) language = "ja";
        else if (language is not ("ja" or "zh-Hant")) language = "zh-Hans";
        return phrases.GetOrAdd(language, name => Phrases.Read(Path.Combine(folder, "phrases", $"{name}.json")));
    }

    internal static bool IsJapanese(string text) => text.AsSpan().ContainsAnyInRange('\u3041', '\u30FF');

    // Signs that are also letters or digits become pictures only when the text asks for it.
    internal static bool IsPicture(ReadOnlySpan<char> cluster) =>
        cluster[0] is >= '\uD83C' and <= '\uD83E' || cluster.ContainsAny('\uFE0F', '\u20E3');

    public void Dispose()
    {
        foreach (var face in faces.Values)
            if (face.IsValueCreated) face.Value?.Dispose();
        faces.Clear();
    }
}
