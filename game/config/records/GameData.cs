using UTF;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The player's main saved record: wallet, settings, timers, gifts, offers and downloads.</summary>
/// <remarks>
/// The file holds these fields by name and in this order, so neither may change, odd spellings included.
/// A field marked "kept" has no use of its own; it stands there so that the file keeps its shape.
/// Levels are global numbers unless a comment says otherwise; an index is the number minus 1.
/// </remarks>
public sealed class GameData
{
    public const int numTotalLevels = 75;
    public const int numTotalLanguage = 25;
    public const int TOTALDAILYPROCESS = 2;

    public int CurrentLevel = 1; // being played or last opened

    // The wallet
    public int GoldCoinCount;
    public int SilverCoinCount;
    public int SilverKeyCount;
    public int HintCount = 10;
    public int SkipCount = 1;
    public int VideoCount = 1;
    public int KeyCount;

    public float MusicVolume = 1;
    public float SFXVolume = 1;
    public bool IsVoiceOverOn = true;
    public bool NeedHintConfirmation = true; // ask before a hint is paid for

    // The free-play pack: paid actions cost nothing while it runs
    public bool IsFreeForNow;
    public float PackTimer; // seconds left
    public bool PackType1; // the beginner's
    public bool PackType5; // the expert's
    public int PackDate; // day, month and year of the last start
    public int PackMonth;
    public int PackYear;

    public int TotalStarCount;
    public int RewardedAdID; // what the running poster pays, as PosterReward numbers it
    public EnumLevelCategory CurrentLevelCategory;
    public int VideoCountAdsWatchCount = 4; // ads still to watch before a walkthrough is given
    public string PiggyBankFreeReward1 = "000000"; // one character a slot: 0 open, 1 collected
    public int SpinCount; // of the slot machine
    public bool EarnCoinsP3OnceCompleted;
    public bool EarnCoinsP4OnceCompleted;
    public int FreeSpinCount = 5;
    public ZezaTimeSpan FreeSpinTimeSpan = new(); // when the free spins ran out

    public int random; // kept
    public int watchAds; // kept
    public int effectSound = 1; // kept

    public int currentLanguage; // line of the language page, from 1; 0 before the first start
    public int startLanguage; // 1 once the first start has shown the language panel
    public string currentLang = "ENGLISH";
    public int isPlayerInLevel; // 1 while a level is open
    public int noNeedHintConfirmation; // 1: don't ask again before a hint
    public int percentageOfPlayingLevel;
    public int rateUs; // 1 once the player has rated the game
    public int popUpId; // the last update note shown

    public string ReferralLink = ""; // kept
    public int _numTotalLevels = numTotalLevels; // kept
    public int _numTotalLanguage = numTotalLanguage; // kept
    public int lastLevelCompletedTime; // whole seconds
    public int[] playerBestLevelCompletionTime = new int[numTotalLevels]; // kept
    public int currentlyPlayingLevel;
    public int[] levelState = new int[numTotalLevels]; // only developers change it
    public int[] levelCompleted = new int[numTotalLevels];
    public string uniqueRedeemId = ""; // kept
    public int referred; // kept
    public List<string> usedRedeemCode = []; // kept
    public float musicMover = 1; // the two switches of the settings page, 1 on
    public float soundMover = 1;

    // Promotions of other games
    public int isXmlDownloaded; // kept
    public string promotionCondition = "000"; // the stage: "000", "100", "110", "111"
    public string promotionLevelCompletion = "000"; // kept
    public int[] promotionLvlCompletion = new int[2]; // 1: milestone reached
    public int numOfTimeAppClose = 3; // limit of the level entries in stage "110"
    public int promotionappClose;
    public int promotionNormallyGoToLevel; // level entries counted
    public string linkText = "";

    // The two daily timers; each array holds the puzzle's at DAILYPUZZLE and the reward's at DAILYREWARD
    public DateTime[] TimerStart = new DateTime[TOTALDAILYPROCESS];
    public DateTime[] TimerEnd = new DateTime[TOTALDAILYPROCESS];
    public bool[] inprogress = new bool[TOTALDAILYPROCESS];
    public int DAILYPUZZLE;
    public int DAILYREWARD = 1;

    public int[] stars = new int[numTotalLevels]; // kept
    public bool ischeckUpdate; // the update check has run since the start
    public int LevelId; // kept
    public int loadingPageId; // kind of load, as UtilityData numbers them
    public int congratulationPageId; // 0: the time of a challenge ran out
    public int currentLevelForPurchase; // the locked level to be opened with keys
    public int ONE_LEVEL_KEYS_ID = 1; // kept
    public int ONE_LEVEL_KEYS = 1; // kept
    public int DAILY_REWARD_KEYS = 5; // kept
    public bool isFirstDailyReward; // kept
    public bool isVoiceOver = true;
    public bool isGamePaused; // kept
    public int newsVersionXml = 1; // kept
    public int comingSoon = 15; // kept
    public int[] coinsSpent = new int[numTotalLevels]; // kept
    public int DailyPuzzleVersion = 1;
    public bool DailyPuzzleVersionBool; // kept
    public int dailyPuzzleState; // kept
    public int[] dailyPuzzlePaidHint = new int[7]; // kept
    public bool firstTimeLogin; // the first merge with the cloud copy is done
    public bool updateChecker_1; // kept
    public bool referralCreated; // kept
    public List<string> savepromocode = []; // promo codes already used
    public string? newPromoCode;
    public int firstTimeNoAds; // 1 once the level that ships with the game was loaded
    public int newPromotionIndex; // the promoted game now shown
    public string referralGiveCoinsID = ""; // kept
    public bool isReferred; // kept
    public bool isConsentFormShown;
    public int newPromotionScenario;
    public int newPromotionScenarioCompleted;
    public int afterfirstdayScenarioAppOpenClose;
    public int appOpenClose; // kept
    public int appExit; // level exits counted
    public string? firstDayTime; // date texts, as UtilityClass writes them
    public string? secondDayTime;
    public int currentScenarioGameID;
    public int offerID;
    public string? offerTime; // end of the running offer

    public int isIdAddedInDatabase; // kept
    public int isShared; // kept
    public int[] currentint = new int[50]; // content version of the first 50 levels
    public bool IsOldUsers; // the first start has set the language
    public int dailyPuzzleStage; // kept
    public int dailyPuzzleStage1; // kept
    public int dailyPuzzleStage2; // kept
    public int dailyPuzzleStage3; // kept

    // The choice of a difficulty and the free pack that comes with it
    public bool AlreadyPlayed; // the difficulty panel has been dealt with
    public bool IsDifficultSelected;
    public bool IsDifficultOfferUsed;
    public bool DifficultBeginner;
    public bool DifficultyExpert;

    // Mini games and best times
    public bool EarnCoinsP2OnceCompleted;
    public MemoryGameTimeData easyMemoryGameTimeData = new();
    public LifeLeft lifeLeftBallShooterGame = new();
    public ZezaCommonTimeSpan FreeSpinWheelTimeSpan = new(); // server time of the last refill
    public EarnedCoinsLevelCompleteCheck earnedCoinsLevelCompleteCheck = new();
    public BestTimeCompletion?[] bestTimeCompletions = new BestTimeCompletion?[1000]; // by level; made when first completed

    // The daily gift: how far the player has come today with each of its tracks, and how many drawers posters have opened in all
    public ZezaTimeSpanOneDayOffer DailyGiftOffer = new();
    public int CoinGiftProgress;
    public int KeyGiftProgress;
    public int TimerGiftProgress;
    public int LifeGiftProgress;
    public int DailyGiftCoinPurchaseCount;
    public int DailyGiftKeyPurchaseCount;
    public int DailyGiftTimer1PurchaseCount;
    public int DailyGiftTimer2PurchaseCount;
    public int DailyGiftLifePurchaseCount;

    public int PlayerEnteredLevelOne; // 0 until the first level load, which shows no ad
    public bool IsNeedToLoadAds;
    public bool OneTimeRefferalCheck; // the check of a fresh install has run
    public bool FirstTimeInstallRefferal; // that check is still due
    public bool DownloadedThroughReferral; // kept
    public bool IsUserShareThroughLink;
    public int InstallThroughLink; // 0 no, 1 came through a friend's link, 2 the friend has been rewarded
    public string? referredPerson; // that friend's id
    public int[] FirstTimeTaskShown = new int[2000]; // by level, 1: its first task has been shown
    public AchievementData achievementData = new();
    public bool cheated; // the device clock was moved back
    public bool[] ChaperFirstTimeEntry = new bool[2000]; // by chapter
    public bool chapterNewPlayer; // the chapter page still shows its hint for new players
    public List<int> LevelsCompleted = []; // in order of first completion
    public bool OneTimeRecommendedPopUp; // may still be shown once
    public bool FreeSpinBought; // an extra spin from an ad is waiting
    public List<int> LevelsUnlocked = []; // kept
    public int adsWatchedCount;
    public int adsWatchedState; // full hundreds of them that were reported
    public bool LoginDontShowAgainValue;
    public int offerDataPatern; // place in the nine-step reward pattern of the level-complete page
    public bool IsUserAddedToDB; // kept
    public List<int> CategoryRateUsShown = []; // chapters that asked for a rating
    public List<RatingData> ratingsData = [];
    public EnumLevelCategory TempCurrentLevelCategory; // the chapter whose story page is open
    public int previousCompletedLevel;
    public EnumLevelCategory previousLevelCategory;
    public List<LevelFolder>? levelAndFolders; // where each downloaded level lies
    public List<int>? CompletedLevels; // completed, so their downloads may be deleted
    public int referredCount; // rewards received for invited friends
    public int dailyrewardCount; // free daily coins taken
    public bool isInRussia; // decides the ad network and the walkthrough link
    public bool PackType1Free;
    public bool PrivacyPolicyAccepted;
    public RatingValues ratingValues = new();
    public int PlayerSessionCount; // starts of the game
    public int sortState; // chapters on the menu: 0 newest, 1 expert, 2 beginner, 3 oldest first
    public string referredPlayerId = "";
    public bool submited; // the player is known to the player server

    public List<MiniGamesData> miniGames = []; // one entry a finished mini-game level
    public List<LevelCompletionData> AllCompletedLevels = [];
    public MiniGamesData? LastCompletedMinigame;
    public MiniGameLevelData miniLevelData = new();
    public int MiniGameIndex = -1; // chosen on the mini-game page, -1 none
    public GamePromotion gamePromotion = new();
    public bool OneTimeReferralCheck;

    // Downloads: chapters by number from 1, levels by global number
    public List<int> DownloadingZezaChapters = [];
    public List<int> DownloadedZezaChapters = [];
    public List<int> DownloadingZezaLevels = [];
    public List<int> DownloadedZezaLevels = [];

    public bool DontShowDownloadChapterPanel;
    public bool DontShowDeleteChapterPanel;
    public bool DontShowDownloadLevelPanel;
    public bool DontShowDeleteLevelPanel;
    public bool CanShowRateUs; // means HasAgreedToReview
    public bool DontShowMiniGame;
    public bool StartingWelcomeBonusClaimed;

    // So that nothing from a friend is paid twice
    public List<string> SettledWithFriends = []; // ids of the latest gifts, wishes and challenges
    public string ChallengeClaimID = ""; // set while wins are being taken from the server
    public int ChallengeClaimCount; // how many they are

    public bool ondayOfferPopUp; // the very first menu, which shows no gift, has been seen
    public LevelReward? UnclaimedReward; // lies in the drawer of the level that has ended

    /// <summary>The player has said yes to a review, and isn't asked again.</summary>
    internal bool HasAgreedToReview { get => CanShowRateUs; set => CanShowRateUs = value; }

    /// <summary>What is left of one of the two daily timers.</summary>
    public TimeSpan LeftOf(int timer) => UtilityClass.Left(TimerStart[timer], TimerEnd[timer] - TimerStart[timer], DeviceClock.Now);
}
