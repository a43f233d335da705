/*
 * Turns action ids into prices and charges them to the player's balances. Each Deduct method looks
 * up its price with PriceOf, lets Pay compare it with the balance and remove it, and returns Pay's
 * verdict; the ticket versions then raise an event for certain ids. PaidAction and CountPrice use
 * the same PriceOf overloads to show a price before it is charged.
 */
using Orun_Plix;
using UTF;
using static Orun_Plix.DeductGoldCoinCountID;
using static Orun_Plix.DeductHintCountID;
using static Orun_Plix.DeductSkipCountID;
using static Orun_Plix.DeductVideoCountID;
using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

// What the actions of a level cost. Each charge tells whether the balance allowed it; otherwise nothing changes.
public partial class ZezaDataManager
{
    public bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID)
    {
        if (goldCoinCountID == LEVEL_HINT) UtilityClass.AnalyticsHintCash();
        // The price is worked out anew at each charge, since completed levels can raise it: a
        // LEVEL_HINT goes from 5 to 10 gold.
        return Pay(PriceOf(goldCoinCountID), GetGoldCoinCount(), RemoveGoldCoinCount);
    }

    public bool DeductHintCount(DeductHintCountID hintCountID)
    {
        int price = PriceOf(hintCountID);
        if (!Pay(price, GetHintCount(), RemoveHintCount)) return false;
        // Raised only after the payment, with the amount taken and the kind: (1, 0) for a level
        // hint, (2, 1) for a puzzle hint. Other hints are charged without an event.
        if (hintCountID is SHOW_HINT or SHOW_PUZZLE_HINT) OnHintCountUsed.Raise((price, hintCountID == SHOW_HINT ? 0 : 1));
        return true;
    }

    public bool DeductVideoCount(DeductVideoCountID videoCountID)
    {
        int price = PriceOf(videoCountID);
        if (!Pay(price, GetVideoCount(), RemoveVideoCount)) return false;
        // Unlike hints, no paid video is left out: an id other than these two is reported as -1.
        OnVideoCountUsed.Raise((price, videoCountID switch { SHOW_VIDEO => 0, SHOW_PUZZLE_VIDEO => 1, _ => -1 }));
        return true;
    }

    public bool DeductSkipCount(DeductSkipCountID skipCountID)
    {
        int price = PriceOf(skipCountID);
        if (!Pay(price, GetSkipCount(), RemoveSkipCount)) return false;
        // Of the skips, only the puzzle skip is reported, as (5, 1).
        if (skipCountID == SHOW_PUZZLE_SKIP) OnSkipCountUsed.Raise((price, 1));
        return true;
    }

    // How much the player lacks.
    public int GetNeededGoldCoinSkipCount(DeductGoldCoinCountID coinCountID) => PriceOf(coinCountID) - GetGoldCoinCount();
    /// <summary>
    /// Zero or less means that the player has enough: a price of 5 gives 2 with 3 skips, but -3
    /// with 8.
    /// </summary>
    public int GetNeededSkipCount(DeductSkipCountID skipCountID) => PriceOf(skipCountID) - GetSkipCount();

    /// <summary>The price in gold coins for this player.</summary>
    public static int PriceOf(DeductGoldCoinCountID id) => id switch
    {
        LEVEL_HINT => GrowingPrice.OfHint(LEVEL_HINT_GOLD_COIN_COUNT),
        PUZZLE_HINT => GrowingPrice.OfHint(LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT),
        HIDDEN_GAME_HINT or MINI_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
        PUZZLE_OUT_OF_MOVES_USE_COINS => LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        MINI_GAME_OUT_OF_MOVES_USE_COINS => LEVEL_MINI_GAME_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        LEVEL_VIDEO => GrowingPrice.OfVideoOrSkip(LEVEL_VIDEO_GOLD_COIN_COUNT),
        PUZZLE_VIDEO => GrowingPrice.OfVideoOrSkip(LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT),
        PUZZLE_SKIP => GrowingPrice.OfVideoOrSkip(LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT),
        MINI_GAME_SKIP => LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT,
        SOLVING_SKIP => GrowingPrice.OfVideoOrSkip(LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT),
        HIDDEN_GAME_SKIP => LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT,
        _ => 0,
    };

    // The prices where actions cost hints, videos or skips.
    public static int PriceOf(DeductHintCountID id) => id switch
    {
        SHOW_HINT => LEVEL_HINT_COUNT,
        SHOW_PUZZLE_HINT => LEVEL_PUZZLE_HINT_COUNT,
        SHOW_SOLVING_HINT => LEVEL_SOLVING_HINT_COUNT,
        SHOW_HIDDEN_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_COUNT,
        SHOW_MINI_GAME_HINT => LEVEL_MINI_GAME_HINT_COUNT,
        SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT => LEVEL_PUZZLE_OUT_OF_MOVES_USE_HINT_COUNT,
        SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT => LEVEL_MINI_GAME_OUT_OF_MOVES_USE_HINT_COUNT,
        _ => 0,
    };

    /// <summary>
    /// CountPrice.Of stores this result once, while DeductVideoCount asks again when charging; both
    /// agree because ticket prices are constant.
    /// </summary>
    public static int PriceOf(DeductVideoCountID id) => id switch
    {
        SHOW_VIDEO => LEVEL_VIDEO_COUNT,
        SHOW_PUZZLE_VIDEO => LEVEL_PUZZLE_VIDEO_COUNT,
        _ => 0,
    };

    public static int PriceOf(DeductSkipCountID id) => id switch
    {
        SHOW_SKIP => LEVEL_SKIP_COUNT,
        SHOW_PUZZLE_SKIP => LEVEL_PUZZLE_SKIP_COUNT,
        SHOW_MINI_GAME_SKIP => LEVEL_MINI_GAME_SKIP_COUNT,
        SHOW_SOLVING_SKIP => LEVEL_SOLVING_SKIP_COUNT,
        SHOW_HIDDEN_GAME_SKIP => LEVEL_HIDDEN_GAME_SKIP_COUNT,
        _ => 0,
    };

    static bool Pay(int price, int balance, Action<int, int> remove)
    {
        // A balance equal to the price suffices and drops to zero; nothing is ever taken in part.
        if (balance < price) return false;
        remove(price, 1);
        return true;
    }
}
