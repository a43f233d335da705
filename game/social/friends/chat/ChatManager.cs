using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Hears all of the player's chats for the whole run, keeps their histories, and knows what he hasn't seen.</summary>
[NotForDownloads]
public sealed partial class ChatManager : Component
{
    static readonly PerRun<ChatManager?> instance = new(() => null);

    // A history is read from the disk when it is first needed.
    readonly Dictionary<string, NewContainer> messages = [];
    readonly HashSet<string> receivedMessages = [];
    WebLines? chatListener;

    /// <summary>A friend's history has grown; with his id.</summary>
    public readonly SceneEvent<string> LoadCurrentUserMessages = new();

    public readonly SceneEvent UpdateUnseenMessages = new(), OnFriendsChanged = new();

    public static ChatManager? Instance => instance.Value.Alive();

    public string userId { get; private set; } = "";
    public List<string> otherUserIds { get; private set; } = [];

    /// <summary>For each friend, the time of the latest message that came in this run.</summary>
    public Dictionary<string, DateTime> lastMessageTime { get; } = [];

    public string selectedUserId { get; set; } = "";
    public bool InsideChat { get; set; }

    protected override void OnCreated()
    {
        if (Instance is null) instance.Value = this;
    }

    protected override void OnEnabled()
    {
        ZezaUserProfileData.Changed.Add(Initialize);
        ZezaUserProfileData.Forgotten.Add(Forget);
    }

    protected override void OnDisabled()
    {
        ZezaUserProfileData.Changed.Remove(Initialize);
        ZezaUserProfileData.Forgotten.Remove(Forget);
        StopAllFirestoreListeners();
    }

    /// <summary>Follows the player's id and his list of friends.</summary>
    public void Initialize()
    {
        var own = DataManager.Instance.userData.PlayerID;
        var friends = PlayerProfile.IsId(own) ? ZezaUserProfileData.PlayerFriends.Keys.ToList() : [];
        if (own != userId) ForgetRun();
        // A new line begins with all that waits, also with what a new friend wrote before he was known here.
        bool listenAnew = own != userId || friends.Except(otherUserIds).Any();
        (userId, otherUserIds) = (own, friends);
        foreach (var gone in unseenMessageIds.Keys.Except(friends).ToList())
            if (unseenMessageIds.Remove(gone, out var ids)) receivedMessages.ExceptWith(ids);
        if (listenAnew || friends.Count == 0) StopAllFirestoreListeners();
        if (friends.Count > 0) chatListener ??= CloudDocuments.ListenToConversations(own, OnChanged);
        ChatOutbox.Resume(this);
        OnFriendsChanged.Raise();
        UpdateUnseenMessages.Raise();
    }

    public void StopAllFirestoreListeners()
    {
        chatListener?.Stop();
        chatListener = null;
    }

    void Forget()
    {
        StopAllFirestoreListeners();
        ForgetRun();
        NewContainer.DeleteMessages();
        ChatOutbox.Forget();
    }

    void ForgetRun()
    {
        messages.Clear();
        receivedMessages.Clear();
        unseenMessageIds.Clear();
        unmarked.Clear();
        lastMessageTime.Clear();
    }

    public static string GetChatId(string user1, string user2) => string.CompareOrdinal(user1, user2) < 0 ? $"{user1}_{user2}" : $"{user2}_{user1}";

    /// <summary>Where the cloud keeps the messages between the player and a friend.</summary>
    public string CollectionOf(string friend) => $"ZadoVido/{GetChatId(userId, friend)}/messages";

    public NewContainer HistoryOf(string friend) =>
        messages.TryGetValue(friend, out var history) ? history : messages[friend] = new NewContainer(GetChatId(userId, friend));

    public static void AddRecentFriendsInChat(string friend)
    {
        var data = DataManager.Instance;
        if (data.chatData.RecentFriends.FirstOrDefault() == friend) return;
        data.chatData.Touch(friend);
        data.SaveChatData();
    }

    void OnChanged(string chatId, List<CloudDocument> documents)
    {
        if (Array.Find(chatId.Split('_'), id => id != userId) is not { } friend || !otherUserIds.Contains(friend)) return;
        var letters = documents.Select(document => Read(document, friend)).OfType<Letter>().ToList();
        bool grown = HistoryOf(friend).AddMessages(letters.ConvertAll(letter => letter.Message)).Count > 0;
        foreach (var letter in letters)
        {
            NoteMarks(friend, letter);
            if (!receivedMessages.Add(letter.Message.MessageId)) continue;
            if (letter.Message.Time > lastMessageTime.GetValueOrDefault(friend)) lastMessageTime[friend] = letter.Message.Time;
            if (letter.Message.Sender != userId && !letter.SeenByPlayer) AddUnseenMessage(friend, letter.Message.MessageId);
        }
        if (grown) LoadCurrentUserMessages.Raise(friend);
        if (friend == selectedUserId) MarkMessagesAsSeen(friend);
        UpdateUnseenMessages.Raise();
    }

    // None if it makes no sense in a talk with this friend.
    Letter? Read(CloudDocument document, string friend)
    {
        var (sender, text) = (document.TextOf("senderId"), document.TextOf("message"));
        if (text is null || sender != friend && sender != userId) return null;
        var message = new Message(document.Id, sender, WrittenByOthers.Text(text, ChatOutbox.LongestMessage), document.TimeOf("timestamp"));
        return new Letter(message, IsSeenBy(document, userId), IsSeenBy(document, friend));
    }
}
