using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the settings over a level always have, whichever page shows them: how loud it is, and the ways out.</summary>
public abstract class BaseSettingsPage : Component
{
    public required Button CloseButton, HomeButton, StoreButton, ResetButton;

    /// <summary>Leaves the whole level out, for skips.</summary>
    public Button? SkipLevelButton;

    public ValueCountButton? SkipLevelText;

    public required Slider MusicSlider, SFXSlider;

    protected abstract ZezaGameManager Level { get; }

    protected override void OnStarted()
    {
        CloseButton.OnClick.Add(CloseSettingsPage);
        SkipLevelButton?.OnClick.Add(OnSkipLevelButtonClicked);
        MusicSlider.OnChanged.Add(OnMusicValueChanged);
        SFXSlider.OnChanged.Add(OnSFXValueChanged);
    }

    protected override void OnEnabled()
    {
        LoadSoundVolume();
        SkipLevelText?.WritePrice(Level.PriceOf(ZezaGameManager.LevelSkip));
    }

    public abstract void CloseSettingsPage();

    public void LoadSoundVolume()
    {
        MusicSlider.Value = Level.ZezaDataManager.GetMusicVolume();
        SFXSlider.Value = Level.ZezaDataManager.GetSFXVolume();
    }

    public void OnSkipLevelButtonClicked() => Level.OnClickLevelSkip();
    public void OnMusicValueChanged(float value) => Level.ZezaDataManager.SetMusicAudioVolume(value);
    public void OnSFXValueChanged(float value) => Level.ZezaDataManager.SetSFXAudioVolume(value);
}
