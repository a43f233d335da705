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

    readonly Dictionary<string, int> counted = [];
    List<string> all = [], listed = [];
    bool onlyRecent;

    protected override void OnCreated() => List.Fill = (row, index) => row.Get<FriendsButtonCreator>()!.Show(listed[index], firebaseChatManager);

    /// <summary>Later friends stand above earlier ones; those who are listed already keep their places.</summary>
    public void SetFriends(List<string> friends) => all = [.. friends.Except(all).Reverse(), .. all.Intersect(friends)];

    /// <summary>Whoever has written something new comes to the top.</summary>
    public void UpdateUnseenMessagesUI()
    {
        var chat = ChatManager.Instance!;
        foreach (var friend in chat.otherUserIds)
        {
            int unseen = chat.GetUnseenMessageCount(friend), before = counted.GetValueOrDefault(friend);
            counted[friend] = unseen;
            if (unseen <= before || !all.Remove(friend)) continue;
            all.Insert(0, friend);
            ChatManager.AddRecentFriendsInChat(friend);
        }
        ShowList();
    }

    public void RecentChatPerson() => OpenTab(recent: true);
    public void AllFriends() => OpenTab(recent: false);

    void OpenTab(bool recent)
    {
        (onlyRecent, RecentLight.Shown, AllLight.Shown, inputField.Text) = (recent, recent, !recent, "");
        ShowList();
        List.View!.VerticalPlace = 1;
    }

    /// <summary>The filter looks through all friends, whichever tab was open.</summary>
    public void SearchLevelsFriends(string search)
    {
        (onlyRecent, RecentLight.Shown, AllLight.Shown) = (false, false, true);
        ShowList();
        if (search != "") List.View!.VerticalPlace = 1;
    }

    public void RemoveSearchLevelFriendsCompletedList() => SearchLevelsFriends(inputField.Text = "");

    void ShowList()
    {
        var search = inputField.Text;
        listed = onlyRecent ? [.. DataManager.Instance.chatData.RecentFriends.Intersect(all)]
            : all.FindAll(id => ZezaUserProfileData.PlayerFriends[id].Name.Contains(search, StringComparison.OrdinalIgnoreCase));
        (clearButtonObj.Shown, Nobody.Object.Shown, List.Count) = (search != "", listed.Count == 0, listed.Count);
        Nobody.LocalizationKey = onlyRecent ? "Chat_None_Recent" : "Social_Not_Found";
    }
}
