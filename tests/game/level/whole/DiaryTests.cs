using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Plays the level "Midnight" by the lines of midnight.diary that begin with ">", and writes below each of them what a player sees and hears then.</summary>
public sealed class DiaryTests : IDisposable
{
    static readonly string Known = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "game", "level", "whole", "midnight.diary");

    readonly ClockLevel level = new(greeted: false);
    readonly HashSet<Playback> heard = [];
    readonly List<string> sounds = [];

    public void Dispose() => level.Dispose();

    [Fact]
    public void Each_step_changes_what_it_did_when_the_diary_was_found_right()
    {
        string[] known = File.ReadAllLines(Known);
        List<string> diary = [];
        level.Wallet.BaseDataManager!.AddGoldCoinCount(100, 0);
        level.Stage.Saving += Listen;
        level.Play(1);
        var before = Seen();
        sounds.Clear();
        foreach (string step in known.Where(line => line.StartsWith('>')))
        {
            level.Do(step[1..]);
            var now = Seen();
            diary.Add(step);
            diary.AddRange(before.Keys.Where(thing => !now.ContainsKey(thing) && !IsWithin(thing, before, now)).Select(thing => $"  gone  {thing}"));
            foreach (var (thing, look) in now)
                if (!before.TryGetValue(thing, out string? was) ? !IsWithin(thing, now, before) || look.Contains('"') : was != look)
                    diary.Add($"  {(was is null ? "seen" : "now ")}  {thing} {look}".TrimEnd());
            diary.AddRange(sounds.Distinct().Order().Select(sound => $"  heard {sound}"));
            before = now;
            sounds.Clear();
        }
        if (diary.SequenceEqual(known)) return;
        string written = Path.Combine(Directory.CreateTempSubdirectory("zeza-diary-").FullName, Path.GetFileName(Known));
        File.WriteAllLines(written, diary);
        int line = diary.Zip(known).TakeWhile(pair => pair.First == pair.Second).Count();
        string after = diary.Take(line + 1).Last(text => text.StartsWith('>'));
        Assert.Fail($"After \"{after}\" it differs: {diary.ElementAtOrDefault(line)} instead of {known.ElementAtOrDefault(line)}. If what is new in {written} is right, put it in place of {Known}.");
    }

    // Each frame is saved before it is seen.
    void Listen()
    {
        foreach (var sound in level.Stage.Mixer.Playing)
            if (heard.Add(sound)) sounds.Add($"{Path.GetFileName(sound.Clip.Name)}{(sound.Loop ? " again and again" : "")}");
    }

    /// <summary>Whether what it lies in has come or gone with it: of a page that opens only the texts are told.</summary>
    static bool IsWithin(string thing, SortedDictionary<string, string> there, SortedDictionary<string, string> notThere) =>
        thing.LastIndexOf('/') is > 0 and var end && there.ContainsKey(thing[..end]) && !notThere.ContainsKey(thing[..end]);

    /// <summary>What can be seen by its place in the scene: texts as they are written, pictures by their names, and whether a key can be used.</summary>
    SortedDictionary<string, string> Seen()
    {
        var seen = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var thing in level.Stage.Scenes.Open.SelectMany(scene => scene.Objects()).Where(thing => thing.ShownInScene && IsOpaque(thing)))
        {
            string?[] looks =
            [
                thing.Get<Label>() is { Text.Length: > 0 } label ? $"\"{label.Text.ReplaceLineEndings(" ")}\"" : null,
                Path.GetFileName(thing.Get<Picture>()?.Image?.Name), thing.Get<Widget>() is { Usable: false } ? "(off)" : null
            ];
            seen.TryAdd(NameOf(thing), string.Join(' ', looks.OfType<string>()));
        }
        return seen;
    }

    static bool IsOpaque(SceneObject thing)
    {
        float alpha = 1;
        for (var at = thing; at is not null; at = at.Parent) alpha *= at.Alpha;
        return alpha > 0.05f;
    }

    static string NameOf(SceneObject thing) => thing.Parent is { } parent ? $"{NameOf(parent)}/{thing.Name}" : thing.Name;
}
