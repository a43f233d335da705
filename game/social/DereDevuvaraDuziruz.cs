using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Sends messages to friends' devices and shows theirs, one after the other, on a banner.</summary>
[NotForDownloads]
public sealed class DereDevuvaraDuziruz : Component
{
    const float BannerSeconds = 6;
    const int FirstBannerText = 351;
    const string ChatText = "Zeza_C_B398", OtherText = "Zeza_C_B363";

    static readonly TimeSpan pause = TimeSpan.FromSeconds(10);
    static readonly PerRun<DereDevuvaraDuziruz?> instance = new(() => null);

    readonly Queue<(string Text, bool Heard)> InGameNotifications = new();
    WebLines? messages;
    string TokenID = "";
    bool bIsInProcess;
    bool IsShowingInGameNotifications;

    public SceneObject? InGameNotificationObject;
    public Label? InGameNotificationText;

    public static DereDevuvaraDuziruz? Instance => instance.Value.Alive();

    protected override void OnCreated()
    {
        if (Instance is null) instance.Value = this;
    }

    protected override void OnEnabled() => DataManager.Instance.OnUIUpdate.Add(UpdateUI);
    protected override void OnDisabled() => DataManager.Instance.Alive()?.OnUIUpdate.Remove(UpdateUI);
    protected override void OnDestroyed() => messages?.Stop();

    /// <summary>Begins to hear messages, as soon as the server can be reached.</summary>
    public async Task Begin()
    {
        while (TokenID == "")
        {
            try { TokenID = await PushService.GetToken(); }
            catch (HttpRequestException) { await Task.Delay(pause); }
        }
        messages = PushService.Listen(TokenID, OnMessageReceived);
        UpdateUI();
    }

    /// <summary>Lets friends reach this device, once the player is known to the player server.</summary>
    public void UpdateUI()
    {
        var player = DataManager.Instance.userData;
        if (TokenID == "" || player.PlayerID == "" || player.IsPlayerAddedToDB || bIsInProcess) return;
        bIsInProcess = true;
        PlayerDatabase.AddToken(player.PlayerID, TokenID).Then(request =>
        {
            bIsInProcess = false;
            if (!request.Good) return; // tried again with the next change
            player.IsPlayerAddedToDB = true;
            DataManager.Instance.SaveUserData();
        });
    }

    void OnMessageReceived(PushMessage message)
    {
        if (ChatNotificationManager.IsAboutOpenTalk(message)) return;
        UtilityData.NotificationType = message.Type;
        if (message.Type == nameof(NotificationRequestType.FriendAdded)) DataManager.Instance.CheckZezaUserProfile();
        var text = LocalizationManager.Localize(BannerText(message.Type));
        SendCustomInGameNotification(text);
        // What the friend's game has sent is English.
        var inEnglish = LocalizationManager.Language.Equals(nameof(Languages.ENGLISH), StringComparison.OrdinalIgnoreCase);
        if (message.Body != "") Stage.Device.Notify("Zeza", inEnglish ? message.Body : text);
    }

    static string BannerText(string type) => !Enum.TryParse(type, out NotificationRequestType kind) || kind.ToString() != type ? OtherText
        : kind == NotificationRequestType.Chat ? ChatText
        : $"Zeza_C_B{FirstBannerText + (int)kind}";

    /// <summary>Shows a text on the banner when those before it have been read, unless the same text waits already.</summary>
    /// <param name="heard">Whether it comes with the sound of a message.</param>
    public void SendCustomInGameNotification(string notificationText, bool heard = true)
    {
        if (InGameNotifications.All(waiting => waiting.Text != notificationText)) InGameNotifications.Enqueue((notificationText, heard));
        ShowInGameNotification();
    }

    void ShowInGameNotification()
    {
        if (IsShowingInGameNotifications || !InGameNotifications.TryDequeue(out var next)) return;
        IsShowingInGameNotifications = true;
        InGameNotificationText.Alive()?.Text = next.Text;
        InGameNotificationObject.Alive()?.Show();
        if (next.Heard) PageSounds.Play("message_in");
        StartRoutine(HideInGameNotification());
    }

    IEnumerator HideInGameNotification()
    {
        yield return Wait.RealSeconds(BannerSeconds);
        IsShowingInGameNotifications = false;
        InGameNotificationObject.Alive()?.Hide();
        ShowInGameNotification();
    }

    /// <summary>Sends a friend a message; nothing is sent to somebody who has no device.</summary>
    public static void SendNotification(NotificationData notificationData)
    {
        if (notificationData.ReceiverPlayerID == "") return;
        PlayerDatabase.GetToken(notificationData.ReceiverPlayerID).Then(request =>
        {
            if (request.Text != "") PlayerDatabase.SendMessage(request.Text, notificationData.Body, notificationData.RequestType.ToString());
        });
    }
}
