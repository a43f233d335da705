using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The player's own page: his card, his name and face, and the end of his account.
public sealed partial class ZezaUserProfileManager
{
    const float RestartSeconds = 2;

    public required Furniture UserProfilePage, DeleteQuestion;
    public required ProfileCard OwnCard;
    public required Toggle ProfileUserCountryVisibilityToggle;
    public required InputField ProfileUserNameUpdateInputField;

    /// <summary>The name as it is shown, and as it is edited.</summary>
    public List<SceneObject> ProfileUserNameEditObjects = [];

    /// <summary>The faces to choose from, in the order of their numbers, and the frame around the chosen one.</summary>
    public List<Button> Faces = [];
    public required SceneObject ChosenFace;

    /// <summary>Keeps the player's hands off while his account is deleted.</summary>
    public required SceneObject Cover;

    void BindProfilePage()
    {
        foreach (var (index, face) in Faces.Index()) face.OnClick.Add(() => ChangePlayerUserImage(index));
    }

    public void ShowUserProfilePage()
    {
        CatchUp();
        UserProfilePage.Open();
        RejectEditProfileUserName();
        ShowOwnCard();
        OwnCard.FetchFigures(PlayerID);
    }

    public void HideUserProfilePage() => UserProfilePage.Close();

    void ShowOwnCard()
    {
        if (!UserProfilePage.Active) return;
        var own = PlayerProfile.Own;
        bool visible = User.PlayerCountryVisibility == 1;
        OwnCard.Show(own);
        if (!visible) OwnCard.Row.Place!.Text = ProfileCard.Unknown;
        ProfileUserCountryVisibilityToggle.Ticked = visible;
        ChosenFace.At = (Faces.ElementAtOrDefault(own.Face) ?? Faces[0]).Object.At;
    }

    public void EditProfileUserName()
    {
        ShowNameField(true);
        ProfileUserNameUpdateInputField.Focus();
    }

    public void RejectEditProfileUserName() => ShowNameField(false);

    public void AcceptEditProfileName()
    {
        if (ProfileUserNameUpdateInputField.Text == "" || !TakeName(ProfileUserNameUpdateInputField)) return;
        ShowNameField(false);
        Tell(PlayerIdentity.UpdatePlayerInDB());
    }

    void ShowNameField(bool editing)
    {
        (ProfileUserNameEditObjects[0].Shown, ProfileUserNameEditObjects[1].Shown) = (!editing, editing);
        ProfileUserNameUpdateInputField.Text = "";
    }

    public void ChangePlayerUserImage(int index)
    {
        if (index == User.PlayerUserImage) return;
        User.PlayerUserImage = index;
        Manager.SaveUserData();
        Manager.InvokeUIUpdate();
        Tell(PlayerIdentity.UpdatePlayerInDB());
    }

    public void UpdatePlayerCountryVisibility(bool isOn)
    {
        User.PlayerCountryVisibility = isOn ? 1 : 0;
        Tell(PlayerIdentity.UpdatePlayerLocation());
    }

    // A change that the server misses stays here, and goes with the next page or menu.
    void Tell(Task<bool> sent)
    {
        ShowOwnCard();
        Log.Watch(Await(), "Sending the player's profile");

        async Task Await()
        {
            if (await sent || this == null) return;
            IsAnswered = false;
            Slip.Say("Social_Later");
        }
    }

    public void DeletePlayerAccount()
    {
        DeleteQuestion.Close();
        Cover.Show();
        Slip.Wait();
        Log.Watch(Delete(), "Deleting the account");

        async Task Delete()
        {
            bool deleted = await PlayerIdentity.DeletePlayerAccount();
            if (this == null) return;
            if (deleted)
            {
                UserProfilePage.Close();
                After(RestartSeconds, () => Stage.Scenes.Load(UtilityData.PlixAnimationPage));
                return;
            }
            Cover.Hide();
            Slip.Refuse(Failure);
        }
    }
}
