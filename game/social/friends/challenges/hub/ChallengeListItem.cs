/*
 * Fills a ticket with one received challenge and passes each answer to the hub: accept, decline,
 * open the profile, or an administrator's verdict. Initialize has to run first, for it binds the
 * challenge into the callbacks; until then WinChallenge and LoseChallenge do nothing.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The ticket of a challenge that has come.</summary>
public sealed class ChallengeListItem : Component
{
    public required PlayerRow Challenger;
    public required Label LevelName, ChallengeTarget;

    /// <summary>For administrators: they let the challenger win, or lose.</summary>
    public required SceneObject WinButton, LoseButton;

    Action<bool>? skip;

    public void Initialize(ChallengeFriends challenge, PlayerProfile challenger, ChallengeFriendsMainMenu hub)
    {
        Challenger.Show(challenger);
        Challenger.Offer("", () => hub.AcceptChallenge(challenge), () => hub.DeclineChallenge(challenge));
        Challenger.Chosen = hub.OpenOtherUserProfilePage;
        (LevelName.Text, ChallengeTarget.Text) = (challenge.TargetName, UtilityClass.SecondsToHoursFormat((int)challenge.TargetTimer));
        WinButton.Shown = LoseButton.Shown = UtilityData.bIsAdmin == 1;
        // True means a win for the challenger, not for the player who looks at the ticket.
        skip = challengerWins => hub.SkipChallenge(challenge, challengerWins);
    }

    public void WinChallenge() => skip?.Invoke(true);
    public void LoseChallenge() => skip?.Invoke(false);
}
