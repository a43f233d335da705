using UTF;

namespace Orun_Plix;

// What an ad pays that was watched to the end.
public sealed partial class DataManager
{
    internal const int AdsForOneVideo = 4;

    public void OnHintAdWatched()
    {
        gameData.HintCount++;
        SaveGameData();
        OnHintCollectEffect.Raise();
    }

    public void OnSkipAdWatched()
    {
        gameData.SkipCount++;
        SaveGameData();
        OnSkipCollectEffect.Raise();
    }

    public void OnVideoAdWatched()
    {
        var paid = --gameData.VideoCountAdsWatchCount <= 0;
        if (paid)
        {
            gameData.VideoCountAdsWatchCount = AdsForOneVideo;
            gameData.VideoCount++;
        }
        SaveGameData();
        (paid ? OnVideoCollectEffect : OnUIUpdate).Raise();
    }

    public void OnKeyAdWatched()
    {
        gameData.KeyCount++;
        SaveGameData();
        OnKeyCollectEffect.Raise(1);
    }

    // The page that offered these pays them itself.
    public void OnGoldCoinAdWatched() => OnFreeGoldCoinWatchedAd.Raise();
    public void OnSilverCoinAdWatched() => OnFreeSilverCoinWatchedAd.Raise();
    public void OnKeyDoubleAdWatched() => OnFreeKeyDoubleWatchedAd.Raise();

    /// <summary>Pays towards an amount that the player lacks.</summary>
    /// <param name="index">Which paid action he lacks it for.</param>
    public void OnWatchAdNeedSkipCount(int index)
    {
        gameData.GoldCoinCount += UtilityData.GoldCoinAdValue;
        SaveGameData();
        OnUIUpdate.Raise();
        UtilityData.WatchAdTimesCount--;
        OnNeedSkipAdWatched.Raise(index);
    }

    /// <summary>Counts a watched ad, and reports every hundredth.</summary>
    public void AddWatchCount()
    {
        gameData.adsWatchedCount++;
        var milestone = gameData.adsWatchedState * 100 + 100;
        if (gameData.adsWatchedCount >= milestone)
        {
            gameData.adsWatchedState++;
            UtilityClass.AnalyticsAdsCount(milestone);
        }
        SaveGameData();
    }
}
