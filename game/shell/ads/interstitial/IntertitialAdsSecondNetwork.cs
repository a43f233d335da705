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
        AdNetwork.Third.ShowInterstitial = () => ShowInterstitialAd();
    }

    public void LoadInterstitialAd() => Load();
    public void ShowInterstitialAd(Action? onComplete = null) => ShowAdWhenReady(reward: null, onComplete);
}
