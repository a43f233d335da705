using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What friends' games have sent. Whoever knows the server's word can send as much, so the game tells it in its own words, and only so much of it.
public sealed partial class DereDevuvaraDuziruz
{
    const int MostWaiting = 16, MostUnsure = 100;

    // Anybody may wish to be a friend, as often as he likes. What isn't told in this run any more the badge still counts.
    const int MostWishes = 3;

    const float PauseBetweenLists = 5;

    readonly List<PushMessage> unsure = [];
    int wishes;
    bool isListing;

    void OnMessageReceived(PushMessage message)
    {
        if (message.Type == "") return;
        if (message.Type == nameof(NotificationRequestType.FriendRequest))
        {
            if (++wishes <= MostWishes) Accept(message);
        }
        else if (SenderOf(message) is not null) Accept(message);
        else if (unsure.Count < MostUnsure)
        {
            unsure.Add(message);
            if (!isListing) StartRoutine(ListFriends());
        }
    }

    // The friend whom it names. One may be called as another one begins.
    static PlayerProfile? SenderOf(PushMessage message)
    {
        string body = WrittenByOthers.Text(message.Body, message.Body.Length);
        return ZezaUserProfileData.PlayerFriends.Values.Where(friend => NotificationData.IsAbout(friend.Name, body)).MaxBy(friend => friend.Name.Length);
    }

    // Whoever isn't known may have become a friend since, or have another name now.
    IEnumerator ListFriends()
    {
        isListing = true;
        while (unsure.Count > 0)
        {
            var asked = unsure.ToList();
            unsure.Clear();
            yield return Wait.For(DataManager.Instance.GetFriendsListFromDB());
            foreach (var message in asked.Where(message => SenderOf(message) is not null)) Accept(message);
            yield return Wait.RealSeconds(PauseBetweenLists);
        }
        isListing = false;
    }

    void Accept(PushMessage message)
    {
        UtilityData.NotificationType = message.Type;
        if (InGameNotifications.Count >= MostWaiting) return;
        string text = LocalizationManager.Localize(TextOf(message.Type));
        SendCustomInGameNotification(text, sender: SenderOf(message)?.Name ?? "");
        Stage.Device.Notify("Zeza", text);
    }

    // Newer games may know more kinds. A number is none.
    static string TextOf(string type) => Enum.TryParse(type, out NotificationRequestType kind) && $"{kind}" == type
        ? kind == NotificationRequestType.Chat ? ChatText : $"Zeza_C_B{FirstBannerText + (int)kind}"
        : CommonText;
}
