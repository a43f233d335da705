using Zeza.Engine;

namespace UTF;

// How often full-screen ads may come.
public static partial class UtilityClass
{
    /// <summary>The first ad of a run is never held back; the next ones keep their distance.</summary>
    public static bool CheckCanPlayInterstitialAd()
    {
        Log.Info($"{UtilityData.IsAdShown}adddd");
        return EnoughTimeSinceLastAd;
    }

    /// <summary>Whether no full-screen ad was shown in this run.</summary>
    public static bool CheckCanPlayLevelInterstitialAd()
    {
        Log.Info($"{UtilityData.IsAdShown}adddd");
        return !UtilityData.IsAdShown;
    }

    public static void PlayInterstitialAdInLevel()
    {
        if (BeginAd()) PlayIntertitialAd();
    }

    public static void PlayRewardedInterstitialAdInLevel()
    {
        if (BeginAd()) AdNetwork.Default.ShowRewardedInterstitial();
    }

    /// <summary>Asks every network to show an ad at once.</summary>
    public static void PlayIntertitialAd()
    {
        foreach (var network in new[] { 2, 0, 1, 3 }) AdNetwork.All[network].ShowInterstitial();
    }

    /// <summary>For every full-screen ad that closes or pays: the next one has to wait.</summary>
    public static void ResetLastAdSeenTime() => (UtilityData.IsAdShown, UtilityData.LastAdTime) = (true, DeviceClock.Now);

    // Only the first network that is switched on is asked, also when it has nothing.
    public static bool isIntertitialAdsAvailable() => AdNetwork.FirstEnabled?.InterstitialReady() ?? false;
    public static bool isRewardedAdsAvailable() => AdNetwork.FirstEnabled?.RewardedReady() ?? false;
    public static bool isRewardedIntertitialAdsAvailable() => AdNetwork.Default.RewardedInterstitialReady();

    static bool EnoughTimeSinceLastAd =>
        !UtilityData.IsAdShown || (DeviceClock.Now - UtilityData.LastAdTime).TotalSeconds > UtilityData.AdIntervalTime;

    static bool BeginAd()
    {
        if (!EnoughTimeSinceLastAd) return false;
        if (!UtilityData.IsAdShown) Log.Info("ShowAdsFalse");
        ResetLastAdSeenTime();
        return true;
    }
}
