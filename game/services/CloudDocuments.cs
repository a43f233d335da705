using System.Globalization;
using System.Text.Json.Nodes;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>One document of the cloud, with its fields.</summary>
public sealed record CloudDocument(string Id, JsonObject Data)
{
    /// <summary>A time in a document: in writing the server's own when there is none.</summary>
    public static JsonObject Time(DateTime? time = null) =>
        new() { ["$time"] = time?.ToUniversalTime().ToString("yyyy-MM-ddTHH:mm:ss.fffffffZ", CultureInfo.InvariantCulture) ?? "now" };

    /// <summary>The text that a field holds; none if it holds something else.</summary>
    public string? TextOf(string field) => Data[field] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    /// <summary>The number that a field holds; none if it holds something else, or one that doesn't fit.</summary>
    public T? NumberOf<T>(string field) where T : struct => Data[field] is JsonValue value && value.TryGetValue(out T number) ? number : null;

    /// <summary>The time that a field holds, by the device's clock; none if it holds something else.</summary>
    public DateTime? TimeOf(string field) =>
        Data[field] is JsonObject { Count: 1 } value && value["$time"] is JsonValue stamp && stamp.TryGetValue(out string? text)
        && DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var time) ? time.ToLocalTime() : null;
}

/// <summary>The document database. Collections of documents lie below other documents, and a path names them in turn: PLAYERS/7/Gifts/a1. A player's id in it is written by <see cref="PathName.OfPlayer"/>.</summary>
/// <remarks>Every operation throws an HttpRequestException when the database can't be reached.</remarks>
public static class CloudDocuments
{
    public static async Task<List<CloudDocument>> ReadAll(string collection) => Whole(await WebRequest.Get(At(collection)).Answer<List<CloudDocument?>>());

    /// <summary>Adds a document and gives its id.</summary>
    public static Task<string> Add(string collection, JsonObject data) => WebRequest.PostText(At(collection), data.ToJsonString()).Answer();

    /// <summary>Writes a document whole.</summary>
    public static Task Set(string document, JsonObject data) => WebRequest.Put(At(document), data.ToJsonString()).Answer();

    /// <summary>Replaces some fields; false when the document is gone, and it stays so.</summary>
    public static async Task<bool> Update(string document, JsonObject fields)
    {
        var request = await WebRequest.Patch(At(document), fields.ToJsonString());
        if (request.Status == 404) return false;
        await request.Answer();
        return true;
    }

    /// <summary>Deletes a document; one that is gone already is no error.</summary>
    public static Task Delete(string document) => WebRequest.Delete(At(document)).Answer();

    /// <summary>Tells all documents of a collection now and after every change, ordered by time, until it is stopped.</summary>
    public static WebLines Listen(string collection, Action<List<CloudDocument>> changed) =>
        WebLines.Listen(At(collection) + "?listen", line => Hear<List<CloudDocument?>>(line, documents => changed(Whole(documents))));

    /// <summary>Tells the messages of all of a player's conversations, each with its chat id: those that are there, and then every change once.</summary>
    public static WebLines ListenToConversations(string player, Action<string, List<CloudDocument>> changed)
    {
        string address = $"{Settings.Current.Server}conversations/{PathName.OfPlayer(player)}?after=";
        long heard = 0;
        return WebLines.Listen(() => address + Interlocked.Read(ref heard).ToString(CultureInfo.InvariantCulture), line =>
        {
            Hear<ConversationNews>(line, news =>
            {
                foreach (var talk in Whole(news.Documents).GroupBy(document => document.Chat))
                    changed(talk.Key, [.. talk.Select(document => new CloudDocument(document.Id, document.Data))]);
                Interlocked.Exchange(ref heard, news.Number);
            });
        });
    }

    // A server may be somebody's who tells nonsense; that changes nothing.
    static void Hear<T>(ReadOnlySpan<byte> line, Action<T> heard)
    {
        T news;
        try { news = WebRequest.Read<T>(line); }
        catch (HttpRequestException e)
        {
            Log.Info("A server tells nonsense: " + e.Message);
            return;
        }
        heard(news);
    }

    static List<T> Whole<T>(List<T?> documents) where T : class => [.. documents.OfType<T>()];

    sealed record ConversationNews(List<ConversationDocument?> Documents, long Number);
    sealed record ConversationDocument(string Chat, string Id, JsonObject Data);

    static string At(string path) => Settings.Current.Server + "documents/" + string.Join('/', path.Split('/').Select(Uri.EscapeDataString));
}
