using System.Text.Json;
using System.Text.Json.Nodes;
using Zeza.Engine;

namespace Orun_Plix;

// What the player has seen. A message that both have seen leaves the cloud.
public sealed partial class ChatManager
{
    const int WritesAtOnce = 8;

    readonly Dictionary<string, HashSet<string>> unseenMessageIds = [];
    readonly HashSet<string> marking = [], markAgain = [];

    public int GetUnseenMessageCount(string friend) => unseenMessageIds.GetValueOrDefault(friend)?.Count ?? 0;

    /// <summary>How many friends have written something that the player hasn't seen.</summary>
    public int GetTotalUnseenMessages() => unseenMessageIds.Values.Count(ids => ids.Count > 0);

    void AddUnseenMessage(string friend, string messageId)
    {
        if (!unseenMessageIds.TryGetValue(friend, out var ids)) unseenMessageIds[friend] = ids = [];
        ids.Add(messageId);
    }

    public void MarkMessagesAsSeen(string friend)
    {
        if (!InsideChat) return;
        // What the open page shows has been read, whether the cloud hears of it or not.
        unseenMessageIds.Remove(friend);
        markAgain.Add(friend);
        if (marking.Add(friend)) Log.Watch(KeepMarking(friend), "Marking messages as seen");
    }

    // Every mark comes back as a snapshot: one round at a time.
    async Task KeepMarking(string friend)
    {
        try
        {
            while (markAgain.Remove(friend))
            {
                var history = HistoryOf(friend);
                history.SaveMessages();
                var kept = Readable(await CloudDocuments.ReadAll(CollectionOf(friend)), friend)
                    .Where(one => history.IsKept(one.Message) && unseenMessageIds.GetValueOrDefault(friend)?.Contains(one.Document.Id) != true);
                foreach (var some in kept.ToList().Chunk(WritesAtOnce)) await Task.WhenAll(some.Select(one => Mark(one.Document, friend)));
            }
        }
        finally
        {
            marking.Remove(friend);
        }
    }

    Task Mark(CloudDocument document, string friend)
    {
        var path = $"{CollectionOf(friend)}/{document.Id}";
        if (IsSeenBy(document, friend)) return CloudDocuments.Delete(path);
        if (IsSeenBy(document, userId)) return Task.CompletedTask;
        return CloudDocuments.Update(path, new JsonObject { ["seenBy"] = new JsonObject { [userId] = true } });
    }

    static bool IsSeenBy(CloudDocument document, string player) =>
        document.Data["seenBy"] is JsonObject seenBy && seenBy[player]?.GetValueKind() == JsonValueKind.True;
}
