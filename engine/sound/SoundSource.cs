namespace Zeza.Engine;

/// <summary>Plays sounds for its object: one clip at a time, and one-shots over it.</summary>
public sealed class SoundSource : Component
{
    SoundGroup group = SoundGroup.SFX;
    float volume = 1, fade = 1;
    Clip? clip;
    Playback? playing;

    /// <summary>What <see cref="Play()"/> plays. Another clip, or none, ends the one under way.</summary>
    public Clip? Clip
    {
        get => clip;
        set
        {
            if (value != clip) Stop();
            clip = value;
        }
    }

    /// <summary>What <see cref="Play(int)"/> plays.</summary>
    public List<Clip> Clips { get; set; } = [];

    public bool Loop { get; set; }

    /// <summary>Whether the clip, or the first of the list, starts each time the object is shown.</summary>
    public bool PlayOnShow { get; set; }

    /// <summary>From 0 to 1, besides the group's level; a clip under way follows.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            if (playing is not null) playing.Volume = value * fade;
        }
    }

    /// <summary>From 0 to 1, besides the volume: for who lets the clip come and go while others set that.</summary>
    public float Fade
    {
        get => fade;
        set
        {
            fade = value;
            if (playing is not null) playing.Volume = volume * value;
        }
    }

    public SoundGroup Group
    {
        get => group;
        set
        {
            group = value;
            if (playing is not null) playing.Group = value;
        }
    }

    public bool IsPlaying => playing is { IsPlaying: true };

    /// <summary>How far the clip has come, in seconds.</summary>
    public float Position => playing?.Position ?? 0;

    /// <summary>Plays the clip from its start and cuts off what played before. Hidden or switched off, the source is silent.</summary>
    public void Play()
    {
        Stop();
        if (Clip is not null && CanBeHeard) playing = Stage.Mixer.Play(Clip, group, volume * fade, Loop);
    }

    public void Play(Clip? clip)
    {
        Clip = clip;
        Play();
    }

    /// <summary>Plays a clip of the list; a number that isn't in it changes nothing.</summary>
    public void Play(int index)
    {
        if (index >= 0 && index < Clips.Count) Play(Clips[index]);
    }

    /// <summary>Plays a short sound over everything else; it ends by itself.</summary>
    public void PlayOneShot(Clip? clip, float volume = 1)
    {
        if (clip is not null && CanBeHeard) Stage.Mixer.Play(clip, group, this.volume * volume);
    }

    public void PlayOneShot(int index)
    {
        if (index >= 0 && index < Clips.Count) PlayOneShot(Clips[index]);
    }

    public void Stop()
    {
        playing?.Stop();
        playing = null;
    }

    // Asked of the object, not of the pass: scripts may play a source that is enabled after them.
    bool CanBeHeard => On && !Destroyed && Object.ShownInScene;

    protected override void OnCreated()
    {
        if (!Stage.Mixer.Heard) return;
        Clip?.Prepare();
        foreach (var clip in Clips) clip.Prepare();
    }

    protected override void OnEnabled()
    {
        if (PlayOnShow && !IsPlaying) Play(Clip ?? Clips.FirstOrDefault());
    }

    protected override void OnDisabled() => Stop();
}
