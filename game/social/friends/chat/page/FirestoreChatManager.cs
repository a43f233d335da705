/*
 * Ties the friend list, the talk and the input field to ChatManager, whose selectedUserId decides
 * who is written to. Showing the page empties that id, and nothing can be sent until
 * SelectedPlayerListener has set it, called by a row of the list or by FollowFriends. After that,
 * grown histories reach the bubbles through OnHistoryGrown, and the player's own words go by way
 * of ChatOutbox.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The chat page: the talk with the friend who is plugged in, and the field to write to him.</summary>
public sealed class FirestoreChatManager : ListeningComponent
{
    public required InputField InputField;
    public required Button sendButton;
    public required MessageContainer messageContainer;
    public required ChatSearchFriends chatSearchFriends;
    public required Label SelectedPlayerText;
    public required Picture SelectedPlayerImg;

    static ChatManager? Chat => ChatManager.Instance;

    protected override void OnShown()
    {
        if (Chat is not { } chat) return;
        (chat.InsideChat, chat.selectedUserId) = (true, "");
        Listen(chat.LoadCurrentUserMessages, OnHistoryGrown);
        Listen(chat.UpdateUnseenMessages, chatSearchFriends.UpdateUnseenMessagesUI);
        Listen(chat.OnFriendsChanged, FollowFriends);
    }

    protected override void OnHidden() => Chat?.InsideChat = false;
    protected override void OnDestroyed() => BannerAdsManager.Instance?.HideBannerAd();

    protected override void OnStarted()
    {
        InputField.MaxLength = ChatOutbox.LongestMessage;
        InputField.OnSubmit.Add(_ => SendChatMessage());
        sendButton.OnClick.Add(SendChatMessage);
        if (Chat is not { } chat) return;
        chat.Initialize();
        if (Manager.chatData.RecentFriends.Count > 0) chatSearchFriends.RecentChatPerson();
        else chatSearchFriends.AllFriends();
    }

    void FollowFriends()
    {
        var friends = Chat!.otherUserIds;
        // Comes before a partner is chosen: choosing raises UpdateUnseenMessages, and its listener
        // draws the list from what is set here.
        chatSearchFriends.SetFriends(friends);
        if (friends.Count == 0) UnloadChat();
        else if (!friends.Contains(Chat.selectedUserId)) SelectedPlayerListener(friends[0]);
        else
        {
            // He may have another name or face now.
            var partner = ZezaUserProfileData.PlayerFriends[Chat.selectedUserId];
            ShowPartner(partner);
            // Redraws only if the profile is another one, and keeps the distance to the end, so
            // that reading isn't disturbed.
            messageContainer.Follow(partner);
        }
    }

    void ShowPartner(PlayerProfile friend) => (SelectedPlayerText.Text, SelectedPlayerImg.Image) = (friend.Name, friend.Portrait);

    public void SelectedPlayerListener(string friendId)
    {
        if (Chat is not { } chat || ZezaUserProfileData.PlayerFriends.GetValueOrDefault(friendId) is not { } friend) return;
        chat.selectedUserId = friendId;
        ShowPartner(friend);
        messageContainer.Open(chat, friend);
        chat.MarkMessagesAsSeen(friendId);
        // Raised even if no count has changed, for it redraws the rows, and these compare
        // themselves with the selectedUserId set above to light the chosen one.
        chat.UpdateUnseenMessages.Raise();
        InputField.Focus();
    }

    void OnHistoryGrown(string friend)
    {
        ChatManager.AddRecentFriendsInChat(friend);
        // Only the open talk has bubbles; another friend's message just puts him among the recent
        // ones here.
        if (friend == Chat!.selectedUserId) messageContainer.ShowNewMessages();
    }

    public void SendChatMessage()
    {
        var text = InputField.Text;
        InputField.Focus();
        if (text == "" || Chat is not { selectedUserId: not "" } chat) return;
        InputField.Text = "";
        // Must precede ShowWritten, which reloads the talk with what ChatOutbox holds as waiting
        // and pops the last bubble.
        ChatOutbox.Send(chat, chat.selectedUserId, text);
        messageContainer.ShowWritten();
    }

    /// <summary>The player has seen what the friend has written, and what both have seen leaves the cloud.</summary>
    public void MarkMessagesAsSeenAndDeleteAll(string receiverId) => Chat?.MarkMessagesAsSeen(receiverId);

    /// <summary>Clears the talk from the cloud, seen or not. What a device has kept of it stays there.</summary>
    public void DeleteAllMessagesInChat(string receiverId)
    {
        if (Chat is { } chat) Log.Watch(DeleteAll(chat.CollectionOf(receiverId)), "Clearing a talk");
    }

    static async Task DeleteAll(string talk)
    {
        // One deletion after another: if one throws, those before it are done and the rest stay.
        foreach (var message in await CloudDocuments.ReadAll(talk)) await CloudDocuments.Delete($"{talk}/{message.Id}");
    }

    public void SetScreen() => Manager.SetPortrait();

    public void UnloadChat() => Stage.Scenes.Unload(Object.Scene.Name);
}
