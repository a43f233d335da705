using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zeza.Engine;

/// <summary>Small values kept on this device by name, in one file of the data folder.</summary>
public sealed class Prefs
{
    public const string FileName = "preferences.json";

    readonly Stage stage;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    bool changed;

    internal Prefs(Stage stage)
    {
        this.stage = stage;
        File = Path.Combine(stage.Options.DataFolder, FileName);
        Read();
    }

    public string File { get; }

    /// <summary>Reads the file; what was set before stays. While another program holds it there are no values, and none is written.</summary>
    public void Read()
    {
        changed = values.Count > 0;
        try
        {
            foreach (var (key, value) in stage.Files.Read(File, Parse) ?? []) values.TryAdd(key, value);
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{File} can't be read: {e.Message}");
        }
    }

    static Dictionary<string, string> Parse(ReadOnlyMemory<byte> text) =>
        JsonSerializer.Deserialize(text.Span, PrefsJson.Default.DictionaryStringString) ?? throw new JsonException("The file holds no values.");

    public bool Has(string key) => values.ContainsKey(key);

    public string Text(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);

    public int Int(string key, int otherwise = 0) =>
        int.TryParse(Text(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out string? old) && old == value) return;
        values[key] = value;
        changed = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Delete(string key)
    {
        if (values.Remove(key)) changed = true;
    }

    /// <summary>Deletes all whose names begin so.</summary>
    public void DeleteAll(string beginning)
    {
        foreach (string key in values.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal)).ToArray()) Delete(key);
    }

    /// <summary>Writes what has changed; the stage does so in each frame.</summary>
    public void Save()
    {
        if (!changed) return;
        changed = false;
        stage.Files.Write(File, JsonSerializer.SerializeToUtf8Bytes(values, PrefsJson.Default.SortedDictionaryStringString), e => Log.Error($"{File} can't be written: {e.Message}"));
    }
}

[JsonSerializable(typeof(Dictionary<string, string>))]
[JsonSerializable(typeof(SortedDictionary<string, string>))]
sealed partial class PrefsJson : JsonSerializerContext;
