namespace Orun_Plix;

/// <summary>Tells a friend's device that the player has written, but not what.</summary>
public static class ChatNotificationManager
{
    public static void SendNotification(string receiver)
    {
        var body = DataManager.Instance.userData.PlayerUserName + " Sent a message";
        PlayerDatabase.GetToken(receiver).Then(request =>
        {
            if (request.Text != "") PlayerDatabase.SendMessage(request.Text, body, nameof(NotificationRequestType.Chat));
        });
    }
}
