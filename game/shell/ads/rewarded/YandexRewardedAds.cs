using UTF;

namespace Orun_Plix;

/// <summary>The second network's rewarded ads, which serve store, gift and wheel in Russia.</summary>
public sealed class YandexRewardedAds : RewardedSlot<YandexRewardedAds>
{
    /// <summary>1: the next reward is the double claim.</summary>
    public int doubleLoadAndShow;

    public override string AdUnitId => UtilityData.RewardedAdIdYandex;
    public bool isYandexAdLoading => IsLoadingAd;

    protected override bool Reloads => false;

    public bool IsAdsAvailable() => HoldsAd;
    public void RequestRewardedAd() => Load();
    public void LoadAndShow() => Show(GiveReward);

    public void ShowRewardedAd()
    {
        if (IsReady) LoadAndShow();
    }

    void GiveReward()
    {
        var doubles = doubleLoadAndShow == 1;
        doubleLoadAndShow = 0;
        if (doubles) RewardedAdManager.Instance?.GiveRewardDouble();
        else RewardedAdManager.Instance?.GiveReward();
    }

    protected override void ShowForPage() => LoadAndShow();
    protected override void OnLoaded() => EnableButtons.Raise();

    // The pages asked the rewarded interstitial, and wait for its end.
    protected override void OnClosed() => Data.RewardedIntertitialAdsClosed.Raise();

    protected override void OnLoadFailed(AdError error)
    {
        doubleLoadAndShow = 0;
        base.OnLoadFailed(error);
    }

    protected override void OnFailedToShow(AdError error)
    {
        doubleLoadAndShow = 0;
        OnClosed();
        base.OnFailedToShow(error);
    }
}
