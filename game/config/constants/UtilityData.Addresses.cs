using Zeza;
using Zeza.Engine;
using Zeza.Server;

namespace UTF;

// Where the outside services and the maker's pages are. The settings name the servers; the paths on them are fixed.
public static partial class UtilityData
{
    public static string TimerServerLink => Settings.Current.Server + Timer;
    public static string OwnTimerLink => Settings.Current.OwnServer + Timer;
    const string Timer = "Timer.php?"; // the device's time follows
    public static string apiUrl => Settings.Current.Server + "location"; // where in the world the player is

    // Downloads: each lies on two servers, in this folder of theirs
    public const string Bundles = "quarrytale/";
    public static string LocalizationLevelFilePathPrimary => First(Bundles + "androidassets/languagesheet/" + LOCALIZATION_FILE_NAME);
    public static string LocalizationLevelFilePathAlternative => Alternate(Bundles + "androidassets/languagesheet/" + LOCALIZATION_FILE_NAME);
    public static string CommonShaderOrunPath => First(Bundles + "androidassets/commonassets/");
    public static string CommonShaderAlternativePath => Alternate(Bundles + "commonassets/");
    public static string EaredCoinsPuzzleShaderOrunPath => First(Bundles + "androidassets/earncoingames1/");
    public static string EaredCoinsPuzzleAlternativePath => Alternate(Bundles + "androidassets/earncoingames1/");
    public static string customLoadMiniGameOrun => First(Bundles + "androidassets/earncoingamesnew3/");
    public static string customLoadMiniGameAlternative => Alternate(Bundles + "androidassets/earncoingamesnew3/");

    // News and promotions
    public static string newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon => First("LocalLevelBundle/NewsPageNewRelease.xml");
    public static string linkForUpdatePopUp => First("Levels/exampleTest.xml");
    public static string FullPromotionBundleUrl => First("LocalLevelBundle/fullpromotion");
    public static string bundleURL => First("LocalLevelBundle/fullpromotionImages");
    public static string bundleURL1 => Alternate("LocalLevelBundle/fullpromotionImages");

    // Links that players send each other; a token follows
    public static string ReferralLink => InvitationPage == "" ? Page("share") + "?referrer=" : InvitationPage + "&referrer=";
    public static string AddFriendsLink => Page("share") + "?addfriends=";

    // The server's page that keeps the player's invitation for whoever opens it: for friends who can reach that server, and while the game has no page of its own.
    static string InvitationPage => Page("share").StartsWith("http", StringComparison.Ordinal) || Word.In(ServerOfFriends) == "" ? "" : TrackReferral(ServerOfFriends);
    public static string TrackReferral(string server) => $"{MeetingPlace.PageOf(server)}{Tracking}{Uri.EscapeDataString(Stage.Current.Device.Id)}";
    const string Tracking = "Referral/track_referral.php?invite=";

    /// <summary>What stands before the link of an invitation: the word that lets friends in. Of what is in the link a page can read all.</summary>
    public static string ReferralWord => InvitationPage == "" ? "" : Word.Told(Word.In(ServerOfFriends)) + " ";

    /// <summary>The server that keeps this invitation, which may stand among other words; empty for one that any server takes.</summary>
    public static string ServerOf(string invitation)
    {
        int end = invitation.IndexOf(Tracking, StringComparison.Ordinal), start = end > 0 ? invitation.LastIndexOf("http", end, StringComparison.Ordinal) : -1;
        if (start < 0) return "";
        string before = invitation[..start].TrimEnd().Split(' ', '\n')[^1];
        // Earlier games wrote the word behind the link.
        string word = invitation[end..].Split(' ', '\n')[0].Split('#') is [_, var behind] ? behind : before;
        return MeetingPlace.ServerOf(invitation[start..end], word);
    }

    static string ServerOfFriends =>
        Uri.TryCreate(Settings.Current.Server, UriKind.Absolute, out var server) && !server.IsLoopback ? Settings.Current.Server : Settings.Current.OpenServer;

    // Pages that open in the browser
    public static string rateUsUrl => Page("store");
    public static string moreGamesUrl => Page("games");
    public static string currentFullPromotionLinkCongratualtionPage => Page("games");
    public static string privacyPolicy => Page("privacyPolicy");
    public static string termsAndConditions => Page("termsAndConditions");
    public static string FaceBookLinkText => Page("facebook");
    public static string InstagramLinkText => Page("instagram");
    public static string TwitterLinkText => Page("twitter");
    public static string WhatsAppLinkText => Page("whatsApp");

    /// <summary>Whether players meet anywhere outside the game.</summary>
    public static bool HasCommunity => WhatsAppLinkText + FaceBookLinkText + TwitterLinkText + InstagramLinkText != "";

    // Hosts of the videos that show how a level is played
    public static string walkthroughLink => Page("walkthroughs");
    public static string walkthroughLinkInRussia => Page("walkthroughsInRussia");

    // Key and first block of the cipher for shared links
    public static string key => Settings.Current.TokenKey;
    public static string iv => Settings.Current.TokenKey;

    /// <summary>A path on the first of the two content servers.</summary>
    public static string First(string path) => Base(Settings.Current.ContentServer, "first/") + path;
    /// <summary>The same path on the other one.</summary>
    public static string Alternate(string path) => Base(Settings.Current.AlternateContentServer, "alternate/") + path;
    static string Base(string address, string otherwise) => (address, Settings.Current) switch
    {
        // Where friends meet is somebody's computer: a game that brings a server of its own takes nothing from there, also before it is up.
        ("", { OwnServer: "" } settings) when !OwnServer.IsExpected => settings.Server + otherwise,
        ("", var settings) => settings.OwnServer + otherwise,
        _ => address,
    };

    /// <summary>Whether it is known already where downloads and feeds come from.</summary>
    public static bool KnowsContentServer => First("").Contains("://");

    /// <summary>A link of the settings; empty while it isn't set, and only its path until the server that has the page is known.</summary>
    public static string Page(string name)
    {
        var link = Settings.Current.Links[name];
        return link == "" || link.Contains("://") || !KnowsContentServer ? link : First(link);
    }
}
