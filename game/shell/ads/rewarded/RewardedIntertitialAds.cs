/*
 * Serves several kinds of wish from a single ad slot, and tells them apart only by the reward
 * handed to Show. OnStarted gives the default network the ways to ask for readiness and to show
 * the break. Store wishes and loading go to YandexRewardedAds when the record says that the player
 * is in Russia; the break and the double claim stay here.
 */
using UTF;

namespace Orun_Plix;

/// <summary>One slot for three uses: a paid break in a level, the double claim, and the offers of store, gift and wheel.</summary>
public sealed class RewardedIntertitialAds : RewardedSlot<RewardedIntertitialAds>
{
    public override string AdUnitId => UtilityData.rewardedInterstitialAdIdKeysAndroid;

    protected override void OnStarted()
    {
        AdNetwork.Default.RewardedInterstitialReady = IsRewardedInterstitialAdAvailable;
        AdNetwork.Default.ShowRewardedInterstitial = ShowRewardedIntertitialAdsCor;
    }

    public bool IsRewardedInterstitialAdAvailable() => IsReady;

    public void LoadRewardedIntertialAdsCor()
    {
        if (Data.gameData.isInRussia) YandexRewardedAds.Instance?.RequestRewardedAd();
        else LoadIfConnected();
    }

    /// <summary>The break in a level. Nobody has asked for it.</summary>
    public void ShowRewardedIntertitialAdsCor()
    {
        // The stop holds back only this unasked break; the double claim and the store's offers
        // don't look at it.
        if (!UtilityData.STOP_INTERTITIAL_ADS) Show(Reported(GiveReward), byPlayer: false);
    }

    public void ShowRewardedIntertitialAdsCorForDouble() => Show(Reported(GiveRewardDouble));

    public void ShowRewardedIntertitialAdsCorForStore()
    {
        if (Data.gameData.isInRussia) YandexRewardedAds.Instance?.LoadAndShow();
        else Show(Reported(GiveRewardStore));
    }

    public void GiveReward()
    {
        Data.popUpExit.Raise();
        Data.GiveRewardedIntertitialAds.Raise();
        Data.AddWatchCount();
    }

    public void GiveRewardDouble() => RewardDispatch.GiveDouble();

    public void GiveRewardStore()
    {
        UtilityClass.AnalyticsRewardedAdSuccess();
        RewardDispatch.Give(RewardDispatch.Slot.Store);
    }

    /// <summary>
    /// Joined delegates run from left to right, so the success is reported before the reward is
    /// given.
    /// </summary>
    static Action Reported(Action reward) => UtilityClass.AnalyticsRewardedInterstitialAdSuccess + reward;

    protected override void ShowForPage() => ShowRewardedIntertitialAdsCorForStore();
    protected override void OnLoaded() => UtilityClass.AnalyticsRewardedInterstitialAdRequest();
    protected override void OnClosed() => Data.RewardedIntertitialAdsClosed.Raise();

    protected override void OnLoadFailed(AdError error)
    {
        UtilityClass.AnalyticsRewardedInterstitialFail();
        base.OnLoadFailed(error);
    }

    protected override void OnFailedToShow(AdError error)
    {
        // Pages wait for the closing event, so a failed showing raises it too; the base then
        // raises the event for the buttons.
        OnClosed();
        base.OnFailedToShow(error);
    }
}
