using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What the player has chosen on the settings page.
public sealed partial class DataManager
{
    public override float GetMusicVolume() => gameData.MusicVolume;
    public override float GetSFXVolume() => gameData.SFXVolume;

    public override void SetMusicAudioVolume(float newMusicVolume)
    {
        gameData.MusicVolume = newMusicVolume;
        gameData.musicMover = 1; // whoever sets a volume wants to hear it
        LoadMusicGroupVolume();
        SaveGameData();
    }

    public override void SetSFXAudioVolume(float newSFXVolume)
    {
        gameData.SFXVolume = newSFXVolume;
        gameData.soundMover = 1;
        LoadMusicGroupVolume();
        SaveGameData();
    }

    /// <summary>Lets the mixer play as loud as the player wants it, and nothing of what he has switched off.</summary>
    public void LoadMusicGroupVolume()
    {
        AudioMixer.SetLevel(SoundGroup.Music, Mixer.Decibels(gameData.MusicVolume * gameData.musicMover));
        AudioMixer.SetLevel(SoundGroup.SFX, Mixer.Decibels(gameData.SFXVolume * gameData.soundMover));
    }

    // For a pop-up that may have changed the mixer's levels.
    public void EnableMusic() => LoadMusicGroupVolume();
    public void DisableMusic() => Log.Info("disable");

    /// <summary>Sets a group's level without changing the player's choice.</summary>
    public void SetVolumeUsingAudioMixer(Mixer mixer, float value, SoundGroup group) =>
        UtilityClass.SetVolumeUsingAudioMixer(mixer, value, group);

    /// <summary>For the sliders of settings pages; a screen's brightness is its owner's, so nothing changes.</summary>
    public void SetBrightness(float brightness) { }

    public override bool GetIsVoiceOverOn() => gameData.IsVoiceOverOn;

    public override void SetIsVoiceOverOn(bool Value)
    {
        gameData.IsVoiceOverOn = Value;
        SaveGameData();
    }

    public override bool GetNeedHintConfirmation() => gameData.NeedHintConfirmation;

    public override void SetNeedHintConfirmation(bool Value)
    {
        gameData.NeedHintConfirmation = Value;
        SaveGameData();
    }
}
