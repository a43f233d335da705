/*
 * Shows the pop-up page by its ids, answers it with taps and keys, and checks the balances, the
 * events raised and the page that follows. The later tests turn to the flight of collected pieces,
 * whose callback is what makes a counter change. Two pieces of shared state matter throughout: the
 * static flag that a pop-up is open, and the time scale, which stands at 0 while a task's reward
 * is offered.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class PopUpTests(ServedGames served) : IClassFixture<ServedGames>, IDisposable
{
    readonly StoreRun run = new(served);

    PopUpPage Page => run.Page<PopUpPage>();

    public void Dispose() => run.Dispose();

    [Fact]
    public void Every_id_has_words_and_can_be_left()
    {
        // The three enums have a show method each, so they are wrapped into actions that one loop
        // can run.
        IEnumerable<Action> all =
        [
            .. Enum.GetValues<POPUPID>().Select(id => (Action)(() => Page.ShowPopup(id))),
            .. Enum.GetValues<PopPageID>().Select(id => (Action)(() => Page.CustomShowPopup(id))),
            .. Enum.GetValues<PopUpPageID>().Select(id => (Action)(() => Page.CustomShowGoldPopUp(id))),
        ];
        foreach (var show in all)
        {
            show();
            run.Stage.Frame();
            Assert.True(PopUpPage.isPopuP);
            // Fails on an empty label, on an underscore as in a raw id like LEVEL_HINT, and on an
            // open brace as in a placeholder that was not filled.
            Assert.All(Page.Object.GetInChildren<Label>(), label => Assert.Matches("^[^_{]+$", label.Text));
            run.Do("key back; wait 0.3; hidden popups");
            // The flag must fall with the page, or the next id would begin on top of one that
            // counts as open.
            Assert.False(PopUpPage.isPopuP);
        }
    }

    [Theory] // levels completed, and the prices of a hint and of a skipped puzzle
    [InlineData(4, 5, 10)]
    [InlineData(5, 5, 20)]
    [InlineData(10, 10, 40)]
    public void Prices_grow_with_the_levels_completed_and_a_yes_is_told_once(int levels, int hint, int skip)
    {
        // Without tickets the prices are in gold, and 40 covers the dearest single price of the
        // three cases.
        run.Game.SetTickets(0);
        run.Game.GoldCoinCount = 40;
        // Marks the first entries of the chapter, as many as the case says, since the prices go by
        // completed levels.
        Array.Fill(run.Data.levelData[EnumLevelCategory.Zeza1].LevelCompleted, UtilityData.COMPLETED_STATE, 0, levels);
        var (hints, skips) = (PosterRun.Count(run.Data.OnHint), PosterRun.Count(run.Data.OnPuzzleSkipYes));
        Page.CustomShowGoldPopUp(PopUpPageID.LEVEL_HINT);
        run.Do($"wait 0.4; text popups/t-price {hint}");
        run.Hammer(Page.Panel.Yes);
        Page.CustomShowGoldPopUp(PopUpPageID.PUZZLE_SKIP);
        // The second Enter finds the question answered already and must not tell the yes again.
        // Skipping a puzzle has no tick box.
        run.Do($"text popups/t-price {skip}; hidden popups/tick-box; key enter; key enter");
        Assert.Equal((1, 1), (hints(), skips()));

        run.Game.SetTickets(5);
        // One gold short of the hint but with 5 tickets: the prices now read 1 and 5, whatever the
        // number of completed levels.
        run.Game.GoldCoinCount = hint - 1;
        Page.CustomShowGoldPopUp(PopUpPageID.LEVEL_HINT);
        run.Do("wait 0.4; text popups/t-price 1; key back; wait 0.4");
        Page.CustomShowGoldPopUp(PopUpPageID.PUZZLE_SKIP);
        run.Do("wait 0.4; text popups/t-price 5");
    }

    [Fact]
    public void Only_the_players_own_tick_ends_the_question_about_hints()
    {
        var told = new List<bool>();
        run.Data.OnToggleNeedHint.Add(told.Add);
        Page.CustomShowPopup(PopPageID.CONFIRMATION_PANEL_HINT);
        run.Do("wait 0.4; tap popups/tick-box; tap popups/no; wait 0.3");
        Page.CustomShowPopup(PopPageID.CONFIRMATION_PANEL_HINT);
        // Opening the panel again draws the saved tick, and that must not be heard as a press. So
        // the list holds the one false from the player's tap.
        Assert.Equal([false], told);
        Assert.Equal((false, 1), (run.Game.NeedHintConfirmation, run.Game.noNeedHintConfirmation));
        run.Do("wait 0.4; see popups/tick"); // as he has left it
        run.Do("tap popups/tick-box/t-no-more; hidden popups/tick"); // the words do what their box does
        Assert.True(run.Game.NeedHintConfirmation);
    }

    [Theory] // what the player is short of, and where the keys of the panel lead that tells him
    [InlineData(POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP, Currency.Gold, 10, "Your purse is too light for that. Off to the kiosk?", "yes", "store/gold")]
    [InlineData(POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP, Currency.Gold, 10, "Your purse is too light for that. Off to the kiosk?", "way-1", "store/converter")]
    [InlineData(POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP, Currency.Gold, 10, "Your purse is too light for that. Off to the kiosk?", "way-2", "store/donate")]
    [InlineData(POPUPID.PURCHASENEXTLEVEL, Currency.Key, 2, "You are short of keys. Off to the kiosk?", "way-1", "store/converter")]
    [InlineData(POPUPID.RANDOMPURCHASEPOPUP, Currency.Key, 2, "You are short of keys. Off to the kiosk?", "yes", "store/key")]
    public void A_level_opens_for_its_price_and_a_yes_that_cant_be_paid_leads_to_the_refill(POPUPID id, Currency currency, int price, string refill, string key, string page)
    {
        (run.Game.CurrentLevelCategory, run.Game.currentLevelForPurchase) = (EnumLevelCategory.Zeza21, 401);
        // Level 401 is the first chapter entry tested here at index 5, which the question counts
        // from one as level 6.
        var states = run.Data.levelData[EnumLevelCategory.Zeza21].LevelState;
        // One short of the price, so the yes below can't be paid and the same panel turns into the
        // question about the kiosk.
        run.Game.Balance(currency) = price - 1;
        Page.ShowPopup(id);
        Assert.Equal("Unlock level 6?", Page.Panel.Text.Text);
        run.Do($"text popups/t-price {price}; wait 0.4; key enter; wait 0.4");
        Assert.Equal(refill, Page.Panel.Text.Text);
        // Back is pressed twice, since from the converter the first press only returns to the
        // shelf.
        run.Do($"tap popups/{key}; wait 0.5; see {page}; hidden popups; key back; wait 0.5; key back; wait 0.5");
        // A yes that couldn't be paid must neither open the level nor take anything.
        Assert.Equal((UtilityData.LOCK_STATE, price - 1), (states[5], run.Game.Balance(currency)));

        // Exactly the price is enough, and it leaves 0.
        run.Game.Balance(currency) = price;
        Page.ShowPopup(id);
        run.Do("wait 0.4; key enter; hidden popups");
        Assert.Equal((UtilityData.UNLOCK_STATE, 0), (states[5], run.Game.Balance(currency)));
    }

    [Fact]
    public void Every_question_fits_its_sheet_in_every_language()
    {
        (run.Game.CurrentLevelCategory, run.Game.currentLevelForPurchase, run.Game.KeyCount) = (EnumLevelCategory.Zeza21, 415, 2);
        // The query is lazy, and that matters: Speak loads a language as a side effect, and its
        // questions are asked while it is the current one. A language that doesn't load is passed
        // over. Collecting the languages first would measure the last one again and again.
        var tooLong =
            from language in Enum.GetValues<Languages>()
            where Speak(language)
            from id in Enum.GetValues<POPUPID>()
            from text in Ask(id)
            where text.TextSize.X > text.Object.Size.X + 2 || text.TextSize.Y > text.Object.Size.Y + 2
            select $"{language} {id}: {text.Text}";
        // The query runs here, when it is enumerated.
        Assert.Empty(tooLong);

        static bool Speak(Languages language)
        {
            LocalizationManager.Language = language.ToString();
            return LocalizationManager.Load((int)language + 1);
        }

        IEnumerable<Label> Ask(POPUPID id)
        {
            Page.ShowPopup(id);
            // A question uses one of two labels, so both are looked at and the hidden one is
            // dropped.
            return new[] { Page.Panel.Text, Page.Panel.LoneText }.Where(text => text.Object.Shown);
        }
    }

    [Theory] // whatever the pop-up scene was opened for, the next Escape asks again
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_no_takes_the_pop_up_scene_away(int request)
    {
        Page.ShowPopup(POPUPID.COMING_SOON_PANEL);
        // Loads the question's scene over a pop-up that is already open, so that the no must
        // remove only the question.
        var load = run.Data.LoadSceneAsync(UtilityData.popSceneName, request);
        run.Until(() => load.Done);
        run.Do("wait 0.4; tap question/no; wait 0.4; see popups");
        Assert.True(PopUpPage.isPopuP);
        // The first Back closes the pop-up and the second brings the question. Enter only takes it
        // away, and a further Back must be able to ask again before the tap on yes quits.
        run.Do("key back; wait 2; key back; wait question/yes; wait 0.4; key enter; wait 0.4; hidden question/yes");
        run.Do("key back; wait question/yes; wait 0.4; tap question/yes");
        Assert.True(run.Stage.Quitting);
    }

    [Fact]
    public void Who_follows_the_poster_of_another_game_out_of_a_level_is_still_asked_when_he_is_back()
    {
        Page.ShowPopup(POPUPID.QUIT_LEVEL_POP_UP);
        Page.OpenFullPromotionDynamicUrl();
        // Following the link must leave the question standing, and the device is asked to open it
        // just once.
        run.Do("wait 0.5; see popups/no");
        Assert.Single(run.Stage.Device.OpenedLinks);
    }

    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 10)]
    public void A_tasks_reward_is_offered_after_its_poster_and_paid_once(bool doubled, int coins)
    {
        Page.ShowInLevelAdPopUp();
        // Both events are raised by hand in the order of a closing poster, which brings up the
        // purse without showing one.
        run.Data.TaskAdsReward.Raise(); // as the poster does when it closes
        run.Data.popUpExit.Raise();
        run.Do("wait 0.5; see popups/purse");
        // While the offer stands, game time is halted and nothing has been paid.
        Assert.Equal((0, 0), (run.Game.GoldCoinCount, run.Stage.Time.Scale));

        // Yes leads to a second poster that doubles the 5 coins. No is pressed three times and
        // still pays 5 once.
        if (doubled) run.Watch("popups/yes");
        else run.Hammer(Page.Panel.No);
        run.Do("wait 4; hidden popups");
        Assert.Equal((coins, 1), (run.Game.GoldCoinCount, run.Stage.Time.Scale));
    }

    [Fact]
    public void All_pieces_fly_and_their_counter_changes_when_the_last_has_gone()
    {
        var flight = run.Thing("task-flight").Get<CollectEffect>()!;
        flight.targetPosition = run.Thing("wheel").GetInChildren<UpdateGold>(hiddenToo: true).First().Object.Parent;
        run.Do("show wheel; wait 0.4");
        // The coin is booked before the flight, so the label can change only through the callback
        // handed to the flight below.
        run.Data.AddGoldCoinCount(1, -1);
        flight.ScaleAndMove(run.Data.InvokeUIUpdate, 1);
        run.Play(2.2f);
        Assert.Equal(5, flight.m_gameObject.Count(piece => piece.Scale.X > 0));
        // 3.2 seconds after the start the label still reads 0, and 0.4 seconds later 1.
        run.Do("wait 1; text wheel/t-count-gold 0; wait 0.4; text wheel/t-count-gold 1");
    }

    [Fact]
    public void Every_flight_is_answered_once_whatever_happens_to_it()
    {
        var flight = run.Thing("task-flight").Get<CollectEffect>()!;
        var answers = "";
        flight.ScaleAndMove(() => answers += "a");
        run.Play(1);
        // Started one second into the first flight. Neither may swallow the other's answer: "a"
        // comes between 2.4 and 2.6 seconds from the beginning, "b" between 4.4 and 4.7.
        flight.ScaleAndMove(() => answers += "b", 7);
        foreach (var (seconds, heard) in new[] { (1.4f, ""), (0.2f, "a"), (1.8f, "a"), (0.3f, "ab") })
        {
            run.Play(seconds);
            Assert.Equal(heard, answers);
        }

        // With time halted the first kind of flight stands still, while ScaleAndMoveNew gets
        // through, so "d" is heard before "c".
        run.Stage.Time.Scale = 0;
        flight.ScaleAndMove(() => answers += "c");
        flight.ScaleAndMoveNew(() => answers += "d");
        run.Play(5);
        Assert.Equal("abd", answers);
        // Hidden in the middle of a flight, the effect still owes its "c", and it must not go on
        // counting as busy.
        flight.Object.Hide();
        run.Stage.Time.Scale = 1;
        run.Play(5);
        Assert.Equal(("abdc", false), (answers, flight.IsProcessing));
    }
}
