namespace UTF;

// Which ads the game shows, and the accounts they are shown for.
public static partial class UtilityData
{
    public static readonly bool CanShowAds = true;
    public static readonly bool CanShowRewardedAds = true;
    public static readonly bool NeedBannerAds = false;
    public static readonly bool STOP_INTERTITIAL_ADS = false;

    // The four networks
    public static readonly bool DisableGoogleAds = false;
    public static readonly bool DisableSecondNetworkAds = true;
    public static readonly bool DisableIronsourceAds = true;
    public static readonly bool DisableHuaweiAds = true;

    public static string intertitialAdIdAndroid => Settings.Current.Ads["interstitial"];
    public static string rewardedAdIdAndroid => Settings.Current.Ads["rewarded"];
    public static string rewardedAdIdKeysAndroid => Settings.Current.Ads["rewardedKeys"];
    public static string rewardedInterstitialAdIdKeysAndroid => Settings.Current.Ads["rewardedInterstitial"];
    public static string BannerAdsId => Settings.Current.Ads["banner"];
    public static string RewardedAdIdYandex => Settings.Current.Ads["regionalRewarded"];
    public static string IntertitialAdIdYandex => Settings.Current.Ads["regionalInterstitial"];
    public static string IronSourceAppKey => Settings.Current.Ads["mediation"];
}
