using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The feed that can change promotions and offers.
public sealed partial class DataManager
{
    const string NoNews = "NewsLisk1 not found in XML";

    /// <summary>Asks the feed; without an answer everything stays as it is.</summary>
    public void DownloadXML() => WebRequest.Get(UtilityData.newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon).Then(request =>
    {
        if (request.Good) ParseXML(request.Text);
        else Log.Error("Failed to download XML file: " + request.Error);
    });

    /// <summary>A feed as plain elements; none, with a line in the log, if it is no XML.</summary>
    public static XDocument? ReadFeed(string xmlText)
    {
        try
        {
            return Feed.Read(xmlText);
        }
        catch (XmlException e)
        {
            Log.Error("The feed can't be read: " + e.Message);
            return null;
        }
    }

    /// <summary>Takes over what the feed tells. What is missing or makes no sense changes nothing.</summary>
    public void ParseXML(string xmlText)
    {
        if (ReadFeed(xmlText) is not { } feed) return;
        if (Text("link", NoNews) is { } link && Links.IsKnownHost(link)) gameData.linkText = UtilityData.defaultPromotionImgUrl = link;
        if (Text("version") is { } version) UtilityData.checkNewReleaseOrBetaRelease = version;
        if (Text("promocode", NoNews) is { } code) gameData.newPromoCode = code;
        if (Number("promocodecoin", "promocodecoin notfound") is { } coins) UtilityData.promocodeCoins = coins;
        if (Number("fullpromotiongameid", "fullpromotion gameid  notfound") is { } game && game != gameData.currentScenarioGameID) BeginPromotion(game);
        if (Number("offerId", "offerid notfound") is { } offer) gameData.offerID = offer;
        SaveGameData();

        string? Text(string name, string? missing = null)
        {
            var text = feed.Descendants(name).FirstOrDefault()?.Value.Trim();
            if (text is null && missing is not null) Log.Info(missing);
            return text;
        }

        int? Number(string name, string missing)
        {
            if (Text(name, missing) is not { } text) return null;
            if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) return number;
            Log.Warn($"{name} in the feed is no number: {text}");
            return null;
        }
    }

    // The pictures are fetched anew for another promoted game.
    void BeginPromotion(int game)
    {
        gameData.currentScenarioGameID = game;
        UtilityData.newDownload = 1;
        ForgetPosters();
        if (gameData.newPromotionIndex == UtilityData.lastPromotionIndex) UtilityClass.FullPromotionReset();
    }
}
