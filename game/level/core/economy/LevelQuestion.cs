using Orun_Plix;
using static Orun_Plix.PopPageID;
using static Orun_Plix.PopUpPageID;
using static Zeza_Common.ZezaGameManager;

namespace Zeza_Common;

/// <summary>What a level asks before it charges, on its own page or on the shell's.</summary>
/// <param name="CoinId">Asks the same where help costs gold, as it does in the whole game.</param>
/// <param name="Text">The key of its text.</param>
/// <param name="Sign">An icon; none means the thing that is offered.</param>
/// <param name="Sells">What is paid for, if it costs something: <see cref="PaidAction.PriceWith"/> tells both pages how much.</param>
sealed record LevelQuestion(PopPageID Id, PopUpPageID? CoinId, string Text, string? Sign, Action<ZezaGameManager> OnYes, PaidAction? Sells = null)
{
    public string Yes { get; init; } = "Level_Yes";

    public static readonly LevelQuestion[] All =
    [
        new(NOT_ENOUGH_COINS, NOT_ENOUGH_GOLD_COINS, "Level_Ask_Store", "kiosk", game => game.OpenStorePage()) { Yes = "Level_Store" },
        new(CONFIRMATION_PANEL_HINT, LEVEL_HINT, "Level_Ask_Hint", "hint", game => game.OnHint(), LevelHint),
        new(CONFIRMATION_PANEL_WALKTHROUGH, LEVEL_VIDEO_PAID, "Level_Ask_Video_Again", "film", game => game.ShowLevelWalkthrough()),
        new(CONFIRMATION_PANEL_WALKTHROUGH_PAY, LEVEL_VIDEO_PAY, "Level_Ask_Video", "film", game => game.OnWalkthrough(), ZezaGameManager.Walkthrough),
        new(CONFIRMATION_PANEL_PUZZLE_SKIP, PUZZLE_SKIP, "Level_Ask_Leave_Out", "skip", game => game.OnPuzzleSkipYes(), PuzzleSkip),
        new(CONFIRMATION_PANEL_PUZZLE_PAID_HINT, PUZZLE_HINT, "Level_Ask_Help", "hint", game => game.OnPuzzlePaidHintYes(), PuzzlePaidHint),
        new(CONFIRMATION_PANEL_PUZZLE_VIDEO, PUZZLE_VIDEO_PAID, "Level_Ask_Video_Again", "film", game => game.ShowPuzzleVideo()),
        new(CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY, PUZZLE_VIDEO_PAY, "Level_Ask_Video", "film", game => game.OnPuzzleVideoPayYes(), PuzzleVideo),
        new(CONFIRMATION_PANEL_PUZZLE_EASY, null, "Level_Ask_Easy", "star", game => game.OnPuzzleEasyYes()),
        new(CONFIRMATION_PANEL_PUZZLE_MEDIUM, null, "Level_Ask_Medium", "star", game => game.OnPuzzleMediumYes()),
        new(CONFIRMATION_PANEL_SOLVING_SKIP, SOLVING_SKIP, "Level_Ask_Leave_Out", "skip", game => game.OnSolvingSkipYes(), SolvingSkip),
        new(CONFIRMATION_PANEL_MINI_GAME_PAID_HINT, MINI_GAME_HINT, "Level_Ask_Help", "hint", game => game.OnMiniGamePaidHintYes(), MiniGamePaidHint),
        new(CONFIRMATION_PANEL_MINI_GAME_SKIP, MINI_GAME_SKIP, "Level_Ask_Leave_Out", "skip", game => game.OnMiniGameSkipYes(), MiniGameSkip),
        new(CONFIRMATION_PANEL_MINI_GAME_BUY, null, "Level_Ask_Take", null, game => game.OnMiniGameBuyYes()),
        new(CONFIRMATION_PANEL_LEVEL_SKIP, null, "Level_Ask_Level_Skip", "skip", game => game.ShowLevelSkip(), LevelSkip),
        new(CONFIRMATION_PANEL_HIDDEN_GAME_SKIP, HIDDEN_GAME_SKIP, "Level_Ask_Leave_Out", "skip", game => game.OnHiddenGameSkipYes(), HiddenGameSkip),
        new(CONFIRMATION_PANEL_HIDDEN_GAME_HINT, HIDDEN_GAME_HINT, "Level_Ask_Hint", "hint", game => game.OnHiddenGameHintYes(), HiddenGameHint),
    ];

    public static LevelQuestion? Of(PopPageID id) => Array.Find(All, question => question.Id == id);
    public static LevelQuestion? Of(PopUpPageID id) => Array.Find(All, question => question.CoinId == id);
}
