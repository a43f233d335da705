/*
 * Holds the fixed table of questions about leaving, locked levels, the store, the house, the
 * account and posters, and finds them by POPUPID. Many are made from another with "with", so a
 * change to QuitGame, KeyUnlock, RateUs or Refill reaches those made from it. Values and prices
 * are lambdas, run by the panel at each drawing, so the table can be built before there is any
 * game data. Fields are set in the order in which they stand: one that is built from another must
 * come below it.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Everything that the pop-up page can ask, and the ids by which it is asked for.</summary>
static partial class Questions
{
    /// <summary>
    /// Constants and not fields, so they are there for initializers in both halves of the class,
    /// whose order the language leaves open.
    /// </summary>
    const string Gold = "widgets.svg#coin-gold", Silver = "widgets.svg#coin-silver", Lock = "widgets.svg#lock";

    /// <summary>
    /// Gives the address of one piece in the sheet of icons: "clock" becomes icons.svg#icon-clock.
    /// </summary>
    static string Icon(string name) => $"icons.svg#icon-{name}";

    // Leaving
    static readonly Question QuitGame = new("PopUp_Quit", "goods.svg#door", page => page.QuitButtonYes())
    {
        Yes = "PopUp_Leave", No = "PopUp_Stay", Promotes = true, IsWarning = true,
    };
    /// <summary>
    /// Keeps the buttons' texts and the warning of QuitGame. The yes leaves the level instead of
    /// the game, and no poster hangs beside it.
    /// </summary>
    static readonly Question ChallengeQuit = QuitGame with
    {
        Text = "PopUp_Quit_Challenge", Sign = Icon("home"), OnYes = page => page.LevelQuitYes(), Promotes = false,
    };
    /// <summary>
    /// Its yes and its sign come from ChallengeQuit; the poster is switched on again. Because it
    /// says that all is kept, a disk that is stuck replaces the whole text with the fault, where
    /// other warnings only add a line.
    /// </summary>
    static readonly Question LevelQuit = ChallengeQuit with { Text = "PopUp_Quit_Level", Promotes = true, SaysAllIsKept = true };
    /// <summary>
    /// The yes runs the way out that AskBefore has stored in the page, so this has to be asked
    /// through AskBefore to lead anywhere.
    /// </summary>
    static readonly Question StartAgain = new("PopUp_Start_Again", Icon("refresh"), page => page.TakeWayOut()) { IsWarning = true };
    /// <summary>
    /// Tells what is still left to play: at 70 percent played it says 30%.
    /// </summary>
    static readonly Question ProgressLevel = ChallengeQuit with
    {
        Text = "PopUp_Quit_Progress", Value = _ => $"{100 - Game.percentageOfPlayingLevel}%",
    };

    // Locked levels
    static readonly Question KeyUnlock = new("PopUp_Unlock", Lock, page => page.purchaseLevelUsingKey())
    {
        Yes = "PopUp_Open", Value = _ => LevelForPurchase,
        Price = _ => (DataManager.Instance.LevelPriceInKeys, Currency.Key),
    };
    /// <summary>
    /// Text, sign and level number are those of KeyUnlock; only what is charged and the price shown
    /// differ, and these two must name the same currency.
    /// </summary>
    static readonly Question GoldUnlock = KeyUnlock with
    {
        OnYes = page => page.NextLevelUnlockPurchase(), Price = _ => (DataManager.LevelPriceInGold, Currency.Gold),
    };
    /// <summary>
    /// Without a delegate for yes there is one button, "PopUp_Good", in the middle, and pressing it
    /// closes the page.
    /// </summary>
    static readonly Question ComingSoon = new("PopUp_Coming_Soon", Icon("clock"));

    // The store
    static readonly Way Convert = new("Store_Change", Silver, page => page.OpenSilverCoinConvertPage());
    /// <summary>
    /// Takes the place of Convert where keys are short, and opens the tab that changes silver keys.
    /// </summary>
    static readonly Way ConvertKeys = new("Store_Change", Icon("key"), page => page.OpenSilverKeyConvertPage());
    /// <summary>
    /// Must stand above Refill, which puts the object itself into its array; set later, it would be
    /// null there.
    /// </summary>
    static readonly Way Earn = new("Store_Tab_Games", Icon("games"), page => page.OpenEarnedCoinsPage());

    /// <summary>
    /// The general case, shortage of coins. NotEnough changes its text and sign for the other tabs,
    /// and for keys the ways too; the yes opens whichever tab is noted in UtilityData.StorePageID.
    /// </summary>
    static readonly Question Refill = new("Zeza_C_B166", Gold, page => page.OpenStorePage())
    {
        Yes = "Level_Store", Ways = [Convert, Earn],
    };

    /// <summary>Tells what the player is short of, by the tab on which the store will open.</summary>
    public static Question NotEnough => UtilityData.StorePageID switch
    {
        StorePageID.Key => Refill with { Text = "Zeza_C_B167", Sign = Icon("key"), Ways = [ConvertKeys, Earn] },
        StorePageID.Hint => Refill with { Text = "Zeza_C_PopUp_Hint", Sign = Icon("hint") },
        StorePageID.Skip => Refill with { Text = "Zeza_C_PopUp_Skip", Sign = Icon("skip") },
        StorePageID.Video => Refill with { Text = "Zeza_C_PopUp_Video", Sign = Icon("film") },
        _ => Refill,
    };

    /// <summary>
    /// Only a notice with one button: unlike NotEnough it offers no way to the store.
    /// </summary>
    static readonly Question NotEnoughCoin = new("PopUp_No_Gold", Gold);
    static readonly Question EarnCoinExitConvert =
        new("PopUp_Convert", Silver, page => page.EarnCoinPuzzleConvertYes()) { Yes = "Store_Change" };

    // The house and its other games
    static readonly Question RateUs = new("PopUp_Rate", Icon("life"), page => page.RateUs()) { No = "PopUp_Later" };
    /// <summary>
    /// Looks just like RateUs, with its "PopUp_Later"; only the yes differs, which asks the
    /// platform for a review and opens no link.
    /// </summary>
    static readonly Question InAppReview = RateUs with { OnYes = page => page.InAppReviewConfirmYes() };
    static readonly Question Update = new("PopUp_Update", Icon("download"), page => page.Upgrade()) { No = "PopUp_Later" };
    static readonly Question MoreGames = new("PopUp_More_Games", Icon("globe"), page => page.MoreGamesYes());
    static readonly Question PromotionGames = new("PopUp_Promotion", Icon("globe"), page => page.PromotionGameYes());
    /// <summary>
    /// Has no yes of its own, so the big button just closes the page and the links are the real
    /// answers.
    /// </summary>
    static readonly Question Community = new("PopUp_Community", Icon("chat"))
    {
        Ways =
        [
            Link("PopUp_Link_Board", "news", () => UtilityData.WhatsAppLinkText, page => page.WhatsAppLink()),
            Link("PopUp_Link_Chat", "chat", () => UtilityData.FaceBookLinkText, page => page.FaceBookLink()),
            Link("PopUp_Link_News", "mail", () => UtilityData.TwitterLinkText, page => page.TwitterLink()),
            Link("PopUp_Link_Pictures", "camera", () => UtilityData.InstagramLinkText, page => page.InstaGramLink()),
        ],
    };

    // The player's account and his friends
    static readonly Question Leaderboard = new("PopUp_Board", Icon("trophy"), page => page.SignIn()) { Yes = "PopUp_Sign_In" };
    /// <summary>
    /// The number in the text is what ReferralManager gives at that moment. The yes raises
    /// OnInvite, and the scene decides which page follows.
    /// </summary>
    static readonly Question Referral = new("PopUp_Referral", Icon("friend-add"), page => page.Invite())
    {
        Yes = "PopUp_Invite", Value = _ => ReferralManager.giveCoin,
    };
    static readonly Question GetCoins = new("PopUp_Referral_Coins", Icon("friends")) { Value = _ => ReferralManager.giveCoin };
    /// <summary>
    /// The yes only closes the page and raises an event; the loading itself is up to whoever
    /// listens.
    /// </summary>
    static readonly Question LoadCloud = new("PopUp_Load_Cloud", Icon("download"), page => page.ConfirmationLoadingCloudYes());
    static readonly Question LoadDevice = new("PopUp_Load_Device", Icon("share"), page => page.ConfirmationLoadingDeviceYes());

    // Posters
    public static readonly Question InLevelAd = new("PopUp_Poster_Comes", "goods.svg#poster") { Yes = null, OnNo = _ => { } };
    /// <summary>
    /// One button in the middle. OnNo is set as well, so that the cross and Escape lead to the
    /// poster like the button, and don't just close the page.
    /// </summary>
    public static readonly Question Countdown = new("PopUp_Poster_Countdown", "goods.svg#poster", page => page.SkipFuncRIAds())
    {
        Yes = "PopUp_Now", No = null, OnNo = page => page.SkipFuncRIAds(), Value = page => page.SecondsToPoster,
    };
    /// <summary>
    /// Neither answer closes the page by itself: Claim waits for a poster, Continue raises the
    /// event that pays, and the page closes when the coins have landed. The tag shows the plain
    /// reward; the double claim pays twice that.
    /// </summary>
    public static readonly Question TaskReward = new("PopUp_Task_Reward", Gold, page => page.Claim())
    {
        Yes = "PopUp_Task_Double", No = "PopUp_Task_Take", OnNo = page => page.Continue(),
        Price = _ => (UtilityData.TASK_REWARD_VALUE, Currency.Gold),
    };

    /// <summary>Asked before a friend's challenge is lost by leaving the level; otherwise nobody is asked.</summary>
    public static Question? Loss => CurrentActiveChallenge.IsInChallenge ? ChallengeQuit : null;

    /// <summary>Asked before the level begins anew.</summary>
    public static Question Restart => Loss ?? StartAgain;

    /// <summary>
    /// Fetched anew at each use. Use it only inside lambdas and properties here: in a field's
    /// initializer it would need DataManager to exist when the class is first touched.
    /// </summary>
    static GameData Game => DataManager.Instance.gameData;

    /// <summary>
    /// The number within its chapter, as the player counts it, worked out from the chapter and the
    /// level that is to be bought.
    /// </summary>
    static int LevelForPurchase =>
        UtilityClass.GetCurrentLevelNumberFromCategory((int)Game.CurrentLevelCategory, Game.currentLevelForPurchase);

    /// <summary>
    /// The address comes as a function, so it is looked up whenever the question is drawn and the
    /// link comes or goes with it.
    /// </summary>
    static Way Link(string text, string icon, Func<string> address, Action<PopUpPage> open) => new(text, Icon(icon), open, _ => address() != "");

    /// <summary>
    /// The first arm that fits wins, so NOT_ENOUGH_COINS_PUZZLE_HINT stands above the range. The
    /// range follows the numbers of POPUPID: a value put between its ends gets NotEnough too. On
    /// leaving a level a challenge goes before all else; otherwise 49 percent played gives
    /// LevelQuit and 50 gives ProgressLevel. ShowPopup never takes Countdown from here, as it
    /// starts the countdown itself, but ClosePopup finds it here. Null means an unknown id, which
    /// the page logs.
    /// </summary>
    public static Question? Of(POPUPID id) => id switch
    {
        POPUPID.EXITCONFORMATIONPANEL => QuitGame,
        POPUPID.RANDOMPURCHASEPOPUP or POPUPID.PURCHASENEXTLEVEL => KeyUnlock,
        POPUPID.RATEUSPOP_1 or POPUPID.RATEUSPOPUP_2 => RateUs,
        POPUPID.COMMUNITYPAGE => Community,
        POPUPID.QUIT_LEVEL_POP_UP => Loss ?? (Game.percentageOfPlayingLevel > 49 ? ProgressLevel : LevelQuit),
        POPUPID.QUIT_LEVEL_POP_UP_PROGRESS or POPUPID.QUIT_LEVEL_POP_UP_PROGRESS_70 => ProgressLevel,
        POPUPID.MORE_GAMES_CONFIRMATION_PANEL => MoreGames,
        POPUPID.PROMOTION_GAMES_CONFIRMATION_PANEL => PromotionGames,
        POPUPID.NOT_ENOUGH_COINS_PUZZLE_HINT => NotEnoughCoin,
        >= POPUPID.NOT_ENOUGH_COINS and <= POPUPID.NOT_ENOUGH_COINS_PUZZLE_WALKTHROUGH => NotEnough,
        POPUPID.CONFIRMATION_PANEL_HINT => Hint,
        POPUPID.CONFIRMATION_PANEL_WALKTHROUGH => Of(PopPageID.CONFIRMATION_PANEL_WALKTHROUGH),
        POPUPID.CONFIRMATION_PANEL_PUZZLE_WALKTHROUGH => Of(PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO),
        POPUPID.CONFIRMATION_PANEL_PUZZLE_SKIP => Of(PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP),
        POPUPID.CONFIRMATION_PANEL_BG_HINT => BackgroundHint,
        POPUPID.CONFIRMATION_PANEL_WALKTHROUGH_PAID => Of(PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY),
        POPUPID.CONFIRMATION_PANEL_PUZZLE_WALKTHROUGH_PAID => Of(PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY),
        POPUPID.LEADERBOARD_PANEL => Leaderboard,
        POPUPID.REFFERAL_PANEL => Referral,
        POPUPID.UPDATE_POP_UP => Update,
        POPUPID.MINIGAME_SKIP_PANEL => Of(PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP),
        POPUPID.EASY_PUZZLE_PANEL => Of(PopPageID.CONFIRMATION_PANEL_PUZZLE_EASY),
        POPUPID.MEDIUM_PUZZLE_PANEL => Of(PopPageID.CONFIRMATION_PANEL_PUZZLE_MEDIUM),
        POPUPID.COMING_SOON_PANEL => ComingSoon,
        POPUPID.CONFIRMATION_CLOUD_LOADING_PANEL => LoadCloud,
        POPUPID.CONFIRMATION_DEVICE_LOADING_PANEL => LoadDevice,
        POPUPID.REFFERAL_PANEL_GET_COINS => GetCoins,
        POPUPID.CONFIRMATION_ONLINE_PUZZLE_HINT_PANEL => OnlinePuzzleHint,
        POPUPID.CONFIRMATION_PUZZLE_PAID_HINT_PANEL => Of(PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT),
        POPUPID.MINIGAME_SPECIAL_PANEL => Of(PopPageID.CONFIRMATION_PANEL_MINI_GAME_BUY),
        POPUPID.LEVEL_SKIP_PANEL => Of(PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP),
        POPUPID.LEVEL_SKIP_PANELPAID => LevelSkipPaid,
        POPUPID.LEVEL_SOLVING_SKIP => Of(PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP),
        POPUPID.HIDDEN_GAME_SKIP => Of(PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP),
        POPUPID.HIDDEN_GAME_HINT => Of(PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT),
        POPUPID.EARN_COIN_EXIT => EarnCoinExitConvert,
        POPUPID.INAPPREVIEW_POPUP => InAppReview,
        POPUPID.REWARDEDINTERITIALADSPOPUP => Countdown,
        POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP => GoldUnlock,
        _ => null,
    };
}
