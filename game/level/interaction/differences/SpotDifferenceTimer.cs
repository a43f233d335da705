using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The clock of a game of differences. Without a text to show it there is no limit.</summary>
public sealed class SpotDifferenceTimer : Component
{
    const float Limit = 21, Late = 5;

    static readonly Colour Red = new(1, 0, 0);

    public TextManager? TimerText;

    /// <summary>The seconds left.</summary>
    public float Timer = Limit;

    public bool IsStopTimer = true;
    public SpotDifferenceManager SpotDifferenceManager = null!;

    protected override void OnFrame()
    {
        if (IsStopTimer || TimerText == null) return;
        Timer -= Stage.Time.Delta;
        SetTextValue();
        if (Timer > 0) return;
        StopTimer();
        SpotDifferenceManager.OnTimerComplete();
    }

    public void StartTimer()
    {
        IsStopTimer = false;
        ResetTimer();
    }

    public void ResetTimer()
    {
        Timer = Limit;
        SetTextValue();
    }

    public void StopTimer() => IsStopTimer = true;

    /// <summary>Shows the seconds left, in red when they are few.</summary>
    public void SetTextValue()
    {
        TimerText.Alive()?.SetTextValue(((int)Timer).ToString(CultureInfo.InvariantCulture));
        TimerText.Alive()?.TextUI.Alive()?.Colour = Timer < Late ? Red : Colour.White;
    }

    public void SetTimerText() => SetTextValue();
}
