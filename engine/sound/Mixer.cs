namespace Zeza.Engine;

/// <summary>All sound of a stage. Without a device it only counts the time, so that clips end when they should.</summary>
public sealed class Mixer
{
    public const int Rate = 48000;
    const int Block = 512;

    /// <summary>A sound of such a length that begins again so soon would be its own echo; both in seconds.</summary>
    const float Long = 0.8f, Echo = 0.25f;

    static readonly SoundGroup[] groups = Enum.GetValues<SoundGroup>();

    readonly float[] own = new float[Block];
    readonly float[][] buses = [.. groups.Select(_ => new float[Block])];
    readonly Limiter limiter = new();
    volatile Playback[] playing = [];
    volatile Mixer? inner;
    volatile bool paused, heard;
    volatile int inFront;
    float music = 1, rest = 1;

    /// <summary>Whether somebody listens: a sound device, or whoever asks for the sound.</summary>
    public bool Heard { get => heard; internal set => heard = value; }

    /// <summary>What plays at present, in the order in which it began.</summary>
    public IReadOnlyList<Playback> Playing => inner is { } run ? [.. playing.Where(IsBackground), .. run.playing.Where(p => !IsBackground(p))] : playing;

    /// <summary>Stops all sound where it is; what starts meanwhile waits.</summary>
    public bool Paused { get => paused; set => paused = value; }

    /// <summary>That of a run whose effects and voices are heard in place of this one's. Music and ambience go on as they are.</summary>
    internal Mixer? Inner
    {
        get => inner;
        set
        {
            if (value == inner) return;
            var over = inner?.playing.Where(p => !IsBackground(p)).ToList() ?? [];
            inner = value;
            inner?.heard = heard;
            foreach (var playback in over) playback.Stop();
            playing = [.. playing, .. over]; // Here they fade, lest it clicks.
        }
    }

    static bool IsBackground(Playback playback) => playback.Group is SoundGroup.Music or SoundGroup.Ambience;

    bool IsStill(Playback playback) => paused || inner is not null && !IsBackground(playback);

    /// <summary>How many things at present want to be heard over the music, which plays at half for them.</summary>
    public int InFrontOfMusic { get => inFront; set => inFront = value; }

    /// <summary>Sets the level of the music, or that of all else, in decibels; below -80 it is silent.</summary>
    public void SetLevel(SoundGroup group, float decibels) =>
        Volatile.Write(ref group == SoundGroup.Music ? ref music : ref rest, decibels >= -80 ? MathF.Pow(10, decibels / 20) : 0);

    /// <summary>The level that belongs to a volume from 0 to 1.</summary>
    public static float Decibels(float volume) => 20 * MathF.Log10(volume);

    /// <summary>Starts a clip over whatever else is playing. The same one twice at a moment is heard once, as loud as the louder.</summary>
    public Playback Play(Clip clip, SoundGroup group = SoundGroup.SFX, float volume = 1, bool loop = false)
    {
        float moment = clip.Length < Long ? 0 : Echo;
        if (!loop && Array.Find(playing, p => p.Clip == clip && p is { Loop: false, IsPlaying: true } && p.Position <= moment) is { } twin)
            (twin.Volume, volume) = (Math.Max(twin.Volume, volume), 0);
        var playback = new Playback(clip, group, volume, loop);
        playing = [.. playing, playback];
        return playback;
    }

    /// <summary>Moves all sounds on by the stage's time.</summary>
    public void Advance(double seconds)
    {
        bool anyOver = false;
        foreach (var playback in playing)
        {
            playback.Advance(IsStill(playback) ? 0 : seconds);
            anyOver |= IsOver(playback);
        }
        if (anyOver) playing = [.. playing.Where(p => !IsOver(p))];
    }

    /// <summary>How loud a group is at present; 0 where the player has switched it off.</summary>
    public float LevelOf(SoundGroup group) => group switch
    {
        SoundGroup.None => 1,
        SoundGroup.Music => Volatile.Read(ref music) * (inFront > 0 ? 0.5f : 1),
        _ => Volatile.Read(ref rest),
    };

    bool IsOver(Playback playback) => !playback.IsPlaying && (!heard || playback.IsFaded);

    /// <summary>Writes the next stretch of sound: left and right in turn, never beyond ±1.</summary>
    public void Render(Span<float> output) => Render(output, null);

    /// <summary>
    /// Writes what <see cref="Render(Span{float})"/> does, and lets each group be heard by itself. It waits for what is still being decoded or spoken,
    /// so that the stage may run faster than time.
    /// </summary>
    public void Record(Span<float> output, Action<SoundGroup, ReadOnlySpan<float>> apart)
    {
        foreach (var playback in playing) playback.Await();
        foreach (var playback in inner?.playing ?? []) playback.Await();
        Render(output, apart);
    }

    void Add(Playback playback, bool still, int length)
    {
        if (!playback.IsFaded) playback.Mix(buses[(int)playback.Group].AsSpan(0, length), own, LevelOf(playback.Group), still);
    }

    void Render(Span<float> output, Action<SoundGroup, ReadOnlySpan<float>>? apart)
    {
        heard = true;
        for (; output.Length > 0; output = output[Math.Min(Block, output.Length)..])
        {
            var block = output[..Math.Min(Block, output.Length)];
            foreach (float[] bus in buses) Array.Clear(bus);
            foreach (var playback in playing) Add(playback, IsStill(playback), block.Length);
            foreach (var playback in inner?.playing ?? []) Add(playback, IsBackground(playback), block.Length);
            block.Clear();
            foreach (var group in groups)
            {
                var bus = buses[(int)group].AsSpan(0, block.Length);
                for (int i = 0; i < block.Length; i++) block[i] += bus[i];
                apart?.Invoke(group, bus);
            }
            limiter.Apply(block);
        }
    }
}
