using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The sounds of the pages: the click of buttons, and coins that arrive.</summary>
public sealed class BaseAudioManager : Lasting<BaseAudioManager>
{
    public Clip? ButtonClick;
    public Clip? CollectEffect;
    public Clip? ShowCollectPanelEffect;

    /// <summary>Plays all of them; the next sound cuts off the one before.</summary>
    public SoundSource AudioSource = null!;

    public SoundGroup MusicMixerGroup = SoundGroup.Music;
    public SoundGroup SFXMixerGroup = SoundGroup.SFX;

    public void PlayButtonSound() => AudioSource.Play(ButtonClick);
    public void PlayCollectSound() => AudioSource.Play(CollectEffect);
    public void PlayShowCollectPanelSound() => AudioSource.Play(ShowCollectPanelEffect);
}
