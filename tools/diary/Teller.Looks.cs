using Zeza.Engine;

namespace Zeza.Tools;

// What stands in the picture.
internal sealed partial class Teller
{
    const int GlancesToTell = 5, IfSeen = 0, Text = 1;

    readonly Dictionary<string, Look> known = []; // as it was when it was last told
    readonly Dictionary<string, Look> alike = []; // the first one of each kind
    readonly HashSet<string> fresh = [], untold = [];
    readonly HashSet<(string Thing, int Part)> restless = [];
    readonly HashSet<string> passing = [], shown = [];
    readonly Queue<Dictionary<string, Look>> lately = [];
    readonly Dictionary<string, int> lasting = []; // for so many glances each has looked the same
    Dictionary<string, Look> now = [], before = [];
    List<(string Thing, int Part, string Look)> news = [];

    void Know(Scene scene)
    {
        foreach (var thing in scene.Objects())
        {
            var look = Look.Of(thing) with { Text = "", Rests = false };
            known.TryAdd(thing.Path, thing.Parent is null ? look with { Seen = false } : look);
        }
    }

    void Glance()
    {
        (before, now) = (now, See());
        lately.Enqueue(now);
        if (lately.Count > GlancesOfRest) lately.Dequeue();
        if (Reads) Read();
    }

    Dictionary<string, Look> See()
    {
        var seen = new Dictionary<string, Look>();
        var lists = stage!.Find.All<ReusingList>().Select(list => list.View?.Content).ToHashSet();
        foreach (var scene in stage.Scenes.Open) See(scene.Roots.Where(root => root.Tree().Any(thing => thing.Get<Drawn>() is not null)), "", inList: false);
        return seen;

        // The rows of a list have one name, and so have players who stand side by side in one: all but the first are told with their number.
        void See(IEnumerable<SceneObject> things, string within, bool inList)
        {
            var named = new Dictionary<string, int>();
            foreach (var thing in things)
            {
                int number = inList ? named[thing.Name] = named.GetValueOrDefault(thing.Name) + 1 : 1;
                string path = within + thing.Name + (number > 1 ? $" {number}" : "");
                if (PassedOver.Contains(thing) || thing == Unread) untold.Add(path);
                else if (LookOf(thing, path) is { Seen: true } look)
                {
                    seen.TryAdd(path, look);
                    See(thing.Children, path + "/", inList || lists.Contains(thing));
                }
            }
        }
    }

    Look LookOf(SceneObject thing, string path)
    {
        var look = Look.Of(thing);
        var last = LastOf(path, look);
        if (rounds.Switches(thing)) return last;
        return closely || Flying.Contains(thing) || rounds.Moves(thing) ? look.LyingAs(last) : look;
    }

    /// <summary>Notes texts as they come, what stays for a while as it is, and what may be gone before the next deed.</summary>
    void Read()
    {
        foreach (var (thing, look) in now)
        {
            if (!before.TryGetValue(thing, out var was)) continue;
            var last = LastOf(thing, look);
            if (!known.GetValueOrDefault(thing).Seen && passing.Add(thing) && (look.Image != "" || look.Text != "")) shown.Add(thing);
            lasting[thing] = look == was ? lasting.GetValueOrDefault(thing) + 1 : 0;
            if (last.Seen && look != last && lasting[thing] == GlancesToTell) Note(thing, last, look);
            else if (look.Text == was.Text && look.Text != last.Text) Note(thing, last, last with { Text = look.Text });
        }
    }

    /// <summary>Notes what has changed, as far as it has come to rest, and what has gone.</summary>
    void NoteLooks()
    {
        var present = Reads ? now : See(); // who reads has done so before he acts
        foreach (var (thing, look) in present)
        {
            var last = LastOf(thing, look);
            bool rests = look == now.GetValueOrDefault(thing) && look == before.GetValueOrDefault(thing);
            Note(thing, last, rests ? look : look.LyingAs(last));
        }
        foreach (string thing in Missing(known.Keys.Where(thing => known[thing].Seen), present).ToList()) Note(thing, known[thing], known[thing] with { Seen = false });
        foreach (string thing in shown.Select(WholeOf).Distinct().Where(thing => !known.GetValueOrDefault(thing).Seen)) news.Add((thing, IfSeen, "seen for a moment"));
        passing.Clear();
        shown.Clear();
        fresh.Clear();
    }

    /// <summary>How it was when it was last told of. What is new with all that it lies in is compared with the first one of its kind, as in a row of tiles.</summary>
    Look LastOf(string thing, Look look)
    {
        bool isWithin = fresh.Contains(Above(thing)), isKnown = known.TryGetValue(thing, out var last);
        if (isWithin || !last.Seen) fresh.Add(thing);
        if (isKnown) return last;
        last = Look.Plain with { Ink = look.Ink, Size = look.Size };
        return isWithin ? alike.GetValueOrDefault(KindOf(thing), last) with { Seen = true, Text = "" } : last;
    }

    void Note(string thing, Look last, Look look)
    {
        if (!known.ContainsKey(thing)) alike.TryAdd(KindOf(thing), look);
        known[thing] = look;
        if (look != last) news.AddRange(look.Since(last).Select(part => (thing, part.Part, part.Look)));
    }

    /// <summary>Which of these things aren't seen there, although what they lie in is.</summary>
    IEnumerable<string> Missing(IEnumerable<string> things, Dictionary<string, Look> seen) =>
        things.Where(thing => !seen.ContainsKey(thing) && !untold.Contains(thing) && (Above(thing) is var whole && whole == "" || seen.ContainsKey(whole)));

    /// <summary>The topmost thing that has come and gone with this one.</summary>
    string WholeOf(string thing) => passing.Contains(Above(thing)) ? WholeOf(Above(thing)) : thing;

    static string Above(string thing) => thing.LastIndexOf('/') is > 0 and var end ? thing[..end] : "";

    /// <summary>Its path without numbers.</summary>
    static string KindOf(string thing) => string.Concat(thing.Where(letter => letter != ' ' && !char.IsAsciiDigit(letter)));

    /// <summary>The end of a path, which tells where a thing lies.</summary>
    public static string Briefly(string thing) => string.Join('/', thing.Split('/').TakeLast(3));

    IEnumerable<string> LinesOf(List<(string Thing, int Part, string Look)> news) =>
        from part in news
        where !restless.Contains((part.Thing, part.Part))
        group part by part.Thing into thing
        let sight = thing.FirstOrDefault(part => part.Part == IfSeen).Look ?? "now"
        select $"  {sight,-4}  {Briefly(thing.Key)} {string.Join(' ', thing.Where(part => part.Part != IfSeen).Select(part => part.Look))}".TrimEnd();
}
