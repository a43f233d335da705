/*
 * Decides whether a win brings an interstitial, and passes banner and rewarded requests on to the
 * ad managers. ShowWin hands over the level just marked, while the store uses AskForPoster
 * directly, past the click count in LoadCommonRewardedAd. A manager whose Instance is null is
 * skipped.
 */
using UTF;

namespace Orun_Plix;

public sealed partial class EarnCoinManager
{
    public override void LoadIntertitialAds(int levelIndex)
    {
        // In State 16 level 2 is the first that can bring one, otherwise level 3.
        int levelsInPeace = State == 16 ? 1 : 2;
        if (levelIndex > levelsInPeace && UtilityClass.CheckCanPlayInterstitialAd() && UtilityClass.isIntertitialAdsAvailable())
            UtilityClass.PlayInterstitialAdInLevel();
    }

    public override void ShowBannerAd(MiniGameBannerPos pos)
    {
        if (Enum.IsDefined(pos)) BannerAdsManager.Instance?.ShowBannerAd(pos == MiniGameBannerPos.Top ? 1 : 2);
    }

    public override void HideBannerAd() => BannerAdsManager.Instance?.HideBannerAd();

    public override void LoadCommonRewardedAd()
    {
        // Being offline only leaves the click uncounted; the networks are still asked.
        if (UtilityClass.IsConnectedToInternet()) UtilityClass.AnalyticsRewardedBtnClicked();
        AskForPoster();
    }

    // Every network is asked; those that are switched off do nothing, and only one poster fills the screen at a time.
    internal static void AskForPoster()
    {
        Game.RewardedAdID = (int)PosterReward.InMiniGame;
        IronSourceRewardedAdsManager.Instance?.ShowRewarded();
        RewardedAdManager.Instance?.ShowRewardedAdsCorLevels();
        RewardedAdsSecondNetwork.Instance?.ShowAd();
        HuaweiAdsManager.Instance?.ShowRewardedAd();
    }
}
