/*
 * Answers that no ad is available and does nothing when told to show or hide one; only a failed
 * consent leaves a trace, in the log.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The fifth network. It is asked like the others, and never has an ad.</summary>
public sealed class HuaweiAdsManager : Lasting<HuaweiAdsManager>
{
    public bool IsIntertitialAdsAvailable() => false;
    public bool IsRewardedAdsAvailable() => false;

    /// <summary>
    /// No reward or closing is reported from here either, so nobody may wait for one.
    /// </summary>
    public void ShowBannerAd() { }
    public void HideBannerAd() { }
    public void ShowRewardedAd() { }
    public void ShowInterstitialAd() { }
    public void ShowSplashImage() { }
    public void ShowSplashVideo() { }
    public void OnRewardedAdLoaded() { }
    public void OnInterstitialAdClosed() { }
    public void SetTestAdStatus() { }
    public void BeforeBuildManager() { }
    public void AssignLoadRewardAdWithConfig() { }

    public void OnConsentFail(string description) => Log.Error("The fifth network got no consent: " + description);
}
