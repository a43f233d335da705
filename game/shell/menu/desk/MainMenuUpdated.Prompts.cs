using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Asking the player to sign in, and to allow notes on his desktop.
public sealed partial class MainMenuUpdated
{
    public required Furniture NotificationPopUp;

    /// <summary>Asks whether to sign in, for a menu that doesn't lead to that page at once.</summary>
    public Furniture? CommonLoginPanel;

    /// <summary>Stays in the settings while notes aren't allowed.</summary>
    public SceneObject? NotificationPromptObj;

    /// <summary>For a platform that wants its players signed in from the start.</summary>
    public SceneObject? iosloginPrefab;

    public void ShowCommonLoginPanel() => CommonLoginPanel?.Open();
    public void CloseCommonLoginPanel() => CommonLoginPanel?.Close();

    public void CommonLogin() => Manager.StartSignIn();

    public void GetCode()
    {
        if (GamesService.LocalUser is not null) Log.Watch(Manager.RequestCode(), "Asking for a code");
    }

    public bool CheckNotificationStatus() => Stage.Device.AllowsNotes;

    public void StartFuncNotification()
    {
        NotificationPromptObj.Alive()?.Shown = !CheckNotificationStatus();
    }

    public void ShowNotificationInCertainTime()
    {
        if (IsDivisibleBy10(Game.PlayerSessionCount) && !CheckNotificationStatus()) NotificationPopUp.Open();
    }

    public void RequestAuthorization()
    {
        if (!CheckNotificationStatus()) Stage.Device.AskForNotes();
    }

    public void OpenAppSettings()
    {
        NotificationPopUp.Close();
        Stage.Device.AskForNotes();
    }

    public void StartFuncIOSLOGIN()
    {
        if (GamesService.LocalUser is not null) return;
        if (Game.LoginDontShowAgainValue) IOSLogin();
        else if (!UtilityData.LoginShowPopUp)
        {
            UtilityData.LoginShowPopUp = true;
            iosloginPrefab.Alive()?.Show();
        }
    }

    public void IOSLogin()
    {
        if (GamesService.LocalUser is null) Log.Watch(SignIn(), "Anonymous sign-in failed");

        async Task SignIn()
        {
            if (await GamesService.ManuallyAuthenticate() is not SignInStatus.Success) return;
            Manager.InvokeUIUpdate();
            ToggleCheckerForDontShowAgain(true);
            iosloginPrefab.Alive()?.Hide();
            await AccountService.SignInAnonymously();
        }
    }

    public void ToggleCheckerForDontShowAgain(bool value)
    {
        Game.LoginDontShowAgainValue = value;
        Manager.SaveGameData();
    }
}
