using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The goods on the shelf: each is had for a poster.
public sealed partial class StorePage
{
    public Throbber? LoadingThrobber;

    // These two wait to be collected. So does gold, on the secondary page; all else flies to its counter by itself.
    public RewardPanel? SilverCoinRewardAdPanel, KeyRewardAdPanel;

    // These are off from the moment their poster is asked for until it comes, or can't be had; not if it was loading already.
    public Button? FreeSilverCoinWatchAdButton, FreeGoldKeyWatchAdButton, FreeKeyWatchAdButton;

    public void FreeHintWatchAd() => WatchUntested(PosterReward.Hint);
    public void FreeSkipWatchAd() => WatchUntested(PosterReward.Skip);
    public void FreeVideoWatchAd() => WatchUntested(PosterReward.Video);
    public void FreeSilverCoinWatchAd() => WatchForPanel(PosterReward.SilverOnSaucer, FreeSilverCoinWatchAdButton);
    public void FreeKeyWatchDoubleAd() => WatchForPanel(PosterReward.KeyOnSaucer, FreeGoldKeyWatchAdButton);

    public void FreeGoldCoinWatchAd()
    {
        KeepPosterReady();
        WatchUntested(PosterReward.GoldOnSaucer);
    }

    public void FreeKeyWatchAd()
    {
        if (!Connection.IsThere) return;
        LoadingThrobber?.Show();
        PosterOrder.AskFor(this, PosterReward.Key, () => AskSlot(RewardedAdManagerKeys.Instance, FreeKeyWatchAdButton, () =>
        {
            UtilityClass.AnalyticsRewardedKeyBtnClicked();
            RewardedAdManagerKeys.Instance?.ShowRewardedAdsCor();
        }));
    }

    public void enableBtn()
    {
        FreeSilverCoinWatchAdButton?.Interactable = true;
        FreeGoldKeyWatchAdButton?.Interactable = true;
    }

    public void enableKeysBtn() => FreeKeyWatchAdButton?.Interactable = true;

    void WatchUntested(PosterReward reward)
    {
        LoadingThrobber?.Show();
        PosterOrder.AskFor(this, reward, () => AskEveryNetwork(reports: reward == PosterReward.GoldOnSaucer));
    }

    void WatchForPanel(PosterReward reward, Button? button)
    {
        KeepPosterReady();
        PosterOrder.Place(this, LoadingThrobber, reward, () => AskStoreSlot(button));
    }

    // A poster that is loading already is only waited for, and one on the screen is enough: then the button stays as it was.
    static void AskSlot<T>(RewardedSlot<T>? slot, Button? button, Action ask) where T : RewardedSlot<T>
    {
        if (slot is { IsLoadingAd: true }) slot.showAdId = 1;
        else if (slot is { IsShowingAd: false })
        {
            button?.Interactable = false;
            ask();
        }
    }

    // From now on the menu has one at hand.
    static void KeepPosterReady()
    {
        Game.IsNeedToLoadAds = true;
        Manager.SaveGameData();
    }

    internal static void AskStoreSlot(Button? button) => AskStoreSlot(button, UtilityClass.AnalyticsRewardedBtnClicked);

    internal static void AskStoreSlot(Button? button, Action report) => AskSlot(RewardedIntertitialAds.Instance, button, () =>
    {
        report();
        PosterOrder.FromStoreSlot();
    });

    static void AskEveryNetwork(bool reports)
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
            if (reports && Connection.IsThere) network.Report();
            network.Show();
        }
    }
}
