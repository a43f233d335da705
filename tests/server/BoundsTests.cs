/*
 * Burdens the server with answers nobody reads, uploads that never end and a store filled with
 * saved games, and checks that memory and storage stay within bounds while others are still
 * served. The two memory tests note the managed heap after one ping, open raw sockets through Say,
 * and have AssertTaken compare the heap with that first figure. The storage test sets the host's
 * own client against a friend's to show that they have different limits.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Zeza.Tests;

/// <summary>What friends' mistakes, or the pranks of one of them, may take of the host's machine.</summary>
public sealed class BoundsTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    Uri Address => server.Server.Address;

    /// <summary>
    /// The server's own path is put in front of the one asked for, since requests are written here
    /// as if they began at the root. The caller's text must end with a line break, because the Host
    /// header follows directly.
    /// </summary>
    async Task<Socket> Say(int friend, string request)
    {
        var socket = await Stranger.Connect(Address, friend);
        await socket.SendAsync(Encoding.ASCII.GetBytes(request.Replace(" /", " " + Address.AbsolutePath) + "Host: localhost\r\n\r\n"));
        return socket;
    }

    [Fact]
    public async Task Answers_that_nobody_reads_take_no_more_memory_than_there_is_for_them()
    {
        // Fifteen texts of 60,000 letters make an answer of about 900 KB. 200 separate copies
        // would take some 180 MB, about three times what the test allows.
        await Task.WhenAll(Enumerable.Range(0, 15).Select(_ => server.Http.PostAsync("documents/Library/long/Books", new StringContent($$"""{"text":"{{new string('x', 60_000)}}"}"""))));
        using var friend = Stranger.Client(Address);
        await friend.GetAsync("probe/ping");
        long before = GC.GetTotalMemory(forceFullCollection: true);
        var deaf = new List<Socket>();
        for (int i = 0; i < 200; i++) deaf.Add(await Say(0, "GET /documents/Library/long/Books HTTP/1.1\r\n"));
        await Until(() => deaf.TrueForAll(socket => socket.Available > 0));
        await AssertTaken(before, most: 60);
        Assert.True((await friend.GetAsync("documents/Library/long/Books")).IsSuccessStatusCode);
        deaf.ForEach(socket => socket.Dispose());
    }

    [Fact]
    public async Task Saved_games_that_never_end_take_turns()
    {
        using var friend = Stranger.Client(Address);
        await friend.GetAsync("probe/ping");
        long before = GC.GetTotalMemory(forceFullCollection: true);
        var unfinished = new List<Socket>();
        for (int i = 0; i < 60; i++)
        {
            // 4,000,000 bytes are announced and 3,900,000 sent, so the request stays 100,000 bytes
            // short of its end.
            unfinished.Add(await Say(0, "PUT /games/saves/1/save HTTP/1.1\r\nContent-Length: 4000000\r\n"));
            _ = unfinished[^1].SendAsync(new byte[3_900_000]).ContinueWith(_ => { }); // it waits for its turn, and ends with the test
        }
        await Task.Delay(500);
        await AssertTaken(before, most: 300); // of which the test itself holds 234
        unfinished.ForEach(socket => socket.Dispose());
        var account = JsonNode.Parse(await friend.Post("games/signin", ("Name", "Friend")))!["id"];
        Assert.True((await friend.PutAsync($"games/saves/{account}/save", new StringContent(new string('x', 400_000)))).IsSuccessStatusCode);
    }

    // Other tests take some meanwhile and give it back at once; whoever doesn't read has what he holds for longer.
    static async Task AssertTaken(long before, int most)
    {
        // The lowest of at most ten measurements counts, and the first that fits ends the loop.
        // The start value lies above the limit, so at least one is taken. Shifting by 20 turns
        // bytes into whole MiB; a heap that has shrunk gives a negative number, which passes.
        long taken = long.MaxValue;
        for (int i = 0; i < 10 && taken >> 20 > most; i++, await Task.Delay(100)) taken = Math.Min(taken, GC.GetTotalMemory(forceFullCollection: true) - before);
        Assert.InRange(taken >> 20, long.MinValue, most);
    }

    [Fact]
    public async Task Friends_fill_half_of_the_store_and_the_host_can_clear_it()
    {
        using var friend = Stranger.Client(Address);
        var account = JsonNode.Parse(await server.Post("games/signin", ("Name", "Host")))!["id"];
        string Save(int number) => $"games/saves/{account}/save{number}";
        // 70 saves of 4 MB make 280 MB, enough to shut friends out although the host wrote them.
        for (int i = 0; i < 70; i++) (await server.Http.PutAsync(Save(i), new StringContent(new string('x', 4_000_000)))).EnsureSuccessStatusCode();

        Task<HttpResponseMessage> Write(HttpClient from) => from.PostAsync("documents/Notes/1/Lines", new StringContent("{}"));
        var refused = await Write(friend);
        Assert.Equal((HttpStatusCode.InsufficientStorage, ""), (refused.StatusCode, await refused.Content.ReadAsStringAsync()));
        await Write(friend);
        // Two refusals leave a single line in the log.
        Assert.Contains("Friends' half of the store is full", Assert.Single(server.Log));
        Assert.Equal("You Have No Friends", await friend.Post("new/getfriends.php", ("PlayerID", "1")));
        Assert.True((await Write(server.Http)).IsSuccessStatusCode);
        for (int i = 0; i < 70; i++) await server.Http.DeleteAsync(Save(i));
        Assert.True((await Write(friend)).IsSuccessStatusCode);
    }

    static async Task Until(Func<bool> done)
    {
        // Task.Delay throws when the minute is over, which ends the loop and fails the test.
        using var limit = new CancellationTokenSource(Patience);
        while (!await Task.Run(done)) await Task.Delay(50, limit.Token);
    }
}
