using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>A sound that began, and when, in seconds since the ear began to listen.</summary>
internal sealed record Begun(double At, Clip Clip, SoundGroup Group, float Volume)
{
    public string Name => Path.GetFileNameWithoutExtension(Clip.Name);
}

/// <summary>Listens to a stage while it is played: to the whole, and to music, voices, ambience and effects by themselves.</summary>
internal sealed class Ear : IDisposable
{
    static readonly SoundGroup[] parts = [SoundGroup.Music, SoundGroup.Voices, SoundGroup.Ambience, SoundGroup.SFX];

    readonly float[] sound = new float[2 * Mixer.Rate / 60];
    readonly WaveFile file;
    readonly Dictionary<SoundGroup, WaveFile> files = [];
    IReadOnlyList<Playback> known = [];
    long frames;

    /// <param name="path">Gets the whole sound; the groups come into files beside it.</param>
    public Ear(string path)
    {
        file = new WaveFile(path);
        foreach (var group in parts)
        {
            Groups[group] = new Loudness();
            files[group] = new WaveFile(Path.ChangeExtension(path, $"{NameOf(group)}.wav"));
        }
    }

    public Loudness Whole { get; } = new();
    public TruePeak Peak { get; } = new();
    public Dictionary<SoundGroup, Loudness> Groups { get; } = [];
    public List<Begun> Sounds { get; } = [];

    /// <summary>Where the player was at each moment of the loudness.</summary>
    public List<string> Places { get; } = [];

    public static string NameOf(SoundGroup group) => group == SoundGroup.SFX ? "effects" : group.ToString().ToLowerInvariant();

    /// <summary>Hears one frame, and tells what has begun in it.</summary>
    public IEnumerable<Begun> Hear(Stage stage)
    {
        double now = frames++ / 60.0;
        var playing = stage.Mixer.Playing;
        var begun = playing.Except(known).Where(playback => playback.Volume > 0)
            .Select(playback => new Begun(now, playback.Clip, playback.Group, playback.Volume)).ToList();
        known = playing;
        Sounds.AddRange(begun);

        stage.Mixer.Record(sound, (group, part) =>
        {
            if (!Groups.TryGetValue(group, out var loudness)) return;
            loudness.Add(part);
            files[group].Write(part);
        });
        Whole.Add(sound);
        Peak.Add(sound);
        file.Write(sound);
        while (Places.Count < Whole.Moments.Count) Places.Add(PlaceIn(stage));
        return begun;
    }

    static string PlaceIn(Stage stage) =>
        stage.Scenes.Main?.Name + (stage.Find.First<BaseLevelManager>() is { } hub ? $", room {hub.CurrentBGIndex}" : "");

    public void Dispose()
    {
        file.Dispose();
        foreach (var part in files.Values) part.Dispose();
    }
}
