namespace Zeza.Server;

/// <summary>The words for how a challenge stands, always told of the one who received it.</summary>
public static class ChallengeStatus
{
    public const string Pending = "Pending", Victory = "Victory", Defeat = "Defeat", Quit = "Quit", Declined = "Declined";
}
