/*
 * Holds one BannerSlot for the bottom edge, which EnableAds makes once it finds the network
 * switched on; until then loading, showing and hiding do nothing.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The mediation network's other banner, which shows itself as soon as it has loaded.</summary>
public sealed class IronSourceBannerAdsManager : Lasting<IronSourceBannerAdsManager>
{
    BannerSlot? bannerAd;
    bool isInitialized;

    public bool IsInitialized() => isInitialized;

    public void OnInitializationComplete()
    {
        isInitialized = true;
        EnableAds();
    }

    public void OnInitializationFailed() => isInitialized = false;

    public void EnableAds()
    {
        if (UtilityData.DisableIronsourceAds) return;
        // The slot is kept from call to call, while LoadBanner replaces the banner in it, and each
        // arrival runs ShowBanner.
        bannerAd ??= new BannerSlot(Settings.Current.Ads["mediationBanner"]) { Loaded = ShowBanner };
        LoadBanner();
    }

    public void LoadBanner() => bannerAd?.Load(BannerPosition.Bottom);
    public void ShowBanner() => bannerAd?.Show();
    public void HideBanner() => bannerAd?.Hide();

    protected override void OnDestroyed() => bannerAd?.Destroy();
}
