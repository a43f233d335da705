/*
 * Loads and shows the rewarded ads through its base, and passes each reward on to
 * RewardedAdManager, so that the payment itself is decided there and not here.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The third network's rewarded ads.</summary>
public sealed class RewardedAdsSecondNetwork() : ThirdNetworkAds<RewardedAdsSecondNetwork>(AdKind.Rewarded)
{
    public override string AdUnitId => Settings.Current.Ads["thirdRewarded"];

    protected override void OnStarted() => AdNetwork.Third.RewardedReady = IsAdLoaded;

    public void LoadAd() => Load();
    public void ShowAd(Action? onComplete = null) => ShowAdWhenReady(GiveReward, onComplete);
    public void GiveReward() => RewardedAdManager.Instance?.GiveReward();
}
