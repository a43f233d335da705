namespace Zeza.Engine;

/// <summary>A sound that can be played. Its length is known at once; what it sounds like is made in the background.</summary>
public sealed class Clip
{
    const float LongestInMemory = 8;

    readonly Func<bool, Task<Tape>> open;

    Clip(string name, float length, Func<bool, Task<Tape>> open) => (Name, Length, this.open) = (name, length, open);

    public string Name { get; }

    /// <summary>In seconds. A file that can't be read has 0.</summary>
    public float Length { get; }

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
            return new Clip(path, length, loop => Task.Run<Tape>(() => new VorbisTape(path, frames, loop)));
        return FromSamples(path, length, () =>
        {
            var sound = new float[2 * frames];
            if (frames > 0)
                new VorbisTape(path, frames, false).Read(sound);
            return sound;
        });
    }

    /// <summary>Murmurs a line, for as long as one needs to read it. The same line always sounds the same.</summary>
    public static Clip Voice(string text, Speaker speaker)
    {
        var murmur = new Murmur(text, speaker);
        return FromSamples($"\"{text}\"", murmur.Length, murmur.Sound);
    }

    /// <summary>A sound made by a program: stereo frames at the mixer's rate, made in the background when first needed.</summary>
    public static Clip FromSamples(string name, float length, Func<float[]> make)
    {
        var sound = new Lazy<Task<float[]>>(() => Task.Run(make));
        return new Clip(name, length, async loop => new MemoryTape(await sound.Value.ConfigureAwait(false), loop));
    }

    /// <summary>Begins to make the sound, so that it is there when it is first played.</summary>
    public Task Prepare() => open(false);

    internal Task<Tape> Open(bool loop) => open(loop);
}
