/*
 * Keeps one BannerSlot, made on demand and dropped again by DestroyAd or with the component. The
 * arrival of a banner is only logged, so it stays unseen until ShowAd is called.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The default network's banner, for scenes that bind its operations.</summary>
public sealed class GoogleBannerAdsManager : Component
{
    BannerSlot? _bannerView;

    public void CreateBannerView()
    {
        DestroyAd();
        _bannerView = new BannerSlot(UtilityData.BannerAdsId);
        ListenToAdEvents();
    }

    /// <summary>Has the log tell which banner has come.</summary>
    public void ListenToAdEvents() => _bannerView?.Loaded = LogResponseInfo;

    public void LoadAd()
    {
        if (_bannerView is null) CreateBannerView();
        _bannerView!.Load(BannerPosition.Top);
    }

    public void ShowAd() => _bannerView?.Show();
    public void HideAd() => _bannerView?.Hide();

    public void DestroyAd()
    {
        // Besides removing the banner, this makes the slot turn away one that is still loading, so
        // a dropped slot can't report it later.
        _bannerView?.Destroy();
        _bannerView = null;
    }

    public void LogResponseInfo()
    {
        if (_bannerView?.Poster is { } poster) Log.Info("Banner view loaded an ad with response : " + poster);
    }

    protected override void OnDestroyed() => DestroyAd();
}
