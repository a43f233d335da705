using UTF;

namespace Orun_Plix;

/// <summary>The third network's ads between two steps of play.</summary>
public sealed class IntertitialAdsSecondNetwork() : ThirdNetworkAds<IntertitialAdsSecondNetwork>(AdKind.Interstitial)
{
    public override string AdUnitId => Settings.Current.Ads["thirdInterstitial"];

    protected override bool Off => base.Off || UtilityData.STOP_INTERTITIAL_ADS;

    protected override void OnStarted()
    {
        AdNetwork.Third.InterstitialReady = IsAdLoaded;
        AdNetwork.Third.ShowInterstitial = ShowInterstitialAd;
    }

    public void LoadInterstitialAd() => Load();

    /// <summary>Whoever was told of the last one's end is told of this one's, too.</summary>
    public void ShowInterstitialAd() => ShowInterstitialAd(onAdComplete);

    public void ShowInterstitialAd(Action? onComplete) => ShowAdWhenReady(reward: null, onComplete);
}
