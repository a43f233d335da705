using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A board that shows the minutes and seconds since it was last set back.</summary>
public sealed class TimerScript : Component
{
    public required Label timerText;

    /// <summary>In seconds.</summary>
    public float timer;

    public void resetTime() => timer = 0;

    public void updateText()
    {
        var time = TimeSpan.FromSeconds(timer);
        timerText.Text = FormattableString.Invariant($"{time.Minutes:D2}:{time.Seconds:D2}");
    }

    protected override void OnFrame()
    {
        timer += Stage.Time.Delta;
        updateText();
    }
}
