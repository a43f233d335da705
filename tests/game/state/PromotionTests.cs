/*
 * Checks the advertising of other games: which poster is shown and when, what a feed may change,
 * which links it may lead to, and how pictures are kept and fetched again. The tests share one
 * local server through the class fixture, and those that need posters pack the content into its
 * folder first, so none relies on another having run. Requests for pictures answer through
 * callbacks, so the tests play frames until the answer has come.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class PromotionTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void A_poster_of_another_game_hangs_beside_the_pause_sign()
    {
        // Counting goes through the whole sequence, so all packing is over before the game asks
        // the server for anything.
        _ = ContentPacker.Pack(new StageOptions().ContentFolder, served.Content).Count();
        using var run = new GameRun(null, served.Address);
        var data = run.Data;
        var frame = new SceneObject(run.Stage.Scenes.Lasting, "frame").Add<Picture>();
        // Null, when the player hasn't been asked, must count like a refusal: the callback may get
        // only false, and the frame stays empty.
        foreach (bool? unwanted in (bool?[])[null, false])
        {
            UtilityData.UnaskedPosters = unwanted;
            data.UpdateDownloadedFullPromotionImage(frame, Assert.False);
        }
        Assert.Null(frame.Image);

        UtilityData.UnaskedPosters = true;
        (data.gameData.isPlayerInLevel, data.gameData.CurrentLevelCategory) = (1, EnumLevelCategory.Zeza21); // its own poster has its turn, too
        var shown = new List<string>();
        for (var i = 0; i < 6; i++)
        {
            var answered = false;
            run.Do(() => data.UpdateDownloadedFullPromotionImage(frame, good => answered = good));
            // Each request waits for the one before, as the order of the turns is what is checked.
            // The four kinds take turns with their first posters before the second poster of the
            // first kind comes.
            run.PlayUntil(() => answered);
            shown.Add(frame.Image!.Name);
        }
        // The first poster comes before anybody knows that there are others: its turn isn't over.
        Assert.Equal(["LatestGame0.png", "LatestGame0.png", "NewReleaseGame0.png", "RecommendedGame0.png", "TrendingGame0.png", "LatestGame1.png"], shown);

        // The link belongs to the poster shown last, LatestGame1, hence index 1.
        data.RedirectLink();
        Assert.Equal([PromotedGames.Of(FullPromotionType.LatestGame)[1].Link], run.Stage.Device.OpenedLinks);
    }

    [Fact]
    public void Posters_that_are_there_at_a_start_are_dropped_once()
    {
        using var run = new GameRun();
        string posters = Path.Combine(run.DataFolder, "CustomSprites", "fullpromotionImages");
        // The first restart deletes the file and the next two leave it. The mark that this has
        // been done must therefore outlast a killed game.
        foreach (bool stay in (bool[])[false, true, true])
        {
            File.WriteAllText(posters, "posters");
            run.KillAndRestart();
            Assert.Equal(stay, File.Exists(posters));
        }
    }

    /// <summary>
    /// In the second feed the first offerId counts, though it is nested and has spaces around it,
    /// and the later 9 is ignored. In the third, "many" is no number, so the coins stay while the
    /// code and the offer are taken. The fourth lacks its closing tag and changes nothing, not even
    /// by the promo code that is complete. The fifth, with its document type and outside entity,
    /// changes nothing either.
    /// </summary>
    [Theory] // the feed; the promo code, its coins, the promoted game and the offer afterwards
    [InlineData("<news><promocode>LAMP</promocode><promocodecoin>80</promocodecoin><fullpromotiongameid>4</fullpromotiongameid><offerId>2</offerId></news>", "LAMP", 80, 4, 2)]
    [InlineData("<news><a><offerId> 2 </offerId></a><offerId>9</offerId></news>", "OLD", 50, 7, 2)]
    [InlineData("<news><promocode>LAMP</promocode><promocodecoin>many</promocodecoin><offerId>2</offerId></news>", "LAMP", 50, 7, 2)]
    [InlineData("<news><promocode>LAMP</promocode>", "OLD", 50, 7, 1)]
    [InlineData("<!DOCTYPE news [<!ENTITY file SYSTEM 'settings.json'>]><news><promocode>&file;</promocode></news>", "OLD", 50, 7, 1)]
    [InlineData("<html>Bad gateway</html>", "OLD", 50, 7, 1)]
    public void A_feed_changes_only_what_it_tells_well(string feed, string code, int coins, int game, int offer)
    {
        LoggedErrors.Allow("The feed can't be read");
        using var run = new GameRun();
        // The 50 coins that some cases expect aren't set here: they are what the static field
        // holds once a new run has begun.
        var data = run.Data.gameData;
        (data.newPromoCode, data.currentScenarioGameID, data.offerID) = ("OLD", 7, 1);
        (data.newPromotionIndex, data.newPromotionScenarioCompleted) = (UtilityData.lastPromotionIndex, 5);
        run.Data.ParseXML(feed);
        Assert.Equal(game == 7 ? (UtilityData.lastPromotionIndex, 5) : (0, 0), (data.newPromotionIndex, data.newPromotionScenarioCompleted)); // another game begins anew
        Assert.Equal((code, coins, game, offer), (data.newPromoCode, UtilityData.promocodeCoins, data.currentScenarioGameID, data.offerID));
    }

    /// <summary>
    /// The whole host decides, not whether the name occurs in the link. In the second link
    /// store.example is only the user name before the @ and the host is elsewhere.example; in the
    /// third it is part of the path.
    /// </summary>
    [Theory]
    [InlineData("https://store.example/new", true)]
    [InlineData("https://store.example@elsewhere.example/new", false)]
    [InlineData("https://elsewhere.example/store.example", false)]
    [InlineData("file:///etc/passwd", false)]
    public void A_feed_leads_only_to_hosts_that_the_settings_name(string link, bool isTaken)
    {
        using var run = new GameRun();
        File.WriteAllText(Path.Combine(run.DataFolder, "settings.json"), """{ "links": { "store": "https://store.example/zeza" } }""");
        // The settings file is written into a running game's folder, so it takes a restart for its
        // hosts to count.
        run.KillAndRestart();
        run.Data.ParseXML($"<news><link>{link}</link></news>");
        Assert.Equal(isTaken, UtilityData.defaultPromotionImgUrl == link);
        run.Do(PosterWay.FollowNewest);
        Assert.Equal(isTaken, run.Stage.Device.OpenedLinks.Contains(link));
    }

    [Fact]
    public void A_damaged_bundle_of_posters_is_fetched_again_from_the_server_that_has_it()
    {
        LoggedErrors.Expect("Failed to load AssetBundle!");
        LoggedErrors.Allow("Failed to download XML file");
        _ = ContentPacker.Pack(new StageOptions().ContentFolder, served.Content).Count();
        using var run = new GameRun();
        // Nothing is expected to answer at the content server's address, so the posters can come
        // only from the other server.
        File.WriteAllText(Path.Combine(run.DataFolder, "settings.json"), $$"""{ "server": "{{served.Address}}", "contentServer": "http://127.0.0.1:1/" }""");
        run.KillAndRestart();
        var frame = new SceneObject(run.Stage.Scenes.Lasting, "frame").Add<Picture>();
        // Written after the restart, because the first restart of a new folder drops the posters
        // that it finds.
        File.WriteAllText(Path.Combine(run.DataFolder, "CustomSprites", "fullpromotionImages"), "half a fi");
        UtilityData.UnaskedPosters = true;
        var answers = new List<bool>();
        run.Do(() => run.Data.UpdateDownloadedFullPromotionImage(frame, answers.Add));
        run.Do(() => run.Data.UpdateDownloadedFullPromotionImage(frame, answers.Add));
        // The first request meets the broken bundle and must answer false; the second, made
        // without waiting for that answer, must get the fetched one. The pattern wants just these
        // two, in this order.
        run.PlayUntil(() => answers is [false, true]);
    }

    [Fact]
    public void A_feed_that_is_too_long_changes_nothing()
    {
        LoggedErrors.Expect("The feed can't be read");
        using var run = new GameRun();
        // Every tag is closed, so the feed is refused for its size, about 84,000 characters nested
        // 12,000 deep, and not for being malformed.
        run.Data.ParseXML(string.Concat(Enumerable.Repeat("<a>", 12_000)) + "<promocode>DEEP</promocode>" + string.Concat(Enumerable.Repeat("</a>", 12_000)));
        Assert.NotEqual("DEEP", run.Data.gameData.newPromoCode);
    }

    [Fact]
    public void A_picture_that_has_come_once_is_there_without_a_network()
    {
        _ = ContentPacker.Pack(new StageOptions().ContentFolder, served.Content).Count();
        using var run = new GameRun(null, served.Address);
        var pictures = new List<Image?>();
        run.Data.StartRoutine(run.Data.LoadAndSaveAssetBundle("LatestGame0.png", pictures.Add));
        run.PlayUntil(() => pictures.Count == 1);
        // A picture from the bundle is served as a file of its own, so the download gets a real
        // PNG whose size can be compared.
        File.WriteAllBytes(Path.Combine(served.Content, "poster.png"), pictures[0]!.ToPng());
        run.Data.LoadSavedImage("poster.png", served.Address + "first/poster.png", pictures.Add);
        run.PlayUntil(() => pictures.Count == 2);

        // With the file gone from the server, the third picture can come only from what the game
        // has kept.
        File.Delete(Path.Combine(served.Content, "poster.png"));
        UtilityData.newDownload = 0;
        run.Data.LoadSavedImage("poster.png", served.Address + "first/poster.png", pictures.Add);
        Assert.Single(pictures.Select(picture => picture!.Size).Distinct());
        // No frame is played after the last request, so a kept picture must be handed over before
        // the call returns.
        Assert.Equal(3, pictures.Count);
    }
}
