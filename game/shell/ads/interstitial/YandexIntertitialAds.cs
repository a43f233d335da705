using UTF;

namespace Orun_Plix;

/// <summary>The second network's ads between two steps of play. Once asked, it keeps one loaded.</summary>
public sealed class YandexIntertitialAds() : AdManager<YandexIntertitialAds>(AdKind.Interstitial)
{
    public override string AdUnitId => UtilityData.IntertitialAdIdYandex;

    protected override bool Off => UtilityData.STOP_INTERTITIAL_ADS;
    protected override bool Retries => true;

    public void RequestInterstitial() => Load();
    public bool isAdsAvailable() => IsReadyOrLoads();

    public void ShowInterstitialYandex()
    {
        if (IsReady) ShowIfReady();
    }
}
