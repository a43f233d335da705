/*
 * Reports what happens inside levels: starts and ends, puzzles, paid help, exits and the rating of
 * a chapter. The methods only put texts together and hand them to Typed, Named and Send of this
 * same partial class, which write them to the event log. Reports that take a chapter and a level
 * go through OfLevel or Exit, where EventOf makes one event name for each level of a chapter and
 * the action becomes the parameter. Nothing here keeps state or checks the order of calls, so it's
 * the callers who decide that something has happened, and when.
 */
using Zeza.Engine;

namespace UTF;

// Reports from within levels. Where a chapter is given, the level is numbered within it.
public static partial class UtilityClass
{
    /// <summary>The chapter's title in capitals, as the names of its events have it.</summary>
    public static string GetLevelCategoryName(int chapter) => Chapter.Find(chapter)?.EventName.ToUpperInvariant() ?? "";

    /// <summary>The tenth that a percentage falls into. One of the texts has a hyphen; reports count on it.</summary>
    public static string ReturnProgressToString(int percent) => percent switch
    {
        >= 0 and <= 10 => "1_10%",
        > 20 and <= 30 => "21-30%",
        > 10 and <= 90 => $"{(percent - 1) / 10}1_{(percent - 1) / 10 + 1}0%",
        _ => "91_100%",
    };

    /// <summary>
    /// Two pairs select the overload of Send that takes tuples, so the level is written as a JSON
    /// number: level 12 gives "Level":"number" and "LevelNumber":12. The overload without a level
    /// writes the same event with a different parameter.
    /// </summary>
    public static void AnalyticsLevelStart(int level) => Send("LEVEL_START", ("Level", "number"), ("LevelNumber", level));
    public static void AnalyticsLevelEnd(int level) => Send("LEVEL_END", ("Level", "number"), ("LevelNumber", level));
    public static void AnalyticsWalkthrough(int level) => Typed("WALKTHROUGH_CLICKED", $"Level_{level}");
    /// <summary>
    /// Nothing separates the two parts: level 3 and puzzle 2 give Level_3Puzzle_2.
    /// </summary>
    public static void AnalyticsPuzzleSkip(int level, int puzzle) => Typed("PUZZLE_SKIPED", $"Level_{level}Puzzle_{puzzle}");
    public static void AnalyticsPuzzleVideo(int level, int puzzle) => Typed("PUZZLE_VIDEO", $"Level_{level}Puzzle_{puzzle}");

    /// <summary>
    /// Here the level is a finished text that is put in front as it stands: "Level_3" and 2 give
    /// Level_3Puzzle_2. A separator would have to come with the caller's text.
    /// </summary>
    public static void AnalyticsPuzzleOpened(string level, int puzzle) => Named("PUZZLE_OPENED", $"{level}Puzzle_{puzzle}");
    public static void AnalyticsPuzzleClosed(string level, int puzzle) => Named("PUZZLE_CLOSED", $"{level}Puzzle_{puzzle}");
    public static void AnalyticsPuzzleCompleted(string level, int puzzle) => Named("PUZZLE_COMPLETED", $"{level}Puzzle_{puzzle}");

    public static void AnalyticsPuzzleTimerChallengeAccepted(string level, int puzzle) =>
        Named("PUZZLE_TIMER_CHALLENGE_ACCEPT", $"{level}Puzzle_{puzzle}");

    public static void AnalyticsPuzzleTimerChallengeDecline(string level, int puzzle) =>
        Named("PUZZLE_TIMER_CHALLENGE_DECLINE", $"{level}Puzzle_{puzzle}");

    /// <summary>
    /// Shares its event with the two methods that follow; the name of the parameter tells how the
    /// moves were paid for.
    /// </summary>
    public static void AnalyticsPuzzleMovesBuyMovesWatchAD(string level, int puzzle) =>
        Send("PUZZLE_MOVES_BUY", "PUZZLE_MOVES_BUY_WATCH_AD", $"{level}Puzzle_{puzzle}");

    public static void AnalyticsPuzzleMovesBuyMovesUseCoins(string level, int puzzle) =>
        Send("PUZZLE_MOVES_BUY", "PUZZLE_MOVES_BUY_USE_COINS", $"{level}Puzzle_{puzzle}");

    /// <summary>
    /// Named uses the event's name as the parameter too, and the moves are joined on at the end:
    /// "Level_3", 2 and 5 give Level_3Puzzle_2MOVES_5.
    /// </summary>
    public static void AnalyticsPuzzleMovesBuyMoves(string level, int puzzle, int moves) =>
        Named("PUZZLE_MOVES_BUY", $"{level}Puzzle_{puzzle}MOVES_{moves}");

    public static void AnalyticsLevelCategoryLevelStateEventStart(int chapter, int level) => OfLevel(chapter, level, "LEVEL_START");
    public static void AnalyticsLevelCategoryLevelStateEventEnd(int chapter, int level) => OfLevel(chapter, level, "LEVEL_END");
    public static void AnalyticsLevelCategoryLevelCompletedEvent(int chapter, int level) => OfLevel(chapter, level, "LEVEL_COMPLETED");

    /// <summary>
    /// Whether it was the first time isn't checked or remembered here; the caller has to know.
    /// </summary>
    public static void AnalyticsLevelCategoryFirstTimeLevelCompletedEvent(int chapter, int level) =>
        OfLevel(chapter, level, "LEVEL_COMPLETED_FIRST_TIME");

    public static void AnalyticsLevelCategoryFirstTimeLevelCompletedEventWithDifficultyBeginner(int chapter, int level) =>
        OfLevel(chapter, level, "LEVEL_COMPLETED_BEGINNER");

    public static void AnalyticsLevelCategoryFirstTimeLevelCompletedEventWithDifficultyExpert(int chapter, int level) =>
        OfLevel(chapter, level, "LEVEL_COMPLETED_EXPERT");

    public static void AnalyticsLevelCategoryLeaderboardShare(int chapter, int level) => OfLevel(chapter, level, "LEADERBOARD_SHARE");
    public static void AnalyticsLevelGamePlayHintEvent(int chapter, int level) => OfLevel(chapter, level, "GAMEPLAY_HINT");

    // Paid help, by the number of the puzzle or game within the level
    public static void AnalyticsLevelPuzzleSkipEvent(int chapter, int level, int puzzle)
    {
        // This line is logged even while reports are off; the details from LogHelp and the report
        // itself need analyticsReady to be 1.
        Log.Info("Analytics Event Logged:");
        LogHelp(chapter, level, "PUZZLE_SKIP", puzzle);
        // The number has to be in the value, because event and parameter are the same for all
        // puzzles of a level. Left out, the value would only repeat PUZZLE_SKIP.
        OfLevel(chapter, level, "PUZZLE_SKIP", $"PUZZLE_NUMBER_{puzzle}");
    }

    public static void AnalyticsLevelPuzzlePaidHintEvent(int chapter, int level, int puzzle)
    {
        LogHelp(chapter, level, "PUZZLE_PAID_HINT", puzzle);
        OfLevel(chapter, level, "PUZZLE_PAID_HINT", $"PUZZLE_NUMBER_{puzzle}");
    }

    public static void AnalyticsLevelPuzzleVideoEvent(int chapter, int level, int puzzle) =>
        OfLevel(chapter, level, "PUZZLE_VIDEO", $"PUZZLE_NUMBER_{puzzle}");

    public static void AnalyticsLevelMiniGameSkipEvent(int chapter, int level, int game) =>
        OfLevel(chapter, level, "MINIGAME_SKIP", $"MINIGAME_NUMBER_{game}");

    public static void AnalyticsLevelMiniGameVideoEvent(int chapter, int level, int game) =>
        OfLevel(chapter, level, "MINIGAME_VIDEO", $"MINIGAME_NUMBER_{game}");

    public static void AnalyticsLevelMiniGamePaidHintEvent(int chapter, int level, int game) =>
        OfLevel(chapter, level, "MINIGAME_PAID_HINT", $"MINIGAME_NUMBER_{game}");

    public static void AnalyticsLevelSolvingSkipEvent(int chapter, int level, int solving) =>
        OfLevel(chapter, level, "SOLVING_SKIP", $"SOLVING_NUMBER_{solving}");

    public static void AnalyticsLevelSolvingVideoEvent(int chapter, int level, int solving) =>
        OfLevel(chapter, level, "SOLVING_VIDEO", $"SOLVING_NUMBER_{solving}");

    public static void AnalyticsLevelSolvingPaidHintEvent(int chapter, int level, int solving) =>
        OfLevel(chapter, level, "SOLVING_PAID_HINT", $"SOLVING_NUMBER_{solving}");

    public static void AnalyticsLevelHiddenGameSkipEvent(int chapter, int level, int game) =>
        OfLevel(chapter, level, "HIDDEN_GAME_SKIP", $"HIDDEN_GAME_NUMBER_{game}");

    public static void AnalyticsLevelHiddenGameVideoEvent(int chapter, int level, int game) =>
        OfLevel(chapter, level, "HIDDEN_GAME_VIDEO", $"HIDDEN_GAME_NUMBER_{game}");

    public static void AnalyticsLevelHiddenGamePaidHintEvent(int chapter, int level, int game) =>
        OfLevel(chapter, level, "HIDDEN_GAME_PAID_HINT", $"HIDDEN_GAME_NUMBER_{game}");

    // Leaving a level, with how far the player had come
    public static void AnalyticsLevelExitToLevelsEvent(int chapter, int level, int percent) =>
        Exit(chapter, level, "LEVEL_EXIT_TO_LEVELS", percent);

    public static void AnalyticsLevelExitToHomeEvent(int chapter, int level, int percent) =>
        Exit(chapter, level, "LEVEL_EXIT_TO_HOME", percent);

    public static void AnalyticsLevelExitToLevelQuitEvent(int chapter, int level, int percent) =>
        Exit(chapter, level, "LEVEL_EXIT_LEVEL_QUIT", percent);

    /// <summary>
    /// Event and parameter are those of the exit without gold; only the end of the value differs,
    /// as in LEVEL_PROGRESS_41_50%_GOLD_COIN_120.
    /// </summary>
    public static void AnalyticsLevelExitToLevelsWithGoldEvent(int chapter, int level, int percent, int coins) =>
        Exit(chapter, level, "LEVEL_EXIT_TO_LEVELS", percent, $"_GOLD_COIN_{coins}");

    public static void AnalyticsLevelExitToHomeWithGoldEvent(int chapter, int level, int percent, int coins) =>
        Exit(chapter, level, "LEVEL_EXIT_TO_HOME", percent, $"_GOLD_COIN_{coins}");

    public static void AnalyticsLevelExitToLevelQuitWithGoldEvent(int chapter, int level, int percent, int coins) =>
        Exit(chapter, level, "LEVEL_EXIT_LEVEL_QUIT", percent, $"_GOLD_COIN_{coins}");

    /// <summary>
    /// The stars are part of the event's name, so each rating of a chapter is an event of its own,
    /// and the parameter says nothing more.
    /// </summary>
    public static void AnalyticsRating(int chapter, int stars) =>
        Send($"CATEGORY_{GetLevelCategoryName(chapter)}_RATING_{stars}", "RATING", "RATING");

    /// <summary>
    /// A chapter whose EventName is "Alpha" gives CATEGORY_ALPHA_LEVEL_7 for level 7. An index
    /// without a chapter leaves the name empty, as in CATEGORY__LEVEL_7, and the report is still
    /// sent.
    /// </summary>
    static string EventOf(int chapter, int level) => $"CATEGORY_{GetLevelCategoryName(chapter)}_LEVEL_{level}";

    /// <summary>
    /// Without a value the parameter's name is written twice, as in LEVEL_START = LEVEL_START.
    /// </summary>
    static void OfLevel(int chapter, int level, string parameter, string? value = null) =>
        Send(EventOf(chapter, level), parameter, value ?? parameter);

    static void Exit(int chapter, int level, string way, int percent, string coins = "")
    {
        // Send makes the same check, but without this one the three log lines below would also
        // appear while reports are off.
        if (UtilityData.analyticsReady != 1) return;
        // The level is in both texts: leaving level 7 for the home page gives the parameter
        // LEVEL_EXIT_TO_HOME_7.
        var (name, parameter) = (EventOf(chapter, level), $"{way}_{level}");
        // The percentage is reduced to its tenth: 45 gives (45 - 1) / 10 = 4 and so 41_50%. 0
        // counts as 1_10%, and anything below 0 or above 90 as 91_100%.
        var value = $"LEVEL_PROGRESS_{ReturnProgressToString(percent)}{coins}";
        Send(name, parameter, value);
        Log.Info("Events :" + name);
        Log.Info("EventName :" + parameter);
        Log.Info("EventValue :" + value);
    }

    /// <summary>
    /// Only writes to the log, so it has to be paired with OfLevel for the event to be reported.
    /// </summary>
    static void LogHelp(int chapter, int level, string parameter, int puzzle)
    {
        if (UtilityData.analyticsReady == 1)
            Log.Info($"Analytics Event Logged: {EventOf(chapter, level)}, {parameter} = PUZZLE_NUMBER_{puzzle}");
    }
}
