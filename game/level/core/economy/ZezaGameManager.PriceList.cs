/*
 * Describes each thing for sale as data: its questions, its price in coins and in tickets, where a
 * purchase is remembered, when it is too late, and what granting it does. Click and Pay read these
 * entries and hold the order of steps, so a new action needs an entry here and methods that click
 * and pay it. What an entry leaves out matters too: without Asks a click pays at once, without
 * Paid each use costs again, and without IsOver only the end of the level run stops a payment. The
 * entries are static and shared, so whatever belongs to one level is reached through the game
 * passed to the delegates.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

// Everything that a level sells.
public partial class ZezaGameManager
{
    /// <summary>
    /// Asks only while NeedHintConfirmation is on; otherwise the click pays directly. Nothing is
    /// remembered, so each hint costs again. When the hint manager says a hint is needless, Pay
    /// returns before it takes anything; without a living hint manager the payment goes on.
    /// </summary>
    internal static readonly PaidAction LevelHint = new()
    {
        Asks = (PopUpPageID.LEVEL_HINT, PopPageID.CONFIRMATION_PANEL_HINT), AsksOnWish = true,
        Coins = DeductGoldCoinCountID.LEVEL_HINT, BaseCoins = LEVEL_HINT_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductHintCountID.SHOW_HINT),
        IsOver = (level, _) => level.BaseLevelManager.BaseHintManager.Alive() is { IsNeedless: true },
        Grant = game => game.OnLevelHint.Raise(), IsHint = true,
    };

    /// <summary>The whole level.</summary>
    internal static readonly PaidAction LevelSkip = new()
    {
        Count = CountPrice.Of(DeductSkipCountID.SHOW_SKIP), IsNeverInCoins = true,
        Grant = game => game.OnLevelSkip.Raise(),
    };

    /// <summary>
    /// Belongs to the level and not to an activity, so it has no Paid strings: IsPaid and MarkPaid
    /// compare the action with this entry and use LevelWalkthrough instead. Buying it in level 3
    /// sets index 2 to 1. After that a click opens the AsksWhenFree question, whose answer needs no
    /// payment.
    /// </summary>
    internal static readonly PaidAction Walkthrough = new()
    {
        Asks = (PopUpPageID.LEVEL_VIDEO_PAY, PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY),
        AsksWhenFree = (PopUpPageID.LEVEL_VIDEO_PAID, PopPageID.CONFIRMATION_PANEL_WALKTHROUGH),
        Coins = DeductGoldCoinCountID.LEVEL_VIDEO,
        Count = CountPrice.Of(DeductVideoCountID.SHOW_VIDEO),
        Grant = game => game.ShowLevelWalkthrough(),
    };

    /// <summary>
    /// NeedsSkips matters when the player has some tickets but too few. If the price were 3, a
    /// player with 2 would pass the click, which wants only one, and fail at the yes; with a shell,
    /// and unless all is paid in coins, ads are then offered for the rest. With none, the click
    /// already ends in NotEnough. Report follows each payment, ReportCoins only one made in gold.
    /// </summary>
    internal static readonly PaidAction PuzzleSkip = new()
    {
        Asks = (PopUpPageID.PUZZLE_SKIP, PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP),
        Coins = DeductGoldCoinCountID.PUZZLE_SKIP, BaseCoins = LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductSkipCountID.SHOW_PUZZLE_SKIP),
        NeedsSkips = (DeductSkipCountID.SHOW_PUZZLE_SKIP, PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP_NEED_SKIP),
        Paid = data => data.PuzzleSkip, Id = game => game._playingPuzzleID,
        IsOver = PuzzleIsOver,
        Grant = game => game.OnPuzzleSkip.Raise(game._playingPuzzleID),
        Report = UtilityClass.AnalyticsLevelPuzzleSkipEvent, ReportCoins = UtilityClass.AnalyticsPuzzleSkip,
    };

    /// <summary>
    /// IsHintWhenPaid counts the hint as used at the payment only. Showing it again is free and
    /// isn't counted, unlike an action with IsHint, which counts at each grant.
    /// </summary>
    internal static readonly PaidAction PuzzlePaidHint = new()
    {
        Asks = (PopUpPageID.PUZZLE_HINT, PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT), AsksOnWish = true,
        Coins = DeductGoldCoinCountID.PUZZLE_HINT, BaseCoins = LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductHintCountID.SHOW_PUZZLE_HINT),
        Paid = data => data.PuzzlePaidHint, Id = game => game._playingPuzzleID,
        IsOver = PuzzleIsOver,
        Grant = game => game.OnPuzzlePaidHint.Raise(game._playingPuzzleID), IsHintWhenPaid = true,
        Report = UtilityClass.AnalyticsLevelPuzzlePaidHintEvent,
    };

    /// <summary>
    /// Once paid, a click asks the second question instead of granting directly, and
    /// ShowPuzzleVideo answers it. The payment itself shows the video without that question.
    /// </summary>
    internal static readonly PaidAction PuzzleVideo = new()
    {
        Asks = (PopUpPageID.PUZZLE_VIDEO_PAY, PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY),
        AsksWhenFree = (PopUpPageID.PUZZLE_VIDEO_PAID, PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO),
        Coins = DeductGoldCoinCountID.PUZZLE_VIDEO, BaseCoins = LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductVideoCountID.SHOW_PUZZLE_VIDEO),
        Paid = data => data.PuzzleVideo, Id = game => game._playingPuzzleID,
        IsOver = PuzzleIsOver,
        Grant = game => game.OnPuzzleVideo.Raise(game._playingPuzzleID),
        Report = UtilityClass.AnalyticsLevelPuzzleVideoEvent, ReportCoins = UtilityClass.AnalyticsPuzzleVideo,
    };

    /// <summary>
    /// Paid by the click, and again each time the moves run out. It needs no Id, since nothing is
    /// remembered or reported by activity and the grant reads the field itself.
    /// </summary>
    internal static readonly PaidAction PuzzleMoves = new()
    {
        Coins = DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS, BaseCoins = LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductHintCountID.SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT),
        Grant = game => game.OnPuzzleOutOfMovesUseHint.Raise(game._playingPuzzleID), IsHint = true,
    };

    /// <summary>A race against the clock: it costs coins, whatever other actions cost.</summary>
    internal static readonly PaidAction PuzzleChallenge = new()
    {
        Coins = DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS,
        Count = new(Currency.Gold, LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT, wallet => wallet.DeductGoldCoinCount(DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS)),
        Id = game => game._playingPuzzleID,
        IsOver = (level, id) => level.FindPuzzleManager(id) is { GiveRewardForChallenge: true }, // The page stays a moment after the first press.
        Grant = game => game.OnPuzzleChallengeAccept.Raise(game._playingPuzzleID),
    };

    /// <summary>
    /// Solvings have their own id field and their own strings, so solving 2 and puzzle 2 don't
    /// share a purchase. Buying the skip of solving 2 in level 4 changes the string at index 3 from
    /// "0000000000" to "0100000000".
    /// </summary>
    internal static readonly PaidAction SolvingSkip = new()
    {
        Asks = (PopUpPageID.SOLVING_SKIP, PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP),
        Coins = DeductGoldCoinCountID.SOLVING_SKIP, BaseCoins = LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductSkipCountID.SHOW_SOLVING_SKIP),
        NeedsSkips = (DeductSkipCountID.SHOW_SOLVING_SKIP, PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP_NEED_SKIP),
        Paid = data => data.SolvingSkip, Id = game => game._playingSolvingID,
        IsOver = SolvingIsOver,
        Grant = game => game.OnSolvingSkip.Raise(game._playingSolvingID),
        Report = UtilityClass.AnalyticsLevelSolvingSkipEvent,
    };

    /// <summary>
    /// Has no AsksOnWish, so the first purchase asks even when the player has turned hint
    /// confirmation off.
    /// </summary>
    internal static readonly PaidAction MiniGamePaidHint = new()
    {
        Asks = (PopUpPageID.MINI_GAME_HINT, PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT),
        Coins = DeductGoldCoinCountID.MINI_GAME_HINT, BaseCoins = LEVEL_MINI_GAME_HINT_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductHintCountID.SHOW_MINI_GAME_HINT),
        Paid = data => data.MiniGamePaidHint, Id = game => game._playingMiniGameID,
        IsOver = MiniGameIsOver,
        Grant = game => game.OnMiniGamePaidHint.Raise(game._playingMiniGameID), IsHint = true, IsHintWhenPaid = true,
        Report = UtilityClass.AnalyticsLevelMiniGamePaidHintEvent,
    };

    /// <summary>
    /// IsOver is tested at the payment and not at the click: a mini game decided while the question
    /// was open costs nothing, because Pay returns before it deducts.
    /// </summary>
    internal static readonly PaidAction MiniGameSkip = new()
    {
        Asks = (PopUpPageID.MINI_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP),
        Coins = DeductGoldCoinCountID.MINI_GAME_SKIP, BaseCoins = LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductSkipCountID.SHOW_MINI_GAME_SKIP),
        NeedsSkips = (DeductSkipCountID.SHOW_MINI_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP_NEED_SKIP),
        Paid = data => data.MiniGameSkip, Id = game => game._playingMiniGameID,
        IsOver = MiniGameIsOver,
        Grant = game => game.OnMiniGameSkip.Raise(game._playingMiniGameID),
        Report = UtilityClass.AnalyticsLevelMiniGameSkipEvent,
    };

    /// <summary>
    /// Works as the moves of a puzzle do, with its own price and the mini game's id.
    /// </summary>
    internal static readonly PaidAction MiniGameMoves = new()
    {
        Coins = DeductGoldCoinCountID.MINI_GAME_OUT_OF_MOVES_USE_COINS, BaseCoins = LEVEL_MINI_GAME_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductHintCountID.SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT),
        Grant = game => game.OnMiniGameOutOfMovesUseHint.Raise(game._playingMiniGameID), IsHint = true,
    };

    /// <summary>
    /// Without Paid each hint of a search costs again, even for the same id. The Id serves the
    /// check for a finished search.
    /// </summary>
    internal static readonly PaidAction HiddenGameHint = new()
    {
        Asks = (PopUpPageID.HIDDEN_GAME_HINT, PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT), AsksOnWish = true,
        Coins = DeductGoldCoinCountID.HIDDEN_GAME_HINT, BaseCoins = LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductHintCountID.SHOW_HIDDEN_GAME_HINT),
        Id = game => game._playingHiddenGameID, IsOver = SearchIsOver,
        Grant = game =>
        {
            game.OnHiddenGameHint.Raise(game._playingHiddenGameID);
            // Reported from the grant and not through Report, which Pay calls only after a
            // payment. So hints given while everything is free are reported as well.
            ReportLevel(UtilityClass.AnalyticsLevelHiddenGamePaidHintEvent, game._playingHiddenGameID);
        },
        IsHint = true,
    };

    /// <summary>
    /// A repeat is granted by the click alone, as there is no AsksWhenFree. When tickets are short,
    /// OnNeedSkipAdWatched with 3 tries this payment again.
    /// </summary>
    internal static readonly PaidAction HiddenGameSkip = new()
    {
        Asks = (PopUpPageID.HIDDEN_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP),
        Coins = DeductGoldCoinCountID.HIDDEN_GAME_SKIP, BaseCoins = LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT,
        Count = CountPrice.Of(DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP),
        NeedsSkips = (DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP_NEED_SKIP),
        Paid = data => data.HiddenGameSkip, Id = game => game._playingHiddenGameID,
        IsOver = SearchIsOver,
        Grant = game => game.OnHiddenGameSkip.Raise(game._playingHiddenGameID),
        Report = UtilityClass.AnalyticsLevelHiddenGameSkipEvent,
    };

    /// <summary>
    /// The pattern is false also when no manager is found, so an unknown id counts as not over and
    /// doesn't hold up a payment. The three checks below behave the same way.
    /// </summary>
    static bool PuzzleIsOver(MainContainerLevelManager level, int id) => level.FindPuzzleManager(id) is { IsDecided: true };
    static bool SolvingIsOver(MainContainerLevelManager level, int id) => level.FindSolvingManager(id) is { IsDecided: true };
    static bool MiniGameIsOver(MainContainerLevelManager level, int id) => level.FindMiniGameManager(id) is { IsDecided: true };
    /// <summary>
    /// Reads IsOver, where the other kinds read IsDecided.
    /// </summary>
    static bool SearchIsOver(MainContainerLevelManager level, int id) => level.FindHiddenGameManager(id) is { IsOver: true };
}
