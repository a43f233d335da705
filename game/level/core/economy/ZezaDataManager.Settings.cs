/*
 * Writes the player's settings into the chapter's record and reads them back for the level. A
 * volume also goes to the mixer, turned into decibels on the way. Where there is a BaseDataManager
 * it gets the new value too, because UpdateSaveData copies its settings over these and a value
 * kept only here would be lost at the next copy. The setters end by marking the record to be
 * saved.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

// What the player has chosen, and which level is played. Where the player has settings of their own, they change too.
public partial class ZezaDataManager
{
    /// <summary>Lets the level be as loud as the player wants it.</summary>
    public void SetZezaGameDataValues()
    {
        // Sending the stored value through its own setter brings the mixer in line with the record
        // that was loaded.
        SetMusicAudioVolume(ZezaGameData.MusicVolume);
        SetSFXAudioVolume(ZezaGameData.SFXVolume);
    }

    public void SetMusicAudioVolume(float newMusicVolume)
    {
        ZezaGameData.MusicVolume = newMusicVolume;
        AudioMixer.SetLevel(SoundGroup.Music, Mixer.Decibels(newMusicVolume));
        BaseDataManager?.SetMusicAudioVolume(newMusicVolume);
        SaveGameData();
    }

    public void SetSFXAudioVolume(float newSFXVolume)
    {
        ZezaGameData.SFXVolume = newSFXVolume;
        AudioMixer.SetLevel(SoundGroup.SFX, Mixer.Decibels(newSFXVolume));
        BaseDataManager?.SetSFXAudioVolume(newSFXVolume);
        SaveGameData();
    }

    public void SetIsVoiceOverOn(bool Value)
    {
        ZezaGameData.IsVoiceOverOn = Value;
        BaseDataManager?.SetIsVoiceOverOn(Value);
        SaveGameData();
    }

    public void SetNeedHintConfirmation(bool Value)
    {
        ZezaGameData.NeedHintConfirmation = Value;
        BaseDataManager?.SetNeedHintConfirmation(Value);
        SaveGameData();
    }

    public void SetCurrentLevel(int currentLevel)
    {
        // Counts from 1: level 3 has index 2 in the arrays by level. UpdateSaveData leaves it
        // alone, so it stays the chapter's own.
        ZezaGameData.CurrentLevel = currentLevel;
        SaveGameData();
    }

    public float GetMusicVolume() => ZezaGameData.MusicVolume;
    public float GetSFXVolume() => ZezaGameData.SFXVolume;
    public bool GetIsVoiceOverOn() => ZezaGameData.IsVoiceOverOn;
    public bool GetNeedHintConfirmation() => ZezaGameData.NeedHintConfirmation;
    public bool GetIsFreeForNow() => ZezaGameData.IsFreeForNow;
    public int GetTotalLevels() => ZezaGameData.numTotalLevels;
    public int GetCurrentLevel() => ZezaGameData.CurrentLevel;
}
