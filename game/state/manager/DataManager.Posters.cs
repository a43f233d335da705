using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The posters of those games. All of them come in one bundle, when the first is wanted.
public sealed partial class DataManager
{
    Bundle? loadedBundle;
    bool isDownloading;

    string bundleDirectory => PathOf("CustomSprites");
    string localSpriteBundlePath => Path.Combine(bundleDirectory, "fullpromotionImages");

    /// <summary>Makes a place for the posters, and drops the old ones once.</summary>
    public void StartLoadOnlyImagesBundle()
    {
        try
        {
            if (!Directory.Exists(bundleDirectory)) Log.Info("Created directory: " + Directory.CreateDirectory(bundleDirectory).FullName);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("There is no place for posters: " + e.Message);
            return;
        }
        Once(ref versionData.IsCurrentFullpromotion, () => File.Delete(localSpriteBundlePath));
    }

    /// <summary>Puts a poster into a frame, and tells whether it could. Nobody is told while the posters are on their way for somebody else.</summary>
    public void LoadOrDownloadSprite(string spriteName, Picture image, Action<bool> onComplete)
    {
        if (isDownloading) return;
        if (File.Exists(localSpriteBundlePath)) onComplete(TryShow(spriteName, image));
        else Log.Watch(DownloadAndShow(), "Posters");

        async Task DownloadAndShow()
        {
            isDownloading = true;
            try
            {
                foreach (var address in new[] { UtilityData.bundleURL, UtilityData.bundleURL1 })
                {
                    var request = await WebRequest.Download(address, localSpriteBundlePath);
                    if (request.Good) break;
                    Log.Warn($"Failed to download from {address}: {request.Error}");
                }
            }
            finally
            {
                isDownloading = false;
            }
            onComplete(TryShow(spriteName, image));
        }
    }

    bool TryShow(string spriteName, Picture image)
    {
        if (!File.Exists(localSpriteBundlePath)) return false;
        try
        {
            loadedBundle ??= Bundle.Open(localSpriteBundlePath);
            if (loadedBundle.Read(spriteName) is not { } picture) return false;
            image.Image = Stage.Images.Read(picture, spriteName);
            return true;
        }
        catch (InvalidDataException e)
        {
            Log.Error("Failed to load AssetBundle! " + e.Message);
            ForgetPosters(); // they are downloaded anew
            return false;
        }
    }

    void ForgetPosters()
    {
        UnloadBundle();
        File.Delete(localSpriteBundlePath);
    }

    public void UnloadBundle()
    {
        loadedBundle?.Dispose();
        loadedBundle = null;
    }
}
