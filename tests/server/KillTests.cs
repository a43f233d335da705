/*
 * Checks what a server's folder still holds after a kill, an orderly end, damage to the store or a
 * store of an older shape. The kill test needs RunningServer, a separate process, because a server
 * inside the test process could not be killed alone; the others start ZezaServer directly. Each
 * test works in a temporary folder of its own, and mostly starts a server there, lets it end,
 * changes or inspects the files and starts another. MakeFriends supplies players and friendships
 * wherever more than documents is to be stored.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Zeza.Tests;

public sealed class KillTests
{
    const int Clients = 32;
    /// <summary>
    /// Counted over all clients together, so about 94 writes for each of the 32.
    /// </summary>
    const int ConfirmedBeforeKill = 3000;

    [Fact]
    public async Task What_was_confirmed_survives_the_death_of_the_server()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-kill-").FullName;
        // Each client writes only to its own list, so these need no lock; the list of friends is
        // shared, and MakeFriends locks it.
        var confirmed = new List<string>[Clients];
        var friends = new List<(string, string)>();
        try
        {
            using (var server = await RunningServer.Start(folder))
            {
                var count = 0;
                var enough = new TaskCompletionSource();
                var clients = Enumerable.Range(0, Clients).Select(client => Task.Run(async () =>
                {
                    var mine = confirmed[client] = [];
                    try
                    {
                        for (var i = 0; ; i++)
                        {
                            if (i % 10 == 0) await MakeFriends(server.Http, friends);
                            using var reply = await server.Http.PostAsync($"documents/load/{client}/writes", new StringContent($$"""{"i":{{i}}}"""));
                            // A write counts as confirmed only when its answer has been read to
                            // the end. What was stored but not yet answered when the server died
                            // is in no list.
                            mine.Add(await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync());
                            // Increment gives each number to one client only, so SetResult is
                            // called once; a second call would throw. The clients go on writing
                            // after that, so that the kill meets requests under way.
                            if (Interlocked.Increment(ref count) == ConfirmedBeforeKill) enough.SetResult();
                        }
                    }
                    catch (HttpRequestException)
                    {
                        // The server is dead, as it should be.
                    }
                })).ToList();

                await enough.Task.WaitAsync(TimeSpan.FromMinutes(2));
                server.Kill();
                // The lists may be read only when the clients have stopped adding to them.
                await Task.WhenAll(clients);
            }

            using var restarted = await RunningServer.Start(folder);
            for (var client = 0; client < Clients; client++)
            {
                var documents = JsonNode.Parse(await restarted.Http.GetStringAsync($"documents/load/{client}/writes"))!.AsArray();
                // Looks for confirmed ids that are missing. Documents beyond those are allowed,
                // since a write may have been stored without its answer getting through.
                Assert.Empty(confirmed[client].Except(documents.Select(document => (string)document!["id"]!)));
            }
            foreach (var (one, other) in friends)
            {
                // A friendship must have survived from both sides. The reply begins with the
                // friend's id, and these players have just one friend each.
                Assert.StartsWith(other, await restarted.Http.Post("new/getfriends.php", ("PlayerID", one)));
                Assert.StartsWith(one, await restarted.Http.Post("new/getfriends.php", ("PlayerID", other)));
            }
            // Without this the loop above would also pass if no friendship had been confirmed.
            Assert.NotEmpty(friends);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public async Task Who_is_still_writing_when_the_server_ends_is_heard()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-end-").FullName;
        var server = await Server.ZezaServer.Start(new() { DataFolder = folder });
        using var writer = new TcpClient(server.Address.Host, server.Address.Port);
        // The headers go out alone and announce two bytes. With "Expect: 100-continue" the server
        // answers 100 when it wants the body, which proves that the request has begun before the
        // server is told to end.
        await writer.GetStream().WriteAsync(Encoding.ASCII.GetBytes(
            $"PUT {server.Address.AbsolutePath}documents/load/1/writes/last HTTP/1.1\r\nHost: localhost\r\nContent-Length: 2\r\nExpect: 100-continue\r\n\r\n"));
        using var answers = new StreamReader(writer.GetStream());
        Assert.Contains("100", await answers.ReadLineAsync());
        // The empty line that closes the interim answer; the next line read is then the status of
        // the real one.
        await answers.ReadLineAsync();

        // Not awaited yet: the end is to be under way while the body is still missing. The loop
        // after it waits until new connections are refused, and only then are the two bytes sent.
        var end = server.DisposeAsync().AsTask();
        while (await Listens(server.Address)) { }
        await writer.GetStream().WriteAsync("{}"u8.ToArray());
        Assert.Matches("^HTTP/1.1 20.", await answers.ReadLineAsync());
        await end;
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Only a SocketException counts as a refusal; anything else that goes wrong fails the test.
    /// </summary>
    static async Task<bool> Listens(Uri address)
    {
        using var client = new TcpClient();
        try { await client.ConnectAsync(address.Host, address.Port); }
        catch (SocketException) { return false; }
        return true;
    }

    [Fact]
    public async Task A_store_that_cannot_be_read_is_put_aside()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-damaged-").FullName;
        await File.WriteAllTextAsync(Path.Combine(folder, "server.db"), "Half a page of something else");
        await using (var server = await Server.ZezaServer.Start(new() { DataFolder = folder }))
        using (var http = new HttpClient { BaseAddress = server.Address })
            Assert.Equal(9, (await http.Post("new/addplayer.php", ("PlayerUserID", ""), ("PlayerUserName", "First"))).Length);
        // The new server began with an empty store and gave out an id of nine digits, while the
        // unreadable file was kept unchanged under another name.
        Assert.Equal("Half a page of something else", await File.ReadAllTextAsync(Path.Combine(folder, "server.db.damaged")));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Messages_of_a_store_that_numbered_no_changes_are_heard()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-old-").FullName;
        // Without pooling the connection really closes at the end of the block, and the file is
        // free for the server.
        using (var store = new SqliteConnection($"Data Source={Path.Combine(folder, "server.db")};Pooling=false"))
        {
            store.Open();
            using var command = store.CreateCommand();
            // A documents table without any column for the number of a change. The server has to
            // supply what is missing, so that the old message is heard first and a new one after
            // it on the same stream.
            command.CommandText = """
                CREATE TABLE documents (collection TEXT NOT NULL, id TEXT NOT NULL, owner TEXT NOT NULL, stamp BIGINT NOT NULL, body TEXT NOT NULL,
                    PRIMARY KEY (collection, id));
                INSERT INTO documents VALUES ('ZadoVido/1_2/messages', 'old', '1_2', 5, '{}');
                """;
            command.ExecuteNonQuery();
        }
        await using (var server = await Server.ZezaServer.Start(new() { DataFolder = folder }))
        using (var http = new HttpClient { BaseAddress = server.Address })
        using (var stream = new StreamReader(await http.GetStreamAsync("conversations/2")))
        {
            Assert.Contains("\"old\"", await stream.ReadLineAsync());
            await http.PutAsync("documents/ZadoVido/1_2/messages/new", new StringContent("{}"));
            Assert.Contains("\"new\"", await stream.ReadLineAsync());
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Damage_inside_the_store_is_found_at_the_start_and_a_folder_in_its_place_is_told()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-damaged-").FullName;
        var file = Path.Combine(folder, "server.db");
        // The first round creates a store and damages it. The second start must notice this and
        // put the file aside, for MakeFriends to succeed again on a fresh one.
        for (var start = 0; start < 2; start++)
        {
            await using (var server = await Server.ZezaServer.Start(new() { DataFolder = folder }))
            using (var http = new HttpClient { BaseAddress = server.Address }) await MakeFriends(http, []);
            var pages = await File.ReadAllBytesAsync(file);
            // Bytes 4096 to 8191 are overwritten and the beginning of the file is left whole, so
            // it still looks like a database. This is done after the server has ended, when the
            // file is no longer in use.
            pages.AsSpan(4096, 4096).Fill(0x55); // the players
            await File.WriteAllBytesAsync(file, pages);
        }
        Assert.True(File.Exists(file + ".damaged"));

        File.Delete(file);
        // A folder in place of the file is not put aside like a damaged store: the start fails
        // with an IOException.
        Directory.CreateDirectory(file);
        await Assert.ThrowsAsync<IOException>(() => Server.ZezaServer.Start(new() { DataFolder = folder }));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The pair is noted only after the server has confirmed the friendship, so that a kill in
    /// between leaves nothing in the list that was not promised.
    /// </summary>
    static async Task MakeFriends(HttpClient http, List<(string, string)> friends)
    {
        var one = await http.Post("new/addplayer.php", ("PlayerUserID", ""), ("PlayerUserName", "One"));
        var other = await http.Post("new/addplayer.php", ("PlayerUserID", ""), ("PlayerUserName", "Other"));
        Assert.Equal("Added Friend", await http.Post("new/addfriend.php", ("PlayerID", one), ("FriendPlayerID", other)));
        lock (friends) friends.Add((one, other));
    }

    // The server as players run it: a process of its own.
    sealed class RunningServer(Process process, HttpClient http) : IDisposable
    {
        public HttpClient Http => http;

        public static async Task<RunningServer> Start(string folder)
        {
            var process = Process.Start(new ProcessStartInfo("dotnet",
                [typeof(Server.ZezaServer).Assembly.Location, "--urls", "http://127.0.0.1:0", "--data", folder])
            {
                RedirectStandardOutput = true,
            })!;
            // The first line of output is taken as the sign that the server listens. Its last word
            // is the address, which can't be known beforehand because port 0 leaves the choice to
            // the system.
            var line = await process.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1));
            return new(process, new HttpClient { BaseAddress = new Uri(line!.Split(' ')[^1]) });
        }

        // On Unix this is SIGKILL: the process gets no chance to put anything in order.
        public void Kill() => process.Kill();

        /// <summary>
        /// Also runs after Kill, when the process is already dead. Waiting for its exit matters,
        /// since the folder is used by the next server or deleted right afterwards.
        /// </summary>
        public void Dispose()
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
            http.Dispose();
        }
    }
}
