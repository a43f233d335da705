/*
 * Offers its ads to the mediation network's hooks at the start; the first load comes from
 * IronSourceRewardedAdsManager through InitializeIntertitialAds.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The mediation network's ads between two steps of play.</summary>
public sealed class IronSourceInterstitialAdsManagerOld() : AdManager<IronSourceInterstitialAdsManagerOld>(AdKind.Interstitial)
{
    public override string AdUnitId => Settings.Current.Ads["mediationInterstitial"];

    protected override bool Off => UtilityData.DisableIronsourceAds || UtilityData.STOP_INTERTITIAL_ADS;

    protected override void OnStarted()
    {
        AdNetwork.Mediation.InterstitialReady = IsIntertitialAdsAvailable;
        AdNetwork.Mediation.ShowInterstitial = ShowInterstitialAds;
    }

    public void InitializeIntertitialAds() => LoadInterstitialAds();
    public bool IsIntertitialAdsAvailable() => IsReadyOrLoads();
    public void LoadInterstitialAds() => LoadIfConnected();
    public void ShowInterstitialAds() => ShowIfReady();

    /// <summary>
    /// The last-seen time restarts at the opening here, whereas InterstitialAdManager restarts it
    /// at the close.
    /// </summary>
    protected override void OnOpened() => UtilityClass.ResetLastAdSeenTime();
}
