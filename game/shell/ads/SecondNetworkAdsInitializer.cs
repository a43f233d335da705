/*
 * Marks itself initialized at the start and has the interstitial slot, if it exists, load its ad.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Starts the third network when the game starts.</summary>
[NotForDownloads]
public sealed class SecondNetworkAdsInitializer : Component
{
    public bool IsInitialized { get; private set; }

    protected override void OnStarted() => InitializeAds();

    public void InitializeAds()
    {
        if (IsInitialized) return;
        CommonInitializeAds();
        IntertitialAdsSecondNetwork.Instance?.LoadInterstitialAd();
    }

    /// <summary>
    /// Sets only the mark: called first, it makes InitializeAds return without loading.
    /// </summary>
    public void CommonInitializeAds() => IsInitialized = true;
}
