using Zeza.Engine;

namespace UTF;

/// <summary>One ad network as the pacing of ads sees it. Its managers fill it in; until then it has nothing to show.</summary>
public sealed class AdNetwork(bool disabled)
{
    static readonly PerRun<AdNetwork[]> all = new(() =>
    [
        new AdNetwork(UtilityData.DisableGoogleAds), new AdNetwork(UtilityData.DisableSecondNetworkAds),
        new AdNetwork(UtilityData.DisableIronsourceAds), new AdNetwork(UtilityData.DisableHuaweiAds),
    ]);

    /// <summary>The four networks, in the order in which they are asked for an ad.</summary>
    public static AdNetwork[] All => all.Value;

    public static AdNetwork Default => All[0];
    public static AdNetwork Third => All[1];
    public static AdNetwork Mediation => All[2];

    public static AdNetwork? FirstEnabled => Array.Find(All, network => !network.Disabled);

    public bool Disabled { get; set; } = disabled;

    /// <summary>Whether an ad is ready; a manager that has none starts to load one when asked.</summary>
    public Func<bool> InterstitialReady { get; set; } = () => false;
    public Func<bool> RewardedReady { get; set; } = () => false;

    /// <summary>Shows a full-screen ad, if the manager has one and is switched on.</summary>
    public Action ShowInterstitial { get; set; } = () => { };

    /// <summary>The same for full-screen ads that pay a reward, which only the first network has.</summary>
    public Func<bool> RewardedInterstitialReady { get; set; } = () => false;
    public Action ShowRewardedInterstitial { get; set; } = () => { };
}
