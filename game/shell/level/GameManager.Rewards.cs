using UTF;

namespace Orun_Plix;

// What the player spends and earns in a level. A reward is saved first and flies afterwards.
public sealed partial class GameManager
{
    const int AbovePuzzles = 95;

    public required CollectEffect GoldCoinCollectEffect, GoldCoinCollectMoveEffect, SilverCoinCollectEffect, SilverKeyCollectEffect;

    public override void OnHintUsed() => Data.OnHintUsed();
    public override void OnCoinUsed(int addCoinUsed) => Data.OnCoinUsed(addCoinUsed);

    public override bool OnLevelRewarded() => Data.FindInChapter(Game.CurrentLevel) is var (chapter, index) && chapter.HintRewardGiven[index];

    public override void OnGoldCoinCollectEffect(int goldCoinAmount, bool showEffect)
    {
        Data.AddGoldCoinCount(goldCoinAmount, -1);
        Show(GoldCoinCollectEffect, goldCoinAmount, showEffect);
        After(2, SetGoldCoin);
    }

    // While the coins are still in the air.
    void SetGoldCoin() => Counters.Find(counter => counter.Of == Currency.Gold)?.Refresh();

    public override void OnGoldCoinCollectEffectMove(int goldCoinAmount)
    {
        Data.AddGoldCoinCount(goldCoinAmount, -1);
        GoldCoinCollectMoveEffect.ScaleAndMoveNew(Lift(GoldCoinCollectMoveEffect));
    }

    public override void OnSilverCoinCollectEffect(int silverCoinAmount, bool showEffect)
    {
        Data.AddSilverCoinCount(silverCoinAmount, -1);
        if (Data.FindInChapter(Game.CurrentLevel) is var (chapter, index)) chapter.LevelSilverCoin[index] += silverCoinAmount;
        Data.SaveLevelData();
        Show(SilverCoinCollectEffect, silverCoinAmount, showEffect);
    }

    public override void OnSilverKeyCollectEffect(int silverKeyAmount, bool showEffect)
    {
        Data.AddSilverKeyCount(silverKeyAmount, -1);
        if (Data.FindInChapter(Game.CurrentLevel) is var (chapter, index)) chapter.LevelSilverKey[index] += silverKeyAmount;
        Data.SaveLevelData();
        Show(SilverKeyCollectEffect, silverKeyAmount, showEffect);
    }

    // A poster's keys weren't found in the level.
    void RewardedIntertialAdsEffect()
    {
        Data.AddSilverKeyCount(UtilityData.rewardedIntertitialAdsSilverKeys, -1);
        Show(SilverKeyCollectEffect, UtilityData.rewardedIntertitialAdsSilverKeys, showEffect: true);
    }

    void Show(CollectEffect flight, int amount, bool showEffect)
    {
        if (showEffect) flight.ScaleAndMove(Lift(flight), amount);
        else InvokeUIUpdate();
    }

    // The counter is seen as long as something flies to it, also over a puzzle. Gives what is to be done at the landing.
    Action Lift(CollectEffect flight)
    {
        var counter = flight.targetPosition;
        counter?.Show();
        counter?.Order += AbovePuzzles;
        return () =>
        {
            counter?.Order -= AbovePuzzles;
            InvokeUIUpdate();
        };
    }
}
