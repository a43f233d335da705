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

    readonly List<(PushMessage Message, string Text, string Sender)> news = [];
    readonly List<PushMessage> unsure = [];
    bool isTelling, isListing;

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
        if (ChatNotificationManager.IsAboutOpenTalk(message)) return;
        UtilityData.NotificationType = message.Type;
        string text = LocalizationManager.Localize(kind == NotificationRequestType.Chat ? ChatText : $"Zeza_C_B{FirstBannerText + (int)kind}");
        news.Add((message, text, SenderOf(message)?.Called ?? ""));
        if (!isTelling) StartRoutine(TellNews());
    }

    IEnumerator TellNews()
    {
        isTelling = true;
        while (news.Count > 0)
        {
            yield return Wait.Frame; // what has waited for the game comes all at once
            news.RemoveAll(one => ChatNotificationManager.IsAboutOpenTalk(one.Message)); // opened while they waited
            if (news.Count == 0) continue;
            var texts = news.GroupBy(one => one.Text, one => one.Sender).ToList();
            var told = texts.Take(MostTexts).Select(text => (Text: text.Key, Senders: text.Distinct())).ToList();
            var rest = texts.Skip(MostTexts).ToList();
            if (rest is [var last]) told.Add((last.Key, last.Distinct()));
            else if (rest.Count > 0) told.Add((LocalizationManager.Localize("News_Rest", rest.Sum(text => text.Count())), []));
            news.Clear();
            foreach (var (text, senders) in told)
            {
                SendCustomInGameNotification(text, sender: string.Join(", ", senders.Where(name => name != "")));
                Stage.Device.Notify("Zeza", text);
            }
            yield return Wait.RealSeconds(PauseBetweenNews);
        }
        isTelling = false;
    }
}
