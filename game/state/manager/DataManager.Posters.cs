/*
 * Shows posters out of one bundle file, which is downloaded when a poster is wanted and the file
 * isn't there. LoadOrDownloadSprite is the way in: it goes to TryShow directly, or by
 * DownloadAndShow, which fetches the file first. TryShow opens the bundle once and leaves it in
 * loadedBundle for later posters, until UnloadBundle closes it. ForgetPosters closes it and
 * deletes the file, which makes the next request download again.
 */
using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

// The posters of those games. All of them come in one bundle, when the first is wanted.
public sealed partial class DataManager
{
    Bundle? loadedBundle;
    /// <summary>
    /// True from the start of a download to its end; LoadOrDownloadSprite turns other requests away
    /// meanwhile without calling their onComplete.
    /// </summary>
    bool isDownloading;

    string bundleDirectory => PathOf("CustomSprites");
    /// <summary>
    /// Whether this file exists decides between showing and downloading, and GenerateSpriteName
    /// moves on to the next game only when it does.
    /// </summary>
    string localSpriteBundlePath => Path.Combine(bundleDirectory, "fullpromotionImages");

    /// <summary>Makes a place for the posters, and drops the old ones once.</summary>
    public void StartLoadOnlyImagesBundle()
    {
        // Registered before the folder is tried, so the bundle is closed at the end even if the
        // method returns early below.
        Stage.Ended.Register(UnloadBundle);
        try
        {
            // The folder is created inside the argument of the log call, so taking out the log
            // line would take out the creation too.
            if (!Directory.Exists(bundleDirectory)) Log.Info("Created directory: " + Directory.CreateDirectory(bundleDirectory).FullName);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("There is no place for posters: " + e.Message);
            return;
        }
        // Without a file Once isn't called, and the flag in versionData stays as it is.
        if (File.Exists(localSpriteBundlePath)) Once(ref versionData.IsCurrentFullpromotion, () => File.Delete(localSpriteBundlePath));
    }

    /// <summary>Puts a poster into a frame, and tells whether it could. Nobody is told while the posters are on their way for somebody else.</summary>
    public void LoadOrDownloadSprite(string spriteName, Picture image, Action<bool> onComplete)
    {
        if (isDownloading) return;
        if (File.Exists(localSpriteBundlePath)) onComplete(TryShow(spriteName, image));
        else Log.Watch(DownloadAndShow(), "Posters");

        async Task DownloadAndShow()
        {
            Log.Info("AssetBundle not found locally! Downloading...");
            // Set before the first await, so it already holds when LoadOrDownloadSprite returns to
            // its caller.
            isDownloading = true;
            await OwnServer.Ready;
            var request = await BothServers.Try(DownloadPosters);
            if (request.Good) Log.Info("AssetBundle successfully downloaded and saved: " + localSpriteBundlePath);
            else Log.Warn("Both URLs failed to download the AssetBundle.");
            // Cleared before onComplete, so a callback that asks for another poster isn't turned
            // away.
            isDownloading = false;
            onComplete(TryShow(spriteName, image));
        }
    }

    // No failure here is an error: whoever plays without a network only sees no posters.
    async Task<WebRequest> DownloadPosters(bool second)
    {
        string address = second ? UtilityData.bundleURL1 : UtilityData.bundleURL;
        if (second) Log.Warn("Primary URL failed. Trying fallback URL: " + address);
        Log.Info("Attempting to download from: " + address);
        var request = await WebRequest.Download(address, localSpriteBundlePath);
        if (request.Good) Log.Info("Successfully downloaded and saved: " + localSpriteBundlePath);
        else Log.Warn((request.Failure == WebFailure.Disk ? "Error saving file: " : $"Failed to download from {address}: ") + request.Error);
        return request;
    }

    bool TryShow(string spriteName, Picture image)
    {
        if (!File.Exists(localSpriteBundlePath))
        {
            Log.Info("AssetBundle not found! Something went wrong.");
            return false;
        }
        try
        {
            if (loadedBundle is not null) Log.Info("AssetBundle is already loaded. Using existing bundle.");
            // Opened for the first poster only; the next ones read from the same open bundle.
            loadedBundle ??= Bundle.Open(localSpriteBundlePath);
            if (PictureIn(loadedBundle, spriteName) is not { } picture)
            {
                Log.Warn("Failed to load sprite from AssetBundle!");
                return false;
            }
            image.Image = picture;
            Log.Info("Sprite loaded successfully!");
            return true;
        }
        catch (InvalidDataException e)
        {
            Log.Error("Failed to load AssetBundle! " + e.Message);
            // If opening failed, loadedBundle is still null and only the file goes; if reading
            // failed, the open bundle is closed first.
            ForgetPosters(); // they are downloaded anew
            return false;
        }
    }

    /// <summary>
    /// Null means either that the bundle has no entry of this name or that the entry can't be read
    /// as a picture.
    /// </summary>
    Image? PictureIn(Bundle bundle, string name) => bundle.Read(name) is { } file ? Stage.Images.TryRead(file, name, out _) : null;

    void ForgetPosters()
    {
        // Must come before the new download: with loadedBundle still set, TryShow would go on
        // reading the old bundle.
        UnloadBundle();
        File.Delete(localSpriteBundlePath);
    }

    public void UnloadBundle()
    {
        // Both the end of the stage and ForgetPosters come here, so a call with nothing open must
        // do nothing.
        if (loadedBundle is null) return;
        loadedBundle.Dispose();
        loadedBundle = null;
        Log.Info("AssetBundle unloaded successfully!");
    }
}
