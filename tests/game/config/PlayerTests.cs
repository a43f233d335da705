/*
 * Checks what a player keeps when the game is killed, and how waiting times are measured. GameRun
 * starts a game on a folder of its own; a test changes records or files there, restarts on the
 * same folder and looks at what was loaded. The clock tests use a real ZezaServer and the parser
 * of the server's sentence.
 */
using Orun_Plix;
using UTF;
using Zeza.Server;

namespace Zeza.Tests;

public class PlayerTests
{
    [Fact]
    public void What_a_frame_has_earned_is_there_after_the_game_was_killed()
    {
        using var run = new GameRun();
        run.Data.gameData.GoldCoinCount = 25;
        run.Data.SaveGameData();
        run.Data.userData.PlayerUserName = "Ida";
        run.Data.SaveUserData();
        run.Stage.Frame();

        // With inFrame left false, the records that are due get written before the stage is
        // killed.
        run.KillAndRestart();
        Assert.Equal((25, "Ida"), (run.Data.gameData.GoldCoinCount, run.Data.userData.PlayerUserName));
    }

    [Fact]
    public void A_damaged_record_begins_anew_and_stays_beside()
    {
        using var run = new GameRun();
        File.WriteAllText(Path.Combine(run.DataFolder, "GameData.json"), "half a fi");
        run.KillAndRestart();
        Assert.Equal(10, run.Data.gameData.HintCount);
        Assert.Equal("half a fi", File.ReadAllText(Path.Combine(run.DataFolder, "GameData.json.damaged1")));
    }

    [Fact]
    public async Task The_wait_for_free_spins_goes_by_the_servers_clock()
    {
        using var run = new GameRun();
        // The wait lasts 24 hours: with the server 23 hours ahead of the stamp, about 3600 seconds
        // are left. The device's clock, three days ahead, would leave none.
        var options = new ServerOptions { DataFolder = Path.Combine(run.DataFolder, "server"), ClockOffset = TimeSpan.FromHours(23) };
        await using var server = await ZezaServer.Start(options);
        Settings.Current.Server = server.Address.ToString();
        DeviceClock.Ahead = TimeSpan.FromDays(3); // the device's clock was moved

        // -1 means that no answer has come yet; frames go on for up to 500 rounds of 10 ms until
        // the callback replaces it.
        var left = -1;
        UtilityClass.CalculateTimeLeftRetSecondsCallBack(new ZezaTimeSpan { Moment = DateTime.UtcNow }, seconds => left = seconds);
        for (var wait = 0; wait < 500 && left < 0; wait++)
        {
            await Task.Delay(10, TestContext.Current.CancellationToken);
            run.Stage.Frame();
        }
        Assert.InRange(left, 3590, 3601);
    }

    /// <summary>
    /// The day comes before the month, and a time must follow; the other replies give
    /// DateTime.MinValue.
    /// </summary>
    [Theory]
    [InlineData("Current date and local time on this server is 24-12-2026 18:30:05 (UTC)", "2026-12-24T18:30:05")]
    [InlineData("Current date and local time on this server is 24-12-2026 18:30:05", "2026-12-24T18:30:05")]
    [InlineData("Current date and local time on this server is 12/24/2026", "0001-01-01T00:00:00")]
    [InlineData("<html>Bad gateway</html>", "0001-01-01T00:00:00")]
    public void The_servers_sentence_is_read_exactly(string reply, string time) =>
        Assert.Equal(time, UtilityClass.datetimeToString(DataManager.ExtractDateTime(reply)));
}
