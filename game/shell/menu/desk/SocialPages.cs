using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The pages of other players as the menu knows them. The scene binds those that it has; the others have no button.</summary>
public sealed class SocialPages : Component
{
    /// <summary>Looks whether the server knows the player, registers him if not, and calls what it is handed without waiting for that; asked again meanwhile, it does nothing.</summary>
    public SceneEvent<Action> CheckOnPlayerNotCreated = new();

    public SceneEvent ShowUserProfilePage = new(), ShowUserFriendsPage = new(), ShowUserFriendsRequestPage = new(), ShowUserRankPage = new();
    public SceneEvent OnClickChallengeButton = new();

    /// <summary>Without it a friend is invited by the address of the game alone.</summary>
    public SceneEvent ShowInvitation = new();
}
