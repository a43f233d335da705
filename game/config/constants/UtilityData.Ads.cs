using Zeza.Engine;

namespace UTF;

// Which ads the game shows, and the accounts they are shown for.
public static partial class UtilityData
{
    public static readonly bool CanShowAds = true;
    public static readonly bool CanShowRewardedAds = true;
    public static readonly bool NeedBannerAds = false;

    /// <summary>Whether the player lets posters come that he hasn't asked for; none until he has said so.</summary>
    public static bool? UnaskedPosters
    {
        get => Stage.Current.Prefs.Has(nameof(UnaskedPosters)) ? Stage.Current.Prefs.Int(nameof(UnaskedPosters)) == 1 : null;
        set
        {
            if (value is { } shown) Stage.Current.Prefs.Set(nameof(UnaskedPosters), shown ? 1 : 0);
            else Stage.Current.Prefs.Delete(nameof(UnaskedPosters));
        }
    }

    /// <summary>What everything asks that would show a poster unasked: on the screen, at its edge, in a frame, or as a page of its own.</summary>
    public static bool MayAdvertise => UnaskedPosters == true;

    public static bool STOP_INTERTITIAL_ADS => !MayAdvertise;

    // The four networks
    public static bool DisableGoogleAds => Settings.Current.DisabledNetworks["default"];
    public static bool DisableSecondNetworkAds => Settings.Current.DisabledNetworks["third"];
    public static bool DisableIronsourceAds => Settings.Current.DisabledNetworks["mediation"];
    public static bool DisableHuaweiAds => Settings.Current.DisabledNetworks["fifth"];

    public static string intertitialAdIdAndroid => Settings.Current.Ads["interstitial"];
    public static string rewardedAdIdAndroid => Settings.Current.Ads["rewarded"];
    public static string rewardedAdIdKeysAndroid => Settings.Current.Ads["rewardedKeys"];
    public static string rewardedInterstitialAdIdKeysAndroid => Settings.Current.Ads["rewardedInterstitial"];
    public static string BannerAdsId => Settings.Current.Ads["banner"];
    public static string RewardedAdIdYandex => Settings.Current.Ads["regionalRewarded"];
    public static string IntertitialAdIdYandex => Settings.Current.Ads["regionalInterstitial"];
}
