/*
 * Gives each message between pages an event object of its own, created with the data manager and
 * held in a readonly field, so whoever listens and whoever raises meet at the same object. The ad
 * reward methods show the two ways in which they are used. For hints, skips, videos and keys the
 * record is changed and saved first, and the event then only has the gain shown. For free coins
 * and doubled keys nothing is paid before the event, and the listener has to do it.
 */
using Zeza.Engine;

namespace Orun_Plix;

// What the shell's pages tell each other through the one object that outlives them all.
public sealed partial class DataManager
{
    // Rewards to show where they arrive.
    public readonly SceneEvent<int> OnGoldCoinCollectEffect = new();
    public readonly SceneEvent<int> OnSilverCoinCollectEffect = new();
    public readonly SceneEvent<int> OnSilverKeyCollectEffect = new();
    /// <summary>
    /// Carries how many keys to show. A watched key ad raises it with 1 after KeyCount has grown
    /// and been saved, so a listener that added the value again would pay twice.
    /// </summary>
    public readonly SceneEvent<int> OnKeyCollectEffect = new();
    public readonly SceneEvent<int> OnTimerCollectEffect = new();
    public readonly SceneEvent<int> OnLifeCollectEffect = new();
    public readonly SceneEvent OnHintCollectEffect = new();
    public readonly SceneEvent OnSkipCollectEffect = new();
    /// <summary>
    /// An ad raises this only when it completes a video. From 4, VideoCountAdsWatchCount falls to
    /// 3, 2 and 1 while OnUIUpdate is raised instead; the fourth ad brings it to 0, which sets it
    /// back to 4 and adds one video.
    /// </summary>
    public readonly SceneEvent OnVideoCollectEffect = new();

    // An ad was watched to the end; the page that offered it pays.
    public readonly SceneEvent OnFreeGoldCoinWatchedAd = new();
    /// <summary>
    /// OnSilverCoinAdWatched raises this without touching the record, so the ad pays nothing if no
    /// page is listening at that moment.
    /// </summary>
    public readonly SceneEvent OnFreeSilverCoinWatchedAd = new();
    public readonly SceneEvent OnFreeKeyDoubleWatchedAd = new();
    public readonly SceneEvent OnDailyGiftAdWatched = new();
    public readonly SceneEvent WatchAdSpin = new();
    public readonly SceneEvent RewardedIntertitialAdsClosed = new();
    public readonly SceneEvent GiveEarnedCoinsRewardWatchAds = new();
    public readonly SceneEvent GiveRewardedIntertitialAds = new();
    public readonly SceneEvent RewardedIntertitialAdsDoubleEvent = new();
    public readonly SceneEvent TaskAdsReward = new();
    public readonly SceneEvent NoAdsAvailable = new();
    public readonly SceneEvent<int> AdsBlockPanelInvoke = new();

    public readonly SceneEvent OnLevelUnlocked = new();
    public readonly SceneEvent OnShowInLevelAd = new();
    public readonly SceneEvent OpenPromotionGames = new();
    public readonly SceneEvent OpenConvertPage = new();
    public readonly SceneEvent<bool> LeaderBoardDataFetched = new();
    public readonly SceneEvent SignInCompleted = new();
    public readonly SceneEvent<int> AchievementUnlocked = new();
    public readonly SceneEvent InternetSlowPopUp = new();
    public readonly SceneEvent NoInternetPopUp = new();
    public readonly SceneEvent ActivateCreditPage = new();
    /// <summary>
    /// A plain field: setting it notifies nobody, so it has to be read.
    /// </summary>
    public bool IsCreditPageActivated; // a page of credits listens to it

    // The pop-up scene was opened, and for what.
    public readonly SceneEvent popUpAddtiveLevelQuit = new();
    public readonly SceneEvent popUpAddtiveGameQuit = new();
    public readonly SceneEvent popUpAdditiveRateUs = new();

    // Downloads of mini games and levels: which one, and how far or whether it worked.
    public readonly SceneEvent<(int Id, float Progress)> MiniGamesProgressUpdater = new();
    public readonly SceneEvent MiniGamesDownloadStatusChecker = new();
    /// <summary>
    /// All these downloads share one event, so a listener must compare Id before it takes the
    /// result for its own.
    /// </summary>
    public readonly SceneEvent<(int Id, bool Good)> DownloadCompleted = new();

    // What the player chose on the pop-up page, or an ad brought.
    public readonly SceneEvent popUpExit = new();
    public readonly SceneEvent showHint = new();
    public readonly SceneEvent showWalkthrough = new();
    public readonly SceneEvent showWalthroughPaid = new();
    public readonly SceneEvent showPuzzleVideoPaid = new();
    public readonly SceneEvent skipPuzzle = new();
    public readonly SceneEvent bgHint = new();
    public readonly SceneEvent promotion = new();
    public readonly SceneEvent miniGameSkip = new();
    public readonly SceneEvent showPuzzleEasy = new();
    public readonly SceneEvent showPuzzleMedium = new();
    public readonly SceneEvent showConfirmationLoadingCloud = new();
    public readonly SceneEvent showConfirmationLoadingDevice = new();
    public readonly SceneEvent showOnlinePuzzleHint = new();
    public readonly SceneEvent showPuzzleHint = new();
    public readonly SceneEvent puzzleStop = new();
    public readonly SceneEvent puzzleContinue = new();
    public readonly SceneEvent miniGameStop = new();
    public readonly SceneEvent miniGameContinue = new();
    public readonly SceneEvent showMiniGameSpecial = new();
    public readonly SceneEvent levelSkip = new();
    /// <summary>
    /// Carries no value, so a listener can tell this from levelSkip only by which of the two was
    /// raised.
    /// </summary>
    public readonly SceneEvent levelSkipPaid = new();
    public readonly SceneEvent solvingSkip = new();
    public readonly SceneEvent consentCheck = new();
    public readonly SceneEvent enableAdsBtn = new();
    public readonly SceneEvent enableAdsKeysBtn = new();
    public readonly SceneEvent openBtn = new();
}
