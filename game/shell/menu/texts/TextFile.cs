using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The files that texts are kept in: a folder holds one for each language, with a line for each key. ENGLISH.json is complete.</summary>
public static partial class TextFile
{
    static readonly JsonSerializerOptions lenient = new() { AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip };

    static readonly JsonSerializerOptions readable = new() { WriteIndented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string NameOf(Languages language) => language + ".json";

    /// <summary>The texts of a file by their keys; none, with a line in the log, if it can't be read.</summary>
    public static Dictionary<string, string> Read(string path)
    {
        try { return Parse(path); }
        catch (Exception e) when (e is JsonException or IOException)
        {
            Log.Error($"{path}: {e.Message}");
            return [];
        }
    }

    /// <summary>The texts of a folder in a language; none, if it has no file for it.</summary>
    public static Dictionary<string, string> Read(string folder, Languages language) =>
        Path.Combine(folder, NameOf(language)) is var path && File.Exists(path) ? Read(path) : [];

    /// <summary>Writes the file of a language, without the texts that are empty.</summary>
    public static void Write(string folder, Languages language, IReadOnlyDictionary<string, string> texts)
    {
        Directory.CreateDirectory(folder);
        var said = texts.Where(t => t.Value != "").ToDictionary();
        File.WriteAllText(Path.Combine(folder, NameOf(language)), JsonSerializer.Serialize(said, readable) + "\n");
    }

    static Dictionary<string, string> Parse(string path) => JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path), lenient) ?? [];

    /// <summary>Tells what is wrong in the texts below a folder, and what is only missing and will be shown in English.</summary>
    public static IEnumerable<(string Line, bool IsFault)> Check(string contentFolder)
    {
        foreach (string english in Directory.EnumerateFiles(contentFolder, NameOf(Languages.ENGLISH), SearchOption.AllDirectories).Order())
        {
            var texts = Read(english);
            foreach (var language in Enum.GetValues<Languages>())
            {
                string file = Path.Combine(Path.GetDirectoryName(english)!, NameOf(language)), shown = Path.GetRelativePath(Path.Combine(contentFolder, ".."), file);
                var translated = new Dictionary<string, string>();
                string? unreadable = null;
                try { if (File.Exists(file)) translated = Parse(file); }
                catch (JsonException e) { unreadable = e.Message; }
                if (unreadable is not null) yield return ($"{shown}: {unreadable}", true);
                else if (Name(texts.Keys.Where(key => translated.GetValueOrDefault(key, "") == "")) is { } missing) yield return ($"{shown}: not translated: {missing}", false);
                if (Name(translated.Keys.Except(texts.Keys)) is { } unknown) yield return ($"{shown}: not in English: {unknown}", true);
                if (Name(translated.Where(t => t.Value != "" && !Places(t.Value).SetEquals(Places(texts.GetValueOrDefault(t.Key, t.Value)))).Select(t => t.Key)) is { } different)
                    yield return ($"{shown}: other places for values than in English: {different}", true);
            }
        }
    }

    static string? Name(IEnumerable<string> keys)
    {
        const int shown = 5;
        string[] all = [.. keys];
        return all.Length == 0 ? null : string.Join(", ", all.Take(shown)) + (all.Length > shown ? $" and {all.Length - shown} more" : "");
    }

    static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();
}
