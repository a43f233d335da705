/*
 * Follows a player through the first starts of the game and checks which pages come by themselves,
 * in what order, and that none returns once it has been dealt with. The tests bring the record
 * into a certain state, mostly through Enter, and then drive a MenuRun by written steps in which
 * the seconds waited matter as much as the taps. KillAndRestart shows what has really been saved.
 * Later tests turn to the menu's keys, their badges and the ladder by which the release panel
 * falls due.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public class FirstStartTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void A_new_player_is_asked_what_the_office_wants_to_know_one_page_behind_the_other()
    {
        using var run = new MenuRun(served.Address, isNew: true);
        // The poster question must not show while the terms are open. After the language is
        // chosen, the German texts in the steps show that the choice works at once.
        run.Do("wait accept; hidden show-them; wait 0.7; tap rules; tap policy; see accept; tap accept; wait 0.6; see language-1/lamp; tap language-4; text languages/continue Weitermachen; tap languages/continue");
        run.Do("wait show-them; text show-them/t-yes \"Zeig sie mir\"; wait 0.6; key back; wait 0.5; tap only-when-asked");
        run.Until("first-name");
        // Five seconds without an answer bring no further page: difficulty and bonus wait for the
        // name, and the bonus also for the difficulty, which Back doesn't close.
        run.Do("type Ada; wait 5; hidden bonus; hidden difficulty; key enter; wait difficulty; wait 0.5; hidden bonus; key back; wait 0.5");
        run.Do("tap difficulty/expert; wait bonus; wait 0.5; tap bonus/collect; wait 5; text counter-gold 30; hidden gift; text t-player Ada");
        run.Until(() => run.Data.userData.PlayerID != "");
        Assert.Equal((true, 5), (run.Record.DifficultyExpert, run.Record.FreeSpinCount));
        Assert.Equal(["terms.html", "privacy.html"], run.Stage.Device.OpenedLinks.Select(Path.GetFileName));

        run.Do("open NewMainMenu; wait gift; hidden difficulty; open NewMainMenu; wait gift"); // he hasn't taken it
        run.Do("wait 0.7; key back; wait 0.5; tap desk-page/play");
        run.Until(() => run.Stage.Scenes.IsLoaded("Zeza_396"));
        run.KillAndRestart();
        // In the new run none of the answered questions returns, nor does the gift that was
        // closed, and German has been kept.
        run.Do("wait 2.2; scene NewMainMenu; wait 6; hidden gift; hidden first-name; hidden show-them");
        Assert.Equal(("GERMAN", "Einstellungen"), (LocalizationManager.Language, LocalizationManager.Localize("Level_Settings")));
    }

    [Fact]
    public void Every_start_opens_the_chapter_of_the_house()
    {
        using var run = new MenuRun().Enter(record => record.CurrentLevel = 255);
        run.KillAndRestart();
        run.Do("wait 2.2; scene NewMainMenu");
        Assert.Equal("The Hush of Tollmere", run.Get<Label>("desk-page/t-chapter").Text);
    }

    [Fact]
    public void What_was_not_answered_is_asked_at_once_in_the_next_menu()
    {
        using var run = new MenuRun().Enter(record => (record.IsDifficultSelected, record.DailyGiftOffer.completed) = (false, false));
        // The gift goes before the difficulty, which shows only once the gift is closed. The
        // second menu has the gift up after half a second.
        run.Do("wait 2; hidden difficulty; wait gift; open NewMainMenu; wait 0.5; see gift; wait 0.5; key back; wait 0.5; see difficulty");
    }

    [Theory]
    [InlineData("enter")]
    [InlineData("back")]
    public void A_key_pressed_while_a_page_leaves_answers_nothing_any_more(string key)
    {
        using var run = new MenuRun().Enter(record => record.IsDifficultSelected = false);
        // No wait stands between the tap and the key, so the key is pressed while the page is
        // leaving. It must not turn expert into beginner.
        run.Do($"wait difficulty; wait 0.7; tap difficulty/expert; key {key}; wait 1; hidden difficulty");
        Assert.Equal((true, false), (run.Record.DifficultyExpert, run.Record.DifficultBeginner));
    }

    [Theory] // what comes by itself, where its green key lies, and whether it comes in the menu
    [InlineData("accept", "0,-243", false)]
    [InlineData("languages/continue", "0,-273", false)]
    [InlineData("difficulty/beginner", "-200,-95", true)]
    [InlineData("gift/close", "510,254", true)]
    [InlineData("brightness/yes", "0,-182", true)]
    public void A_page_that_has_just_come_by_itself_takes_no_click_for_half_a_second(string key, string place, bool inMenu)
    {
        using var run = new MenuRun();
        // Leaves open only the page under test: for gift/close the pair is (true, false), so the
        // difficulty can't come in between.
        if (inMenu) run.Enter(record => (record.IsDifficultSelected, record.DailyGiftOffer.completed) = (key != "difficulty/beginner", key != "gift/close"));
        UtilityData.brightnessCheck = key == "brightness/yes";
        if (key == "languages/continue") run.Do("wait accept; wait 0.6; tap accept");
        // The first tap and Enter come at once and must do nothing, as the page is still seen 0.4
        // seconds later. After 0.6 seconds the same tap closes it, so the lock ends between the
        // two.
        run.Do($"wait {key}; tap {place}; key enter; wait 0.4; see {key}; wait 0.2; tap {place}; wait 0.4; hidden {key}");
    }

    [Fact]
    public void Pages_come_by_themselves_also_after_the_credits()
    {
        using var run = new MenuRun().Enter();
        run.Do("tap desk-page/credits; wait zeza21; wait 0.5; key back; wait 0.5; hidden zeza21");
        // Set while the menu stays open: the page has to come without a new menu, so the watch for
        // due pages must have gone on after the credits.
        UtilityData.brightnessCheck = true;
        run.Do("wait brightness");
    }

    [Fact]
    public void The_bonus_is_paid_once_whatever_happens_while_it_flies()
    {
        using var run = new MenuRun().Enter(record => record.StartingWelcomeBonusClaimed = false);
        run.Do("wait bonus; wait 0.4; tap 0,-250; tap 0,-250; wait 2; text counter-gold 0; see bonus"); // open until they have landed
        // The kill comes while the counter still reads 0. The record must hold the 30 already, and
        // the two taps must not have made it 60.
        run.KillAndRestart();
        run.Do("tap splash; wait 3; hidden bonus; text counter-gold 30");
    }

    [Fact]
    public void Settings_with_a_slip_are_named_on_the_screen_and_the_game_starts()
    {
        LoggedErrors.Expect("settings.json can't be used");
        using var run = new MenuRun().Enter(record => record.GoldCoinCount = 12);
        // The JSON breaks off in the middle and can't be read. The player's gold doesn't depend on
        // it and must come through.
        run.KillAndRestart(meanwhile: () => File.WriteAllText(Path.Combine(run.Stage.Options.DataFolder, "settings.json"), "{ \"server\""));
        run.Do("wait 0.5; see message/banner; tap splash; wait 1.4; scene NewMainMenu; text counter-gold 12");
        Assert.Contains("settings.json", run.Get<Label>("message/t-banner").Text);
    }

    [Fact]
    public void Whose_friends_had_no_word_yet_is_told_what_to_ask_for_and_speaks_to_nobody_there_meanwhile()
    {
        LoggedErrors.AllowOutage();
        using var run = new MenuRun(new Uri("http://192.0.2.1:5080/"));
        run.Do("wait 0.5; see message/banner");
        Assert.Contains("--join", run.Get<Label>("message/t-banner").Text);
        Assert.Equal("https://192.0.2.1:5080/", Settings.Current.Server);
    }

    [Fact]
    public void The_newest_game_comes_in_its_time_a_recommendation_only_over_the_shelves_and_each_once()
    {
        using var run = new MenuRun();
        run.Data.levelData[EnumLevelCategory.Zeza21].LevelCompleted[0] = UtilityData.COMPLETED_STATE;
        UtilityData.UnaskedPosters = true;
        run.Enter(record =>
            (record.OneTimeRecommendedPopUp, record.newPromotionScenarioCompleted, record.afterfirstdayScenarioAppOpenClose) = (true, 2, 6));
        // The release comes even over the map, though not within four seconds. The first Back
        // closes it and the second the map, and only then may the recommendation come.
        run.Do("tap desk-page/map; wait 4; hidden release; wait release; wait 0.5; key back; wait 2; hidden release; hidden recommended");
        run.Do("key back; wait recommended; wait 0.5; key back; wait 0.5; open NewMainMenu; wait 4; hidden release; hidden recommended");
    }

    [Theory] // the chapter that the player has played in, and whether posters may come unasked
    [InlineData(EnumLevelCategory.Zeza12, true)]
    [InlineData(EnumLevelCategory.Zeza21, false)]
    public void A_chapter_that_was_begun_is_news_but_not_recommended_and_who_wants_no_posters_hears_of_neither(EnumLevelCategory played, bool postersMayCome)
    {
        using var run = new MenuRun();
        run.Data.levelData[played].LevelCompleted[0] = UtilityData.COMPLETED_STATE;
        UtilityData.UnaskedPosters = postersMayCome;
        run.Enter(record => (record.OneTimeRecommendedPopUp, record.newPromotionScenarioCompleted, record.afterfirstdayScenarioAppOpenClose) = (true, 2, 6));
        // Neither case may recommend, but for different reasons: in the first it is Zeza12 that
        // was begun; in the second it is Zeza21, as in the test above where a recommendation came,
        // but unasked posters are not wanted.
        run.Do("wait 6; hidden recommended");
        Assert.Equal(postersMayCome, run.Sees("release"));
    }

    [Fact]
    public void The_keys_of_a_runs_first_menu_wait_for_three_seconds_and_slide_in_within_two()
    {
        using var run = new MenuRun();
        MenuRun.LetNothingWait(run.Record);
        UtilityData.isStart = false;
        run.Do("tap splash; wait 1.4; scene NewMainMenu");
        var keys = run.Get<ButtonSlideEffect>("desk-page/buttons").Object;
        float outside = keys.At.X;
        // Counted from the tap on the splash, the keys rest at 2.8 seconds, are on their way at
        // 4.0 and have arrived at 5.5, with their x lower by 1000.
        run.Do("wait 1.4");
        Assert.Equal(outside, keys.At.X);
        run.Do("wait 1.2");
        Assert.InRange(keys.At.X, outside - 999, outside - 1);
        run.Do("wait 1.5");
        Assert.Equal(outside - 1000, keys.At.X, tolerance: 0.5f);
    }

    [Fact]
    public void The_play_key_comes_last_and_returns_with_the_chapter_after_a_game()
    {
        using var run = new MenuRun();
        MenuRun.LetNothingWait(run.Record);
        run.Do("tap splash");
        run.Until(() => run.Stage.Scenes.IsLoaded("NewMainMenu"));
        run.Do("wait 0.5; see desk-page/map; hidden desk-page/play; wait 0.6; see desk-page/play; wait 4.5");
        run.Do("open NewMainMenu; wait 0.1; see desk-page/play");
        // The open menu follows the record within 0.2 seconds, without being opened anew: it puts
        // play-game in place of the play key, and does the reverse when the index is -1.
        run.Record.MiniGameIndex = 1;
        run.Do("wait 0.2; see play-game; hidden desk-page/play; open NewMainMenu; wait 0.2; hidden desk-page/play");
        run.Record.MiniGameIndex = -1;
        run.Do("wait 0.2; hidden play-game; see desk-page/play; see desk-page/map");
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(2.5f)]
    public void Who_opens_the_map_before_they_have_come_finds_them_when_he_is_back(float seconds)
    {
        using var run = new MenuRun();
        MenuRun.LetNothingWait(run.Record);
        UtilityData.isStart = false;
        // The map opens 1.9 or 3.9 seconds after the tap on the splash, so before the keys move or
        // about when they slide. Invariant formatting keeps the decimal point; a culture with a
        // comma would write 2,5 into the steps.
        run.Do(FormattableString.Invariant($"tap splash; wait 1.4; scene NewMainMenu; wait {seconds}; tap desk-page/map; wait 5; key back; wait 1; see go-store; see counter-gold"));
    }

    [Fact]
    public void The_gift_is_marked_until_all_that_is_free_is_taken()
    {
        using var run = new MenuRun().Enter(record => record.DailyGiftOffer.completed = false);
        run.Do("wait gift; wait 0.7; key back; wait 0.5; see go-gift/badge");
        // Taking one gift closes the page by itself, but the badge stays because keys, lanterns
        // and skips are still to be had.
        run.Do("tap go-gift; wait 0.7; tap gift/gold/free; wait 5; hidden gift; see go-gift/badge");
        run.Do("tap go-gift; wait 0.7; tap gift/keys/free; tap gift/right; wait 0.2; tap gift/lanterns/free; tap gift/skips/free; wait 5; key back; wait 0.5");
        run.Do("hidden go-gift/badge");
    }

    [Fact]
    public void The_pig_is_marked_until_its_reward_is_taken()
    {
        using var run = new MenuRun().Enter(record => (record.DailyGiftOffer.completed, record.TotalStarCount) = (true, 11));
        run.Do("wait go-pig; wait 1; hidden go-pig/badge");
        // 11 stars were too few for a badge; the twelfth makes the first tier's reward due.
        run.Data.AddStarEarnedCoinCount(1, 0);
        run.Do("wait 0.2; see go-pig/badge; tap go-pig; wait 0.5; tap pig/tier-1/take; wait 1.5; key back; wait 0.5; hidden go-pig/badge; see go-pig");
    }

    // the step, starts of the game, whether the first day is over, levels completed, levels left; the step after, and whether the panel is due
    [Theory]
    [InlineData(0, 2, false, 2, 0, 0, false)]
    [InlineData(0, 2, false, 3, 0, 1, true)]
    [InlineData(0, 3, false, 0, 0, 2, true)]
    [InlineData(0, 2, true, 0, 0, 1, true)]
    [InlineData(1, 3, true, 0, 0, 2, false)]
    [InlineData(2, 7, true, 0, 0, 2, false)]
    [InlineData(5, 15, true, 0, 0, 6, true)]
    [InlineData(6, 15, true, 0, 3, 6, true)]
    public void The_release_panel_climbs_its_ladder(int step, int starts, bool later, int completed, int left, int after, bool due)
    {
        using var run = new GameRun();
        var record = run.Data.gameData;
        (record.newPromotionScenarioCompleted, record.afterfirstdayScenarioAppOpenClose, record.appExit) = (step, starts, left);
        // A secondDayTime one hour in the past is what makes the first day count as over.
        if (later) (record.newPromotionScenario, record.secondDayTime) = (1, UtilityClass.datetimeToString(DeviceClock.Now.AddHours(-1)));
        Array.Fill(run.Data.levelData[EnumLevelCategory.Zeza21].LevelCompleted, UtilityData.COMPLETED_STATE, 0, completed);
        UtilityData.UnaskedPosters = true;
        var page = (MainMenuPage)new SceneObject(run.Stage.Scenes.Lasting, "hub") { Shown = false }
            .Add(Activator.CreateInstance<MainMenuPage>());
        // From step 0, a third completed level gives step 1 and a third start gives step 2, both
        // with the panel. Step 1 at three starts climbs to 2 without it. Step 6 stays as it is,
        // and there the three levels left bring the panel; their count has to be 0 afterwards.
        page.NewPromotionAddon();
        run.Play(2.1f);
        Assert.Equal((after, due, 0), (record.newPromotionScenarioCompleted, run.Stage.Scenes.IsOpen(UtilityData.newReleaseGame), record.appExit));
    }
}
