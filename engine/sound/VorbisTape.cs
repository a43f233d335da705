using NVorbis;

namespace Zeza.Engine;

/// <summary>A tape that decodes an Ogg Vorbis file while it is heard. What is damaged in it is silent.</summary>
sealed class VorbisTape : Tape
{
    /// <summary>A file may end a little before or after the length it names.</summary>
    const int Tolerance = 4096;

    readonly string path;
    readonly long length;
    readonly bool loop;
    readonly VorbisReader? reader;
    readonly Resampler resampler;
    readonly float[] raw = [];
    long left, decoded;
    bool ended, reported;

    /// <param name="length">In frames at the mixer's rate: what the file says, whatever can be read of it.</param>
    public VorbisTape(string path, long length, bool loop)
    {
        (this.path, this.length, this.loop, left) = (path, length, loop, length * 2);
        try
        {
            reader = new VorbisReader(new MemoryStream(File.ReadAllBytes(path)), true);
            raw = new float[1024 * reader.Channels];
        }
        catch (Exception e)
        {
            Report(e.Message);
            ended = true;
        }
        resampler = new Resampler(reader?.SampleRate ?? Mixer.Rate, Decode);
    }

    public override int Read(Span<float> frames)
    {
        if (!loop && frames.Length > left) frames = frames[..(int)left];
        resampler.Read(frames);
        left -= frames.Length;
        return frames.Length;
    }

    /// <summary>Fills the span with stereo frames at the file's own rate; silence after the end.</summary>
    void Decode(Span<float> frames)
    {
        while (frames.Length > 0 && !ended)
        {
            int got = Next(frames.Length / 2);
            int channels = reader!.Channels, right = channels > 1 ? 1 : 0;
            for (int i = 0; i < got; i++) (frames[2 * i], frames[2 * i + 1]) = (raw[i * channels], raw[i * channels + right]);
            frames = frames[(2 * got)..];
        }
        frames.Clear();
    }

    int Next(int frames)
    {
        try
        {
            int got = reader!.ReadSamples(raw, 0, Math.Min(raw.Length, frames * reader.Channels)) / reader.Channels;
            decoded += got;
            if (got == 0) ReachEnd();
            return got;
        }
        catch (Exception e)
        {
            Report(e.Message);
            ended = true;
            return 0;
        }
    }

    void ReachEnd()
    {
        if (decoded + Tolerance < length * reader!.SampleRate / Mixer.Rate) Report("parts are missing");
        ended = !loop || decoded == 0;
        decoded = 0;
        if (!ended) reader.SamplePosition = 0;
    }

    void Report(string fault)
    {
        if (!reported) Log.Error($"{path}: damaged sound ({fault})");
        reported = true;
    }
}
