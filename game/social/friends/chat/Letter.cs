/*
 * Joins a message to its cloud path and reads from the document which of the two players has seen
 * it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orun_Plix;

/// <summary>A message as the cloud holds it, and where.</summary>
sealed record Letter(Message Message, string Path, bool SeenByPlayer, bool SeenByFriend)
{
    public static Letter Read(Message message, string path, CloudDocument document, string player, string friend) =>
        new(message, path, IsSeenBy(document, player), IsSeenBy(document, friend));

    /// <summary>
    /// Anything but a JSON true under the player's id, also a missing seenBy, counts as unseen.
    /// </summary>
    static bool IsSeenBy(CloudDocument document, string player) =>
        document.Data["seenBy"] is JsonObject seenBy && seenBy[player]?.GetValueKind() == JsonValueKind.True;
}
