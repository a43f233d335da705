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

    protected override void OnShown()
    {
        Listen(Manager.SignInCompleted, loginBtnUIUpdate);
        loginBtnUIUpdate();
        VoiceOverButton.Ticked = Game.IsVoiceOverOn;
        HintPopUpButton.Ticked = Game.NeedHintConfirmation;
        musicBtn.Ticked = Game.musicMover == 1;
        soundBtn.Ticked = Game.soundMover == 1;
        (MusicSlider.Value, SFXSlider.Value) = (Game.MusicVolume, Game.SFXVolume);
        // The row has room for six keys; with a mail address there are seven.
        Keys.Scale = Vec.One * Math.Min(1, 6f / Keys.Children.Count(key => key.Shown && key.Get<WeblinkSO>() is not { url: "" }));
    }

    public void loginBtnUIUpdate()
    {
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

    public void MusicOnOff() => Flip(ref Game.musicMover);
    public void SoundOnOff() => Flip(ref Game.soundMover);

    void Flip(ref float mover)
    {
        mover = mover == 1 ? 0 : 1;
        Manager.SaveGameData();
        Manager.LoadMusicGroupVolume();
    }

    public void ChangeVoiceOver(bool on)
    {
        Game.isVoiceOver = on;
        Manager.SetIsVoiceOverOn(on);
        if (on) UtilityClass.VoiceOverON();
        else UtilityClass.VoiceOverOFF();
    }

    public void ChangeHintPopUp(bool ask)
    {
        Game.noNeedHintConfirmation = ask ? 0 : 1;
        Manager.SetNeedHintConfirmation(ask);
        if (ask) UtilityClass.HintdeductionPopUpON();
        else UtilityClass.HintdeductionPopUpOFF();
    }

    public void OnBrightnessChanged(float value) => Manager.SetBrightness(value);
    public void LoadLanguagePage() => languagePanel.Show();
    public void LoadPrivacayPanel() => Links.Open(UtilityData.privacyPolicy);
    public void GdprFunc() => GDPRScript.Instance?.ShowForm();

    public void RateUs()
    {
        Links.Open(UtilityData.rateUsUrl);
        UtilityClass.AnalyticsRateUs();
    }
}
