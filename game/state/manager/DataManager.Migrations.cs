/*
 * Runs clean-ups of downloaded files at most once per player record, each guarded by its own flag
 * in versionData. CheckVersionUpdate hands flag and action to Once, which saves after each
 * success.
 */
using Zeza.Engine;

namespace Orun_Plix;

// Clean-ups that an update asks for once.
public sealed partial class DataManager
{
    public string CustomGames => PathOf("CustomGames");

    public void CheckVersionUpdate()
    {
        Once(ref versionData.IsCurrentVersion236, ClearAllOldBundle);
        Once(ref versionData.IsCurrentVersionEarnedCoins6, DeleteCustomGamesFolder);
    }

    /// <summary>
    /// The flag comes by reference, so setting it changes versionData itself before that is saved.
    /// It is set only after the update has returned; a file error leaves it false, and the next
    /// clean-up still runs.
    /// </summary>
    void Once(ref bool done, Action update)
    {
        if (done) return;
        try
        {
            update();
            done = true;
            SaveVersionData();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"An update is tried again at the next start: {e.Message}");
        }
    }

    /// <summary>Drops every download; the folder itself stays.</summary>
    public void ClearAllOldBundle()
    {
        if (!Directory.Exists(Stage.Downloads.Folder)) return;
        foreach (var folder in Directory.GetDirectories(Stage.Downloads.Folder)) Stage.Downloads.Delete(folder);
    }

    public void DeleteCustomGamesFolder()
    {
        if (Directory.Exists(CustomGames))
        {
            Directory.Delete(CustomGames, recursive: true);
            Log.Info("Deleted folder: " + CustomGames);
        }
        else Log.Info("Folder does not exist: " + CustomGames);
    }
}
