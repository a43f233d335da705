/*
 * Offers its ads to the default network's hooks at the start, and turns what happens to an ad into
 * game events: the block panel gets 0 when one opens, and 1 when it closes or fails to show.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The default network's ads between two steps of play.</summary>
public sealed class InterstitialAdManager() : AdManager<InterstitialAdManager>(AdKind.Interstitial)
{
    public override string AdUnitId => UtilityData.intertitialAdIdAndroid;

    /// <summary>
    /// Either the network's own switch or a stop on unasked posters is enough.
    /// </summary>
    protected override bool Off => UtilityData.DisableGoogleAds || UtilityData.STOP_INTERTITIAL_ADS;

    protected override void OnStarted()
    {
        AdNetwork.Default.InterstitialReady = IsIntertitialAdsAvailable;
        AdNetwork.Default.ShowInterstitial = ShowIntertitialAdsCor;
    }

    /// <summary>Whether one has to be loaded.</summary>
    public bool CheckAdAvailable() => !HoldsAd;

    public bool IsInterstitialAdAvailable() => IsReadyOrLoads();
    public bool IsIntertitialAdsAvailable() => IsReadyOrLoads();
    public void LoadIntertialAdsCor() => LoadIfConnected();
    public void ShowIntertitialAdsCor() => ShowIfReady();

    protected override void OnLoaded() => UtilityClass.AnalyticsInterstitialAdRequest();
    /// <summary>
    /// Sends the panel the same 1 as a close, but leaves the last-seen time and the task and exit
    /// events alone.
    /// </summary>
    protected override void OnFailedToShow(AdError error) => Data.AdsBlockPanelInvoke.Raise(1);

    protected override void OnOpened()
    {
        Data.AdsBlockPanelInvoke.Raise(0);
        UtilityClass.AnalyticsInterstitialAdSuccess();
    }

    protected override void OnClosed()
    {
        UtilityClass.ResetLastAdSeenTime();
        Data.AdsBlockPanelInvoke.Raise(1);
        Data.TaskAdsReward.Raise();
        Data.popUpExit.Raise();
    }
}
