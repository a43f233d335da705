using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Zeza.Server;

/// <summary>The collections in which two players write to each other, so that one line can tell a player of all of his.</summary>
static class Conversations
{
    const int MostAtOnce = 200, LongestLine = 512 * 1024;

    /// <summary>What a listener to all of a player's conversations waits under; no collection has such a name.</summary>
    /// <param name="player">As <see cref="PathName.OfPlayer"/> names him, here and below.</param>
    public static string AllOf(string player) => "/conversations/" + player;

    /// <summary>The two who talk in a collection; nobody if it is of another kind.</summary>
    public static string[] PlayersOf(string collection) =>
        collection.Split('/') is ["ZadoVido", var chat, "messages"] && chat.Split('_') is [_, _] players ? players : [];

    /// <summary>Where a listener goes on: from the beginning if his number comes from another store.</summary>
    public static long GoOnFrom(Session session, long number) => number > session.Number(Sql.LastChange) ? 0 : number;

    /// <summary>The next messages that have changed after a number, and the number to go on from; nothing when all is told.</summary>
    public static (string Line, long Number)? After(Session session, string player, long number)
    {
        int length = 0;
        string name = Sql.Literal(player);
        var changes = session.Until(change => (length += Encoding.UTF8.GetByteCount(change.Body)) > LongestLine, Sql.ChangesInConversations,
            row => (Collection: row.GetString(0), Id: row.GetString(1), Body: row.GetString(2), Number: row.GetInt64(3)),
            ("@after", number), ("@first", $@"{name}\_%"), ("@second", $@"%\_{name}"), ("@limit", MostAtOnce));
        if (changes.Count == 0) return null;
        var json = new StringBuilder("""{"documents":[""");
        foreach (var change in changes)
        {
            number = change.Number;
            if (!PlayersOf(change.Collection).Contains(player)) continue;
            if (json[^1] == '}') json.Append(',');
            json.Append("""{"chat":""").Append(JsonSerializer.Serialize(change.Collection.Split('/')[1]));
            json.Append(""","id":""").Append(JsonSerializer.Serialize(change.Id)).Append(""","data":""").Append(change.Body).Append('}');
        }
        json.Append(CultureInfo.InvariantCulture, $$"""],"number":{{number}}}""");
        return (json.ToString(), number);
    }
}
