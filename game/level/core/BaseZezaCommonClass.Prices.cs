/*
 * Keeps the base prices as constants, in pairs: first the amount in the action's own tickets, then
 * the amount in gold coins. The PriceOf overloads of ZezaDataManager pick from them by action id.
 * Growth is applied there through GrowingPrice and to gold alone, so a ticket amount is charged
 * exactly as written here.
 */
namespace Zeza_Common;

// What an action costs: in gold coins, and in hints, skips or videos for those who haven't got enough. Some coin prices grow with the levels completed.
public static partial class BaseZezaCommonClass
{
    public const int LEVEL_HINT_COUNT = 1, LEVEL_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_PUZZLE_HINT_COUNT = 2, LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_SOLVING_HINT_COUNT = 1, LEVEL_SOLVING_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_HIDDEN_GAME_HINT_COUNT = 1, LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_MINI_GAME_HINT_COUNT = 2, LEVEL_MINI_GAME_HINT_GOLD_COIN_COUNT = 5;
    public const int LEVEL_PUZZLE_OUT_OF_MOVES_USE_HINT_COUNT = 5, LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT = 5;
    public const int LEVEL_MINI_GAME_OUT_OF_MOVES_USE_HINT_COUNT = 5, LEVEL_MINI_GAME_OUT_OF_MOVES_USE_GOLD_COIN_COUNT = 5;
    public const int LEVEL_SKIP_COUNT = 5, LEVEL_SKIP_GOLD_COIN_COUNT = 25;
    public const int LEVEL_PUZZLE_SKIP_COUNT = 5, LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT = 10;
    public const int LEVEL_MINI_GAME_SKIP_COUNT = 2, LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT = 10;
    public const int LEVEL_SOLVING_SKIP_COUNT = 2, LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT = 5;
    public const int LEVEL_HIDDEN_GAME_SKIP_COUNT = 2, LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT = 10;
    /// <summary>
    /// 15 videos or 10 gold; the gold becomes 20 above DoubleTheCoinDeductAfterLevels and 40 above
    /// QuadrupleTheCoinDeductAfterLevels, while the 15 stays.
    /// </summary>
    public const int LEVEL_VIDEO_COUNT = 15, LEVEL_VIDEO_GOLD_COIN_COUNT = 10;
    public const int LEVEL_PUZZLE_VIDEO_COUNT = 1, LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT = 5;
}
