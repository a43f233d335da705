using System.Globalization;
using System.Text.Json;

namespace Zeza.Engine;

/// <summary>Small values kept on this device by name, in one file of the data folder.</summary>
public sealed class Prefs
{
    const float RetrySeconds = 1;

    readonly Stage stage;
    readonly string file;
    readonly SortedDictionary<string, string> values;
    bool changed, refused;
    double nextTry;

    internal Prefs(Stage stage)
    {
        this.stage = stage;
        file = Path.Combine(stage.Options.DataFolder, "preferences.json");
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
            PutAside(file);
        }
        return new(StringComparer.Ordinal);
    }

    // The next save would wipe it.
    static void PutAside(string file)
    {
        try
        {
            File.Move(file, file + ".damaged", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{file} can't be put aside either: {e.Message}");
        }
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

    /// <summary>Writes what has changed; the stage does so in each frame. What the disk doesn't take is tried again a little later.</summary>
    public void Save()
    {
        if (!changed || refused && stage.Time.RealNow < nextTry && !stage.Quitting) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file + ".new", JsonSerializer.Serialize(values));
            File.Move(file + ".new", file, overwrite: true);
            changed = refused = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!refused) Log.Error($"{file} can't be written: {e.Message}");
            (refused, nextTry) = (true, stage.Time.RealNow + RetrySeconds);
        }
    }
}
