using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What friends' games have sent. Anybody in the network can send as much, so the game tells it in its own words, and only so much of it.
public sealed partial class DereDevuvaraDuziruz
{
    const int MostWaiting = 20, MostUnsure = 100;
    const float PauseBetweenLists = 5;

    readonly List<PushMessage> unsure = [];
    bool isListing;

    void OnMessageReceived(PushMessage message)
    {
        if (!Enum.TryParse(message.Type, out NotificationRequestType kind) || $"{kind}" != message.Type) return;
        if (kind == NotificationRequestType.FriendRequest || SenderOf(message) is not null) Accept(message, kind);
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
            foreach (var message in asked.Where(message => SenderOf(message) is not null)) Accept(message, Enum.Parse<NotificationRequestType>(message.Type));
            yield return Wait.RealSeconds(PauseBetweenLists);
        }
        isListing = false;
    }

    void Accept(PushMessage message, NotificationRequestType kind)
    {
        UtilityData.NotificationType = message.Type;
        if (InGameNotifications.Count >= MostWaiting) return;
        string text = LocalizationManager.Localize(kind == NotificationRequestType.Chat ? ChatText : $"Zeza_C_B{FirstBannerText + (int)kind}");
        SendCustomInGameNotification(text, sender: SenderOf(message)?.Name ?? "");
        Stage.Device.Notify("Zeza", text);
    }
}
