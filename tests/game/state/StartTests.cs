/*
 * Starts the game over real files in a data folder and checks what it finds there: after a kill,
 * after a proper close, at the very first start and with damaged records. GameRun holds the
 * running game; a test changes run.Data, ends the run and reads run.Data again after the restart.
 * Two tests deal with the server instead: one starts a ZezaServer with a shifted clock, the other
 * reads its sentence about the time.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

public class StartTests
{
    [Fact]
    public void What_a_player_has_seen_survives_a_kill_at_any_moment()
    {
        using var run = new GameRun();
        // Kills after 1, 10, 91 and 820 frames; the next step, 7381, ends the loop. The coins add
        // up in the same folder from round to round.
        for (var frames = 1; frames < 2000; frames = frames * 9 + 1)
        {
            var shown = Earner.PlayAndKill(run.DataFolder, frames);
            run.KillAndRestart(inFrame: true);
            Assert.InRange(run.Data.GetGoldCoinCount(), shown, shown + 1); // the last coin may not have been shown yet
            // At least one coin must have been shown for each frame. Without this the range above
            // would also hold for a game that earns nothing.
            Assert.True(shown >= frames);
        }
        // Records that can't be read are put aside under a name with "damaged", so such a file
        // would betray a half-written save.
        Assert.DoesNotContain(Directory.GetFiles(run.DataFolder), file => file.Contains("damaged"));
    }

    [Fact]
    public void What_has_run_down_is_saved_when_the_player_quits()
    {
        using var run = new GameRun();
        run.Play(0.1f);
        run.Data.gameData.PackTimer = 60;
        // The timer was changed without a call of SaveGameData, so closing the stage has to write
        // it.
        run.Stage.Close();
        run.KillAndRestart(inFrame: true);
        Assert.Equal(60, run.Data.gameData.PackTimer);
    }

    [Fact]
    public void A_new_player_gets_his_records_at_the_first_start()
    {
        using var run = new GameRun();
        run.Play(0.1f);
        var game = run.Data.gameData;
        Assert.Equal((1, "ENGLISH", EnumLevelCategory.Zeza21), (game.currentLanguage, game.currentLang, game.CurrentLevelCategory));
        Assert.True(game is { AlreadyPlayed: true, chapterNewPlayer: true, FirstTimeInstallRefferal: true, OneTimeRecommendedPopUp: true });
        Assert.Equal(["ChatData.json", "GameData.json", "UserData.json", "VersionData.json", "ZezaLevelData.json"],
            KeptFile.In(run.DataFolder).Select(Path.GetFileName).Where(name => name!.EndsWith("Data.json")).Order(StringComparer.Ordinal));

        (game.currentLanguage, game.currentLang) = (3, "FRENCH");
        (game.isPlayerInLevel, game.CurrentLevelCategory) = (1, EnumLevelCategory.Zeza2);
        game.ratingValues.rating_1_50 = "";
        game.ratingValues.rating_51_100 = new string('4', 50);
        run.Data.SaveGameData();
        run.Play(0.1f);
        run.KillAndRestart();
        run.Play(0.1f);
        game = run.Data.gameData;
        // The language is the player's choice and stays. Being in a level and the level category
        // belong to one session, and each start sets them back to 0 and Zeza21.
        Assert.Equal((3, "FRENCH", 0, EnumLevelCategory.Zeza21),
            (game.currentLanguage, game.currentLang, game.isPlayerInLevel, game.CurrentLevelCategory));
        Assert.Equal((new string('0', 50), new string('4', 50)), (game.ratingValues.rating_1_50, game.ratingValues.rating_51_100));
    }

    [Fact]
    public void Damaged_records_never_stop_the_start()
    {
        LoggedErrors.Expect("Failed To Load Level Data");
        LoggedErrors.Expect("Failed To Load User Data");
        using var run = new GameRun();
        string[] names = ["GameData.json", "ZezaLevelData.json", "VersionData.json", "UserData.json", "ChatData.json"];
        run.CloseAndRestart(meanwhile: () =>
        {
            // The ".old" copies are ruined too, so that no start can fall back on them. It happens
            // between close and restart, when the game can't write over the files again.
            foreach (var name in names.SelectMany(name => new[] { name, name + ".old" })) File.WriteAllText(Path.Combine(run.DataFolder, name), "half a fi");
        });
        run.Play(0.1f);
        Assert.Equal((10, 1), (run.Data.GetHintCount(), run.Data.levelData[EnumLevelCategory.Zeza1].LevelState[0]));
        // The unreadable text is kept beside the new record, not thrown away.
        foreach (var name in names) Assert.Equal("half a fi", File.ReadAllText(Path.Combine(run.DataFolder, name + ".damaged1")));
    }

    [Fact]
    public void The_first_scene_opened_again_changes_nothing()
    {
        using var run = new GameRun();
        run.Data.gameData.GoldCoinCount = 7;
        // A second DataManager, as the first scene would bring it along. It must neither take over
        // Instance nor write its own fresh data over the 7 coins.
        new SceneObject(run.Stage.Scenes.Lasting, "another").Add<DataManager>();
        run.Play(0.1f);
        Assert.Same(run.Data, DataManager.Instance);
        run.KillAndRestart();
        Assert.Equal(7, run.Data.GetGoldCoinCount());
    }

    [Fact]
    public async Task A_start_asks_the_server_for_the_time_the_place_and_ads()
    {
        LoggedErrors.Allow("Failed to download XML file"); // this server has no content
        using var run = new GameRun();
        // The server is 23 hours ahead and the device three days, so the gift's stamp tells by its
        // distance from the real time which clock was used.
        var options = new ServerOptions { DataFolder = Path.Combine(run.DataFolder, "server"), ClockOffset = TimeSpan.FromHours(23) };
        await using var server = await ZezaServer.Start(options);
        Settings.Current.Server = server.Address.ToString();
        DeviceClock.Ahead = TimeSpan.FromDays(3); // the device's clock was moved

        run.PlayUntil(() => run.Data.GotServerTime && UtilityData.bADBlockDetected >= 0 && UtilityData.jsonResponseIpApi is not null);
        Assert.Equal(0, UtilityData.bADBlockDetected);
        Assert.InRange(run.Data.gameData.DailyGiftOffer.Moment, DateTime.UtcNow.AddHours(22.9), DateTime.UtcNow.AddHours(23.1));

        var left = -1;
        UtilityClass.CalculateTimeLeftRetSecondsCallBack(new ZezaTimeSpan { Moment = DateTime.UtcNow }, seconds => left = seconds);
        run.PlayUntil(() => left >= 0);
        // To the server a stamp of this moment is 23 hours old, which leaves one hour of the day:
        // 3600 seconds, less a few for the request. The -1 above means that no answer has come
        // yet.
        Assert.InRange(left, 3590, 3601);
    }

    [Theory]
    [InlineData("Current date and local time on this server is 24-12-2026 18:30:05 (UTC)", "2026-12-24T18:30:05")]
    [InlineData("Current date and local time on this server is 24-12-2026 18:30:05", "2026-12-24T18:30:05")]
    [InlineData("Current date and local time on this server is 12/24/2026", "0001-01-01T00:00:00")]
    [InlineData("<html>Bad gateway</html>", "0001-01-01T00:00:00")]
    public void The_servers_sentence_is_read_exactly(string reply, string time)
    {
        // Allowed and not expected, since not every row has to log an error.
        LoggedErrors.Allow("DateTime");
        // The day comes before the month, parted by hyphens, and the zone at the end may be
        // missing. Anything else yields DateTime.MinValue instead of an exception.
        Assert.Equal(time, UtilityClass.datetimeToString(DataManager.ExtractDateTime(reply)));
    }
}
