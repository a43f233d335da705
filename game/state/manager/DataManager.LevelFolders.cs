using Zeza.Engine;

namespace Orun_Plix;

// Which levels were downloaded, and where they lie.
public sealed partial class DataManager
{
    const int ShortestFolder = 3; // "" and ".." would lead to all downloads

    Download? downloadDependenciesHandle;

    /// <summary>Downloads what is missing of a level, in place of the one that was asked for in this way before.</summary>
    public void DownloadDependencies(string key, int level)
    {
        if (Stage.Downloads.Has(key)) return;
        var before = downloadDependenciesHandle;
        downloadDependenciesHandle = Stage.Downloads.Fetch(key).Then(download =>
        {
            if (download.Good) AddDeleteFolderData(level, Downloads.FolderOf(BundlesOf(key)[^1]));
        });
        before?.Release(); // Only now: what both need goes on.
    }

    /// <summary>Notes in which folder a downloaded level lies; the first note that names one stays.</summary>
    public void AddDeleteFolderData(int level, string folder)
    {
        if (gameData.levelAndFolders is null) Log.Info("Initialized levelAndFolders list.");
        var folders = gameData.levelAndFolders ??= [];
        folders.RemoveAll(known => known.Level == level && known.Folder == "");
        if (folders.Find(known => known.Level == level) is { } first)
        {
            Log.Warn($"Level {level} already exists with Folder: {first.Folder}");
            return;
        }
        folders.Add(new LevelFolder(level, folder));
        Log.Info($"Added: Level {level}, Folder {folder}");
        SaveGameData();
    }

    public void AddLevelFolderName(int level, string folder)
    {
        Log.Info("Level " + gameData.CurrentLevelCategory);
        AddDeleteFolderData(level, folder);
        SaveGameData();
    }

    /// <summary>The folder of a downloaded level, or nothing.</summary>
    public string RetrieveDeleteFolderData(int level)
    {
        var folder = gameData.levelAndFolders?.Find(known => known.Level == level)?.Folder;
        // No warning: the levels that come with the game have no folder.
        Log.Info(folder is null ? $"Key not found: {level}" : $"Key found: {level}, Value: {folder}");
        return folder ?? "";
    }

    /// <summary>Forgets in which folder a level lay.</summary>
    public void RemoveDeleteFolderData(int level)
    {
        if (gameData.levelAndFolders is not { Count: > 0 } folders) Log.Warn("The levelAndFolders list is empty or not initialized.");
        else if (folders.RemoveAll(known => known.Level == level) == 0) Log.Warn($"Level {level} not found in the list.");
        else
        {
            Log.Info($"Level folder removed: {level}");
            SaveGameData();
        }
    }

    /// <summary>Deletes the download of a level.</summary>
    public void DeleteFiles(int level)
    {
        var folder = RetrieveDeleteFolderData(level);
        Log.Info($"{Stage.Downloads.Folder} {folder} {level}");
        if (DeleteDownload(folder)) RemoveDeleteFolderData(level);
    }

    /// <summary>Deletes the download of what all levels share.</summary>
    public void DeleteCommonBundle() => DeleteDownload(Downloads.FolderOf(CommonBundle));

    bool DeleteDownload(string folder)
    {
        try
        {
            return folder.Length >= ShortestFolder && Stage.Downloads.Delete(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The download in {folder} can't be deleted: {e.Message}"); // it can be tried again
            return false;
        }
    }
}
