using UTF;

namespace Orun_Plix;

// What the menu opens by itself; MainMenuOpenPageOrder says when.
public sealed partial class MainMenuPage
{
    const float Dim = 0.5f;

    public required Furniture brightnessPopUp;

    /// <summary>The kind of the message that brought the player here, until its page has opened.</summary>
    public string Notification { get; private set; } = "";

    void TakeNotification()
    {
        if (UtilityData.NotificationType == "") return;
        UtilityData.bIsStartOrderDone = true; // the message goes before whatever else friends have sent
        if (Manager.userData.PlayerID != "") Notification = UtilityData.NotificationType;
        UtilityData.NotificationType = "";
    }

    public void OnClickNotification()
    {
        Action? open = Notification switch
        {
            nameof(NotificationRequestType.Borrow) => MainMenuUpdated.OpenRequestPage,
            nameof(NotificationRequestType.Donate) => MainMenuUpdated.OpenClaimPage,
            nameof(NotificationRequestType.ChallengeFriends) => MainMenuUpdated.CheckOpenChallengeFriendsListPanel,
            nameof(NotificationRequestType.FriendAdded) => MainMenuUpdated.CheckOpenUserFriendsPage,
            nameof(NotificationRequestType.FriendRequest) => MainMenuUpdated.CheckOpenUserFriendsRequestPage,
            nameof(NotificationRequestType.Chat) => MainMenuUpdated.CheckOpenChatPage,
            _ => null,
        };
        Notification = "";
        open?.Invoke();
    }

    public void CheckBrightnessPopUp()
    {
        if (!UtilityData.brightnessCheck) return;
        UtilityData.brightnessCheck = false;
        Manager.SetBrightness(Dim);
        brightnessPopUp.Open();
    }

    public void OnBrightnessChanged(float brightness) => Manager.SetBrightness(brightness);
}
