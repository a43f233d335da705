using System.Text.Json;

namespace Zeza.Engine;

/// <summary>The clips of a run by name: files of the content folder, and spoken lines.</summary>
public sealed class Sounds
{
    const string Spoken = "voice:";

    readonly StageOptions options;
    readonly Dictionary<string, WeakReference<Clip>> loaded = [];
    readonly Lazy<Dictionary<string, Speaker>> speakers;

    internal Sounds(StageOptions options)
    {
        this.options = options;
        speakers = new(ReadSpeakers);
    }

    /// <summary>What a text key says in the player's language; the game sets it.</summary>
    public Func<string, string> TextOf { get; set; } = key => key;

    /// <summary>
    /// A sound file by its path in the content folder; "voice:KEY" is the murmured text of a key, "voice:KEY@pell" the same
    /// from one of the speakers in "sound/speakers.json".
    /// </summary>
    public Clip Load(string name)
    {
        lock (loaded)
        {
            if (loaded.TryGetValue(name, out var known) && known.TryGetTarget(out var clip))
                return clip;
            clip = name.StartsWith(Spoken, StringComparison.Ordinal) ? Voice(name[Spoken.Length..]) : Clip.Load(Path.Combine(options.ContentFolder, name));
            loaded[name] = new(clip);
            return clip;
        }
    }

    Clip Voice(string line)
    {
        var (key, who) = line.Split('@') is [var before, var after] ? (before, after) : (line, "");
        var speaker = speakers.Value.GetValueOrDefault(who);
        if (speaker is null && who != "")
            Log.Error($"{Spoken}{line}: nobody is called {who}");
        return Clip.Voice(() => TextOf(key), speaker ?? new Speaker());
    }

    Dictionary<string, Speaker> ReadSpeakers()
    {
        string file = Path.Combine(options.ContentFolder, "sound", "speakers.json");
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, Speaker>>(File.ReadAllText(file)) ?? [] : [];
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            Log.Error($"{file}: {e.Message}");
            return [];
        }
    }
}
