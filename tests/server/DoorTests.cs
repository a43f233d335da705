/*
 * Starts a server with three doors and checks who gets an answer at which of them, also while
 * hundreds of silent connections are open. The test framework makes a new instance for each test,
 * so InitializeAsync and DisposeAsync give each one its own server and folder. The addresses carry
 * a secret word in their path; Ask turns a path into a status, or into null when the server hangs
 * up without a reply. The crowd tests hold raw sockets that say nothing and watch through HasEnded
 * which of them the server has closed.
 */
using System.Net;
using System.Net.Sockets;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>A server as a host's game has it: for itself in plain words, for friends by HTTPS, and with the page of an invitation for browsers.</summary>
public sealed class DoorTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-door-").FullName;
    ZezaServer server = null!;

    /// <summary>
    /// Port 0 lets the system pick free ports. The order of the three addresses matters, because
    /// the properties below take them by position.
    /// </summary>
    public async ValueTask InitializeAsync() =>
        server = await ZezaServer.Start(new() { DataFolder = folder, Urls = "http://127.0.0.1:0;https://127.0.0.1:0;http://127.0.0.2:0" });

    public async ValueTask DisposeAsync()
    {
        // The server has to let go of its files before the folder can be deleted.
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    Uri Home => server.Addresses[0];
    Uri ForFriends => server.Addresses[1];
    Uri ForBrowsers => server.Addresses[2];

    /// <summary>What the server answers to somebody who trusts every certificate; nothing if it hangs up.</summary>
    static async Task<HttpStatusCode?> Ask(Uri address, string path)
    {
        // How the path begins decides what is asked: "probe/ping" is joined to the address and
        // keeps the word, while "/probe/ping" replaces the whole path and so loses it.
        using var http = new HttpClient(new HttpClientHandler { ServerCertificateCustomValidationCallback = (_, _, _, _) => true });
        try { return (await http.GetAsync(new Uri(address, path))).StatusCode; }
        catch (HttpRequestException) { return null; }
    }

    [Fact]
    public async Task Without_the_word_nobody_gets_an_answer_and_a_browser_only_its_page()
    {
        const string page = "Referral/track_referral.php?invite=a";
        foreach (var address in new[] { Home, ForFriends })
        {
            Assert.Equal(HttpStatusCode.NoContent, await Ask(address, "probe/ping"));
            // No word, a wrong word, the page without the word, and the right word in capitals: at
            // these two doors they all end without even an error status.
            foreach (string path in (string[])["/probe/ping", "/", "/2222222222/probe/ping", "/" + page, address.AbsolutePath.ToUpperInvariant() + "probe/ping"])
                Assert.Null(await Ask(address, path));
        }
        Assert.Equal(HttpStatusCode.OK, await Ask(ForBrowsers, "/" + page));
        foreach (string path in (string[])["probe/ping", page, "/probe/ping"]) Assert.Null(await Ask(ForBrowsers, path)); // whoever listens would hear the word
    }

    [Fact]
    public async Task A_server_that_listens_everywhere_answers_its_own_machine()
    {
        // Inside the test's own folder, so that it is deleted along with it.
        string data = Path.Combine(folder, "everywhere");
        await using var everywhere = await ZezaServer.Start(new() { DataFolder = data, Urls = "http://*:0" });
        Assert.Equal(("127.0.0.1", HttpStatusCode.NoContent), (everywhere.Address.Host, await Ask(everywhere.Address, "probe/ping")));
    }

    [Fact]
    public async Task A_servers_certificate_shows_that_it_knows_the_word()
    {
        string word = Word.In(ForFriends);
        // Null would mean that the certificate was never looked at, which the last assertion tells
        // apart from a certificate that doesn't fit.
        bool? fits = null, fitsAnother = null;
        using var friend = new HttpClient(new HttpClientHandler
        {
            ServerCertificateCustomValidationCallback = (_, certificate, _, _) =>
                ((fits, fitsAnother) = (WordSeal.Fits(certificate!, word), WordSeal.Fits(certificate!, Word.New()))) == (true, false),
        });
        // The request itself goes through only if the certificate fits this word and doesn't fit a
        // newly made one.
        await friend.GetAsync(ForFriends + "probe/ping");
        Assert.Equal((true, false), (fits, fitsAnother));
    }

    [Fact]
    public async Task However_many_strangers_knock_friends_get_in_and_no_stranger_stays()
    {
        async Task<bool> Answers(int number)
        {
            using var friend = Stranger.Client(Home, number); // on a new line each time
            try { return (await friend.GetAsync("probe/ping")).IsSuccessStatusCode; }
            catch (Exception e) when (e is HttpRequestException or SocketException) { return false; } // he may be shown the door before he has asked
        }
        Assert.True(await Answers(3));
        // This stream is opened before the crowd comes and must still be alive after it, as the
        // book at the end proves.
        using var listener = Stranger.Client(Home, 4);
        using var heard = new StreamReader(await listener.GetStreamAsync("documents/Library/door/Books?listen"));
        Assert.Equal("[]", await heard.ReadLineAsync());
        var silent = new List<Socket>();
        using var limit = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        for (int i = 0; i < 1000; i++)
        {
            // 1000 connections under eight numbers, 100 to 107. At each hundredth, friend 3, who
            // has been here before, must get in at the first try, and a newcomer, 10 to 19, within
            // the time limit.
            silent.Add(await Stranger.Connect(Home, 100 + i % 8));
            if (i % 100 > 0) continue;
            Assert.True(await Answers(3));
            while (!await Answers(10 + i / 100)) await Task.Delay(100, limit.Token); // who comes for the first time may have to ask again
        }
        // The crowd is held to 200 open lines, but not all are cut at once. Later the test waits
        // until the last of them has ended.
        Assert.InRange(silent.Count(socket => !HasEnded(socket)), 1, 200);
        using var home = new HttpClient { BaseAddress = Home };
        Assert.Equal(HttpStatusCode.NoContent, (await home.GetAsync("probe/ping")).StatusCode);
        while (!silent.TrueForAll(HasEnded)) await Task.Delay(50, limit.Token);
        silent.ForEach(socket => socket.Dispose());
        using var book = new StringContent("{}");
        await home.PostAsync("documents/Library/door/Books", book);
        string? line;
        while ((line = await heard.ReadLineAsync(limit.Token)) == "") { } // it only says that it is there
        Assert.Contains("\"data\"", line);
    }

    [Fact]
    public async Task Whoever_knows_the_word_leaves_room_for_others_however_many_lines_he_opens()
    {
        using var first = Stranger.Client(Home, 3);
        Assert.Equal(HttpStatusCode.NoContent, (await first.GetAsync("probe/ping")).StatusCode);
        var silent = new List<Socket>();
        // Friend 3 has already shown the word, and still his 800 idle lines may not keep out
        // friend 4, who comes for the first time.
        for (int i = 0; i < 800; i++) silent.Add(await Stranger.Connect(Home, 3));
        using var second = Stranger.Client(Home, 4);
        Assert.Equal(HttpStatusCode.NoContent, (await second.GetAsync("probe/ping")).StatusCode);
        silent.ForEach(socket => socket.Dispose());
    }

    /// <summary>
    /// Poll reports a closed connection as readable, but also one with bytes waiting. The test is
    /// therefore right only for sockets that have asked nothing and expect no answer.
    /// </summary>
    static bool HasEnded(Socket socket) => !socket.Connected || socket.Poll(0, SelectMode.SelectRead);
}
