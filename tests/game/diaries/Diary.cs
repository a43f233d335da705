using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Orun_Plix;
using Zeza.Engine;
using Zeza.Tools;

namespace Zeza.Tests;

/// <summary>Does what the lines of a file say that begin with ">", and compares what a player sees and hears after each of them with what the file tells below it.</summary>
/// <param name="name">The file's, without its ending.</param>
/// <param name="keeps">Whether it also tells what has changed in the player's files, and which events were logged.</param>
/// <param name="exchange">If it also tells what the game has asked its server.</param>
/// <param name="closely">Whether it also tells of each move, and where every piece lies.</param>
sealed partial class Diary(string name, bool keeps = false, Exchange? exchange = null, bool closely = false)
{
    readonly string file = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "game", "diaries", $"{name}.diary");
    readonly Teller teller = new(closely);
    readonly Pieces pieces = new();
    readonly Dictionary<string, SortedDictionary<string, string>> before = []; // by the player's folder
    readonly Dictionary<string, (byte[] Bytes, List<(string Name, string Value)> Values)> files = [];
    readonly Dictionary<string, string> numbers = [];
    HashSet<string> playing = [];
    Stage? stage;

    string Player => stage!.Options.DataFolder;

    /// <param name="now">The stage, which a restart replaces.</param>
    public void Compare(Func<Stage> now, Action<string> act)
    {
        string[] known = File.ReadAllLines(file);
        SitDown(now());
        List<string> written = [.. teller.Tell().Select(Number), .. closely ? pieces.Changes(stage!) : []];
        before[Player] = Kept();
        exchange?.TakeAsked();
        TakeEvents();
        foreach (string step in known.Where(line => line.StartsWith('>')))
        {
            written.Add(step);
            teller.Begin();
            try { act(step[1..].Trim()); }
            catch (StepException e) { written.Add($"  can't {e.Message}"); }
            SitDown(now());
            var kept = Kept();
            var last = before.GetValueOrDefault(Player, kept); // of a new player only what he sees
            before[Player] = kept;
            written.AddRange(teller.Tell().Select(Number));
            if (closely) written.AddRange(pieces.Changes(stage!));
            written.AddRange(Playing());
            written.AddRange(Asked());
            written.AddRange(kept.Where(value => last.GetValueOrDefault(value.Key, "") != value.Value).Select(value => Number($"  saved {value.Key} = {value.Value}")));
            written.AddRange(last.Keys.Where(key => !kept.ContainsKey(key)).Select(key => $"  saved {key} no more"));
            written.AddRange(TakeEvents().Select(Number));
        }
        written.Add(teller.Background);
        if (written.SequenceEqual(known)) return;
        string found = Path.Combine(Directory.CreateTempSubdirectory("zeza-diary-").FullName, Path.GetFileName(file));
        File.WriteAllLines(found, written);
        int line = written.Zip(known).TakeWhile(pair => pair.First == pair.Second).Count();
        string after = written.Take(line + 1).LastOrDefault(text => text.StartsWith('>'), "> nothing");
        Assert.Fail($"After \"{after}\" it differs: {written.ElementAtOrDefault(line)} instead of {known.ElementAtOrDefault(line)}. If what is new in {found} is right, put it in place of {file}.");
    }

    // What is asked at the same time arrives in any order.
    IEnumerable<string> Asked() => (exchange?.TakeAsked() ?? [])
        .OrderBy(asked => Invented().Replace(asked, "#"), StringComparer.Ordinal)
        .ThenBy(asked => Invented().Replace(asked, invented => numbers.GetValueOrDefault(invented.Value, "")), StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering))
        .Select(asked => Number($"  asked {asked}")).Distinct();

    void SitDown(Stage now)
    {
        if (stage == now) return;
        stage = now;
        teller.SitDown(stage);
        stage.Saving += teller.Watch; // each frame is saved before it is seen
    }

    /// <summary>What goes on all the time and has just begun.</summary>
    IEnumerable<string> Playing()
    {
        var before = playing;
        playing = [.. stage!.Mixer.Playing.Where(sound => sound.Loop && stage.Mixer.LevelOf(sound.Group) > 0).Select(teller.NameOf)];
        return playing.Except(before).Order(StringComparer.Ordinal).Select(sound => $"  plays {sound}");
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
            if (name is "preferences.LastPoster" or "preferences.cloud.key") return; // posters come while the player does something else, and keys are drawn
            if (node is JsonObject members) foreach (var (key, value) in members) Read(value, $"{name}.{key}");
            else if (node is JsonArray list) foreach (var (index, value) in list.Index()) Read(value, $"{name}[{index}]");
            else if (node?.ToJsonString(RecordJson.Options) is { } text and not ("0" or "false" or "\"\"") && (exchange is not null || !Varying().IsMatch(text))) values.Add((name, text));
        }
    }
}
