using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>A challenge that the player has sent, as the player server remembers it.</summary>
public sealed record SentChallenge(string PlayerID, string TargetName, int TargetTimer, string Status)
{
    /// <summary>Whether the receiver may still beat the player's time, or has failed to.</summary>
    public bool Stands => Status is ChallengeStatus.Pending or ChallengeStatus.Defeat or ChallengeStatus.Quit;
}

/// <summary>The ticket of a challenge in the history.</summary>
public sealed class ChallengeHistoryListItem : Component
{
    public required PlayerRow Receiver;
    public required Label LevelNameText, ChallengeTargetText, ResultTextText;

    /// <summary>Stands beside the time: it is the player's own, which the receiver has to beat.</summary>
    public required Picture OwnFace;

    public void Initialize(SentChallenge challenge, PlayerProfile receiver, ChallengeFriendsMainMenu hub)
    {
        Receiver.Show(receiver);
        Receiver.Chosen = hub.OpenOtherUserProfilePage;
        LevelNameText.Text = challenge.TargetName;
        OwnFace.Image = PlayerProfile.Own.Portrait;
        ChallengeTargetText.Text = UtilityClass.SecondsToHoursFormat(challenge.TargetTimer);
        ChallengeOutcome.ForChallenger(challenge.Status).ShowOn(ResultTextText);
    }
}
