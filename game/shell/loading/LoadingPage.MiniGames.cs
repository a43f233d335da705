using System.Collections;
using System.Globalization;
using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

// Mini games: those that open over their hub, and those that come as one file and take its place.
public sealed partial class LoadingPage
{
    const string assetBundleName = "earnedcoins_p";

    static readonly PerRun<(string Key, SceneEvent Ended)?> openPuzzle = new(() => null);

    /// <summary>A game now lies over this page's scene; and it has ended.</summary>
    public SceneEvent OnGameOpened = new(), OnGameEnded = new();

    public void LoadPuzzleAddressableScene() => Begin(() => CheckCatalogsPuzzle(add: true));

    /// <summary>Loads the same game in place of its hub. There is no catalogue that could have to be updated first.</summary>
    public void LoadAddressablePuzzleScene() => Begin(() => CheckCatalogsPuzzle(add: false));

    public void LoadCustomEarnedCoinsGame() => Begin(() => LoadCustomMiniGame(UtilityData.miniGameSceneName));

    /// <summary>Ends the game that lies over its hub.</summary>
    public static void ReleaseloadedScene()
    {
        if (openPuzzle.Value is var (key, ended)) Stage.Current.Scenes.Unload(key, ended.Raise);
        openPuzzle.Value = null;
    }

    IEnumerator CheckCatalogsPuzzle(bool add)
    {
        string key = UtilityClass.GetTheAddressableKeyForMiniGame(UtilityData.dailyPuzzleState);
        var fetch = FetchOf(key, secondFrom: 0, persists: true);
        yield return fetch.Run();
        if (!fetch.Good)
        {
            Fail(fetch.Failure);
            yield break;
        }
        ReleaseloadedScene();
        yield return Wait.Frame; // until that one has ended: it may be the same game
        yield return OpenScene(key, add, add ? () => GiveWayTo(key) : null,
            failed: spoiled =>
            {
                if (spoiled) Stage.Downloads.Delete(Downloads.FolderOf(Stage.Downloads.BundlesOf(key)[^1]));
            });
    }

    // The page is done before its scene hears of it: that may hide it, and end the routine that would have cleared up.
    void GiveWayTo(string game)
    {
        openPuzzle.Value = (game, OnGameEnded);
        isLoadingAddressable = false;
        Object.Hide();
        OnGameOpened.Raise();
    }

    IEnumerator LoadCustomMiniGame(string sceneName)
    {
        int game = UtilityData.dailyPuzzleState;
        string bundle = assetBundleName + game, file = Path.Combine(Data.CustomGames, bundle);
        while (Data.downloadingBundles.Contains(bundle)) yield return Wait.Frame;
        if (!File.Exists(file) || IsOutdated(file, game))
        {
            while (!OwnServer.IsReady) yield return Wait.Frame;
            var failure = ContentFetch.Obstacle;
            if (failure == LoadFailure.None)
                yield return Data.DownloadAssetBundle(UtilityData.customLoadMiniGameAlternative + bundle, UtilityData.customLoadMiniGameOrun + bundle,
                    game, file, outcome => failure = ContentFetch.CauseOf(outcome));
            if (failure != LoadFailure.None && !File.Exists(file))
            {
                Fail(failure);
                yield break;
            }
        }
        yield return LoadAssetBundleAndScene(sceneName, file);
    }

    // An update has brought the game's own copy of it since.
    bool IsOutdated(string file, int game)
    {
        string own = Path.Combine(Stage.Options.ContentFolder, "games", game.ToString(CultureInfo.InvariantCulture));
        return Directory.Exists(own)
            && Directory.EnumerateFiles(own, "*", SearchOption.AllDirectories).Any(part => File.GetLastWriteTimeUtc(part) > File.GetLastWriteTimeUtc(file));
    }

    IEnumerator LoadAssetBundleAndScene(string sceneName, string file)
    {
        var opening = Stage.Downloads.Open(file);
        yield return opening;
        if (opening.Exception?.InnerException is { } fault)
        {
            Log.Error("Failed to load AssetBundle! " + fault.Message);
            if (fault is InvalidDataException) File.Delete(file);
            Fail(fault is InvalidDataException ? LoadFailure.Damaged : LoadFailure.DiskFull);
            yield break;
        }

        Log.Info("Loading scene: " + sceneName);
        Data.SetPortrait();
        UtilityData.SetPortrait = true;
        Data.EnableMiniGameLoading();
        yield return OpenScene(sceneName + ".scene", add: false, SceneLoaded, failed: spoiled =>
        {
            Data.DisbleMiniGameLoading();
            Data.SetLandscape();
            UtilityData.SetPortrait = false;
            if (spoiled) File.Delete(file);
        });
    }

    static void SceneLoaded()
    {
        Log.Info("Scene has fully loaded!");
        Data.DisbleMiniGameLoading();
        Data.ClosePausePanels();
    }

    void UpdateProgress((int Id, float Progress) download)
    {
        if (!UtilityData.InMinigame || download.Id != UtilityData.dailyPuzzleState) return;
        exactPercent = Math.Round(download.Progress * 100d, 2).ToString(CultureInfo.InvariantCulture) + " %";
        Handcar.Goal = download.Progress;
    }
}
