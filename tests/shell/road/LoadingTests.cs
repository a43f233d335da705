/*
 * Takes the loading page through its good and bad ends: either server, the game's own server, no
 * network, damaged bundles, a disk that can't be written to, and mini games. Choose starts a load,
 * Trouble gives the key of the message that the page ends with, and "again" repeats the attempt
 * once the test has removed the cause. Tests that need a download to stall or break replace
 * Downloads.Locate and pass the other bundles on to the former delegate. The depot's bundles are
 * shared, so whoever damages one puts it back.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public sealed class LoadingTests(Depot depot)
{
    [Fact]
    public void The_next_level_comes_during_the_first_and_is_the_servers_copy()
    {
        using var player = new Traveller(depot);
        player.Enter(396);
        // The next level has to be complete before the network goes, or it couldn't be opened
        // offline below.
        player.Until(() => player.Record.DownloadedZezaLevels.Contains(397));
        // 1300 seconds are 21 minutes and 40 seconds, which the page must show as 00:21:40 and
        // reward with two stars.
        player.Finish(seconds: 1300);
        player.Do("see star-2; hidden star-3; text t-score-value 10000; text t-time-value 00:21:40; text t-count-star 2; tap claim; wait 12");
        Assert.Equal(("5", "1"), (player.TextOf("t-count-gold"), player.TextOf("t-count-key")));

        player.Stage.Device.Offline = true;
        player.Do("tap next");
        player.UntilIn("Zeza_397");
        Assert.Equal(("served scene 397", "served text 397"), (player.TextOf("word"), player.TextOf("line")));
    }

    [Theory]
    [InlineData(Traveller.Dead, "")]
    [InlineData("", Traveller.Dead)]
    public void Either_server_serves_alone(string first, string alternate)
    {
        using var player = new Traveller(depot, null, first, alternate);
        player.Enter(398);
        // The scene and the texts are fetched separately, so both words are needed to show that
        // the living server gave everything.
        Assert.Equal(("served scene 398", "served text 398"), (player.TextOf("word"), player.TextOf("line")));
    }

    [Fact]
    public async Task A_load_waits_until_the_games_own_server_has_started_and_packed()
    {
        using var player = new Traveller(depot);
        using var served = new CancellationTokenSource();
        // Announced before the level is chosen, so that the load knows of a server to wait for;
        // the five quiet seconds that follow show that it does.
        OwnServer.Announce();
        player.Choose(398);
        player.Do("wait 5; hidden trouble");
        var server = OwnServer.Start(player.Stage, Path.Combine(player.Stage.Options.DataFolder, "server"), served.Token);
        player.UntilIn("Zeza_398");
        // The word "home" tells this server's copy from the depot's, which says "served".
        Assert.Equal("home scene 398", player.TextOf("word"));
        Assert.True(DownloadedLevels.IsHere(398));
        // The server works in the player's data folder, so it is stopped and awaited before the
        // player is disposed.
        await served.CancelAsync();
        await server;
    }

    [Fact]
    public void With_both_servers_dead_the_page_says_so_and_leads_home()
    {
        using var player = new Traveller(depot, null, Traveller.Dead, Traveller.Dead);
        player.Choose(398);
        Assert.Equal("Loading_NoAnswer", player.Trouble());
        player.Stage.Device.Offline = true;
        player.Do("tap loading/again; wait 0.5");
        Assert.Equal("Loading_NoAnswer", player.Loading.CauseText.LocalizationKey); // it has tried nothing
        player.Do("tap loading/leave");
        player.UntilIn(UtilityData.newMainMenu);
        // Leaving the page must also take back the mark that the player is in a level.
        Assert.Equal(0, player.Record.isPlayerInLevel);
    }

    [Theory] // where the way stands until the level's scene has been read
    [InlineData(396, "0%")]
    [InlineData(398, "80%")]
    public void The_way_home_is_open_until_the_first_level_stands_and_the_rest_of_it_belongs_to_the_scene(int level, string percent)
    {
        using var player = new Traveller(depot);
        // Holds back the reading of the level's scene for as long as the test likes, while the
        // game itself keeps running.
        using var read = new ManualResetEventSlim();
        bool isAsked = false;
        var source = player.Stage.Scenes.Source;
        player.Stage.Scenes.Source = name =>
        {
            // Noted before the wait, so the test can tell that the reading has begun and is now
            // stuck.
            isAsked |= name.Contains($"Zeza_{level}");
            if (name.Contains($"Zeza_{level}")) read.Wait();
            return source(name);
        };
        player.Choose(level);
        player.Until(() => isAsked);
        // The same key is pressed in both rows: from 396 it leads home, while for 398 it changes
        // nothing and the level still opens.
        player.Do($"wait 3; text loading/t-percent {percent}; key back");
        if (level == 396) player.UntilIn(UtilityData.newMainMenu);
        // Also needed after going home: the read that was held back now ends, and its late result
        // must not open the level over the menu.
        read.Set();
        if (level == 396) Assert.False(player.Stage.Scenes.IsOpen("Zeza_396"));
        else player.UntilIn("Zeza_398");
    }

    [Fact]
    public void A_new_level_needs_the_network_and_comes_when_that_is_back()
    {
        using var player = new Traveller(depot);
        player.Stage.Device.Offline = true;
        player.Choose(398);
        Assert.Equal("Loading_Offline", player.Trouble());
        player.Do("tap loading/again");
        // A second try without a network must end with the same message, and the page must still
        // offer the next one.
        Assert.Equal("Loading_Offline", player.Trouble());
        player.Stage.Device.Offline = false;
        // The Enter key does what a tap on "again" does.
        player.Do("key enter");
        player.UntilIn("Zeza_398");
    }

    [Theory] // what the bundle holds; none at all is no bundle
    [InlineData(null, "", "can't be downloaded")]
    [InlineData("Zeza_398.scene", "<scene><objekt/></scene>", "can't be opened")]
    [InlineData("Elsewhere.scene", "<scene/>", null)]
    public void A_damaged_bundle_is_told_and_thrown_away(string? file, string text, string? logged)
    {
        if (logged is not null) LoggedErrors.Expect(logged);
        string bundle = depot.BundleOf(398);
        // Kept in memory because the file belongs to the shared depot; the finally block writes it
        // back, and the second attempt then finds a good bundle.
        byte[] good = File.ReadAllBytes(bundle);
        using var player = new Traveller(depot);
        try
        {
            // A hundred bytes are a bundle cut short, which fails while it is being fetched. The
            // other rows make whole bundles with the wrong content, which fail only on opening.
            if (file is null) File.WriteAllBytes(bundle, good[..100]);
            else Bundle.Pack(bundle, [($"levels/398/{file}", System.Text.Encoding.UTF8.GetBytes(text))]);
            player.Choose(398);
            Assert.Equal("Loading_Damaged", player.Trouble());
            if (file is not null) player.Until(() => player.Record.DownloadedZezaLevels.Contains(399)); // the next one comes all the same
            // The disk and the record must agree that the level isn't there; otherwise a later
            // choice would take the damaged copy for a finished one.
            Assert.NoneTrue(DownloadedLevels.IsHere(398), player.Record.DownloadedZezaLevels.Contains(398));
            Assert.Empty(player.Leftovers);
        }
        finally
        {
            File.WriteAllBytes(bundle, good);
        }
        player.Do("tap loading/again");
        player.UntilIn("Zeza_398");
        Assert.Equal("served scene 398", player.TextOf("word"));
    }

    [Theory] // the folder that can't be written to, for a file stands in its place
    [InlineData("Localization")]
    [InlineData("ContentCache")]
    public void A_disk_that_takes_nothing_is_told(string folder)
    {
        LoggedErrors.Allow("can't be downloaded");
        using var player = new Traveller(depot);
        // A file with the folder's name makes every attempt to write into that folder fail, on any
        // system and without filling a disk.
        File.WriteAllText(Path.Combine(player.Stage.Options.DataFolder, folder), "");
        player.Choose(398);
        Assert.Equal("Loading_DiskFull", player.Trouble());
        player.Stage.Device.Offline = true;
        player.Do("tap loading/again");
        Assert.Equal("Loading_Offline", player.Trouble()); // it has tried, and now lacks something else
    }

    [Fact]
    public void A_useless_file_of_texts_is_fetched_anew_and_a_language_that_it_lacks_is_English()
    {
        using var player = new Traveller(depot);
        string folder = Directory.CreateDirectory(Path.Combine(player.Stage.Options.DataFolder, "Localization")).FullName;
        // The bundle is sound but has no texts in it, so being readable isn't enough for it to be
        // kept.
        Bundle.Pack(Path.Combine(folder, "localization_assetbundle_level_398"), [("nothing.txt", [])]);
        // The served texts lack this language, so the line below shows the fetch and the fall back
        // to English at once.
        player.Record.currentLanguage = 5;
        player.Enter(398);
        Assert.Equal("served text 398", player.TextOf("line"));
    }

    [Fact]
    public void Home_in_the_middle_of_a_download_leaves_no_request_and_no_half_folder()
    {
        using var player = new Traveller(depot);
        using var server = new StubbornServer("half a bundle", cut: true, waits: true);
        var locate = player.Stage.Downloads.Locate;
        player.Stage.Downloads.Locate = bundle => bundle.Contains("398") ? server.Address : locate(bundle);
        player.Choose(398);
        // Waits for something on the disk as well as for the requests, so that going home really
        // has a half folder to clear away.
        player.Until(() => server.Requests == 2 && player.Leftovers.Any());
        Assert.Equal("1 MB", player.TextOf("loading/t-size"));

        player.Do("key back");
        player.UntilIn(UtilityData.newMainMenu);
        // Until gives the clearing up some time after the menu has opened; both the connection and
        // the folder must go.
        player.Until(() => server.Open == 0 && !player.Leftovers.Any());
        Assert.Empty(player.Record.DownloadingZezaLevels);
        Assert.False(DownloadedLevels.IsHere(398));
    }

    [Theory]
    [InlineData(UtilityData.LOADPUZZLEID, 7, "Zeza_EarnedCoins_P7", true)]
    [InlineData(UtilityData.LOADEARNEDCOINSCUSTOMGAME, 15, "Zeza_EarnedCoins_P15_Init", false)]
    public void A_mini_game_opens_over_its_hub_or_in_its_place_and_the_second_time_offline(int kind, int game, string scene, bool overHub)
    {
        using var player = new Traveller(depot);
        // The first round fetches the game, and the second has to manage with the copy on the
        // disk. The cast gives the list the type that foreach needs.
        foreach (bool offline in (bool[])[false, true])
        {
            player.Stage.Device.Offline = offline;
            (UtilityData.dailyPuzzleState, UtilityData.miniGameSceneName) = (game, scene);
            player.Do(() => player.Loading.showLoadingPage(kind));
            player.Until(() => player.Stage.Scenes.IsLoaded(scene) && !LoadingPage.isLoading);
            // A puzzle lies over the hub and leaves the screen wide; a custom game takes the hub's
            // place and turns the screen upright.
            Assert.Equal((overHub, !overHub), (player.Stage.Scenes.IsLoaded("Porch"), player.Stage.Screen.Portrait));

            player.Do(LoadingPage.ReleaseloadedScene);
            // Releasing the game brings no hub back where it had been replaced, so it is opened
            // again for the next round.
            if (!overHub) player.Do("open Porch");
            Assert.False(player.Stage.Scenes.IsLoaded(scene));
        }
    }

    [Fact]
    public void A_game_whose_line_breaks_is_asked_for_until_it_comes()
    {
        LoggedErrors.Allow("can't be downloaded");
        using var player = new Traveller(depot);
        using var server = new StubbornServer("half a bundle", cut: true);
        var locate = player.Stage.Downloads.Locate;
        // As long as fewer than seven requests have come, the address is that of the broken
        // server. Three attempts make six, so at least three fail completely before the depot can
        // answer.
        player.Stage.Downloads.Locate = bundle => bundle.Contains("earnedcoins") && server.Requests < 7 ? server.Address : locate(bundle); // two for each attempt
        UtilityData.dailyPuzzleState = 7;
        player.Do(() => player.Loading.showLoadingPage(UtilityData.LOADPUZZLEID));
        player.Until(() => player.Stage.Scenes.IsLoaded("Zeza_EarnedCoins_P7"));
        // The player isn't told of a missing network, for it is the line that breaks and the page
        // tries on by itself.
        Assert.False(player.Loading.wifi.ShownInScene);
    }

    [Fact]
    public void A_game_that_will_not_open_is_deleted_and_leaves_the_screen_as_it_was()
    {
        using var player = new Traveller(depot);
        string file = Path.Combine(player.Data.CustomGames, "earnedcoins_p15");
        // A sound bundle without the game's scene, written just now, so it is taken for a valid
        // download and fails only on opening.
        Bundle.Pack(file, [("nothing.txt", [])]);
        (UtilityData.dailyPuzzleState, UtilityData.miniGameSceneName) = (15, "Zeza_EarnedCoins_P15_Init");
        player.Do(() => player.Loading.showLoadingPage(UtilityData.LOADEARNEDCOINSCUSTOMGAME));
        Assert.Equal("Loading_Damaged", player.Trouble());
        // The file must be gone, or "again" would open the same one, and the upright screen that
        // this game uses must have been taken back.
        Assert.NoneTrue(File.Exists(file), player.Stage.Screen.Portrait);
        player.Do("tap loading/again");
        player.UntilIn("Zeza_EarnedCoins_P15_Init");
    }

    [Fact]
    public void A_game_that_was_downloaded_before_an_update_is_fetched_anew()
    {
        using var player = new Traveller(depot);
        string file = Path.Combine(player.Data.CustomGames, "earnedcoins_p15");
        Bundle.Pack(file, [("nothing.txt", [])]);
        // The content is as useless as in the test above and only the age differs. There it ended
        // in a message; here the old file is replaced before it is tried.
        File.SetLastWriteTimeUtc(file, new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        (UtilityData.dailyPuzzleState, UtilityData.miniGameSceneName) = (15, "Zeza_EarnedCoins_P15_Init");
        player.Do(() => player.Loading.showLoadingPage(UtilityData.LOADEARNEDCOINSCUSTOMGAME));
        player.UntilIn("Zeza_EarnedCoins_P15_Init");
    }

    [Theory] // the current level, and whether the feed makes it outdated
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, false)] // no number
    [InlineData(4, false)] // beyond the feed
    [InlineData(398, false)] // beyond the record
    public void A_new_version_in_the_feed_is_noticed_once(int level, bool outdated)
    {
        // The entries are counted from one: level 1 has version 0, which is not new, level 2 has
        // 7, level 3 has a word, and level 4 has none.
        const string feed = "<feed><Level>0</Level><Level>7</Level><Level>soon</Level></feed>";
        using var player = new Traveller(depot);
        player.Record.CurrentLevel = level;
        // Asked twice with the same feed, from left to right. The first call remembers the version
        // it has seen, so the second must say no even for level 2.
        Assert.Equal((outdated, false), (player.Loading.isDeleted(feed), player.Loading.isDeleted(feed)));
    }
}
