using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Sends messages to friends' devices and shows theirs, one after the other, on a banner.</summary>
[NotForDownloads]
public sealed partial class DereDevuvaraDuziruz : Component
{
    const float BannerSeconds = 6;
    const int FirstBannerText = 351;
    const string ChatText = "Zeza_C_B398", CommonText = "Zeza_C_B363";

    static readonly TimeSpan pause = TimeSpan.FromSeconds(10);
    static readonly PerRun<DereDevuvaraDuziruz?> instance = new(() => null);

    readonly Queue<(string Text, bool Heard, string Sender)> InGameNotifications = new();
    WebLines? messages;
    string TokenID = "";
    bool bIsInProcess;
    bool IsShowingInGameNotifications;

    public SceneObject? InGameNotificationObject;
    public Label? InGameNotificationText, InGameNotificationSender;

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
        bool late = false;
        while (TokenID == "")
        {
            try { TokenID = await PushService.GetToken(); }
            catch (HttpRequestException)
            {
                late = true;
                await Task.Delay(pause);
            }
        }
        messages = PushService.Listen(TokenID, OnMessageReceived);
        UpdateUI();
        if (late) ZezaUserProfileManager.Instance?.CatchUp(); // The friend who lets the others in has come after the player.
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

    /// <summary>Shows a text on the banner when those before it have been read.</summary>
    /// <param name="heard">Whether it comes with the sound of a message.</param>
    /// <param name="sender">Who has sent it, if anybody.</param>
    public void SendCustomInGameNotification(string notificationText, bool heard = true, string sender = "")
    {
        InGameNotifications.Enqueue((notificationText, heard, sender));
        ShowInGameNotification();
    }

    void ShowInGameNotification()
    {
        if (IsShowingInGameNotifications || !InGameNotifications.TryDequeue(out var next)) return;
        IsShowingInGameNotifications = true;
        InGameNotificationText.Alive()?.Text = next.Text;
        InGameNotificationText.Alive()?.Wrap = next.Sender == ""; // His name has the place of the first line.
        InGameNotificationSender.Alive()?.Text = next.Sender;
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
