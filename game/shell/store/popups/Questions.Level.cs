using UTF;
using Zeza_Common;

namespace Orun_Plix;

// What a level asks before it charges. A yes only tells the level, which has the price list and takes the coins.
static partial class Questions
{
    public static readonly Question Hint = Paid("Level_Ask_Hint", "hint", ZezaGameManager.LevelHint, page => page.ConfirmationPanelHintYes());
    static readonly Question Walkthrough = new("Level_Ask_Video_Again", Icon("film"), page => page.WalkthroughPanelYes());
    static readonly Question WalkthroughPaid = Paid("Level_Ask_Video", "film", ZezaGameManager.Walkthrough, page => page.WalkthroughPaidYes());
    static readonly Question PuzzleSkip = Paid("Level_Ask_Leave_Out", "skip", ZezaGameManager.PuzzleSkip, page => page.PuzzleSkipYes());
    static readonly Question PuzzleHint =
        Paid("Level_Ask_Help", "hint", ZezaGameManager.PuzzlePaidHint, page => page.ConfirmationPanelPuzzlePaidHintYes());
    static readonly Question PuzzleVideo = new("Level_Ask_Video_Again", Icon("film"), page => page.PuzzleVideoYes());
    static readonly Question PuzzleVideoPaid = Paid("Level_Ask_Video", "film", ZezaGameManager.PuzzleVideo, page => page.PuzzleVideoPaidYes());
    static readonly Question SolvingSkip = Paid("Level_Ask_Lock_Skip", "skip", ZezaGameManager.SolvingSkip, page => page.LevelSolvingYes());
    static readonly Question MiniGameHint = Paid("Level_Ask_Help", "hint", ZezaGameManager.MiniGamePaidHint, page => page.MiniGamePaidHintYes());
    static readonly Question MiniGameSkip = Paid("Level_Ask_Leave_Out", "skip", ZezaGameManager.MiniGameSkip, page => page.MiniGameSkipYes());
    static readonly Question HiddenGameHint = Paid("Level_Ask_Hint", "hint", ZezaGameManager.HiddenGameHint, page => page.HiddenGameHintYes());
    static readonly Question HiddenGameSkip = Paid("Level_Ask_Leave_Out", "skip", ZezaGameManager.HiddenGameSkip, page => page.HiddenGameSkipYes());
    static readonly Question LevelSkip = new("Level_Ask_Level_Skip", Icon("skip"), page => page.LevelSkipYes())
    {
        Price = _ => (ZezaDataManager.PriceOf(DeductSkipCountID.SHOW_SKIP), Currency.Skip),
    };

    // No level sells these; either answer only closes the page.
    static readonly Question LevelSkipPaid = Unsold("Level_Ask_Leave_Out", "skip");
    static readonly Question EasyPuzzle = Unsold("Level_Ask_Easy", "star");
    static readonly Question MediumPuzzle = Unsold("Level_Ask_Medium", "star");
    static readonly Question MiniGameSpecial = Unsold("Level_Ask_Take", "gift");
    static readonly Question OnlinePuzzleHint = Unsold("Level_Ask_Help", "hint");
    static readonly Question BackgroundHint = Unsold("Level_Ask_Hint", "hint");

    static readonly Question PuzzleNeedSkip = NeedSkip(page => page.WatchAdPuzzleNeedSkip());
    static readonly Question MiniGameNeedSkip = NeedSkip(page => page.WatchAdMiniGameNeedSkip());
    static readonly Question SolvingNeedSkip = NeedSkip(page => page.WatchAdSolvingNeedSkip());
    static readonly Question HiddenGameNeedSkip = NeedSkip(page => page.WatchAdHiddenGameNeedSkip());

    static readonly Question BeginnerPack = Pack(UtilityData.Pack1, page => page.OnClickClaimFreeOfferPackBeginner());
    static readonly Question ExpertPack = Pack(UtilityData.Pack5, page => page.OnClickClaimFreeOfferPackExpert());

    static Question Paid(string text, string icon, PaidAction action, Action<PopUpPage> yes) =>
        new(text, Icon(icon), yes) { Price = _ => PriceOf(action) };

    static (int, Currency) PriceOf(PaidAction action) => BaseZezaCommonClass.UseOnlyCoins
        ? (ZezaDataManager.PriceOf(action.Coins), Currency.Gold)
        : (action.Count.Price, action.Count.Counter switch
        {
            StorePageID.Hint => Currency.Hint,
            StorePageID.Video => Currency.Video,
            _ => Currency.Skip,
        });

    static Question Unsold(string text, string icon) => new(text, Icon(icon), page => page.Close());

    static Question NeedSkip(Action<PopUpPage> watch) => new("PopUp_Need_Skips", Icon("skip"), watch)
    {
        Yes = "Store_Watch", Value = page => page.MissingCount,
        Ways =
        [
            new("Level_Store", Icon("pig"), page => page.OpenSkipStorePage()),
            new("Store_Tab_Games", Icon("play"), page => page.OpenFreeCoinStorePage(), page => page.CanEarnCoins),
        ],
    };

    static Question Pack(float seconds, Action<PopUpPage> claim) =>
        new("PopUp_Pack", Icon("gift"), claim) { Yes = "Store_Take", Value = _ => (int)seconds / 60 };

    public static Question? Of(PopPageID id) => id switch
    {
        PopPageID.NOT_ENOUGH_COINS => NotEnough,
        PopPageID.CONFIRMATION_PANEL_HINT => Hint,
        PopPageID.CONFIRMATION_PANEL_WALKTHROUGH => Walkthrough,
        PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY => WalkthroughPaid,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP => PuzzleSkip,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT => PuzzleHint,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO => PuzzleVideo,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY => PuzzleVideoPaid,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_EASY => EasyPuzzle,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_MEDIUM => MediumPuzzle,
        PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP => SolvingSkip,
        PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT => MiniGameHint,
        PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP => MiniGameSkip,
        PopPageID.CONFIRMATION_PANEL_MINI_GAME_BUY => MiniGameSpecial,
        PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP => LevelSkip,
        PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP => HiddenGameSkip,
        PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT => HiddenGameHint,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP_NEED_SKIP => PuzzleNeedSkip,
        PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP_NEED_SKIP => MiniGameNeedSkip,
        PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP_NEED_SKIP => SolvingNeedSkip,
        PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP_NEED_SKIP => HiddenGameNeedSkip,
        _ => null,
    };

    public static Question? Of(PopUpPageID id) => id switch
    {
        PopUpPageID.NOT_ENOUGH_GOLD_COINS => NotEnough,
        PopUpPageID.LEVEL_HINT => Hint,
        PopUpPageID.LEVEL_VIDEO_PAID => Walkthrough,
        PopUpPageID.LEVEL_VIDEO_PAY => WalkthroughPaid,
        PopUpPageID.PUZZLE_SKIP => PuzzleSkip,
        PopUpPageID.PUZZLE_HINT => PuzzleHint,
        PopUpPageID.PUZZLE_VIDEO_PAID => PuzzleVideo,
        PopUpPageID.PUZZLE_VIDEO_PAY => PuzzleVideoPaid,
        PopUpPageID.PUZZLE_EASY_MODE => EasyPuzzle,
        PopUpPageID.PUZZLE_MEDIUM_MODE => MediumPuzzle,
        PopUpPageID.SOLVING_SKIP => SolvingSkip,
        PopUpPageID.HIDDEN_GAME_HINT => HiddenGameHint,
        PopUpPageID.HIDDEN_GAME_SKIP => HiddenGameSkip,
        PopUpPageID.MINI_GAME_HINT => MiniGameHint,
        PopUpPageID.MINI_GAME_SKIP => MiniGameSkip,
        PopUpPageID.PUZZLE_SKIP_NEED_COIN => PuzzleNeedSkip,
        PopUpPageID.MINI_GAME_SKIP_NEED_COIN => MiniGameNeedSkip,
        PopUpPageID.SOLVING_SKIP_NEED_COIN => SolvingNeedSkip,
        PopUpPageID.HIDDEN_GAME_SKIP_NEED_COIN => HiddenGameNeedSkip,
        PopUpPageID.EARN_COIN_PUZZLE_CONVERT => EarnCoinExitConvert,
        PopUpPageID.SHOW_OFFER_PACK_BEGINNER => BeginnerPack,
        PopUpPageID.SHOW_OFFER_PACK_EXPERT => ExpertPack,
        _ => null,
    };
}
