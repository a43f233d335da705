using UTF;

namespace Orun_Plix;

// The goods on the shelf: each is had for a poster.
public sealed partial class StorePage
{
    public Throbber? LoadingThrobber;

    // These two wait to be collected. So does gold, on the secondary page; all else flies to its counter by itself.
    public RewardPanel? SilverCoinRewardAdPanel, KeyRewardAdPanel;

    public void FreeHintWatchAd() => WatchForHelper(PosterReward.Hint);
    public void FreeSkipWatchAd() => WatchForHelper(PosterReward.Skip);
    public void FreeVideoWatchAd() => WatchForHelper(PosterReward.Video);
    public void FreeSilverCoinWatchAd() => WatchForPanel(PosterReward.SilverOnSaucer, AskStoreSlot);
    public void FreeKeyWatchDoubleAd() => WatchForPanel(PosterReward.KeyOnSaucer, AskStoreSlot);
    public void FreeGoldCoinWatchAd() => WatchForPanel(PosterReward.GoldOnSaucer, AskEveryNetwork);

    public void FreeKeyWatchAd() => PosterOrder.Place(this, LoadingThrobber, PosterReward.Key, () =>
    {
        UtilityClass.AnalyticsRewardedKeyBtnClicked();
        RewardedAdManagerKeys.Instance?.ShowRewardedAdsCor();
    });

    void WatchForHelper(PosterReward reward) => PosterOrder.Place(this, LoadingThrobber, reward, AskEveryNetwork);

    void WatchForPanel(PosterReward reward, Action ask)
    {
        Game.IsNeedToLoadAds = true; // from now on the menu keeps a poster ready
        Manager.SaveGameData();
        PosterOrder.Place(this, LoadingThrobber, reward, ask);
    }

    internal static void AskStoreSlot()
    {
        UtilityClass.AnalyticsRewardedBtnClicked();
        PosterOrder.FromStoreSlot();
    }

    static void AskEveryNetwork()
    {
        Action clicked = UtilityClass.AnalyticsRewardedBtnClicked;
        (bool Disabled, Action Report, Action Show)[] networks =
        [
            (UtilityData.DisableIronsourceAds, clicked, () => IronSourceRewardedAdsManager.Instance?.ShowRewarded()),
            (UtilityData.DisableGoogleAds, clicked, () => RewardedAdManager.Instance?.ShowRewardedAdsCor()),
            (UtilityData.DisableSecondNetworkAds, clicked, () => RewardedAdsSecondNetwork.Instance?.ShowAd()),
            (UtilityData.DisableHuaweiAds, UtilityClass.AnalyticsRewardedHuaweiAdsBtnClicked, () => HuaweiAdsManager.Instance?.ShowRewardedAd()),
        ];
        foreach (var network in networks.Where(network => !network.Disabled))
        {
            network.Report();
            network.Show();
        }
    }
}
