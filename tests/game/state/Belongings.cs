/*
 * Puts a recognisable value into each kind of save file through the game's own calls, and later
 * tells which of them can't be found again. Save comes first; Missing then compares with the same
 * constants, so a change to one needs the same change in the other. Both work on the run's data
 * and on the static state of SaveManager, which ReadLevel fills for one fixed chapter and level.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>Something in each kind of file that a player has.</summary>
sealed class Belongings(GameRun run)
{
    const string Chapter = "Zeza3", Level = "Cellar", Chat = "1_2";

    static string Wallet(string folder) => Path.Combine(folder, Chapter, "Zeza3_GameData.json");

    /// <summary>
    /// Kept from construction on, so that Missing can tell whether the device later goes by another
    /// id.
    /// </summary>
    readonly string device = run.Stage.Device.Id;

    /// <summary>
    /// Adds the file of the device's id, which the search for JSON files in Written isn't relied on
    /// to find.
    /// </summary>
    public string[] Files => [.. Written, run.Stage.Device.IdFile];

    /// <summary>Those that are written again and again.</summary>
    public string[] Written => Directory.GetFiles(run.DataFolder, "*.json", SearchOption.AllDirectories);

    public void Save()
    {
        var data = run.Data;
        data.gameData.GoldCoinCount = 7777;
        data.SaveGameData();
        data.levelData.GoldCoinsSpent![5] = 5;
        data.SaveLevelData();
        data.versionData.IsCurrentFullpromotion = true;
        data.SaveVersionData();
        data.userData.PlayerUserName = "Ida";
        data.SaveUserData();
        data.chatData.RecentFriends = ["7"];
        data.SaveChatData();
        // Counts up instead of setting a constant, so that each Save really changes the
        // preference. Missing therefore asks only for more than 0.
        run.Stage.Prefs.Set("levelEYE", run.Stage.Prefs.Int("levelEYE") + 1);

        // SaveManager's calls take just the chapter and write what its static fields hold, so
        // these are loaded before single values are replaced.
        ReadLevel();
        SaveManager.LevelData.customSave = ["door open"];
        SaveManager.SaveLevelData(Chapter, Level);
        SaveManager.LevelTimerData.JSONLevelTimer = [new() { key = Level, value = 9 }];
        SaveManager.SaveTimerData(Chapter);
        SaveManager.LevelHintData.JSONShownHint = [new() { key = Level, values = [4] }];
        SaveManager.SaveHintData(Chapter);
        SaveManager.LevelSpotDifference.JSONSpotDifference = [Level];
        SaveManager.SaveSpotDifferenceData(Chapter);
        SaveManager.LevelHiddenGameHintData.JSONShownHint = [new() { key = Level, listValues = [] }];
        SaveManager.SaveHiddenGameHintData(Chapter);
        SaveManager.LevelSilverManagerData.JSONCoins = [new() { key = Level, values = [1] }];
        SaveManager.SaveSilverManagerData(Chapter);
        SaveManager.EarnedCoinsPuzzleManagerData.currentPuzzleState = 6;
        SaveManager.SaveEarnedCoinsPuzzleData("Kite");
        DueRecords.Mark(Wallet(run.DataFolder), new ZezaGameData { SilverCoinCount = 8 }, e => throw e);
        // The new Guid gives each Save a message of its own. Missing looks at the first one only
        // and lets others follow.
        new NewContainer(Chat).AddMessages([new Message($"{Guid.NewGuid()}", "1", "hello", new DateTime(2020, 1, 1))]);
    }

    static void ReadLevel()
    {
        LevelRun.Begin(Chapter, Level);
        SaveManager.LoadLevelData(Chapter, Level);
        SaveManager.LoadTimerData(Chapter);
        SaveManager.LoadHintData(Chapter);
        SaveManager.LoadSpotDifferenceData(Chapter);
        SaveManager.LoadHiddenGameHintData(Chapter);
        SaveManager.LoadSilverManagerData(Chapter);
        SaveManager.LoadEarnedCoinsPuzzleState("Kite");
    }

    /// <summary>The names of what the game doesn't find any more.</summary>
    public IEnumerable<string> Missing()
    {
        // Loads the level's files anew, so that they are judged and not what Save left in the
        // static fields. The values of run.Data aren't loaded here: they speak for their files
        // only if the game has been started again since Save.
        ReadLevel();
        var data = run.Data;
        (string Name, bool Found)[] all =
        [
            ("gold", data.GetGoldCoinCount() == 7777),
            ("coins spent", data.levelData.GoldCoinsSpent?[5] == 5),
            ("version", data.versionData.IsCurrentFullpromotion),
            ("name", data.userData.PlayerUserName == "Ida"),
            ("chat partners", data.chatData.RecentFriends is ["7"]),
            ("preferences", run.Stage.Prefs.Int("levelEYE") > 0),
            ("level", SaveManager.LevelData.customSave is ["door open"]),
            ("time", SaveManager.LevelTimerData.JSONLevelTimer is [{ value: 9 }]),
            ("hints", SaveManager.LevelHintData.JSONShownHint is [{ values: [4] }]),
            ("differences", SaveManager.LevelSpotDifference.JSONSpotDifference is [Level]),
            ("hidden game", SaveManager.LevelHiddenGameHintData.JSONShownHint is [_]),
            ("silver", SaveManager.LevelSilverManagerData.JSONCoins is [_]),
            ("mini game", SaveManager.EarnedCoinsPuzzleManagerData.currentPuzzleState == 6),
            ("wallet", Read(() => DueRecords.Read<ZezaGameData>(Wallet(run.DataFolder)))?.SilverCoinCount == 8),
            ("device", Read(() => run.Stage.Device.Id) == device),
            ("chat", new NewContainer(Chat).messages is [{ Content: "hello" }, ..]),
        ];
        // All checks have run by now and only the filter is lazy, so a late enumeration still
        // tells the state at the time of the call.
        return all.Where(one => !one.Found).Select(one => one.Name);
    }

    /// <summary>
    /// Turns a file that can't be read or opened into null, which then fails its comparison and
    /// counts as missing. Other exceptions go through and end the test.
    /// </summary>
    static T? Read<T>(Func<T?> read) where T : class
    {
        try { return read(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }
}
