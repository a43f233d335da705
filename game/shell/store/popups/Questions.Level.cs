/*
 * Builds the questions that a level asks before it sells a hint, a skip, a video or a walkthrough,
 * and those about missing skips and free packs. Wording and goods come from LevelQuestion; the
 * table ofLevel joins them to the handler on PopUpPage that runs on a yes. Small factories make
 * the kinds that differ only in a text or a handler. The two Of methods translate ids into these
 * questions and give null for an id they don't know.
 */
using UTF;
using Zeza_Common;
using static Orun_Plix.PopPageID;

namespace Orun_Plix;

// What a level asks before it charges, in the words that it has for that itself. A yes only tells the level, which takes the coins.
static partial class Questions
{
    /// <summary>
    /// Built once, when the class is first used. Each id may stand here only once, or ToDictionary
    /// throws, and LevelQuestion must know it, since its answer is used without a test for null. To
    /// sell something new, add its row here and its words there.
    /// </summary>
    static readonly Dictionary<PopPageID, Question> ofLevel = new (PopPageID Id, Action<PopUpPage> OnYes)[]
    {
        (CONFIRMATION_PANEL_HINT, page => page.ConfirmationPanelHintYes()),
        (CONFIRMATION_PANEL_WALKTHROUGH, page => page.WalkthroughPanelYes()),
        (CONFIRMATION_PANEL_WALKTHROUGH_PAY, page => page.WalkthroughPaidYes()),
        (CONFIRMATION_PANEL_PUZZLE_SKIP, page => page.PuzzleSkipYes()),
        (CONFIRMATION_PANEL_PUZZLE_PAID_HINT, page => page.ConfirmationPanelPuzzlePaidHintYes()),
        (CONFIRMATION_PANEL_PUZZLE_VIDEO, page => page.PuzzleVideoYes()),
        (CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY, page => page.PuzzleVideoPaidYes()),
        (CONFIRMATION_PANEL_SOLVING_SKIP, page => page.LevelSolvingYes()),
        (CONFIRMATION_PANEL_MINI_GAME_PAID_HINT, page => page.MiniGamePaidHintYes()),
        (CONFIRMATION_PANEL_MINI_GAME_SKIP, page => page.MiniGameSkipYes()),
        (CONFIRMATION_PANEL_LEVEL_SKIP, page => page.LevelSkipYes()),
        (CONFIRMATION_PANEL_HIDDEN_GAME_SKIP, page => page.HiddenGameSkipYes()),
        (CONFIRMATION_PANEL_HIDDEN_GAME_HINT, page => page.HiddenGameHintYes()),

        // No level sells these; either answer only closes the page.
        (CONFIRMATION_PANEL_PUZZLE_EASY, page => page.Close()),
        (CONFIRMATION_PANEL_PUZZLE_MEDIUM, page => page.Close()),
        (CONFIRMATION_PANEL_MINI_GAME_BUY, page => page.Close()),
    }.ToDictionary(row => row.Id, row => Asked(LevelQuestion.Of(row.Id)!, row.OnYes));

    // Nor these, for which levels have no words.
    static readonly Question LevelSkipPaid = Unsold("Level_Ask_Leave_Out", "skip");
    /// <summary>
    /// These are reached by POPUPID only, through the switch in the other half of the class.
    /// </summary>
    static readonly Question OnlinePuzzleHint = Unsold("Level_Ask_Help", "hint");
    static readonly Question BackgroundHint = Unsold("Level_Ask_Hint", "hint");

    /// <summary>
    /// The four differ only in the reward for which a poster is watched, so that the right kind of
    /// skip is credited.
    /// </summary>
    static readonly Question PuzzleNeedSkip = NeedSkip(page => page.WatchAdPuzzleNeedSkip());
    static readonly Question MiniGameNeedSkip = NeedSkip(page => page.WatchAdMiniGameNeedSkip());
    static readonly Question SolvingNeedSkip = NeedSkip(page => page.WatchAdSolvingNeedSkip());
    static readonly Question HiddenGameNeedSkip = NeedSkip(page => page.WatchAdHiddenGameNeedSkip());

    /// <summary>
    /// The pack's length is read when this field is built, not when the question is shown.
    /// </summary>
    static readonly Question BeginnerPack = Pack(UtilityData.Pack1, page => page.OnClickClaimFreeOfferPackBeginner());
    public static readonly Question ExpertPack = Pack(UtilityData.Pack5, page => page.OnClickClaimFreeOfferPackExpert());

    /// <summary>
    /// Looked up at each use, so its row must stay in ofLevel. UiUpdate compares the open question
    /// with it to decide whether the tick is shown.
    /// </summary>
    public static Question Hint => ofLevel[CONFIRMATION_PANEL_HINT];

    /// <summary>
    /// Something that sells nothing gets no price tag, and without a sign of its own it shows the
    /// gift. The price is worked out at each drawing from the coins and the balance of that moment.
    /// "is var" always matches and only names the result; while all is free, a price of 30 becomes
    /// 0 in the same currency.
    /// </summary>
    static Question Asked(LevelQuestion question, Action<PopUpPage> yes) => new(question.Text, Icon(question.Sign ?? "gift"), yes)
    {
        Price = question.Sells is { } action ? _ => action.PriceWith(Game.GoldCoinCount, Game.Balance(action.Count.In)) is var price && Game.IsFreeForNow ? price with { Amount = 0 } : price : null,
    };

    /// <summary>
    /// The yes closes the page and raises no event of a sale, so nothing is charged.
    /// </summary>
    static Question Unsold(string text, string icon) => new(text, Icon(icon), page => page.Close());

    /// <summary>
    /// The green button watches a poster; the round ones lead to the store and to the games that
    /// earn coins. MissingCount is read at each drawing, so a number told while the question is
    /// open appears at once.
    /// </summary>
    static Question NeedSkip(Action<PopUpPage> watch) => new("PopUp_Need_Skips", Icon("skip"), watch)
    {
        Yes = "Store_Watch", Value = page => page.MissingCount,
        Ways =
        [
            new("Level_Store", Icon("kiosk"), page => page.OpenSkipStorePage()),
            new("Store_Tab_Games", Icon("games"), page => page.OpenFreeCoinStorePage()),
        ],
    };

    /// <summary>
    /// The cast comes before the division, so both parts of a minute are dropped: 119.9 seconds
    /// give 119 and then 1 minute, 5400 give 90.
    /// </summary>
    static Question Pack(float seconds, Action<PopUpPage> claim) =>
        new("PopUp_Pack", Icon("gift"), claim) { Yes = "Store_Take", Value = _ => (int)seconds / 60 };

    /// <summary>
    /// The questions about missing things are no rows of ofLevel and are matched first. An id in
    /// neither place gives null, for which the page writes a warning.
    /// </summary>
    public static Question? Of(PopPageID id) => id switch
    {
        NOT_ENOUGH_COINS => NotEnough,
        CONFIRMATION_PANEL_PUZZLE_SKIP_NEED_SKIP => PuzzleNeedSkip,
        CONFIRMATION_PANEL_MINI_GAME_SKIP_NEED_SKIP => MiniGameNeedSkip,
        CONFIRMATION_PANEL_SOLVING_SKIP_NEED_SKIP => SolvingNeedSkip,
        CONFIRMATION_PANEL_HIDDEN_GAME_SKIP_NEED_SKIP => HiddenGameNeedSkip,
        _ => ofLevel.GetValueOrDefault(id),
    };

    /// <summary>
    /// Ids without an arm of their own are looked up in LevelQuestion, and the PopPageID found
    /// there goes through the other Of. Null makes CustomShowGoldPopUp close the page.
    /// </summary>
    public static Question? Of(PopUpPageID id) => id switch
    {
        PopUpPageID.PUZZLE_EASY_MODE => Of(CONFIRMATION_PANEL_PUZZLE_EASY),
        PopUpPageID.PUZZLE_MEDIUM_MODE => Of(CONFIRMATION_PANEL_PUZZLE_MEDIUM),
        PopUpPageID.PUZZLE_SKIP_NEED_COIN => PuzzleNeedSkip,
        PopUpPageID.MINI_GAME_SKIP_NEED_COIN => MiniGameNeedSkip,
        PopUpPageID.SOLVING_SKIP_NEED_COIN => SolvingNeedSkip,
        PopUpPageID.HIDDEN_GAME_SKIP_NEED_COIN => HiddenGameNeedSkip,
        PopUpPageID.EARN_COIN_PUZZLE_CONVERT => EarnCoinExitConvert,
        PopUpPageID.SHOW_OFFER_PACK_BEGINNER => BeginnerPack,
        PopUpPageID.SHOW_OFFER_PACK_EXPERT => ExpertPack,
        _ => LevelQuestion.Of(id) is { } question ? Of(question.Id) : null,
    };
}
