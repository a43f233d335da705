using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A friend's challenge to finish a level faster.</summary>
public sealed class ChallengeFriends
{
    public string ChallengeID = "";
    public float TargetTimer; // seconds to beat
    public string TargetType = "";
    public string TargetName = "";
    public string ChallengeDescription = "";
    public string ChallengerID = "";
    public string ChallengerName = "";
    public int LevelNo;
    public string ChallengeStatus = "";
    public Image? ChallengerImage;
}
