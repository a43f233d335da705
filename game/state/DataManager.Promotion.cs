using Zeza.Engine;

namespace Orun_Plix;

// The other games of the house, of which the pause panel shows one at a time.
public sealed partial class DataManager
{
    public Image? promoImg; // of the game that is promoted

    string bundleDirectory => PathOf("CustomSprites");
    string localSpriteBundlePath => Path.Combine(bundleDirectory, "fullpromotionImages");

    /// <summary>Makes a place for the pictures of those games, and drops the old ones once.</summary>
    public void StartLoadOnlyImagesBundle()
    {
        Directory.CreateDirectory(bundleDirectory);
        Once(ref versionData.IsCurrentFullpromotion, () => File.Delete(localSpriteBundlePath));
    }
}
