using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Downloads of mini games, which go on while the player is elsewhere.
public sealed partial class DataManager
{
    /// <summary>The custom mini games on their way, by the names of their bundles.</summary>
    public readonly HashSet<string> downloadingBundles = [];

    readonly Dictionary<int, Download> activeDownloads = [];

    public void DownloadCustomGamesAssetBundle(string bundleName, int gameIndex)
    {
        if (!downloadingBundles.Add(bundleName))
        {
            Log.Info("Download already in progress for " + bundleName);
            return;
        }
        var file = Path.Combine(CustomGames, Path.GetFileName(bundleName));
        string address = UtilityData.customLoadMiniGameAlternative + bundleName, other = UtilityData.customLoadMiniGameOrun + bundleName;
        StartRoutine(DownloadAssetBundle(address, other, gameIndex, file, Ended));

        void Ended(WebFailure failure)
        {
            downloadingBundles.Remove(bundleName);
            if (failure != WebFailure.None) Log.Error("Failed to download AssetBundle: " + bundleName);
        }
    }

    /// <summary>Downloads a file, from another address if the first fails, and tells pages how far it is.</summary>
    public IEnumerator DownloadAssetBundle(string primaryUrl, string backupUrl, int gameIndex, string savePath, Action<WebFailure> callback)
    {
        var failure = WebFailure.None;
        yield return BothServers.Try(Attempt, () => failure == WebFailure.None);
        if (failure == WebFailure.None) Log.Info("AssetBundle downloaded successfully!");
        callback(failure);
        MiniGamesDownloadStatusChecker.Raise();
        DownloadCompleted.Raise((gameIndex, failure == WebFailure.None));

        IEnumerator Attempt(bool second)
        {
            var request = WebRequest.Download(second ? backupUrl : primaryUrl, savePath);
            try
            {
                while (!request.Done)
                {
                    MiniGamesProgressUpdater.Raise((gameIndex, request.Progress));
                    yield return Wait.Frame;
                }
            }
            finally
            {
                request.Cancel(); // whoever ran this has left
            }
            failure = request.Failure;
            if (!request.Good) Log.Error("Download failed: " + request.Error);
        }
    }

    public bool IsDownloading(int gameIndex) => activeDownloads.ContainsKey(gameIndex);

    /// <summary>Downloads a mini game, from the other server if the first attempt fails.</summary>
    public void DownloadSpecificLevel(int gameIndex)
    {
        if (!IsDownloading(gameIndex)) StartRoutine(DownloadMiniGame(gameIndex));
    }

    IEnumerator DownloadMiniGame(int gameIndex)
    {
        yield return BothServers.Try(Attempt, () => activeDownloads[gameIndex].Good);
        activeDownloads.Remove(gameIndex);
        MiniGamesDownloadStatusChecker.Raise();

        IEnumerator Attempt(bool second)
        {
            ChangeAddressableEarndedCoinsLoadMethod(second);
            ChangeAddressableCommonLoadMethod(second); // it brings what all games share, too
            var download = Stage.Downloads.Fetch(UtilityClass.GetTheAddressableKeyForMiniGame(gameIndex));
            activeDownloads[gameIndex] = download;
            while (!download.Done)
            {
                MiniGamesProgressUpdater.Raise((gameIndex, download.Fraction));
                yield return Wait.Frame;
            }
            DownloadCompleted.Raise((gameIndex, download.Good));
        }
    }
}
