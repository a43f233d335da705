using UTF;

namespace Orun_Plix;

// Free packs, the piggy bank, spins and the steps of the daily gift that an ad opens.
public sealed partial class DataManager
{
    public override bool GetIsFreeForNow() => gameData.IsFreeForNow;

    public void OnClaimDifficultPackBeginner()
    {
        gameData.IsDifficultOfferUsed = true;
        PurchaseOffer1Free();
    }

    public void OnClaimDifficultPanelExpert()
    {
        gameData.IsDifficultOfferUsed = true;
        PurchaseOffer5Free();
    }

    public void PurchaseOffer1Free() => StartPack(ref gameData.PackType1, UtilityData.Pack1);
    public void PurchaseOffer5Free() => StartPack(ref gameData.PackType5, UtilityData.Pack5);

    void StartPack(ref bool pack, float seconds)
    {
        pack = true;
        gameData.IsFreeForNow = true;
        gameData.PackTimer += seconds;
        var today = DeviceClock.Now;
        (gameData.PackDate, gameData.PackMonth, gameData.PackYear) = (today.Day, today.Month, today.Year);
        gameData.PackType1Free = true; // for both packs
        SaveGameData();
        OnUIUpdate.Raise();
    }

    /// <summary>Ends the free time.</summary>
    public void OnPackOfferOver()
    {
        gameData.IsFreeForNow = gameData.PackType1 = gameData.PackType5 = false;
        gameData.PackTimer = 0;
        SaveGameData();
        OnUIUpdate.Raise();
    }

    /// <summary>Pays the free reward of a piggy bank's drawer, 1 to 6, and marks it as taken.</summary>
    public void PiggyBankFreeRewardCollect(int id)
    {
        var (hints, skips, videos) = id switch
        {
            1 => (1, 0, 0),
            2 or 6 => (2, 0, 0),
            3 => (0, 2, 0),
            4 => (0, 0, 1),
            5 => (1, 1, 0),
            _ => (0, 0, 0),
        };
        gameData.HintCount += hints;
        gameData.SkipCount += skips;
        gameData.VideoCount += videos;
        gameData.PiggyBankFreeReward1 = UtilityClass.ChangeCharacterOfString(gameData.PiggyBankFreeReward1, id - 1, '1');
        SaveGameData();
        OnUIUpdate.Raise();
    }

    /// <summary>Gives the spin that was earned with an ad.</summary>
    public void GiveSpinWheelReward()
    {
        gameData.FreeSpinBought = true;
        WatchAdSpin.Raise();
        SaveGameData();
    }

    public void OnSpinCompleted()
    {
        gameData.SpinCount--;
        SaveGameData();
    }

    public void DailyGiftPurchaseCoin() => TakeStep(ref gameData.DailyGiftCoinPurchaseCount, most: 3);
    public void DailyGiftPurchaseKey() => TakeStep(ref gameData.DailyGiftKeyPurchaseCount);
    public void DailyGiftPurchaseTimer1() => TakeStep(ref gameData.DailyGiftTimer1PurchaseCount);
    public void DailyGiftPurchaseLife() => TakeStep(ref gameData.DailyGiftLifePurchaseCount);
    public void DailyGiftPurchaseTimer2() => TakeStep(ref gameData.DailyGiftTimer2PurchaseCount);

    void TakeStep(ref int steps, int most = int.MaxValue)
    {
        steps = Math.Min(steps + 1, most);
        SaveGameData();
    }
}
