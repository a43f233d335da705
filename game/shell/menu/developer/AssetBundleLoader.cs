/*
 * Fetches a bundle to the data folder and then loads a scene by name, in routines that wait for
 * one another. DownloadAndLoadAssetBundle downloads only if the file isn't there yet, and goes on
 * to the loading step either way. A failed download is only logged; LoadAssetBundleAndScene looks
 * for the file itself and stops without it.
 */
using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>For developers: fetches one bundle and opens a scene in it.</summary>
public sealed class AssetBundleLoader : Lasting<AssetBundleLoader>
{
    public string assetBundleUrl = "http://127.0.0.1:8000/scene_bundle", assetBundleName = "scene_bundle";

    /// <summary>
    /// Only the last part of assetBundleName is used. A file of that name already in the folder is
    /// opened as it is, whatever the url offers by then.
    /// </summary>
    string localBundlePath => Path.Combine(Stage.Options.DataFolder, Path.GetFileName(assetBundleName));

    public IEnumerator DownloadAndLoadAssetBundle(string sceneName)
    {
        if (File.Exists(localBundlePath)) Log.Info("AssetBundle found locally. Loading from: " + localBundlePath);
        else yield return Wait.For(StartRoutine(DownloadAssetBundle(assetBundleUrl, localBundlePath)));
        yield return Wait.For(StartRoutine(LoadAssetBundleAndScene(sceneName)));
    }

    public IEnumerator DownloadAssetBundle(string url, string savePath)
    {
        Log.Info("Downloading AssetBundle from: " + url);
        var request = WebRequest.Download(url, savePath);
        yield return request;
        if (request.Good) Log.Info("AssetBundle downloaded successfully!");
        else Log.Error("Download failed: " + request.Error);
    }

    public IEnumerator LoadAssetBundleAndScene(string sceneName)
    {
        if (!File.Exists(localBundlePath))
        {
            Log.Error("AssetBundle file not found at: " + localBundlePath);
            yield break;
        }
        var opening = Stage.Downloads.Open(localBundlePath);
        yield return Wait.For(opening);
        if (!opening.IsCompletedSuccessfully) Log.Error("Failed to load AssetBundle!");
        else if (!Stage.Content.SceneNames.Contains(sceneName)) Log.Error("No scenes found in AssetBundle!");
        else Stage.Scenes.LoadInBackground(sceneName, loaded: () =>
        {
            DataManager.Instance.DisbleMiniGameLoading();
            Log.Info("Scene Loaded Successfully!");
        });
    }
}
