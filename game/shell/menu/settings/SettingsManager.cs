/*
 * Connects the controls of the settings page with the values in Game and the Manager. OnShown
 * fills the controls from what is stored, and the handlers carry a change the other way. Music and
 * sound go through Switch, which stores and saves the new state before its callback reads it back
 * into the toggle.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The settings of the main menu. Whatever is set is saved at once.</summary>
public sealed class SettingsManager : ListeningComponent
{
    public required Slider MusicSlider, SFXSlider;
    public required Toggle musicBtn, soundBtn, VoiceOverButton, HintPopUpButton;
    public required Button LoginButton;
    public required LocalizeText loginText;
    public required SceneObject languagePanel, Keys;

    /// <summary>
    /// The keys keep their full size up to six; seven are scaled by 6/7, about 0.86. A key whose
    /// web link is empty isn't counted.
    /// </summary>
    protected override void OnShown()
    {
        Listen(Manager.SignInCompleted, loginBtnUIUpdate);
        // Also called directly, because the sign-in may have been completed before this page began
        // to listen.
        loginBtnUIUpdate();
        VoiceOveruiUpdate();
        DontShowHintuiUpdate();
        UpdateMusicBtnUI();
        UpdateSoundBtnUI();
        (MusicSlider.Value, SFXSlider.Value) = (Game.MusicVolume, Game.SFXVolume);
        // The row has room for six keys; with a mail address there are seven.
        Keys.Scale = Vec.One * Math.Min(1, 6f / Keys.Children.Count(key => key.Shown && key.Get<WeblinkSO>() is not { url: "" }));
    }

    public void loginBtnUIUpdate()
    {
        // The button can be pressed only while nobody is signed in, and the text below follows
        // from that.
        LoginButton.Interactable = GamesService.LocalUser is null;
        loginText.LocalizationKey = LoginButton.Interactable ? "SignIn_Yes" : "Settings_SignedIn";
    }

    public void SwitchFullScreen() => Stage.Device.SwitchFullScreen();
    public void SignInButtonPressed() => Manager.StartSignIn();

    public void ChangeMusicVolume(float value)
    {
        Manager.SetMusicAudioVolume(value);
        musicBtn.Ticked = true;
    }

    public void ChangeSFXVolume(float value)
    {
        Manager.SetSFXAudioVolume(value);
        soundBtn.Ticked = true;
    }

    /// <summary>
    /// Only exactly 1 counts as on: 1 turns to 0, and any other value to 1.
    /// </summary>
    public void MusicOnOff() => Music(Game.musicMover == 1 ? 0 : 1);
    public void SoundOnOff() => Sound(Game.soundMover == 1 ? 0 : 1);

    /// <summary>Switches the music on, by a 1, or off.</summary>
    public void Music(float value) => Switch(ref Game.musicMover, value, UpdateMusicBtnUI);

    /// <summary>The same for all other sounds.</summary>
    public void Sound(float value) => Switch(ref Game.soundMover, value, UpdateSoundBtnUI);

    /// <summary>
    /// The mover comes by reference, so that one method can write either field of Game.
    /// </summary>
    static void Switch(ref float mover, float value, Action update)
    {
        mover = value;
        Manager.SaveGameData();
        update();
    }

    public void UpdateMusicBtnUI() => Update(musicBtn, Game.musicMover);
    public void UpdateSoundBtnUI() => Update(soundBtn, Game.soundMover);

    /// <summary>
    /// OnShown runs this for both toggles, so opening the page already makes the Manager load the
    /// music group's volume.
    /// </summary>
    static void Update(Toggle button, float mover)
    {
        button.Ticked = mover == 1;
        Manager.LoadMusicGroupVolume();
    }

    public void SetVolumeUsingAudioMixer(Mixer mixer, float value, SoundGroup group) => Manager.SetVolumeUsingAudioMixer(mixer, value, group);

    public void VoiceOveruiUpdate() => VoiceOverButton.Ticked = Game.IsVoiceOverOn;
    public void DontShowHintuiUpdate() => HintPopUpButton.Ticked = Game.NeedHintConfirmation;

    public void ChangeVoiceOver(bool on)
    {
        Game.isVoiceOver = on;
        Manager.SetIsVoiceOverOn(on);
        if (on) UtilityClass.VoiceOverON();
        else UtilityClass.VoiceOverOFF();
    }

    public void ChangeHintPopUp(bool ask)
    {
        // The stored number is the reverse of the toggle: asking gives 0, not asking gives 1.
        Game.noNeedHintConfirmation = ask ? 0 : 1;
        Manager.SetNeedHintConfirmation(ask);
        if (ask) UtilityClass.HintdeductionPopUpON();
        else UtilityClass.HintdeductionPopUpOFF();
    }

    public void OnBrightnessChanged(float value) => Manager.SetBrightness(value);
    public void LoadLanguagePage() => languagePanel.Show();
    public void LoadPrivacayPanel() => Links.Open(UtilityData.privacyPolicy);
    /// <summary>
    /// Does nothing while there is no GDPRScript instance.
    /// </summary>
    public void GdprFunc() => GDPRScript.Instance?.ShowForm();

    public void RateUs()
    {
        Links.Open(UtilityData.rateUsUrl);
        UtilityClass.AnalyticsRateUs();
    }
}
