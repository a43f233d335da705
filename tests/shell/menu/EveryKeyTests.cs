/*
 * Taps the keys of a menu page in turn and checks that each makes a sound, brings the expected
 * thing into view and lets the player come back to an unchanged page. The keys and what they show
 * come as text pairs from the test data. Impressions of the screen, with looping animations left
 * out by LookOf, are compared before and after each way there and back, and Return does the way
 * back. A second test has a sign-in fail without a message.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Tools;

namespace Zeza.Tests;

/// <summary>The keys of the menu's pages, each tapped once as a player would, and what he sees then.</summary>
public sealed class EveryKeyTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Theory] // the way to a page, and what comes into view by each of its keys
    [InlineData("", """
        desk-page/news:rack desk-page/settings:radio desk-page/map:level-map tile-12:story desk-page/more-games:popups
        player-frame:profile desk-page/sign-in:sign-in/name go-friends:friends go-rank:ranks go-achievements:popups
        counter-gold:store/gold counter-silver:store/converter counter-hint:store/hint counter-skip:store/skip counter-video:store/video
        go-gift:gift go-wheel:wheel go-pig:pig go-games:arcade-page go-store:store/gold
        """)]
    [InlineData("go-store", """
        piggy-bank:pig t-name-pig:pig scales:store/converter t-name-change:store/converter small-wheel:wheel t-name-wheel:wheel
        tab-helpers:store/video tab-games:store/arcade store/arcade:arcade-page tab-coins:store/silver
        """)]
    [InlineData("desk-page/map", "level-map/silver:store/converter level-map/hints:store/hint level-map/spin:wheel level-map/earn:store/arcade")]
    [InlineData("desk-page/settings", """
        key-language:languages key-sign-in:sign-in/name key-restore:restore/slip key-privacy:privacy consent:show-them radio/share:ShareWindow
        """)]
    [InlineData("go-friends", "friends/tab-2:friends/found friends/tab-3:friends/asking friends/tab-1:friends/known keys/add:add-friend keys/invite:invitation")]
    [InlineData("player-frame", "profile/edit:profile/editing profile/delete:delete-question profile/invite:ShareWindow")]
    public void Every_key_leads_where_its_sign_says(string way, string keys)
    {
        LoggedErrors.AllowOutage();
        using var run = new MenuRun(served.Address);
        run.Enter(record => (record.PlayerSessionCount, record.TotalStarCount, record.SilverCoinCount, run.Data.userData.PlayerUserName,
            record.CurrentLevelCategory) = (1, 5, 7, "Greta", EnumLevelCategory.Zeza12)); // the chapter whose story is opened
        run.Do("wait 1");
        run.Until(() => run.Get<Label>("t-player-rank").Text != "-"); // Then the server has said all that it will.
        if (way != "") run.Tap(way);
        run.Until(() => way == "" || PageKeys.Topmost is not null, way);
        run.Stage.PlayUntilSent();
        run.Do("wait 0.5");
        var (page, player) = (PageKeys.Topmost, new Headless(run.Stage));
        // Two looks to compare with: the page before any tap, and the page as the last key that
        // stays on it has left it.
        Impression first = new(player, LookOf), before = first;
        // An entry such as tile-12:story means a key and what it shows. Order counts: store/arcade
        // is tapped after tab-games has brought it into view, and the tab tapped last has to be
        // the one that was open at first, since the page must end as it began.
        foreach (string[] key in keys.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(key => key.Split(':')))
        {
            // Were it in view already, seeing it after the tap would prove nothing.
            Assert.False(run.Sees(key[1]), $"{key[1]} can be seen before {key[0]} is tapped");
            Assert.True(run.Stage.Hears(() => run.Do($"tap {key[0]}")), $"{key[0]} is silent");
            run.Do("wait 0.4");
            run.Until(() => run.Sees(key[1]) && !run.Stage.IsWaiting, $"{key[1]} after a tap on {key[0]}");
            run.Do("wait 0.4");
            // The key only changed the page itself, as a tab does, so there is no way back to try,
            // and later returns are measured by its new look.
            if (PageKeys.Topmost == page)
            {
                before = new Impression(player, LookOf);
                continue;
            }
            var led = new Impression(player, LookOf);
            Return(run, page);
            AssertSame(before, $"back from where {key[0]} leads");
            // What opens a second time must look as it did the first time, so nothing may be left
            // over from its closing.
            run.Do($"tap {key[0]}; wait 0.4");
            run.Until(() => run.Sees(key[1]) && !run.Stage.IsWaiting, $"{key[1]} after a second tap on {key[0]}");
            AssertSame(led, $"by a second tap on {key[0]}");
            Return(run, page);
        }
        AssertSame(first, "after all keys");

        void AssertSame(Impression seen, string when)
        {
            if (seen.Changes(player) is { } changes) Assert.Fail($"{when}: {changes}");
        }
    }

    // How far a clip is that goes round, or where a page has stopped it, is chance.
    static string[] LookOf(SceneObject thing) => thing.Get<Animator>() is { State.Loop: true } ? [] : Impression.Look(thing);

    /// <summary>
    /// For the menu itself page is null, and the last check then demands that no page is open.
    /// </summary>
    static void Return(MenuRun run, PageKeys? page)
    {
        run.Do("key back; wait 0.5");
        if (PageKeys.Topmost != page && PageKeys.Topmost?.Get<StorePage>() is not null) run.Do("key back; wait 0.5"); // what opens over the kiosk leads back to it
        Assert.Equal(page, PageKeys.Topmost);
    }

    [Fact]
    public void A_sign_in_that_fails_shows_nothing()
    {
        LoggedErrors.AllowOutage();
        using var run = new MenuRun(served.Address).Enter(record => record.PlayerSessionCount = 1);
        run.Tap("desk-page/settings key-sign-in");
        // Changed only after the menu and its settings are open, so that just the sign-in meets
        // the server that fails.
        Settings.Current.Server = "http://127.0.0.1:1/";
        run.Do("type Ada; key enter; key enter");
        run.Until(() => !run.Stage.IsWaiting);
        run.Do("wait 0.5; hidden no-internet; see radio; see desk-page/sign-in");
    }
}
