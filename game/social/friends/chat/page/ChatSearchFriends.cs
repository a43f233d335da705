using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The friends of the chat page: the recent partners or all of them, and a filter by name.</summary>
public sealed class ChatSearchFriends : Component
{
    public required FirestoreChatManager firebaseChatManager;
    public required ReusingList List;
    public required InputField inputField;
    public required SceneObject clearButtonObj, RecentLight, AllLight;
    public required LocalizeText Nobody;

    readonly HashSet<string> hidden = [];

    // From the top, with those who are hidden.
    List<string> all = [], listed = [];

    protected override void OnCreated() => List.Fill = (row, index) => row.Get<FriendsButtonCreator>()!.Show(listed[index], firebaseChatManager);

    /// <summary>Later friends stand above earlier ones; those who are listed already keep their places.</summary>
    public void SetFriends(List<string> friends) => all = [.. friends.Except(all).Reverse(), .. all.Intersect(friends)];

    /// <summary>Whoever has written something that the player hasn't seen comes to the top.</summary>
    public void UpdateUnseenMessagesUI()
    {
        var chat = ChatManager.Instance!;
        foreach (var friend in chat.otherUserIds)
        {
            if (friend == chat.selectedUserId || chat.GetUnseenMessageCount(friend) == 0 || !all.Remove(friend)) continue;
            all.Insert(0, friend);
            ChatManager.AddRecentFriendsInChat(friend);
        }
        ShowList();
    }

    /// <summary>Shows the partners of this moment, the latest first. They stay below the others when all are shown again.</summary>
    public void RecentChatPerson()
    {
        List<string> recent = [.. DataManager.Instance.chatData.RecentFriends.Intersect(all)], others = [.. all.Except(recent)];
        all = [.. others, .. recent];
        Nobody.LocalizationKey = "Chat_None_Recent";
        OpenTab(recent: true, without: others);
    }

    public void AllFriends() => OpenTab(recent: false, without: []);

    void OpenTab(bool recent, List<string> without)
    {
        (RecentLight.Shown, AllLight.Shown) = (recent, !recent);
        Hide(without);
    }

    /// <summary>The filter looks through all friends, whichever tab is open.</summary>
    public void SearchLevelsFriends(string search)
    {
        Nobody.LocalizationKey = "Social_Not_Found";
        Hide(all.FindAll(id => !ZezaUserProfileData.PlayerFriends[id].Name.Contains(search, StringComparison.OrdinalIgnoreCase)));
        if (search != "") List.View!.VerticalPlace = 1;
    }

    public void RemoveSearchLevelFriendsCompletedList() => SearchLevelsFriends(inputField.Text = "");

    void Hide(List<string> friends)
    {
        hidden.Clear();
        hidden.UnionWith(friends);
        ShowList();
    }

    void ShowList()
    {
        listed = [.. all.Except(hidden)];
        (clearButtonObj.Shown, Nobody.Object.Shown, List.Count) = (inputField.Text != "", listed.Count == 0, listed.Count);
    }
}
