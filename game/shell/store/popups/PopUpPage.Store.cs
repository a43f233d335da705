/*
 * Opens locked levels for keys or coins, and leads to the right tab of the store. Unlock either
 * enables the level or, when the payment fails, notes the tab and asks the question about what is
 * missing. UtilityData.StorePageID carries that tab from the question to OpenStorePage.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Locked levels, and the ways to the store for those who are short of something.
public sealed partial class PopUpPage
{
    public void purchaseLevelUsingKey() => Unlock(Manager.DeductKeys(), StorePageID.Key);
    public void NextLevelUnlockPurchase() => Unlock(Manager.DeductCoin(), StorePageID.Coin);

    /// <summary>
    /// The payment has been tried before this runs, as it is the caller's argument. The tab is set
    /// before the question is asked, because NotEnough chooses its words by it.
    /// </summary>
    void Unlock(bool paid, StorePageID refill)
    {
        if (paid)
        {
            Manager.EnableLevel();
            Close();
            return;
        }
        UtilityData.StorePageID = refill;
        CustomShowPopup(PopPageID.NOT_ENOUGH_COINS);
    }

    public void OpenStorePage() => GoToStore(UtilityData.StorePageID);
    public void OpenSilverKeyConvertPage() => GoToStore(StorePageID.SilverKey);
    public void OpenSilverCoinConvertPage() => GoToStore(StorePageID.SilverCoin);
    public void OpenEarnedCoinsPage() => GoToStore(StorePageID.EarnedCoins);
    public void OpenFreeCoinStorePage() => GoToStore(StorePageID.EarnedCoins);
    public void OpenSkipStorePage() => GoToStore(storePage != null ? StorePageID.Coin : UtilityData.StorePageID);

    public void EarnCoinPuzzleConvertYes()
    {
        GoToStore(StorePageID.SilverCoin);
        if (storePage == null) Manager.OpenConvertPage.Raise();
    }

    /// <summary>
    /// The tab is noted before the event is raised, so listeners find it set. A store in the same
    /// scene is then also opened directly.
    /// </summary>
    void GoToStore(StorePageID tab)
    {
        Close();
        UtilityData.StorePageID = tab;
        Manager.OpenStorePage.Raise();
        storePage.Alive()?.OpenStorePage(tab);
    }
}
