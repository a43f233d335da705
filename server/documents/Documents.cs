using System.Text;
using System.Text.Json;

namespace Zeza.Server;

/// <summary>The stored documents: each lies in a collection, which lies under a document, and needs no parent to be there.</summary>
public static class Documents
{
    const int MostInCollection = 1000;
    const int LongestBody = 64 * 1024;
    const int LongestAnswer = 1 << 20; // bytes; games take half as much again

    /// <summary>The collection's latest documents in the order of their time, as one line of JSON; [] when there is none.</summary>
    public static string All(Session session, string collection)
    {
        int length = 0;
        var newest = session.Until(document => (length += Encoding.UTF8.GetByteCount(document.Body)) > LongestAnswer,
            Sql.NewestDocuments, row => (Id: row.GetString(0), Body: row.GetString(1)), ("@collection", collection), ("@limit", MostInCollection));
        newest.Reverse();
        var json = new StringBuilder("[");
        foreach (var (id, body) in newest)
        {
            if (json.Length > 1) json.Append(',');
            Append(json, id, body);
        }
        return json.Append(']').ToString();
    }

    /// <summary>One document, or nothing.</summary>
    public static string? Get(Session session, string collection, string id) =>
        session.Text(Sql.Document, ("@collection", collection), ("@id", id)) is { } body
            ? Append(new StringBuilder(), id, body).ToString()
            : null;

    /// <summary>Writes the whole document, whether it was there or not.</summary>
    public static bool Set(Session session, string collection, string id, DocumentBody body, DateTime now)
    {
        var owner = collection.Split('/') is [_, var named, ..] ? named : "";
        session.Run(Sql.SetDocument,
            ("@collection", collection), ("@id", id), ("@owner", owner),
            ("@stamp", body.StampTicks ?? now.Ticks), ("@body", body.ToString()), ("@change", session.Number(Sql.NextChange)));
        return session.Touched.Add(collection);
    }

    /// <summary>Changes some fields of a document. One that was deleted stays deleted, and the answer is false.</summary>
    public static bool Change(Session session, string collection, string id, DocumentBody change)
    {
        if (session.Text(Sql.Document, ("@collection", collection), ("@id", id)) is not { } stored) return false;
        var body = DocumentBody.Merge(stored, change);
        if (body.Length > LongestBody) throw new BadHttpRequestException("The document would be too long", StatusCodes.Status413PayloadTooLarge);
        session.Run(Sql.ChangeDocument,
            ("@collection", collection), ("@id", id), ("@stamp", change.StampTicks), ("@body", body), ("@change", session.Number(Sql.NextChange)));
        session.Touched.Add(collection);
        return true;
    }

    public static bool Delete(Session session, string collection, string id) =>
        session.Run(Sql.DeleteDocument, ("@collection", collection), ("@id", id)) > 0 && session.Touched.Add(collection);

    /// <summary>Deletes what was sent to a player, and his conversations, which are named by both players' ids.</summary>
    public static void Forget(Session session, string player)
    {
        var owner = PathName.OfPlayer(player);
        var name = Sql.Literal(owner);
        session.Touched.UnionWith(session.All(Sql.ForgetDocuments, row => row.GetString(0),
            ("@id", owner), ("@first", $@"{name}\_%"), ("@second", $@"%\_{name}")));
    }

    static StringBuilder Append(StringBuilder json, string id, string body) =>
        json.Append("""{"id":""").Append(JsonSerializer.Serialize(id)).Append(""","data":""").Append(body).Append('}');
}
