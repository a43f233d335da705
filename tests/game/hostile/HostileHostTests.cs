using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>A player who has joined somebody whose computer means no good.</summary>
public sealed class HostileHostTests(ServedGames home) : IClassFixture<ServedGames>
{
    static readonly string[] pages =
        ["go-friends", "go-chat", "go-challenge", "go-borrow", "go-donate", "go-rank", "go-board", "go-wheel"];

    readonly string bundle = Directory.CreateTempSubdirectory("zeza-hostile-").FullName;

    [Fact]
    public void A_game_lives_through_whatever_its_host_answers()
    {
        LoggedErrors.AllowOutage();
        using var host = new HostileHost();
        using var guest = new MenuRun(new Uri(host.Address), account: "Ada",
            settings: $""" "contentServer": "{home.Address}first/", "alternateContentServer": "{home.Address}alternate/", """);
        OwnServer.Announce();
        Settings.Current.OwnServer = $"{home.Address}";
        guest.Enter(record => (record.PlayerSessionCount, guest.Data.userData.PlayerID) = (1, "1"));
        using var pulse = new Pulse();
        bool CanReach(string thing) => new Finder(guest.Stage) is var finder && finder.Shown(thing).Any() && finder.Reach(finder.Thing(thing)) is not null;
        foreach (string page in pages)
        {
            for (int tries = 0; !CanReach(page) && tries < 5; tries++) guest.Do("key back; wait 0.5"); // through pages and notices
            guest.Do($"tap {page}");
            pulse.Play(guest.Stage, TimeSpan.FromSeconds(1));
            Assert.DoesNotContain(guest.Stage.Find.All<Label>(), label => label.Text.Contains(HostileHost.Tower));
        }

        LoggedErrors.Expect("the files taken in become too many");
        guest.Stage.Content.AddFolder(WriteBundle());
        var load = guest.Stage.Scenes.Load("hostile");
        pulse.Play(guest.Stage, TimeSpan.FromSeconds(1));
        Assert.NotNull(load.Error);

        // What is still on its way belongs to both sides, and both live in this process.
        host.Dispose();
        pulse.Play(guest.Stage, TimeSpan.FromSeconds(3));
        pulse.AssertUnharmed();
        Assert.False(guest.Stage.Quitting);
        Assert.DoesNotContain(guest.Stage.Device.Notes, note => note.Text.Contains(HostileHost.Words));
        Assert.Empty(guest.Stage.Device.OpenedLinks);
        Assert.DoesNotContain(host.Asked, request => request.Contains("/first/") || request.Contains("/alternate/"));
        Directory.Delete(bundle, recursive: true);
    }

    [Fact]
    public async Task What_a_host_sends_on_to_another_server_changes_nothing_there()
    {
        LoggedErrors.AllowOutage();
        using var http = new HttpClient { BaseAddress = home.Address };
        async Task<string> Ask(string path, string form) =>
            await (await http.PostAsync(path, new StringContent(form, new MediaTypeHeaderValue("application/x-www-form-urlencoded")))).Content.ReadAsStringAsync();
        string victim = await Ask("new/addplayer.php", "PlayerUserName=Ida");
        using var host = new TcpListener(IPAddress.Loopback, 0);
        host.Start();
        var sentOn = new TaskCompletionSource();
        _ = AcceptAll();

        using (var guest = new GameRun(server: new Uri($"http://{host.LocalEndpoint}/")))
            Assert.Equal("", guest.PlayFor(async () => (await PlayerDatabase.UpdateGoldCoins(victim, 5)).Text));
        await sentOn.Task.WaitAsync(TimeSpan.FromMinutes(1), TestContext.Current.CancellationToken);
        Assert.StartsWith(victim, await Ask("new/getplayer.php", "PlayerID=" + victim));

        // The game asks for other things, too, and in any order.
        async Task AcceptAll()
        {
            while (true) _ = SendOn(await host.AcceptTcpClientAsync());
        }

        async Task SendOn(TcpClient guest)
        {
            using var line = guest.GetStream();
            var (asked, bytes) = ("", new byte[4096]);
            while (!asked.Contains("PlayerGoldCoinCount=5"))
            {
                int count = await line.ReadAsync(bytes);
                if (count == 0) return;
                asked += Encoding.ASCII.GetString(bytes, 0, count);
            }
            await line.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 307 On\r\nLocation: {home.Address}new/deleteplayer.php\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"));
            sentOn.SetResult();
        }
    }

    [Fact]
    public async Task A_game_stays_small_however_long_its_hosts_lists_are()
    {
        using TalkativeHost friend = new(1000, pause: TimeSpan.FromSeconds(5)), talker = new(1_350_000);
        int[] peaks = await Task.WhenAll(GuestElsewhere.Peak(friend.Address), GuestElsewhere.Peak(talker.Address));
        Assert.InRange(peaks[1] - peaks[0], int.MinValue, 200);
    }

    // Each of its few files takes in the next one ten times.
    string WriteBundle()
    {
        for (int i = 0; i < 9; i++)
            File.WriteAllText(Path.Combine(bundle, $"many{i}.part"), $"<scene>{string.Concat(Enumerable.Repeat($"<include src='many{i + 1}.part'/>", 10))}</scene>");
        File.WriteAllText(Path.Combine(bundle, "many9.part"), "<scene><object/></scene>");
        File.WriteAllText(Path.Combine(bundle, "hostile.scene"), "<scene><include src='many0.part'/></scene>");
        return bundle;
    }
}
