using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Does what the lines of a file say that begin with ">", and compares what a player sees and hears after each of them with what the file tells below it.</summary>
/// <param name="name">The file's, without its ending.</param>
/// <param name="keeps">Whether it also tells what has changed in the player's files.</param>
sealed partial class Diary(string name, bool keeps = false)
{
    readonly string file = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "game", "diaries", $"{name}.diary");
    readonly HashSet<Playback> heard = [];
    readonly List<string> sounds = [];
    Stage? stage;

    /// <param name="now">The stage, which a restart replaces.</param>
    public void Compare(Func<Stage> now, Action<string> act)
    {
        string[] known = File.ReadAllLines(file);
        List<string> written = [];
        Listen(now());
        heard.UnionWith(now().Mixer.Playing);
        var (seen, kept) = (Seen(), Kept());
        foreach (string step in known.Where(line => line.StartsWith('>')))
        {
            if (step.Split(' ') is [_, "look", .. var things])
            {
                written.AddRange([step, .. Places(things)]);
                continue;
            }
            sounds.Clear();
            act(step[1..].Trim());
            Listen(now());
            written.Add(step);
            var before = (seen, kept);
            (seen, kept) = (Seen(), Kept());
            written.AddRange(Changes(before.seen, seen));
            written.AddRange(sounds.Distinct().Order(StringComparer.Ordinal).Select(sound => $"  heard {sound}"));
            written.AddRange(kept.Where(value => before.kept.GetValueOrDefault(value.Key, "") != value.Value).Select(value => $"  saved {value.Key} = {value.Value}"));
            written.AddRange(before.kept.Keys.Where(key => !kept.ContainsKey(key)).Select(key => $"  saved {key} no more"));
        }
        if (written.SequenceEqual(known)) return;
        string found = Path.Combine(Directory.CreateTempSubdirectory("zeza-diary-").FullName, Path.GetFileName(file));
        File.WriteAllLines(found, written);
        int line = written.Zip(known).TakeWhile(pair => pair.First == pair.Second).Count();
        string after = written.Take(line + 1).Last(text => text.StartsWith('>'));
        Assert.Fail($"After \"{after}\" it differs: {written.ElementAtOrDefault(line)} instead of {known.ElementAtOrDefault(line)}. If what is new in {found} is right, put it in place of {file}.");
    }

    // Each frame is saved before it is seen.
    void Listen(Stage now)
    {
        if (stage == now) return;
        stage = now;
        stage.Saving += () =>
        {
            foreach (var sound in now.Mixer.Playing)
                if (now.Mixer.LevelOf(sound.Group) > 0 && heard.Add(sound)) sounds.Add($"{Path.GetFileName(sound.Clip.Name)}{(sound.Loop ? " again and again" : "")}");
        };
    }

    static IEnumerable<string> Changes(SortedDictionary<string, string> before, SortedDictionary<string, string> now)
    {
        foreach (string thing in before.Keys)
            if (!now.ContainsKey(thing) && !IsWithin(thing, before, now)) yield return $"  gone  {thing}";
        foreach (var (thing, look) in now)
            if (!before.TryGetValue(thing, out string? was) ? !IsWithin(thing, now, before) || look.Contains('"') : was != look)
                yield return $"  {(was is null ? "seen" : "now ")}  {thing} {look}".TrimEnd();
    }

    /// <summary>Whether what it lies in has come or gone with it: of a page that opens only the texts are told.</summary>
    static bool IsWithin(string thing, SortedDictionary<string, string> there, SortedDictionary<string, string> notThere) =>
        thing.LastIndexOf('/') is > 0 and var end && there.ContainsKey(thing[..end]) && !notThere.ContainsKey(thing[..end]);

    /// <summary>What can be seen by its place in the scene: texts as they are written, pictures by their names, and whether a key can be used.</summary>
    SortedDictionary<string, string> Seen()
    {
        var seen = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var thing in stage!.Scenes.Open.SelectMany(scene => scene.Objects()).Where(thing => thing.ShownInScene && IsOpaque(thing)))
            seen.TryAdd(NameOf(thing), LookOf(thing));
        return seen;
    }

    static string LookOf(SceneObject thing)
    {
        string?[] looks =
        [
            thing.Get<Label>() is { Text.Length: > 0 } label ? $"\"{label.Text.ReplaceLineEndings(" ")}\"" : null,
            Path.GetFileName(thing.Get<Picture>()?.Image?.Name), thing.Get<Widget>() is { Usable: false } ? "(off)" : null
        ];
        return string.Join(' ', looks.OfType<string>());
    }

    static bool IsOpaque(SceneObject thing)
    {
        float alpha = 1;
        for (var at = thing; at is not null; at = at.Parent) alpha *= at.Alpha;
        return alpha > 0.05f;
    }

    static string NameOf(SceneObject thing) => thing.Parent is { } parent ? $"{NameOf(parent)}/{thing.Name}" : thing.Name;

    // What the server invents, the names of downloads, which tell what is in them, and where a hand has left a knob.
    [GeneratedRegex(@"^""([0-9a-f]{16,}|Player \d+)""$|^-?\d+\.\d{3}")]
    private static partial Regex Varying();

    /// <summary>Each value in the player's files, unless it is as good as none.</summary>
    SortedDictionary<string, string> Kept()
    {
        var kept = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (!keeps) return kept;
        string folder = stage!.Options.DataFolder;
        foreach (string path in KeptFile.In(folder).Concat(KeptFile.In(Path.Combine(folder, "Earned Coins"))))
            Read(RecordFile.Glimpse<JsonNode>(path) ?? KeptFile.Glimpse(path, text => JsonNode.Parse(text.Span)!), Path.GetFileNameWithoutExtension(path));
        return kept;

        void Read(JsonNode? node, string name)
        {
            if (name == "preferences.LastPoster") return; // posters come while the player does something else
            if (node is JsonObject values) foreach (var (key, value) in values) Read(value, $"{name}.{key}");
            else if (node is JsonArray list) foreach (var (index, value) in list.Index()) Read(value, $"{name}[{index}]");
            else if (node?.ToJsonString(RecordJson.Options) is { } text and not ("0" or "false" or "\"\"") && !Varying().IsMatch(text)) kept[name] = text;
        }
    }
}
