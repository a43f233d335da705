using Orun_Plix;
using Zeza.Engine;

namespace UTF;

// What the pages tell each other while the game runs. Nothing of it is saved; every start begins with these values.
public static partial class UtilityData
{
    sealed class Values
    {
        public int analyticsReady; // 1: events are written
        public bool IsAdShown; // a full-screen ad was shown since the start
        public DateTime LastAdTime;
        public int WatchAdTimesCount; // ads still to watch to cover a missing amount
        public bool rewardedIntertitialAdsShowInLevelLoading;
        public int FREE_SPIN_COUNT = 5; // of a daily refill
        public int LEVEL_END_REWARD_VALUE = 1; // 2 after the ad that doubles the reward
        public int REFERRAL_GIVE_COINS; // owed for invited friends
        public StorePageID StorePageID; // the tab that the store opens with
        public int mainMenuId; // 1: the menu opens the level selection
        public string NotificationType = ""; // the push message that the menu should act on
        public string Token = ""; // the games service's sign-in
        public bool isStart; // the menu has been open
        public bool popUp; // the pop-up page is open
        public bool storePageOpen;
        public int newDownload; // 1: fetch the promotion's pictures anew
        public bool brightnessCheck; // the menu shows the brightness hint
        public string currentPuzzleName = ""; // the mini game that is loaded
        public int dailyPuzzleState; // and its number
        public string miniGameSceneName = "EarnedCoins_P13_Init"; // and its scene, if it is a custom one
        public bool isEarnedPuzzleLoaded;
        public bool InMinigame;
        public int offerstatus; // 1: the timed offer runs
        public int LEVEL_SKIPED; // 1: a level was skipped, and the leaderboard hasn't seen it yet
        public bool ERROR_404; // the menu's server test failed
        public bool isFailed;
        public bool LoginShowPopUp; // the sign-in was offered
        public bool LeaderboardTesting;
        public bool onTimeShowInviteFriends; // the invitation was offered
        public bool SetPortrait;
        public string? jsonResponseIpApi; // the last answer about the player's place
        public int bIsAdmin;
        public bool bIsStartOrderDone; // the menu's opening pages have run
        public int bADBlockDetected = -1; // 1 yes, 0 no, -1 not known
        public bool MainMenuAnimShown;
        public bool inappUpdate;
        public string checkNewReleaseOrBetaRelease = "2"; // the variant of the news page
        public int promocodeCoins = 50;
        public string? defaultPromotionImgUrl; // the promoted game's page
        public FullPromotionType defaultFullPromotionType = FullPromotionType.NewReleaseGame;
        public string? currentFullPromotionLink; // and that of the picture shown last
        public string currentGameName = "quarrytale";
        public int onceRefferalCheck;
        public bool isStoreOpen;
        public bool isSettingsOpen;
        public bool isConsent;
        public bool isConsentFormShown;
        public int POP_UP_TO_SHOW;
        public DateTime AppOpenDateTime;
    }

    static readonly PerRun<Values> now = new(() => new Values());

    public static string defaultPromotionImgUrl
    {
        get => now.Value.defaultPromotionImgUrl ?? moreGamesUrl;
        set => now.Value.defaultPromotionImgUrl = value;
    }

    public static string currentFullPromotionLink
    {
        get => now.Value.currentFullPromotionLink ?? moreGamesUrl;
        set => now.Value.currentFullPromotionLink = value;
    }

    public static ref int analyticsReady => ref now.Value.analyticsReady;
    public static ref bool IsAdShown => ref now.Value.IsAdShown;
    public static ref DateTime LastAdTime => ref now.Value.LastAdTime;
    public static ref int WatchAdTimesCount => ref now.Value.WatchAdTimesCount;
    public static ref bool rewardedIntertitialAdsShowInLevelLoading => ref now.Value.rewardedIntertitialAdsShowInLevelLoading;
    public static ref int FREE_SPIN_COUNT => ref now.Value.FREE_SPIN_COUNT;
    public static ref int LEVEL_END_REWARD_VALUE => ref now.Value.LEVEL_END_REWARD_VALUE;
    public static ref int REFERRAL_GIVE_COINS => ref now.Value.REFERRAL_GIVE_COINS;
    public static ref StorePageID StorePageID => ref now.Value.StorePageID;
    public static ref int mainMenuId => ref now.Value.mainMenuId;
    public static ref string NotificationType => ref now.Value.NotificationType;
    public static ref string Token => ref now.Value.Token;
    public static ref bool isStart => ref now.Value.isStart;
    public static ref bool popUp => ref now.Value.popUp;
    public static ref bool storePageOpen => ref now.Value.storePageOpen;
    public static ref int newDownload => ref now.Value.newDownload;
    public static ref bool brightnessCheck => ref now.Value.brightnessCheck;
    public static ref string currentPuzzleName => ref now.Value.currentPuzzleName;
    public static ref int dailyPuzzleState => ref now.Value.dailyPuzzleState;
    public static ref string miniGameSceneName => ref now.Value.miniGameSceneName;
    public static ref bool isEarnedPuzzleLoaded => ref now.Value.isEarnedPuzzleLoaded;
    public static ref bool InMinigame => ref now.Value.InMinigame;
    public static ref int offerstatus => ref now.Value.offerstatus;
    public static ref int LEVEL_SKIPED => ref now.Value.LEVEL_SKIPED;
    public static ref bool ERROR_404 => ref now.Value.ERROR_404;
    public static ref bool isFailed => ref now.Value.isFailed;
    public static ref bool LoginShowPopUp => ref now.Value.LoginShowPopUp;
    public static ref bool LeaderboardTesting => ref now.Value.LeaderboardTesting;
    public static ref bool onTimeShowInviteFriends => ref now.Value.onTimeShowInviteFriends;
    public static ref bool SetPortrait => ref now.Value.SetPortrait;
    public static ref string? jsonResponseIpApi => ref now.Value.jsonResponseIpApi;
    public static ref int bIsAdmin => ref now.Value.bIsAdmin;
    public static ref bool bIsStartOrderDone => ref now.Value.bIsStartOrderDone;
    public static ref int bADBlockDetected => ref now.Value.bADBlockDetected;
    public static ref bool MainMenuAnimShown => ref now.Value.MainMenuAnimShown;
    public static ref bool inappUpdate => ref now.Value.inappUpdate;
    public static ref string checkNewReleaseOrBetaRelease => ref now.Value.checkNewReleaseOrBetaRelease;
    public static ref int promocodeCoins => ref now.Value.promocodeCoins;
    public static ref FullPromotionType defaultFullPromotionType => ref now.Value.defaultFullPromotionType;
    public static ref string currentGameName => ref now.Value.currentGameName;
    public static ref int onceRefferalCheck => ref now.Value.onceRefferalCheck;
    public static ref bool isStoreOpen => ref now.Value.isStoreOpen;
    public static ref bool isSettingsOpen => ref now.Value.isSettingsOpen;
    public static ref bool isConsent => ref now.Value.isConsent;
    public static ref bool isConsentFormShown => ref now.Value.isConsentFormShown;
    public static ref int POP_UP_TO_SHOW => ref now.Value.POP_UP_TO_SHOW;
    public static ref DateTime AppOpenDateTime => ref now.Value.AppOpenDateTime;
}
