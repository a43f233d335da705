using UTF;

namespace Orun_Plix;

// What the menu opens as soon as it has slid in, or at once. What can wait is up to MainMenuOpenPageOrder.
public sealed partial class MainMenuPage
{
    const float Dim = 0.5f;

    public required Furniture brightnessPopUp;

    /// <summary>Asks for the difficulty until the player has chosen, and brings the gift until he has taken it. Only the very first menu has none.</summary>
    public void CheckStart()
    {
        if (Game is { AlreadyPlayed: true, IsDifficultSelected: false }) DifficultPanel.Open();
        if (!Game.ondayOfferPopUp)
        {
            Game.ondayOfferPopUp = true;
            Manager.SaveGameData();
        }
        else if (!Game.DailyGiftOffer.completed) DailyGiftPage.ShowDailyGift();
    }

    // The message that brought the player here goes before whatever else friends have sent.
    void OnClickNotification()
    {
        string kind = UtilityData.NotificationType;
        UtilityData.NotificationType = "";
        if (kind == "" || Manager.userData.PlayerID == "") return;
        UtilityData.bIsStartOrderDone = true;
        Action? open = kind switch
        {
            nameof(NotificationRequestType.Borrow) => MainMenuUpdated.OpenRequestPage,
            nameof(NotificationRequestType.Donate) => MainMenuUpdated.OpenClaimPage,
            nameof(NotificationRequestType.ChallengeFriends) => MainMenuUpdated.OpenChallenges,
            nameof(NotificationRequestType.FriendAdded) => MainMenuUpdated.CheckOpenUserFriendsPage,
            nameof(NotificationRequestType.FriendRequest) => MainMenuUpdated.CheckOpenUserFriendsRequestPage,
            nameof(NotificationRequestType.Chat) => MainMenuUpdated.CheckOpenChatPage,
            _ => null,
        };
        if (open is not null) After(0, () => Unread.Open(open));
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
