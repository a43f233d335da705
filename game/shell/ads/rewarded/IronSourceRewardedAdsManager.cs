/*
 * Starts three kinds of ads: unless the network is off, it loads its own rewarded ad, then the
 * interstitial, then the banner.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The mediation network's rewarded ads; it also starts that network.</summary>
public sealed class IronSourceRewardedAdsManager : RewardedSlot<IronSourceRewardedAdsManager>
{
    public override string AdUnitId => Settings.Current.Ads["mediationRewarded"];

    protected override bool Off => UtilityData.DisableIronsourceAds;

    protected override void OnStarted()
    {
        AdNetwork.Mediation.RewardedReady = IsRewardedAvailable;
        if (!Off) InitializeIronsource();
    }

    public void InitializeIronsource()
    {
        LoadRewarded();
        // A manager that has no instance is passed over, and the rest still start.
        IronSourceInterstitialAdsManagerOld.Instance?.InitializeIntertitialAds();
        BannerAdsManager.Instance?.Initialize();
    }

    public bool IsRewardedAvailable() => IsReady;
    public void LoadRewarded() => Load();
    /// <summary>
    /// The payment runs through RewardedAdManager, so it comes from the Rewarded column of
    /// RewardDispatch, not from one of this network's own.
    /// </summary>
    public void ShowRewarded() => Show(() => RewardedAdManager.Instance?.GiveReward());

    protected override void ShowForPage() => ShowRewarded();

    protected override void OnOpened()
    {
        base.OnOpened();
        UtilityClass.AnalyticsAdNetwork(nameof(Billboard));
    }
}
