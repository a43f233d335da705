/*
 * Checks how documents are stored, ordered, changed, deleted and passed on to listeners. Add posts
 * a document and returns the id the server gave it, which the tests then look for in what they
 * hear or read back. There are two kinds of stream, each with its own reader: Next takes a line of
 * a listened collection, and Hear takes a line of a player's conversations together with the
 * number from which he can go on later. Both give up after a minute, so a silent server fails a
 * test instead of hanging it.
 */
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zeza.Tests;

public sealed class DocumentTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    [Fact]
    public async Task A_listener_hears_of_an_empty_collection_at_once_and_of_every_change()
    {
        const string Collection = "ZezaFriendRequest/77/Requests";
        // GetStreamAsync returns once the headers have come and leaves the body open, so the
        // changes made below arrive as further lines of this same answer. The first line has to
        // come before anything is written.
        using var stream = new StreamReader(await server.Http.GetStreamAsync($"documents/{Collection}?listen"));
        Assert.Empty(await Next(stream));

        var id = await Add(Collection, """{"SenderPlayerID":"1","RequestStatus":"Pending"}""");
        Assert.Equal(id, Assert.Single(await Next(stream)));

        await server.Http.PatchAsync($"documents/{Collection}/{id}", new StringContent("""{"RequestStatus":"Seen"}"""));
        Assert.Equal(id, Assert.Single(await Next(stream)));
        // A patch replaces the fields it names and keeps the others: the sender is still there
        // although only the status was sent.
        Assert.Equal("""{"SenderPlayerID":"1","RequestStatus":"Seen"}""", (await server.Documents(Collection))[0]!["data"]!.ToJsonString());

        await server.Http.DeleteAsync($"documents/{Collection}/{id}");
        Assert.Empty(await Next(stream));
    }

    [Fact]
    public async Task Who_listens_to_his_talks_hears_each_change_once_and_goes_on_from_its_number()
    {
        const string Long = "ZadoVido/61_62/messages", Short = "ZadoVido/62_63/messages";
        var flood = new List<string>();
        // 300 messages of 60,000 letters are 18 MB, and Hear accepts no line of 1 MiB or more. The
        // backlog therefore has to come in at least 18 lines, which is why it is read in a loop
        // until 301 ids have been heard.
        for (int i = 0; i < 300; i++) flood.Add(await Add(Long, $$"""{"message":"{{new string('w', 60_000)}}"}"""));
        var word = await Add(Short, """{"message":"Hello"}""");
        await Add("ZadoVido/61_63/messages", """{"message":"Not for 62"}""");

        var (number, heard) = (0L, new List<string>());
        using (var stream = new StreamReader(await server.Http.GetStreamAsync("conversations/62")))
            while (heard.Count < 301) number = await Hear(stream, heard);
        Assert.Equal([.. flood, word], heard);

        await server.Http.PatchAsync($"documents/{Short}/{word}", new StringContent("""{"seenBy":{"62":true}}"""));
        // Both changes happen while nobody listens. After the number kept from the first stream
        // only the patched message is heard again; the deleted one brings no id.
        await server.Http.DeleteAsync($"documents/{Long}/{flood[0]}");
        heard.Clear();
        using var next = new StreamReader(await server.Http.GetStreamAsync($"conversations/62?after={number}"));
        await Hear(next, heard);
        var late = await Add(Short, """{"message":"Late"}""");
        await Hear(next, heard);
        Assert.Equal([word, late], heard);
    }

    /// <summary>
    /// Appends the ids of one line to the list, so that several calls build up the order of
    /// arrival, and returns the line's number, which a later request hands back as "after".
    /// </summary>
    static async Task<long> Hear(StreamReader stream, List<string> ids)
    {
        var line = (await stream.ReadLineAsync().WaitAsync(Patience))!;
        Assert.True(line.Length < 1 << 20);
        var news = JsonNode.Parse(line)!;
        ids.AddRange(news["documents"]!.AsArray().Select(document => (string)document!["id"]!));
        return (long)news["number"]!;
    }

    [Fact]
    public async Task Documents_come_in_the_order_of_their_time()
    {
        const string Collection = "ZadoVido/1_2/messages";
        // Added first but dated last, so that the order of arrival and the order of time differ.
        // The next one is written with an offset: 02:00 at +02:00 is midnight in UTC, the form in
        // which it is read back.
        var late = await Add(Collection, """{"timestamp":{"$time":"2199-01-01T00:00:00Z"}}""");
        var early = await Add(Collection, """{"timestamp":{"$time":"2001-01-01T02:00:00+02:00"}}""");
        var first = await Add(Collection, """{"message":"a","timestamp":{"$time":"now"}}""");
        // Both ask for the server's own time by "now", and they must keep the order in which they
        // were sent.
        var second = await Add(Collection, """{"message":"b","timestamp":{"$time":"now"}}""");

        var documents = await server.Documents(Collection);
        Assert.Equal([early, first, second, late], documents.Select(document => (string)document!["id"]!));
        Assert.Equal("2001-01-01T00:00:00.0000000Z", (string)documents[0]!["data"]!["timestamp"]!["$time"]!);
        var now = (DateTime)documents[1]!["data"]!["timestamp"]!["$time"]!;
        Assert.InRange(now.ToUniversalTime(), DateTime.UtcNow.AddMinutes(-1), DateTime.UtcNow.AddMinutes(1));
    }

    [Fact]
    public async Task A_late_update_does_not_bring_a_deleted_document_back()
    {
        const string Collection = "ZadoVido/3_4/messages";
        var path = $"documents/{Collection}/{await Add(Collection, """{"seenBy":{}}""")}";
        // Deleting what is already gone is answered with OK too, so a client may repeat the
        // request.
        for (var i = 0; i < 2; i++) Assert.Equal(HttpStatusCode.OK, (await server.Http.DeleteAsync(path)).StatusCode);

        var update = await server.Http.PatchAsync(path, new StringContent("""{"seenBy":{"3":true}}"""));
        Assert.Equal(HttpStatusCode.NotFound, update.StatusCode);
        Assert.Equal(HttpStatusCode.NotFound, (await server.Http.GetAsync(path)).StatusCode);
        Assert.Empty(await server.Documents(Collection));
    }

    [Fact]
    public async Task A_push_waits_until_its_device_listens()
    {
        var token = await server.Post("push/token", ("DeviceID", "phone"));
        Assert.Equal(token, await server.Post("push/token", ("DeviceID", "phone")));
        // A token that no player has taken yet is refused; the same kind of push is kept once
        // adduser has tied the token to a player.
        Assert.Equal("ERROR", await server.Post("fcmnot.php", ("TokenID", token), ("Type", "Chat")));

        await server.Post("new/adduser.php", ("PlayerID", await server.AddPlayer("Receiver")), ("TokenID", token));
        await server.Post("fcmnot.php", ("TokenID", token), ("Body", "Ada has sent you a friend request!."), ("Type", "FriendRequest"));
        await server.Post("fcmnot.php", ("TokenID", token), ("Type", "Chat"));

        var messages = await server.Documents($"Push/{token}/Messages");
        // Nobody was listening when these were sent, yet both wait in the token's collection in
        // order. The missing Body is stored as an empty text.
        Assert.Equal(
            ["""{"Type":"FriendRequest","Body":"Ada has sent you a friend request!."}""", """{"Type":"Chat","Body":""}"""],
            messages.Select(message => message!["data"]!.ToJsonString()));
    }

    async Task<string> Add(string collection, string json)
    {
        var reply = await server.Http.PostAsync("documents/" + collection, new StringContent(json));
        return await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }

    /// <summary>
    /// Returns the ids in the order of the line. A stream that has ended gives null, which makes
    /// the parsing throw.
    /// </summary>
    static async Task<string[]> Next(StreamReader stream)
    {
        var line = await stream.ReadLineAsync().WaitAsync(Patience);
        return [.. JsonSerializer.Deserialize<JsonArray>(line!)!.Select(document => (string)document!["id"]!)];
    }
}
