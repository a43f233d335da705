using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A slot whose ads pay. Whatever becomes of a wish, the page's button works again.</summary>
public abstract class RewardedSlot<T>() : AdManager<T>(AdKind.Rewarded) where T : RewardedSlot<T>
{
    /// <summary>1 while a page waits for an ad that is still loading. A page that sets it to 1 asks for that ad.</summary>
    public int showAdId
    {
        get => IsWaiting ? 1 : 0;
        set
        {
            if (value == 1) ShowForPage();
        }
    }

    protected virtual SceneEvent EnableButtons => Data.enableAdsBtn;

    /// <summary>Shows an ad that pays by <c>RewardedAdID</c>.</summary>
    protected abstract void ShowForPage();

    protected override void OnOpened() => EnableButtons.Raise();
    protected override void OnLoadFailed(AdError error) => EnableButtons.Raise();
    protected override void OnFailedToShow(AdError error) => EnableButtons.Raise();
}
