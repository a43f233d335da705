using System.Text.Json.Nodes;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What the player has seen of the talk with one friend, and tells the cloud of it. A message that both have seen leaves the cloud.</summary>
sealed class SeenMarks(ChatManager chat, string friend)
{
    const int WritesAtOnce = 8;

    readonly HashSet<string> unseen = [], read = [], heard = [];
    readonly Dictionary<string, Letter> unmarked = []; // what is to be marked, or to be deleted because both have seen it
    bool isMarking, markAgain;

    /// <summary>How many of the friend's messages the player hasn't seen. One that he has read counts until the cloud knows of it.</summary>
    public int Unseen => unseen.Count;

    /// <summary>Notes how the cloud holds a message, and tells whether it is heard of for the first time in this run.</summary>
    public bool Hear(Letter letter)
    {
        string id = letter.Message.MessageId;
        if (!letter.SeenByPlayer || letter.SeenByFriend) unmarked[id] = letter;
        else unmarked.Remove(id);
        bool isNew = heard.Add(id);
        if (letter.SeenByPlayer) unseen.Remove(id);
        else if (isNew && letter.Message.Sender == friend) unseen.Add(id);
        return isNew;
    }

    /// <summary>The player has read what there is. What the cloud doesn't hear of now, it is told the next time.</summary>
    public void MarkAll()
    {
        read.UnionWith(unseen);
        markAgain = true;
        if (!isMarking) Log.Watch(KeepMarking(), "Marking messages as seen");
    }

    // Every mark comes back as a change: one round at a time.
    async Task KeepMarking()
    {
        isMarking = true;
        try
        {
            while (markAgain)
            {
                markAgain = false;
                var history = chat.HistoryOf(friend);
                history.SaveMessages();
                var due = unmarked.Values.Where(letter => history.IsKept(letter.Message) && IsRead(letter.Message.MessageId)).ToList();
                foreach (var some in due.Chunk(WritesAtOnce)) await Task.WhenAll(some.Select(Mark));
            }
        }
        finally
        {
            isMarking = false;
        }
    }

    bool IsRead(string id) => !unseen.Contains(id) || read.Contains(id);

    async Task Mark(Letter letter)
    {
        string id = letter.Message.MessageId;
        if (letter.SeenByFriend) await CloudDocuments.Delete(letter.Path);
        bool gone = letter.SeenByFriend || !await CloudDocuments.Update(letter.Path, new JsonObject { ["seenBy"] = new JsonObject { [chat.userId] = true } });
        if (gone) chat.HistoryOf(friend).NoteGone(letter.Message);
        if (unmarked.GetValueOrDefault(id) == letter) unmarked.Remove(id); // unless it has changed meanwhile
        read.Remove(id);
        if (unseen.Remove(id) && unseen.Count == 0) chat.UpdateUnseenMessages.Raise();
    }
}
