namespace Orun_Plix;

/// <summary>What gold coins pay for in a level.</summary>
public enum DeductGoldCoinCountID
{
    LEVEL_HINT = 1, PUZZLE_HINT, SOLVING_HINT, HIDDEN_GAME_HINT, MINI_GAME_HINT,
    PUZZLE_OUT_OF_MOVES_USE_COINS, MINI_GAME_OUT_OF_MOVES_USE_COINS,
    LEVEL_VIDEO, PUZZLE_VIDEO,
    LEVEL_SKIP, PUZZLE_SKIP, MINI_GAME_SKIP, SOLVING_SKIP, HIDDEN_GAME_SKIP,
}

/// <summary>What hints pay for, when actions aren't paid in coins.</summary>
public enum DeductHintCountID
{
    SHOW_HINT = 1, SHOW_PUZZLE_HINT, SHOW_SOLVING_HINT, SHOW_HIDDEN_GAME_HINT, SHOW_MINI_GAME_HINT,
    SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT, SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT,
    SHOW_PUZZLE_EASY_MODE, SHOW_PUZZLE_MEDIUM_MODE,
}

/// <summary>What skips pay for.</summary>
public enum DeductSkipCountID { SHOW_SKIP = 1, SHOW_PUZZLE_SKIP, SHOW_MINI_GAME_SKIP, SHOW_SOLVING_SKIP, SHOW_HIDDEN_GAME_SKIP }

/// <summary>What walkthrough videos pay for.</summary>
public enum DeductVideoCountID { SHOW_VIDEO = 1, SHOW_PUZZLE_VIDEO }
