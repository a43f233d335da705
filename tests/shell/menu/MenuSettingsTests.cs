/*
 * Plays the settings page of the real menu by pointer and checks what reaches the player's record,
 * the device's links and the copy in the cloud. The tests build a MenuRun on its own temporary
 * folder, call Enter to get past the splash, and steer with Tap, which waits 0.4 after a thing, or
 * with Do, which waits only as it is told. What must last is read after KillAndRestart, which
 * begins again on the same folder, so that only what was written counts. Answers from the server
 * in ServedGames come in real time, so those steps wait with Until.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public class MenuSettingsTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void What_is_set_survives_a_kill()
    {
        // Enter applies this before it saves and opens the menu, so the switch starts from the
        // half value. One tap must take it to a full state, which is expected to be 1.
        using var run = new MenuRun().Enter(record => record.soundMover = 0.5f); // neither on nor off
        run.Tap("desk-page/settings key-language language-14 languages/continue");
        Assert.Equal(LocalizationManager.Localize("Zeza_C_B349"), run.Get<Label>("t-sort").Text);
        // The first tap hits the slider itself and gives the volume of about 0.5 that is expected
        // below; the other four hit a switch once each.
        run.Tap("radio/music music-switch sound-switch voice-switch ask-switch"); // each saves the language, too
        run.KillAndRestart();
        // Rounded, because a pointer need not hit 0.5 exactly. The volume stays at 0.5 although
        // musicMover is 0: switching the music off must not overwrite how loud it was.
        Assert.Equal((0.5f, 0, 1, false, false),
            (MathF.Round(run.Record.MusicVolume, 1), run.Record.musicMover, run.Record.soundMover, run.Data.GetIsVoiceOverOn(), run.Data.GetNeedHintConfirmation()));
        Assert.Equal("JAPANESE", LocalizationManager.Language);

        run.Enter().Tap("desk-page/settings");
        Assert.Equal(run.Record.MusicVolume, run.Get<Slider>("radio/music").Value); // also while it is switched off
    }

    /// <summary>
    /// With a kill after a single tap, a switch can't profit from a save that another one caused,
    /// as it could in the test above.
    /// </summary>
    [Fact]
    public void Each_switch_is_saved_by_itself()
    {
        using var run = new MenuRun();
        foreach (string name in new[] { "music", "sound", "voice", "ask" })
        {
            run.Enter().Tap("desk-page/settings");
            // The state is read, not assumed, so the test holds whatever a switch starts with.
            bool before = run.Get<Toggle>($"{name}-switch").Ticked;
            run.Tap($"{name}-switch");
            run.KillAndRestart();
            run.Enter().Tap("desk-page/settings");
            Assert.True(run.Get<Toggle>($"{name}-switch").Ticked != before, name);
            // Enter begins with a tap on the splash, so the next turn needs the game back at its
            // start.
            run.KillAndRestart();
        }
    }

    [Fact]
    public void A_volume_is_saved_by_itself()
    {
        using var run = new MenuRun().Enter();
        run.Tap("desk-page/settings");
        float before = run.Data.GetMusicVolume();
        // Changes the slider directly, without a pointer. The wait that follows gives the game
        // time to take the value over before it is killed.
        run.Stage.Find.First<SettingsManager>()!.MusicSlider.Change(0.2f);
        run.Do("wait 0.1");
        float set = run.Data.GetMusicVolume();
        run.KillAndRestart();
        // Without this, a change that had no effect would pass, since the old volume would equal
        // itself after the restart.
        Assert.NotEqual(before, set);
        Assert.Equal(set, run.Data.GetMusicVolume());
    }

    /// <summary>
    /// Two ways to leave without languages/continue: going back to the radio page, and opening the
    /// menu's scene anew.
    /// </summary>
    [Theory]
    [InlineData("key back; see radio")]
    [InlineData("open NewMainMenu")]
    public void A_language_that_was_only_tapped_is_forgotten(string way)
    {
        using var run = new MenuRun().Enter();
        run.Tap("desk-page/settings key-language language-2");
        run.Do(way);
        // The language is held in three places: the texts, the fonts and the record. A choice that
        // was dropped in only one or two of them would leave the game mixed.
        Assert.Equal(("ENGLISH", "en", 1), (LocalizationManager.Language, run.Stage.Fonts.Language, run.Record.currentLanguage));
    }

    [Fact]
    public void All_texts_change_together_a_moment_after_the_language_was_chosen()
    {
        using var run = new MenuRun().Enter();
        run.Tap("desk-page/settings key-language language-4");
        run.Do("tap languages/continue; wait 0.1; hidden languages");
        // Looks both labels up afresh at each call, so one comparison shows whether they changed
        // together.
        string[] Read() => [run.Get<Label>("desk-page/t-play").Text, run.Get<Label>("desk-page/t-chapter").Text];
        Assert.Equal(["Play", "The Hush of Tollmere"], Read());
        // Makes 0.25 since the tap. At 0.1 the page of languages is gone and both texts are still
        // English; now both must be German.
        run.Do("wait 0.15");
        Assert.Equal(["Spielen", LocalizationManager.Localize("Chapter_21")], Read());
    }

    [Fact]
    public void A_new_language_reaches_the_pages_that_were_read_before()
    {
        using var run = new MenuRun().Enter();
        // Opens the news and their second tab once in English, so that their labels are filled
        // before the language changes. They are read below without another visit to that page.
        run.Do("tap desk-page/news; wait 0.4; tap tab-2; wait 0.2; key back; wait 0.4");
        run.Tap("desk-page/settings key-language language-4 languages/continue");
        Assert.Equal(("Elf Regenschirme", "Elf Regenschirme"), (run.Get<Label>("t-newest").Text, run.Get<Label>("second/elevenumbrellas/t-title").Text));
    }

    [Fact]
    public void Links_that_are_not_set_have_no_button_and_the_others_lead_out()
    {
        using (var bare = new MenuRun(served.Address).Enter())
        {
            bare.Tap("desk-page/settings");
            bare.Do("hidden key-mail");
            bare.Until(() => bare.Data.userData.PlayerID != ""); // Before that, nobody could say who invites.
            bare.Tap("radio/share");
            // With no store link set, the message carries an invitation with the player's ID as
            // referrer, which is why the ID had to be there first.
            Assert.Matches("^.*“Zeza”.*\n.*zeza://open[?]referrer=\\w+\n", bare.Stage.Find.First<ShareWindow>()!.Message);
            bare.Do("hidden pause; key back; wait 0.3");
            // Sharing must not leave the game's time halted once the window is closed.
            Assert.Equal(1, bare.Stage.Time.Scale);
        }
        // No wait for the PlayerID here: with a store link the message is that link alone.
        using (var shop = new MenuRun(served.Address, links: """ "store": "https://shop.test/zeza" """).Enter())
        {
            shop.Tap("desk-page/settings radio/share");
            Assert.Equal("https://shop.test/zeza", shop.Stage.Find.First<ShareWindow>()!.Message);
        }
        using var run = new MenuRun(served.Address, links: """ "mail": "desk@office.test", "mailCopies": "cat@office.test" """).Enter();
        run.Tap("desk-page/settings key-mail key-rate");
        run.Do("key back; wait 0.3");
        run.Tap("desk-page/news notice-board tab-2 second/theparcelcellar/frame");
        // Demands exactly these three links in this order, with mailCopies as the cc of the mail.
        // Five things that could lead out or onward were tapped, so a link too many fails as well.
        Assert.Collection(run.Stage.Device.OpenedLinks,
            link => Assert.StartsWith("mailto:desk@office.test?cc=cat@office.test&subject=Regarding%20Zeza&body=Hello%2C%0A", link),
            link => Assert.EndsWith("zeza.html", link),
            link => Assert.EndsWith("notices.html", link));
        // The last tap led to a game inside the menu, not out of it.
        run.Do("wait 0.5; hidden rack; see game-on-desk");
    }

    [Theory]
    [InlineData("cloud", 70)]
    [InlineData("device", 5)]
    public void Restore_shows_both_and_keeps_either(string kept, int coins)
    {
        // The account is named after the case, so the two cases don't share a saved game on the
        // server they have in common.
        using var run = new MenuRun(served.Address, account: "Ida " + kept);
        run.Record.GoldCoinCount = 70;
        // Lets the first sign-in and its save end while the record holds 70. Only then is the
        // device set to 5, so the two copies are sure to differ: 70 in the cloud, 5 here.
        run.Until(() => run.Record.firstTimeLogin && !GooglePlaySaveManager.isSaving);
        run.Enter().Until(() => !GooglePlaySaveManager.isSaving);
        run.Record.GoldCoinCount = 5;
        run.Tap("desk-page/settings key-restore");
        run.Until("cases");
        run.Do($"wait 0.4; text t-cloud-gold 70; text t-device-gold 5; tap take-{kept}; wait 0.4; key enter");
        // Taking "cloud" brings 70 back and "device" keeps 5. The save must end, too, because both
        // columns are expected to show the kept number next.
        run.Until(() => run.Record.GoldCoinCount == coins && !GooglePlaySaveManager.isSaving);
        run.Do("hidden restore/slip; hidden cases; tap key-restore");
        run.Until("cases");
        run.Do($"text t-cloud-gold {coins}; text t-device-gold {coins}; see take-cloud; see take-device"); // they may differ in what isn't shown

        Task<bool>? other = null; // what another computer writes meanwhile
        // Commits an empty record for the same user while the two copies are on view. Until below
        // demands a Result of true, so a refused commit can't go unnoticed.
        run.Stage.Post(() => other = GamesService.Commit(UtilityData.onlineSaveFileName, new SavedGame(1000, 0, "") { Owner = GamesService.LocalUser! }, "{}", played: 999_999));
        run.Until(() => other is { IsCompletedSuccessfully: true, Result: true });
        // A third number, so that the assertion proves that the shown copy was taken and not that
        // nothing happened.
        run.Record.GoldCoinCount = 1;
        run.Do("tap take-cloud; wait 0.4; key enter; hidden cases");
        Assert.Equal(coins, run.Record.GoldCoinCount); // as it was shown
    }

    /// <summary>
    /// "no" leaves the player's own 70 in the cloud column; "yes" accepts the foreign copy with 900
    /// coins and no hints.
    /// </summary>
    [Theory]
    [InlineData("no", 70, 70)]
    [InlineData("yes", 900, 0)]
    public void Restore_asks_first_about_a_copy_that_somebody_else_has_written(string answer, int coins, int hints)
    {
        using var run = new MenuRun(served.Address, account: "Tess " + answer);
        // Coins and hints both start at 70 and are saved to the cloud before the stranger writes,
        // so there is an own copy to fall back on.
        run.Enter(record => record.GoldCoinCount = record.HintCount = 70).Until(() => run.Record.firstTimeLogin && !GooglePlaySaveManager.isSaving);
        Task<bool>? stranger = null;
        run.Stage.Post(() => stranger = GamesService.Commit(UtilityData.onlineSaveFileName, new SavedGame(1000, 0, "") { Owner = GamesService.LocalUser! }, """{"GoldCoinCount":900,"HintCount":0}""", played: 999_999));
        run.Until(() => stranger is { IsCompletedSuccessfully: true, Result: true });

        run.Tap("desk-page/settings key-restore");
        run.Until("claim/page/yes");
        // The two copies must stay hidden until the question is answered.
        run.Do($"hidden cases; wait 0.6; tap claim/page/{answer}");
        run.Until("cases");
        run.Do($"wait 0.4; text t-cloud-gold {coins}; text t-device-gold 70; tap take-cloud; wait 0.4; key enter; hidden cases");
        // The hints are compared as well, since they show that the whole copy was taken and not
        // just the coins on view.
        Assert.Equal((coins, hints), (run.Record.GoldCoinCount, run.Record.HintCount));
    }

    [Theory]
    [InlineData("Restore_Offline")]
    [InlineData("Restore_SignedOut")]
    [InlineData("Restore_NoServer")]
    public void Restore_says_what_it_lacks(string key)
    {
        LoggedErrors.AllowOutage();
        using var run = new MenuRun(served.Address, account: key == "Restore_SignedOut" ? null : "Ada " + key).Enter();
        // The sign-in must be over before the network or the server is taken away, or the page
        // could complain of the wrong lack. Without an account nobody signs in, and this would
        // wait in vain.
        if (key != "Restore_SignedOut") run.Until(() => GamesService.LocalUser is not null);
        run.Stage.Device.Offline = key == "Restore_Offline";
        // An address where no server is expected to answer, while the device itself still counts
        // as online.
        if (key == "Restore_NoServer") Settings.Current.Server = "http://127.0.0.1:1/";
        run.Tap("desk-page/settings key-restore");
        run.UntilText("restore/t-text", key);
        run.Do("wait 0.4; key back; wait 0.4; hidden restore/slip; see radio");
    }
}
