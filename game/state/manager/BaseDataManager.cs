using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The player's wallet and settings as the level framework knows them.</summary>
public abstract partial class BaseDataManager : Component
{
    // One pair enciphers every file of the player.
    public static byte[] encryptionKey => Settings.Current.RecordKey;
    public static byte[] iv => Settings.Current.RecordVector;

    public Mixer AudioMixer => Stage.Mixer;

    /// <summary>Pays a price when the balance allows it.</summary>
    public abstract bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID);
    public abstract bool DeductHintCount(DeductHintCountID hintCountID);
    public abstract bool DeductVideoCount(DeductVideoCountID videoCountID);
    public abstract bool DeductSkipCount(DeductSkipCountID skipCountID);

    /// <summary>Saves the game record at the end of this frame, however often it changes in it.</summary>
    public abstract void SaveGameData();
    public abstract void LoadGameData();

    /// <summary>Whether the free pack is running, and every paid action costs nothing.</summary>
    public abstract bool GetIsFreeForNow();

    public abstract void SetMusicAudioVolume(float newMusicVolume);
    public abstract float GetMusicVolume();
    public abstract void SetSFXAudioVolume(float newSFXVolume);
    public abstract float GetSFXVolume();
    public abstract void SetIsVoiceOverOn(bool Value);
    public abstract bool GetIsVoiceOverOn();

    public abstract int GetGoldCoinCount();
    public abstract int GetSilverCoinCount();
    public abstract int GetHintCount();
    public abstract int GetVideoCount();
    public abstract int GetSkipCount();

    /// <summary>Adds at once and shows it after some seconds; -1 shows nothing.</summary>
    public abstract void AddGoldCoinCount(int addGoldCoin, int delayTime);
    /// <summary>Removes and shows it at once, whatever the delay.</summary>
    public abstract void RemoveGoldCoinCount(int removeGoldCoin, int delayTime);
    public abstract void AddSilverCoinCount(int addSilverCoin, int delayTime);
    public abstract void RemoveSilverCoinCount(int removeSilverCoin, int delayTime);
    public abstract void AddSilverKeyCount(int addSilverKey, int delayTime);
    public abstract void RemoveSilverKeyCount(int removeSilverKey, int delayTime);
    public abstract void AddHintCount(int addHint, int delayTime);
    public abstract void RemoveHintCount(int removeHint, int delayTime);
    public abstract void AddVideoCount(int addVideo, int delayTime);
    public abstract void RemoveVideoCount(int removeVideo, int delayTime);
    public abstract void AddSkipCount(int addSkip, int delayTime);
    public abstract void RemoveSkipCount(int removeSkip, int delayTime);

    public abstract void SetNeedHintConfirmation(bool Value);
    public abstract bool GetNeedHintConfirmation();
    public abstract int GetCurrentLevel();
    public abstract void SetCurrentLevel(int currentLevel);
}
