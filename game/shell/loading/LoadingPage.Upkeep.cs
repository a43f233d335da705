using System.Globalization;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Throwing away a download that is no longer the newest.
public sealed partial class LoadingPage
{
    /// <summary>Loads the level after asking the feed whether there is a newer version of it.</summary>
    public void MainLoadScene() => WebRequest.Get(UtilityData.newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon).Then(request =>
    {
        if (!request.Good) Log.Warn("Failed to download XML file: " + request.Error);
        else if (this != null)
        {
            isDeleted(request.Text);
            LoadAddressableScene();
        }
    });

    /// <summary>Deletes the current level if the feed names another version of it than the one seen last, and says whether it did.</summary>
    public bool isDeleted(string xmlText)
    {
        int index = Game.CurrentLevel - 1;
        if (index < 0 || index >= Game.currentint.Length) return false;
        string? text = DataManager.ReadFeed(xmlText)?.Descendants("Level").ElementAtOrDefault(index)?.Value;
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int version)) return false;
        if (version == Game.currentint[index]) return false;
        Game.currentint[index] = version;
        Data.SaveGameData();
        Log.Info("removefile");
        DeleteFiles(Game.CurrentLevel);
        return true;
    }

    /// <summary>Deletes the bundle and the texts of a level.</summary>
    public static void DeleteFiles(int level)
    {
        DownloadedLevels.Delete(level);
        new LevelTexts(level).Delete();
    }

    public bool DoesKeyExist(string keyToCheck) => Stage.Downloads.Folder.Contains(keyToCheck, StringComparison.Ordinal);

    /// <summary>Loads the level by the key that earlier versions kept it under, without showing the page.</summary>
    public void RemoveOldCacheFile()
    {
        LevelNumber = Game.CurrentLevel;
        Begin(() => CheckCatalogs(UtilityClass.GetTheAddressableKeyForLevel(LevelNumber)), new SceneObject(Object.Scene, "unseen load").Add<Runner>());
    }

    // Is never hidden, and ends with the scene.
    sealed class Runner : Component;
}
