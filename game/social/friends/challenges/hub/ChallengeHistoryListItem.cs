using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A challenge that the player has sent, as the player server remembers it.</summary>
public sealed record SentChallenge(string PlayerID, string TargetName, int TargetTimer, string Status);

/// <summary>The ticket of a challenge in the history.</summary>
public sealed class ChallengeHistoryListItem : Component
{
    public required PlayerRow Receiver;
    public required Label LevelNameText, ChallengeTargetText, ResultTextText;

    public void Initialize(SentChallenge challenge, PlayerProfile receiver, ChallengeFriendsMainMenu hub)
    {
        Receiver.Show(receiver);
        Receiver.Chosen = hub.OpenOtherUserProfilePage;
        LevelNameText.Text = ChallengeTitle.Of(challenge.TargetName);
        ChallengeTargetText.Text = UtilityClass.SecondsToHoursFormat(challenge.TargetTimer);
        ChallengeOutcome.ForChallenger(challenge.Status).ShowOn(ResultTextText);
    }
}
