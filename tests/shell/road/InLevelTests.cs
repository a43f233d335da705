/*
 * Checks what happens around a level while it is open: its settings page, clocks, counters,
 * rewards, questions and the ways out. Nearly every test gets its player from InLevel, which
 * stands in level 399, and changes the record or the running challenge beforehand where the level
 * has to open with it. Level 399 is entry 3 in the chapter's lists. A kill and restart in the
 * middle of a test shows what had been saved by then, since nothing in memory outlives it.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public sealed class InLevelTests(Depot depot)
{
    const string OpenSettings = "tap hud/settings; wait 0.5";

    Traveller InLevel(Action<Traveller>? before = null)
    {
        var player = new Traveller(depot);
        // Runs before the level is entered, so that the shell and its counters are built from the
        // changed values.
        before?.Invoke(player);
        player.Enter(399);
        return player;
    }

    static float Clock(Traveller player) => player.Stage.Find.First<TimerManager>()!.Timer;

    [Fact]
    public void The_settings_are_the_players_own_and_every_page_tells_the_level_that_it_has_closed()
    {
        using var player = InLevel();
        int stopped = 0;
        // The handlers set a state and don't count, so it tells which call came last: 1 while a
        // page covers the level, 0 once the level has been told to go on.
        player.Shell.ZezaGameManager.OnSolvingStop.Add(() => stopped = 1);
        player.Shell.ZezaGameManager.OnSolvingContinue.Add(() => stopped = 0);
        player.Do($"{OpenSettings}; tap radio/voice; tap radio/ask; tap radio/music");
        Assert.Equal(1, stopped);
        player.Do("key back; wait 0.5; hidden radio");
        Assert.Equal(0, stopped);

        player.Do("tap hud/gold; wait 0.5");
        Assert.Equal((true, 1), (player.Shell.StorePage.Object.Shown, stopped));
        player.Do(player.Shell.StorePage.CloseStorePage);
        player.Do("wait 0.5; hidden hud/video");
        Assert.Equal(0, stopped);

        // No step saves in between, so closing the page must have been enough to write the
        // settings.
        player.KillAndRestart();
        Assert.NoneTrue(player.Record.IsVoiceOverOn, player.Record.NeedHintConfirmation);
        Assert.InRange(player.Record.MusicVolume, 0.45f, 0.55f); // the slider's middle
    }

    [Theory] // what lies over the level
    [InlineData("key back; wait question")]
    [InlineData(OpenSettings)]
    [InlineData("tap hud/gold; wait 0.5")]
    public void The_clocks_run_until_the_player_leaves_the_window(string page)
    {
        using var player = InLevel(player =>
        {
            (player.Record.IsFreeForNow, player.Record.PackTimer) = (true, 3600);
            (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge) = (true, new ChallengeFriends { TargetTimer = 500 });
        });
        // The pack's timer runs down and the other two run up; taken from 3600, it grows like
        // them, and 3595 left counts as 5.
        float[] Clocks() => [Clock(player), player.Shell.ChallengeTime, 3600 - player.Record.PackTimer];
        player.Do(page);
        var before = Clocks();
        player.Do("wait 5");
        var then = Clocks();
        // Each pair holds the later value first. All three clocks must have gained the same five
        // seconds, whatever page lies over the level.
        Assert.All(then.Zip(before), pair => Assert.InRange(pair.First - pair.Second, 4.9f, 5.1f));

        // Takes the place of leaving the window. After it the values must be exactly equal, so not
        // even one more frame may be counted.
        player.Do(player.Data.CallIfGamePaused);
        then = Clocks();
        player.Do("wait 5");
        Assert.Equal(then, Clocks());
    }

    [Fact]
    public void Escape_asks_whether_to_leave_also_in_a_cut_scene()
    {
        using var player = InLevel();
        // The Blocker on a new object makes the level behave as in a cut scene, and the key must
        // get through all the same.
        new SceneObject(player.Stage.Scenes.Main!, "story").Add<Blocker>();
        player.Do("wait 1; key back; wait question");
    }

    [Fact]
    public void Who_leaves_is_told_if_nothing_can_be_saved()
    {
        using var player = InLevel();
        var place = Path.Combine(player.Stage.Options.DataFolder, "GameData.json.new");
        // A save may be under way, and CreateDirectory throws where a file has that name. The
        // folder then stands where the next save wants to write.
        player.Until(() => !File.Exists(place));
        Directory.CreateDirectory(place);
        LoggedErrors.Expect("Failed To Save");
        player.Do(player.Data.SaveGameData);
        player.Do("wait 5; key back; wait question");
        Assert.Equal(LocalizationManager.Localize("Save_Failed"), player.TextOf("t-question-alone")); // and not that all will stay as it is

        Directory.Delete(place);
        // The first key closes the question that is still open, and the second asks anew. A save
        // has worked again by then, so the usual text is back.
        player.Do("wait 2; key back; wait 2.5; key back; wait question");
        Assert.Equal(LocalizationManager.Localize("PopUp_Quit_Level"), player.TextOf("t-question-alone"));
    }

    [Theory] // the way out, and whether the menu is asked for the map
    [InlineData("tap radio/key-home", false)]
    [InlineData("tap radio/key-map", true)]
    [InlineData("open NewMainMenu", false)]
    public void Every_way_out_keeps_the_clock(string way, bool toMap)
    {
        using var player = InLevel();
        // Looks at the moment of leaving, when mainMenuId holds the wish for the menu: 1 opens the
        // map, 0 doesn't.
        player.Shell.ZezaGameManager.OnHome.Add(() => Assert.Equal(toMap ? 1 : 0, UtilityData.mainMenuId));
        player.Do($"wait 20; {OpenSettings}; {way}");
        player.UntilIn(UtilityData.newMainMenu);
        player.KillAndRestart();
        player.Enter(399);
        // The twenty seconds must come back after the kill, so the way out has written them. The
        // upper bound leaves room for the steps but not for time counted twice.
        Assert.InRange(Clock(player), 20, 25);
    }

    [Fact]
    public void Reset_begins_the_level_anew()
    {
        using var player = InLevel();
        // The level comes back under the same name, so only the scene object itself tells the new
        // one from the old.
        var before = player.Stage.Scenes.Main;
        player.Do($"wait 70; {OpenSettings}; tap radio/key-reset; wait 0.4; tap popups/no; wait 0.4");
        // The "no" must leave the clock running on from seventy seconds; only the "yes" below
        // brings it back to zero.
        Assert.InRange(Clock(player), 70, 75);
        player.Do("tap radio/key-reset; wait 0.4; tap popups/yes");
        player.Until(() => player.Stage.Scenes.Main != before);
        Assert.Equal("Zeza_399", player.Stage.Scenes.Main!.Name);
        Assert.InRange(Clock(player), 0, 1);
    }

    [Fact]
    public void Reload_fetches_bundle_and_texts_anew_but_deletes_nothing_offline()
    {
        using var player = InLevel();
        // Changes what the server gives, so that the words on the screen tell whether the copy on
        // the disk or a fresh one is shown.
        depot.Serve(399, "newer");
        try
        {
            player.Stage.Device.Offline = true;
            player.Do($"{OpenSettings}; tap radio/key-reload; wait 0.5; see no-internet; scene Zeza_399");
            Assert.True(DownloadedLevels.IsHere(399));

            player.Stage.Device.Offline = false;
            player.Do("key back; wait 0.5; tap radio/key-reload; scene ReloadAssets");
            player.UntilIn("Zeza_399");
            Assert.Equal(("newer scene 399", "newer text 399"), (player.TextOf("word"), player.TextOf("line")));
        }
        finally
        {
            // The depot is shared with the other tests of the collection, which expect "served",
            // so it is put back even if a check above fails.
            depot.Serve(399, "served");
        }
    }

    [Fact]
    public void Rewards_are_saved_before_they_fly_and_their_counters_come_with_them()
    {
        using var player = InLevel();
        var level = player.Shell.ZezaGameManager;
        // Silver and silver keys are still at zero, and a counter without anything to count stays
        // hidden.
        player.Do("hidden shell/silver; hidden shell/silver-keys; see shell/lanterns; see shell/skips; see shell/films");
        player.Do(() =>
        {
            level.OnGoldCoinCollectEffectMove(3);
            level.OnAddSilverCoinCount(4, true);
            // With false the nine keys are added but don't bring up their counter, which is why it
            // is still hidden below; the next call, with true, adds one more.
            level.OnAddSilverKeyCount(9, false);
        });
        player.Do("wait 4; text hud/t-gold 3; text shell/t-silver 4; hidden shell/silver-keys");
        player.Do(() => level.OnAddSilverKeyCount(1, true));
        player.Do(player.Data.GiveRewardedIntertitialAds.Raise); // five more, that weren't found here
        player.KillAndRestart();
        // The keys are 9 + 1 + 5 = 15. The kill follows the last reward without a wait, so each
        // must have been saved as it was given.
        Assert.Equal((3, 4, 15), (player.Record.GoldCoinCount, player.Record.SilverCoinCount, player.Record.SilverKeyCount));
        // The level's own count takes the 9 and the 1 but not the five that came from outside it.
        Assert.Equal(10, player.Chapter.LevelSilverKey[3]);
        player.Enter(399);
        player.Do("text shell/t-silver-keys 15");
    }

    [Fact]
    public void Silver_lies_in_a_level_until_its_own_reward_is_taken()
    {
        // Entry 0 belongs to level 396, so a reward taken there must not clear the silver out of
        // 399.
        using var player = InLevel(player => player.Chapter.HintRewardGiven[0] = true);
        player.Do("see silver");
        player.Chapter.HintRewardGiven[3] = true;
        // Entry 3 is now set, but 398 is entry 2 and keeps its silver; only 399, entered next, is
        // without.
        player.Enter(398);
        player.Do("see silver");
        player.Enter(399);
        player.Do("hidden silver");
    }

    [Fact]
    public void The_free_packs_clock_runs_down_and_ends_the_pack()
    {
        // That is 90194.5 seconds. Ten seconds later 25 h 3 min 4 s are left, and the label shows
        // the hours beyond full days, 01:03:04. The half second is room for the frames in between.
        using var player = InLevel(player => (player.Record.IsFreeForNow, player.Record.PackTimer) = (true, 25 * 3600 + 3 * 60 + 14.5f));
        player.Do("wait 10; text shell/t-pack 01:03:04");
        player.Record.PackTimer = 2;
        player.Do(player.Data.InvokeUIUpdate);
        player.Do("wait 2.1; hidden shell/pack");
        Assert.False(player.Record.IsFreeForNow);
    }

    [Theory] // beginner, has had the offer, is offered free time
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    [InlineData(false, false, false)]
    public void A_beginner_without_gold_is_given_free_time_once(bool beginner, bool used, bool offered)
    {
        using var player = InLevel(player => (player.Record.DifficultBeginner, player.Record.IsDifficultOfferUsed) = (beginner, used));
        player.Do(() => player.Shell.ShowPopUpPage(PopUpPageID.NOT_ENOUGH_GOLD_COINS));
        player.Do("wait 0.5; tap popups/yes");
        // The yes alone isn't enough: both flags decide, and the free time comes only to a
        // beginner who hasn't had it.
        Assert.Equal(offered, player.Record.IsFreeForNow);
    }

    [Theory] // is due the free time, gold, what follows the yes: the level's help, the offer or the refill
    [InlineData(true, 5, null)]
    [InlineData(true, 4, "Take")]
    [InlineData(false, 4, "Kiosk")]
    public void The_question_comes_first_and_a_yes_that_cant_be_paid_is_answered_by_an_offer_or_the_refill(bool due, int gold, string? offer)
    {
        using var player = InLevel(player =>
        {
            (player.Record.DifficultBeginner, player.Record.GoldCoinCount) = (due, gold);
            // Without tickets the help has to be paid in gold, which makes the amount in the row
            // decide.
            player.Record.SetTickets(0);
        });
        player.Do(() => player.Shell.ZezaGameManager.OnClickHintButton());
        player.Do("wait 0.5; text popups/t-yes Yes; see popups/tick-box; tap popups/yes; wait 0.5");
        // The help costs five. With 5 the gold falls to 0 and the page closes; with 4 the gold is
        // untouched and a page stays open with the offer or the refill.
        Assert.Equal((offer is null ? 0 : gold, offer is not null), (player.Record.GoldCoinCount, PopUpPage.isPopuP));
        if (offer is null) return;
        player.Do($"text popups/t-yes {offer}; hidden popups/tick-box; tap popups/yes; wait 0.5");
        Assert.Equal((offer == "Take", offer == "Kiosk"), (player.Record.IsFreeForNow, player.Shell.StorePage.Object.ShownInScene));
    }

    [Theory] // Levels keep what is needed below their upper 70 units.
    [InlineData(true)]
    [InlineData(false)]
    public void What_has_a_time_limit_hangs_among_the_counters_and_covers_none(bool challenge)
    {
        using var player = InLevel(player =>
        {
            (player.Record.IsFreeForNow, player.Record.PackTimer, player.Record.SilverCoinCount, player.Record.SilverKeyCount) = (true, 3600, 40, 12);
            if (challenge) (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge) = (true, new ChallengeFriends { TargetTimer = 90 });
        });
        player.Do($"see shell/pack; {(challenge ? "see" : "hidden")} shell/challenge");
        // What the player doesn't see is dropped, so without a challenge its sign takes no part in
        // the comparison below.
        var things = new[] { "hud/gold", "hud/clock", "hud/progress", "hud/settings", "shell/silver", "shell/silver-keys", "shell/pack", "shell/challenge" }
            .Where(player.Sees).Select(name => new Finder(player.Stage).Thing(name)).ToList();
        // The lower edge is the place less the share of the height below the pivot. The canvas
        // reaches up to 360, so the edge must lie above 290: a sign 40 high with its middle at 325
        // ends at 305 and passes.
        Assert.All(things.Where(thing => thing.Name is "pack" or "challenge"), thing => Assert.True(thing.CanvasAt.Y - thing.Pivot.Y * thing.Size.Y > 360 - 70, thing.Name));
        var row = things.Select(thing => (thing.Name, Left: thing.CanvasAt.X - thing.Pivot.X * thing.Size.X, thing.Size.X)).OrderBy(thing => thing.Left).ToList();
        // Neighbours from left to right may overlap by less than six units. A counter that ends at
        // 150 allows the next to begin at 145 but not at 144.
        Assert.All(row.Zip(row.Skip(1)), pair => Assert.True(pair.First.Left + pair.First.X < pair.Second.Left + 6, $"{pair.First} {pair.Second}"));
    }

    [Fact]
    public void A_challenge_that_runs_out_of_time_earns_nothing()
    {
        using var player = InLevel(_ =>
            (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge) = (true, new ChallengeFriends { TargetTimer = 5 }));
        var shell = player.Shell;
        player.Do("text shell/t-target 00:00:05; wait 4.5");
        // Half a second is left. Three seconds without game time must not use it up, so the target
        // follows the game's clock and not the wall's.
        player.Stage.Time.Scale = 0;
        player.Do("wait 3");
        player.Stage.Time.Scale = 1;
        Assert.False(shell.IsChallengeTimerOver);
        player.Until(() => shell.IsChallengeTimerOver);
        shell.LoadCongratulationsPage(0, 4); // too late

        player.UntilIn(UtilityData.congratulationPage);
        player.Do("wait 3; hidden star-1; hidden claim");
        // The time played is still noted, but neither a star nor a completed level is counted.
        Assert.Equal((5, 0, 0), (player.Record.lastLevelCompletedTime, player.Record.TotalStarCount, player.Data.GetTotalLevelsCompleted()));
        Assert.False(player.Chapter.HintRewardGiven[3]);
        Assert.Empty(player.Record.LevelsCompleted);
        Assert.Empty(player.Record.AllCompletedLevels);
    }
}
