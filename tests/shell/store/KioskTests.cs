using Orun_Plix;
using UTF;
using static Orun_Plix.Currency;

namespace Zeza.Tests;

public sealed class KioskTests(ServedGames served) : IClassFixture<ServedGames>, IDisposable
{
    readonly StoreRun run = new(served);

    StorePage Store => run.Page<StorePage>();

    public void Dispose() => run.Dispose();

    void Open(StorePageID tab)
    {
        Store.OpenStorePage(tab);
        run.Play(0.4f);
    }

    [Fact]
    public void It_opens_on_the_asked_tab_and_forgets_that_when_it_closes()
    {
        var closed = PosterRun.Count(Store.OnStoreClosed);
        UtilityData.StorePageID = StorePageID.Skip;
        Store.OpenStorePage();
        run.Do("wait 0.4; see store/skip; see store/hint; see store/video; hidden store/gold; key back; wait 0.4; hidden store");
        Assert.Equal((1, false), (closed(), UtilityData.storePageOpen));

        Store.OpenStorePage();
        run.Do("wait 0.4; see store/gold; tap store/scales; wait 0.4; see store/converter; key back; wait 0.4; hidden store/converter; see store; key back; wait 0.4");
        UtilityData.StorePageID = StorePageID.SilverCoin; // who came only to change has done with the kiosk, too
        Store.OpenStorePage();
        run.Do("wait 0.4; see store/converter; key back; wait 0.6; hidden store");
    }

    [Fact]
    public void Every_trade_takes_and_gives_its_amounts_and_none_is_made_on_credit()
    {
        const Currency key = Currency.Key, silverKey = Currency.SilverKey;
        (int Cost, Currency Takes, int Gain, Currency Gives)[] rates =
        [
            (10, Silver, 1, Gold), (100, Silver, 10, Gold), (200, Silver, 21, Gold),
            (500, Silver, 53, Gold), (1000, Silver, 107, Gold), (2000, Silver, 215, Gold),
            (50, Silver, 1, key), (100, Silver, 2, key), (10, Gold, 1, key), (20, Gold, 2, key),
            (1, key, 5, Gold), (5, key, 25, Gold), (10, key, 50, Gold), (10, silverKey, 1, key),
        ];
        Open(StorePageID.SilverCoin);
        var tickets = Store.Object.GetInChildren<TradeTicket>(hiddenToo: true).OrderBy(ticket => ticket.Id).ToList();
        Assert.Equal(rates.Length, tickets.Count);
        foreach (var (ticket, (cost, takes, gain, gives)) in tickets.Zip(rates))
        {
            (run.Game.Balance(takes), run.Game.Balance(gives)) = (2 * cost - 1, 0);
            run.Data.InvokeUIUpdate();
            run.Hammer(ticket.Button);
            Assert.Equal((cost - 1, gain), (run.Game.Balance(takes), run.Game.Balance(gives)));
        }
        Assert.Equal(3810, run.Game.achievementData.SilverCoinCount); // silver for keys doesn't count
    }

    [Fact]
    public void A_trade_is_saved_before_its_coins_fly_and_counted_after()
    {
        run.Game.SilverCoinCount = 2000;
        Open(StorePageID.SilverCoin);
        run.Do("tap store/converter/ConvertSilverCoin2000/ticket; text store/t-count-silver 0; wait 1; text store/t-count-gold 0");
        run.KillAndRestart();
        Assert.Equal((215, 0), (run.Game.GoldCoinCount, run.Game.SilverCoinCount));
        Assert.True(Achievement.All[45].Reached);
    }

    [Fact]
    public void A_ticket_tells_what_will_be_left_as_the_counters_count_it_and_what_is_missing_when_it_is_tapped()
    {
        (run.Game.GoldCoinCount, run.Game.SilverCoinCount) = (25, 7);
        Open(StorePageID.SilverCoin);
        const string gold = "store/converter/ConvertSilverKeyButton5", silver = "store/converter/ConvertSilverKeyButton3";
        run.Do($"move {gold}/ticket; see {gold}/rest; text {gold}/t-rest \"25 − 10 = 15\"; tap {gold}/ticket; text store/t-count-gold 15; hidden {gold}/rest");
        run.Do("text store/t-count-key 0; wait 2; text store/t-count-key 1; wait 2");
        run.Do($"move {silver}/ticket; hidden {silver}/rest; tap {silver}/ticket; see {silver}/rest; text {silver}/t-rest \"You need 50 and have 7.\"");
        run.Do($"move {gold}/ticket; hidden {silver}/rest; see {gold}/rest; text {gold}/t-rest \"15 − 10 = 5\"");
        Assert.Equal(7, run.Game.SilverCoinCount);
    }

    [Fact]
    public void Silver_keys_are_chosen_in_tens_as_far_as_they_go()
    {
        Open(StorePageID.Coin);
        run.Do("hidden store/counter-key-silver; key back; wait 0.4");
        run.Game.SilverKeyCount = 39; // found since
        Open(StorePageID.SilverKey);
        var converter = Store.ConverterPage!;
        run.Hammer(converter.SilverKeyConvertMinusButton);
        run.Hammer(converter.SilverKeyConvertPlusButton);
        run.Do("see store/counter-key-silver; tap store/converter/ConvertSilverKey/ticket; wait 4; text store/t-count-key 3");
        run.Do("text store/converter/ConvertSilverKey/t-cost 10; text store/t-count-key-silver 9/10");
        Assert.Equal(9, run.Game.SilverKeyCount);
    }

    [Theory] // the good, its tab, whether it waits on a saucer, and what it adds
    [InlineData("gold", StorePageID.Coin, true, Gold, 5)]
    [InlineData("silver", StorePageID.Coin, true, Silver, 25)]
    [InlineData("key", StorePageID.Key, false, Currency.Key, 1)]
    [InlineData("skip", StorePageID.Skip, false, Skip, 1)]
    [InlineData("hint", StorePageID.Hint, false, Hint, 1)]
    public void A_poster_earns_a_good_once(string good, StorePageID tab, bool collected, Currency currency, int amount)
    {
        Open(tab);
        int before = run.Game.Balance(currency);
        run.Watch($"store/{good}");
        if (collected)
        {
            run.Do($"wait 2; text store/t-count-{good} {before}");
            var saucer = Store.Object.GetInChildren<RewardPanel>().Single();
            run.Hammer(saucer.CollectButton);
            Assert.NoneTrue(saucer.CollectFrame.Shown, saucer.CollectButton.Usable); // it flies now
        }
        run.Do($"wait 4; text store/t-count-{good} {before + amount}; hidden store/gold-reward; hidden store/silver-reward");
        Assert.Equal(before + amount, run.Game.Balance(currency));
    }

    [Theory]
    [InlineData("gold", Gold, 5)]
    [InlineData("silver", Silver, 25)]
    public void What_lies_on_the_saucer_survives_a_kill_and_is_not_offered_again(string good, Currency currency, int amount)
    {
        Open(StorePageID.Coin);
        run.Watch($"store/{good}");
        run.Do($"see store/{good}-reward");
        run.KillAndRestart();
        Open(StorePageID.Coin);
        run.Do($"hidden store/{good}-reward; text store/t-count-{good} {amount}");
        Assert.Equal(amount, run.Game.Balance(currency));
    }

    [Fact]
    public void A_video_takes_four_posters()
    {
        Open(StorePageID.Video);
        int before = run.Game.VideoCount;
        for (int left = 4; left > 0; left--)
        {
            run.Do($"text store/t-video-posters {left}; text store/t-count-video {before}");
            Assert.Equal($"watch posters:\n{4 - left} of 4", Store.VideoPriceText!.Text);
            run.Watch("store/video");
        }
        run.Do($"wait 4; text store/t-video-posters 4; text store/t-count-video {before + 1}");
    }

    [Fact]
    public void No_network_a_slow_one_and_no_poster_each_have_their_notice_and_the_button_works_again()
    {
        var notices = run.Page<NetworkNotices>();
        Open(StorePageID.Coin);
        run.Stage.Device.Offline = true;
        run.Do("tap store/gold; wait 0.4; see no-internet; hidden poster-comes; key enter; wait 0.4");
        run.Stage.Device.Offline = false;

        var server = Settings.Current.Server;
        Settings.Current.Server = "http://127.0.0.1:1/";
        run.Do("tap store/silver");
        run.Until(() => notices.SlowInternetPopUpObj.Shown);
        run.Do("wait 0.4; hidden poster-comes; key back; wait 0.4");
        Settings.Current.Server = server;

        run.Posters.Serve("<posters/>");
        run.KillAndRestart();
        Open(StorePageID.Coin);
        run.TapOnline("store/silver", () => run.Page<NetworkNotices>().NoAdsAvailablePopUp.Shown);
        run.Do("wait 0.4; hidden poster-comes; key back; wait 0.4");

        run.Posters.Serve(feed: null);
        run.Watch("store/silver");
        run.Do("see store/silver-reward");
    }

    [Fact]
    public void The_piggy_bank_opens_its_tiers_by_stars_and_pays_each_once()
    {
        var pig = run.Page<PiggyBank>();
        pig.OpenPiggyBank();
        run.Play(0.4f);
        foreach (var (stars, open, fill) in new[] { (-3, 0, 0), (11, 0, 11 / 12f), (12, 1, 0), (29, 1, 17 / 18f), (104, 4, 29 / 30f) })
        {
            run.Game.TotalStarCount = stars;
            run.Data.InvokeUIUpdate();
            Assert.Equal(open, pig.Tiers.Count(tier => tier.FreeCollectButton.Usable));
            Assert.Equal(fill, pig.Tiers[open].StarFillImage.Fill);
        }
        run.Game.TotalStarCount = 105;
        run.Data.InvokeUIUpdate();
        run.Do("text pig/t-title \"Feed the pig with stars\"; see pig/falling");
        pig.Tiers.ForEach(tier => run.Hammer(tier.FreeCollectButton));
        Assert.All(pig.Tiers, tier => Assert.Contains(tier.Signs, sign => sign.Object.Shown)); // what there was stays to be seen
        Assert.Equal((10 + 6, 1 + 3, 1 + 1), (run.Game.HintCount, run.Game.SkipCount, run.Game.VideoCount));

        run.Do("text pig/t-title \"The pig has given all it had\"; hidden pig/falling"); // no star fills it any more
        run.KillAndRestart();
        run.Do("show pig; wait 0.4; hidden pig/tier-3/take; tap pig/counter-skip; wait 0.4; hidden pig; see store/skip");
    }

    [Fact]
    public void One_parcel_a_chapter_opens_pays_and_closes_the_page()
    {
        (int, int)[] contents = [(60, 0), (75, 0), (0, 12), (50, 5), (125, 0), (140, 0), (0, 25), (10, 25), (175, 0), (150, 10), (0, 40), (200, 0)];
        var boxes = run.Page<MysterBoxManager>();
        var closed = PosterRun.Count(boxes.OnClosed);
        Assert.True(boxes.OfferForChapter());
        run.Play(0.4f);
        boxes.Boxes.ForEach(run.Hammer);
        run.Do("wait 9; hidden boxes");
        Assert.Contains((run.Game.GoldCoinCount, run.Game.KeyCount), contents);
        Assert.Equal(1, closed());

        var chapter = run.Game.CurrentLevelCategory;
        run.KillAndRestart();
        run.Game.CurrentLevelCategory = chapter;
        Assert.False(run.Page<MysterBoxManager>().OfferForChapter());
        run.Game.CurrentLevelCategory = EnumLevelCategory.Zeza12;
        Assert.True(run.Page<MysterBoxManager>().OfferForChapter());
    }
}
