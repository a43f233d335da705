using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Does what the lines of a file say that begin with ">", and compares what a player sees and hears after each of them with what the file tells below it.</summary>
/// <param name="name">The file's, without its ending.</param>
/// <param name="keeps">Whether it also tells what has changed in the player's files, and which events were logged.</param>
/// <param name="exchange">If it also tells what the game has asked its server.</param>
/// <param name="closely">Whether it also tells of each move, and where every piece lies.</param>
sealed partial class Diary(string name, bool keeps = false, Exchange? exchange = null, bool closely = false)
{
    readonly string file = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "game", "diaries", $"{name}.diary");
    readonly HashSet<Playback> heard = [];
    readonly List<string> sounds = [];
    readonly Dictionary<string, (SortedDictionary<string, string> Seen, SortedDictionary<string, string> Kept)> before = []; // by the player's folder
    readonly Dictionary<string, (byte[] Bytes, List<(string Name, string Value)> Values)> files = [];
    readonly Dictionary<string, string> numbers = [];
    Stage? stage;

    string Player => stage!.Options.DataFolder;

    /// <param name="now">The stage, which a restart replaces.</param>
    public void Compare(Func<Stage> now, Action<string> act)
    {
        string[] known = File.ReadAllLines(file);
        List<string> written = [];
        Listen(now());
        heard.UnionWith(now().Mixer.Playing);
        before[Player] = (Seen(), Kept());
        foreach (var scene in now().Scenes.Open) Know(scene);
        exchange?.TakeAsked();
        TakeEvents();
        foreach (string step in known.Where(line => line.StartsWith('>')))
        {
            if (step.Split(' ') is [_, "look", .. var things])
            {
                written.AddRange([step, .. Places(things)]);
                continue;
            }
            sounds.Clear();
            written.Add(step);
            try { act(step[1..].Trim()); }
            catch (StepException e) { written.Add($"  can't {e.Message}"); }
            Listen(now());
            var (seen, kept) = (Seen(), Kept());
            var last = before.GetValueOrDefault(Player, ([], kept)); // of a new player only what he sees
            before[Player] = (seen, kept);
            written.AddRange(Changes(last.Seen, seen).Select(Number));
            written.AddRange(closely ? [.. Lying(), .. Moves()] : Poses());
            written.AddRange(sounds.CountBy(sound => sound).OrderBy(sound => sound.Key, StringComparer.Ordinal).Select(sound => $"  heard {sound.Key}{(closely ? Times(sound.Value) : "")}"));
            if (closely) written.AddRange(Playing());
            written.AddRange(Asked());
            written.AddRange(kept.Where(value => last.Kept.GetValueOrDefault(value.Key, "") != value.Value).Select(value => Number($"  saved {value.Key} = {value.Value}")));
            written.AddRange(last.Kept.Keys.Where(key => !kept.ContainsKey(key)).Select(key => $"  saved {key} no more"));
            written.AddRange(TakeEvents().Select(Number));
        }
        if (written.SequenceEqual(known)) return;
        string found = Path.Combine(Directory.CreateTempSubdirectory("zeza-diary-").FullName, Path.GetFileName(file));
        File.WriteAllLines(found, written);
        int line = written.Zip(known).TakeWhile(pair => pair.First == pair.Second).Count();
        string after = written.Take(line + 1).Last(text => text.StartsWith('>'));
        Assert.Fail($"After \"{after}\" it differs: {written.ElementAtOrDefault(line)} instead of {known.ElementAtOrDefault(line)}. If what is new in {found} is right, put it in place of {file}.");
    }

    // What is asked at the same time arrives in any order.
    IEnumerable<string> Asked() => (exchange?.TakeAsked() ?? [])
        .OrderBy(asked => Invented().Replace(asked, "#"), StringComparer.Ordinal)
        .ThenBy(asked => Invented().Replace(asked, invented => numbers.GetValueOrDefault(invented.Value, "")), StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering))
        .Select(asked => Number($"  asked {asked}")).Distinct();

    // Each frame is saved before it is seen.
    void Listen(Stage now)
    {
        if (stage == now) return;
        stage = now;
        KnowScenes();
        stage.Saving += () =>
        {
            if (closely) LookClosely();
            else Glance();
            foreach (var sound in now.Mixer.Playing)
                if (now.Mixer.LevelOf(sound.Group) > 0 && heard.Add(sound)) sounds.Add($"{Path.GetFileName(sound.Clip.Name)}{(sound.Loop ? " again and again" : closely ? LoudnessOf(sound) : "")}");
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
        var lists = stage!.Find.All<ReusingList>().Select(list => list.View?.Content).ToHashSet();
        shown.Clear();
        foreach (var scene in stage.Scenes.Open) See(scene.Roots, "", 1, inList: false);
        return seen;

        // The rows of a list have one name, and so have players who stand side by side in one: all but the first are told with their number.
        void See(IEnumerable<SceneObject> things, string within, float alpha, bool inList)
        {
            var named = new Dictionary<string, int>();
            foreach (var thing in things)
            {
                int number = named[thing.Name] = named.GetValueOrDefault(thing.Name) + 1;
                if (!thing.Shown || alpha * thing.Alpha <= 0.05f) continue;
                string name = within + thing.Name + (number > 1 && inList ? $" {number}" : "");
                if (seen.TryAdd(name, LookOf(thing))) shown[name] = thing;
                See(thing.Children, name + "/", alpha * thing.Alpha, inList || lists.Contains(thing));
            }
        }
    }

    static string LookOf(SceneObject thing)
    {
        string?[] looks =
        [
            thing.Get<Label>() is { Text.Length: > 0 } label ? $"\"{label.Text.ReplaceLineEndings(" ")}\"" : null,
            Path.GetFileName(thing.Get<Picture>()?.Image?.Name), thing.Get<Widget>() is { Usable: false } ? "(off)" : null,
            thing.Get<Picture>() is { Image: not null, Glow: not null } ? "glows" : null
        ];
        return string.Join(' ', looks.OfType<string>());
    }

    static float OpacityOf(SceneObject thing)
    {
        float alpha = 1;
        for (var at = thing; at is not null; at = at.Parent) alpha *= at.Alpha;
        return alpha;
    }

    // What the server invents, the names of downloads, which tell what is in them, and where a hand has left a knob.
    [GeneratedRegex(@"^""([0-9a-f]{16,}|Player \d+)""$|^-?\d+\.\d{3}")]
    private static partial Regex Varying();

    // Ids, and the machine's own time.
    [GeneratedRegex(@"(?<![0-9a-f])[0-9a-f]{16,}(?![0-9a-f])|Player \d{6}|\d{4}-\d\d-\d\dT[\d:.]+Z|\d\d\.\d\d\.\d{4} [\d:]+|\d\d:\d\d [AP]M")]
    private static partial Regex Invented();

    /// <summary>Calls what is another each time by its turn, so that the same one is known again.</summary>
    string Number(string line) => exchange is null ? line : Invented().Replace(line, invented =>
        invented.Value.Any(c => c is ':' or '.') ? "now" : numbers.TryGetValue(invented.Value, out var known) ? known : numbers[invented.Value] = $"#{numbers.Count + 1}");

    /// <summary>Each value in the player's files, unless it is as good as none.</summary>
    SortedDictionary<string, string> Kept()
    {
        var kept = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (!keeps) return kept;
        foreach (string path in KeptFile.In(Player).Concat(KeptFile.In(Path.Combine(Player, "Earned Coins"))))
        {
            if (KeptFile.Glimpse(path, bytes => bytes.ToArray()) is not { } bytes) continue;
            if (!files.TryGetValue(path, out var file) || !bytes.SequenceEqual(file.Bytes)) files[path] = file = (bytes, ValuesIn(path)); // Most steps change none.
            foreach (var (name, value) in file.Values) kept[name] = value;
        }
        return kept;
    }

    /// <summary>The events that were logged since it was asked last, without their time.</summary>
    List<string> TakeEvents()
    {
        string log = Path.Combine(Player, "events.log");
        if (!keeps || !File.Exists(log)) return [];
        var events = File.ReadAllLines(log).Select(line => JsonNode.Parse(line)!.AsObject().Skip(1).Select(field => $"{field.Value}"));
        File.Delete(log);
        return [.. events.Select(values => $"  event {string.Join(' ', values.Distinct())}")];
    }

    List<(string Name, string Value)> ValuesIn(string path)
    {
        List<(string, string)> values = [];
        Read(RecordFile.Glimpse<JsonNode>(path) ?? KeptFile.Glimpse(path, text => JsonNode.Parse(text.Span)!), Path.GetFileNameWithoutExtension(path));
        return values;

        void Read(JsonNode? node, string name)
        {
            if (name == "preferences.LastPoster") return; // posters come while the player does something else
            if (node is JsonObject members) foreach (var (key, value) in members) Read(value, $"{name}.{key}");
            else if (node is JsonArray list) foreach (var (index, value) in list.Index()) Read(value, $"{name}[{index}]");
            else if (node?.ToJsonString(RecordJson.Options) is { } text and not ("0" or "false" or "\"\"") && (exchange is not null || !Varying().IsMatch(text))) values.Add((name, text));
        }
    }
}
