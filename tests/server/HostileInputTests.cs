/*
 * Sends malformed, oversized and misleading input and checks that it is either stored harmlessly
 * or refused with a client error. Names and searches go through the ordinary form requests and are
 * judged by the records that come back. Where an HTTP client would tidy up or reject the request
 * itself, the bytes are written to a TcpClient by hand. Several tests end with a valid request, to
 * show that the refusal came from the content and left the rest usable.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zeza.Tests;

public sealed class HostileInputTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// Replies separate fields by |--|--| and records by |---|---|, so a name may contain neither,
    /// nor a piece that completes one. "x|--" before a field separator would read x|--|--|--|,
    /// which splits right after the x and pushes "--|" into the next field; hence only "x--" is
    /// kept.
    /// </summary>
    [Theory]
    [InlineData("a|--|--|b", "ab")]
    [InlineData("x|--", "x--")]
    [InlineData("---|---|", "")]
    [InlineData("|-|--|--|--|--|", "")]
    [InlineData("'); DROP TABLE players; --", "'); DROP TABLE players; --")]
    [InlineData("two\nlines", "twolines")]
    public async Task A_name_stays_one_field_of_one_record(string name, string kept)
    {
        var (id, friend) = (await server.AddPlayer(name), await server.AddPlayer("Friend"));
        // The same text goes into the name and all three parts of the place, so that four fields
        // of one record are tried at once. The country is made visible, or the friend would not
        // see it.
        await server.Post("new/updateplayerlocation.php",
            ("PlayerID", id), ("PlayerCountry", name), ("PlayerState", name), ("PlayerCity", name), ("PlayerCountryVisibility", "1"));
        await server.Post("new/addfriend.php", ("PlayerID", id), ("FriendPlayerID", friend));

        var record = Assert.Single((await server.Post("new/getfriends.php", ("PlayerID", friend))).Split("|---|---|"));
        // Nine fields: id, name, avatar, account, stars, levels, country, state and city.
        Assert.Equal([id, kept, "0", "", "0", "0", kept, kept, kept], record.Split("|--|--|"));
    }

    [Fact]
    public async Task A_search_takes_wildcards_for_letters()
    {
        // As wildcards, % and _ would let the search "%_S" find both players. Taken as letters
        // they fit only this one, and the capital S still finds the small one.
        var id = await server.AddPlayer("100%_sure");
        await server.AddPlayer("100 is unsure");
        var found = await server.Post("new/findplayer.php",
            ("PlayerUserName", "%_S"), ("SearchIndex", "0"), ("PlayerCountry", ""), ("PlayerState", ""), ("PlayerCity", ""));
        Assert.StartsWith(id, Assert.Single(found.Split("|---|---|")));
    }

    /// <summary>
    /// Steps upwards come plain, percent-encoded, with a backslash, and after a folder that looks
    /// like content; one path has a doubled slash instead.
    /// </summary>
    [Theory]
    [InlineData("/first/../data/server.db")]
    [InlineData("/first/%2e%2e/data/server.db")]
    [InlineData("/first/..%2fdata%2fserver.db")]
    [InlineData("/first/..%5cdata%5cserver.db")]
    [InlineData("/first//etc/passwd")]
    [InlineData("/first/version1Bundle/../../data/server.db")]
    public async Task No_path_leaves_the_content_folder(string path)
    {
        // Written by hand, for a client would tidy the path first.
        using var client = new TcpClient();
        await client.ConnectAsync(server.Server.Address.Host, server.Server.Address.Port);
        // The server's path already ends in a slash, so the first one of the tested path is cut
        // off. "Connection: close" makes the server end the stream, without which ReadToEndAsync
        // would go on waiting.
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"GET {server.Server.Address.AbsolutePath}{path[1..]} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n"));
        var reply = await new StreamReader(client.GetStream()).ReadToEndAsync();
        Assert.Matches("^HTTP/1.1 40[04] ", reply);
    }

    [Fact]
    public async Task A_text_that_breaks_off_is_no_fault_of_the_servers()
    {
        using var client = new TcpClient();
        await client.ConnectAsync(server.Server.Address.Host, server.Server.Address.Port);
        // The chunk announces the largest signed 64-bit length and then nothing follows. Only the
        // status line is read, as the connection need not close.
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"POST {server.Server.Address.AbsolutePath}new/addplayer.php HTTP/1.1\r\nHost: localhost\r\nContent-Type: application/x-www-form-urlencoded\r\nTransfer-Encoding: chunked\r\n\r\n7FFFFFFFFFFFFFFF\r\n"));
        Assert.StartsWith("HTTP/1.1 400 ", await new StreamReader(client.GetStream()).ReadLineAsync());
    }

    [Fact]
    public async Task What_is_refused_has_no_text_that_could_be_taken_for_an_id()
    {
        // Clients take the text of a successful answer for an id, so a refusal must have an empty
        // body. In order: no form, an id of 200 digits, a field given twice, an array, a field
        // name starting with $, over 100,000 characters, and a path of four parts, which names a
        // document and not a collection.
        var refused = new[]
        {
            await server.Http.PostAsync("new/addplayer.php", new StringContent("no form")),
            await server.Http.PostAsync("new/getplayertokenid.php", new FormUrlEncodedContent([KeyValuePair.Create("PlayerID", new string('1', 200))])),
            await server.Http.PostAsync("documents/a/b/c", new StringContent("""{"a":1,"a":2}""")),
            await server.Http.PostAsync("documents/a/b/c", new StringContent("[1]")),
            await server.Http.PostAsync("documents/a/b/c", new StringContent("""{"a":{"$size":1}}""")),
            await server.Http.PostAsync("documents/a/b/c", new StringContent("{" + new string(' ', 100_000) + "}")),
            await server.Http.PostAsync("documents/a/b/c/d", new StringContent("{}")),
        };
        foreach (var reply in refused)
        {
            Assert.InRange((int)reply.StatusCode, 400, 499);
            Assert.Equal("", await reply.Content.ReadAsStringAsync());
        }
        // The same collection accepts a proper document, so its path was not the reason for the
        // refusals.
        Assert.Equal(HttpStatusCode.OK, (await server.Http.PostAsync("documents/a/b/c", new StringContent("{}"))).StatusCode);
    }

    [Fact]
    public async Task A_document_grows_no_longer_than_it_may_be_sent()
    {
        await server.Http.PutAsync("documents/a/long", new StringContent("{}"));
        Task<HttpResponseMessage> Grow(string field) =>
            server.Http.PatchAsync("documents/a/long", new StringContent($$"""{"{{field}}":"{{new string('x', 40_000)}}"}"""));
        Assert.Equal(HttpStatusCode.OK, (await Grow("one")).StatusCode);
        // Each field alone fits, but 40,000 and another 40,000 letters in one document are too
        // many: the limit is on the merged document, not on the patch.
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await Grow("two")).StatusCode);
        // Writing the first field again replaces it and adds no length. It would fail if the
        // refused patch had been stored after all.
        Assert.Equal(HttpStatusCode.OK, (await Grow("one")).StatusCode);
    }

    /// <summary>
    /// The JSON cases are well formed, but their escapes name half of a surrogate pair, which is no
    /// character. The others are a form that breaks off in the middle of a value and forms in an
    /// encoding that is not accepted, named once for the whole and once for a single part.
    /// </summary>
    [Theory]
    [InlineData("PATCH", "realtime", "application/json", """{"a/b":"\ud800"}""")]
    [InlineData("PUT", "documents/a/half", "application/json", """{"a":["\ud800"]}""")]
    [InlineData("PUT", "documents/a/half", "application/json", """{"\udc00":1}""")]
    [InlineData("POST", "new/addplayer.php", "multipart/form-data; boundary=b", "--b\r\nContent-Disposition: form-data; name=\"a\"\r\n\r\nhalf a val")]
    [InlineData("POST", "new/addplayer.php", "application/x-www-form-urlencoded; charset=utf-7", "a=b")]
    [InlineData("POST", "new/addplayer.php", "multipart/form-data; boundary=b",
        "--b\r\nContent-Disposition: form-data; name=\"a\"\r\nContent-Type: text/plain; charset=utf-7\r\n\r\nb\r\n--b--\r\n")]
    public async Task What_cannot_be_read_is_the_senders_fault(string method, string path, string type, string body)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), path) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)) };
        // Added without validation, so that the header reaches the server exactly as written
        // above.
        request.Content.Headers.TryAddWithoutValidation("Content-Type", type);
        Assert.Equal(HttpStatusCode.BadRequest, (await server.Http.SendAsync(request)).StatusCode);
    }
}
