using System.Text.Json.Nodes;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Sends the player's messages, and keeps each on the device until the cloud has it: no typed text is lost.</summary>
public static class ChatOutbox
{
    public const int LongestMessage = 1000;

    sealed record Unsent(string Id, string Friend, string Text);

    static readonly PerRun<HashSet<string>> underWay = new(() => []), givenBack = new(() => []);
    static readonly KeptList<Unsent> kept = new("UnsentMessages");

    /// <summary>Tells whether the cloud has taken it. It takes the place of what was left over for this friend.</summary>
    public static async Task<bool> Send(ChatManager chat, string friend, string text)
    {
        var message = Keep(chat, friend, text);
        bool sent = await FriendsCloud.Write(CloudDocuments.Set($"{chat.CollectionOf(friend)}/{message.Id}", new JsonObject
        {
            ["message"] = text,
            ["senderId"] = chat.userId,
            ["receiverId"] = friend,
            ["timestamp"] = CloudDocument.Time(),
            ["seenBy"] = new JsonObject(),
        }), "Error sending a message: ");
        underWay.Value.Remove(message.Id);
        if (!sent)
        {
            givenBack.Value.Add(message.Id);
            return false;
        }
        kept.Remove(message);
        ChatNotificationManager.SendNotification(friend);
        ChatManager.AddRecentFriendsInChat(friend);
        return true;
    }

    static Unsent Keep(ChatManager chat, string friend, string text)
    {
        // The same text again has the same id: the first try may have arrived after all.
        var failed = Failed(chat, friend).Concat(kept.All.Where(old => old.Friend == friend && givenBack.Value.Contains(old.Id)));
        var message = failed.FirstOrDefault(old => old.Text == text) ?? new Unsent(Guid.NewGuid().ToString("N"), friend, text);
        kept.All = [.. kept.All.Where(old => old.Friend != friend || underWay.Value.Contains(old.Id)), message];
        underWay.Value.Add(message.Id);
        givenBack.Value.Remove(message.Id);
        return message;
    }

    /// <summary>What the player wrote to a friend without its arriving.</summary>
    public static string LeftOver(ChatManager chat, string friend) => Cut(string.Join(' ', Failed(chat, friend).Select(message => message.Text)));

    static List<Unsent> Failed(ChatManager chat, string friend) => kept.All.FindAll(message =>
        message.Friend == friend && !underWay.Value.Contains(message.Id) && !chat.HistoryOf(friend).Knows(message.Id, chat.userId));

    public static void Forget() => kept.All = [];

    public static string Cut(string text) =>
        text.Length <= LongestMessage ? text : text[..(char.IsHighSurrogate(text[LongestMessage - 1]) ? LongestMessage - 1 : LongestMessage)];
}
