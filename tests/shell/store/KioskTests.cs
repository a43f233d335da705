/*
 * Plays the store page in a scripted game and checks what trades, rewarded posters, the piggy bank
 * and the parcel boxes do to the player's balances. A test writes balances straight into the game
 * data, opens a tab, runs a string of timed steps and then compares the balances with the labels
 * on the page. The two are checked apart because the balance changes first and the counter follows
 * once the coins have flown. KillAndRestart shows what has been saved. The poster server's address
 * sits in shared settings, so tests that blank it to hold a poster back set it again before they
 * wait for one.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using static Orun_Plix.Currency;

namespace Zeza.Tests;

public sealed class KioskTests(ServedGames served) : IClassFixture<ServedGames>, IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for each test case, so a case has its own run, while the served
    /// games are shared through the class fixture.
    /// </summary>
    readonly StoreRun run = new(served);

    /// <summary>
    /// Looked up at each use, since a restart enters the scene again and a page kept from before
    /// would belong to the old one.
    /// </summary>
    StorePage Store => run.Page<StorePage>();

    public void Dispose() => run.Dispose();

    void Open(StorePageID tab)
    {
        Store.OpenStorePage(tab);
        // Lets the opening finish before the first tap, like the "wait 0.4" steps elsewhere.
        run.Play(0.4f);
    }

    [Fact]
    public void It_opens_on_the_asked_tab_and_forgets_that_when_it_closes()
    {
        var closed = PosterRun.Count(Store.OnStoreClosed);
        // The wish for a tab is a static value. The Skip asked for here must be used up by this
        // opening, so that the next one without a wish shows the gold shelf again.
        UtilityData.StorePageID = StorePageID.Skip;
        Store.OpenStorePage();
        run.Do("wait 0.4; see store/skip; see store/hint; see store/video; hidden store/gold; key back; wait 0.4; hidden store");
        Assert.Equal((1, false), (closed(), UtilityData.storePageOpen));

        Store.OpenStorePage();
        // Back is layered: from the converter it returns to the shelf, and only from the shelf
        // does it close the store.
        run.Do("wait 0.4; see store/gold; tap store/scales; wait 0.4; see store/converter; key back; wait 0.4; hidden store/converter; see store; key back; wait 0.4");
        // Opened straight at the converter, Back still leads to a shelf and not out of the store.
        UtilityData.StorePageID = StorePageID.SilverCoin;
        Store.OpenStorePage();
        run.Do("wait 0.4; see store/converter; key back; wait 0.6; hidden store/converter; see store/gold");

        run.Do("tap store/tab-helpers; tap store/close; wait 0.4");
        UtilityData.StorePageID = StorePageID.SilverCoin;
        Store.OpenStorePage();
        run.Do("wait 0.4; key back; wait 0.6; see store/hint"); // the shelf that he had left
    }

    [Fact]
    public void Every_trade_takes_and_gives_its_amounts_and_none_is_made_on_credit()
    {
        // Local names, because a bare Key would not say which of the two key currencies is meant.
        // The rows below stand in the order of the tickets' ids.
        const Currency key = Currency.Key, silverKey = Currency.SilverKey;
        (int Cost, Currency Takes, int Gain, Currency Gives)[] rates =
        [
            (10, Silver, 1, Gold), (100, Silver, 10, Gold), (200, Silver, 23, Gold),
            (500, Silver, 54, Gold), (1000, Silver, 107, Gold), (2000, Silver, 215, Gold),
            (10, silverKey, 1, key), (20, silverKey, 2, key), (50, Silver, 1, key), (100, Silver, 2, key), (10, Gold, 1, key), (20, Gold, 2, key),
            (1, key, 5, Gold), (5, key, 25, Gold), (10, key, 50, Gold), (10, silverKey, 1, key),
        ];
        Open(StorePageID.SilverCoin);
        // Sorted by id so that Zip pairs a ticket with its row. Zip stops silently at the shorter
        // list, hence the count is compared first.
        var tickets = Store.Object.GetInChildren<TradeTicket>(hiddenToo: true).OrderBy(ticket => ticket.Id).ToList();
        Assert.Equal(rates.Length, tickets.Count);
        // Twice the cost less one pays for exactly one trade. At a cost of 10 the player has 19,
        // and after three presses 9 must be left and the gain booked once.
        foreach (var (ticket, (cost, takes, gain, gives)) in tickets.Zip(rates))
        {
            (run.Game.Balance(takes), run.Game.Balance(gives)) = (2 * cost - 1, 0);
            // The balances were written past the page, so it is told to read them again before the
            // presses.
            run.Data.InvokeUIUpdate();
            run.Hammer(ticket.Button);
            Assert.Equal((cost - 1, gain), (run.Game.Balance(takes), run.Game.Balance(gives)));
        }
        // Only the six silver-for-gold rows add up to this: 10 + 100 + 200 + 500 + 1000 + 2000 =
        // 3810. The 50 and 100 silver paid for keys are left out.
        Assert.Equal(3810, run.Game.achievementData.SilverCoinCount); // silver for keys doesn't count
    }

    [Fact]
    public void A_double_click_trades_once_and_a_second_press_trades_again_while_the_first_coins_fly()
    {
        run.Game.KeyCount = 3;
        Open(StorePageID.SilverCoin);
        const string sell = "tap store/converter/KeyConvert1/ticket;";
        // Of the three presses within these 0.2 seconds one counts: 3 keys become 2, and 5 gold
        // come in.
        run.Do($"{sell} {sell} wait 0.2; {sell}");
        Assert.Equal((2, 5), (run.Game.KeyCount, run.Game.GoldCoinCount));
        // Half a second later a press trades again, although the key counter still reads 3 because
        // the first coins are in the air. The closing double press sells the last key, which makes
        // 3 trades and 15 gold.
        run.Do($"wait 0.5; {sell} wait 0.6; text store/t-count-key 3; {sell} {sell}");
        Assert.Equal((0, 15), (run.Game.KeyCount, run.Game.GoldCoinCount));
        // Only when the flights are over do the labels catch up with the balances.
        run.Do("wait 5; text store/t-count-key 0; text store/t-count-gold 15");
    }

    [Fact]
    public void A_trade_is_saved_at_once_and_both_counters_follow_when_it_has_been_told_and_has_flown()
    {
        run.Game.SilverCoinCount = 2000;
        Open(StorePageID.SilverCoin);
        // 3.3 seconds after the press the labels still show the old amounts. The balance has long
        // changed, as the restart below proves.
        run.Do("tap store/converter/ConvertSilverCoin2000/ticket; see store/gold-flight/t-amount; wait 3.3; text store/t-count-silver 2000; text store/t-count-gold 0");
        // Killed before the counters moved, so the amounts found afterwards can only come from a
        // save made at the trade itself.
        run.KillAndRestart();
        Assert.Equal((215, 0), (run.Game.GoldCoinCount, run.Game.SilverCoinCount));
        Assert.True(Achievement.All[45].Reached);

        run.Game.SilverCoinCount = 10;
        Open(StorePageID.SilverCoin);
        // The 215 gold from before the restart plus 1 for 10 silver gives 216, shown within 3.7
        // seconds.
        run.Do("tap store/converter/ConvertSilverCoin10/ticket; wait 3.7; text store/t-count-silver 0; text store/t-count-gold 216");
    }

    [Fact]
    public void Silver_keys_are_chosen_in_tens_as_far_as_they_go()
    {
        // 39 holds three whole tens. Three presses down stop at 10 and three up stop at 30, so the
        // trade takes 30, gives 3 keys and leaves 9.
        run.Game.SilverKeyCount = 39;
        Open(StorePageID.SilverKey);
        var converter = Store.ConverterPage!;
        run.Hammer(converter.SilverKeyConvertMinusButton);
        run.Hammer(converter.SilverKeyConvertPlusButton);
        run.Do("see store/counter-key-silver; tap store/converter/ConvertSilverKey/ticket; wait 4; text store/t-count-key 3");
        // With 9 left the choice falls back to its lowest step of 10, and the counter of silver
        // keys goes away.
        run.Do("text store/converter/ConvertSilverKey/t-cost 10; see store/converter/plus; hidden store/counter-key-silver");
        Assert.Equal(9, run.Game.SilverKeyCount);

        run.Game.SilverKeyCount = 10; // found since, in the same scene
        run.Data.InvokeUIUpdate();
        // Ten would pay for a trade again, yet the counter stays hidden until the scene is entered
        // anew.
        run.Do("hidden store/counter-key-silver");
    }

    [Theory]
    [InlineData("donate", "sharing/giving")]
    [InlineData("borrow", "sharing/asking")]
    public void Also_a_newcomer_finds_the_keys_to_his_friends_and_under_their_page_the_kiosk(string key, string view)
    {
        Open(StorePageID.EarnedCoins);
        // The sharing page opens over the store, so one Back must remove it and leave the store
        // standing with its key in view.
        run.Do($"tap store/{key}; wait 0.5; see {view}; key back; wait 0.5; hidden sharing; see store/{key}");
    }

    [Fact]
    public void Who_signs_in_at_the_kiosk_has_no_more_use_for_that_key()
    {
        Open(StorePageID.EarnedCoins);
        run.Do("tap store/login-key; wait 0.5");
        // The tap has to put some page on top that listens to keys, otherwise the Back below would
        // close the store instead.
        Assert.NotNull(PageKeys.Topmost);
        run.Do("key back; wait 0.5; see store/login");
        // Raised directly in place of a real sign-in. Merely backing out of the login page left
        // the key where it was.
        run.Data.SignInCompleted.Raise();
        run.Do("hidden store/login");
    }

    [Fact]
    public void On_the_scales_lies_what_the_player_has()
    {
        run.Game.KeyCount = 1;
        Open(StorePageID.Coin);
        run.Do("hidden store/pan-silver; see store/pan-key");
        (run.Game.KeyCount, run.Game.SilverCoinCount) = (0, 25);
        run.Data.InvokeUIUpdate();
        // The restart below loads what was saved, and amounts written into the fields by hand need
        // this call to be kept.
        run.Data.SaveGameData();
        // A pan empties as soon as its good is gone, but one for a new good is filled only when
        // the scene starts. So the key leaves at once and the 25 silver are not seen yet.
        run.Do("hidden store/pan-silver; hidden store/pan-key"); // the silver comes with the next scene
        run.KillAndRestart();
        Open(StorePageID.Coin);
        run.Do("see store/pan-silver; hidden store/pan-key");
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
        // Compared with the amount before, so the case holds whatever the player starts with.
        int before = run.Game.Balance(currency);
        run.Watch($"store/{good}");
        // Gold and silver wait on a saucer, and their counter stays put until the player collects.
        // The other goods fly to the counter by themselves.
        if (collected)
        {
            run.Do($"wait 2; text store/t-count-{good} {before}"); // he takes his time
            var saucer = Store.Object.GetInChildren<RewardPanel>().Single();
            // Three presses on the spot must start one flight, and the label below must rise by
            // the amount just once.
            run.Hammer(saucer.CollectButton);
            Assert.NoneTrue(saucer.CollectFrame.Shown, saucer.CollectButton.Usable); // it flies now
        }
        run.Do($"wait 4.5; text store/t-count-{good} {before + amount}; hidden store/gold-reward; hidden store/silver-reward");
        Assert.Equal(before + amount, run.Game.Balance(currency));
    }

    [Fact]
    public void A_poster_pays_what_it_was_asked_for_though_another_good_is_asked_for_under_it()
    {
        Open(StorePageID.Coin);
        run.Do("tap store/gold");
        // The second request has to arrive while the gold poster is up, as that is when it could
        // overwrite the reward on its way.
        run.Until(() => run.Posters.Billboard.IsShowing);
        PosterOrder.AskFor(Store, PosterReward.SilverOnSaucer, () => StorePage.AskStoreSlot(null)); // its test of the line has taken that long
        run.Play(PosterFrame.RewardedSeconds + 0.5f);
        run.Do("see store/gold-reward; hidden store/silver-reward");
        // The 5 gold are in the balance although nobody has collected them: the saucer only shows
        // a reward that is already booked.
        Assert.Equal((5, 0), (run.Game.GoldCoinCount, run.Game.SilverCoinCount));
    }

    [Theory]
    [InlineData("gold", Gold, 5)]
    [InlineData("silver", Silver, 25)]
    public void What_lies_on_the_saucer_survives_a_kill_and_is_not_offered_again(string good, Currency currency, int amount)
    {
        Open(StorePageID.Coin);
        run.Watch($"store/{good}");
        run.Do($"see store/{good}-reward");
        // Killed with the saucer still full. As the amount was booked when the poster paid, it
        // must be there afterwards, and a second saucer would promise it twice.
        run.KillAndRestart();
        Open(StorePageID.Coin);
        run.Do($"hidden store/{good}-reward; text store/t-count-{good} {amount}");
        Assert.Equal(amount, run.Game.Balance(currency));
    }

    [Theory] // the sign, and for how long it turns
    [InlineData("poster-comes", 3)]
    [InlineData("poster-is-near", 1)]
    public void The_sign_that_a_poster_is_on_its_way_covers_nothing(string sign, int seconds)
    {
        Open(StorePageID.Coin);
        // Shown by hand without any request, so that only the sign itself is tested. The tap on
        // the tab has to pass through it.
        run.Thing(sign).Get<Throbber>()!.Show();
        run.Do("tap store/tab-helpers; see store/hint");
        // Half a second before its end the sign is still there, and half a second later it is
        // gone: for 3 seconds that means seen at 2.5.
        run.Play(seconds - 0.5f);
        run.Do($"see {sign}; wait 0.5; hidden {sign}");
    }

    [Theory]
    [InlineData("tap store/tab-helpers", true)]
    [InlineData("tap store/close", false)]
    public void A_late_poster_comes_only_while_the_page_that_wants_it_is_open(string meanwhile, bool comes)
    {
        Open(StorePageID.Coin);
        Settings.Current.Server = ""; // as while the game's own one starts
        // With no server to load from, the request stays open while the player changes tabs or
        // closes the store.
        PosterOrder.AskFor(Store, RewardedAdManager.Instance!.ShowRewardedAdsCor);
        run.Do($"{meanwhile}; wait 0.1");
        Settings.Current.Server = served.Address.ToString();
        // For a closed store the poster loads but isn't shown, so waiting for a showing one alone
        // would not end. Either sign proves that loading is over.
        run.Until(() => run.Posters.Billboard.IsShowing || RewardedAdManager.Instance!.IsRewardedAdAvailable());
        Assert.Equal(comes, run.Posters.Billboard.IsShowing);
    }

    [Fact]
    public void A_key_can_be_asked_for_again_when_its_poster_has_come_or_was_loading_already_or_the_kiosk_was_closed()
    {
        Open(StorePageID.Coin);
        var key = Store.FreeKeyWatchAdButton!;
        Settings.Current.Server = ""; // as while the game's own one starts
        run.Do("tap store/key; wait 0.1");
        // The key is off while its own request waits, and closing the store must free it.
        Assert.False(key.Usable);
        run.Do("tap store/close; wait 0.4");
        Open(StorePageID.Coin);
        Assert.True(key.Usable);

        run.Do("tap store/key; wait 0.1");
        // This time a poster was already being loaded from the first request, and then the press
        // doesn't turn the key off.
        Assert.True(key.Usable);
        Settings.Current.Server = served.Address.ToString();
        run.Until(() => run.Posters.Billboard.IsShowing);
        Store.FreeKeyWatchAd(); // a press that is heard late
        Assert.True(key.Usable);
        run.Play(PosterFrame.RewardedSeconds + 0.5f);

        run.Do("wait 4");
        // The key's next poster must be loaded first. The tap then shows it at once, which the
        // check right after relies on.
        run.Until(() => !RewardedAdManagerKeys.Instance!.IsLoadingAd);
        run.Do("tap store/key"); // the next one is at hand
        Assert.True(run.Posters.Billboard.IsShowing && key.Usable);
    }

    [Fact]
    public void A_second_key_for_gold_is_off_until_its_own_poster_comes()
    {
        Open(StorePageID.Coin);
        var page = Store.secondaryStorePage;
        // The second page gets the gold button as its own, so the button can be followed through a
        // request made in that page's name.
        var key = page.FreeGoldCoinWatchAdButton = new Finder(run.Stage).Thing("store/gold").Get<Button>()!;
        Settings.Current.Server = ""; // as while the game's own one starts
        PosterOrder.AskFor(page, PosterReward.GoldOnSaucer, () => StorePage.AskStoreSlot(key));
        Assert.False(key.Usable);
        Settings.Current.Server = served.Address.ToString();
        run.Until(() => run.Posters.Billboard.IsShowing);
        Assert.True(key.Usable);

        key.Interactable = false;
        // The event that turns buttons on again goes by the reward last asked for. With a hint as
        // that reward, the gold key has to stay off.
        run.Game.RewardedAdID = (int)PosterReward.Hint;
        run.Data.enableAdsBtn.Raise();
        Assert.False(key.Usable);
    }

    [Fact]
    public void A_video_takes_four_posters()
    {
        Open(StorePageID.Video);
        int before = run.Game.VideoCount;
        // The checks stand before the poster, so the first round reads 4 left and "0 of 4", and
        // the last reads 1 left with the video count still unchanged.
        for (int left = 4; left > 0; left--)
        {
            run.Do($"text store/t-video-posters {left}; text store/t-count-video {before}");
            Assert.Equal($"watch posters:\n{4 - left} of 4", Store.VideoPriceText!.Text);
            run.Watch("store/video");
        }
        // The fourth poster pays the video and starts the count again at 4.
        run.Do($"wait 4; text store/t-video-posters 4; text store/t-count-video {before + 1}");
    }

    [Fact]
    public void No_network_a_slow_one_and_no_poster_each_have_their_notice_and_the_button_works_again()
    {
        var notices = run.Page<NetworkNotices>();
        Open(StorePageID.Coin);
        run.Stage.Device.Offline = true;
        // Only the silver button tests the line first and reports a missing network. The key and
        // gold buttons go on to ask for a poster and end at the notice that there is none.
        run.Do("tap store/silver; wait 0.4; see no-internet; hidden poster-comes; key enter; wait 0.4");
        run.Do("tap store/key; wait 0.4; hidden no-internet; hidden poster-comes; tap store/gold"); // these two don't test the line
        run.Until(() => notices.NoAdsAvailablePopUp.Shown);
        run.Do("wait 0.4; hidden no-internet; hidden poster-comes; key back; wait 0.4");
        run.Stage.Device.Offline = false;

        var server = Settings.Current.Server;
        // An address at which nothing should answer while the device counts as online, which leads
        // to the notice of a slow network.
        Settings.Current.Server = "http://127.0.0.1:1/";
        run.Do("tap store/silver");
        run.Until(() => notices.SlowInternetPopUpObj.Shown);
        run.Do("wait 0.4; hidden poster-comes; key back; wait 0.4");
        Settings.Current.Server = server;

        // The feed is answered but holds no posters. The restart makes the game ask it from the
        // beginning.
        run.Posters.Serve("<posters/>");
        run.KillAndRestart();
        Open(StorePageID.Coin);
        run.Do("tap store/silver");
        // Fetched anew, because the notices held above belong to the scene before the restart.
        run.Until(() => run.Page<NetworkNotices>().NoAdsAvailablePopUp.Shown);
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
        // Tiers fill one after another, and the fill is that of the first one still shut. 29 stars
        // open the first tier with 12 and leave 17 of the 18 for the second. A negative count must
        // give an empty bar.
        foreach (var (stars, open, fill) in new[] { (-3, 0, 0), (11, 0, 11 / 12f), (12, 1, 0), (29, 1, 17 / 18f), (104, 4, 29 / 30f) })
        {
            run.Game.TotalStarCount = stars;
            run.Data.InvokeUIUpdate();
            Assert.Equal(open, pig.Tiers.Count(tier => tier.FreeCollectButton.Usable));
            Assert.Equal(fill, pig.Tiers[open].StarFillImage.Fill);
        }
        // Outside the loop, since with the last tier open there is no next one whose fill could be
        // read.
        run.Game.TotalStarCount = 105;
        run.Data.InvokeUIUpdate();
        run.Do("text pig/t-title \"Feed the pig with stars\"; see pig/falling");
        pig.Tiers.ForEach(tier => run.Hammer(tier.FreeCollectButton));
        // Three presses on each tier, yet every gift is counted once.
        Assert.Equal((10 + 6, 1 + 3, 1 + 1), (run.Game.HintCount, run.Game.SkipCount, run.Game.VideoCount));

        run.Do("text pig/t-title \"The pig has given all it had\"; hidden pig/falling"); // no star fills it any more
        run.KillAndRestart();
        run.Do("show pig; wait 0.4; hidden pig/tier-3/take; tap pig/counter-skip; wait 0.4; hidden pig; see store/skip");
    }

    [Theory] // the key, and what it may bring: gold and keys
    [InlineData("box-1", "60 0", "75 0", "0 12", "50 5")]
    [InlineData("box-2", "125 0", "140 0", "0 25", "10 25")]
    [InlineData("box-3", "175 0", "150 10", "0 40", "200 0")]
    [InlineData("gold-75", "75 0")]
    [InlineData("gold-10", "10 0")]
    public void Of_parcels_and_gold_one_thing_a_chapter_is_the_players(string choice, params string[] contents)
    {
        var boxes = run.Page<MysterBoxManager>();
        var closed = PosterRun.Count(boxes.OnClosed);
        Assert.True(boxes.OfferForChapter());
        // Neither Back nor Enter may close the boxes before a choice, so box-2 must still be in
        // view after both.
        run.Do($"wait 0.6; key back; key enter; wait 0.3; see boxes/box-2; tap boxes/{choice}");
        // Presses the buttons that are left, hidden ones too. Any second gift would push the
        // balances out of the listed pairs.
        foreach (var other in boxes.Object.GetInChildren<Button>(hiddenToo: true)) run.Hammer(other);
        run.Do("wait 9; hidden boxes");
        Assert.Contains($"{run.Game.GoldCoinCount} {run.Game.KeyCount}", contents);
        Assert.Equal(1, closed());

        var chapter = run.Game.CurrentLevelCategory;
        run.KillAndRestart();
        // The chapter is set again after the restart, so that the refusal comes from the saved
        // choice and not from a different chapter.
        run.Game.CurrentLevelCategory = chapter;
        Assert.False(run.Page<MysterBoxManager>().OfferForChapter());
        run.Game.CurrentLevelCategory = EnumLevelCategory.Zeza12;
        Assert.True(run.Page<MysterBoxManager>().OfferForChapter());
    }
}
