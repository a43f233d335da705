using System.Text.Json.Nodes;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What the player has written and the cloud doesn't have yet. It stays on the device, also after a restart, and is sent until it has gone.</summary>
public static class ChatOutbox
{
    public const int LongestMessage = 1000;

    sealed record Unsent(string Id, string Friend, string Text, DateTime Written);

    static readonly TimeSpan pause = TimeSpan.FromSeconds(5);
    static readonly KeptList<Unsent> kept = new("UnsentMessages");
    static readonly PerRun<HashSet<string>> friendsBeingSentTo = new(() => []);

    public static void Send(ChatManager chat, string friend, string text)
    {
        kept.Add(new Unsent(Guid.NewGuid().ToString("N"), friend, text, DeviceClock.Now));
        Resume(chat);
    }

    /// <summary>What waits to be sent to a friend, as his talk shows it.</summary>
    public static List<Message> WaitingFor(ChatManager chat, string friend) =>
    [
        .. from unsent in kept.All
           where unsent.Friend == friend && !chat.HistoryOf(friend).Knows(unsent.Id, chat.userId)
           select new Message(unsent.Id, chat.userId, unsent.Text, unsent.Written) { IsWaiting = true },
    ];

    /// <summary>The player doesn't want it sent any more.</summary>
    public static void TakeBack(Message message) => kept.All = [.. kept.All.Where(unsent => unsent.Id != message.MessageId)];

    public static void Forget() => kept.All = [];

    /// <summary>Goes on with what still waits.</summary>
    public static void Resume(ChatManager chat)
    {
        foreach (var friend in kept.All.Select(unsent => unsent.Friend).Distinct())
            if (chat.otherUserIds.Contains(friend) && friendsBeingSentTo.Value.Add(friend)) Log.Watch(SendAll(chat, friend), "Sending messages");
    }

    // In their order: after one that doesn't arrive, the friend's others wait.
    static async Task SendAll(ChatManager chat, string friend)
    {
        try
        {
            while (chat.otherUserIds.Contains(friend) && kept.All.Find(unsent => unsent.Friend == friend) is { } next)
                if (!await Send(chat, next)) await Task.Delay(pause);
        }
        finally
        {
            friendsBeingSentTo.Value.Remove(friend);
        }
    }

    static async Task<bool> Send(ChatManager chat, Unsent message)
    {
        try
        {
            // Under its own id, for an earlier try may have arrived.
            await CloudDocuments.Set($"{chat.CollectionOf(message.Friend)}/{message.Id}", new JsonObject
            {
                ["message"] = message.Text,
                ["senderId"] = chat.userId,
                ["receiverId"] = message.Friend,
                ["timestamp"] = CloudDocument.Time(),
                ["seenBy"] = new JsonObject(),
            });
        }
        catch (HttpRequestException e)
        {
            Log.Info("A message has to wait: " + e.Message);
            return false;
        }
        kept.Remove(message);
        ChatNotificationManager.SendNotification(message.Friend);
        ChatManager.AddRecentFriendsInChat(message.Friend);
        return true;
    }
}
