using System.Globalization;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Hears all of the player's chats for the whole run, keeps their histories, and knows what he hasn't seen.</summary>
/// <remarks><see cref="FirestoreChatManager"/> is the page that shows one chat, <see cref="NewContainer"/> a chat's history, <see cref="ChatOutbox"/> what is still to be sent.</remarks>
[NotForDownloads]
public sealed class ChatManager : Component
{
    // Nobody writes so much while a friend is away. Whoever writes little is heard whatever the others pour out.
    const int MostNewFromOne = 2000, MostNew = 5000, Little = 50, MostInRun = MostNew + ZezaUserProfileData.MostFriends * Little, LongestId = 128;

    static readonly PerRun<ChatManager?> instance = new(() => null);

    // A history is read from the disk when it is first needed.
    readonly Dictionary<string, NewContainer> messages = [];
    readonly Dictionary<string, SeenMarks> seenMarks = [];
    readonly Dictionary<string, int> taken = []; // new messages, by friend
    Dictionary<string, string> friendsByChat = [];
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
        (userId, otherUserIds, friendsByChat) = (own, friends, []);
        foreach (var friend in friends) friendsByChat[GetChatId(own, friend)] = friendsByChat[Turned(own, friend)] = friend;
        foreach (var gone in seenMarks.Keys.Except(friends).ToList()) seenMarks.Remove(gone);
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
        seenMarks.Clear();
        lastMessageTime.Clear();
        taken.Clear();
    }

    /// <summary>The name of two players' talk. The lesser id comes first, as among words, by a culture that every device has.</summary>
    public static string GetChatId(string user1, string user2) => IsLesser(user1, user2) ? Join(user1, user2) : Join(user2, user1);

    // The same talk as a game calls it that compares ids by their signs.
    static string Turned(string user1, string user2) => IsLesser(user1, user2) ? Join(user2, user1) : Join(user1, user2);

    static string Join(string first, string second) => $"{PathName.OfPlayer(first)}_{PathName.OfPlayer(second)}";

    static bool IsLesser(string id, string than) => string.Compare(id, than, CultureInfo.InvariantCulture, CompareOptions.None) is var order
        && (order < 0 || order == 0 && string.CompareOrdinal(id, than) < 0);

    /// <summary>Where the cloud keeps the messages between the player and a friend.</summary>
    public string CollectionOf(string friend) => Collection(GetChatId(userId, friend));

    static string Collection(string chatId) => $"ZadoVido/{chatId}/messages";

    public NewContainer HistoryOf(string friend) =>
        messages.TryGetValue(friend, out var history) ? history : messages[friend] = new NewContainer(GetChatId(userId, friend), Turned(userId, friend));

    public static void AddRecentFriendsInChat(string friend)
    {
        var data = DataManager.Instance;
        if (data.chatData.RecentFriends.FirstOrDefault() == friend) return;
        data.chatData.Touch(friend);
        data.SaveChatData();
    }

    void OnChanged(string chatId, List<CloudDocument> documents)
    {
        if (!friendsByChat.TryGetValue(chatId, out var friend)) return;
        var letters = documents.Select(document => Read(document, friend, Collection(chatId))).OfType<Letter>().ToList();
        LeaveOutFlood(letters, friend);
        bool grown = HistoryOf(friend).AddMessages(letters.ConvertAll(letter => letter.Message)).Count > 0;
        foreach (var letter in letters)
            if (MarksOf(friend).Hear(letter) && letter.Message.Time > lastMessageTime.GetValueOrDefault(friend)) lastMessageTime[friend] = letter.Message.Time;
        if (grown) LoadCurrentUserMessages.Raise(friend);
        if (friend == selectedUserId) MarkMessagesAsSeen(friend);
        UpdateUnseenMessages.Raise();
    }

    // It waits in the cloud until the next start, and other talks go on.
    void LeaveOutFlood(List<Letter> letters, string friend)
    {
        var history = HistoryOf(friend);
        int before = taken.GetValueOrDefault(friend), all = taken.Values.Sum();
        int room = Math.Max(0, Math.Min(MostNewFromOne - before, Math.Max(MostNew - all, Math.Min(Little - before, MostInRun - all)))), left = room;
        int leftOut = letters.RemoveAll(letter => !history.Knows(letter.Message.MessageId, letter.Message.Sender) && --left < 0);
        taken[friend] = before + room - Math.Max(0, left);
        if (leftOut > 0 && room > 0) Log.Warn("Too many messages come: the rest waits until the next start");
    }

    // None if it makes no sense in a talk with this friend.
    Letter? Read(CloudDocument document, string friend, string collection)
    {
        var (sender, text) = (document.TextOf("senderId"), document.TextOf("message"));
        if (text is null || sender != friend && sender != userId || document.Id.Length > LongestId) return null;
        var message = new Message(document.Id, sender, WrittenByOthers.Text(text, ChatOutbox.LongestMessage), document.TimeOf("timestamp"));
        return Letter.Read(message, $"{collection}/{document.Id}", document, userId, friend);
    }

    SeenMarks MarksOf(string friend) => seenMarks.TryGetValue(friend, out var marks) ? marks : seenMarks[friend] = new SeenMarks(this, friend);

    public int GetUnseenMessageCount(string friend) => seenMarks.GetValueOrDefault(friend)?.Unseen ?? 0;

    /// <summary>How many friends have written something that the player hasn't seen.</summary>
    public int GetTotalUnseenMessages() => seenMarks.Values.Count(marks => marks.Unseen > 0);

    /// <summary>Nobody reads while the chat is closed.</summary>
    public void MarkMessagesAsSeen(string friend)
    {
        if (InsideChat) MarksOf(friend).MarkAll();
    }
}
