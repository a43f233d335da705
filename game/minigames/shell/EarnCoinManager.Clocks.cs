/*
 * Runs the play clock from the saved seconds and writes the rest back when focus is lost, on
 * quitting and on leaving for home, so the next start goes on from there. Each UiUpdate calls
 * TimerUi and UpdateTimer, which redraw the number and restart both refill countdowns. The three
 * countdowns all end in OnTimerComplete, which raises the pause event.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Lives and the play clock, for the games on the lists of UtilityData; and the time until both are refilled.
public sealed partial class EarnCoinManager
{
    /// <summary>The counters of lives and of time; their number is one label.</summary>
    public required SceneObject lifesObj, timerObj, Refills;
    public required Label timerText, lifeTextTimer1, timerTextTimer1;
    public required HeartBroken heartBrokenEffect;

    Countdown? clock, untilLives, untilTime;

    static bool HasClock => UtilityClass.IsInTimerState(State);
    static bool HasLives => UtilityClass.IsInLifeLeft(State);

    protected override void OnStarted()
    {
        timerObj.Shown = HasClock;
        lifesObj.Shown = HasLives;
        Refills.Shown = HasClock || HasLives;
        (timerTextTimer1.Object.Shown, lifeTextTimer1.Object.Shown) = (HasClock, HasLives);
        float seconds = Game.easyMemoryGameTimeData.timeDuration;
        if (HasClock && seconds > 0) clock = new Countdown(this, seconds, timerText, OnTimerComplete);
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused) SaveTimer();
    }

    protected override void OnQuit()
    {
        // Collecting comes first, so that the save below holds the stars too.
        TakeWinAlong();
        SaveTimer();
    }

    public void TimerUi()
    {
        // Lives take the shared label when a game has both; until OnStarted has made the clock,
        // the saved seconds are shown.
        if (HasLives) timerText.Text = $"{Game.lifeLeftBallShooterGame.lifeleft}";
        else if (HasClock) timerText.Text = Countdown.Text(clock?.Left ?? Game.easyMemoryGameTimeData.timeDuration);
    }

    public void UpdateTimer()
    {
        // The old pair must stop first, or two routines would write to each label.
        untilLives?.Stop();
        untilTime?.Stop();
        untilLives = Countdown.ToRefill(this, Game.lifeLeftBallShooterGame, lifeTextTimer1, OnTimerComplete);
        untilTime = Countdown.ToRefill(this, Game.easyMemoryGameTimeData, timerTextTimer1, OnTimerComplete);
    }

    public void SaveTimer()
    {
        // Without a clock the saved duration stays; one that ran out stores 0, and OnStarted then
        // starts none.
        if (clock is not null) Game.easyMemoryGameTimeData.timeDuration = clock.Left;
        Data.SaveGameData();
    }

    public void OnTimerComplete()
    {
        Log.Info("Timer completed!");
        OnPuzzlePause.Raise();
    }

    public void LifeEffect()
    {
        if (Game.lifeLeftBallShooterGame.lifeleft > 0) heartBrokenEffect.EnableObj();
    }
}
