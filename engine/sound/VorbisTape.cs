using NVorbis;

namespace Zeza.Engine;

/// <summary>A tape that decodes an Ogg Vorbis file while it is heard.</summary>
sealed class VorbisTape : Tape
{
    readonly string path;
    readonly bool loop;
    readonly VorbisReader? reader;
    readonly Resampler resampler;
    readonly float[] raw = [];
    long left;
    bool torn;

    /// <param name="length">In frames at the mixer's rate: what the file says, whatever can be read of it.</param>
    public VorbisTape(string path, long length, bool loop)
    {
        (this.path, this.loop, left) = (path, loop, length * 2);
        try
        {
            reader = new VorbisReader(new MemoryStream(File.ReadAllBytes(path)), true);
            raw = new float[1024 * reader.Channels];
        }
        catch (Exception e)
        {
            Tear(e);
        }
        resampler = new Resampler(reader?.SampleRate ?? Mixer.Rate, Decode);
    }

    public override int Read(Span<float> frames)
    {
        if (!loop && frames.Length > left)
            frames = frames[..(int)left];
        resampler.Read(frames);
        left -= frames.Length;
        return frames.Length;
    }

    /// <summary>Fills the span with stereo frames at the file's own rate; silence after the end.</summary>
    void Decode(Span<float> frames)
    {
        for (bool rewound = false; frames.Length > 0 && !torn;)
        {
            int got = Next(Math.Min(raw.Length, frames.Length / 2 * reader!.Channels)) / reader.Channels;
            if (got == 0 && (!loop || rewound || torn))
                break;
            if (got == 0)
                reader.SamplePosition = 0;
            rewound = got == 0;
            int right = reader.Channels > 1 ? 1 : 0;
            for (int i = 0; i < got; i++)
                (frames[2 * i], frames[2 * i + 1]) = (raw[i * reader.Channels], raw[i * reader.Channels + right]);
            frames = frames[(2 * got)..];
        }
        frames.Clear();
    }

    int Next(int count)
    {
        try
        {
            return reader!.ReadSamples(raw, 0, count);
        }
        catch (Exception e)
        {
            Tear(e);
            return 0;
        }
    }

    void Tear(Exception e)
    {
        torn = true;
        Log.Error($"{path}: damaged sound, silent from here on ({e.Message})");
    }
}
