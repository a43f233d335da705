using System.Text.Json;

namespace Zeza.Engine;

/// <summary>The clips of a run by name: files of the content folder, and spoken lines.</summary>
public sealed class Sounds
{
    const string Spoken = "voice:";

    readonly StageOptions options;
    readonly Dictionary<(string Name, Speaker? Who), WeakReference<Clip>> loaded = [];
    readonly Dictionary<string, Dictionary<string, Speaker>> speakers = [];

    internal Sounds(StageOptions options) => this.options = options;

    /// <summary>What a text key says in the player's language; the game sets it.</summary>
    public Func<string, string> TextOf { get; set; } = key => key;

    /// <summary>
    /// A sound file by its path in the content folder; "voice:KEY" is the murmured text of a key, "voice:KEY@pell" the same
    /// from one of the speakers in "sound/speakers.json".
    /// </summary>
    /// <param name="sceneFolder">Where a scene has a "speakers.json" of its own, which is asked first.</param>
    public Clip Load(string name, string? sceneFolder = null)
    {
        Speaker? who;
        lock (speakers) who = name.StartsWith(Spoken, StringComparison.Ordinal) ? SpeakerOf(name, sceneFolder) : null;
        if (Known() is { } known) return known;
        // A scene asks for all of its sounds at once: nobody waits here for the file of another one.
        var made = who is null ? Clip.Load(Path.Combine(options.ContentFolder, name)) : Voice(name[Spoken.Length..].Split('@')[0], who);
        lock (loaded)
        {
            if (Known() is { } same) return same;
            loaded[(name, who)] = new(made);
            return made;
        }

        Clip? Known()
        {
            lock (loaded) return loaded.TryGetValue((name, who), out var clip) && clip.TryGetTarget(out var there) ? there : null;
        }
    }

    Clip Voice(string key, Speaker who) => Clip.Voice(() => TextOf(key), who);

    Speaker SpeakerOf(string line, string? sceneFolder)
    {
        if (line.Split('@') is not [_, var who] || who == "") return new Speaker();
        foreach (string folder in new[] { sceneFolder, Path.Combine(options.ContentFolder, "sound") }.OfType<string>())
        {
            if (!speakers.TryGetValue(folder, out var cast)) speakers[folder] = cast = ReadSpeakers(folder);
            if (cast.TryGetValue(who, out var speaker)) return speaker;
        }
        Log.Error($"{line}: nobody is called {who}");
        return new Speaker();
    }

    static Dictionary<string, Speaker> ReadSpeakers(string folder)
    {
        string file = Path.Combine(folder, "speakers.json");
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
