using System.Collections;
using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Brings what is missing of a content key: from one server, and once more from the other if that fails.</summary>
/// <remarks>The download is given up when the routine that runs it ends.</remarks>
public sealed class ContentFetch(string key)
{
    const long Megabyte = 1 << 20;
    const float Pause = 1; // seconds between further attempts

    bool broke;

    /// <summary>Hears of each frame of a download.</summary>
    public Action<ContentFetch>? Progress { get; init; }

    /// <summary>Hears of the end of each attempt.</summary>
    public Action<ContentFetch>? Attempted { get; init; }

    /// <summary>Goes on with the second server as long as that one begins to send.</summary>
    public bool Persists { get; init; }

    /// <summary>Asks only the one server.</summary>
    public bool Once { get; init; }

    public bool SecondAttempt { get; private set; }

    /// <summary>How far the download is.</summary>
    public int Percent { get; private set; }

    /// <summary>How much had to come; nothing when all was here.</summary>
    public long Bytes { get; private set; }

    public LoadFailure Failure { get; private set; }
    public bool Good => Failure == LoadFailure.None;

    /// <summary>Why no request is worth sending now, if there is such a reason.</summary>
    public static LoadFailure Obstacle =>
        !UtilityClass.CanDownload() ? LoadFailure.Offline
        : UtilityData.KnowsContentServer || UtilityData.Alternate("").Contains("://") ? LoadFailure.None
        : LoadFailure.NoAnswer;

    /// <summary>Rounded up, so that nothing is said to weigh nothing.</summary>
    public static int Megabytes(long bytes) => (int)((bytes + Megabyte - 1) / Megabyte);

    /// <summary>Carries a value from one range into another, where it stays inside; halves go to the even neighbour.</summary>
    public static int RemapToInteger(float value, float fromMin, float fromMax, int toMin, int toMax)
    {
        float share = fromMin == fromMax ? 0 : Math.Clamp((value - fromMin) / (fromMax - fromMin), 0, 1);
        return (int)Math.Round((toMax - toMin) * share + toMin);
    }

    public static LoadFailure CauseOf(WebFailure failure) => failure switch
    {
        WebFailure.None => LoadFailure.None,
        WebFailure.Disk => LoadFailure.DiskFull,
        WebFailure.Held => LoadFailure.Held,
        WebFailure.Data => LoadFailure.Damaged,
        _ => UtilityClass.CanDownload() ? LoadFailure.NoAnswer : LoadFailure.Offline,
    };

    /// <summary>Of two failures the one that tells more: a server that is silent says nothing about what the other one sent.</summary>
    public static LoadFailure Telling(LoadFailure first, LoadFailure second) =>
        second == LoadFailure.NoAnswer && first != LoadFailure.None ? first : second;

    public IEnumerator Run()
    {
        if (Stage.Current.Downloads.Has(key))
        {
            Log.Info("Download size is 0. No dependencies to download.");
            Attempted?.Invoke(this);
            yield break;
        }
        while (!OwnServer.IsReady) yield return Wait.Frame;
        yield return Once ? Attempt(second: false) : BothServers.Try(Attempt, () => Good);
        while (Persists && broke)
        {
            yield return Wait.RealSeconds(Pause);
            yield return Attempt(second: true);
        }
    }

    IEnumerator Attempt(bool second)
    {
        (SecondAttempt, broke) = (second, false);
        var before = Failure;
        Failure = Obstacle;
        if (Good) yield return Fetch();
        Failure = Telling(before, Failure);
        Attempted?.Invoke(this);
    }

    IEnumerator Fetch()
    {
        ChooseServer();
        var size = Stage.Current.Downloads.SizeOf(key);
        yield return size;
        if (!size.Good)
        {
            Log.Info("Failed to get download size: " + size.Error);
            Failure = CauseOf(WebFailure.Connection);
            yield break;
        }

        Bytes = size.Bytes;
        ChooseServer(); // another download may have chosen meanwhile
        var download = Stage.Current.Downloads.Fetch(key);
        try
        {
            while (!download.Done && UtilityClass.CanDownload())
            {
                Percent = RemapToInteger(download.Fraction, 0.9f, 0.99f, 0, 100); // its range while bytes come
                Progress?.Invoke(this);
                yield return Wait.Frame;
            }
            Failure = download.Done ? CauseOf(download.Failure) : LoadFailure.Offline;
            broke = Failure == LoadFailure.NoAnswer;
        }
        finally
        {
            download.Release();
        }
    }

    // A key may need bundles of several kinds.
    void ChooseServer()
    {
        var data = DataManager.Instance;
        data.ChangeAddressableCommonLoadMethod(SecondAttempt);
        data.ChangeAddressableLoadMethod(SecondAttempt);
        data.ChangeAddressableEarndedCoinsLoadMethod(SecondAttempt);
    }
}
