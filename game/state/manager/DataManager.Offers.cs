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
        gameData.PackDate = today.Day;
        gameData.PackMonth = today.Month;
        gameData.PackYear = today.Year;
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

    /// <summary>What a piggy bank's drawer holds, one entry for each thing.</summary>
    public static Currency[] PiggyBankReward(int id) => id switch
    {
        1 => [Currency.Hint],
        2 or 6 => [Currency.Hint, Currency.Hint],
        3 => [Currency.Skip, Currency.Skip],
        4 => [Currency.Video],
        5 => [Currency.Hint, Currency.Skip],
        _ => [],
    };

    /// <summary>Pays the free reward of a piggy bank's drawer, 1 to 6, and marks it as taken.</summary>
    public void PiggyBankFreeRewardCollect(int id)
    {
        foreach (var thing in PiggyBankReward(id)) gameData.Balance(thing)++;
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
