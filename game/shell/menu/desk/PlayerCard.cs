using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The player's face, name and stars in the corner of the desk.</summary>
public sealed class PlayerCard : ListeningComponent
{
    const int Faces = 12;

    public required Picture Face;
    public required Label Name, Stars;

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
        Face.Image = Stage.Images.Load($"art/ui/avatars.svg#avatar-{(user.PlayerUserImage is >= 0 and < Faces ? user.PlayerUserImage + 1 : 1)}");
        Name.Text = user.PlayerUserName != "" ? user.PlayerUserName
            : GamesService.LocalUser?.Name ?? LocalizationManager.Localize("Menu_Finder");
        Stars.Text = $"{Game.TotalStarCount}";
        SignIn.Shown = GamesService.LocalUser is null;
    }
}
