using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Seconds that run down on a label while their owner is shown.</summary>
sealed class Countdown
{
    readonly Routine routine;

    public Countdown(Component owner, float seconds, Label label, Action? over = null)
    {
        Left = seconds;
        routine = owner.StartRoutine(Run(owner.Stage.Time, label, over));
    }

    public float Left { get; private set; }

    public static Countdown ToRefill(Component owner, TimeStampData last, Label label, Action? over = null) =>
        new(owner, UtilityClass.CalculateTimeLeftRetSeconds(last), label, over);

    public static string Text(float seconds) => seconds > 0 ? UtilityClass.SecondsToHoursFormat((int)seconds) : "0";

    public void Stop() => routine.Stop();

    // By its end, not frame by frame: a float with a day's seconds in it can't take a sixtieth off exactly.
    IEnumerator Run(Clock time, Label label, Action? over)
    {
        for (double end = time.Now + Left; (Left = (float)Math.Max(0, end - time.Now)) > 0;)
        {
            label.Text = Text(Left);
            yield return Wait.Frame;
        }
        label.Text = Text(0);
        over?.Invoke();
    }
}
