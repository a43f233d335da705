using UTF;

namespace Zeza.Tests;

public class OwnServerTests
{
    [Fact]
    public async Task Games_on_one_machine_share_a_server_and_outlive_the_one_that_ran_it()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-own-server-").FullName;
        using var http = new HttpClient { Timeout = TimeSpan.FromSeconds(1) };
        using CancellationTokenSource firstEnds = new(), secondEnds = new();

        async Task<string> Answer(Settings settings)
        {
            for (var tries = 0; tries < 200; tries++)
            {
                try
                {
                    if (settings.Server != "") return await http.GetStringAsync(settings.Server + "Timer.php");
                }
                catch (Exception e) when (e is HttpRequestException or TaskCanceledException) { }
                await Task.Delay(50, TestContext.Current.CancellationToken);
            }
            return "";
        }

        using var first = new GameRun();
        var (firstSettings, firstGame) = (Settings.Current, OwnServer.Start(first.Stage, folder, firstEnds.Token));
        Assert.NotEmpty(await Answer(firstSettings));
        using var second = new GameRun();
        var (secondSettings, secondGame) = (Settings.Current, OwnServer.Start(second.Stage, folder, secondEnds.Token));
        Assert.NotEmpty(await Answer(secondSettings));
        Assert.Equal(firstSettings.Server, secondSettings.Server);

        firstEnds.Cancel();
        await firstGame;
        Assert.NotEmpty(await Answer(secondSettings));

        secondEnds.Cancel();
        await secondGame;
        Directory.Delete(folder, recursive: true);
    }
}
