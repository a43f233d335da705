using Zeza.Engine;

namespace Orun_Plix;

// The first name: the page that asks somebody whom the server doesn't know.
public sealed partial class ZezaUserProfileManager
{
    public required Furniture CreateUserPage;
    public required InputField CreateUserNameInputField;

    void ShowCreateUserPage()
    {
        CreateUserPage.Open();
        CreateUserNameInputField.Text = User.PlayerUserName;
    }

    public void WriteName()
    {
        CreateUserNameInputField.Focus();
        CreateUserNameInputField.MarkAll();
    }

    /// <summary>Who writes nothing keeps the name that was offered.</summary>
    public void CreateNewUser()
    {
        if (CreateUserNameInputField.Text != "" && !TakeName(CreateUserNameInputField)) return;
        User.IsPlayerUserCreated = true;
        Manager.SaveUserData();
        CreateUserPage.Close();
        StartRoutine(Register());
    }

    /// <summary>Signs him in instead; what he has written here needn't be written there again.</summary>
    public void OnClickUserAuthenticate()
    {
        if (CreateUserNameInputField.Text == "" || TakeName(CreateUserNameInputField)) Manager.StartSignIn();
    }

    void CheckOnSocialUserAuthenticated()
    {
        CreateUserPage.Close();
        CheckIfPlayerExists();
    }

    bool TakeName(InputField field)
    {
        if (PlayerIdentity.Tidy(field.Text) is not { Length: > 0 } name)
        {
            Slip.Refuse("Social_Bad_Name");
            return false;
        }
        User.PlayerUserName = name;
        UpdatePlayerUserName();
        return true;
    }

    /// <summary>Keeps the player's name, and shows it wherever it stands.</summary>
    public void UpdatePlayerUserName()
    {
        Manager.SaveUserData();
        Manager.InvokeUIUpdate();
    }
}
