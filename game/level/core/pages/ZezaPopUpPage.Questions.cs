/*
 * Describes as data what can be asked during a level, one row for each question. A row ties the
 * IDs of a question to its text, its icon, a way to get the price and the action that a yes sets
 * off. Price and action take the game manager as an argument, so the static table holds no level
 * of its own, and a price is worked out when its function is called, not when the table is built.
 */
using Orun_Plix;

namespace Zeza_Common;

public partial class ZezaPopUpPage
{
    /// <summary>What is asked: a text key, an icon (none: the thing that is offered), the price if there is one, and what a yes does.</summary>
    sealed record Question(PopPageID Id, PopUpPageID? CoinId, string Text, string? Sign, Func<ZezaGameManager, int>? Price, Action<ZezaGameManager> Answer, string Yes = "Level_Yes");

    /// <summary>
    /// Each PopPageID stands in one row only, and so does each PopUpPageID that is given; the easy,
    /// medium, buying and level skip questions have none. A null price means that the question
    /// names no cost: a video already paid for is asked about without one, while its paying twin
    /// has both a price and another answer. The arguments go by position, with the icon before the
    /// price, so the two nulls in the buying row mean the offered thing's own picture and no price.
    /// Only the first row replaces the default yes text, because its answer opens the store.
    /// </summary>
    static readonly Question[] Questions =
    [
        new(PopPageID.NOT_ENOUGH_COINS, PopUpPageID.NOT_ENOUGH_GOLD_COINS, "Level_Ask_Store", "icon-pig", null, game => game.OpenStorePage(), "Level_Store"),
        new(PopPageID.CONFIRMATION_PANEL_HINT, PopUpPageID.LEVEL_HINT, "Level_Ask_Hint", "icon-hint", game => game.ShowHintCoinValue(), game => game.OnHint()),
        new(PopPageID.CONFIRMATION_PANEL_WALKTHROUGH, PopUpPageID.LEVEL_VIDEO_PAID, "Level_Ask_Video_Again", "icon-film", null, game => game.ShowLevelWalkthrough()),
        new(PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY, PopUpPageID.LEVEL_VIDEO_PAY, "Level_Ask_Video", "icon-film", game => game.ShowWalkthroughPayCoinValue(), game => game.OnWalkthrough()),
        new(PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP, PopUpPageID.PUZZLE_SKIP, "Level_Ask_Leave_Out", "icon-skip", game => game.ShowPuzzleSkipCoinValue(), game => game.OnPuzzleSkipYes()),
        new(PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT, PopUpPageID.PUZZLE_HINT, "Level_Ask_Help", "icon-hint", game => game.ShowPuzzlePaidHintCoinValue(), game => game.OnPuzzlePaidHintYes()),
        new(PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO, PopUpPageID.PUZZLE_VIDEO_PAID, "Level_Ask_Video_Again", "icon-film", null, game => game.ShowPuzzleVideo()),
        new(PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY, PopUpPageID.PUZZLE_VIDEO_PAY, "Level_Ask_Video", "icon-film", game => game.ShowPuzzleVideoPayCoinValue(), game => game.OnPuzzleVideoPayYes()),
        new(PopPageID.CONFIRMATION_PANEL_PUZZLE_EASY, null, "Level_Ask_Easy", "icon-star", null, game => game.OnPuzzleEasyYes()),
        new(PopPageID.CONFIRMATION_PANEL_PUZZLE_MEDIUM, null, "Level_Ask_Medium", "icon-star", null, game => game.OnPuzzleMediumYes()),
        new(PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP, PopUpPageID.SOLVING_SKIP, "Level_Ask_Lock_Skip", "icon-skip", game => game.ShowSolvingSkipCoinValue(), game => game.OnSolvingSkipYes()),
        new(PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT, PopUpPageID.MINI_GAME_HINT, "Level_Ask_Help", "icon-hint", game => game.ShowMiniGamePaidHintCoinValue(), game => game.OnMiniGamePaidHintYes()),
        new(PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP, PopUpPageID.MINI_GAME_SKIP, "Level_Ask_Leave_Out", "icon-skip", game => game.ShowMiniGameSkipCoinValue(), game => game.OnMiniGameSkipYes()),
        new(PopPageID.CONFIRMATION_PANEL_MINI_GAME_BUY, null, "Level_Ask_Take", null, null, game => game.OnMiniGameBuyYes()),
        new(PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP, null, "Level_Ask_Level_Skip", "icon-skip", game => game.ShowLevelSkipCoinValue(), game => game.ShowLevelSkip()),
        new(PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP, PopUpPageID.HIDDEN_GAME_SKIP, "Level_Ask_Leave_Out", "icon-skip", game => game.ShowHiddenGameSkipCoinValue(), game => game.OnHiddenGameSkipYes()),
        new(PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT, PopUpPageID.HIDDEN_GAME_HINT, "Level_Ask_Hint", "icon-hint", game => game.ShowHiddenGameHintCoinValue(), game => game.OnHiddenGameHintYes()),
    ];
}
