using System.Text.Json;
using System.Text.Json.Nodes;
using Zeza.Engine;

namespace Orun_Plix;

// What the player has seen. A message that both have seen leaves the cloud.
public sealed partial class ChatManager
{
    const int WritesAtOnce = 8;

    /// <summary>A message as the cloud holds it.</summary>
    sealed record Letter(Message Message, bool SeenByPlayer, bool SeenByFriend);

    readonly Dictionary<string, HashSet<string>> unseenMessageIds = [];

    // For each friend, what the player has still to mark, or to delete because both have seen it.
    readonly Dictionary<string, Dictionary<string, Letter>> unmarked = [];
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

    void NoteMarks(string friend, Letter letter)
    {
        if (!unmarked.TryGetValue(friend, out var letters)) unmarked[friend] = letters = [];
        if (!letter.SeenByPlayer || letter.SeenByFriend) letters[letter.Message.MessageId] = letter;
        else letters.Remove(letter.Message.MessageId);
    }

    // Every mark comes back as a change: one round at a time.
    async Task KeepMarking(string friend)
    {
        try
        {
            while (markAgain.Remove(friend))
            {
                var history = HistoryOf(friend);
                history.SaveMessages();
                var due = unmarked.GetValueOrDefault(friend, []).Values.Where(letter => history.IsKept(letter.Message)
                    && unseenMessageIds.GetValueOrDefault(friend)?.Contains(letter.Message.MessageId) != true);
                foreach (var some in due.ToList().Chunk(WritesAtOnce)) await Task.WhenAll(some.Select(letter => Mark(letter, friend)));
            }
        }
        finally
        {
            marking.Remove(friend);
        }
    }

    async Task Mark(Letter letter, string friend)
    {
        var (id, path) = (letter.Message.MessageId, $"{CollectionOf(friend)}/{letter.Message.MessageId}");
        bool stays = !letter.SeenByFriend && await CloudDocuments.Update(path, new JsonObject { ["seenBy"] = new JsonObject { [userId] = true } });
        if (letter.SeenByFriend) await CloudDocuments.Delete(path);
        if (!stays) HistoryOf(friend).NoteGone(letter.Message);
        // Unless it has changed meanwhile.
        if (unmarked.GetValueOrDefault(friend)?.GetValueOrDefault(id) == letter) unmarked[friend].Remove(id);
    }

    static bool IsSeenBy(CloudDocument document, string player) =>
        document.Data["seenBy"] is JsonObject seenBy && seenBy[player]?.GetValueKind() == JsonValueKind.True;
}
