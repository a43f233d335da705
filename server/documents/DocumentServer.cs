/*
 * Serves documents over HTTP: single reads, writes, and long answers that go on as things change.
 * The document handlers first turn the path into a collection and perhaps an id; those that write
 * parse any body before their database session begins. The database's Changed event ties writing
 * to listening: it wakes the listeners, and the loop in Listen then tells the news through the
 * callback it was given. A collection is told as its whole present state, conversations as what
 * came after a number.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Zeza.Server;

/// <summary>
/// The document database. A path of an odd number of names is a collection, one of an even number a document in it.
/// </summary>
public sealed class DocumentServer
{
    static readonly TimeSpan Heartbeat = TimeSpan.FromSeconds(15);
    static readonly byte[] emptyLine = "\n"u8.ToArray();

    readonly Database database;
    readonly ServerClock clock;
    readonly CancellationToken stopping;
    readonly Listeners listeners = new();
    readonly CollectionTexts texts;

    DocumentServer(WebApplication app, Database database, ServerClock clock)
    {
        (this.database, this.clock, stopping) = (database, clock, app.Lifetime.ApplicationStopping);
        // Stands before the subscription below because delegates run in the order they were added:
        // whatever the texts hook to the database comes first, and a woken listener reads the new
        // line.
        texts = new CollectionTexts(database);
        database.Changed += listeners.Wake; // after the old text is gone
        app.MapGet("documents/{**path}", Get);
        app.MapPost("documents/{**path}", Add);
        app.MapPut("documents/{**path}", Set);
        app.MapPatch("documents/{**path}", Change);
        app.MapDelete("documents/{**path}", Delete);
        app.MapGet("conversations/{player}", ListenToConversations);
    }

    public static void Map(WebApplication app, Database database, ServerClock clock) => _ = new DocumentServer(app, database, clock);

    Task Get(HttpContext context)
    {
        var (collection, id) = Target(context);
        if (id is null)
        {
            // LineOf ends with the line break that a listener's stream needs; a single answer goes
            // out without it.
            return context.Request.Query.ContainsKey("listen")
                ? ListenToCollection(context, collection)
                : Reply.Json(context, texts.LineOf(collection)[..^1]);
        }
        return database.Read(session => Documents.Get(session, collection, id)) is { } document
            ? Reply.JsonText(context, document)
            : Reply.Status(context, StatusCodes.Status404NotFound);
    }

    // A line for each state of the collection, the present one at once.
    Task ListenToCollection(HttpContext context, string collection) =>
        Listen(context, collection, tell => tell(texts.LineOf(collection)));

    // A line for what has changed since the last one, or since the caller's last line before his connection broke.
    Task ListenToConversations(HttpContext context)
    {
        if (context.Request.RouteValues["player"] is not string player || !PathName.IsName(player)) throw new BadHttpRequestException("Nobody has this id");
        // A missing or unreadable number becomes 0, as TryParse sets it on failure; GoOnFrom then
        // settles where to begin.
        _ = long.TryParse(context.Request.Query["after"], CultureInfo.InvariantCulture, out long number);
        number = database.Read(session => Conversations.GoOnFrom(session, number));
        return Listen(context, Conversations.AllOf(player), async tell =>
        {
            // Ends when After returns null. The number lives outside this callback and moves on
            // only once its line is sent, so the next wake continues behind the last line told.
            while (database.Read(session => Conversations.After(session, player, number)) is var (line, next))
            {
                await tell(Encoding.UTF8.GetBytes(line + "\n"));
                number = next;
            }
        });
    }

    // Tells at once and after every change; empty lines show that the line is alive.
    async Task Listen(HttpContext context, string heard, Func<Func<ReadOnlyMemory<byte>, Task>, Task> tellNews)
    {
        // Ends the wait when the caller leaves or the server stops; without the second, an open
        // listener would hold up the shutdown.
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, stopping);
        // Registered before the first telling: a change that comes while that is under way leaves
        // its wake in the listener, and the loop tells again instead of missing it.
        using var listener = listeners.Listen(heard);
        context.Response.ContentType = "application/x-ndjson";
        try
        {
            while (true)
            {
                await tellNews(Tell);
                await context.Response.Body.FlushAsync(ended.Token); // The caller learns that he is heard, also when there is nothing to tell.
                while (!await listener.Changed(Heartbeat, ended.Token)) await Tell(emptyLine);
            }
        }
        catch (OperationCanceledException) when (ended.IsCancellationRequested)
        {
        }

        async Task Tell(ReadOnlyMemory<byte> line)
        {
            await Reply.Write(context, line, ended.Token);
            await context.Response.Body.FlushAsync(ended.Token);
        }
    }

    async Task Add(HttpContext context)
    {
        var collection = Collection(context);
        // 62 signs in 20 places give about 7 × 10^35 ids, so the method relies on chance and does
        // not look whether the id is taken.
        var id = RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", 20);
        await Write(context, collection, id);
        await Reply.Text(context, id);
    }

    Task Set(HttpContext context)
    {
        var (collection, id) = Document(context);
        return Write(context, collection, id);
    }

    async Task Write(HttpContext context, string collection, string id)
    {
        // One stamp serves twice: it replaces each {"$time": "now"} in the body, and it orders the
        // document when that has no timestamp field of its own.
        var now = clock.NextStamp();
        var body = DocumentBody.Parse(await Body(context), now);
        await database.Write(session => Documents.Set(session, collection, id, body, now));
    }

    async Task Change(HttpContext context)
    {
        var (collection, id) = Document(context);
        var change = DocumentBody.Parse(await Body(context), clock.NextStamp());
        if (!await database.Write(session => Documents.Change(session, collection, id, change)))
            context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    /// <summary>
    /// The result is dropped, so deleting what is not there also answers with success.
    /// </summary>
    Task Delete(HttpContext context)
    {
        var (collection, id) = Document(context);
        return database.Write(session => Documents.Delete(session, collection, id));
    }

    static (string Collection, string? Id) Target(HttpContext context)
    {
        // An odd count is a collection: a/b/c gives (a/b/c, null), while a/b/c/d gives (a/b/c, d).
        var names = PathName.Split(context);
        return names.Length % 2 == 1 ? (string.Join('/', names), null) : (string.Join('/', names[..^1]), names[^1]);
    }

    static string Collection(HttpContext context) =>
        Target(context) is (var collection, null) ? collection : throw new BadHttpRequestException("This path names a document");

    static (string Collection, string Id) Document(HttpContext context) =>
        Target(context) is (var collection, { } id) ? (collection, id) : throw new BadHttpRequestException("This path names a collection");

    static async Task<string> Body(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        return await reader.ReadToEndAsync(context.RequestAborted);
    }
}
