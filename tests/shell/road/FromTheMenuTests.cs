/*
 * Starts downloads, levels and the credits from the pages of the main menu and follows them to the
 * scene they lead to. InMenu opens the menu for each test with nothing waiting in the record, so
 * that the first tap reaches the desk page.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public sealed class FromTheMenuTests(Depot depot)
{
    Traveller InMenu()
    {
        var player = new Traveller(depot);
        MenuRun.LetNothingWait(player.Record);
        player.Do("open NewMainMenu; wait 1.5");
        return player;
    }

    [Fact]
    public void A_level_is_downloaded_from_its_mark_opens_offline_and_leads_back_to_the_map()
    {
        using var player = InMenu();
        // The index counts from the chapter's first level, 396: entry 1 is level 397, which the
        // map shows as mark-2.
        player.Chapter.LevelState[1] = UtilityData.UNLOCK_STATE;
        player.Do("tap desk-page/map; wait 0.6; hidden mark-1/fetch; hidden mark-5/fetch; tap mark-2/fetch; wait 0.5; key enter; wait 0.5");
        player.Until(() => player.Sees("mark-2/remove"));

        // Cut off only after the download, so the served scene below can come from nowhere but the
        // disk.
        player.Stage.Device.Offline = true;
        player.Do("tap mark-2/body");
        player.UntilIn("Zeza_397");
        Assert.Equal("served scene 397", player.TextOf("word"));
        player.Do("tap hud/settings; wait 0.5; tap radio/key-map");
        player.UntilIn(UtilityData.newMainMenu);
        player.Do("wait 1.5; see mark-2/body");
    }

    [Fact]
    public void A_chapter_is_downloaded_from_its_story_page()
    {
        using var player = InMenu();
        // Calls the button's own Click instead of a tap step, so the tile needn't be within reach
        // on the page.
        player.Do(new Finder(player.Stage).Thing("tile-21").Get<Button>()!.Click);
        player.Do("wait 0.6; tap story/fetch; wait 0.5; key enter");
        player.Until(() => player.Sees("story/remove"));
        Assert.All(Depot.Levels, level => Assert.True(DownloadedLevels.IsHere(level)));
    }

    [Fact]
    public void A_level_that_is_half_done_goes_on_from_the_desk()
    {
        using var player = InMenu();
        // Makes 396 the level in progress; the update after it lets the desk page show that, and
        // its key then reads "Go on".
        player.Data.SetCurrentLevelOnOpen(396);
        player.Data.InvokeUIUpdate();
        player.Do("wait 0.1; text desk-page/t-play \"Go on\"; tap desk-page/play");
        player.UntilIn("Zeza_396");
    }

    [Fact]
    public void The_credits_open_over_the_menu()
    {
        using var player = InMenu();
        player.Do("tap desk-page/credits; wait 0.5; see handcar");
        // Seeing the credits isn't enough: the loading page must be done too before the key back
        // is pressed.
        player.Until(() => player.Sees("zeza21") && !LoadingPage.isLoading);
        // The main scene is still the menu, so the credits lie over it and have not replaced it.
        Assert.Equal(UtilityData.newMainMenu, player.Stage.Scenes.Main!.Name);
        player.Do("key back; wait 0.5");
        // The category in the record chooses which credits come, so the same key now shows zeza45.
        player.Record.CurrentLevelCategory = EnumLevelCategory.Zeza5;
        player.Do("tap desk-page/credits; wait 0.5; see zeza45; hidden zeza21");
    }
}
