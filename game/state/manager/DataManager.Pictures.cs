/*
 * Gets pictures for promotions, single ones by link or one out of a bundle, and keeps the files in
 * one folder of the data folder. LoadSavedImage chooses between the disk and the network, and what
 * it downloads passes through KeepAndGive, which stores the picture before handing it on.
 * LoadAndSaveAssetBundle stores the bundle itself and reads the wanted picture from it through
 * PictureIn. Both paths ask IsKept first, which depends on UtilityData.newDownload, set to 1 by
 * BeginPromotion.
 */
using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Single pictures of promoted games. Each is downloaded once, and anew when the feed names another game.
public sealed partial class DataManager
{
    /// <summary>
    /// 16 &lt;&lt; 20 is 16 × 1,048,576 = 16,777,216; LoadImage hands it to the request as its
    /// limit.
    /// </summary>
    const int LargestPicture = 16 << 20;

    /// <summary>
    /// GetFileName drops any folder in the name, so "a/b.png" is kept as "b.png", and names that
    /// differ only in their folder share one file.
    /// </summary>
    string PictureFile(string name) => Path.Combine(PathOf("FullPromotionImg"), Path.GetFileName(name));

    static bool IsKept(string file) => File.Exists(file) && UtilityData.newDownload == 0;

    /// <summary>Gives a picture from the disk, or from its address; nobody is called if it can't be had.</summary>
    public void LoadSavedImage(string fileName, string link, Action<Image> onTextureLoaded)
    {
        string file = PictureFile(fileName);
        // A picture from the disk goes straight to the caller and isn't written again; only a
        // downloaded one takes the way through KeepAndGive.
        StartRoutine(IsKept(file) ? LoadImageFromFile(file, onTextureLoaded) : LoadImage(link, KeepAndGive));

        void KeepAndGive(bool good, Image? picture)
        {
            if (!good) return;
            SaveImage(picture!, fileName);
            onTextureLoaded(picture!);
        }
    }

    public IEnumerator LoadImage(string link, Action<bool, Image?> callback)
    {
        var request = WebRequest.Get(link, longest: LargestPicture);
        yield return request;
        // A failed request and bytes that are no picture both give null, so the callback hears
        // false in either case.
        var picture = request.Good ? Stage.Images.TryRead(request.Bytes, link, out _) : null;
        callback(picture is not null, picture);
    }

    public IEnumerator LoadImageFromFile(string path, Action<Image> onTextureLoaded)
    {
        onTextureLoaded(Stage.Images.Read(File.ReadAllBytes(path), path));
        yield return Wait.Frame;
    }

    public void SaveImage(Image texture, string fileName)
    {
        var file = PictureFile(fileName);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            // Written beside the real file and then moved over it, so a write that breaks off
            // leaves no half picture under the name that IsKept looks for.
            File.WriteAllBytes(file + ".new", texture.ToPng());
            File.Move(file + ".new", file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // it is downloaded again
    }

    /// <summary>Gives a picture of the promotion's bundle, or none.</summary>
    public IEnumerator LoadAndSaveAssetBundle(string textureName, Action<Image?> onTextureLoaded)
    {
        Log.Info("filename:" + textureName);
        var file = PictureFile(UtilityData.fullPromotionAssetBundleName);
        if (!IsKept(file))
        {
            var request = WebRequest.Download(UtilityData.FullPromotionBundleUrl, file);
            yield return request;
            if (request.Good) Log.Info("Asset Bundle saved to: " + file);
            else Log.Error((request.Failure == WebFailure.Disk ? "Failed to save Asset Bundle: " : "Failed to download Asset Bundle: ") + request.Error);
        }
        // Runs after a failed download too: if the bundle can't be opened, PictureIn turns the
        // error into null and the caller still gets an answer.
        onTextureLoaded(PictureIn(file, textureName));
        yield return Wait.Frame;
    }

    Image? PictureIn(string bundleFile, string name)
    {
        try
        {
            // The bundle is open for this one reading and closes on return, unlike the posters'
            // bundle, which stays open.
            using var bundle = Bundle.Open(bundleFile);
            var picture = PictureIn(bundle, name);
            if (picture is null) Log.Error("Failed to load texture from Asset Bundle");
            else Log.Info("Texture loaded successfully.");
            return picture;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error("Failed to load Asset Bundle from file");
            return null;
        }
    }
}
