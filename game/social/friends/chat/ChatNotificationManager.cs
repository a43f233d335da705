namespace Orun_Plix;

/// <summary>Tells a friend's device that the player has written, but not what.</summary>
public static class ChatNotificationManager
{
    const string Kind = nameof(NotificationRequestType.Chat);

    public static void SendNotification(string receiver)
    {
        var body = BodyFrom(DataManager.Instance.userData.PlayerUserName);
        PlayerDatabase.GetToken(receiver).Then(request =>
        {
            if (request.Text != "") PlayerDatabase.SendMessage(request.Text, body, Kind);
        });
    }

    /// <summary>Whether a push only tells of what the player is reading anyway.</summary>
    public static bool IsAboutOpenTalk(PushMessage push) =>
        push.Type == Kind && ChatManager.Instance is { InsideChat: true } chat
        && ZezaUserProfileData.PlayerFriends.GetValueOrDefault(chat.selectedUserId) is { } friend && push.Body == BodyFrom(friend.Name);

    static string BodyFrom(string name) => name + " Sent a message";
}
