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
        var price = goldCoinCountID switch
        {
            LEVEL_HINT => GrowingPrice.OfHint(LEVEL_HINT_GOLD_COIN_COUNT),
            PUZZLE_HINT => GrowingPrice.OfHint(LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT),
            HIDDEN_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
            MINI_GAME_HINT => LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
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
        return Pay(price, GetGoldCoinCount(), RemoveGoldCoinCount);
    }

    public bool DeductHintCount(DeductHintCountID hintCountID)
    {
        var (price, kind) = hintCountID switch
        {
            SHOW_HINT => (LEVEL_HINT_COUNT, 0),
            SHOW_PUZZLE_HINT => (LEVEL_PUZZLE_HINT_COUNT, 1),
            SHOW_SOLVING_HINT => (LEVEL_SOLVING_HINT_COUNT, -1),
            SHOW_HIDDEN_GAME_HINT => (LEVEL_HIDDEN_GAME_HINT_COUNT, -1),
            SHOW_MINI_GAME_HINT => (LEVEL_MINI_GAME_HINT_COUNT, -1),
            SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT => (LEVEL_PUZZLE_OUT_OF_MOVES_USE_HINT_COUNT, -1),
            SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT => (LEVEL_MINI_GAME_OUT_OF_MOVES_USE_HINT_COUNT, -1),
            _ => (0, -1),
        };
        if (!Pay(price, GetHintCount(), RemoveHintCount)) return false;
        if (kind >= 0) OnHintCountUsed.Raise((price, kind));
        return true;
    }

    public bool DeductVideoCount(DeductVideoCountID videoCountID)
    {
        var (price, kind) = videoCountID switch
        {
            SHOW_VIDEO => (LEVEL_VIDEO_COUNT, 0),
            SHOW_PUZZLE_VIDEO => (LEVEL_PUZZLE_VIDEO_COUNT, 1),
            _ => (0, -1),
        };
        if (!Pay(price, GetVideoCount(), RemoveVideoCount)) return false;
        OnVideoCountUsed.Raise((price, kind));
        return true;
    }

    public bool DeductSkipCount(DeductSkipCountID skipCountID)
    {
        int price = SkipPrice(skipCountID);
        if (!Pay(price, GetSkipCount(), RemoveSkipCount)) return false;
        if (skipCountID == SHOW_PUZZLE_SKIP) OnSkipCountUsed.Raise((price, 1));
        return true;
    }

    /// <summary>How many skips the player lacks.</summary>
    public int GetNeededSkipCount(DeductSkipCountID skipCountID) => SkipPrice(skipCountID) - GetSkipCount();

    static int SkipPrice(DeductSkipCountID id) => id switch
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
        if (balance < price) return false;
        remove(price, 1);
        return true;
    }
}
