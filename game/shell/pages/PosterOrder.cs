using Zeza.Engine;

namespace Orun_Plix;

/// <summary>How the store's pages ask for a poster that pays.</summary>
static class PosterOrder
{
    /// <summary>Tests the line, notes what the poster is to pay, and asks for it. The throbber keeps the page from being used meanwhile.</summary>
    public static void Place(Component page, Throbber? throbber, PosterReward reward, Action ask)
    {
        throbber?.Show();
        Connection.Check(page, good =>
        {
            if (!good || !page.Active) return;
            DataManager.Instance.gameData.RewardedAdID = (int)reward;
            ask();
        });
    }

    public static void FromStoreSlot() => RewardedIntertitialAds.Instance?.ShowRewardedIntertitialAdsCorForStore();
}
