using System.Text.Json;

namespace Zeza.Server;

/// <summary>The collections in which two players write to each other, so that one line can tell a player of all of his.</summary>
static class Conversations
{
    /// <summary>What a listener to all of a player's conversations waits under; no collection has such a name.</summary>
    public static string AllOf(string player) => "/conversations/" + player;

    /// <summary>The two who talk in a collection; nobody if it is of another kind.</summary>
    public static string[] PlayersOf(string collection) =>
        collection.Split('/') is ["ZadoVido", var chat, "messages"] && chat.Split('_') is [_, _] players ? players : [];

    /// <summary>A player's conversations that hold messages.</summary>
    public static List<string> Waiting(Session session, string player) =>
    [
        .. session.All(Sql.Conversations, row => row.GetString(0), ("@first", $@"{player}\_%"), ("@second", $@"%\_{player}"))
            .Where(collection => PlayersOf(collection).Contains(player)),
    ];

    public static string Line(Session session, string collection) =>
        $$"""{"chat":{{JsonSerializer.Serialize(collection.Split('/')[1])}},"documents":{{Documents.All(session, collection)}}}""";
}
