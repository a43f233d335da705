using UTF;

namespace Orun_Plix;

// What the menu opens by itself; MainMenuOpenPageOrder says when.
public sealed partial class MainMenuPage
{
    const float Dim = 0.5f;

    public required Furniture DifficultPanel, brightnessPopUp;

    // What the player had pressed when he was asked how he wants to play.
    Action? pressed;

    public static bool IsDifficultyDue => Game is { AlreadyPlayed: true, IsDifficultSelected: false };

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

    /// <summary>Lets the player choose before he plays for the first time; his choice leads on to what he has pressed.</summary>
    /// <returns>False if he has chosen long ago.</returns>
    public bool AskDifficulty(Action then)
    {
        if (!IsDifficultyDue) return false;
        pressed = then;
        DifficultPanel.Open();
        return true;
    }

    /// <summary>Who leaves without a choice is a beginner, and stays in the hall.</summary>
    public void LeaveDifficulty()
    {
        pressed = null;
        OnDifficultyBeginner();
    }

    public void OnDifficultyBeginner() => Choose(ref Game.DifficultBeginner, UtilityClass.AnalyticsDifficultyBeginner);

    public void OnDifficultyExpert()
    {
        Game.IsDifficultOfferUsed = Game.DifficultyExpert = true;
        Manager.SetTurnsADay();
        Game.FreeSpinCount = Math.Min(Game.FreeSpinCount, UtilityData.FREE_SPIN_COUNT);
        Choose(ref Game.DifficultyExpert, UtilityClass.AnalyticsDifficultyExpert);
    }

    void Choose(ref bool difficulty, Action report)
    {
        difficulty = Game.IsDifficultSelected = true;
        Manager.SaveGameData();
        DifficultPanel.Close();
        report();
        var then = pressed;
        pressed = null;
        then?.Invoke();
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
