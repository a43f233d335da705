using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A voice of the scene: plays one clip of its list at a time, by number.</summary>
public class AudioManager : Component
{
    float? defaultVolume;

    public List<Clip> AudioClips = [];

    /// <summary>What it plays on; the source on the same object, if the scene names none.</summary>
    public SoundSource? audioSource;

    /// <summary>Follows the player's music volume, and grows quiet behind close-ups.</summary>
    public bool IsMusic;

    /// <summary>Spoken lines, silent if the player wants none.</summary>
    public bool IsVoiceOver;

    // A host that is enabled while the scene loads may already ask for quiet, so the volume is read when first needed.
    SoundSource? Source
    {
        get
        {
            if (audioSource == null) SetAudioSourceComponent();
            if (audioSource != null) defaultVolume ??= audioSource!.Volume;
            return audioSource.Alive();
        }
    }

    protected override void OnCreated() => _ = Source;

    protected override void OnEnabled()
    {
        if (IsVoiceOver && Source is { } source && DataManager.Instance.Alive() is { } player) source.On = player.gameData.IsVoiceOverOn;
    }

    protected override void OnStarted() => SetAudioMixerType();

    /// <summary>Plays a clip from its beginning in place of what played before; a number that isn't in the list changes nothing.</summary>
    public void StartPlayingAudio(int index)
    {
        if (index >= 0 && index < AudioClips.Count) Source?.Play(AudioClips[index]);
    }

    public void StopPlayingAudio() => Source?.Clip = null;

    /// <summary>Halves the music, or gives it its own volume back.</summary>
    public void ChangeBGMusicVolume(bool bDecreaseVolume)
    {
        if (IsMusic && Source is { } source) source.Volume = defaultVolume!.Value * (bDecreaseVolume ? 0.5f : 1);
    }

    /// <summary>Lets the player's volume for music or for sounds act on it.</summary>
    public void SetAudioMixerType()
    {
        if (Source is not { } source) return;
        if (IsVoiceOver) source.Group = SoundGroup.Voices;
        else if (BaseAudioManager.Instance.Alive() is { } shell) source.Group = IsMusic ? shell.MusicMixerGroup : shell.SFXMixerGroup;
    }

    public void SetAudioSourceComponent() => audioSource = Get<SoundSource>();
}
