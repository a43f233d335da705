namespace Zeza.Engine;

/// <summary>One clip being played. The stage's clock moves its position; the sound device follows on its own.</summary>
public sealed class Playback
{
    // How much the gain may change from one frame to the next. Music that is playing steps back gently, and comes back more gently still.
    const float Quick = 1f / (0.01f * Mixer.Rate), Back = 1f / (0.3f * Mixer.Rate), Forth = 1f / (0.9f * Mixer.Rate);

    volatile float volume;
    volatile bool stopped;
    volatile SoundGroup group;
    readonly Recording recording;
    double position;

    // These belong to the thread that renders.
    Task<Tape>? tape;
    float gain;
    bool begun, settled;
    volatile bool faded;

    internal Playback(Clip clip, SoundGroup group, float volume, bool loop) =>
        (Clip, recording, this.group, this.volume, Loop) = (clip, clip.Now, group, volume, loop);

    public Clip Clip { get; }
    public SoundGroup Group { get => group; set => group = value; }
    public bool Loop { get; }
    public float Volume { get => volume; set => volume = value; }
    public float Position => (float)position;

    /// <summary>True until the clip has ended or was stopped.</summary>
    public bool IsPlaying => !stopped && (position < recording.Length - 1e-4 || Loop && recording.Length > 0);

    public void Stop() => stopped = true;

    /// <summary>Nothing of it will be heard any more.</summary>
    internal bool IsFaded => faded;

    internal void Advance(double seconds)
    {
        if (!IsPlaying) return;
        position += seconds;
        if (Loop) position %= recording.Length;
    }

    /// <summary>Waits until it can be heard, or until it is known that it can't.</summary>
    internal void Await() => Task.WaitAny(tape ??= recording.Open(Loop));

    /// <summary>Adds the next frames to the block; the volume glides, so that nothing clicks.</summary>
    internal void Mix(Span<float> block, Span<float> own, float level, bool still)
    {
        still |= stopped;
        if (still && gain == 0)
        {
            faded = stopped;
            return;
        }
        tape ??= recording.Open(Loop);
        if (!tape.IsCompleted) return;
        if (tape.IsFaulted)
        {
            Log.Error($"{Clip}: {tape.Exception.InnerException}");
            faded = true;
            return;
        }
        int got = tape.Result.Read(own = own[..block.Length]);
        float target = still ? 0 : volume * level;
        if (!begun && Math.Abs(own[0]) + Math.Abs(own[1]) < 0.01f) gain = target;
        begun = true;
        float ramp = !settled || group != SoundGroup.Music ? Quick : target < gain ? Back : Forth;
        for (int i = 0; i < got; i += 2)
        {
            gain += Math.Clamp(target - gain, -ramp, ramp);
            block[i] += own[i] * gain;
            block[i + 1] += own[i + 1] * gain;
        }
        settled |= gain == target;
        faded = got < block.Length;
    }
}
