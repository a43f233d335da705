using UTF;

namespace Orun_Plix;

/// <summary>What both slots of the third network share: every wish ends with a word to the one who asked.</summary>
public abstract class ThirdNetworkAds<T>(AdKind kind) : AdManager<T>(kind) where T : ThirdNetworkAds<T>
{
    protected Action? onAdComplete { get; private set; }

    protected override bool Off => UtilityData.DisableSecondNetworkAds;

    public bool IsAdLoaded() => IsReady;

    protected void ShowAdWhenReady(Action? reward, Action? onComplete)
    {
        if (Off || IsShowingAd) return;
        onAdComplete = onComplete;
        Show(reward);
    }

    protected override void OnOpened() => UtilityClass.ResetLastAdSeenTime();
    protected override void OnFailedToShow(AdError error) => onAdComplete?.Invoke();

    protected override void OnClosed()
    {
        UtilityClass.ResetLastAdSeenTime();
        onAdComplete?.Invoke();
    }
}
