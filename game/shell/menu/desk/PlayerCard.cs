using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The player's face, flag, name, stars and levels in the corner of the desk.</summary>
public sealed class PlayerCard : ListeningComponent
{
    public required Picture Face, Flag;
    public required Label Name, Stars, Levels;

    /// <summary>Shown while nobody is signed in.</summary>
    public required SceneObject SignIn;

    protected override void OnShown()
    {
        Follow(Show);
        Listen(Manager.SignInCompleted, Show);
    }

    void Show()
    {
        var user = Manager.userData;
        Face.Image = ZezaUserProfileImages.GetUserProfileImages(user.PlayerUserImage);
        Name.Text = user.PlayerUserName;
        Stars.Text = $"{Game.TotalStarCount}";
        Levels.Text = $"{Manager.GetTotalLevelsCompleted()} / {Manager.GetTotalLevelsCount()}";
        Flag.Object.Shown = user.PlayerCountry != "";
        if (Flag.Object.Shown) Flag.Image = ZezaWorldFlags.GetWorldFlag(user.PlayerCountry);
        SignIn.Shown = GamesService.LocalUser is null;
    }
}
