using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The sounds of the pages: the click of buttons, and coins that arrive. One for the whole run.</summary>
[NotForDownloads]
public sealed class BaseAudioManager : Component
{
    static readonly PerRun<BaseAudioManager?> instance = new(() => null);

    public static BaseAudioManager? Instance => instance.Value.Alive();

    public Clip? ButtonClick;
    public Clip? CollectEffect;
    public Clip? ShowCollectPanelEffect;

    /// <summary>Plays all of them; the next sound cuts off the one before.</summary>
    public SoundSource AudioSource = null!;

    public SoundGroup MusicMixerGroup = SoundGroup.Music;
    public SoundGroup SFXMixerGroup = SoundGroup.SFX;

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.KeepForever();
    }

    public void PlayButtonSound() => AudioSource.Play(ButtonClick);
    public void PlayCollectSound() => AudioSource.Play(CollectEffect);
    public void PlayShowCollectPanelSound() => AudioSource.Play(ShowCollectPanelEffect);
}
