using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A friend's socket on the chat page.</summary>
public sealed class FriendsButtonCreator : Component
{
    public required Label FriendName, lastMessageTimeText;
    public required Picture ProfileImg;
    public required SceneObject messageObj, SelectedImg;

    string playerID = "";
    FirestoreChatManager? page;

    public void Show(string friendId, FirestoreChatManager chatPage)
    {
        bool isNew = playerID != friendId;
        (playerID, page) = (friendId, chatPage);
        if (ChatManager.Instance is not { } chat || ZezaUserProfileData.PlayerFriends.GetValueOrDefault(friendId) is not { } friend) return;
        (Object.Name, FriendName.Text, ProfileImg.Image) = ("Friend " + friend.Name, friend.Name, friend.Portrait);
        lastMessageTimeText.Text = chat.lastMessageTime.TryGetValue(friendId, out var time) ? Message.TimeOfDay(time) : "";
        int unseen = chat.GetUnseenMessageCount(friendId);
        bool selected = SelectedImg.Shown = friendId == chat.selectedUserId;
        // What comes while he is read lights nothing, though the cloud has still to hear that it was read.
        if (isNew || !selected || unseen == 0) Badges.Show(selected ? 0 : unseen, messageObj);
    }

    public void Select() => page?.SelectedPlayerListener(playerID);
}
