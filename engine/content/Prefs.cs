using System.Globalization;
using System.Text.Json;

namespace Zeza.Engine;

/// <summary>Small values kept on this device by name, in one file of the data folder.</summary>
public sealed class Prefs
{
    readonly string file;
    readonly SortedDictionary<string, string> values;
    bool changed;

    internal Prefs(string folder)
    {
        file = Path.Combine(folder, "preferences.json");
        values = Read(file);
    }

    static SortedDictionary<string, string> Read(string file)
    {
        try
        {
            if (File.Exists(file)) return new(JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? [], StringComparer.Ordinal);
        }
        catch (Exception e) when (e is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be read, its values begin anew: {e.Message}");
            File.Move(file, file + ".damaged", overwrite: true);
        }
        return new(StringComparer.Ordinal);
    }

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

    public void Delete(string key) => changed |= values.Remove(key);

    /// <summary>Writes what has changed; the stage does so in each frame.</summary>
    public void Save()
    {
        if (!changed) return;
        changed = false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file + ".new", JsonSerializer.Serialize(values));
            File.Move(file + ".new", file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be written: {e.Message}");
        }
    }
}
