/*
 * Brings up questions, the store and the settings over level 399 and checks what they cost, what
 * they set off and what is left on the screen when they close. Each test begins with a new
 * Traveller, prepares his records, enters the level and then mixes direct calls within a frame
 * with steps of taps and keys. The waits in the steps let pages open and rewards land before the
 * next look.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The questions and the store with a level under them.</summary>
[Collection(nameof(Depot))]
public sealed class AskedInLevelTests(Depot depot)
{
    /// <summary>
    /// The price grows with the completed levels of Zeza1: four still give 10, the fifth raises it
    /// to 20, and ten give 40.
    /// </summary>
    [Theory]
    [InlineData(4, 10)]
    [InlineData(5, 20)]
    [InlineData(10, 40)]
    public void The_price_asked_is_the_price_charged_and_the_next_time_leads_to_the_store_and_back(int completed, int price)
    {
        using var player = new Traveller(depot);
        Array.Fill(player.Data.levelData[EnumLevelCategory.Zeza1].LevelCompleted, UtilityData.COMPLETED_STATE, 0, completed);
        // One coin more than the price pays for the first question and leaves 1, too little for
        // the second, which therefore offers the kiosk.
        player.Record.GoldCoinCount = price + 1;
        player.Record.SetTickets(0);
        player.Enter(399);
        var level = player.Shell.ZezaGameManager;
        // Follows the puzzle's state through its two events, so that the test sees whether closing
        // a page lets the puzzle go on.
        bool stands = false;
        level.OnPuzzleStop.Add(() => stands = true);
        level.OnPuzzleContinue.Add(() => stands = false);

        player.Do(() => level.ShowPopUp(PopUpPageID.PUZZLE_SKIP));
        player.Do($"wait 0.4; text popups/t-price {price}; tap popups/yes");
        Assert.Equal((1, false), (player.Record.GoldCoinCount, stands));

        player.Do(() => level.ShowPopUp(PopUpPageID.LEVEL_HINT));
        player.Do("wait 0.4; key enter; wait 0.4; text popups/t-yes Kiosk; key enter; wait 0.4; see shelf-coins");
        Assert.True(stands);
        player.Do("key back; wait 0.4; hidden shelf-coins");
        Assert.Equal((1, false), (player.Record.GoldCoinCount, stands));

        player.Record.SilverCoinCount = 10;
        // Raises a question over the open store. Closing it must not let the puzzle go on, which
        // happens only when the store is closed too.
        player.Do(player.Data.openBtn.Raise);
        player.Do("wait 0.4; see popups; key back; wait 0.4; hidden popups");
        Assert.True(stands); // The store is still open.
        player.Do("key back; wait 0.4");
        Assert.False(stands);
    }

    [Fact]
    public void A_yes_brings_what_was_asked_for()
    {
        // Enough gold and skips for the whole row of questions, so that no yes ends at the kiosk.
        using var player = new Traveller(depot);
        (player.Record.GoldCoinCount, player.Record.SkipCount) = (1000, 100);
        Settings.Current.Links["walkthroughs"] = "https://videos.example";
        // Level 399 takes the fourth entry, which is joined to the link above: the base, a slash
        // and ferry.
        Settings.Current.Videos["Zeza21"] = ["", "", "", "ferry"];
        player.Enter(399);
        var level = player.Shell.ZezaGameManager;
        List<string> heard = [];
        // Listens to all events that carry an int and to the plain ones whose names begin with
        // OnLevel. Plain events such as OnPuzzleStop stay out, as they would add a second name to
        // what a question brings. A field named OnLevel must be a SceneEvent, or the cast fails.
        foreach (var field in typeof(ZezaGameManager).GetFields())
            if (field.GetValue(level) is SceneEvent<int> ofGame) ofGame.Add(_ => heard.Add(field.Name));
            else if (field.Name.StartsWith("OnLevel", StringComparison.Ordinal)) ((SceneEvent)field.GetValue(level)!).Add(() => heard.Add(field.Name));

        const string video = "https://videos.example/ferry";
        foreach (var (question, brings) in new[]
        {
            (PopPageID.CONFIRMATION_PANEL_HINT, nameof(level.OnLevelHint)),
            (PopPageID.CONFIRMATION_PANEL_WALKTHROUGH, video),
            (PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY, video),
            (PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP, nameof(level.OnPuzzleSkip)),
            (PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT, nameof(level.OnPuzzlePaidHint)),
            (PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO, nameof(level.OnPuzzleVideo)),
            (PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY, nameof(level.OnPuzzleVideo)),
            (PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP, nameof(level.OnSolvingSkip)),
            (PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT, nameof(level.OnMiniGamePaidHint)),
            (PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP, nameof(level.OnMiniGameSkip)),
            (PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP, nameof(level.OnHiddenGameSkip)),
            (PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT, nameof(level.OnHiddenGameHint)),
            (PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP, nameof(level.OnLevelSkip)), // the last, since it ends the level
        })
        {
            heard.Clear();
            player.Do(() => level.ShowPopUp(question));
            player.Do("wait 0.4; tap popups/yes; wait 0.1");
            // Opened links join the heard events in one list, so the comparison demands exactly
            // one effect, be it a link or an event. The question stands on both sides only to name
            // the row that fails.
            heard.AddRange(player.Stage.Device.OpenedLinks);
            player.Stage.Device.OpenedLinks.Clear();
            Assert.Equal((question, brings), (question, string.Join(' ', heard)));
        }
    }

    [Fact]
    public void What_the_kiosk_pays_is_seen_over_the_settings_that_led_to_it()
    {
        using var player = new Traveller(depot);
        player.Record.SkipCount = 1;
        player.Record.GoldCoinCount = 30;
        player.Enter(399);
        player.Do(player.Shell.ZezaGameManager.OpenSettingsPage);
        player.Do("wait 0.4; tap radio/key-skip; wait 0.4; tap popups/yes; wait 0.4; text popups/t-yes Kiosk; tap popups/yes; wait 0.4; see store/skip");

        player.Do(player.Data.OnSkipAdWatched);
        // The skip is added to the 1 he had. The gold goes from 30 to 35, but only after the
        // reward has been taken and has landed.
        player.Do("wait 4; text store/t-count-skip 2; tap store/tab-coins; wait 0.4");
        player.Do(player.Data.OnGoldCoinAdWatched);
        player.Do("wait 0.4; see store/gold-reward; tap store/gold-reward/take; wait 4.5; hidden store/gold-reward; text store/t-count-gold 35");

        player.Do(() => player.Shell.StorePage.FreeSpinWheelPage!.Get<Furniture>()!.Open());
        // Pages close in the reverse order of their opening: first the wheel, then the store,
        // until the radio of the settings is seen again.
        player.Do("wait 0.4; tap wheel/spin; wait 8; key back; wait 0.4; hidden wheel; key back; wait 0.4; hidden store; see radio");
    }

    [Fact]
    public void Escape_asks_again_after_a_no_tells_what_is_at_stake_and_leads_to_the_menu_after_a_yes()
    {
        using var player = new Traveller(depot);
        player.Enter(399);
        // The no comes first, because the yes leaves the level. This order also leaves the static
        // IsInChallenge at false.
        foreach (var (inChallenge, question, answer) in new[] { (true, "PopUp_Quit_Challenge", "no"), (false, "PopUp_Quit_Level", "yes") })
        {
            CurrentActiveChallenge.IsInChallenge = inChallenge;
            player.Do("key back");
            // The question does not come in the same frame as the key, so its text is read only
            // when the flag is up.
            player.Until(() => PopUpPage.isPopuP);
            player.Do($"wait 0.4; text question/t-question-alone \"{LocalizationManager.Localize(question)}\"; tap question/{answer}; wait 0.4");
        }
        player.UntilIn(UtilityData.newMainMenuSceneName);
        Assert.False(PopUpPage.isPopuP);
    }
}
