using UTF;

namespace Orun_Plix;

/// <summary>The mediation network's banner: mini games ask for it, and the menu hides it.</summary>
public sealed class BannerAdsManager : Lasting<BannerAdsManager>
{
    const float Delay = 0.5f;

    BannerSlot Banner => field ??= new BannerSlot(Settings.Current.Ads["mediationBanner"]) { Loaded = BannerAdLoadedEvent };

    static bool Off => UtilityData.DisableIronsourceAds;

    public void Initialize() => LoadBannerAd();
    public void LoadBannerAd() => Load(BannerPosition.Top);

    public void ShowBannerAd()
    {
        if (!Off) After(Delay, Banner.Show);
    }

    /// <summary>Takes the banner down, and brings a new one to the top (1) or the bottom (2).</summary>
    public void ShowBannerAd(int position)
    {
        if (Off) return;
        DestroyBannerAd();
        After(Delay, () => Load((BannerPosition)position));
    }

    public void HideBannerAd()
    {
        CancelCalls();
        Banner.Hide();
    }

    public void DestroyBannerAd()
    {
        CancelCalls();
        Banner.Destroy();
    }

    void Load(BannerPosition position)
    {
        if (!Off) Banner.Load(position);
    }

    void BannerAdLoadedEvent()
    {
        if (UtilityData.NeedBannerAds || UtilityData.InMinigame) ShowBannerAd();
        else HideBannerAd();
    }
}
