/*
 * Plays through posters that the player asks for, from the press to the reward. A test starts a
 * PosterRun, has one of the ad managers show a poster, often through Ask or Watch, and compares
 * the record, the Billboard's count and counters hung on the game's events. Rewards fall due at a
 * poster's end, about eight seconds in, so the seconds played decide what may have been paid. The
 * tests share one server; each PosterRun puts its feed and bundle in order when created, so a test
 * can spoil them only afterwards.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using static Zeza.Tests.PosterRun;

namespace Zeza.Tests;

public sealed class RewardedPosterTests(ServedGames served) : IClassFixture<ServedGames>
{
    const int Skip = 2, Silver = 6, EarnedCoins = 16;
    const string AllNetworks = """, "disabledNetworks": { "third": false, "mediation": false, "fifth": false }""";

    /// <summary>
    /// The manager is looked up when the delegate runs, not when it is handed over, so a press
    /// reaches the instance of that moment.
    /// </summary>
    static void AskDefault() => RewardedAdManager.Instance!.ShowRewardedAdsCor();
    static void AskKeys() => RewardedAdManagerKeys.Instance!.ShowRewardedAdsCor();
    static void AskStore() => RewardedIntertitialAds.Instance!.ShowRewardedIntertitialAdsCorForStore();

    [Fact]
    public void The_first_press_shows_a_poster_that_pays_once_at_its_end_and_for_good()
    {
        using var run = new PosterRun(served);
        var skips = run.Data.gameData.SkipCount;
        run.Ask(Skip, () => { AskDefault(); AskDefault(); });
        AskDefault();
        run.Play(7.8f);
        Assert.Equal(skips, run.Data.gameData.SkipCount);
        // 7.8 seconds were too few for the reward and 8.05 are enough, so it falls due in between.
        // ShownCount then proves that three presses, two before the poster came and one during it,
        // gave a single poster.
        run.Play(0.25f);
        Assert.Equal((false, false), (run.Billboard.IsShowing, RewardedAdManager.Instance!.IsShowingAd));
        Assert.Equal(1, run.Billboard.ShownCount);

        // The restart reads the same data folder, so the skip is there only if it had been saved
        // by the time the stage was killed.
        run.KillAndRestart();
        Assert.Equal((skips + 1, 1), (run.Data.gameData.SkipCount, run.Data.gameData.adsWatchedCount));
    }

    [Fact]
    public void Leaving_early_asks_first_and_pays_nothing()
    {
        using var run = new PosterRun(served);
        var (paid, closed) = (Count(run.Data.OnFreeSilverCoinWatchedAd), Count(run.Data.RewardedIntertitialAdsClosed));
        run.Ask(Silver, AskStore);
        // The ten seconds with the question open are longer than the poster, yet it must still be
        // there: it stands still meanwhile. Back closes only the question, the close key brings it
        // again, and leaving then ends the poster after a few seconds of play.
        run.Steps("wait 1; key back; wait 10; see leave-poster; key back; wait 1; hidden leave-poster; tap close-poster; wait 0.5; tap leave-poster; wait 10");
        Assert.Equal((0, 1, false), (paid(), closed(), run.Billboard.IsShowing));
        Assert.Null(PageKeys.Topmost); // Escape has opened nothing else
    }

    [Theory]
    [InlineData("default")]
    [InlineData("keys")]
    [InlineData("store")]
    public void Whichever_slot_shows_it_a_poster_puts_into_the_purse_what_was_asked_for_and_nothing_else(string slot)
    {
        using var run = new PosterRun(served);
        var (record, shown) = (run.Data.gameData, new List<string>());
        record.VideoCountAdsWatchCount = 1; // the last of four
        (int Reward, Currency Of, int Amount)[] wishes =
        [
            (0, Currency.Gold, 0), (1, Currency.Hint, 1), (2, Currency.Skip, 1), (3, Currency.Video, 1), (4, Currency.Key, 1),
            (12, Currency.Gold, 5), (13, Currency.Gold, 5), (14, Currency.Gold, 5), (15, Currency.Gold, 5), // towards a skip
        ];
        foreach (var (reward, of, amount) in wishes)
        {
            // The whole purse is compared, so a wish for a hint fails also if a skip comes along
            // with it. Reward 0 adds nothing and must leave each balance as it was.
            var expected = Purse();
            expected[of] += amount;
            run.Until(() => !RewardedAdManager.Instance!.IsLoadingAd && !RewardedAdManagerKeys.Instance!.IsLoadingAd && !RewardedIntertitialAds.Instance!.IsLoadingAd);
            run.Ask(reward, slot switch { "default" => AskDefault, "keys" => AskKeys, _ => AskStore });
            shown.Add(run.OnScreen);
            run.Play(8.1f);
            Assert.Equal(expected, Purse());
        }
        // Pairs each poster with the one after it: nine wishes give eight pairs, and a, b, a would
        // pass where a, a would not.
        Assert.All(shown.Zip(shown.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));

        Dictionary<Currency, int> Purse() => Enum.GetValues<Currency>().ToDictionary(of => of, of => record.Balance(of));
    }

    [Theory]
    [InlineData("empty feed")]
    [InlineData("nothing playable")]
    [InlineData("no feed")]
    [InlineData("name that leaves the bundle")]
    [InlineData("poster that the bundle lacks")]
    [InlineData("spoiled bundle")]
    [InlineData("offline")]
    public void Without_a_poster_the_page_is_told_and_the_next_press_works(string trouble)
    {
        LoggedErrors.Allow("offline");
        using var run = new PosterRun(served);
        run.Serve(trouble switch
        {
            "empty feed" => "<posters/>",
            "nothing playable" => "<posters><poster name='clock' shows='Zeza_9999'/><poster name='door' shows='Zeza_396' kinds='Banner'/></posters>",
            "no feed" => "Welcome to our hotel",
            "name that leaves the bundle" => "<posters><poster name='../posters/clock' shows='Zeza_396'/></posters>",
            "poster that the bundle lacks" => "<posters><poster name='gone' shows='Zeza_396'/></posters>",
            _ => null,
        });
        // Serve packs the bundle anew, so spoiling it any earlier would be undone.
        if (trouble == "spoiled bundle") File.WriteAllText(run.BundleFile, "no bundle");
        run.Stage.Device.Offline = trouble == "offline";
        var (told, paid, enabled) = (Count(run.Data.NoAdsAvailable), Count(run.Data.OnFreeSilverCoinWatchedAd), Count(run.Data.enableAdsBtn));

        // Not done through Ask, which would wait for a poster to show.
        run.Data.gameData.RewardedAdID = Silver;
        AskStore();
        run.Until(() => told() > 0);
        Assert.Equal((1, 0, true, 0), (told(), paid(), enabled() > 0, run.Billboard.ShownCount));

        // Mends feed and bundle alike. The count of notices must then stay at 1, as the second
        // press finds its poster.
        run.Serve(feed: null);
        run.Stage.Device.Offline = false;
        run.Watch(Silver, AskStore);
        Assert.Equal((1, 1), (told(), paid()));
    }

    [Theory]
    [InlineData("too late", 1)]
    [InlineData("another scene", 0)]
    public void A_poster_that_comes_when_nobody_waits_is_held_for_the_next_press(string why, int notices)
    {
        using var run = new PosterRun(served);
        var (told, doubled, manager) = (Count(run.Data.NoAdsAvailable), Count(run.Data.RewardedIntertitialAdsDoubleEvent), RewardedIntertitialAds.Instance!);
        Settings.Current.Server = ""; // as while the game's own one starts
        manager.ShowRewardedIntertitialAdsCorForDouble();
        // Once the scene has changed nobody is left to be told, hence no notice; a player who
        // stayed is told once within the five seconds.
        if (why == "another scene") run.OpenEmptyScene();
        run.Play(5);
        Assert.Equal(notices, told());

        Settings.Current.Server = served.Address.ToString();
        run.Until(manager.IsRewardedInterstitialAdAvailable);
        Assert.False(run.Billboard.IsShowing);
        // No frame is played between this press and the check, so the poster must already have
        // been loaded and held. The two presses bring one doubling.
        manager.ShowRewardedIntertitialAdsCorForDouble();
        Assert.True(run.Billboard.IsShowing);
        run.Play(8.1f);
        Assert.Equal(1, doubled());
    }

    [Fact]
    public void Help_in_a_level_comes_at_once_or_at_the_next_press_but_never_over_the_play()
    {
        using var run = new PosterRun(served);
        var (told, moves, manager) = (Count(run.Data.NoAdsAvailable), Count(run.Data.OnPuzzleOutOfMovesWatchAds), RewardedAdManager.Instance!);
        run.Data.gameData.RewardedAdID = 10;
        manager.ShowRewardedAdsCorLevels();
        run.Until(manager.IsRewardedAdAvailable);
        run.Play(0.2f);
        Assert.Equal((1, 0), (told(), run.Billboard.ShownCount));
        run.Watch(10, manager.ShowRewardedAdsCorLevels);
        Assert.Equal((1, 1), (told(), moves()));
    }

    [Fact]
    public void A_late_poster_pays_what_was_asked_for()
    {
        using var run = new PosterRun(served);
        var (doubled, silver) = (Count(run.Data.RewardedIntertitialAdsDoubleEvent), Count(run.Data.OnFreeSilverCoinWatchedAd));
        UtilityData.storePageOpen = true;
        // Watch sets the wish to silver and the store counts as open, but the reward must follow
        // the method that is called, here the doubling.
        run.Watch(Silver, RewardedIntertitialAds.Instance!.ShowRewardedIntertitialAdsCorForDouble);
        Assert.Equal((1, 0), (doubled(), silver()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_networks_together_give_one_poster_and_one_reward(bool inRussia)
    {
        using var run = new PosterRun(served, AllNetworks);
        // Set only after the run has begun, as Begin puts it to false.
        run.Data.gameData.isInRussia = inRussia;
        var (paid, told) = (Count(run.Data.GiveEarnedCoinsRewardWatchAds), Count(run.Data.NoAdsAvailable));
        // First none or one of them holds a poster, then several.
        for (var press = 1; press <= 3; press++)
        {
            run.Ask(EarnedCoins, () =>
            {
                AskStore();
                IronSourceRewardedAdsManager.Instance!.ShowRewarded();
                AskDefault();
                RewardedAdsSecondNetwork.Instance!.ShowAd();
                HuaweiAdsManager.Instance!.ShowRewardedAd();
            });
            // The game's clock must stand still under the poster. Fourteen seconds in all leave
            // room for a second poster to start once the first has ended, so the counts would give
            // it away.
            var before = run.Stage.Time.Now;
            run.Play(7);
            Assert.Equal(before, run.Stage.Time.Now);
            run.Play(7);
            Assert.Equal((press, press, 0), (run.Billboard.ShownCount, paid(), told()));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void The_game_goes_on_as_the_poster_found_it(float scale)
    {
        using var run = new PosterRun(served);
        // With the game already halted, the end of the poster must not set it going: the delta
        // stays 0 instead of Clock.Frame.
        if (scale == 0) run.Data.PassGame(run.Billboard);
        run.Watch(Skip, AskDefault);
        Assert.Equal(scale * Clock.Frame, run.Stage.Time.Delta);
    }

    [Fact]
    public void A_poster_waits_while_the_player_looks_elsewhere()
    {
        using var run = new PosterRun(served);
        var skips = run.Data.gameData.SkipCount;
        run.Ask(Skip, AskKeys);
        run.Stage.Focus(false);
        // Far longer than a poster, but its time doesn't run without focus. Nothing of it had been
        // played before, so it needs its full length afterwards.
        run.Play(20);
        Assert.Equal(skips, run.Data.gameData.SkipCount);
        run.Stage.Focus(true);
        run.Play(8.1f);
        Assert.Equal((skips + 1, false, Clock.Frame), (run.Data.gameData.SkipCount, run.Data.canvasObj!.Shown, run.Stage.Time.Delta));
    }

    [Fact]
    public void No_poster_advertises_the_story_that_the_player_has_begun_unless_there_is_no_other()
    {
        using var run = new PosterRun(served);
        run.Serve("""<posters><poster name="telephone" shows="Zeza_396"/><poster name="tags" shows="Zeza_EarnedCoins_P1"/><poster name="lake" shows="Zeza_399"/></posters>""");
        run.Watch(0, AskDefault);
        // With a level of Zeza21 completed, telephone and lake are expected to drop out. Only tags
        // is left, and it comes three times running although posters otherwise change from one to
        // the next.
        run.Data.levelData[EnumLevelCategory.Zeza21].LevelCompleted[0] = UtilityData.COMPLETED_STATE;
        for (int i = 0; i < 3; i++)
        {
            run.Ask(0, AskDefault);
            Assert.Equal("poster-tags", run.OnScreen);
            run.Play(8.1f);
        }
    }

    [Fact]
    public void Every_poster_of_the_feed_plays_to_its_end_with_its_texts()
    {
        using var run = new PosterRun(served);
        var feed = Feed.Read(File.ReadAllText(Path.Combine(served.Content, PosterFeed.Path)));
        foreach (var poster in feed.Descendants("poster")) poster.SetAttributeValue("shows", "Zeza_396");
        run.Serve(feed.ToString());
        var seen = new HashSet<string>();
        foreach (var _ in feed.Descendants("poster"))
        {
            run.Ask(0, AskDefault);
            var (frame, poster) = (run.Stage.Find.First<PosterFrame>()!, run.Stage.Find.First<Poster>()!);
            // A text equal to its key has not been translated. Add is false for a poster seen
            // before, so as many presses as there are posters must show each of them once.
            Assert.True(frame.Title.Text != poster.TitleKey && frame.Line.Text != poster.LineKey && seen.Add(run.OnScreen), run.OnScreen);
            run.Play(8.1f);
        }
    }
}
