using Orun_Plix;
using UTF;
using Zeza.Server;

namespace Zeza.Tests;

public class OwnServerTests
{
    [Fact]
    public async Task A_game_holds_its_server_as_long_as_it_plays()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-held-server-").FullName;
        using var run = new GameRun();
        // As the game starts it: nobody keeps its task, nor anything that could end it.
        _ = OwnServer.Start(run.Stage, folder, CancellationToken.None);
        // The posters are packed last; from then on it only waits.
        run.PlayUntil(() => File.Exists(Path.Combine(folder, "bundles/LocalLevelBundle/fullpromotionImages")));
        await Task.Delay(100, TestContext.Current.CancellationToken);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Assert.Null(HeldFile.TryHold(Path.Combine(folder, "running")));
        // The server lives as long as this process, and Windows deletes no file that is open.
        if (!OperatingSystem.IsWindows()) Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task It_comes_although_another_program_held_one_of_its_files()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-busy-server-").FullName;
        File.WriteAllText(Path.Combine(folder, "address"), "");
        using var run = new GameRun();
        using var ends = new CancellationTokenSource();
        Task server;
        using (new Holder([Path.Combine(folder, "address")], alsoFromRenaming: false))
        {
            server = OwnServer.Start(run.Stage, folder, ends.Token);
            await Task.Delay(700, TestContext.Current.CancellationToken);
            Assert.Equal("", Settings.Current.Server);
        }
        run.PlayUntil(() => Settings.Current.Server != "");
        await ends.CancelAsync();
        await server;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task It_comes_although_a_power_cut_has_spoilt_its_last_address()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-spoilt-server-").FullName;
        File.WriteAllBytes(Path.Combine(folder, "address"), new byte[40]);
        using var run = new GameRun();
        using var ends = new CancellationTokenSource();
        var server = OwnServer.Start(run.Stage, folder, ends.Token);
        run.PlayUntil(() => Settings.Current.Server != "");
        await ends.CancelAsync();
        await server;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Whoever_asks_for_one_of_its_pages_before_it_is_up_gets_it_then()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-late-server-").FullName;
        using var run = new GameRun();
        using var ends = new CancellationTokenSource();
        OwnServer.Announce();
        Links.Open(UtilityData.termsAndConditions);
        run.Play(1);
        Assert.Empty(run.Stage.Device.OpenedLinks);

        var server = OwnServer.Start(run.Stage, folder, ends.Token);
        run.PlayUntil(() => run.Stage.Device.OpenedLinks.Count > 0);
        using var http = new HttpClient();
        Assert.Contains("House rules", await http.GetStringAsync(run.Stage.Device.OpenedLinks.Single(), TestContext.Current.CancellationToken));
        await ends.CancelAsync();
        await server;
        Directory.Delete(folder, recursive: true);
    }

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
        Assert.Equal(Word.In(firstSettings.Server), Word.In(secondSettings.Server)); // friends have noted it

        secondEnds.Cancel();
        await secondGame;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Whoever_wants_to_let_friends_in_beside_a_game_that_keeps_them_out_is_told_so()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-closed-server-").FullName;
        using var ends = new CancellationTokenSource();
        using var closed = new GameRun();
        var first = OwnServer.Start(closed.Stage, folder, ends.Token);
        closed.PlayUntil(() => OwnServer.IsReady);
        using var run = new GameRun();
        using var told = new StringWriter();
        var console = Console.Out;
        Console.SetOut(TextWriter.Synchronized(told));
        try
        {
            var second = OwnServer.Start(run.Stage, folder, ends.Token, hosts: true);
            run.PlayUntil(() => told.ToString() != "");
            Assert.Contains("without --host", told.ToString());
            await ends.CancelAsync();
            await Task.WhenAll(first, second);
        }
        finally { Console.SetOut(console); }
        Directory.Delete(folder, recursive: true);
    }
}
