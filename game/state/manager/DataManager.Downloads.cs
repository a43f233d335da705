using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// From which of the two servers the next download comes.
public sealed partial class DataManager
{
    public const string CommonBundle = "common_assets_all.bundle";
    const string LevelBundle = "zeza1level", MiniGameBundle = "earnedcoins_p";

    // Each kind of bundle has a choice of its own, so that downloads of several kinds don't disturb each other.
    bool levelsFromFirst, commonFromFirst, miniGamesFromFirst;

    /// <summary>Chooses the server of chapters and levels.</summary>
    /// <param name="bUseAlternateServer">Whether this is a second attempt. Despite the name, that one takes the first server; the alternate one was asked before.</param>
    public void ChangeAddressableLoadMethod(bool bUseAlternateServer) => levelsFromFirst = bUseAlternateServer;

    public void SetAddressableLoadMethod() => ChangeAddressableLoadMethod(false);

    /// <summary>The same for mini games.</summary>
    public void ChangeAddressableEarndedCoinsLoadMethod(bool bUseAlternateServer) => miniGamesFromFirst = bUseAlternateServer;

    /// <summary>The same for what all levels share.</summary>
    public void ChangeAddressableCommonLoadMethod(bool bUseAlternateServer) => commonFromFirst = bUseAlternateServer;

    void PrepareDownloads()
    {
        Stage.Downloads.BundlesOf = BundlesOf;
        Stage.Downloads.Locate = Locate;
    }

    /// <summary>The bundles of a content key. Levels and mini games also need what all of them share.</summary>
    static IReadOnlyList<string> BundlesOf(string key)
    {
        if (key == UtilityData.commonAssetsKey) return [CommonBundle];
        var name = ContentLibrary.NameOf(key);
        var number = name[(name.LastIndexOfAny(['_', 'P']) + 1)..];
        return name.Contains("EarnedCoins", StringComparison.Ordinal) ? [CommonBundle, $"{MiniGameBundle}{number}_scenes_all.bundle"]
            : int.TryParse(number, out var level) ? [CommonBundle, UtilityClass.GetZezaAddressableBundleName(level)]
            : throw new ArgumentException($"{key} is no content key");
    }

    string Locate(string bundle)
    {
        if (bundle == CommonBundle) return (commonFromFirst ? UtilityData.CommonShaderOrunPath : UtilityData.CommonShaderAlternativePath) + bundle;
        if (!bundle.StartsWith(LevelBundle, StringComparison.Ordinal))
            return (miniGamesFromFirst ? UtilityData.EaredCoinsPuzzleShaderOrunPath : UtilityData.EaredCoinsPuzzleAlternativePath) + bundle;
        _ = int.TryParse(bundle[LevelBundle.Length..].Split('_')[0], out var level);
        var chapter = UtilityClass.GetCategoryFromLevelNumber(level);
        return (levelsFromFirst ? AddressableLink.GetZezaOrunServer(chapter) : AddressableLink.GetZezaAlternateServer(chapter)) + bundle;
    }
}
