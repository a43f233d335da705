using Zeza.Engine;

namespace Orun_Plix;

// What the player has chosen on the settings page.
public sealed partial class DataManager
{
    public override float GetMusicVolume() => gameData.MusicVolume;
    public override float GetSFXVolume() => gameData.SFXVolume;

    public override void SetMusicAudioVolume(float newMusicVolume)
    {
        gameData.MusicVolume = newMusicVolume;
        LoadMusicGroupVolume();
        SaveGameData();
    }

    public override void SetSFXAudioVolume(float newSFXVolume)
    {
        gameData.SFXVolume = newSFXVolume;
        LoadMusicGroupVolume();
        SaveGameData();
    }

    /// <summary>Lets the mixer play as loud as the player wants it.</summary>
    public void LoadMusicGroupVolume()
    {
        AudioMixer.SetLevel(SoundGroup.Music, Mixer.Decibels(gameData.MusicVolume));
        AudioMixer.SetLevel(SoundGroup.SFX, Mixer.Decibels(gameData.SFXVolume));
    }

    // For a pop-up that may have changed the mixer's levels.
    public void EnableMusic() => LoadMusicGroupVolume();
    public void DisableMusic() => Log.Info("disable");

    /// <summary>Sets a group's level without changing the player's choice.</summary>
    public void SetVolumeUsingAudioMixer(Mixer mixer, float value, SoundGroup group) =>
        mixer.SetLevel(group, Mixer.Decibels(value > 0 ? value : 0.001f));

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
