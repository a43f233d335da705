using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What friends' games have sent. Anybody in the network can send as much, so the game tells it in its own words, and only so much of it.
public sealed partial class DereDevuvaraDuziruz
{
    const int MostTexts = 3, MostUnsure = 100;
    const float PauseBetweenNews = 20, PauseBetweenLists = 5;

    readonly List<string> news = [];
    readonly List<PushMessage> unsure = [];
    bool isTelling, isListing;

    void OnMessageReceived(PushMessage message)
    {
        if (!Enum.TryParse(message.Type, out NotificationRequestType kind) || $"{kind}" != message.Type) return;
        if (ChatNotificationManager.IsAboutOpenTalk(message)) return;
        if (kind == NotificationRequestType.FriendRequest || IsFromFriend(message)) Accept(message, kind);
        else if (unsure.Count < MostUnsure)
        {
            unsure.Add(message);
            if (!isListing) StartRoutine(ListFriends());
        }
    }

    static bool IsFromFriend(PushMessage message) =>
        WrittenByOthers.Text(message.Body, message.Body.Length) is var body
        && ZezaUserProfileData.PlayerFriends.Values.Any(friend => NotificationData.IsAbout(friend.Name, body));

    // Whoever isn't known may have become a friend since, or have another name now.
    IEnumerator ListFriends()
    {
        isListing = true;
        while (unsure.Count > 0)
        {
            var asked = unsure.ToList();
            unsure.Clear();
            yield return Wait.For(DataManager.Instance.GetFriendsListFromDB());
            foreach (var message in asked.Where(IsFromFriend)) Accept(message, Enum.Parse<NotificationRequestType>(message.Type));
            yield return Wait.RealSeconds(PauseBetweenLists);
        }
        isListing = false;
    }

    void Accept(PushMessage message, NotificationRequestType kind)
    {
        UtilityData.NotificationType = message.Type;
        news.Add(LocalizationManager.Localize(kind == NotificationRequestType.Chat ? ChatText : $"Zeza_C_B{FirstBannerText + (int)kind}"));
        if (!isTelling) StartRoutine(TellNews());
    }

    IEnumerator TellNews()
    {
        isTelling = true;
        while (news.Count > 0)
        {
            yield return Wait.Frame; // what has waited for the game comes all at once
            var told = news.Distinct().Take(MostTexts).ToList();
            var rest = news.Except(told).ToList();
            if (rest.Count > 0) told.Add(rest.Count == 1 ? rest[0] : LocalizationManager.Localize("News_Rest", news.Count(rest.Contains)));
            news.Clear();
            foreach (var text in told)
            {
                SendCustomInGameNotification(text);
                Stage.Device.Notify("Zeza", text);
            }
            yield return Wait.RealSeconds(PauseBetweenNews);
        }
        isTelling = false;
    }
}
