using System.Text.Json;
using System.Text.Json.Nodes;
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>What a walk's player sees and hears after each of his deeds, what is saved of it, and where the lamp would lead him: only what has changed since he last saw it, and nothing that goes by its own clock.</summary>
internal sealed partial class WalkDiary
{
    const int FramesAGlance = 12, GlancesOfRest = 6, GlancesToTell = 5, IfSeen = 0, Text = 1, Size = 4;

    // What follows from other fields, and what hints keep for themselves.
    static readonly string[] unread =
    [
        "MakesSense", "currentLevelName", "currentObjectCount", "currentLevelProgress", "completedHints", "linkedHints", "closedHints",
        "completedAnimationsID", "JSONCompletedAnimationTypesID", "JSONCollectedInventoryID", "JSONCollectableObjectLifeTime",
    ];

    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true };

    readonly Dictionary<string, Look> known = [];
    readonly HashSet<(string Thing, int Part)> restless = [];
    readonly List<Entry> entries = [new("opens the level")];
    readonly HashSet<Playback> heard = [];
    readonly SortedSet<string> background = new(StringComparer.Ordinal);
    readonly HashSet<string> passing = [], shown = [];
    readonly Queue<Dictionary<string, Look>> lately = [];
    readonly Dictionary<string, int> lasting = []; // for so many glances each has looked the same
    HashSet<SceneObject> passedOver = [];
    Rounds rounds = new([]);
    HashSet<string> soundsOfRounds = [];
    Dictionary<string, Look> now = [], before = [];
    List<string> kept = [];
    Sitting? sitting;
    SceneObject? remark; // Goes by itself, but only once it was read: that is told.
    int frames;
    bool asks;

    /// <summary>A deed and what came of it.</summary>
    sealed record Entry(string Deed)
    {
        public bool LooksOn => Deed.EndsWith(Walker.LooksOn, StringComparison.Ordinal);
        public List<(string Thing, int Part, string Look)> Looks { get; } = [];
        public SortedSet<string> Sounds { get; } = new(StringComparer.Ordinal);
        public List<(string Thing, string Way, float Seconds)> Moves { get; } = [];
        public List<string> Changes { get; } = [];
    }

    /// <summary>The diary, when the level is over.</summary>
    /// <param name="deeds">How those end of which it tells, if not of all.</param>
    public List<string> Finish(string deeds = "")
    {
        Tell();
        var told = entries.Where(entry => entry.Deed.EndsWith(deeds, StringComparison.Ordinal)).Select(entry => (entry.LooksOn, Lines: LinesOf(entry).ToList()));
        return [.. told.Where(entry => !entry.LooksOn || entry.Lines.Count > 1).SelectMany(entry => entry.Lines), $"heard in the background: {string.Join(", ", background)}"];
    }

    /// <summary>Notes how everything lies in the scene's file, before any script has touched it.</summary>
    public void Know(Scene scene)
    {
        foreach (var thing in scene.Objects()) known.TryAdd(thing.Path, Look.Of(thing) with { Rests = false });
    }

    /// <summary>To be called after each frame.</summary>
    public void Watch(Sitting player)
    {
        if (sitting != player) SitDown(player);
        foreach (var sound in player.Stage.Mixer.Playing.Where(heard.Add))
        {
            string name = Path.GetFileNameWithoutExtension(sound.Clip.Name);
            if (sound.Group is SoundGroup.Music or SoundGroup.Ambience || soundsOfRounds.Contains(name)) background.Add(name);
            else if (!asks) entries[^1].Sounds.Add(name);
        }
        if (frames % FramesALook == 0)
        {
            rounds = new Rounds(player.All<Animator>());
            LookClosely();
        }
        if (frames++ % FramesAGlance != 0) return;
        (before, now) = (now, []);
        lately.Enqueue(before);
        if (lately.Count > GlancesOfRest) lately.Dequeue();
        foreach (var root in player.Stage.Scenes.Open.SelectMany(scene => scene.Roots)) See(root, root.Name);
        if (!asks) Remember();
    }

    /// <summary>Whatever has changed lately, although nobody has done anything for a while, does so by itself.</summary>
    public void Rest()
    {
        foreach (var earlier in lately)
            foreach (var (thing, look) in now)
                if (thing != remark?.Path && earlier.TryGetValue(thing, out var was) && was != look) restless.UnionWith(Differences(was, look).Select(part => (thing, part.Part)));
        Stir();
    }

    /// <summary>From now until his next deed the player only asks what to do.</summary>
    public void Ask()
    {
        Tell();
        asks = true;
    }

    public void Begin(string deed)
    {
        if (!asks) Tell();
        Moves();
        (asks, frames) = (false, 0);
        entries.Add(new Entry(deed));
    }

    /// <summary>Notes how long after the last deed the level hears of a game's end.</summary>
    public void Over(string game) => entries[^1].Changes.Add(FormattableString.Invariant($"over {game} after {frames / 60f:0.0} s"));

    // Hints, prices and the frames of close-ups are the same in all levels.
    void SitDown(Sitting player)
    {
        (sitting, now, before) = (player, [], []);
        lately.Clear();
        var (hub, guide) = (player.Hub, player.Hub.BaseHintManager!);
        remark = hub.AlphaTextManager?.AlphaTextObject;
        SceneObject?[] all =
        [
            guide.HintGameObject, guide.HandGameObject, guide.HintButton?.Object, hub.InventoryManager?.Object, hub.MainContainerLevelManager.HintCountButton.CountText?.Object,
            hub.ZoomShotManager.ZoomShotFramePanel.framePanel, hub.ZoomShotManager.ZoomShotFramePanel.backgroundBlurPanel, .. SlipTag.Slips(player.Stage),
        ];
        passedOver = [.. all.OfType<SceneObject>()];
        soundsOfRounds = Rounds.SoundsOf(player.All<Animator>(), player.All<SoundSource>());
        WatchClosely();
        foreach (var thing in passedOver) known.Remove(thing.Path);
        restless.UnionWith(hub.BGs.Select(room => (room.Path, Size)));
    }

    void See(SceneObject thing, string path)
    {
        if (passedOver.Contains(thing)) return;
        var look = rounds.LookOf(thing, known.GetValueOrDefault(path, Look.Plain));
        if (!now.TryAdd(path, look) || !look.Seen) return;
        foreach (var child in thing.Children) See(child, $"{path}/{child.Name}");
    }

    /// <summary>Notes texts as they come, what stays for a while as it is, and what may be gone before the next deed.</summary>
    void Remember()
    {
        foreach (var (thing, look) in now)
        {
            if (!look.Seen || !before.TryGetValue(thing, out var was) || !was.Seen) continue;
            bool isKnown = known.TryGetValue(thing, out var last);
            if (!last.Seen && passing.Add(thing) && (look.Image != "" || look.Text != "")) shown.Add(thing);
            lasting[thing] = look == was ? lasting.GetValueOrDefault(thing) + 1 : 0;
            if (last.Seen && look != last && lasting[thing] == GlancesToTell) Note(thing, last, look);
            if (look.Text != was.Text || look.Text == (isKnown ? last.Text : "")) continue;
            known[thing] = (isKnown ? last : Look.Plain) with { Text = look.Text };
            entries[^1].Looks.Add((thing, Text, look.Parts[Text]));
        }
    }

    /// <summary>Tells what the last deed has changed, as far as it has come to rest.</summary>
    void Tell()
    {
        var entry = entries[^1];
        entry.Moves.AddRange(Moves());
        foreach (var (thing, look) in now)
        {
            if (!before.TryGetValue(thing, out var was)) continue;
            if (!known.TryGetValue(thing, out var last)) last = Look.Plain;
            if (look == last) continue;
            if (!look.Seen)
            {
                if (last.Seen && !was.Seen) entry.Looks.Add((thing, IfSeen, "gone"));
                if (!was.Seen) known[thing] = last with { Seen = false };
                continue;
            }
            if (look != was) continue;
            Note(thing, last, look);
        }
        foreach (string thing in known.Keys.Where(IsDestroyed).ToList())
        {
            known.Remove(thing);
            entry.Looks.Add((thing, IfSeen, "gone"));
        }
        foreach (string thing in shown.Select(WholeOf).Distinct().Where(thing => !known.GetValueOrDefault(thing).Seen))
            entry.Looks.Add((thing, IfSeen, "seen for a moment"));
        passing.Clear();
        shown.Clear();
        var all = Kept();
        entry.Changes.AddRange(Without(all, kept));
        entry.Changes.AddRange(Without(kept, all).Where(value => !value.Contains('=')).Select(value => $"no longer {value}"));
        kept = all;
    }

    void Note(string thing, Look before, Look now)
    {
        entries[^1].Looks.AddRange(Differences(before, now).Select(part => (thing, part.Part, part.Look)));
        known[thing] = now;
    }

    bool IsDestroyed(string thing) => known[thing].Seen && !now.ContainsKey(thing) && now.TryGetValue(Above(thing), out var above) && above.Seen;

    /// <summary>The topmost thing that has come and gone with this one.</summary>
    string WholeOf(string thing) => passing.Contains(Above(thing)) ? WholeOf(Above(thing)) : thing;

    static string Above(string thing) => thing.LastIndexOf('/') is > 0 and var end ? thing[..end] : "";

    static IEnumerable<(int Part, string Look)> Differences(Look before, Look now) =>
        now.Parts.Index().Zip(before.Parts).Where(pair => pair.First.Item != pair.Second).Select(pair => pair.First);

    static List<string> Without(List<string> some, List<string> others)
    {
        var left = others.ToList();
        return some.FindAll(value => !left.Remove(value));
    }

    /// <summary>What the player carries, what is saved of the level, and what its own rules for hints say, wherever he might ask.</summary>
    List<string> Kept() =>
    [
        .. from slot in sitting!.All<InventorySlot>()
           where slot.IsOnBar
           select $"carried {slot.Object.Name} {Path.GetFileName(slot.InventoryObject.Sprite?.Name)}{(slot.CurrentCount == 1 ? "" : $" {slot.CurrentCount}")}",
        .. from field in JsonSerializer.SerializeToNode(SaveManager.LevelData, withFields)!.AsObject()
           where !unread.Contains(field.Key)
           from text in field.Value is JsonArray list ? list.Select(value => $"{field.Key} {Plainly(value)}") : [$"{field.Key} = {field.Value}"]
           select $"saved {text}",
        .. from rules in (sitting.End is null ? sitting.Hub.BaseHintManager as LevelHints : null)?.Everywhere() ?? []
           select $"lamp {rules.List} = {Told(rules.Hint)}",
    ];

    // What a rule does besides, or who chooses for it, has no name.
    static string Told(NextHint? hint) => hint switch
    {
        null => "as usual",
        { Clue: { } clue } => $"clue {clue.UniqueID} {clue.Name}".TrimEnd(),
        { Place: { } place } => place.Name,
        _ => "its own",
    };

    static string Plainly(JsonNode? value) => value is JsonObject fields ? string.Join(' ', fields.Select(field => field.Value)) : $"{value}";

    static string Briefly(string thing) => string.Join('/', thing.Split('/').TakeLast(3));

    IEnumerable<string> LinesOf(Entry entry)
    {
        yield return $"> {entry.Deed}";
        foreach (var thing in entry.Looks.Where(look => !restless.Contains((look.Thing, look.Part))).GroupBy(look => look.Thing))
        {
            string sight = thing.FirstOrDefault(look => look.Part == IfSeen).Look ?? "now";
            yield return $"  {sight,-4}  {Briefly(thing.Key)} {string.Join(' ', thing.Where(look => look.Part != IfSeen).Select(look => look.Look))}".TrimEnd();
        }
        foreach (string move in MovesOf(entry)) yield return move;
        if (entry.Sounds.Count > 0) yield return $"  heard {string.Join(", ", entry.Sounds)}";
        foreach (string change in entry.Changes) yield return $"  {change}";
    }
}
