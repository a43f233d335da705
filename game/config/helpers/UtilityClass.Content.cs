using System.Text.RegularExpressions;
using Zeza.Engine;

namespace UTF;

// Where levels and mini games are found among the downloads, and small questions about texts and lists.
public static partial class UtilityClass
{
    const string SceneFile = ".scene";

    public static string GetZezaAddressableKeyForLevel(int level) => $"Assets/Zeza/Level {level}/Scenes/Zeza_{level}{SceneFile}";
    public static string GetZezaLevelTextKey(int level) => $"Assets/Zeza/Level {level}/Localization/Zeza 1 Level {level}.csv";
    public static string GetZezaAddressableBundleName(int level) => $"zeza1level{level}_scenes_all.bundle";
    public static string GetCurrentSceneName(int level) => UtilityData.sceneName + level;
    public static string LevelAddressableBundleName(int level) => $"level{level}_assets_all";

    public static string GetTheAddressableKeyForMiniGame(int game) =>
        $"Assets/Zeza/Earned Coins/Earned Coins P{game}/Scenes/Zeza_EarnedCoins_P{game}{SceneFile}";

    /// <summary>The key under which earlier versions kept the level.</summary>
    public static string GetTheAddressableKeyForLevel(int level) => $"Assets/Old/Level {level}/Scenes/Old_{level}{SceneFile}";

    /// <summary>Those keys from a level down to the first, without the levels that ship with the game.</summary>
    public static List<string> GenerateDecreasingAndFilteredLevelNames(int level) =>
        [.. Enumerable.Range(1, Math.Max(0, level)).Reverse().Where(n => !CheckIsCurrentIsOffline(n)).Select(GetTheAddressableKeyForLevel)];

    /// <summary>Whether the level ships with the game.</summary>
    public static bool CheckIsCurrentIsOffline(int level) => UtilityData.offlineLevels.Contains(level);
    public static bool CheckIsCurrentIsOfflineSendedData(int level) => CheckIsCurrentIsOffline(level);

    /// <summary>Deletes the downloaded texts of a level.</summary>
    public static void DeleteLocalizationFiles(int level)
    {
        var folder = Path.Combine(Stage.Current.Options.DataFolder, UtilityData.LOCALIZATION_FOLDER);
        var path = Path.Combine(folder, UtilityData.LOCALIZATION_FILE_NAME + level);
        if (File.Exists(path))
        {
            File.Delete(path);
            Log.Info("File deleted successfully: " + path);
        }
        else Log.Warn("File not found: " + path);
    }

    public static bool IsInGiveCoinsRuntime(int game) => UtilityData.allGiveCoinsRuntime.Contains(game);
    public static bool IsInLifeLeft(int game) => UtilityData.allLifeLeftSatte.Contains(game);
    public static bool IsInTimerState(int game) => UtilityData.allTimerState.Contains(game);

    // What no game takes is neither given nor asked for, nor counted.
    public static bool LivesAreTaken => UtilityData.allLifeLeftSatte.Length > 0;
    public static bool TimeIsTaken => UtilityData.allTimerState.Length > 0;

    /// <summary>The text with one character replaced; the same text when it has no such place.</summary>
    public static string ChangeCharacterOfString(string text, int index, char c) =>
        index < 0 || index >= text.Length ? text : text[..index] + c + text[(index + 1)..];

    public static bool CheckCharacters(string text, string part) => text.Contains(part, StringComparison.Ordinal);

    public static string ReplaceFirstCharacter(string text, string replacement)
    {
        var place = text.IndexOf('0');
        return place < 0 ? text : text[..place] + replacement + text[(place + 1)..];
    }

    /// <summary>The 32 letters and digits that end a path, or nothing.</summary>
    public static string ExtractIdentifier(string path) => Identifier().Match(path).Groups[1].Value;

    [GeneratedRegex(@"/(\w{32})$")]
    private static partial Regex Identifier();
}
