namespace Zeza.Engine;

/// <summary>A sound that can be played. Its length is known at once; what it sounds like is made in the background.</summary>
public sealed class Clip
{
    const float LongestInMemory = 8;

    readonly Func<float> length;
    readonly Func<bool, Task<Tape>> open;
    readonly Lazy<Task<float[]>>? kept;

    Clip(string name, Func<float> length, Func<bool, Task<Tape>> open) => (Name, this.length, this.open) = (name, length, open);

    Clip(string name, float length, Func<float[]> make)
    {
        (Name, this.length) = (name, () => length);
        kept = new(() => Task.Run(make));
        open = async loop => new MemoryTape(await kept.Value.ConfigureAwait(false), loop);
    }

    public string Name { get; }

    /// <summary>In seconds. A file that can't be read has 0; a spoken line follows the player's language.</summary>
    public float Length => length();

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
        if (length > LongestInMemory)
            return new Clip(path, () => length, loop => Task.Run<Tape>(() => new VorbisTape(path, frames, loop)));
        return new Clip(path, length, () => frames == 0 ? [] : All(new VorbisTape(path, frames, false), frames));
    }

    /// <summary>Murmurs a line, for as long as one needs to read it. The same line always sounds the same.</summary>
    public static Clip Voice(string line, Speaker speaker) => Voice(() => line, speaker);

    /// <summary>Murmurs what a line says at the time.</summary>
    public static Clip Voice(Func<string> line, Speaker speaker)
    {
        var murmur = new Murmur("", speaker);
        return new Clip("voice", () => Now().Length, loop =>
        {
            var now = Now();
            return Task.Run<Tape>(() => new MemoryTape(now.Sound(), loop));
        });

        Murmur Now() => murmur.Line == line() ? murmur : murmur = new Murmur(line(), speaker);
    }

    /// <summary>A sound made by a program: stereo frames at the mixer's rate, made in the background when first needed.</summary>
    public static Clip Made(string name, float length, Func<float[]> make) => new(name, length, make);

    /// <summary>Decodes a short sound, so that it is there when it is first played.</summary>
    public Task Prepare() => kept?.Value ?? Task.CompletedTask;

    /// <summary>The whole sound: stereo frames at the mixer's rate.</summary>
    public async Task<float[]> Samples() =>
        All(await open(false).ConfigureAwait(false), (long)Math.Round((double)Length * Mixer.Rate));

    internal Task<Tape> Open(bool loop) => open(loop);

    static float[] All(Tape tape, long frames)
    {
        var sound = new float[2 * frames];
        tape.Read(sound);
        return sound;
    }
}
