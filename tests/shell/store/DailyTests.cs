/*
 * Checks the daily gift with its cabinets and drawers, the wheel with its spins and countdown, and
 * the refill of both on the server's next day. Each test gets its own StoreRun on a server shared
 * by the class, sets the game's records, and plays by steps or by calls to the pages.
 * KillAndRestart shows what has been saved and what the start of the game refills. The waits in
 * the steps matter, because rewards are counted or shown only after their flight, and a moved
 * server clock must be put back for the next test.
 */
using Orun_Plix;
using UTF;

namespace Zeza.Tests;

/// <summary>What comes back every day: the gift and the wheel's spins.</summary>
public sealed class DailyTests(ServedGames served) : IClassFixture<ServedGames>, IDisposable
{
    readonly StoreRun run = new(served);

    FreeSpinWheel Wheel => run.Page<FreeSpinWheel>();

    public void Dispose() => run.Dispose();

    // From a whole day; how much of it is left by now, a busy machine decides.
    void UntilTheCountdownRuns() => run.Until(() => TimeSpan.TryParse(Wheel.SpinOverCountdownText.Text, out var left) && left > TimeSpan.FromHours(20));

    [Theory] // the cabinet, what the player has, and what he has afterwards
    [InlineData("gold", Currency.Gold, 29, 39)]
    [InlineData("gold", Currency.Gold, 30, 35)]
    [InlineData("keys", Currency.Key, 0, 3)]
    [InlineData("keys", Currency.Key, 1, 3)]
    [InlineData("keys", Currency.Key, 5, 6)]
    public void The_first_free_gold_or_key_is_paid_once_and_closes_the_gift_when_it_has_landed(string cabinet, Currency currency, int before, int after)
    {
        // Balance returns a reference, so this writes into the game's own record.
        run.Game.Balance(currency) = before;
        run.Do("show gift; wait 0.6");
        // The name of the currency is parsed as a GiftKind, so Gold and Key must be called the
        // same in both enums. The exact balance checked below shows that the button pays once: 29
        // gold becomes 39, while 30 becomes 35.
        run.Hammer(run.Page<DailyGiftPage>().Cabinets[(int)Enum.Parse<GiftKind>($"{currency}")].FreeClaimButton);
        // The offer is completed at the claim itself, while the page stays until the reward has
        // landed.
        Assert.True(run.Game.DailyGiftOffer.completed);
        run.Do("wait 3; see gift; wait 1; hidden gift");
        Assert.Equal(after, run.Game.Balance(currency));
        run.Do($"show gift; wait 0.6; hidden gift/{cabinet}/free"); // the rest is still there
    }

    [Fact]
    public void Who_takes_both_gold_and_keys_or_neither_stays()
    {
        // Lanterns and skips alone neither complete the offer nor close the page.
        run.Do("show gift; wait 0.6; tap gift/right; tap gift/lanterns/free; tap gift/skips/free; wait 5; see gift");
        Assert.False(run.Game.DailyGiftOffer.completed);
        run.Do("tap gift/left; tap gift/gold/free; tap gift/keys/free; wait 5; see gift");
    }

    [Fact]
    public void All_four_tracks_are_claimed_to_their_last_drawer_also_over_a_restart_and_posters_are_counted_for_good()
    {
        var (hints, skips) = (run.Game.HintCount, run.Game.SkipCount);
        run.Do("show gift; wait 0.6; tap gift/gold/free; tap gift/keys/free; wait 4");
        // Drawers 1 and 2 open after one poster each and drawer 3 after two, so the restart comes
        // with drawer 3 at 1 of 2.
        run.Watch("gift/gold/drawer-1/claim");
        run.Watch("gift/gold/drawer-2/claim");
        run.Watch("gift/gold/drawer-3/claim");
        run.KillAndRestart();
        run.Do("show gift; wait 0.6; hidden gift/gold/free; see gift/gold/drawer-2/claimed; see gift/gold/drawer-4/lock");
        run.Do("text gift/gold/drawer-3/t-watched 1/2");

        // A number that is repeated is a drawer that needs more than one poster. Gold has one left
        // for drawer 3 and three for drawer 4.
        Claim("gold", 3, 4, 4, 4);
        Claim("keys", 1, 2, 3, 3, 4, 4, 4);
        run.Do("tap gift/right; tap gift/lanterns/free; tap gift/skips/free; wait 4");
        Claim("lanterns", 1, 2, 3, 3, 4, 4, 4);
        Claim("skips", 1, 2, 3, 3, 4, 4, 4);
        // The free drawer gave 10 and the first three gave 4, 4 and 5; what remains is the last
        // drawer's 5 to 9.
        Assert.InRange(run.Game.GoldCoinCount - (10 + 4 + 4 + 5), 5, 9);
        Assert.Equal(3 + 4, run.Game.KeyCount);
        // Five each: one from the free drawer and one from each of the four others.
        Assert.Equal((hints + 5, skips + 5), (run.Game.HintCount, run.Game.SkipCount));
        Assert.Equal((3, 4), (run.Game.DailyGiftCoinPurchaseCount, run.Game.DailyGiftKeyPurchaseCount));
        Assert.Equal((4, 4, 0), (run.Game.DailyGiftTimer1PurchaseCount, run.Game.DailyGiftLifePurchaseCount, run.Game.DailyGiftTimer2PurchaseCount));

        void Claim(string cabinet, params int[] drawers) => Array.ForEach(drawers, n => run.Watch($"gift/{cabinet}/drawer-{n}/claim"));
    }

    [Fact]
    public void Keys_that_a_scene_gives_empty_the_next_drawer_and_no_more_than_there_are()
    {
        run.Do("show gift; wait 0.6; see gift/keys/free");
        var page = run.Page<DailyGiftPage>();
        // Pays 5 keys and empties the free drawer without adding that drawer's own keys.
        page.Key5Claim();
        run.Do("hidden gift/keys/free; see gift/keys/drawer-1/claim");
        // Only four drawers are left for five calls. Each call still pays its 10, which makes 55
        // keys, but the count stops at 5.
        for (int i = 0; i < 5; i++) page.Key10Claim();
        run.Do("see gift/keys/drawer-4/claimed");
        Assert.Equal((55, 5), (run.Game.KeyCount, GiftTrack.Of(GiftKind.Key).CollectCount));
    }

    [Theory] // the cabinet, and the least and the most that lies in each of its drawers
    [InlineData(GiftKind.Gold, "4", "4", "5", "5-9")]
    [InlineData(GiftKind.Key, "1", "1", "1", "1")]
    [InlineData(GiftKind.Timer, "30", "30", "45", "60")]
    [InlineData(GiftKind.Life, "3", "3", "5", "7")]
    [InlineData(GiftKind.Hint, "1", "1", "1", "1")]
    [InlineData(GiftKind.Skip, "1", "1", "1", "1")]
    public void Each_drawer_holds_its_amount(GiftKind kind, params string[] amounts)
    {
        Assert.Equal(amounts, GiftTrack.Of(kind).Steps.Select(step =>
        {
            // A fixed amount leaves one value in the set and is written as "4", a drawn one as
            // "5-9". The 400 draws are there so that both ends of the range turn up.
            var drawn = Enumerable.Range(0, 400).Select(_ => step.Draw()).ToHashSet();
            return drawn.Count == 1 ? $"{drawn.Min()}" : $"{drawn.Min()}-{drawn.Max()}";
        }));
    }

    [Fact]
    public void Three_pages_go_round_and_only_the_arrows_turn_them()
    {
        run.Do("show gift; wait 0.6; see gift/gold; see gift/keys; tap gift/left; see gift/next; see gift/gold; hidden gift/keys; see gift/left/free-left");
        run.Do("tap gift/left; see gift/lanterns; see gift/skips; tap gift/right; see gift/next; tap gift/right; see gift/gold; see gift/keys");
        (run.Game.CoinGiftProgress, run.Game.KeyGiftProgress) = (8, 7);
        // The page is opened anew with the progress just set: gold is through with 8, the free
        // drawer and seven posters, and keys are one poster short of it.
        run.Do("hide gift; show gift; wait 0.6");
        // The last poster finishes both cabinets of this page, and still the page must not turn by
        // itself.
        run.Watch("gift/keys/drawer-4/claim");
        run.Do("wait 6; see gift/keys");
    }

    [Fact]
    public void Who_turns_the_page_while_a_reward_is_told_finds_its_tick_when_he_comes_back()
    {
        // The page is turned while the amount is still in flight. On the way back the flight must
        // be gone and the tick must stand, though the flight was never watched to its end.
        run.Do("show gift; wait 0.6; tap gift/gold/free; wait 0.3; see gift/gold/flight/t-amount; tap gift/right; wait 0.3; tap gift/left; wait 0.3");
        run.Do("hidden gift/gold/flight; see gift/gold/free-claimed");
    }

    [Fact]
    public void Time_and_lives_lie_in_their_cabinets_as_soon_as_a_game_takes_them()
    {
        (UtilityData.allTimerState, UtilityData.allLifeLeftSatte) = ([8], [4]);
        // The two states are static and change which cabinets the gift shows, so they are emptied
        // again even when an assertion fails.
        try
        {
            var (seconds, lives) = (run.Game.easyMemoryGameTimeData.timeDuration, run.Game.lifeLeftBallShooterGame.lifeleft);
            run.Do("show gift; wait 0.6; tap gift/right; hidden gift/lanterns; hidden gift/skips; text gift/lives/t-count 0; tap gift/time/free; tap gift/lives/free; wait 4");
            // The free drawers give 45 minutes, kept in seconds, and 5 lives.
            Assert.Equal((seconds + 45 * 60, lives + 5), (run.Game.easyMemoryGameTimeData.timeDuration, run.Game.lifeLeftBallShooterGame.lifeleft));
        }
        finally { (UtilityData.allTimerState, UtilityData.allLifeLeftSatte) = ([], []); }
    }

    [Fact]
    public void Over_a_kiosk_that_opened_after_it_the_wheel_keeps_its_paw_and_its_keys()
    {
        // The store is opened last, yet the back key closes the wheel first, so the wheel has to
        // stay on top.
        run.Do("show wheel; wait 0.4; show store; wait 0.4");
        Assert.Equal(1, Wheel.Cat!.Alpha);
        run.Do("key back; wait 0.4; hidden wheel; see store");
    }

    [Fact]
    public void The_paw_points_at_what_is_paid()
    {
        // Eight spins follow, one for each angle, so 9 are enough to get through without a poster.
        run.Game.FreeSpinCount = 9;
        run.Do("show wheel; wait 0.4");
        foreach (var (angle, coins) in new[] { (315, 20), (360, 2), (270, 5), (225, 3), (180, 30), (135, 8), (90, 6), (45, 4) })
        {
            int before = run.Game.GoldCoinCount;
            Wheel.SpinTo(angle);
            // The back key in the middle of the turn must not close the wheel. After 4.1 seconds
            // in all the coins have been paid.
            run.Do("wait 2; key back; wait 2.1; see wheel");
            Assert.Equal(before + coins, run.Game.GoldCoinCount);
            // The number with the greatest Y is the one at the top of the wheel. It must name the
            // coins paid and stand above the wheel's middle, within 3 units.
            var topmost = Wheel.FreeSpintexts.MaxBy(number => number.Object.CanvasAt.Y)!;
            Assert.Equal($"{coins}", topmost.Text);
            Assert.Equal(Wheel.Wheel.CanvasAt.X, topmost.Object.CanvasAt.X, tolerance: 3f);
        }
    }

    [Fact]
    public void After_the_last_spin_only_a_poster_or_the_servers_next_day_gives_another()
    {
        run.Game.FreeSpinCount = 1;
        run.Game.FreeSpinTimeSpan.Moment = new DateTime(2020, 1, 1); // left from a wait that a start of the game has ended
        run.Do("show wheel; wait 0.4");
        run.Stage.Device.Offline = true;
        // Without a connection the spin is refused and not used up.
        run.Do("tap wheel/spin; wait 5; see no-internet; key back; wait 0.4; text wheel/t-spin \"Spin 1\"");
        run.Stage.Device.Offline = false;

        Wheel.SpinTo(360);
        run.Play(4.1f);
        // Pressed while the coins of the last spin are still on their way: this must not start
        // another turn, and the gold stays at the 2 that angle 360 pays.
        run.Hammer(Wheel.SpinWheelButton);
        run.Do("text wheel/t-spin \"Spin 1\"; hidden wheel/countdown; wait 3.6; text wheel/t-spin \"Spin 0\""); // told when the coins have landed
        UntilTheCountdownRuns();
        Assert.Equal((2, 0), (run.Game.GoldCoinCount, run.Game.FreeSpinCount));

        run.Stage.PlayUntilSent(); // the time is asked for twice
        // Read only when nothing is left to send, since a later answer about the time could still
        // change it.
        var stamp = run.Game.FreeSpinTimeSpan.Moment;
        run.Watch("wheel/watch");
        run.KillAndRestart();
        run.Do("show wheel; wait 0.4; hidden wheel/watch");
        // The poster's spin is used once. It raises the wheel's count to 2 but must leave the
        // stamp alone, or each poster would put off the next day's spins.
        run.Hammer(Wheel.SpinBtn);
        run.Do("hidden wheel/earned; wait 8; see wheel/watch; hidden wheel/earned");
        UntilTheCountdownRuns();
        Assert.Equal((2, stamp), (run.Game.achievementData.FreeSpinWheelCount, run.Game.FreeSpinTimeSpan.Moment));

        run.Watch("wheel/watch");
        run.Do("hide wheel");
        // Moves the start of the wait a day back, so that opening the wheel again finds it over.
        // The five new spins are added to the one from the poster.
        run.Game.FreeSpinTimeSpan.Moment = stamp.AddDays(-1);
        run.Do("show wheel");
        run.Until(() => run.Game.FreeSpinCount == 5 + 1);
        run.Do("hidden wheel/countdown; text wheel/t-spin \"Spin 6\"");
    }

    [Fact]
    public void The_servers_next_day_refills_gift_and_wheel_at_the_start_and_the_devices_does_not()
    {
        run.Do("show gift; wait 0.6; tap gift/gold/free");
        run.Game.FreeSpinCount = 0;
        // Saved by hand, because the 0 was written straight into the record and has to outlive the
        // restart.
        run.Data.SaveGameData();
        foreach (int days in new[] { 3, -3, 0 })
        {
            // The device's clock is put three days ahead, then three days back, and neither may
            // refill anything. The last value, 0, sets it right before the server's day is moved.
            run.Posters.DeviceAhead = TimeSpan.FromDays(days);
            run.KillAndRestart();
            run.Do("show wheel");
            // The countdown runs only when the server's time has come, so the assertion does not
            // pass merely by being early.
            UntilTheCountdownRuns();
            Assert.Equal((true, 0), (run.Game.DailyGiftOffer.completed, run.Game.FreeSpinCount));
        }

        served.Server.Clock.Offset = TimeSpan.FromDays(1);
        try { run.KillAndRestart(); }
        finally { served.Server.Clock.Offset = TimeSpan.Zero; }
        Assert.Equal((false, 5), (run.Game.DailyGiftOffer.completed, run.Game.FreeSpinCount));
        run.Do("show gift; see gift/gold/free");
    }

    [Fact]
    public void Who_plays_without_his_host_turns_the_wheel_by_his_own_clock()
    {
        OwnServer.Announce();
        (Settings.Current.OwnServer, Settings.Current.Server) = ($"{served.Address}", "http://127.0.0.9:9/");
        run.Game.FreeSpinCount = 1;
        // It starts at false so that the body runs at least once. Each pass clears the answer and
        // asks again, and the wait in the loop's last part holds until the callback has spoken;
        // only a true ends it.
        for (bool? opened = false; opened == false; run.Until(() => opened is not null)) // a busy machine may be found slow
        {
            opened = null;
            run.Stage.Post(() => Wheel.OpenFreeSpinWheelCallBack(good => opened = good));
        }
        Wheel.SpinTo(360);
        run.Play(4.1f);
        UntilTheCountdownRuns();
    }

    [Fact]
    public void Without_the_servers_clock_the_countdown_says_so_and_tries_again()
    {
        LoggedErrors.Allow("Timer.php");
        (run.Game.FreeSpinCount, run.Stage.Device.Offline) = (0, true);
        // With no spins left the wheel needs the time for its countdown and, being offline, shows
        // that there is no answer.
        run.Do("show wheel; wait 6; see wheel/t-no-answer");
        run.Stage.Device.Offline = false;
        // The wheel is not opened again: it has to ask for the time once more by itself, and the
        // notice must go when the countdown runs.
        run.Play(4);
        UntilTheCountdownRuns();
        run.Do("hidden wheel/t-no-answer");
    }
}
