using Zeza.Engine;
using Zeza.Server;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>How a challenge has ended for the one who reads it: a word, and its colour on a dark plate.</summary>
public sealed record ChallengeOutcome(string Word, Colour Colour)
{
    static readonly Colour green = new(0.6f, 0.92f, 0.45f), red = new(1, 0.5f, 0.42f);

    public static readonly ChallengeOutcome Won = new("Zeza_C_B10", green), Lost = new("Zeza_C_B50", red);

    /// <summary>A status tells the receiver's result: his victory is the challenger's defeat.</summary>
    public static ChallengeOutcome ForChallenger(string status) => status switch
    {
        ChallengeStatus.Victory => Lost,
        ChallengeStatus.Defeat => Won,
        ChallengeStatus.Pending => new("Zeza_C_B339", Colour.White),
        ChallengeStatus.Quit => new("Zeza_C_B340", red),
        ChallengeStatus.Declined => new("Zeza_C_B341", red),
        _ => new(status, Colour.White),
    };

    public void ShowOn(Label label) => (label.Text, label.Colour) = (LocalizationManager.Localize(Word), Colour);
}
