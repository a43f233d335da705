namespace Zeza.Engine;

/// <summary>A sound that can be played. Its length is known at once; what it sounds like is made in the background.</summary>
public sealed class Clip
{
    const float LongestInMemory = 8;

    readonly Func<Recording> now;
    readonly Lazy<Task<float[]>>? kept;

    Clip(string name, Func<Recording> now) => (Name, this.now) = (name, now);

    Clip(string name, float length, Func<float[]> make)
    {
        kept = new(() => Task.Run(make));
        var recording = new Recording(length, async loop => new MemoryTape(await kept.Value.ConfigureAwait(false), loop));
        (Name, now) = (name, () => recording);
    }

    public string Name { get; }

    /// <summary>In seconds. A file that can't be read has 0; a spoken line follows the player's language.</summary>
    public float Length => now().Length;

    /// <summary>What is heard when the clip starts now.</summary>
    internal Recording Now => now();

    public override string ToString() => Name;

    /// <summary>Reads an Ogg Vorbis file: short ones are decoded once, long ones while they are heard.</summary>
    public static Clip Load(string path)
    {
        long frames = 0;
        try
        {
            frames = OggHeader.Length(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"{path}: no sound ({e.Message})");
        }
        float length = (float)frames / Mixer.Rate;
        if (length <= LongestInMemory) return new Clip(path, length, () => frames == 0 ? [] : All(new VorbisTape(path, frames, false), frames));
        var stream = new Recording(length, loop => Task.Run<Tape>(() => new VorbisTape(path, frames, loop)));
        return new Clip(path, () => stream);
    }

    /// <summary>Murmurs a line, for as long as one needs to read it. The same line always sounds the same.</summary>
    public static Clip Voice(string line, Speaker speaker) => Voice(() => line, speaker);

    /// <summary>Murmurs what a line says at the time.</summary>
    public static Clip Voice(Func<string> line, Speaker speaker)
    {
        (string Line, Recording Sound)? last = null;
        return new Clip("voice", () =>
        {
            string says = line();
            if (last?.Line != says) last = (says, Speak(says, speaker));
            return last.Value.Sound;
        });
    }

    static Recording Speak(string line, Speaker speaker)
    {
        var murmur = new Murmur(line, speaker);
        return new Recording(murmur.Length, loop => Task.Run<Tape>(() => new MemoryTape(murmur.Sound(), loop)));
    }

    /// <summary>A sound made by a program: stereo frames at the mixer's rate, made in the background when first needed.</summary>
    public static Clip Made(string name, float length, Func<float[]> make) => new(name, length, make);

    /// <summary>Decodes a short sound, so that it is there when it is first played.</summary>
    public Task Prepare() => kept?.Value ?? Task.CompletedTask;

    /// <summary>The whole sound: stereo frames at the mixer's rate.</summary>
    public async Task<float[]> Samples()
    {
        var recording = now();
        return All(await recording.Open(false).ConfigureAwait(false), (long)Math.Round((double)recording.Length * Mixer.Rate));
    }

    static float[] All(Tape tape, long frames)
    {
        var sound = new float[2 * frames];
        tape.Read(sound);
        return sound;
    }
}
