using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The settings of a level that runs without the shell.</summary>
public class ZezaSettingsPage : Component
{
    public ZezaGameManager GameManager = null!;
    public Button CloseButton = null!;
    public Button HomeButton = null!;
    public Button ResetButton = null!;
    public Button StoreButton = null!;
    public Button SkipLevelButton = null!;
    public Slider MusicSlider = null!;
    public Slider SFXSlider = null!;

    protected override void OnEnabled() => LoadSoundVolume();

    protected override void OnStarted()
    {
        CloseButton.OnClick.Add(CloseSettingsPage);
        HomeButton.OnClick.Add(OnHomeButtonClicked);
        ResetButton.OnClick.Add(OnResetButtonClicked);
        StoreButton.OnClick.Add(OnStoreButtonClicked);
        SkipLevelButton.OnClick.Add(OnSkipLevelButtonClicked);
        MusicSlider.OnChanged.Add(OnMusicValueChanged);
        SFXSlider.OnChanged.Add(OnSFXValueChanged);
    }

    public void OpenSettingsPage() => Object.Show();

    public void CloseSettingsPage()
    {
        Object.Hide();
        GameManager.CloseSettingsPage();
    }

    public void LoadSoundVolume()
    {
        MusicSlider.Value = GameManager.ZezaDataManager.GetMusicVolume();
        SFXSlider.Value = GameManager.ZezaDataManager.GetSFXVolume();
    }

    public void OnHomeButtonClicked()
    {
        GameManager.GoHome();
        Stage.Scenes.Load(BaseZezaCommonClass.ZezaMainMenuSceneName);
    }

    public void OnResetButtonClicked()
    {
        GameManager.ResetCurrentLevel();
        // Nothing that is done from here on would be kept.
        foreach (var button in (Button[])[CloseButton, HomeButton, ResetButton, StoreButton, SkipLevelButton]) button.Interactable = false;
        After(0.5f, () => Stage.Scenes.Load(Object.Scene.Name));
    }

    public void OnStoreButtonClicked()
    {
        CloseSettingsPage();
        GameManager.OpenStorePage();
    }

    public void OnSkipLevelButtonClicked() => GameManager.OnClickLevelSkip();
    public void OnMusicValueChanged(float value) => GameManager.ZezaDataManager.SetMusicAudioVolume(value);
    public void OnSFXValueChanged(float value) => GameManager.ZezaDataManager.SetSFXAudioVolume(value);
}
