/*
 * Leads a page's wish through ShowForPage to Show, with GiveReward as the payment, which reports
 * the success and then pays the Keys slot of RewardDispatch.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The default network's second slot, for the store's free key.</summary>
public sealed class RewardedAdManagerKeys : RewardedSlot<RewardedAdManagerKeys>
{
    public override string AdUnitId => UtilityData.rewardedAdIdKeysAndroid;

    /// <summary>
    /// Stands in for the base's enableAdsBtn, so an ad that opens or fails raises the event for the
    /// key button.
    /// </summary>
    protected override SceneEvent EnableButtons => Data.enableAdsKeysBtn;

    public void ShowRewardedAdsCor() => Show(GiveReward);

    public void GiveReward()
    {
        UtilityClass.AnalyticsRewardedAd_Key_Success();
        RewardDispatch.Give(RewardDispatch.Slot.Keys);
    }

    protected override void ShowForPage() => ShowRewardedAdsCor();

    protected override void OnOpened()
    {
        base.OnOpened();
        UtilityClass.AnalyticsRewardedAdKeyOpen();
    }
}
