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
        (playerID, page) = (friendId, chatPage);
        if (ChatManager.Instance is not { } chat || ZezaUserProfileData.PlayerFriends.GetValueOrDefault(friendId) is not { } friend) return;
        (Object.Name, FriendName.Text, ProfileImg.Image) = ("Friend " + friend.Name, friend.Name, friend.Portrait);
        lastMessageTimeText.Text = chat.lastMessageTime.TryGetValue(friendId, out var time) ? Message.TimeOfDay(time) : "";
        Badges.Show(chat.GetUnseenMessageCount(friendId), messageObj);
        SelectedImg.Shown = friendId == chat.selectedUserId;
    }

    public void Select() => page?.SelectedPlayerListener(playerID);
}
