using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The five files of the data folder. A record of which no copy can be read begins anew; its files stay beside the new one.
public sealed partial class DataManager
{
    const string saveFileName = "GameData.json";
    const string saveLevelFileName = "ZezaLevelData.json";
    const string saveVersionFileName = "VersionData.json";
    const string saveUserFileName = "UserData.json";
    const string saveChatFileName = "ChatData.json";

    /// <summary>The files that the game begins with.</summary>
    public static IEnumerable<string> StartFiles =>
        new[] { saveFileName, saveLevelFileName, saveVersionFileName, saveUserFileName, saveChatFileName }.Select(PathOf)
            .Append(Stage.Current.Prefs.File).Append(Stage.Current.Device.IdFile);

    public override void SaveGameData() => Save(saveFileName, gameData, "Zeza Game Data");
    public void SaveLevelData() => Save(saveLevelFileName, levelData, "Level Data");
    public void SaveVersionData() => Save(saveVersionFileName, versionData, "Version Data");
    public void SaveUserData() => Save(saveUserFileName, userData, "User Data");
    public void SaveChatData() => Save(saveChatFileName, chatData, "User Data");

    public override void LoadGameData()
    {
        Load(saveFileName, ref gameData, InitializeGameData, "Level Data AT MAIN MENU ERROR");
        Sense.Limit(gameData);
        Sense.Mend(gameData, new GameData());
    }

    public void LoadLevelData()
    {
        Load(saveLevelFileName, ref levelData, InitializeLevelData, "Level Data");
        Sense.Mend(levelData, new LevelData());
    }

    public void LoadVersionData() => Load(saveVersionFileName, ref versionData, InitializeVersionData, "Level Data");
    public void LoadUserData() => Load(saveUserFileName, ref userData, InitializeUserData, "User Data");
    public void LoadChatData() => Load(saveChatFileName, ref chatData, InitializeChatData, "User Data");

    public void InitializeGameData()
    {
        gameData = new GameData
        {
            AlreadyPlayed = true,
            chapterNewPlayer = true,
            FirstTimeInstallRefferal = true,
            OneTimeRecommendedPopUp = true,
        };
        SaveGameData();
    }

    public void InitializeLevelData()
    {
        levelData = new LevelData();
        SetNewLevelData();
    }

    public void InitializeVersionData()
    {
        versionData = new VersionData();
        SaveVersionData();
    }

    public void InitializeUserData()
    {
        userData = new UserData();
        SaveUserData();
    }

    public void InitializeChatData()
    {
        chatData = new ChatData();
        SaveChatData();
    }

    /// <summary>Begins the whole game anew; only the chat partners stay.</summary>
    public void DeleteSaveData()
    {
        if (Delete(saveFileName))
        {
            GooglePlaySaveManager.ForgetPulls();
            InitializeGameData();
            OnUIUpdate.Raise();
            Log.Info("Save data deleted.");
        }
        if (Delete(saveLevelFileName)) InitializeLevelData();
        if (Delete(saveVersionFileName)) InitializeVersionData();
        if (Delete(saveUserFileName)) InitializeUserData();
    }

    /// <summary>Forgets the player's profile, whose account is gone.</summary>
    public void DeleteUserData()
    {
        if (Delete(saveUserFileName)) userData = new UserData();
    }

    // Once: he can do no more than make room, and what is due is written as soon as he has.
    IEnumerator TellWhenNothingIsSaved()
    {
        yield return Wait.Until(() => Stage.Files.IsStuck);
        DereDevuvaraDuziruz.Instance?.SendCustomInGameNotification(LocalizationManager.Localize("Save_Failed"));
    }

    static string PathOf(string name) => Path.Combine(Stage.Current.Options.DataFolder, name);

    // The records change several times at once: each is written once a frame, before anybody sees the change.
    static void Save(string name, object record, string called) =>
        DueRecords.Mark(PathOf(name), record, e => Log.Error($"<color=#FF0000> Failed To Save {called} ERROR : {e} </color>"));

    void Load<T>(string name, ref T record, Action initialize, string called) where T : class
    {
        try
        {
            if (DueRecords.Read<T>(PathOf(name)) is { } saved)
            {
                record = saved;
                return;
            }
            initialize();
        }
        catch (Exception e) { Log.Error($"<color=#FF0000> Failed To Load {called} : {e} </color>"); }
        if (record is GameData or LevelData) GooglePlaySaveManager.ForgetPulls();
    }

    bool Delete(string name) => DueRecords.Delete(PathOf(name));
}
