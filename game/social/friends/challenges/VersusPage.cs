/*
 * Fills both sides of the page from the player's own profile and the challenge, and shows it at
 * once. A challenger without a portrait starts with a stock picture; his own is fetched afterwards
 * and kept on the challenge.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The two players of a challenge, face to face, and the time between them.</summary>
public sealed class VersusPage : Component
{
    public required Label OurName, ChallengerName, TargetName, TargetTimer;
    public required Picture OurImage, ChallengerImage;

    public void Show(ChallengeFriends challenge)
    {
        var own = PlayerProfile.Own;
        (OurName.Text, OurImage.Image, ChallengerName.Text) = (own.Name, own.Portrait, challenge.ChallengerName);
        TargetName.Text = ChallengeTitle.LevelOf(challenge.LevelNo);
        TargetTimer.Text = UtilityClass.SecondsToHoursFormat((int)challenge.TargetTimer);
        ChallengerImage.Image = challenge.ChallengerImage ?? ZezaUserProfileImages.GetUserProfileImages(0);
        Object.Show();
        if (challenge.ChallengerImage is null) Log.Watch(SetChallengerImageLoad(challenge), "Looking for the challenger");
    }

    async Task SetChallengerImageLoad(ChallengeFriends challenge)
    {
        challenge.ChallengerImage = (await PlayerProfile.Fetch(challenge.ChallengerID))?.Portrait;
        // The answer may come after another challenge has been accepted, so the face is drawn only
        // for the current one; Accept must therefore run before Show.
        if (this != null && challenge == CurrentActiveChallenge.CurrentChallenge && challenge.ChallengerImage is { } face)
            ChallengerImage.Image = face;
    }
}
