using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The day's wait after the last spin. Only the server's clock ends it.
public sealed partial class FreeSpinWheel
{
    const float PauseBetweenTries = 5;

    public required SceneObject SpinOverCountdown;
    public required Label SpinOverCountdownText;

    /// <summary>Shown in place of the time while the server's clock gives no answer.</summary>
    public required SceneObject NoAnswerNote;

    // In the stage's real time.
    double refillAt, nextTryAt;
    int tries;

    void StopCountdown() => (refillAt, nextTryAt, tries) = (0, 0, 0);

    void CountDown()
    {
        double now = Stage.Time.RealNow, left = refillAt - now;
        if (left <= 0 && now >= nextTryAt) GetTotalTimeLeft();
        NoAnswerNote.Shown = tries > 1;
        if (left > 0) SpinOverCountdownText.Text = UtilityClass.FormatTimer(TimeSpan.FromSeconds(left));
        else SpinOverCountdownText.Text = NoAnswerNote.Shown ? "" : "--:--:--";
    }

    void GetTotalTimeLeft()
    {
        nextTryAt = Stage.Time.RealNow + PauseBetweenTries;
        tries++;
        Manager.OnFreeSpinTimerOver(refilled =>
        {
            if (refilled || Game.FreeSpinTimeSpan.Year == 0) return;
            UtilityClass.CalculateTimeLeftRetSecondsCallBack(Game.FreeSpinTimeSpan, seconds =>
            {
                if (seconds <= 0 || !Active) return;
                refillAt = Stage.Time.RealNow + seconds;
                tries = 0;
            });
        });
    }
}
