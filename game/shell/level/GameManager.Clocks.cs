using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The two clocks that run only in a level: the free pack's, and the time that a friend has set.
public sealed partial class GameManager
{
    const int SecondsOfDay = 24 * 60 * 60;

    public required SceneObject PackTimer;
    public required Label PackTimerText;

    /// <summary>The counter of a challenge. It shows the time to beat, and doesn't count.</summary>
    public required SceneObject ChallengeTimerObject;
    public required Label ChallengeTimer;
    public Picture? ChallengerImage;

    public bool IsChallengeTimerOver { get; private set; }
    public float ChallengeTime { get; private set; }

    // With hours on the clock, a frame is too little to be taken from the record's single precision.
    double packSeconds;
    int packSecondsShown = -1;

    static ChallengeFriends? Challenge => CurrentActiveChallenge.IsInChallenge ? CurrentActiveChallenge.CurrentChallenge : null;

    void ShowPackClock()
    {
        PackTimer.Shown = Game.IsFreeForNow;
        packSeconds = Game.PackTimer;
    }

    void RunPackClock()
    {
        if (!PackTimer.Shown) return;
        packSeconds -= Stage.Time.Delta;
        Game.PackTimer = (float)packSeconds;
        if (packSeconds <= 0) Data.OnPackOfferOver();
        else if ((int)packSeconds != packSecondsShown)
        {
            packSecondsShown = (int)packSeconds;
            PackTimerText.Text = UtilityClass.SecondsToHoursFormat(packSecondsShown % SecondsOfDay);
        }
    }

    void SetChallengerInfo()
    {
        ChallengeTimerObject.Shown = Challenge is not null;
        if (Challenge is not { } challenge) return;
        ChallengeTimer.Text = UtilityClass.SecondsToHoursFormat((int)challenge.TargetTimer);
        if (challenge.ChallengerImage is { } face) ChallengerImage?.Image = face;
    }

    void CheckChallengeTime()
    {
        if (IsChallengeTimerOver || Challenge is not { } challenge) return;
        ChallengeTime += Stage.Time.Delta;
        if (ChallengeTime <= challenge.TargetTimer) return;
        IsChallengeTimerOver = true;
        // Never below the target: cut off to whole seconds, the time would count as a win.
        if (!End(0, Math.Max((int)ChallengeTime, (int)Math.Ceiling(challenge.TargetTimer)))) return;
        LevelRun.Close();
        LoadCongratulationScene();
    }
}
