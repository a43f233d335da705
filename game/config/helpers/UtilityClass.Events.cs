/*
 * Turns things that happen in the game, such as ads, gifts, referrals, settings and downloads,
 * into named events in the event log. The public methods choose an event name, a parameter and a
 * value, and one of three small helpers arranges them: Typed puts the value under a common
 * parameter, Named under the event's own name, and Counted joins a number to it. They end in the
 * last overload of Send, which checks the switch analyticsReady and passes the event to EventLog.
 * The reports from within levels use the same helpers.
 */
using System.Text.Json.Nodes;
using Zeza.Engine;

namespace UTF;

// What is reported about how the game is played. Reports are built on these names, odd spellings included.
public static partial class UtilityClass
{
    public static void AnalyticsNewRelease() => Typed("NEW_RELEASE");
    /// <summary>
    /// The second text replaces the value, which would otherwise repeat the event's name.
    /// </summary>
    public static void AnalyticsMoreGames() => Typed("MOREGAMES", "MOREGAMES_CLICKED");
    public static void AnalyticsRewardedAdOpen() => Typed("REWARDED_AD_OPEN");
    public static void AnalyticsRewardedBtnClicked() => Typed("REWARDED_AD_CLICKED");
    public static void AnalyticsRewardedHuaweiAdsBtnClicked() => Typed("REWARDED_AD_CLICKED_HUAWEI");
    /// <summary>
    /// Counts under the same event as the ordinary button; only the value tells that the click came
    /// from the spin wheel.
    /// </summary>
    public static void AnalyticsRewardedBtnFreeSpinWheelClicked() => Typed("REWARDED_AD_CLICKED", "REWARDED_AD_CLICKED_FREE_SPIN_WHEEL");
    public static void AnalyticsRewardedAdKeyOpen() => Typed("REWARDED_AD_OPEN_KEY");
    public static void AnalyticsRewardedKeyBtnClicked() => Typed("REWARDED_AD_CLICKED_KEY");
    public static void AnalyticsTitleShare() => Typed("TITLE_SHARE");
    public static void AnalyticsHintCash() => Typed("HINT_CASH");
    /// <summary>
    /// The event is APP_OPEN; PLAYER_ENTRY is only its value.
    /// </summary>
    public static void AnalyticsPlayerEntry() => Typed("APP_OPEN", "PLAYER_ENTRY");
    public static void AnalyticsReferralReceive() => Typed("REFFERAL_RECEIVED");
    public static void AnalyticsDailyPuzzle() => Typed("DAILY_PUZZLE");
    public static void AnalyticsNewReleaseNEWS() => Typed("NEW_RELEASE_NEWS");
    public static void AnalyticsForInstagram() => Typed("Instagram_Clicked");
    public static void AnalyticsForFaceBook() => Typed("FaceBook_Clicked");
    public static void AnalyticsForWhatsAppNumber() => Typed("WhatsApp_Number_Clicked");
    public static void AnalyticsForTwitter() => Typed("Twitter_Clicked");
    public static void AnalyticsForMail() => Typed("Mail_Clicked");
    public static void AnalyticsForWhatsAppChannel() => Typed("WhatsApp_Channel_Clicked");
    public static void AnalyticsPromoCoinGet() => Typed("COINS_RECEIVED_PROMO_CODE");
    public static void AnalyticsForInstagramPromoCode() => Typed("Instagram_PromoCode");
    public static void AnalyticsForWhatsappPromoCode() => Typed("WhatsApp_PromoCode");
    public static void AnalyticsForTwitterPromoCode() => Typed("Twitter_PromoCode");
    public static void AnalyticsForFacebookPromoCode() => Typed("FaceBook_Promocode");
    public static void HintdeductionPopUpON() => Typed("HINT_DEDUCTION_POPUP_ON");
    public static void HintdeductionPopUpOFF() => Typed("HINT_DEDUCTION_POPUP_OFF");
    public static void VoiceOverON() => Typed("VOICE_OVER_ON");
    public static void VoiceOverOFF() => Typed("VOICE_OVER_OFF");
    public static void AnalyticsEarnedCoinPuzzleBtn() => Typed("EARNEDCOINGAMEBTN", "EARNEDCOINGAME_BTN");

    /// <summary>
    /// Event, parameter and value are three different choices here, so neither Typed nor Named fits
    /// and Send is called directly.
    /// </summary>
    public static void AnalyticsLevelStart() => Send("LEVEL_START", "LEVEL_STARTED", "LEVEL_START");
    public static void AnalyticsLevelEnd() => Send("LEVEL_END", "LEVEL_ENDED", "LEVEL_END");
    public static void AnalyticsRateUs() => Send("RATE", "RATING_EVENT", "RATE");
    /// <summary>
    /// Success, request and failure are separate events that share one value, so they are told
    /// apart by the event's name.
    /// </summary>
    public static void AnalyticsInterstitialAdSuccess() => Named("INTERSTITIAL_AD_SUCCESS", "INTERSTITIAL_AD");
    public static void AnalyticsInterstitialAdRequest() => Named("INTERSTITIAL_AD_REQUEST", "INTERSTITIAL_AD");
    public static void AnalyticsInterstitialFail() => Named("INTERSTITIAL_AD_FAIL", "INTERSTITIAL_AD");
    public static void AnalyticsRewardedAdSuccess() => Send("REWARDED_AD_SUCCESS", "REWARD_AD_SUCCESS", "REWARDED_AD");
    public static void AnalyticsRewardedAd_Key_Success() => Send("REWARDED_AD_SUCCESS_KEY", "REWARD_AD_SUCCESS_KEY", "REWARDED_AD");
    public static void AnalyticsRewardedInterstitialAdSuccess() => Named("REWARDED_INTERSTITIAL_AD_SUCCESS", "REWARDED_INTERSTITIAL_AD");
    public static void AnalyticsRewardedInterstitialAdRequest() => Named("REWARDED_INTERSTITIAL_AD_REQUEST", "REWARDED_INTERSTITIAL_AD");
    public static void AnalyticsRewardedInterstitialFail() => Named("REWARDED_INTERSTITIAL_AD_FAIL", "REWARDED_INTERSTITIAL_AD");
    /// <summary>
    /// Without a second text Named writes the same word as event, parameter and value.
    /// </summary>
    public static void AnalyticsCheatedPerson() => Named("CHEATEDPERSON");
    public static void AnalyticsLoadCloudServer() => Named("LOAD_CLOUD_SERVER");
    public static void AnalyticsLoadOrunServer() => Named("LOAD_Orun_SERVER");
    public static void AnalyticsChallengeFriends() => Named("CHALLENGE_FRIENDS");
    public static void AnalyticsChallengeFriendsStarted() => Named("CHALLENGE_FRIENDS_STARTED");
    public static void AnalyticsChallengeFriendsCompleted() => Named("CHALLENGE_FRIENDS_COMPLETED");
    public static void AnalyticsChallengeFriendsRetry() => Named("CHALLENGE_FRIENDS_RETRY");
    public static void AnalyticsDonate() => Named("DONATE");
    public static void AnalyticsBorrow() => Named("BORROW");
    public static void AnalyticsDifficultyBeginner() => Named("DIFFICULTY_BEGINNER");
    public static void AnalyticsDifficultyExpert() => Named("DIFFICULTY_EXPERT");
    /// <summary>
    /// The events of the daily gifts share the name DAILYREWARD, so the value alone says which gift
    /// it was and whether it was free.
    /// </summary>
    public static void AnalyticsDailyCoinFree() => Named("DAILYREWARD", "DAILYREWARD_COIN_FREE");
    public static void AnalyticsDailyKeyFree() => Named("DAILYREWARD", "DAILYREWARD_KEY_FREE");
    public static void AnalyticsDailyTimerFree() => Named("DAILYREWARD", "DAILYREWARD_TIMER_FREE");
    public static void AnalyticsDailyLifeFree() => Named("DAILYREWARD", "DAILYREWARD_LIFE_FREE");
    /// <summary>
    /// Claiming has its own event, REFERRAL_REWARD; sharing and installing are counted under
    /// REFERRAL.
    /// </summary>
    public static void AnalyticsClaimReward() => Named("REFERRAL_REWARD", "REFERRAL_REWARD_CLAIMED");
    public static void AnalyticsReferralSharedBtn() => Named("REFERRAL", "REFERRAL_SHARED");
    public static void AnalyticsReferralSharedBtnLevelComplete() => Named("REFERRAL", "REFERRAL_SHARED_LEVEL_COMPLETE");
    public static void ReferralShareFirstClick() => Named("REFERRAL", "REFERRAL_FIRST_SHARED");
    public static void ReferralShareFirstClickLevelComplete() => Named("REFERRAL", "REFERRAL_FIRST_SHARED_LEVEL_COMPLETE");
    public static void InstallThroughReferral() => Named("REFERRAL", "INSTALL_THROUGH_REFERRAL");

    /// <summary>
    /// Both arrive as texts and are joined unchecked: "50" and "12" give 50_in_L12.
    /// </summary>
    public static void AnalyticsCoinsSpent(string coins, string level) => Typed("COINS_SPENT", $"{coins}_in_L{level}");
    public static void AnalyticsFullPromotion(string value) => Typed("FULL_PROMOTION", value);

    public static void FullPromotionName(string game)
    {
        // Send would drop the report anyway; the check here also keeps the log line from appearing
        // while reports are off.
        if (UtilityData.analyticsReady != 1) return;
        Log.Info("Promotion_" + game);
        Send("Promotion_" + game, "Promotion", "Promotion_" + game);
    }

    public static void AnalyticsLanguage(string language) => Send("LANGUAGE", "LANGUAGE_SELECTED", language);
    /// <summary>
    /// AnalyticsNewReleaseNEWS writes the same event, but under the common parameter; here the
    /// parameter is the event's own name and the value is the given name.
    /// </summary>
    public static void AnalyticsMoreGamesNews(string name) => Named("NEW_RELEASE_NEWS", name);
    public static void AnalyticsDailyPuzzleCompleted(int number) => Named("DAILY_PUZZLE_COMPLETED", $"DailyPuzzle_{number}");
    /// <summary>
    /// Entry and exit use the same parameter for the game, so only the event tells which of the two
    /// it was.
    /// </summary>
    public static void AnalyticsEarnedCoinPuzzleEntry(string game) => Send("EARNEDCOINGAMEENTRY", "EARNEDCOINGAME_SELECTED", game);
    public static void AnalyticsEarnedCoinPuzzleExit(string game) => Send("EARNEDCOINGAMEEXIT", "EARNEDCOINGAME_SELECTED", game);
    public static void FreeSpinWheelSlot(string reward) => Send("SPIN_WHEEL", "SPIN_WHEEL_REWARD", reward);

    /// <summary>The free gifts taken of each kind, then those taken after an ad.</summary>
    public static void AnalyticsDailyReward(
        int coins, int keys, int timers, int lives, int boughtCoins, int boughtKeys, int boughtTimers, int boughtLives) =>
        Named("DAILYREWARD", $"DAILYREWARD_CoinsFreeStage_{coins}_KeysFreeStage_{keys}_TimerFreeStage_{timers}_LifeFreeStage_{lives}"
            + $"_PurcahseCoin_{boughtCoins}_PurcahseKeys_{boughtKeys}_PurcahseTimer_{boughtTimers}_PurcahseLife_{boughtLives}");

    /// <summary>
    /// The number of ads stands directly before AD: 2 gives DAILYREWARD_COIN_2AD.
    /// </summary>
    public static void AnalyticsDailyCoinAds(int ads) => Named("DAILYREWARD", $"DAILYREWARD_COIN_{ads}AD");
    public static void AnalyticsDailyKeyAds(int ads) => Named("DAILYREWARD", $"DAILYREWARD_KEY_{ads}AD");
    public static void AnalyticsDailyTimerAds(int ads) => Named("DAILYREWARD", $"DAILYREWARD_TIMER_{ads}AD");
    public static void AnalyticsDailyLifeAds(int ads) => Named("DAILYREWARD", $"DAILYREWARD_LIFE_{ads}AD");

    /// <summary>Reports an achievement by its index; those beyond the named ones aren't reported.</summary>
    public static void AddAchievementsAnalytics(int id)
    {
        // Both ends are checked because the index may come from a longer list of achievements:
        // with 40 names, 39 is the last one reported, while 40 and -1 do nothing.
        if (id >= 0 && id < UtilityData.AchievementsNames.Length) Named("ACHIEVEMENTS", UtilityData.AchievementsNames[id]);
    }

    /// <summary>
    /// The number becomes part of a text, not a JSON number: 12 gives ADS_WATCHED_COUNT_12.
    /// </summary>
    public static void AnalyticsAdsCount(int count) => Counted("ADS_WATCHED_COUNT", count);
    public static void AnalyticsDailyRewardCount(int count) => Counted("DAILY_REWARD_COUNT", count);
    public static void AnalyticsReferredCount(int count) => Counted("REFERRED_COUNT", count);
    /// <summary>
    /// Here Counted receives the chapter's number and not a count; chapter 3 gives
    /// CHAPTER_DOWNLOAD_3.
    /// </summary>
    public static void AnalyticsChapterBundleDownload(int chapter) => Counted("CHAPTER_DOWNLOAD", chapter);
    public static void AnalyticsLevelBundleDownload(int level) => Counted("LEVEL_DOWNLOAD", level);
    public static void AnalyticsChapterBundleDelete(int chapter) => Counted("CHAPTER_DELETE", chapter);
    public static void AnalyticsLevelBundleDelete(int level) => Counted("LEVEL_DELETE", level);
    public static void AnalyticsAdNetwork(string network) => Named("ADNETWORK", "ADNETWORK_" + network);

    /// <summary>
    /// The parameter is the same for all events sent this way, so a missing value is filled with
    /// the event's name.
    /// </summary>
    static void Typed(string name, string? value = null) => Send(name, UtilityData.analytics_type, value ?? name);
    /// <summary>
    /// Event and parameter are one and the same text. Changing a name passed in here therefore
    /// changes both in the log.
    /// </summary>
    static void Named(string name, string? value = null) => Send(name, name, value ?? name);
    /// <summary>
    /// The name is repeated before the number, so the value can be read without its event.
    /// </summary>
    static void Counted(string name, int count) => Named(name, $"{name}_{count}");

    /// <summary>
    /// The tuple selects the overload below; this one takes three texts and so doesn't call itself.
    /// The text turns into a JsonNode on the way.
    /// </summary>
    static void Send(string name, string parameter, string value) => Send(name, (parameter, value));

    // A report is never worth a failure of the game: what can't be written is dropped.
    static void Send(string name, params (string, JsonNode)[] parameters)
    {
        // The one gate that all reports pass: any value but 1 drops them without a trace. The
        // callers have built their texts by then, so only the writing is saved.
        if (UtilityData.analyticsReady != 1) return;
        // EventLog appends to a file, which can fail on a full disk or a locked file. Only this
        // call is covered; an exception while a caller builds its texts would still reach the
        // game.
        try { EventLog.Write(name, parameters); }
        catch (Exception) { }
    }
}
