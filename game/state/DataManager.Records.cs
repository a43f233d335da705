/*
 * Reads the player's records from JSON files in the data folder and writes them back. LoadRecords,
 * called from OnCreated, fills the fields that the rest of the class shares. A change to the game
 * record only raises a flag, which WriteGameData turns into one write per frame; the other records
 * are written at once.
 */
using Zeza.Engine;

namespace Orun_Plix;

// The five files of the data folder. A record that can't be read begins anew; its file stays beside the new one.
public sealed partial class DataManager
{
    bool gameDataChanged;

    /// <summary>Saves the game record at the end of this frame, however often it changes in it.</summary>
    public void SaveGameData() => gameDataChanged = true;

    public void SaveLevelData() => Save("ZezaLevelData.json", levelData, "Level Data");
    public void SaveVersionData() => Save("VersionData.json", versionData, "Version Data");
    public void SaveUserData() => Save("UserData.json", userData, "User Data");
    public void SaveChatData() => Save("ChatData.json", chatData, "User Data");

    protected override void OnLateFrame() => WriteGameData();
    /// <summary>
    /// Catches a change made since the last late frame, which would otherwise be lost.
    /// </summary>
    protected override void OnDestroyed() => WriteGameData();

    void WriteGameData()
    {
        // A duplicate that OnCreated destroys has not run LoadRecords, so its flag is unset and
        // its blank record doesn't overwrite the file.
        if (!gameDataChanged) return;
        gameDataChanged = false;
        Save("GameData.json", gameData, "Zeza Game Data");
    }

    void LoadRecords()
    {
        // Only a missing file counts as a first start; an unreadable one leaves these flags
        // untouched.
        if (!File.Exists(PathOf("GameData.json")))
        {
            gameData.AlreadyPlayed = gameData.chapterNewPlayer = true;
            gameData.FirstTimeInstallRefferal = gameData.OneTimeRecommendedPopUp = true;
            SaveGameData();
        }
        else Load("GameData.json", ref gameData, "Level Data AT MAIN MENU ERROR");
        Load("ZezaLevelData.json", ref levelData, "Level Data");
        Load("VersionData.json", ref versionData, "Level Data");
        Load("UserData.json", ref userData, "User Data");
        Load("ChatData.json", ref chatData, "User Data");
    }

    string PathOf(string name) => Path.Combine(Stage.Options.DataFolder, name);

    void Save<T>(string name, T record, string called) where T : class
    {
        try { RecordFile.Save(PathOf(name), record); }
        catch (Exception e) { Log.Error($"<color=#FF0000> Failed To Save {called} ERROR : {e} </color>"); }
    }

    void Load<T>(string name, ref T record, string called) where T : class
    {
        if (!File.Exists(PathOf(name))) return;
        // If reading throws, nothing is assigned and the field keeps its initial object.
        try { record = RecordFile.Load<T>(PathOf(name)); }
        catch (Exception e) { Log.Error($"<color=#FF0000> Failed To Load {called} : {e} </color>"); }
    }
}
