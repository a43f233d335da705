/*
 * Changes the counters in gameData by which the game knows what the player has, and has the record
 * saved after a change. Additions mostly run through Add, which sums and then lets SaveAndShow
 * save and raise OnUIUpdate later; removals run through Remove, which raises it at once.
 * PayLevelReward stands apart: it changes several counters under a single save and leaves telling
 * the pages to its caller. The Invoke methods at the end raise events and touch no counter.
 */
namespace Orun_Plix;

// What the player owns. Whoever removes something has asked before whether there is enough.
public sealed partial class DataManager
{
    public override int GetGoldCoinCount() => gameData.GoldCoinCount;
    public override int GetSilverCoinCount() => gameData.SilverCoinCount;
    public override int GetHintCount() => gameData.HintCount;
    public override int GetVideoCount() => gameData.VideoCount;
    public override int GetSkipCount() => gameData.SkipCount;

    public override void AddGoldCoinCount(int addGoldCoin, int delayTime) => Add(ref gameData.GoldCoinCount, addGoldCoin, delayTime);
    public override void AddSilverCoinCount(int addSilverCoin, int delayTime) => Add(ref gameData.SilverCoinCount, addSilverCoin, delayTime);
    public override void AddSilverKeyCount(int addSilverKey, int delayTime) => Add(ref gameData.SilverKeyCount, addSilverKey, delayTime);
    public override void AddHintCount(int addHint, int delayTime) => Add(ref gameData.HintCount, addHint, delayTime);
    public override void AddVideoCount(int addVideo, int delayTime) => Add(ref gameData.VideoCount, addVideo, delayTime);
    public override void AddSkipCount(int addSkip, int delayTime) => Add(ref gameData.SkipCount, addSkip, delayTime);
    public void AddStarEarnedCoinCount(int AddStarCount, int delayTime) => Add(ref gameData.TotalStarCount, AddStarCount, delayTime);
    /// <summary>
    /// Added lives last until CheckMoveGameLifeLeft next finds a new day, because it overwrites
    /// this same count with the default.
    /// </summary>
    public void AddLifeCount(int addLife, int delayTime) => Add(ref gameData.lifeLeftBallShooterGame.lifeleft, addLife, delayTime);

    /// <summary>Adds keys, or spends them when there are fewer than none.</summary>
    public void AddKeyCount(int addKey, int delayTime) => Add(ref gameData.KeyCount, addKey, delayTime);

    /// <summary>Adds seconds to the play time of the timed mini game.</summary>
    public void AddTimerCount(int addTimer, int delayTime)
    {
        // CheckPurchaseTimerEasyP1 replaces this sum once a day, so added seconds don't carry
        // over.
        gameData.easyMemoryGameTimeData.timeDuration += addTimer;
        SaveAndShow(delayTime);
    }

    /// <summary>Pays what lies in a finished level's drawer, with so many keys, in one save; tells whether there was anything.</summary>
    public bool PayLevelReward(int keys, bool withSilver = true)
    {
        // With an empty drawer the keys aren't paid either.
        if (gameData.UnclaimedReward is not { } reward) return false;
        // Emptied before the save, so the stored record never has the reward both paid and still
        // waiting; a second call, such as the one in StartUp, then pays nothing.
        gameData.UnclaimedReward = null;
        gameData.KeyCount = Sense.Sum(gameData.KeyCount, keys);
        gameData.GoldCoinCount = Sense.Sum(gameData.GoldCoinCount, reward.GoldCoins);
        // Without silver, the drawer's silver coins and keys are not added here, and no later call
        // finds them, for the drawer is already empty.
        if (withSilver)
        {
            gameData.SilverCoinCount = Sense.Sum(gameData.SilverCoinCount, reward.SilverCoins);
            gameData.SilverKeyCount = Sense.Sum(gameData.SilverKeyCount, reward.SilverKeys);
        }
        SaveGameData();
        return true;
    }

    /// <summary>
    /// Also books the amount to the current level, counted from 1: 20 coins spent in level 3 go to
    /// spent[2]. Without an array, or with a level outside it, only the wallet changes.
    /// </summary>
    public override void RemoveGoldCoinCount(int removeGoldCoin, int delayTime)
    {
        // Written with the next save of the level record.
        if (levelData.GoldCoinsSpent is { } spent && gameData.CurrentLevel >= 1 && gameData.CurrentLevel <= spent.Length)
            spent[gameData.CurrentLevel - 1] += removeGoldCoin;
        Remove(ref gameData.GoldCoinCount, removeGoldCoin);
    }

    public override void RemoveSilverCoinCount(int removeSilverCoin, int delayTime) => Remove(ref gameData.SilverCoinCount, removeSilverCoin);
    public override void RemoveSilverKeyCount(int removeSilverKey, int delayTime) => Remove(ref gameData.SilverKeyCount, removeSilverKey);
    public override void RemoveHintCount(int removeHint, int delayTime) => Remove(ref gameData.HintCount, removeHint);
    public override void RemoveVideoCount(int removeVideo, int delayTime) => Remove(ref gameData.VideoCount, removeVideo);
    public override void RemoveSkipCount(int removeSkip, int delayTime) => Remove(ref gameData.SkipCount, removeSkip);

    /// <summary>
    /// Takes the counter by reference, so the record's own field holds the new sum before it is
    /// saved.
    /// </summary>
    void Add(ref int counter, int amount, int delayTime)
    {
        counter = Sense.Sum(counter, amount);
        SaveAndShow(delayTime);
    }

    void SaveAndShow(int delayTime)
    {
        SaveGameData();
        // With -1 the amount is saved but no update is raised; any other number, 0 included, goes
        // through After.
        if (delayTime != -1) After(delayTime, InvokeUIUpdate);
    }

    /// <summary>
    /// Doesn't stop at zero: 5 taken from 3 is saved as -2, so the caller's check has to come
    /// first.
    /// </summary>
    void Remove(ref int counter, int amount)
    {
        counter -= amount;
        SaveGameData();
        OnUIUpdate.Raise();
    }

    // For pages: only what they show, the amounts have been added before.
    public void InvokeUIUpdate() => OnUIUpdate.Raise();
    public void InvokeOnGoldCoinCollect(int amount) => OnGoldCoinCollectEffect.Raise(amount);
    public void InvokeOnSilverCoinCollect(int amount) => OnSilverCoinCollectEffect.Raise(amount);
    public void InvokeOnKeyCollect(int amount) => OnKeyCollectEffect.Raise(amount);
    public void InvokeOnTimerCollect(int amount) => OnTimerCollectEffect.Raise(amount);
    public void InvokeOnLifeCollect(int amount) => OnLifeCollectEffect.Raise(amount);
    public void InvokeOnHintCollect() => OnHintCollectEffect.Raise();
    public void InvokeOnSkipCollect() => OnSkipCollectEffect.Raise();
    public void InvokeOnVideoCollect() => OnVideoCollectEffect.Raise();
}
