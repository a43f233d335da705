using UTF;

namespace Orun_Plix;

/// <summary>The rewarded ads of the default network. The other networks pay through it too.</summary>
public sealed class RewardedAdManager : RewardedSlot<RewardedAdManager>
{
    bool giveEarnedCoinsReward;

    public override string AdUnitId => UtilityData.rewardedAdIdAndroid;

    protected override void OnStarted() => AdNetwork.Default.RewardedReady = IsRewardedAdAvailable;

    public bool IsRewardedAdAvailable() => IsReady;

    public void LoadRewardedAdsCor()
    {
        if (!UtilityData.DisableGoogleAds) LoadIfConnected();
    }

    public void ShowRewardedAdsCor()
    {
        if (!UtilityData.DisableGoogleAds) ShowRewardedAdsCorDouble();
    }

    public void ShowRewardedAdsCorLevels() => ShowRewardedAdsCor();

    /// <summary>For the claim of a task's reward, which is shown also when this network is switched off.</summary>
    public void ShowRewardedAdsCorDouble()
    {
        if (UtilityData.CanShowRewardedAds) Show(GiveReward);
    }

    public void HandleAdLoadingSuccess(Ad ad) => Hold(ad);

    public void GiveReward()
    {
        UtilityClass.ResetLastAdSeenTime();
        UtilityClass.AnalyticsRewardedAdSuccess();
        RewardDispatch.Give(RewardDispatch.Slot.Rewarded);
    }

    public void GiveRewardDouble() => RewardDispatch.GiveDouble();

    // Only this manager's own close can pay later, so that is done when no other one can have shown the ad.
    internal void GiveEarnedCoins()
    {
        giveEarnedCoinsReward = IsShowingAd && UtilityData.DisableIronsourceAds && UtilityData.DisableSecondNetworkAds && !UtilityData.DisableGoogleAds;
        if (!giveEarnedCoinsReward) Data.GiveEarnedCoinsRewardWatchAds.Raise();
    }

    protected override void ShowForPage() => ShowRewardedAdsCor();

    protected override void OnOpened()
    {
        base.OnOpened();
        UtilityClass.AnalyticsRewardedAdOpen();
    }

    protected override void OnClosed()
    {
        if (!giveEarnedCoinsReward) return;
        giveEarnedCoinsReward = false;
        Data.GiveEarnedCoinsRewardWatchAds.Raise();
    }
}
