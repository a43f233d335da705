using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Tells what somebody before the screen sees and hears after each deed: only what has changed since he last saw it.</summary>
/// <param name="closely">Whether he follows each thing on its way, and tells how loud it is; where all lies is then told elsewhere.</param>
internal sealed partial class Teller(bool closely = false)
{
    const int FramesAGlance = 12, GlancesOfRest = 6;

    readonly HashSet<Playback> heard = [];
    readonly List<string> sounds = [];
    readonly SortedSet<string> background = new(StringComparer.Ordinal);
    Rounds rounds = new([]);
    Stage? stage;

    /// <summary>How many frames pass from one look at all that moves to the next.</summary>
    public int FramesALook { get; init; } = 1;

    /// <summary>Nothing is told of these.</summary>
    public HashSet<SceneObject> PassedOver { get; set; } = [];

    /// <summary>How these lie and fly is told elsewhere.</summary>
    public HashSet<SceneObject> Flying { get; set; } = [];

    /// <summary>How this looks is told elsewhere, but not how it moves.</summary>
    public SceneObject? Unread { get; set; }

    /// <summary>Whether texts are noted as they come, and what is seen only for a moment.</summary>
    public bool Reads { get; set; }

    /// <summary>What clips that go round play, as thunder: it belongs to the background.</summary>
    public HashSet<string> SoundsOfRounds { get; set; } = [];

    /// <summary>What was heard of music and the air of places.</summary>
    public string Background => $"heard in the background: {string.Join(", ", background)}";

    /// <summary>How many frames have passed since the last deed began.</summary>
    public int Frames { get; private set; }

    /// <summary>To be called once for each stage: how its scenes are before any script has touched them is known from their files.</summary>
    public void SitDown(Stage at)
    {
        stage = at;
        (now, before) = ([], []);
        lately.Clear();
        movements.Clear();
        foreach (var scene in at.Scenes.Open) Know(scene);
        var source = at.Scenes.Source;
        at.Scenes.Source = name =>
        {
            var file = source(name);
            return new CodeScene(name, scene =>
            {
                file.Build(scene);
                Know(scene);
            });
        };
    }

    /// <summary>Leaves untold what has moved or sounded since something was last told.</summary>
    public void Begin()
    {
        Frames = 0;
        sounds.Clear();
        TakeMoves();
    }

    /// <summary>To be called after each frame.</summary>
    public void Watch()
    {
        foreach (var sound in stage!.Mixer.Playing.Where(sound => stage.Mixer.LevelOf(sound.Group) > 0 && heard.Add(sound)))
        {
            string name = NameOf(sound);
            if (sound.Group is SoundGroup.Music or SoundGroup.Ambience || SoundsOfRounds.Contains(name)) background.Add(name);
            else sounds.Add(name);
        }
        if (Frames % FramesALook == 0) LookClosely();
        if (Frames++ % FramesAGlance == 0) Glance();
    }

    /// <summary>Whatever has changed lately, although nobody has done anything for a while, does so by itself, and is never told.</summary>
    /// <param name="but">Goes by itself, but only once it was read: that is told.</param>
    public void Rest(SceneObject? but)
    {
        foreach (var earlier in lately)
        {
            restless.UnionWith(Missing(now.Keys, earlier).Concat(Missing(earlier.Keys, now)).Where(thing => thing != but?.Path).Select(thing => (thing, IfSeen)));
            foreach (var (thing, look) in now)
                if (thing != but?.Path && earlier.TryGetValue(thing, out var was) && was != look) restless.UnionWith(look.Since(was).Select(part => (thing, part.Part)));
        }
        int calm = looks - GlancesOfRest * FramesAGlance / FramesALook;
        foreach (var (thing, movement) in movements)
            if (movement.MovedIn > calm) stirring.Add(thing.Path);
    }

    /// <summary>What has changed since this was last asked. What is found later to be restless is left out, if the lines are read later.</summary>
    /// <param name="onlyLookedOn">So that all that stirs was worth a look.</param>
    public IEnumerable<string> Tell(bool onlyLookedOn = false)
    {
        NoteLooks();
        var (seen, moved) = (news, TakeMoves());
        string all = string.Join(", ", sounds.CountBy(name => name).OrderBy(sound => sound.Key, StringComparer.Ordinal).Select(sound => sound.Key + (closely ? Times(sound.Value) : "")));
        news = [];
        sounds.Clear();
        return LinesOf(seen).Concat(LinesOf(moved, onlyLookedOn)).Concat(all == "" ? [] : [$"  heard {all}"]);
    }

    /// <summary>A sound's name, and how loud it is for who looks closely.</summary>
    public string NameOf(Playback sound) =>
        Path.GetFileNameWithoutExtension(sound.Clip.Name) + (closely && Math.Round(10 * sound.Volume * stage!.Mixer.LevelOf(sound.Group)) is not 10 and var loudness ? $" at {10 * loudness}%" : "");

    static string Times(int count) => count > 1 ? $" x{count}" : "";
}
