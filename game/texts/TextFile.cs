using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The files that texts are kept in: a folder holds one for each language, with a line for each key. ENGLISH.json is complete.</summary>
public static class TextFile
{
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string NameOf(Languages language) => language + ".json";

    /// <summary>The folders of the texts that are always at hand, one for each subject.</summary>
    public static IEnumerable<string> SharedFolders(string contentFolder) =>
        Path.GetFullPath(Path.Combine(contentFolder, "texts")) is var texts && Directory.Exists(texts) ? Directory.GetDirectories(texts).Order(StringComparer.Ordinal) : [];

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

    internal static Dictionary<string, string> Parse(string path) => Parse(File.ReadAllBytes(path));

    internal static Dictionary<string, string> Parse(byte[] file) => JsonSerializer.Deserialize(file, TextsJson.Default.DictionaryStringString) ?? [];
}

[JsonSourceGenerationOptions(AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip)]
[JsonSerializable(typeof(Dictionary<string, string>))]
sealed partial class TextsJson : JsonSerializerContext;
