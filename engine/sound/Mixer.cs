namespace Zeza.Engine;

/// <summary>All sound of a stage. Without a device it only counts the time, so that clips end when they should.</summary>
public sealed class Mixer
{
    public const int Rate = 48000;
    const int Block = 512;

    /// <summary>A sound of such a length that begins again so soon would be its own echo; both in seconds.</summary>
    const float Long = 0.8f, Echo = 0.25f;

    readonly float[] levels = [1, 1, 1];
    readonly float[] own = new float[Block];
    readonly Limiter limiter = new();
    volatile Playback[] playing = [];
    volatile bool paused, heard;
    volatile int inFront;

    /// <summary>Whether somebody listens: a sound device, or whoever asks for the sound.</summary>
    public bool Heard => heard;

    /// <summary>What plays at present, in the order in which it began.</summary>
    public IReadOnlyList<Playback> Playing => playing;

    /// <summary>Stops all sound where it is; what starts meanwhile waits.</summary>
    public bool Paused { get => paused; set => paused = value; }

    /// <summary>How many things at present want to be heard over the music, which plays at half for them.</summary>
    public int InFrontOfMusic { get => inFront; set => inFront = value; }

    /// <summary>Sets a group's level in decibels; below -80 it is silent.</summary>
    public void SetLevel(SoundGroup group, float decibels) =>
        Volatile.Write(ref levels[(int)group], decibels >= -80 ? MathF.Pow(10, decibels / 20) : 0);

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
            playback.Advance(paused ? 0 : seconds);
            anyOver |= IsOver(playback);
        }
        if (anyOver) playing = [.. playing.Where(p => !IsOver(p))];
    }

    float LevelOf(SoundGroup group) => Volatile.Read(ref levels[(int)group]) * (group == SoundGroup.Music && inFront > 0 ? 0.5f : 1);

    bool IsOver(Playback playback) => !playback.IsPlaying && (!heard || playback.IsFaded);

    /// <summary>Writes the next stretch of sound: left and right in turn, never beyond ±1.</summary>
    public void Render(Span<float> output)
    {
        heard = true;
        for (; output.Length > 0; output = output[Math.Min(Block, output.Length)..])
        {
            var block = output[..Math.Min(Block, output.Length)];
            block.Clear();
            foreach (var playback in playing)
                if (!playback.IsFaded) playback.Mix(block, own, LevelOf(playback.Group), paused);
            limiter.Apply(block);
        }
    }
}
