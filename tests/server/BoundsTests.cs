using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Zeza.Tests;

public sealed class BoundsTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    Uri Address => server.Server.Address;

    [Fact]
    public async Task Who_holds_hundreds_of_lines_keeps_nobody_else_out()
    {
        var idle = new List<Socket>();
        for (int i = 0; i < 400; i++) idle.Add(await Stranger.Connect(Address, i % 2));
        for (int i = 0; i < 300; i++) idle.Add(await Stranger.Connect(Address, 2));
        await Until(() => idle.Count(HasEnded) == 50);
        using (var friend = Stranger.Client(Address, 3)) Assert.Equal(HttpStatusCode.NoContent, (await friend.GetAsync("probe/ping")).StatusCode);

        for (int i = 0; i < 300; i++) idle.Add(await Stranger.Connect(Address, 4 + i % 2));
        await Until(() => idle.Count(HasEnded) == 250);
        Assert.Equal(HttpStatusCode.NoContent, (await server.Http.GetAsync("probe/ping")).StatusCode);

        idle.ForEach(socket => socket.Dispose());
        using var late = Stranger.Client(Address, 3);
        await Until(() => late.GetAsync("probe/ping").ContinueWith(answer => answer.IsCompletedSuccessfully).Result);
    }

    static bool HasEnded(Socket socket) => !socket.Connected || socket.Poll(0, SelectMode.SelectRead);

    [Fact]
    public async Task Answers_that_nobody_reads_take_no_more_memory_than_there_is_for_them()
    {
        await Task.WhenAll(Enumerable.Range(0, 15).Select(_ => Write(server.Http, "Library/long/Books")));
        long before = GC.GetTotalMemory(forceFullCollection: true);
        var deaf = new List<Socket>();
        for (int i = 0; i < 200; i++)
        {
            deaf.Add(await Stranger.Connect(Address, i % 4));
            await deaf[^1].SendAsync(Encoding.ASCII.GetBytes("GET /documents/Library/long/Books HTTP/1.1\r\nHost: localhost\r\n\r\n"));
        }
        await Until(() => deaf.All(socket => socket.Available > 0));
        // Other tests take some meanwhile and give it back at once; whoever doesn't read has what he holds for longer.
        const long bound = 60 << 20;
        long taken = long.MaxValue;
        for (int i = 0; i < 10 && taken > bound; i++, await Task.Delay(100)) taken = Math.Min(taken, GC.GetTotalMemory(forceFullCollection: true) - before);
        Assert.InRange(taken, long.MinValue, bound);
        Assert.Equal(15, (await server.Documents("Library/long/Books")).Count);
        using (var another = Stranger.Client(Address)) Assert.Equal(HttpStatusCode.ServiceUnavailable, (await another.GetAsync("documents/Library/long/Books")).StatusCode);

        deaf.ForEach(socket => socket.Dispose());
        using var friend = Stranger.Client(Address);
        await Until(() => friend.GetAsync("documents/Library/long/Books").Result.IsSuccessStatusCode);
    }

    [Fact]
    public async Task Documents_find_room_again_where_some_were_deleted()
    {
        using var flood = Stranger.Client(Address);
        var answers = await Task.WhenAll(Enumerable.Range(0, 800).Select(_ => Write(flood, "ZaraVeduruz/71/Sharing")));
        var taken = answers.Where(answer => answer.IsSuccessStatusCode).ToList();
        var refused = answers.First(answer => !answer.IsSuccessStatusCode);
        Assert.Equal((HttpStatusCode.InsufficientStorage, ""), (refused.StatusCode, await refused.Content.ReadAsStringAsync()));
        Assert.InRange(taken.Count, 100, 700);
        Assert.True((await Write(flood, "ZaraVeduruz/72/Sharing")).IsSuccessStatusCode);

        foreach (var answer in taken[..40]) await flood.DeleteAsync($"documents/ZaraVeduruz/71/Sharing/{await answer.Content.ReadAsStringAsync()}");
        Assert.True((await Write(server.Http, "ZaraVeduruz/71/Sharing")).IsSuccessStatusCode);
    }

    [Theory]
    [InlineData(11, "PUT", "games/saves/{0}/save{1}", "{2}")]
    [InlineData(12, "PATCH", "realtime", """{{"Filled/{1}":"{2}"}}""")]
    public async Task Who_fills_the_store_with_anything_else_is_stopped_and_nobody_with_him(int guest, string method, string path, string body)
    {
        using HttpClient flood = Stranger.Client(Address, guest), friend = Stranger.Client(Address);
        var account = JsonNode.Parse(await flood.Post("games/signin", ("Name", $"Guest {guest}")))!["id"];
        string text = new('x', 60_000);
        int sent = 0;
        async Task<HttpStatusCode> Send(HttpClient from)
        {
            sent++;
            using var request = new HttpRequestMessage(new HttpMethod(method), string.Format(path, account, sent)) { Content = new StringContent(string.Format(body, "", sent, text)) };
            return (await from.SendAsync(request)).StatusCode;
        }
        while (await Send(flood) == HttpStatusCode.OK) Assert.InRange(sent, 0, 700);
        Assert.Equal(HttpStatusCode.InsufficientStorage, await Send(flood));
        Assert.Equal(HttpStatusCode.OK, await Send(friend));
        Assert.Equal(HttpStatusCode.OK, await Send(server.Http));
    }

    [Fact]
    public async Task What_one_computer_with_four_addresses_takes_keeps_no_guest_out()
    {
        var held = new List<Socket>();
        async Task Say(int number, string request)
        {
            held.Add(await Stranger.Connect(Address, number));
            if (held[^1].Connected) await held[^1].SendAsync(Encoding.ASCII.GetBytes(request)).ContinueWith(_ => { }); // he may have been shown the door
        }
        using (var flood = Stranger.Client(Address, 20))
        {
            Assert.Equal(HttpStatusCode.Forbidden, (await Write(flood, "Library/1/Books")).StatusCode);
            await Task.WhenAll(Enumerable.Range(0, 600).Select(_ => Write(flood, "ZaraVeduruz/73/Sharing")));
        }
        for (int i = 0; i < 4; i++)
        {
            const string form = "POST /new/addplayer.php HTTP/1.1\r\nHost: localhost\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: ";
            for (int j = 0; j < 3; j++) await Say(20 + i, $"{form}{long.MaxValue}\r\n\r\n");
            for (int j = 0; j < 20; j++) await Say(20 + i, "PUT /games/saves/1/save HTTP/1.1\r\nHost: localhost\r\nContent-Length: 4000000\r\n\r\n");
            for (int j = 0; j < 230; j++) await Say(20 + i, form);
        }

        using var friend = Stranger.Client(Address, 30);
        var account = JsonNode.Parse(await friend.Post("games/signin", ("Name", "Friend")))!["id"];
        Assert.Equal(9, (await friend.Post("new/addplayer.php", ("PlayerUserName", "Friend"))).Length);
        Assert.True((await friend.PutAsync($"games/saves/{account}/save", new StringContent(new string('x', 400_000)))).IsSuccessStatusCode);
        Assert.True((await Write(friend, "ZaraVeduruz/73/Sharing")).IsSuccessStatusCode);
        Assert.True((await Write(server.Http, "ZaraVeduruz/73/Sharing")).IsSuccessStatusCode);
        held.ForEach(socket => socket.Dispose());
    }

    [Fact]
    public async Task Who_has_filled_the_store_gets_no_new_room_the_next_evening()
    {
        string folder = Directory.CreateTempSubdirectory("zeza-evenings-").FullName, text = new('x', 60_000);
        async Task Fill(int guest, int texts, int most)
        {
            await using var evening = await Zeza.Server.ZezaServer.Start(new() { DataFolder = folder });
            using var caller = guest < 0 ? new HttpClient { BaseAddress = evening.Address } : Stranger.Client(evening.Address, guest);
            int taken = 0;
            await Parallel.ForEachAsync(Enumerable.Range(0, texts), async (i, _) =>
            {
                using var answer = await caller.PatchAsync("realtime", new StringContent($$"""{"Filled{{guest}}/{{i}}":"{{text}}"}"""));
                if (answer.IsSuccessStatusCode) Interlocked.Increment(ref taken);
            });
            Assert.InRange(taken, 1, most);
        }
        await Fill(-1, 2300, 2300);
        await Fill(40, 100, 40);
        Directory.Delete(folder, recursive: true);
    }

    static Task<HttpResponseMessage> Write(HttpClient from, string collection) =>
        from.PostAsync("documents/" + collection, new StringContent($$"""{"text":"{{new string('x', 60_000)}}"}"""));

    [Theory]
    [InlineData("localhost", HttpStatusCode.NoContent)]
    [InlineData("10.77.0.11:5080", HttpStatusCode.NoContent)]
    [InlineData("[::1]:5080", HttpStatusCode.NoContent)]
    [InlineData("{0}:5080", HttpStatusCode.NoContent)]
    [InlineData("{0}.local", HttpStatusCode.NoContent)]
    [InlineData("evil", HttpStatusCode.MisdirectedRequest)]
    [InlineData("evil.local", HttpStatusCode.MisdirectedRequest)]
    [InlineData("rebound.example:5080", HttpStatusCode.MisdirectedRequest)]
    [InlineData("127.0.0.1.rebound.example", HttpStatusCode.MisdirectedRequest)]
    public async Task A_page_whose_name_was_led_here_reads_nothing(string host, HttpStatusCode expected)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, "probe/ping") { Headers = { Host = string.Format(host, Dns.GetHostName()) } };
        Assert.Equal(expected, (await server.Http.SendAsync(request)).StatusCode);
    }

    static async Task Until(Func<bool> done)
    {
        using var limit = new CancellationTokenSource(Patience);
        while (!await Task.Run(done)) await Task.Delay(50, limit.Token);
    }
}
