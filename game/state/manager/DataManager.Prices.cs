/*
 * Charges the player for help in a level and for locked levels, and answers with false when the
 * balance is too small, in which case nothing is taken. The overrides turn an id into a price and
 * leave the comparison to Pay, which takes the amount through the remover it is given. DeductKeys
 * and DeductCoin use Spend instead, which lowers the counter in gameData itself and saves the
 * record.
 */
using UTF;
using static Zeza_Common.BaseZezaCommonClass;

namespace Orun_Plix;

// Base prices, for scenes that charge the player's record itself: none of the game's own does, levels charge by ZezaDataManager, whose prices grow. The last two pay for a locked level.
public sealed partial class DataManager
{
    public override bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID)
    {
        // An id without a case costs 0, which a balance of 0 or more can pay, so the answer is
        // then true.
        var price = goldCoinCountID switch
        {
            DeductGoldCoinCountID.LEVEL_HINT => LEVEL_HINT_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.PUZZLE_HINT => LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.HIDDEN_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.MINI_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.LEVEL_VIDEO => LEVEL_VIDEO_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.PUZZLE_VIDEO => LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.PUZZLE_SKIP => LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.MINI_GAME_SKIP => LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.SOLVING_SKIP => LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT,
            DeductGoldCoinCountID.HIDDEN_GAME_SKIP => LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT,
            _ => 0,
        };
        // A refused payment returns here, so SaveGame is called only after gold has been taken.
        if (!Pay(price, GetGoldCoinCount(), RemoveGoldCoinCount)) return false;
        GooglePlaySaveManager.SaveGame();
        return true;
    }

    public override bool DeductHintCount(DeductHintCountID hintCountID)
    {
        var price = hintCountID switch
        {
            DeductHintCountID.SHOW_HINT => LEVEL_HINT_COUNT,
            DeductHintCountID.SHOW_PUZZLE_HINT => LEVEL_PUZZLE_HINT_COUNT,
            DeductHintCountID.SHOW_SOLVING_HINT => LEVEL_SOLVING_HINT_COUNT,
            DeductHintCountID.SHOW_HIDDEN_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_COUNT,
            _ => 0,
        };
        // The balance is read before Pay runs, and RemoveHintCount is called only if it covers the
        // price.
        return Pay(price, GetHintCount(), RemoveHintCount);
    }

    public override bool DeductSkipCount(DeductSkipCountID skipCountID)
    {
        var price = skipCountID switch
        {
            DeductSkipCountID.SHOW_SKIP => LEVEL_SKIP_COUNT,
            DeductSkipCountID.SHOW_PUZZLE_SKIP => LEVEL_PUZZLE_SKIP_COUNT,
            DeductSkipCountID.SHOW_MINI_GAME_SKIP => LEVEL_MINI_GAME_SKIP_COUNT,
            DeductSkipCountID.SHOW_SOLVING_SKIP => LEVEL_SOLVING_SKIP_COUNT,
            DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP => LEVEL_HIDDEN_GAME_SKIP_COUNT,
            _ => 0,
        };
        return Pay(price, GetSkipCount(), RemoveSkipCount);
    }

    public override bool DeductVideoCount(DeductVideoCountID videoCountID)
    {
        // Only these two ids have a price; another one falls to 0 and goes through Pay like the
        // rest.
        var price = videoCountID switch
        {
            DeductVideoCountID.SHOW_VIDEO => LEVEL_VIDEO_COUNT,
            DeductVideoCountID.SHOW_PUZZLE_VIDEO => LEVEL_PUZZLE_VIDEO_COUNT,
            _ => 0,
        };
        return Pay(price, GetVideoCount(), RemoveVideoCount);
    }

    /// <summary>
    /// The exact amount is enough: with a price of 3, a balance of 3 pays and a balance of 2 is
    /// refused before remove is called.
    /// </summary>
    static bool Pay(int price, int balance, Action<int, int> remove)
    {
        if (balance < price) return false;
        remove(price, 0);
        return true;
    }

    // What the locked level costs that the player has chosen.
    public const int LevelPriceInGold = 10;
    /// <summary>
    /// Worked out anew at each reading from the chapter and level in gameData, so both must be set
    /// to the wanted level before DeductKeys is called.
    /// </summary>
    public int LevelPriceInKeys => UtilityClass.GetLevelUnlockKeyCountValue(
        UtilityClass.GetCurrentLevelNumberFromCategory((int)gameData.CurrentLevelCategory, gameData.currentLevelForPurchase));

    public bool DeductKeys() => Spend(ref gameData.KeyCount, LevelPriceInKeys);
    /// <summary>
    /// With 10 coins this pays and leaves 0; with 9 it returns false and the 9 stay.
    /// </summary>
    public bool DeductCoin() => Spend(ref gameData.GoldCoinCount, LevelPriceInGold);

    /// <summary>
    /// The counter comes by reference, so the subtraction reaches the record itself; it has to be a
    /// field of gameData, since that is the record saved here.
    /// </summary>
    bool Spend(ref int counter, int price)
    {
        if (counter < price) return false;
        // Since the counter is at least the price at this point, it can't fall below 0.
        counter -= price;
        SaveGameData();
        return true;
    }
}
