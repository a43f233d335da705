namespace Zeza.Engine;

/// <summary>A sound of known length in seconds, and how one listener after the other gets to hear it, on any thread.</summary>
sealed record Recording(float Length, Func<bool, Task<Tape>> Open);

/// <summary>A clip's sound as one listener hears it: stereo frames at the mixer's rate, one after the other.</summary>
abstract class Tape
{
    /// <summary>Fills the span and says how much of it; less than all only at the end.</summary>
    public abstract int Read(Span<float> frames);
}

/// <summary>A tape of sound that lies in memory.</summary>
sealed class MemoryTape(float[] sound, bool loop) : Tape
{
    int at;

    public override int Read(Span<float> frames)
    {
        int got = 0;
        while (got < frames.Length && sound.Length > 0)
        {
            if (at == sound.Length && !loop) break;
            at %= sound.Length;
            int part = Math.Min(frames.Length - got, sound.Length - at);
            sound.AsSpan(at, part).CopyTo(frames[got..]);
            (at, got) = (at + part, got + part);
        }
        return got;
    }
}
