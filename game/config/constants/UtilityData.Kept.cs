/*
 * Adds fixed names, numbers and level tables to the shared UtilityData table, along with links
 * worked out from the settings. The constants and arrays stand alone, while each link is built
 * anew at every read by First or Page, so it follows the current settings and shouldn't be kept
 * from before the content server is known.
 */
namespace UTF;

// The rest of the table: values that no page reads at present.
public static partial class UtilityData
{
    public const string keyPath = "Assets/Scenes/Level/";
    public const string onlinePuzzlePath = "";
    /// <summary>
    /// Ends in a space, so a number can be appended directly: "Level " and 7 give "Level 7".
    /// </summary>
    public const string levelString = "Level ";
    public const string levelSceneName = "LevelScene";
    public const string storeSceneName = "StoreScene";
    public const string settingsPage = "SettingsScene";
    public const string newReleaseGame = "NewReleaseGame";
    public const string audioMixerAddressableKey = "Assets/Old/All Common/Audios/BaseAudioMixer.mixer";
    public const string levelDataFileName = "Level_";
    /// <summary>
    /// The picture links below spell this name out again with its extension, so a rename has to be
    /// made in both places.
    /// </summary>
    public const string Promotion1string = "Promotion1";
    public const string Promotion2string = "Promotion2";
    public const string PromotionPosterstring = "PromotionPoster";
    public const string newreleasePromotionNewsPage = "newreleasePromotionNewsPage.png";
    public const string newreleasePromotion = "newreleasePromotion.png";
    public const string newreleasePromotionPoster = "newreleasePromotionPoster.png";
    public const string offerImageName = "Pongal.png";
    public const string promotionStatus = "1";
    public const string promocodeLink = "";
    public const string leaderBoardIOS = "";
    public const string packageNameForAndroid = "plix.zeza.tollmere";
    public const string packageNameForIos = "plix.zeza.tollmere";
    public const string intertitialAdIdIOS = "";
    public const string rewardedAdIdIOS = "";
    public const string rewardedInterstitialAdIdIOS = "";

    public const int currentFirstLevelForRewardedIntertitial = 76;
    public const int ReferralCoins = 50;
    public const int DAILYPUZZLECOIN = 5;
    public const int DEFAULT_ARRAY_VALUE = 50;
    public const int LAST_CLOUD_SAVE = 32;
    /// <summary>
    /// The values rise by one with each band of five levels in the names, from 2 up to 6.
    /// </summary>
    public const int Level1_5KeyValue = 2;
    public const int Level6_10KeyValue = 3;
    public const int Level11_15KeyValue = 4;
    public const int Level16_20KeyValue = 5;
    public const int Level21_25KeyValue = 6;

    public static readonly string[] allMainMenuSceneNames = ["MainMenu"];
    public static readonly int[] LEVEL_SOLVING_SKIP = [5, 5, 5, 5, 5, 5];
    /// <summary>
    /// Multiples of 5 in rising order, up to 75. As with the other arrays here, readonly protects
    /// only the reference; the elements can still be overwritten.
    /// </summary>
    public static readonly int[] rateUsId = [5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 65, 70, 75];

    /// <summary>First and last levels of the first ten chapters in an older numbering.</summary>
    public static readonly (int First, int Last)[] zezaLevelsCategory =
        [(1, 25), (26, 51), (52, 75), (76, 93), (94, 110), (111, 135), (136, 155), (156, 180), (181, 200), (201, 225)];

    /// <summary>
    /// With no content server set, First puts "first/" after the game's own or the friends' server,
    /// giving that address, then "first/Levels/NewsLink.xml".
    /// </summary>
    public static string NewReleaseGamexml => First("Levels/NewsLink.xml");
    public static string newsNewReleasePromotionNewsPageImglink => First("LocalLevelBundle/Promotion1.png");
    public static string newsNewReleasePromotionlink => First("LocalLevelBundle/Promotion2.png");
    public static string newsNewReleasePromotionPosterlink => First("LocalLevelBundle/PromotionPoster.jpg");
    /// <summary>
    /// Has the same file name as the poster above but lies in another folder, so the two are
    /// separate downloads.
    /// </summary>
    public static string offerImglink => First("common_link/PromotionPoster.jpg");
    public static string linkForPuzzleUpdate => First("Levels/PuzzleUpdate.xml");
    public static string linkForNewReleaseXml => First("Levels/NewsPageNewRelease.xml");
    /// <summary>
    /// Empty while the setting is missing. The bare page, without the query that ReferralLink and
    /// AddFriendsLink append.
    /// </summary>
    public static string dynamicLinkShortenLink => Page("share");
    public static string dynamicLinkPlayStore => Page("store");
    public static string gameUrl => Page("store");
    public static string exploreGameUrl => Page("games");
    /// <summary>
    /// This and the next two read the same setting as moreGamesUrl, so they all give one address.
    /// </summary>
    public static string Game1 => Page("games");
    public static string Game2 => Page("games");
    public static string Game3 => Page("games");
    public static string WhatsAppChannel => Page("whatsApp");
}
